#include "connecter.hpp"

DESCRIBE(VyConnecter) {
    METHODS(ConnectLoginServer, OnConnectLoginServerResult, ReTryLogin, PreLogin, ConnectGameServer,
            OnConnectGameServerResult, Clear);
    READONLY(Instance, Instance);
}

void VyConnecter::ConnectLoginServer(const std::optional<List<int>>& portList) {
    HOT(ConnectLoginServer, portList);
    logOnce("VyConnecter::ConnectLoginServer isn't built yet");
}
void VyConnecter::OnConnectLoginServerResult(bool bConnectSuccess) {
    HOT(OnConnectLoginServerResult, bConnectSuccess);
    logOnce("VyConnecter::OnConnectLoginServerResult isn't built yet");
}
void VyConnecter::ReTryLogin(int index) {
    HOT(ReTryLogin, index);
    logOnce("VyConnecter::ReTryLogin isn't built yet");
}
void VyConnecter::PreLogin() {
    HOT_STATIC(PreLogin);
    logOnce("VyConnecter::PreLogin isn't built yet");
}
void VyConnecter::ConnectGameServer() {
    HOT(ConnectGameServer);
    logOnce("VyConnecter::ConnectGameServer isn't built yet");
}
void VyConnecter::OnConnectGameServerResult(bool bConnectSuccess) {
    HOT(OnConnectGameServerResult, bConnectSuccess);
    logOnce("VyConnecter::OnConnectGameServerResult isn't built yet");
}
void VyConnecter::Clear() { HOT(Clear); }
