/*
 * Hands the types of the map code to two registries in one function. Names receives them in groups
 * by concern, and Content then receives a smaller selection of the same types. A new type needs
 * its header included here and a place in the fitting group.
 */
#include "client/classes.hpp"
#include "client/world/map/bound.hpp"
#include "client/world/map/byte_to_string.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/drop_item_fly_ctrl.hpp"
#include "client/world/map/drops/drop_item_hud_ctrl.hpp"
#include "client/world/map/drops/drop_item_mian_bao.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "client/world/map/face_dir.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/grid_index.hpp"
#include "client/world/map/map_data.hpp"
#include "client/world/map/map_manager.hpp"
#include "client/world/map/map_root.hpp"
#include "client/world/map/map_zones.hpp"
#include "client/world/map/min_map_object.hpp"
#include "client/world/map/older/old_grid_map.hpp"
#include "client/world/map/older/older_map_view.hpp"
#include "client/world/map/road_point.hpp"
#include "client/world/map/routes/a_star_path.hpp"
#include "client/world/map/routes/map_trans_bind_info.hpp"
#include "client/world/map/routes/map_trans_route.hpp"
#include "client/world/map/tiles/map_rows.hpp"
#include "client/world/map/tiles/map_tile.hpp"
#include "client/world/map/tiles/map_tile_data.hpp"
#include "client/world/map/tiles/map_tile_mgr.hpp"
#include "client/world/map/tiles/texture_collet.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

// One list for each concern.
void addMapClasses() {
    // The map's own data. The list mixes an enum, EmMapLayer, with a struct and classes, so one
    // call takes all these kinds. GridIndex goes in under its nested name, the one that scripts
    // use.
    Names::add<Bound, Byte2String, EmMapLayer, MapData, MapObjects, MapTileData, MapTileObject, TileSet,
               VyMapData::GridIndex>();
    Names::add<MapZones, VyGameMapMgr, VyMapRoot, VyMapSafe, VyMapSell>();
    // The drawn tiles and their textures, apart from the data that describes them above.
    Names::add<TextureCollet, VyMapTile, VyMapTileMgr>();
    Names::add<EFaceDir, VyCommonHander>();
    Names::add<AStarPath, stARoadPoint>();
    Names::add<EMapTransFlag, MapInfo, MapPosParam, MapPreLoadInfo, MapRouteSingleInfo, MapTrans, MapTransData,
               MapTransRoute, MiniMapGate, MiniMapInitShow, MinMapObject, VyMapManager, VyMapTransBindInfo>();
    // The types of the older map, kept in a group of their own; VyMapData also lends its
    // emMapGridType to MapData and VyGameMapMgr.
    Names::add<MapGirdInfo, VyGameMap, VyMapData, VyMapData::VyMapInfo, VyMapGrid, VyMapGridUpdateType, VyMapMesh,
               VyMapSpriteManager, VyMapTiledSprite>();
    Names::add<DropItemLook, VyDropItemCreaterManager, VyDropItemFlyCtrl, VyDropItemHUDCtrl, VyDropItemMianBaoManager,
               VyMapDropItemCtrl, VyMapDropItemMianBaoCtrl>();

    // What follows is a second, separate choice: being known to Names doesn't put a type on
    // Content's lists. The types named here all stand in a group above as well.
    Content::allowKinds<DropItemLook>();
    Content::allow<MinMapObject, VyDropItemFlyCtrl, VyDropItemHUDCtrl, VyMapData::GridIndex, VyMapGrid, VyMapTile,
                   VyMapTiledSprite, VyMapTransBindInfo>();
}
