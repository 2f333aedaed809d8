// The servers as the older login dialogs know them.
#pragma once
#include "client/foundation/singleton.hpp"

struct ServerData : Object {
    CLASS(ServerData, Object);
    FIELD(std::string, server_id);
    FIELD(std::string, server_name);
};
struct VersionData : Object {
    CLASS(VersionData, Object);
    FIELD(std::string, version_id);
    FIELD(std::string, version_name);
    FIELD(List<Ref<ServerData>>, server_list);
};
struct ResponseData : Object {
    CLASS(ResponseData, Object);
    FIELD(int, status);
    FIELD(std::string, return_code);
    FIELD(std::string, return_msg);
    FIELD(List<Ref<VersionData>>, data);
};
struct ServerItemData : Object {
    CLASS(ServerItemData, Object);
    FIELD(int, server_id);
    FIELD(std::string, server_name);
    FIELD(std::string, server_address);
    FIELD(int, port);
    FIELD(int, tid);
    FIELD(int, tradeid);
    FIELD(std::string, cdn);
};

class WWWPostServer : public Singleton<WWWPostServer> {
    CLASS(WWWPostServer, Singleton<WWWPostServer>);

public:
    /// Asks for all versions and their servers.
    void Send();
    Ref<ResponseData> Res_Data();
    /// The server's record, or nothing and why.
    void GetServerItemData(const std::string& serverID,
                           const Callback<void(Ref<ServerItemData>, std::string)>& callback);
    /// A host's address as text; stops the game until the name is looked up.
    static std::string HostEntry(const std::string& host);

private:
    FIELD(Ref<ResponseData>, rData);
};
