#include "www_post_server.hpp"

DESCRIBE(WWWPostServer) {
    METHODS(Send, GetServerItemData, HostEntry);
    READONLY(Res_Data, Res_Data);
    READONLY(Instance, Instance);
}
DESCRIBE_ALL(ServerData, VersionData, ResponseData, ServerItemData)

// ---- WWWPostServer ----

void WWWPostServer::Send() {
    HOT(Send);
    logOnce("WWWPostServer::Send isn't built yet");
}
Ref<ResponseData> WWWPostServer::Res_Data() {
    HOT(Res_Data);
    return rData;
}
void WWWPostServer::GetServerItemData(const std::string& serverID,
                                      const Callback<void(Ref<ServerItemData>, std::string)>& callback) {
    HOT(GetServerItemData, serverID, callback);
    logOnce("WWWPostServer::GetServerItemData isn't built yet");
}
std::string WWWPostServer::HostEntry(const std::string& host) {
    HOT_STATIC(HostEntry, host);
    logOnce("WWWPostServer::HostEntry isn't built yet");
    return {};
}
