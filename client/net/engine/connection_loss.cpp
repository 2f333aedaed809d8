// What the network engine does when the connection is lost or a login server keeps silent.
#include "client/data/player/user_info.hpp"
#include "client/flow/game_manager.hpp"
#include "client/flow/stages/login_scene.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/schedule.hpp"

static constexpr double loginTime = 10;  // that a server has for an answer

static bool isAt(EnumSceneType stage) { return VySceneManager::Instance()->isAt(stage); }

void VyNetworkEngine::ProcessUnConnected(bool isShowDlg) {
    HOT(ProcessUnConnected, isShowDlg);
    VyConnecter::Instance()->Clear();
    if (Connected() || !mayLogIn()) return;
    if (!isAt(EnumSceneType::INIT_STAGE) && !isAt(EnumSceneType::MAINCITY_STAGE)) return;
    const Ref<UserInfo> user = UserInfo::Instance();
    constexpr int patience = 3;  // servers that let nobody in would else be tried for ever
    vainReturns_ = isReturnVain() ? vainReturns_ + 1 : 0;
    if (vainReturns_ > patience) {
        isShowDlg = true;
        user->changeMapServer = false;  // nor is the way to the ordered server the right one
    }
    if (isShowDlg && !user->changeMapServer) askToConnectAgain();
    else if (vainReturns_ > 0) tryAgain(on<&VyNetworkEngine::connectAgain>(this));
    else connectAgain();
}
/// Whether the connection that was lost is one that was to replace another, and led nowhere.
bool VyNetworkEngine::isReturnVain() const {
    if (isAt(EnumSceneType::MAINCITY_STAGE)) return UserInfo::Instance()->m_bReConGameSetrver;
    return returnedAt_ && theClock().realTime() - *returnedAt_ < loginTime;
}
void VyNetworkEngine::connectAgain() {
    hangUp();
    enter(State::Open);
    if (!isAt(EnumSceneType::INIT_STAGE)) return OffLineReConnect();
    returnedAt_ = theClock().realTime();
    VyConnecter::UseStoredLogin();  // instead of the game server that may have been chosen
    VyConnecter::Instance()->ConnectLoginServer();
    TipManager::Instance()->ShowTip("断开连接，将重连", TipManager::MessageItemType::Common, FontColor::None, true);
}

// ---- Questions ----

void VyNetworkEngine::askToConnectAgain() {
    constexpr int patience = 4;
    OnLoginPhaseFinished();  // from here on the player decides
    hangUp();
    enter(State::Asking);
    insist([this, isLast = clickNum++ >= patience] {
        if (isLast) MsgDlg::Show2("无法连接服务器，请返回重试！", on<&VyNetworkEngine::GoLoginStage>(this), "确定");
        else MsgDlg::Show2("网络连接断开，是否继续连接？", on<&VyNetworkEngine::connectAgain>(this), "确定");
    });
}
void VyNetworkEngine::insist(const Callback<void()>& ask) {
    HOT(insist, ask);
    ask();
    question_ = MsgDlg::isOpen() ? ask : nullptr;  // scripts may ask in a box of their own
}
void VyNetworkEngine::keepAsking() {
    if (!question_) return;
    if (MsgDlg::isOpen()) MsgDlg::bringToFront();  // a dialog that was still loading opens over it
    else insist(std::exchange(question_, nullptr));
}

// ---- A new login without the player's help ----

bool VyNetworkEngine::IsOfflineReConnecting() const {
    HOT(IsOfflineReConnecting);
    const Ref<UserInfo> user = UserInfo::Instance();
    return user->m_bReConLoginSetrver || user->m_bReConGameSetrver;
}
void VyNetworkEngine::OffLineReConnectBackground() {
    HOT(OffLineReConnectBackground);
    if (!Connected()) return;
    Close();
    ProcessUnConnected(false);
}
void VyNetworkEngine::OffLineReConnect() {
    HOT(OffLineReConnect);
    OffLineWaitReConnect();
}
void VyNetworkEngine::OffLineWaitReConnect() {
    HOT(OffLineWaitReConnect);
    const Ref<BaseScene> scene = VySceneManager::Instance()->CurScene();
    if ((scene && scene->SceneType() != EnumSceneType::MAINCITY_STAGE) || !mayLogIn()) return;
    const Ref<UserInfo> user = UserInfo::Instance();
    if (!VyConnecter::UseStoredLogin()) return GoLoginStage();
    VyReLineDialogCtrl::show(true);
    user->m_bReConLoginSetrver = true;
    user->m_bReConGameSetrver = true;
    VyConnecter::Instance()->ConnectLoginServer();
}

