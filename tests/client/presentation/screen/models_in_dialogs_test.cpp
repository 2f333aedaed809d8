// Things of the world that are seen in dialogs.
#include "client/content/bundles/resource_loader.hpp"
#include "client/presentation/screen/add_render_texture.hpp"
#include "client/presentation/screen/set_model_to_ui_render_mgr.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/layers.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/picture_test.hpp"
#include "tests/support/replace.hpp"

namespace {

// Checks how objects of the world are drawn into textures that dialogs show. Three ways are
// covered: a manager that places a target before a camera of its own, pictures that scripts fetch
// by name or number, and a dialog's list of models that are loaded first. They share the rule that
// asking again under the same key returns what is already there, until it is removed. Loading is
// replaced in the last test, which answers the stored callbacks itself.
class ModelsInDialogsTest : public PictureTest {
protected:
    void TearDown() override {
        dropAllPatches();
        PictureTest::TearDown();
    }
    static Ref<VyUGUIRawImage> image() {
        return make<SceneObject>("image")->add<RawImage>()->object()->add<VyUGUIRawImage>();
    }
    // Counts models that are active together with all their parents, so one that is loaded but
    // hidden adds nothing.
    static int shown(const std::string& dialog, const Ref<AddRenderTexture>& models) {
        int count = 0;
        for (const Ref<SceneObject>& one : models->ModelObjDic[dialog]) count += one->isActiveInScene();
        return count;
    }
};

TEST_F(ModelsInDialogsTest, TenAreShownAtOnce) {
    const auto manager = VySetModelToUIRenderMgr::Instance();
    std::vector<Ref<SceneObject>> targets;
    std::vector<Ref<VyUGUIRawImage>> images;
    const auto add = [&] {
        targets.push_back(make<SceneObject>("target"));
        images.push_back(image());
        manager->SetModelToRender(targets.back(), 1, {0, 0, 5}, 64, 32, images.back());
        // Whether the image received a texture is the only sign that the target found a place.
        return static_cast<bool>(images.back()->texture());
    };
    for (int i = 0; i < 10; ++i) EXPECT_TRUE(add());
    EXPECT_FALSE(add());
    // A target at (0, 0, 5) appears in the middle of its 64 by 32 picture, at (32, 16), with its
    // distance of 5 as the depth.
    EXPECT_EQ(targets[3]->parent()->get<Camera>()->toScreen(targets[3]->transform()->position()), Vector3(32, 16, 5));
    manager->DisPoseRenderTexture(targets[3]);
    EXPECT_TRUE(add());
    // This also passes targets[3] a second time and the eleventh target, which never got a place,
    // so both must be harmless.
    for (const auto& target : targets) manager->DisPoseRenderTexture(target);
}

TEST_F(ModelsInDialogsTest, ScriptsGetPicturesByNameAndByNumber) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("image", image());
    // The second request for 'hero' returns the same picture and ignores its new place, so y stays
    // 2. After removal the object lives on with its camera off, but the name leads to a new
    // picture. By number, 7 keeps its texture object even when the size changes, and 8 gets
    // another.
    EXPECT_NO_THROW(scripts->run(R"(
        local pictures, place = RenderTexMgr.Instance, image.transform
        local hero = pictures:creatRendTexture('hero', place, {x = 1, y = 2, z = 3})
        assert(pictures:creatRendTexture('hero', place, {x = 9, y = 9, z = 9}) == hero)
        assert(hero.objRoot.name == 'RenderObj' and hero.transform.parent == place and hero.transform.localPosition.y == 2)
        hero:setRawImageTexture(image)
        assert(image.texture == hero.renderCam.target and image.texture.width == 256)
        pictures:removeRendTexture('hero')
        assert(alive(hero.objRoot) and not hero.renderCam.enabled)
        assert(pictures:creatRendTexture('hero', place) ~= hero)
        pictures:removeRendTexture('hero')

        local models = VySetModelToUIRenderMgr.Instance
        local texture = models:GetRderTexture(7, 64, 32)
        assert(models:GetRderTexture(7, 16, 8) == texture and texture.width == 16 and models:GetRderTexture(8, 16, 8) ~= texture)
        )",
                                 "case"));
    scripts->close();
}

TEST_F(ModelsInDialogsTest, TheFirstModelIsShownAsSoonAsItIsThere) {
    theWindow().open("test", 200, 100, true);
    std::vector<ResourceLoader::OnLoaded> loads;
    std::string asked;
    replace<&ResourceLoader::LoadResource>(
        Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)>(
            [&](const std::string& bundle, const std::string& name, const ResourceLoader::OnLoaded& loaded, LoadOptions,
                const Value&) {
                asked += bundle + ":" + name + " ";
                loads.push_back(loaded);
            }));
    const auto loader = make<SceneObject>("loader")->add<ResourceLoader>();
    const auto models = make<SceneObject>("models")->add<AddRenderTexture>();
    const auto texture = models->initRenderTexture("Shop", 64, 64);
    // The dialog keeps its first texture; the size given with the second request isn't used.
    EXPECT_EQ(models->initRenderTexture("Shop", 9, 9), texture);
    models->initModelObj("Shop", List<std::string>{"a/b/hero.template", "a/b/fox.template"});
    // Both models are requested at once, each by its path and by the file's name without folder
    // and ending.
    EXPECT_EQ(asked, "a/b/hero.template:hero a/b/fox.template:fox ");
    models->showModelObj("Shop", false);
    frames(40);
    // The first model comes back empty. That must not keep the second from being shown.
    loads[0]({}, {});
    const auto tree = make<LoadedRes>();
    tree->obj = make<SceneObject>("fox");
    loads[1](tree, {});
    // Arriving isn't enough to be seen: the model appears only during the frames that follow.
    EXPECT_EQ(shown("Shop", models), 0);
    frames(30);
    EXPECT_EQ(shown("Shop", models), 1);
    models->closeModelObj("Shop");
    EXPECT_EQ(shown("Shop", models), 0);
    models->showModelObj("Shop", false);
    // Once loaded, the model is shown again at once, with no frame in between.
    EXPECT_EQ(shown("Shop", models), 1);

    // Nobody waits for what will never come, or for a closed dialog.
    models->initRenderTexture("Bag", 64, 64);
    models->initModelObj("Bag", List<std::string>{"x.template"});
    models->showModelObj("Bag", false);
    models->closeModelObj("Bag");
    // The answer comes after the dialog was closed, and even 60 frames later the model must not
    // have appeared.
    loads[2](tree, {});
    frames(60);
    EXPECT_EQ(shown("Bag", models), 0);
}

}  // namespace
