/*
 * Leads the client through both connections of a login, with UserInfo as the shared notepad for
 * address, port and account. The stored preferences are copied there first, then the login server
 * is connected and greeted, and a later order to change servers opens the game connection and
 * sends the login record. Each attempt registers its result callback before it connects, because
 * the engine reports the outcome in a later update. Pauses between tries, and the question to the
 * player, are left to VyNetworkEngine.
 */
#include "connecter.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/protocol/messages/records/login.hpp"

DESCRIBE(VyConnecter) {}

static int numberOr0(const std::string& text) {
    int number = 0;
    return parseText(text, number) ? number : 0;
}

// The zone is parsed here just as a test, before anything is written, so a false result leaves
// UserInfo as it was. takeStoredLogin() reads the preferences again.
bool VyConnecter::UseStoredLogin() {
    HOT_STATIC(UseStoredLogin);
    const std::string zone = PlayerPreference::Instance()->theQID();
    int server;
    if (zone.empty() || !parseText(zone, server)) return false;
    takeStoredLogin();
    return true;
}
void VyConnecter::takeStoredLogin() {  // C++ only
    const Ref<PlayerPreference> stored = PlayerPreference::Instance();
    const Ref<UserInfo> user = UserInfo::Instance();
    // An account "anna" in zone "7" becomes "anna@7", which the game login later sends as
    // szAccount.
    user->m_strOpenId = stored->theAccountName() + "@" + stored->theQID();
    user->m_strOpenKey = stored->thePassword();
    user->m_strPF = stored->thePF();
    user->m_nServerId = numberOr0(stored->theQID());
    if (user->changeMapServer) return;  // keep the server that the client was ordered to
    user->m_strServerIp = stored->theIP();
    user->m_nPort = numberOr0(stored->thePort());
    user->m_nTrueServerId = numberOr0(stored->theTID());
    user->m_btReloginType = 0;
}

// ---- The login server ----

static void connectTo(const std::string& host, int port) {
    // Both servers' messages go to the same receiver. Connect() ends an existing connection first,
    // so two never run side by side.
    VyNetworkEngine::Instance()->Connect(host, port, on<&MsgReciveer::OnReceiveMsg>(MsgReciveer::Instance().get()));
}

void VyConnecter::ConnectLoginServer(const List<int>& portList) {
    HOT(ConnectLoginServer, portList);
    const Ref<UserInfo> user = UserInfo::Instance();
    const Ref<VyNetworkEngine> engine = VyNetworkEngine::Instance();
    logError("ConnectLoginServer...." + user->m_strServerIp + "...." + std::to_string(user->m_nPort));
    // The station has to be set before connecting: Connect() starts the login checker at Login or
    // Return, but would switch to Start from a station such as Game.
    if (engine->station() != Station::Return) engine->enter(Station::Login);  // a Return leads into the game by itself
    m_portList = portList;
    m_nCurTryProtIndex = 0;
    engine->RegisterConnectResult(on<&VyConnecter::OnConnectLoginServerResult>(this));
    connectTo(user->m_strServerIp, user->m_nPort);
}

void VyConnecter::OnConnectLoginServerResult(bool bConnectSuccess) {
    HOT(OnConnectLoginServerResult, bConnectSuccess);
    const Ref<VyNetworkEngine> engine = VyNetworkEngine::Instance();
    if (!engine->playerWaits()) VyReLineDialogCtrl::show(false);
    if (bConnectSuccess) {
        engine->UnRegisterConnectResult();
        m_portList = {};
        m_nCurTryProtIndex = 0;
        m_nReConnectLoginCount = 0;
        return PreLogin();
    }
    // The callback stays registered here, so the next attempt's result arrives in this method too.
    if (!engine->comesBack() || engine->Connected()) return;  // the login checker leads back to the login screen
    logError("尝试重新连接loginserver ..." + std::to_string(++m_nReConnectLoginCount));
    engine->setOut(on<&VyConnecter::tryLoginAgain>(this));
}
// With ports {a, b}, the first failure leads to a, the second to b and the third to lastResort.
// ConnectLoginServer() then empties the list, so further tries stay on that last port.
void VyConnecter::tryLoginAgain() {
    if (m_nCurTryProtIndex < m_portList.size()) return ReTryLogin(m_nCurTryProtIndex++);
    constexpr int lastResort = 43;
    if (!m_portList.empty()) UserInfo::Instance()->m_nPort = lastResort;
    ConnectLoginServer();
}
void VyConnecter::ReTryLogin(int index) {
    HOT(ReTryLogin, index);
    const Ref<UserInfo> user = UserInfo::Instance();
    user->m_nPort = m_portList[index];
    VyNetworkEngine::Instance()->RegisterConnectResult(on<&VyConnecter::OnConnectLoginServerResult>(this));
    connectTo(user->m_strServerIp, user->m_nPort);
    logError("ReTryLogin....index=" + std::to_string(index) + "...." + user->m_strServerIp + "...." +
             std::to_string(user->m_nPort));
}

