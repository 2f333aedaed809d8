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
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/scene/schedule.hpp"

static bool isAt(EnumSceneType stage) { return VySceneManager::Instance()->isAt(stage); }

void VyNetworkEngine::ProcessUnConnected(bool isShowDlg) {
    HOT(ProcessUnConnected, isShowDlg);
    VyConnecter::Instance()->Clear();
    if (Connected() || !mayLogIn() || !comesBack()) return;
    if (isShowDlg && !UserInfo::Instance()->changeMapServer) return askToConnectAgain();
    if (!isAt(EnumSceneType::MAINCITY_STAGE))
        TipManager::Instance()->ShowTip("断开连接，将重连", TipManager::MessageItemType::Common, FontColor::None, true);
    comeBack();
}
/// Begins to replace the lost connection. Telling the player why is the callers' business.
void VyNetworkEngine::comeBack() {
    const bool isInGame = isAt(EnumSceneType::MAINCITY_STAGE);
    enter(isInGame ? Station::Return : Station::Login);
    if (isInGame) VyReLineDialogCtrl::show(true);
    setOut(on<&VyNetworkEngine::connectAgain>(this));
}
/// Connects anew by itself: first at once, then after growing pauses. After some tries the player is asked instead.
void VyNetworkEngine::setOut(const Callback<void()>& connect, double leastPause) {  // C++ only
    if (departures_ > 0 && departures_ % limit::departures == 0) return askToConnectAgain();
    OnLoginPhaseFinished();
    hangUp();
    later(std::max(leastPause, std::min(departures_ * departures_ * limit::pause, limit::patience)), connect);
    ++departures_;
}
void VyNetworkEngine::connectAgain() {
    hangUp();
    if (isAt(EnumSceneType::MAINCITY_STAGE)) return OffLineReConnect();
    VyConnecter::UseStoredLogin();  // UserInfo may name the game server by now
    VyConnecter::Instance()->ConnectLoginServer();
}

// ---- Questions ----

void VyNetworkEngine::askToConnectAgain() {
    hangUp();
    enter(Station::Asking);
    departures_ = limit::departures + 1;  // the player's own try counts, too: the pauses stay long
    insist([this, isLast = clickNum++ >= limit::questions] {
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
    if (MsgDlg::isOpen()) MsgDlg::bringToFront();  // a dialog that was still loading may cover the box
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
    if (!VyConnecter::UseStoredLogin()) return GoLoginStage();
    VyReLineDialogCtrl::show(true);
    enter(Station::Return);
    VyConnecter::Instance()->ConnectLoginServer();
}

void VyNetworkEngine::CloseUntilLogin() {
    HOT(CloseUntilLogin);
    hangUp();
    enter(Station::LoggedOut);
}
/// Whether a login may begin by itself, and none is under way.
bool VyNetworkEngine::mayLogIn() const {
    return station_ != Station::LoggedOut && !next_ && !(m_client && m_client->isConnecting()) &&
           !applicationIsQuitting;
}

bool VyNetworkEngine::comesBack() const {  // C++ only
    return isAt(EnumSceneType::MAINCITY_STAGE) || isAt(EnumSceneType::INIT_STAGE) ||
           UserInfo::Instance()->m_bGoToSelectRole;
}

/// Without a sign nobody could tell: the main city looks as if one could play, and on the way from there to the
/// characters the screen is empty.
bool VyNetworkEngine::playerWaits() const {  // C++ only
    using enum Station;
    if (isAt(EnumSceneType::MAINCITY_STAGE))
        return has(Return | Characters | Choice | Order | Entry | Admitted, station_);
    return station_ == Login && isAt(EnumSceneType::LOGIN_STAGE) && comesBack();
}
void VyNetworkEngine::showWaiting() {  // C++ only
    if (playerWaits() && now_ > since_ + limit::moment) VyReLineDialogCtrl::show(true);
}

// ---- A server that doesn't answer ----

static bool isMapLoading() {
    return VySceneManager::Instance()->IsChanging() || VyGameMapMgr::Instance()->M_bIsLoadingMap;
}
/// Then the server owes no answer: it waits to hear that the hero is there, which a script may put off.
static bool isHeroOnMap() {
    return VyPlayerActor::Instance() && VyGameMapMgr::Instance()->isInitOK && VyMapManager::Instance()->CurMapInfo();
}

void VyNetworkEngine::StartLoginChecker() {
    HOT(StartLoginChecker);
    bLoginPhaseFinished = false;
    answerDue_ = now_ + limit::answer;
}
void VyNetworkEngine::OnLoginPhaseFinished() {
    HOT(OnLoginPhaseFinished);
    bLoginPhaseFinished = true;
}
void VyNetworkEngine::checkLogin() {
    if (now_ < answerDue_ || !mainMsgQueue.empty()) return;
    answerDue_ = never;
    if (bLoginPhaseFinished) return;
    if (station_ == Station::Map && (isMapLoading() || isHeroOnMap())) return StartLoginChecker();  // we are slow
    TipManager::Instance()->ShowTip("服务器未响应!");
    if (station_ == Station::Admitted && now_ < since_ + limit::reading && !isSilent()) return StartLoginChecker();
    // Between the game and the characters there is nothing on the screen, not even a way back.
    if (comesBack()) return isAt(EnumSceneType::LOGIN_STAGE) && departures_ > 0 ? askToConnectAgain() : comeBack();
    if (nCounter++ < limit::silentLogins) return GoLoginStage();
    nCounter = 0;
    SDKFunction::Instance()->Logout();
}

// ---- Back to the login ----

void VyNetworkEngine::GoLoginStage() {
    HOT(GoLoginStage);
    const Ref<VySceneManager> scenes = VySceneManager::Instance();
    if (scenes->IsChanging()) return leaveLater();
    using enum Station;
    if (!has(Start | Admitted | Map | Game, station_)) hangUp();  // a goodbye is for game servers that know the hero
    enter(LoggedOut);                                             // nothing that is sent from now on begins a new login
    VyGameManager::Instance()->ClearGameData();
    VyConnecter::UseStoredLogin();
    scenes->ChangeScene<LoginScene>(nullptr, EnumLoadType::NONE, 1, true);
    hangUp();
}
/// A change of the scene can't be interrupted.
void VyNetworkEngine::leaveLater() {
    CloseUntilLogin();
    if (leaving_ && leaving_->isRunning()) return;
    leaving_ = object()->startRoutine([this, self = Ref(this), waits = false]() mutable {
        if (waits) {
            leaving_ = nullptr;  // GoLoginStage() may find another change under way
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
    if (isAt(EnumSceneType::MAINCITY_STAGE)) {  // its end forgets the characters: ask for them after it
        UserInfo::Instance()->m_bGoToSelectRole = true;
        return GoLoginStage();
    }
    Close();
    VyConnecter::UseStoredLogin();
    VyConnecter::Instance()->ConnectLoginServer();
}

void VyNetworkEngine::NetworkReachabilityChange(int type) {
    HOT(NetworkReachabilityChange, type);
    const bool changed = networkReachability != type;
    networkReachability = type;
    if (!changed || !Connected()) return;
    forgetNext();  // else the farewell to a silent server would keep the next login away
    Close();
    ProcessUnConnected(false);
}
