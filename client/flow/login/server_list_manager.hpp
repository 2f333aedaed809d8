// The servers of the older login dialogs, by region. Scripts fill it.
#pragma once
#include "client/foundation/singleton.hpp"

// The fields other than the ports are single texts, even the numeric ones, so states and ids are
// compared as strings, such as "101".
class ServerItemInfo : public Object {
    CLASS(ServerItemInfo, Object);

public:
    FIELD(std::string, id);  // its zone
    FIELD(std::string, tradeID);
    FIELD(std::string, truezoneid);
    FIELD(std::string, ip);
    // May be empty; the login dialog then stores an empty port.
    FIELD(List<std::string>, port);  // any of them
    FIELD(std::string, title);
    FIELD(std::string, isNew);
    FIELD(std::string, labelName);
    FIELD(std::string, cdn);
    FIELD(std::string, state);  // EmServerState
    FIELD(std::string, isRecommend);
};

class ServerRegionInfo : public Object {
    CLASS(ServerRegionInfo, Object);

public:
    FIELD(int, id);
    FIELD(std::string, name);
    // A region without servers is allowed; the dialog passes over it when it picks the first list
    // to show.
    FIELD(List<Ref<ServerItemInfo>>, list);
};

class ServerListManager : public SingletonTemplate<ServerListManager> {
    CLASS(ServerListManager, SingletonTemplate<ServerListManager>);

public:
    void AddRegionInfo(const Ref<ServerRegionInfo>& info);  // to the front
    Ref<ServerRegionInfo> GetRegionInfo(int id);
    Ref<ServerItemInfo> GetServerInfo(const std::string& truezoneid);
    bool IsTestServer() const;

    // Lookups by truezoneid and the automatic choice of a server use this list, not those inside
    // the regions.
    FIELD(List<Ref<ServerItemInfo>>, listServer);
    FIELD(List<Ref<ServerRegionInfo>>, listRegion);
};
