// Numbers made of pictures, and how they pop up where somebody is hit.
#include <gmock/gmock.h>
#include "client/content/pools/pool_manager_new.hpp"
#include "client/presentation/pop_ups/number_image.hpp"
#include "client/presentation/pop_ups/struck_kinds.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/ui_test.hpp"

namespace {

using testing::ElementsAre;

// Checks how a number becomes a row of digit pictures and how pop-ups move, fade and go back to
// the pool. Pictures don't come by themselves: the replaced GetSprite queues its answers in
// `waiting`, and arrive() delivers them, so a test can let them come after a number was hidden or
// replaced. show() asks for a number and counts its completion in `done`; seen() then reads which
// pictures stand where.
class PopUpsTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        using Answer = Callback<void(Ref<Sprite>)>;
        replace<&GetSpriteFormAtlas::GetSprite>(
            Callback<void(std::string, std::string, std::string, Answer, LoadOptions)>(
                [this](const std::string&, const std::string&, const std::string& name, const Answer& answer,
                       LoadOptions) {
                    // Copies are captured because the name and the callback are references that
                    // are gone by the time arrive() runs this.
                    waiting.emplace_back([=] {
                        const auto sprite = make<Sprite>();
                        sprite->name = name;
                        sprite->width = sprite->height = 10;
                        answer(sprite);
                    });
                }));
        digits = add<Image>("number", {0, 0}, {0, 0})->object()->add<VyNumberImageCtrl>();
        digits->imageTemplate = add<Image>(digits->object(), "digit", {0, 0}, {10, 10});
        frames(1);
    }
    void TearDown() override {
        dropAllPatches();
        UiTest::TearDown();
    }
    void show(const std::string& number) {
        const auto images = VyNumberImageCreater::Instance();
        // The first picture stands at x = 10 and each further one 22 to the right, which gives 10,
        // 32 and 54 for three of them.
        const auto param =
            images->SetNumberParam(number, canvas->transform(), {10, 5, 0}, 22, "hp_{0}", "", "", 1, false);
        images->WhetherCreateNumberTemplate(param, [this] { ++done; });
    }
    void arrive() {
        // `waiting` is emptied before the answers run, so a request made by one of them joins a
        // new list and doesn't disturb this loop.
        for (const auto& answer : std::exchange(waiting, {})) answer();
    }
    std::vector<std::string> seen() const {
        std::vector<std::string> all;
        for (const auto& one : digits->object()->getInChildren<VyUGUIImage>(false))
            all.push_back(one->image()->sprite->name + "@" +
                          std::to_string(static_cast<int>(rectOf(one)->anchoredPosition().x)));
        return all;
    }
    std::vector<std::function<void()>> waiting;
    Ref<VyNumberImageCtrl> digits;
    int done = 0;
};

TEST_F(PopUpsTest, OnlyTheNewestNumbersDigitsAreSeen) {
    show("");
    show("-35");
    arrive();
    // The sign takes a place of its own, with a picture named hp_-3, before the digits 3 and 5.
    EXPECT_THAT(seen(), ElementsAre("hp_-3@10", "hp_3@32", "hp_5@54"));
    // The empty number never reports that it is done; only -35 does.
    EXPECT_EQ(done, 1);
    show("12345");
    digits->HideNumberTemplate();  // the pop-up is used again before they came
    show("12");
    // The pictures of 12345 arrive together with those of 12. They must neither be seen nor count
    // as done, since their number was hidden meanwhile.
    arrive();
    EXPECT_THAT(seen(), ElementsAre("hp_1@10", "hp_2@32"));
    EXPECT_EQ(done, 2);
}

TEST_F(PopUpsTest, APopUpFollowsTheCurvesOfItsDirection) {
    const auto part = add<Image>("part", {100, 50}, {10, 10});
    const auto motion = make<SceneObject>("motion");
    // The object stays inactive until all fields are filled, so the component is switched on with
    // its curves in place.
    motion->setActive(false);
    const auto moves = motion->add<VyActorStruckCurveMoveHUDBase>();
    moves->rt = {rectOf(part)};
    moves->canvas = {part->object()->add<CanvasGroup>()};
    // A line from 0 at time 0 to `to` at time 1, so the value at 0.25 is a quarter of `to`.
    const auto straight = [](float to) {
        Curve curve;
        for (const float time : {0.0f, 1.0f}) {
            CurveKey key;
            key.time = time;
            key.value = time * to;
            curve.keys.add(key);
        }
        return curve;
    };
    Dir side;
    FaceDirFlipXY left;
    left.dir = EFaceDir::Left;
    left.flipX = -1;
    left.offset = {1, 2};
    side.dir = {left};
    side.moveCurve_X = straight(40);
    side.moveCurve_Y = straight(80);
    moves->m_Dir = {side};
    moves->fadeCurve = straight(1);
    motion->setActive(true);

    int ends = 0;
    const auto play = [&](EFaceDir dir) {
        std::vector<float> way;
        moves->DoPlay(dir, [&] { ++ends; });
        for (int i = 0; i < 5; ++i) {
            frames(1, 0.25);
            way.push_back(rectOf(part)->anchoredPosition().x);
        }
        return way;
    };
    // The start 100 plus the offset 1 gives 101, and flipX -1 turns the curve round: 101 - 40 * t
    // for t = 0, 0.25, 0.5 and 0.75. The fifth frame ends the motion without placing the part at t
    // = 1, which would be 61.
    EXPECT_THAT(play(EFaceDir::Left), ElementsAre(101, 91, 81, 71, 71));  // never at its end
    // The start 50, the offset 2 and 80 * 0.75 make 112.
    EXPECT_EQ(rectOf(part)->anchoredPosition().y, 112);
    EXPECT_EQ(moves->canvas[0]->alpha, 0.75f);
    EXPECT_EQ(ends, 1);
    // No entry serves LeftUp, so the part stays where the last play left it, but the end is still
    // reported.
    EXPECT_THAT(play(EFaceDir::LeftUp), ElementsAre(71, 71, 71, 71, 71));  // only fades
    EXPECT_EQ(ends, 2);
}

