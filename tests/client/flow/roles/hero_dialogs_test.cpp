// The choice of a character and what it sets off.
#include "client/data/player/user_info.hpp"
#include "client/flow/game_manager.hpp"
#include "client/flow/loading/welcome_ctrl.hpp"
#include "client/flow/roles/name_class.hpp"
#include "client/flow/stages/init_scene.hpp"
#include "client/flow/stages/main_city_scene.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/files.hpp"
#include "tests/support/login_screens_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

class HeroDialogsTest : public LoginScreensTest {};

TEST_F(HeroDialogsTest, NamesAreMadeOfTheTablesOnes) {
    const auto names = NameClass::Instance();
    // The singleton's tables outlive this test, so they are kept here and put back at the end.
    const std::string before[] = {names->xing, names->nan, names->nv};
    // All entries of a table are alike, so the result is fixed whichever one is drawn, while the
    // drawing still has several to choose from.
    names->xing = "A|A";
    names->nan = "b";
    names->nv = "c|c|c";
    EXPECT_EQ(names->GetRandomName(1) + names->GetRandomName(2) + names->GetRandomName(0) + names->GetRandomName(3),
              "AbAc");
    names->xing = names->nan = names->nv = "";
    EXPECT_EQ(names->GetRandomName(1), "");
    names->xing = before[0], names->nan = before[1], names->nv = before[2];
}

TEST_F(HeroDialogsTest, AWelcomeWithoutPicturesIsOverAtOnce) {
    const auto door = make<SceneObject>("door")->add<WelcomeCtrl>();
    int over = 0;
    const Callback<void()> count = [&] { ++over; };
    // There is no animation yet, so the callback has to come within the call; otherwise whoever
    // waits for it would wait forever.
    door->StartPlay(count);
    EXPECT_EQ(over, 1);
    const auto pictures = make<SceneObject>("pictures");
    // Inactive to begin with, so StartPlay() has to switch the pictures on. AutoHide puts them
    // away again after the last frame.
    pictures->setActive(false);
    pictures->transform()->setParent(door->transform(), false);
    const auto shown = pictures->add<Image>();
    door->ui_Animat = pictures->add<UIAnimation>();
    door->ui_Animat->AutoHide = true;
    door->ui_Animat->lstFrames = {make<Sprite>(), make<Sprite>()};
    door->StartPlay(count);
    // Still 1: with pictures the callback waits for the end of the animation.
    EXPECT_EQ(over, 1);
    EXPECT_TRUE(shown->sprite);  // else a frame is white
    frames(30);
    EXPECT_EQ(over, 2);
    EXPECT_FALSE(pictures->isActive());
}

TEST_F(HeroDialogsTest, AWelcomeSoundsAndOpensInFrontOfItsPicture) {
    const auto object = make<SceneObject>("door");
    object->add<VyAudioClip>();
    replace<&VyAudioClip::PlayAudio>(Callback<void()>([this] { log += "sound "; }));
    const auto door = object->add<WelcomeCtrl>();
    door->m_BgImage = make<SceneObject>("background")->add<Image>();
    // Read before the packaged folder is redirected, as the new one is empty.
    const std::string picture = readFile(theDevice().packagedFolder + "/logo.png");
    const TemporaryFolder packaged;
    theDevice().packagedFolder = packaged.path();
    // The passes share one folder. Without a file nothing happens, a file that is no picture ends
    // the welcome at once, and a real picture starts the sound.
    for (const auto& [file, result] :
         {std::pair<std::string, std::string>("", ""), {"no picture", "over "}, {picture, "sound "}}) {
        if (!file.empty()) writeFile(packaged / "ui_doorBG.png", file);
        door->callback = [this] { log += "over "; };
        door->SetBg();
        // The picture is loaded in the background, so the result is read only when no asset is
        // pending.
        ASSERT_TRUE(until([] { return theFrame().assets.empty(); }));
        EXPECT_EQ(seen(), result);
    }
    EXPECT_TRUE(door->m_BgImage->sprite);
}

TEST_F(HeroDialogsTest, DialogsComeForTheCurrentStageAndForWhoAskedTooEarly) {
    using OnDialog = VyUGUI::VyUGUIHelper::OnDialog;
    // The replaced GetDialog() keeps the callback here instead of loading anything, so the test
    // itself decides when the dialog arrives.
    OnDialog loaded;
    replace<&VyUGUI::VyUGUIHelper::GetDialog>(Callback<void(std::string, OnDialog, std::string)>(
        [&](const std::string& name, const OnDialog& then, auto&&...) {
            log += name + " ";
            loaded = then;
        }));
    replace<&VyMapManager::PlayerIsReady>(Callback<void()>([this] { log += "ready "; }));
    replace<&VyGameManager::PreLoadRes>(Callback<void()>([] {}));
    const auto stages = VySceneManager::Instance();
    // This stage isn't the current one. Its late OnInitOK() must not ask for a dialog, or it would
    // appear over the stage that followed.
    const auto left = make<InitScene>();
    stages->m_CurScene = make<InitScene>();
    left->OnInitOK();
    EXPECT_EQ(seen(), "");
    stages->m_CurScene.as<InitScene>()->OnInitOK();
    EXPECT_EQ(seen(), "DialogCreateHero box:初始化失败，点击确定退出游戏 ");  // here it can't be had

    stages->m_CurScene = make<MainCityScene>();
    for (const bool isOnMap : {true, false}) {
        // While WaitClientIsReady is set, the arrival of the main dialog must not report the
        // player as ready; otherwise it does so at once.
        UserInfo::Instance()->WaitClientIsReady = !isOnMap;
        VyGameManager::Instance()->PreHandle();
        loaded(make<SceneObject>("screen")->add<VyUGUI::VyUGUIDialogBase>());
        EXPECT_EQ(seen(), isOnMap ? "DialogMainCity ready " : "DialogMainCity ");
    }
    // Both values live in singletons and would otherwise be carried into later tests.
    UserInfo::Instance()->WaitClientIsReady = false;
    stages->m_CurScene = nullptr;
}

}  // namespace
