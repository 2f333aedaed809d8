// The screen that players see while the game is updated, from the program's own first scene.
#include <filesystem>
#include "client/flow/loading/dialog_n_update.hpp"
#include "client/flow/loading/show_message_dialog.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/scene/application.hpp"
#include "tests/support/project.hpp"
#include "tests/support/ui_test.hpp"

namespace {

// Runs the real screen from the built-in scene and talks to it through the data subjects, as the
// updater would.
class UpdateScreenTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        // The built-in content has to be set before the scene is loaded from it.
        setBuiltIn(projectFolder() / "sample/packaged/BuiltIn");
        const auto scene = builtIn()->load("Scenes/UpdateScene").as<SceneObject>();
        scene->transform()->find("front")->object()->clone(nullptr);  // without the managers, which would begin
        // Gives the copy time to start before it is looked up.
        frames(2);
        screen = theScenes().find<DialogNUpdate>();
    }
    void TearDown() override {
        screen = nullptr;
        UiTest::TearDown();
    }
    // Sends an event to the observers of DataUpdate, then runs a frame so that the screen can show
    // its effect.
    static void tell(DataUpdate::EventType event, const Value& text = {}) {
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataUpdate>(), static_cast<int>(event), text);
        frames(1);
    }
    // Takes the middle of the control in its own coordinates and converts it to the world and then
    // to the screen, so a tap lands right wherever the pivot is.
    static void tapOn(const Ref<Component>& control) {
        const auto rect = rectOf(control);
        const Area area = rect->area();
        tap(Canvas::around(*rect->object())
                ->toScreen(rect->toWorld({(area.left + area.right) / 2, (area.bottom + area.top) / 2})));
    }

    /// Hears what the screen answers.
    struct Listener : Object, VyIObserver {
        CLASS(Listener, Object);
        void OnDataChange(const Ref<VyBaseData>&, int type, const Value&) override { last = type; }
        int last = 0;
    };
    Ref<DialogNUpdate> screen;
};
DESCRIBE(UpdateScreenTest::Listener) {}

TEST_F(UpdateScreenTest, AsksShowsProgressAndHandsOnWhatThePlayerSays) {
    using enum DataUpdate::EventType;
    tell(DownWarning, std::string("12.50"));
    EXPECT_EQ(screen->labDownTip->text, "本次需要更新12.50M资源,是否下载?");
    const auto listener = make<Listener>();
    // The screen answers on the same subject it listens to, so an observer of DataUpdate hears its
    // replies.
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyDataType::DataUpdate, Ref<VyIObserver>(listener));
    tapOn(screen->btnDownConfirm);
    EXPECT_EQ(listener->last, static_cast<int>(BeginDownload));
    EXPECT_FALSE(screen->downPanel->isActive());
    tell(DownWarning2, std::string("12.50"));
    screen->BtnDownCancleClick2();  // a template may have a button for it
    EXPECT_EQ(listener->last, static_cast<int>(CancelDownload));
    EXPECT_FALSE(screen->downPanel2->isActive());
    VyDataSubjectManager::Instance()->RemoveOnChangedCallback(VyDataType::DataUpdate, Ref<VyIObserver>(listener));

    // The part before the bar is the text and the part after it the percentage: 37 becomes "37%"
    // and a fill of 0.37. A part that is no number, as below, leaves the bar empty.
    tell(UpdateTips, std::string("正在更新资源|37"));
    EXPECT_EQ(screen->labTips->text + " " + screen->labPerCent->text, "正在更新资源 37%");
    EXPECT_FLOAT_EQ(screen->ctrl->fill->fillAmount, 0.37f);
    tell(UpdateTips, std::string("正在更新资源|much"));
    EXPECT_FLOAT_EQ(screen->ctrl->fill->fillAmount, 0);

    tell(CloseMe);
    // None of these events may bring the hidden screen back, while CheckFile does.
    for (const int other : {0, 2, 16}) tell(static_cast<DataUpdate::EventType>(other));
    EXPECT_FALSE(screen->object()->isActive());
    tell(CheckFile, std::string("校验|5"));  // it hears on while it is hidden
    EXPECT_TRUE(screen->object()->isActive());
    // StartGame destroys the screen for good, whereas CloseMe just hides it.
    tell(StartGame);
    EXPECT_TRUE(screen->isDestroyed());
}

TEST_F(UpdateScreenTest, WhoRefusesADownloadEndsTheGame) {
    using enum DataUpdate::EventType;
    for (const auto& [question, no] : {std::pair(DownWarning, screen->btnDownCancle),
                                       {DownWarning2, screen->btnDownCancle2},
                                       {DownloadError, screen->btnErrorCancle}}) {
        tell(question, std::string("12.50"));
        frames(1, 1);
        tapOn(no);
        EXPECT_TRUE(theApplication().isQuitting()) << static_cast<int>(question);
        // Resets the quitting flag, or the next question would pass without its button doing
        // anything.
        theApplication() = {};
    }
}

TEST_F(UpdateScreenTest, ABoxMayAskAgainFromItsAnswer) {
    const auto box = VyShowMessageMgr::Dlg();
    std::string said;
    // The first answer opens the next question from inside its callback. The box therefore has to
    // close before it calls back; closing afterwards would hide the new question.
    VyShowMessageMgr::ShowMe2([&] { VyShowMessageMgr::ShowMe([&] { said += "again "; }, "again?"); },
                              [&] { said += "no "; }, "");
    frames(1);
    // An empty text is replaced by the default one of the box.
    EXPECT_EQ(box->mText->text, box->mTips);
    tapOn(box->confirm);
    frames(1);
    EXPECT_EQ(box->mText->text, "again?");
    EXPECT_FALSE(box->cancelBtn->object()->isActive());
    // With no second button, the confirm button moves to the middle.
    EXPECT_EQ(rectOf(box->confirm)->localPosition.x, 0);
    tapOn(box->confirm);
    EXPECT_EQ(said, "again ");
    EXPECT_FALSE(box->target->isActive());
}

}  // namespace