TEST_F(PopUpsTest, ScriptsSeeAKindsDistanceAndNumberAndAMotionsDirections) {
    const auto popUp = add<Image>("popup", {0, 0}, {0, 0})->object()->add<VyPlayerFrightenDamageHUDCtrl>();
    popUp->canvasGroup = canvas->object()->add<CanvasGroup>();
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("popUp", popUp);
    // Contains() hands a script three values: whether the direction is served, and its two flips.
    // The list of directions can be filled from a plain table.
    EXPECT_NO_THROW(scripts->run(R"(
        assert(popUp.disOffet == 18 and popUp.object:addComponent(VyPetDamageHUDCtrl).disOffet == 20)
        popUp:OnPlay(35)
        assert(popUp.numParam.strNumber == '35')

        local motion = Dir()
        motion.dir = {{dir = EFaceDir.Left, flipX = -1, flipY = 2}}
        local serves, flipX, flipY = motion:Contains(EFaceDir.Left)
        assert(serves and flipX == -1 and flipY == 2 and not motion:Contains(EFaceDir.LeftUp)))",
                                 "case"));
    scripts->close();
}

TEST_F(PopUpsTest, SomeFlashesStandWhereTheBlowHit) {
    // The base's Init is emptied so that victims need no more than their binding data; the placing
    // of the flash is still carried out.
    replace<&VyActorStruckCtrlBase::Init>(Callback<void(Ref<VyActorBase>)>([](const Ref<VyActorBase>&) {}));
    const auto plain = make<SceneObject>("plain")->add<VyNormalMonsterActor>();
    const auto hit = make<SceneObject>("hit")->add<VyNormalMonsterActor>();
    hit->trmBindData = hit->object()->add<VyActorTrmBindData>();
    hit->trmBindData->m_AttackTrm = hit->transform();
    const auto place = [&](const Ref<NumberPopUp>& popUp, const Ref<VyActorBase>& victim) {
        // The flash starts at x = 7, away from the blow at 0, so the result tells whether it was
        // moved. A victim without binding data leaves it at 7.
        popUp->animator = add<Image>(popUp->object(), "flash", {7, 0}, {10, 10})->object()->add<Animator>();
        popUp->Init(victim);
        return popUp->animator->transform()->localPosition.x;
    };
    const auto popUp = [&] { return add<Image>("popup", {0, 0}, {0, 0})->object(); };
    EXPECT_EQ(place(popUp()->add<VyPlayerCritDamageHUDCtrl>(), hit), 0);
    EXPECT_EQ(place(popUp()->add<VyPlayerCritDamageHUDCtrl>(), plain), 7);
    EXPECT_EQ(place(popUp()->add<VyMonsterCritDamageHUDCtr>(), hit), 7);
}

TEST_F(PopUpsTest, APopUpThatNeverMovesGoesBackAfterAWhile) {
    int returned = 0;
    // Despawn is overloaded, and the cast picks the version to replace. The replacement only
    // counts, so the pop-up stays usable for the checks.
    replace<static_cast<void (VyPoolManagerNew::*)(const Ref<SceneObject>&, EmMapLoadObjType, bool)>(
        &VyPoolManagerNew::Despawn)>(
        Callback<void(Ref<SceneObject>, EmMapLoadObjType, bool)>([&](const auto&, auto, bool) { ++returned; }));
    const auto popUp = add<Image>("popup", {0, 0}, {0, 0})->object()->add<VyMonsterRecoverHUDCtrl>();
    popUp->canvasGroup = popUp->object()->add<CanvasGroup>();
    popUp->OnPlay(5, EFaceDir::None, emMapObjType::CRET_MONSTER);  // only the player's own are seen
    EXPECT_TRUE(waiting.empty());
    frames(70, 0.1);
    // Reset() starts the wait anew: 7 seconds before it and 7 after it aren't enough, but 8.1
    // seconds after it are.
    popUp->Reset();
    frames(70, 0.1);
    EXPECT_EQ(returned, 0);
    frames(11, 0.1);
    EXPECT_EQ(returned, 1);
    EXPECT_TRUE(popUp->isRecover);
}

}  // namespace