void VyNetworkEngine::CloseUntilLogin() {
    HOT(CloseUntilLogin);
    hangUp();
    enter(State::LoggedOut);
}
/// Whether a login may begin by itself.
bool VyNetworkEngine::mayLogIn() const {
    return state_ != State::Changing && state_ != State::LoggedOut && !applicationIsQuitting;
}

// ---- A login server that doesn't answer ----

void VyNetworkEngine::StartLoginChecker() {
    HOT(StartLoginChecker);
    bLoginPhaseFinished = false;
    if (loginChecker_) loginChecker_->stop();
    loginChecker_ = theSchedule().after(loginTime, this, on<&VyNetworkEngine::checkLogin>(this));
}
void VyNetworkEngine::OnLoginPhaseFinished() {
    HOT(OnLoginPhaseFinished);
    bLoginPhaseFinished = true;
}
void VyNetworkEngine::checkLogin() {
    if (bLoginPhaseFinished) return;
    constexpr int patience = 4;
    TipManager::Instance()->ShowTip("服务器未响应!");
    if (nCounter++ < patience) return GoLoginStage();
    nCounter = 0;
    SDKFunction::Instance()->Logout();
}

// ---- Back to the login ----

void VyNetworkEngine::GoLoginStage() {
    HOT(GoLoginStage);
    const Ref<VySceneManager> scenes = VySceneManager::Instance();
    const Ref<UserInfo> user = UserInfo::Instance();
    OnLoginPhaseFinished();
    user->m_bReConLoginSetrver = false;
    user->m_bReConGameSetrver = true;  // nothing that is sent from now on begins a new login
    if (scenes->IsChanging()) return leaveLater();
    // Only from the game the way leads on to the characters: whoever comes from there wants to the login screen.
    if (!scenes->isAt(EnumSceneType::MAINCITY_STAGE)) user->m_bGoToSelectRole = false;
    VyGameManager::Instance()->ClearGameData();
    user->changeMapServer = false;
    VyConnecter::UseStoredLogin();
    scenes->ChangeScene<LoginScene>(nullptr, EnumLoadType::NONE, 1, true);
    VyReLineDialogCtrl::show(false);
    clickNum = vainReturns_ = 0;
    returnedAt_.reset();
    CloseUntilLogin();
}
/// A change of the scene can't be interrupted.
void VyNetworkEngine::leaveLater() {
    CloseUntilLogin();
    if (leaving_ && leaving_->isRunning()) return;
    leaving_ = object()->startRoutine([this, self = Ref(this), waits = false]() mutable {
        if (waits) {
            leaving_ = nullptr;  // the next change may be in the way, too
            GoLoginStage();
            return Wait::done();
        }
        waits = true;
        return Wait::until([] {
            VyMapManager::Instance()->m_MapLoadQueue.clear();  // else the next change begins at once
            return !VySceneManager::Instance()->IsChanging();
        });
    });
}

void VyNetworkEngine::GoCreateActorStage() {
    HOT(GoCreateActorStage);
    Close();
    VyConnecter::UseStoredLogin();
    VyConnecter::Instance()->ConnectLoginServer();
}

void VyNetworkEngine::NetworkReachabilityChange(int type) {
    HOT(NetworkReachabilityChange, type);
    const bool changed = networkReachability != type;
    networkReachability = type;
    if (!changed || !Connected()) return;
    Close();
    ProcessUnConnected(false);
}
