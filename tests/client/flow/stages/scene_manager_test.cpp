/*
 * Checks how VySceneManager leads from one stage to the next over several frames. A stage made for
 * the tests logs each of its callbacks with the frame in which it came, and can throw from them.
 * With it the tests follow a change step by step, also when the stage or a listener of the
 * messages fails. The last test takes the way through the loading screen and an engine scene,
 * where the screen stays until a message says that all is ready.
 */
#include "client/flow/stages/scene_manager.hpp"
#include <gmock/gmock.h>
#include <filesystem>
#include "client/flow/loading/dialog_n_loading.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/assets/bundle.hpp"
#include "tests/support/project.hpp"
#include "tests/support/ui_test.hpp"

namespace {

/// Writes down when it is called, and fails everywhere when told so.
struct Stage : BaseScene {
    CLASS(Stage, BaseScene);
    EnumSceneType SceneType() const override { return type; }
    void PreInitLoadScene() override { note("begin"); }
    void Init(const Ref<MapInfo>&, bool) override { note("init"); }
    void OnLoadingCompleted(bool) override { note("done"); }
    void OnDispose(bool) override { note("end"); }
    static void note(const std::string& what) {
        // Frames are counted from the request in change(), so "init@3" is the third frame after
        // it.
        log += what + "@" + std::to_string(theClock().frame() - start) + " ";
        // Thrown after the note, so a failing stage leaves the same trace as a working one.
        if (fails) throw Error("a stage that fails");
    }
    // Static, because ChangeScene() makes the stage itself and the tests have no instance to set
    // up.
    static inline EnumSceneType type = EnumSceneType::LOGIN_STAGE;
    static inline std::string log;
    static inline long start;
    static inline bool fails;
};
DESCRIBE(Stage) {}

class SceneManagerTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        Stage::log.clear();
        Stage::fails = false;
        Stage::type = EnumSceneType::LOGIN_STAGE;
        scenes = VySceneManager::Instance();
        frames(1);
    }
    void change(EnumLoadType how = EnumLoadType::NONE, int ratio = 1) {
        Stage::start = theClock().frame();
        scenes->ChangeScene<Stage>(nullptr, how, ratio, true);
    }
    Ref<VySceneManager> scenes;
};

TEST_F(SceneManagerTest, GoesOnAStepAFrameAlsoWhenTheStageFails) {
    for (const bool fails : {false, true}) {
        Stage::fails = fails;
        change();
        EXPECT_TRUE(scenes->IsChanging());
        // A second request during a change must be refused, or its steps would show up in the log
        // as well.
        change();  // refused
        frames(8);
        // Only the end is compared, since a stage that was there before may first log its own
        // "end". The exchange empties the log for the next pass.
        EXPECT_THAT(std::exchange(Stage::log, ""), testing::EndsWith("begin@1 init@3 done@5 "));
        EXPECT_FALSE(scenes->IsChanging());
    }
}

TEST_F(SceneManagerTest, AFailingScriptDoesntStopAChange) {
    const Callback<void()> fails = [] { throw Error("a script's"); };
    for (const auto event : {MessageEventType::STR_SCNENE_FADE, MessageEventType::STR_SCENE_CHANGE})
        Messenger::Instance()->AddEventListener(event, fails);
    // Two changes in a row show that the first, with its throwing listeners, leaves the manager
    // able to start another.
    for (const u32 file : {1u, 2u}) {
        const auto map = make<MapInfo>();
        map->mapFileID = file;
        scenes->ChangeScene<Stage>(map, EnumLoadType::NONE, 1, false);
        frames(8);
        EXPECT_FALSE(scenes->IsChanging());
        EXPECT_EQ(scenes->CurMap(), map);
    }
    for (const auto event : {MessageEventType::STR_SCNENE_FADE, MessageEventType::STR_SCENE_CHANGE})
        Messenger::Instance()->RemoveEventListener(event, fails);
}

TEST_F(SceneManagerTest, TheLoadingScreenLeadsThroughAnEngineScene) {
    const auto project = projectFolder();
    setBuiltIn((project / "sample/packaged/BuiltIn").lexically_normal());
    // Kept across scenes, because the change loads an engine scene while the loading screen is
    // still needed.
    builtIn()->load("Scenes/UIScene").as<SceneObject>()->clone(nullptr)->keepAcrossScenes();
    bool isThere = false;
    // The function runs when the engine scene is built, so the flag tells when that happens.
    theScenes().add("InitScene", [&] { isThere = true; });
    Stage::type = EnumSceneType::INIT_STAGE;
    // With a ratio of 3 the bar fills slowly enough to be looked at after ten frames, before the
    // engine scene is there.
    change(EnumLoadType::NORMAL, 3);
    frames(10);
    const auto screen = theScenes().find<DialogNLoading>();
    ASSERT_TRUE(screen);
    EXPECT_GT(screen->displayProgress, 0);
    EXPECT_FALSE(isThere);  // its half of the bar isn't full
    frames(60);
    EXPECT_TRUE(isThere);
    EXPECT_FALSE(scenes->IsChanging());
    EXPECT_TRUE(screen->IsVisible());  // nobody has said that the stage is ready
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::OnSceneAllReady);
    frames(2);
    EXPECT_FALSE(screen->IsVisible());
}

}  // namespace
