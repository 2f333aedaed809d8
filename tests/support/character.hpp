// The end of a test of the game.
#pragma once
#include "client/data/player/user_info.hpp"
#include "client/flow/game_manager.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"

/// Neither what was replaced nor anything of the test's character stays for the next one.
inline void characterLeaves() {
    dropAllPatches();
    VyGameManager::Instance()->ClearGameData();
    VyMapManager::Instance()->m_CurMapInfo = nullptr;
    VyGameMapMgr::Instance()->CurMapData = nullptr;
    resetMembers(*UserInfo::Instance());
}
