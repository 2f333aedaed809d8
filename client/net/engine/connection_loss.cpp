// What the engine does about a lost connection: a silent new login, a question, or back to the login.
#include "client/data/player/user_info.hpp"
#include "client/net/engine/network_engine.hpp"

bool VyNetworkEngine::IsOfflineReConnecting() const {
    HOT(IsOfflineReConnecting);
    const Ref<UserInfo> user = UserInfo::Instance();
    return user->m_bReConLoginSetrver || user->m_bReConGameSetrver;
}
void VyNetworkEngine::OffLineReConnectBackground() {
    HOT(OffLineReConnectBackground);
    if (!Connected()) return;
    Close();
    OffLineReConnect();
}
void VyNetworkEngine::ProcessUnConnected(bool isShowDlg) {
    HOT(ProcessUnConnected, isShowDlg);
    logWarning("the connection is lost, and nothing replaces it yet");
}
void VyNetworkEngine::OffLineReConnect() {
    HOT(OffLineReConnect);
    logWarning("there is no new login yet");
}
void VyNetworkEngine::OffLineWaitReConnect() {
    HOT(OffLineWaitReConnect);
    logOnce("VyNetworkEngine::OffLineWaitReConnect isn't built yet");
}

// ---- The login server has to answer in time ----

void VyNetworkEngine::StartLoginChecker() {
    HOT(StartLoginChecker);
    logOnce("VyNetworkEngine::StartLoginChecker isn't built yet");
}
void VyNetworkEngine::OnLoginPhaseFinished() {
    HOT(OnLoginPhaseFinished);
    bLoginPhaseFinished = true;
}

// ---- Ways back ----

void VyNetworkEngine::GoLoginStage() {
    HOT(GoLoginStage);
    logOnce("VyNetworkEngine::GoLoginStage isn't built yet");
}
void VyNetworkEngine::GoCreateActorStage() {
    HOT(GoCreateActorStage);
    logOnce("VyNetworkEngine::GoCreateActorStage isn't built yet");
}
void VyNetworkEngine::NetworkReachabilityChange(int type) {
    HOT(NetworkReachabilityChange, type);
    logOnce("VyNetworkEngine::NetworkReachabilityChange isn't built yet");
}
