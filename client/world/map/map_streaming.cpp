/*
 * Makes the map's tiles and objects as the camera moves. UpdateMap has OnRefreshBound work out the
 * rectangle of cells in view, meet, with the former one kept in meetCache; if they differ, it
 * passes the new one to Disposer and then fills in what was not covered before. Tiles are taken at
 * once, but their pictures arrive later through showLater, which must first check that the tile
 * still serves the same purpose.
 */
#include <set>
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/tiles/map_tile_mgr.hpp"
#include "client/world/map/tiles/texture_collet.hpp"
#include "engine/core/saturated.hpp"
#include "engine/render/camera.hpp"
#include "engine/scene/schedule.hpp"

// Only what the camera sees has tiles, and a few cells around it.

void VyGameMapMgr::UpdateMap() {
    HOT(UpdateMap);
    OnRefreshBound();
    if (meet == meetCache) return;
    Disposer(meet);
    if (!meet.isNull()) Do();
}
void VyGameMapMgr::OnRefreshBound() {
    HOT(OnRefreshBound);
    // Saved before anything can return: without a camera both rectangles are equal, and UpdateMap
    // stops there.
    meetCache = meet;
    measureView();
    const auto camera = MCamera.get();
    if (!camera) return;
    const Vector3 at = camera->transform()->position();
    // Rows count downwards while the scene's y grows upwards, so the top row comes from y plus the
    // height. A view of columns 10 to 30 and rows 5 to 20 becomes columns 6 to 34 and rows 1 to
    // 26.
    leftTop = Pos2Grid({at.x - fieldWidth, at.y + fieldHeight, 0}, leftTop) - GridIndex(4, 4);
    rightBottom = Pos2Grid({at.x + fieldWidth, at.y - fieldHeight, 0}, rightBottom) + GridIndex(4, 6);
    cameraBound.Refresh(leftTop.xIndex, rightBottom.xIndex, leftTop.yIndex, rightBottom.yIndex);
    meet = cameraBound & gridBound;
}
void VyGameMapMgr::Disposer(Bound bound) {
    HOT(Disposer, bound);
    VyMapTileMgr::Dispose(bound);
}

void VyGameMapMgr::Do() {
    HOT(Do);
    const Ref<MapData> map = CurMapData;
    if (!map) return;
    for (int i = meet.left; i <= meet.right; ++i)
        for (int j = meet.top; j <= meet.bottom; ++j) {
            // Cells of the former rectangle have been handled already. If columns 10 to 30 become
            // 11 to 31 on the same rows, only column 31 is made.
            if (meetCache.Hit(i, j)) continue;
            if (map->bgs) CreateMapTile(map->bgs, i, j, EmMapLayer::BG);
            if (map->mids) CreateMapTile(map->mids, i, j, EmMapLayer::MID);
            if (map->Obj1s) CreateMapTile(map->Obj1s, i, j, EmMapLayer::OBJ1);
        }
    if (!map->mapobjects.empty()) SetObject();
}

/// The picture may come when the tile already shows something else: then it is dropped. A picture that can't be had is
/// asked for again, ever less often.
static void showLater(const Ref<VyMapTile>& tile, const Ref<MapTileObject>& look,
                      const Callback<void(const Ref<VyMapTile>&, const Ref<Sprite>&)>& show, double pause = 2) {
    // The use number is noted at the request and compared on arrival, because IsOnUse alone can't
    // tell a tile that was given back and taken again meanwhile.
    TextureCollet::Load(look, [=, tile = Weak(tile), use = tile->use()](const Ref<Sprite>& sprite) {
        const auto isSame = [=] { return tile && tile->IsOnUse && tile->use() == use; };
        if (isSame()) show(tile.get(), sprite);
        // show has run even without a sprite, so the tile has its place and size by now. The
        // pauses double: 2, 4, then 8 seconds.
        if (isSame() && !sprite)
            theSchedule().after(pause, tile.get(), [=] {
                if (isSame()) showLater(tile.get(), look, show, pause * 2);
            });
    });
}

void VyGameMapMgr::CreateMapTile(const MapData::Gids& grids, int i, int j, EmMapLayer layer) {
    HOT(CreateMapTile, grids, i, j, layer);
    try {
        if (!grids) throw Error("no such layer");
        const Ref<MapData> map = CurMapData;
        // The row comes first, then the column.
        const u32 gid = (*grids)[j][i];
        const auto set = GetTileSetById(gid, map);
        const auto tiles = set ? m_MapTileDataCache.get(set->source) : nullptr;
        if (!tiles) return;
        // Numbers within a set start at its firstid: gid 105 in a set that starts at 101 is its
        // tile 4.
        const auto look = GetMapTileObject(tiles, gid - set->firstid);
        if (!look) return logError("找不到tsx的配置信息，请检查资源是否存在！" + set->source);
        const auto taken = VyMapTileMgr::GetOrCreateMapTile(layer, GridIndex(i, j), true);
        if (!taken) return;
        showLater(taken, look, [=](const Ref<VyMapTile>& tile, const Ref<Sprite>& sprite) {
            tile->SetTileInfo(layer, i, j, look->width, look->height, gid);
            tile->SetT2D(sprite);
            tile->SetSize(look->width, look->height);
            // The map is the one held since the request, not whatever CurMapData is by then. j + 1
            // gives the cell's lower edge: at 64 by 32 pixels, cell (3, 2) lands at (1.92, -0.96).
            tile->SetPos(static_cast<float>(i * map->tilewidth) / 100,
                         -static_cast<float>((j + 1) * map->tileheight) / 100, 0);
        });
    } catch (const Error&) {
        logError(formatText("{0}------{1}======逻辑有问题======{2}----{3}",
                            {std::to_string(i), std::to_string(j), std::to_string(grids ? grids->size() : 0),
                             std::to_string(grids && !grids->empty() ? (*grids)[0].size() : 0)}));
    }
}

void VyGameMapMgr::SetObject() {
    HOT(SetObject);
    const Ref<MapData> map = CurMapData;
    std::set<std::string> missing;  // a line for each file, not for each of its objects
    for (const auto& object : map->Hit(meet, meetCache)) {
        const auto set = GetTileSetById(object->gid, map);
        const auto tiles = set ? m_MapTileDataCache.get(set->source) : nullptr;
        // Objects without a set share one entry, so only the first of their gids is logged in each
        // call.
        if (!tiles && missing.insert(set ? set->source : "").second)
            logError(set ? "找不到图块素材文件 = " + set->source
                         : "找不到图块素材信息 = " + std::to_string(object->gid));
        const auto look = GetMapTileObject(tiles, tiles ? object->gid - set->firstid : 0);
        if (!look) continue;
        const auto taken =
            VyMapTileMgr::GetOrCreateMapTile(GetMapLayerByLayerName(object->layerName), object->bound, false);
        if (!taken) continue;
        taken->DebugLog(object, set, look);
        showLater(taken, look, [=](const Ref<VyMapTile>& tile, const Ref<Sprite>& sprite) {
            // The object's own pixel position is used, with y turned round; saturated keeps huge
            // values from a file within an int.
            tile->Set(sprite, saturated<int>(object->x), -saturated<int>(object->y), object->width, object->height,
                      look->source);
        });
    }
}
