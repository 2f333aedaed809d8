// Makes the two connections of a login: to the login server, then to the game server.
#pragma once
#include "client/foundation/singleton.hpp"

class VyConnecter : public SingletonTemplate<VyConnecter> {
    CLASS(VyConnecter, SingletonTemplate<VyConnecter>);

public:
    /// Where to stands in UserInfo. With ports, these are tried one after the other.
    void ConnectLoginServer(const std::optional<List<int>>& portList = {});
    void OnConnectLoginServerResult(bool bConnectSuccess);
    void ReTryLogin(int index);
    static void PreLogin();

    void ConnectGameServer();
    void OnConnectGameServerResult(bool bConnectSuccess);
    void Clear();  // does nothing: there to be patched

    FIELD(std::optional<List<int>>, m_portList);
    FIELD(int, m_nCurTryProtIndex);
    // Failures in a row.
    FIELD(int, m_nReConnectLoginCount);
    FIELD(int, m_nReConnectGameCount);
};
