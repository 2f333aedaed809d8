// The servers as the older login dialogs know them.
#pragma once
#include "client/foundation/attributes.hpp"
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

struct RequestData : Object {
    CLASS(RequestData, Object);
    FIELD(std::string, game_id, MD5Attribute);
    FIELD(std::string, md5_sign);
};

class WWWPostServer : public Singleton<WWWPostServer> {
    CLASS(WWWPostServer, Singleton<WWWPostServer>);

public:
    /// Asks for all versions and their servers; stops the game until the answer is there, ten seconds at most.
    void Send();
    Ref<ResponseData> Res_Data();
    /// The server's record, or nothing and why.
    void GetServerItemData(const std::string& serverID,
                           const Callback<void(Ref<ServerItemData>, std::string)>& callback);
    /// A host's address as text, empty when there is none; stops its caller until the name is looked up.
    static std::string HostEntry(const std::string& host);
    /// The same, for other threads: no script hears of it.
    static std::string lookUp(const std::string& host);

private:
    void askAgain(const std::string& text);
    FIELD(Ref<ResponseData>, rData);
};
