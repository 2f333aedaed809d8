/*
 * Runs four loads and opens the character dialog when both they and the loading dialog are
 * finished. The loads share one callback that reports to the stage in counting_, so a stage
 * entered while they still run takes over the remaining count. Both signals meet in OpenDoor(),
 * which leads to OnInitOK(), through the welcome overlay if there is one.
 */
#include "init_scene.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/content/pools/scriptable_asset_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/loading/welcome_ctrl.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/protocol/messages/xml_cmd_base.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/scene/application.hpp"

DESCRIBE(InitScene) {
    READONLY(SceneType, SceneType);
    STATICS(isPhaseCompleted);
    OVERLOAD(OpenDoor);
    OVERLOAD(OpenDoor, bool, bool);
}

// OpenDoor() is overloaded, so the cast picks the one without arguments. Adding and removing the
// listener both go through this constant and so name the same method.
constexpr auto loadingClosed = static_cast<void (InitScene::*)()>(&InitScene::OpenDoor);

EnumSceneType InitScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::INIT_STAGE;
}

void InitScene::PreInitLoadScene() {
    HOT(PreInitLoadScene);
    BaseScene::PreInitLoadScene();
    isSceneReady = false;
    isLoadingDialogClose = !VySceneManager::Instance()->m_LoadingDlg;  // without one there is nothing to wait for
    Messenger::Instance()->AddEventListener(MessageEventType::STR_LOAD100DISABLE, on<loadingClosed>(this));
    if (isPhaseCompleted) {
        // The loads are done already. From 0 the call below counts to -1, passes its check and
        // reports the stage ready at once.
        mPhaseCount = 0;
        return OnOnePhaseComplete();
    }
    // The loads look up counting_ when they finish, so this redirects those under way. If the
    // earlier stage had 2 left, this one begins at 2 and starts none itself.
    const Ref<InitScene> earlier = std::exchange(counting_, this);
    if (earlier && earlier->mPhaseCount > 0) mPhaseCount = earlier->mPhaseCount;  // an earlier login's loads still run
    else startLoads();
}

void InitScene::OnDispose(bool isDeep) {
    HOT(OnDispose, isDeep);
    BaseScene::OnDispose(isDeep);
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_LOAD100DISABLE, on<loadingClosed>(this));
}

bool InitScene::isCurrent() const {
    return VySceneManager::Instance()->CurScene() == Ref<BaseScene>(const_cast<InitScene*>(this));
}

void InitScene::startLoads() {
    // Must be set before the first start, since a load that answers at once already counts down.
    mPhaseCount = 4;
    // A stage that has been left only counts, so it opens nothing over the stage the player is in
    // now. When its count goes from 1 to 0, the next InitScene finds the loads completed.
    const Callback<void()> done = [] {
        if (counting_->isCurrent()) counting_->OnOnePhaseComplete();
        else isPhaseCompleted = --counting_->mPhaseCount == 0;
    };
    // A load that fails to start brings up the message that quits the program, but the remaining
    // loads are started all the same.
    const auto start = [&](const char* what, auto&& load) {
        if (!guarded(what, load)) fail();
    };
    start("settings", [&] { VyScriptableAssetManager::Instance()->Init(done); });
    start("layouts", [&] { VyXmlCmdBase::Instance()->LoadAllXmlMsgFile(done); });
    start("scripts", [&] { VyLuaEngine::Instance()->StartLuaEngine(done); });
    start("tables", [&] { GameDBConfig::Instance()->Init(done); });
}

void InitScene::fail() {
    VyShowMessageMgr::ShowMe([] { theApplication().quit(0); }, "初始化失败，点击确定退出游戏");
}

void InitScene::OnOnePhaseComplete() {
    HOT(OnOnePhaseComplete);
    if (--mPhaseCount > 0) return;
    isPhaseCompleted = true;
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::OnSceneAllReady);
    OpenDoor(true, false);
}

void InitScene::OpenDoor() {
    HOT_OVERLOAD(OpenDoor);
    OpenDoor(false, true);
}
void InitScene::OpenDoor(bool sceneReady, bool loadingDialogClose) {
    HOT_OVERLOAD(OpenDoor, sceneReady, loadingDialogClose);
    // Flags are only added here, so the signals may come in either order: (true, false) followed
    // by (false, true) opens the door on the second call.
    isSceneReady |= sceneReady;
    isLoadingDialogClose |= loadingDialogClose;
    // With this flag set one signal is enough, and the welcome overlay is passed by.
    if (UserInfo::Instance()->m_bGoToSelectRole) return OnInitOK();
    if (!isSceneReady || !isLoadingDialogClose) return;
    const auto door = WelcomeCtrl::Instance();
    if (door) door->StartPlay([self = Ref(this)] { self->OnInitOK(); });
    else OnInitOK();
}

void InitScene::OnInitOK() {
    HOT(OnInitOK);
    if (!isCurrent()) return;  // the player has gone back meanwhile
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    if (const auto servers = dialogs->GetDialogOfExsit("Dialogfuwuqixuanzexin")) servers->ShowDlg(false, true);
    dialogs->GetDialog(
        "DialogCreateHero",
        [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            if (!dialog) return;
            dialog->transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
            dialog->transform()->setAsLastSibling();
            dialog->ShowDlg(true, true);
        },
        "denglujiemian/");
    // GetDialog() never answers when the dialog can't be loaded.
    FrameEvent::Instance()->object()->startRoutine([self = Ref(this), dialogs] {
        // Looks again in each frame while the dialog loads. Only a stage that is still current
        // reports a failure, so a player who has gone back gets no message.
        if (dialogs->isLoading("DialogCreateHero")) return Wait::nextFrame();
        if (self->isCurrent() && !dialogs->ContainsInstance("DialogCreateHero")) self->fail();
        return Wait::done();
    });
}
