#include "client/classes.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drop_item_creater_manager.hpp"
#include "client/world/map/face_dir.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/grid_index.hpp"
#include "client/world/map/map_manager.hpp"
#include "client/world/map/map_rows.hpp"
#include "client/world/map/map_tile_mgr.hpp"
#include "client/world/map/old_grid_map.hpp"
#include "engine/core/names.hpp"

void addMapClasses() {
    Names::add<EFaceDir, EMapTransFlag, VyMapData::GridIndex, VyMapData, MapInfo, MapPosParam, MapPreLoadInfo, MapTrans,
               MapTransData, MiniMapGate, MiniMapInitShow, VyDropItemCreaterManager, VyDropItemMianBaoManager,
               VyCommonHander, VyGameMapMgr, VyMapManager, VyMapTileMgr>();
}
