// How actors' bodies are drawn.
#include "client/presentation/materials/boss_mat_ctrl.hpp"
#include "client/presentation/materials/one_draw_call_mat_ctrl.hpp"
#include "client/presentation/materials/sprite_mat_ctrl.hpp"
#include "client/presentation/materials/three_draw_call_mat_ctrl.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// Checks that what is set on a body's control reaches its renderer or its property block. The
// tests either call the control from C++ or hand it to run(), whose script sets members and
// asserts on the outcome. A control has no renderer until `_renderer` is assigned, which bodyOf()
// does for the scripted tests. The kinds of bodies differ in where a value goes: into numbers of
// the property block, or directly into one or more renderers.
class BodiesTest : public SceneTest {
protected:
    static Ref<SpriteRenderer> renderer() { return make<SceneObject>("layer")->add<SpriteRenderer>(); }
    template<class T> static Ref<T> bodyOf() {
        const auto drawn = renderer();
        const auto control = drawn->object()->add<T>();
        control->_renderer = Ref<Renderer>(drawn);
        return control;
    }
    /// With `body`, its renderer `drawn`, and `number`, which reads one of its properties.
    static void run(const Ref<VyCharacterSMCtrlBase>& body, const std::string& script) {
        // The script is appended to the two locals in the same chunk, so it can use `drawn`, `ids`
        // and `number`. A failed assert in it raises an error, which EXPECT_NO_THROW turns into a
        // failure of the test.
        const auto scripts = make<ScriptEnvironment>();
        scripts->setGlobal("body", body);
        EXPECT_NO_THROW(scripts->run(R"(
            local drawn, ids = body._renderer, StringArrayExtend
            local function number(name) return body.matPropertyBlock:number(ids[name]) end
            )" + script,
                                     "case"));
        scripts->close();
    }
};

TEST_F(BodiesTest, ABodyFromThePoolIsDrawnAgain) {
    const auto body = make<SceneObject>("body");
    const auto drawn = body->add<SpriteRenderer>();
    const auto control = body->add<VySpriteMatCtrl>();
    control->_renderer = Ref<Renderer>(drawn);
    // The second round gives a new sprite and another order after the body was recycled, so the
    // control must still reach its renderer then.
    for (int use = 1; use <= 2; ++use) {
        const auto sprite = make<Sprite>();
        control->SetBodySprite(sprite);
        control->SetBodyOrder(use);
        EXPECT_EQ(drawn->sprite, sprite);
        EXPECT_EQ(drawn->sortingOrder, use);
        body->recycle();
        body->setActive(true);
    }
}

TEST_F(BodiesTest, ScriptsWriteHowALayeredBodyLooks) {
    const auto body = bodyOf<VyOneDrawCallMatCtrl>();
    body->body = Sprite::whole(make<Texture>());
    // Each flag has to turn its number from 0 to 1. Switching the shadow off puts matNoShadow on
    // the renderer, so that material is assigned first. For the weapon, nil gives NullTexure
    // rather than the previous texture, and so does a sprite whose texture IsSameAsLayerTexture
    // reports as the same; the patch forces that answer.
    run(body, R"(
        for member, id in pairs{flipX = 'FlipXID', flipY = 'FlipYID', enableHitColor = 'HitColorID',
                enablePoisonColor = 'PoisonColorID', enableGrayColor = 'GrayColorID', enableBurnColor = 'BurnColorID'} do
            assert(number(id) == 0, member)
            body[member] = true
            assert(number(id) == 1, member)
        end
        body.alpha, body.shadowAlpha, body.matNoShadow = 0.5, 0.25, Material()
        body.enableShadow = false
        assert(number('AlphaID') == 0.5 and number('shadowAlpha') == 0.25 and drawn.material == body.matNoShadow)

        local function weapon() return body.matPropertyBlock:texture(ids.TexGID) end
        body:SetWeaponSprite(body.body)
        assert(weapon() == body.body.texture)
        body:SetWeaponSprite(nil)
        assert(ids.NullTexure and weapon() == ids.NullTexure)
        patch(VyOneDrawCallMatCtrl, 'IsSameAsLayerTexture', function() return true end)
        body:SetWeaponSprite(body.body)
        assert(weapon() == ids.NullTexure))");
}

TEST_F(BodiesTest, ABossHasOnlyItsTintsAndItsOpacity) {
    // Opacity is held between 0 and 1: 1.7 becomes 1 and -0.2 becomes 0. Setting flipX or
    // douliIsUp is accepted without an error but has no effect. Clear() brings back full opacity,
    // takes the tint away and enables the renderer again.
    run(bodyOf<VyBossMatCtrl>(), R"(
        body.alpha = 1.7
        assert(number('AlphaID') == 1)
        body.alpha, body.enableGrayColor, body.flipX, body.douliIsUp = -0.2, true, true, true
        assert(number('AlphaID') == 0 and number('GrayColorID') == 1 and not drawn.flipX and not body.douliIsUp)
        body.enableCharacter = false
        assert(not drawn.enabled)
        body:Clear()
        assert(number('AlphaID') == 1 and number('GrayColorID') == 0 and drawn.enabled)
        assert(not body.enableWeapon and not body.enableDouli))");
}

TEST_F(BodiesTest, ThreeRenderersChangeTogetherAndAMissingOneIsSkipped) {
    const auto body = bodyOf<VyThreeDrawCallMatCtrl>();
    // Only two renderers are given, so SetWeaponSprite() in the script has nothing to draw on and
    // must simply do nothing.
    body->_spriteDouliRenderer = renderer();
    // Alpha replaces only the a of a renderer's colour, so the red of 0.5 survives. Alpha and
    // flips go to both renderers, while SetBodyLayer() changes the order of the body alone: 9
    // there, 0 on the wings.
    run(body, R"(
        local wings, sprite = body._spriteDouliRenderer, Sprite()
        wings.color = {r = 0.5, g = 1, b = 1, a = 1}
        body:SetWeaponSprite(Sprite())
        body:SetDouliSprite(sprite)
        body:SetBodyLayer('Actor', 9)
        body.alpha, body.flipY, body.enableHitColor = 0.25, true, true
        for _, one in ipairs{drawn, wings} do assert(one.color.a == 0.25 and one.flipY and not one.flipX) end
        assert(wings.sprite == sprite and wings.color.r == 0.5 and wings.sortingOrder == 0 and drawn.sortingOrder == 9)
        body.enableCharacter = false
        assert(not drawn.enabled and not wings.enabled)
        body:Clear()
        assert(wings.enabled and not wings.sprite and wings.color.a == 1))");
}

}  // namespace
