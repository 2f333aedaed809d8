/*
 * Ties a map's exit to the scene object that stands for it, and notes the grid cell under that
 * object.
 */
#include "map_trans_bind_info.hpp"
#include "client/world/map/game_map_mgr.hpp"

DESCRIBE(VyMapTransBindInfo) {}

void VyMapTransBindInfo::Init(const Ref<MapTrans>& point) {
    HOT(Init, point);
    mapTrans = point;
    grid = VyGameMapMgr::Instance()->Pos2Grid(transform()->position());
}
