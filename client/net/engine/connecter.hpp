// Connects to the login server, and from there to the game server.
#pragma once
#include "client/foundation/singleton.hpp"

class VyConnecter : public SingletonUnSafeTemplate<VyConnecter> {
    CLASS(VyConnecter, SingletonUnSafeTemplate<VyConnecter>);

public:
    /// Fills UserInfo with the account and the login server that the player chose last, as the preferences have them.
    /// False, and nothing is changed, when they name no server.
    static bool UseStoredLogin();
    /// The same without that check: takes over what the preferences have. What is no number counts as 0.
    static void takeStoredLogin();

    /// To the login server that UserInfo names. In the main city other ports are tried after a failure.
    void ConnectLoginServer(const List<int>& portList = {});
    /// Greets the login server. What follows is up to its answers.
    static void PreLogin();
    /// Leaves the current server for the game server that UserInfo names.
    void ConnectGameServer();
    void Clear();  // called first whenever a connection is lost; for scripts

    FIELD(List<int>, m_portList);
    FIELD(int, m_nCurTryProtIndex);
    FIELD(int, m_nReConnectLoginCount);  // failures in a row
    FIELD(int, m_nReConnectGameCount);

private:
    void OnConnectLoginServerResult(bool bConnectSuccess);
    void OnConnectGameServerResult(bool bConnectSuccess);
    void ReTryLogin(int index);
    void tryLoginAgain();
    void openGameConnection();
};
