/*
 * Looks up regions and servers by id in two separate lists. Adding a region leaves listServer
 * alone, so its servers are found by GetServerInfo only if they are listed there too.
 */
#include "server_list_manager.hpp"
#include "client/data/player/user_info.hpp"

DESCRIBE(ServerItemInfo) {}

DESCRIBE(ServerRegionInfo) {}

DESCRIBE(ServerListManager) {}

void ServerListManager::AddRegionInfo(const Ref<ServerRegionInfo>& info) {
    HOT(AddRegionInfo, info);
    // A region with the same id is replaced and moves to the front: adding 2 to 1, 2, 3 gives 2,
    // 1, 3.
    if (const auto known = GetRegionInfo(info->id)) listRegion.removeAt(listRegion.indexOf(known));
    listRegion.insert(0, info);
}
Ref<ServerRegionInfo> ServerListManager::GetRegionInfo(int id) {
    HOT(GetRegionInfo, id);
    for (const auto& region : listRegion)
        if (region && region->id == id) return region;
    return nullptr;
}
Ref<ServerItemInfo> ServerListManager::GetServerInfo(const std::string& truezoneid) {
    HOT(GetServerInfo, truezoneid);
    for (const auto& server : listServer)
        if (server && server->truezoneid == truezoneid) return server;
    return nullptr;
}
bool ServerListManager::IsTestServer() const {
    HOT(IsTestServer);
    const int id = UserInfo::Instance()->m_nTrueServerId;
    return id == 999 || id == 9999;
}