void VyConnecter::PreLogin() {
    HOT_STATIC(PreLogin);
    // Restarts the time for an answer, as connecting has used up some of it. It comes before the
    // check below, so that even an unsent greeting ends in the checker's timeout.
    VyNetworkEngine::Instance()->StartLoginChecker();
    const u32 checkCode = BuildSettings::Instance()->checkCode;
    if (!checkCode) return logError("BuildSettings lacks the checkCode that login servers want");
    const auto hello = newRequest<msg::stUserPreLogin>();
    hello->dwCheckCode = checkCode;
    CMDFunc::Send(hello, true);
}

// ---- The game server ----

void VyConnecter::ConnectGameServer() {
    HOT(ConnectGameServer);
    // UserInfo is read when the callback runs, after the engine's pause, so address and port must
    // still be right then.
    VyNetworkEngine::Instance()->changeServer(on<&VyConnecter::openGameConnection>(this));
}
void VyConnecter::openGameConnection() {
    const Ref<UserInfo> user = UserInfo::Instance();
    VyNetworkEngine::Instance()->RegisterConnectResult(on<&VyConnecter::OnConnectGameServerResult>(this));
    connectTo(user->m_strServerIp, user->m_nGamePort);
}

void VyConnecter::OnConnectGameServerResult(bool bConnectSuccess) {
    HOT(OnConnectGameServerResult, bConnectSuccess);
    const Ref<VyNetworkEngine> engine = VyNetworkEngine::Instance();
    // From here on a lost connection goes to ProcessUnConnected() instead of coming back as a
    // failed attempt.
    engine->UnRegisterConnectResult();
    if (!bConnectSuccess) {
        // If the limit were 3, failures one to three would pass false, and the fourth would pass
        // true and set the count back to 0.
        const bool ask = m_nReConnectGameCount >= limit::gameTries;
        m_nReConnectGameCount = ask ? 0 : m_nReConnectGameCount + 1;
        return engine->ProcessUnConnected(ask);
    }
    const Ref<UserInfo> user = UserInfo::Instance();
    const auto login = newRequest<msg::stUserReLoginGameSvr>();
    login->loginsvr_id_type = user->m_loginsvr_id_type;
    login->tokencheck = user->m_tokencheck;
    login->ip_type = 255;
    login->fclientver = 1;
    login->logintoken = List<u8>();
    for (const char byte : user->m_logintoken) login->logintoken.add(static_cast<u8>(byte));
    login->gamesvr_id_type = user->m_gamesvr_id_type;
    login->btReloginType = user->m_btReloginType;
    login->szAccount = user->m_strOpenId;
    login->szPlayerName = user->m_strName;
    login->szSubPlatformName = user->m_strPF;
    login->szMechineId = SDKDataManager::Instance()->DeviceId();
    login->dwUserOnlyId = user->m_dwUserOnlyId;
    login->btmapsubline = 1;
    login->dwTrueZoneid = static_cast<u32>(user->m_nTrueServerId);
    // changeServer() may have left the station at Order. The change comes before sending because
    // the engine's Send() judges messages by the station.
    engine->enter(Station::Entry);
    CMDFunc::Send(login, true);
    m_nReConnectGameCount = 0;
}

// The counters and the port list stay untouched: ProcessUnConnected() calls this after each failed
// game connection, and a reset would keep the count from ever reaching its limit.
void VyConnecter::Clear() { HOT(Clear); }
