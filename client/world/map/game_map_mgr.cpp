/*
 * Holds the manager's frame step, its teardown, the conversions between world points and cells,
 * and the way from a tile's number to its picture. Conversions and checks read CurMapData, so
 * between maps they answer with zeros, the given fallback or false. Changing or clearing the map
 * alters load_, and callbacks that carry an older number then do nothing. UpdateMap runs from the
 * fixed step once loading has set isInitOK.
 */
#include "game_map_mgr.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/map_zones.hpp"
#include "client/world/map/tiles/map_tile_mgr.hpp"
#include "client/world/map/tiles/texture_collet.hpp"
#include "engine/core/saturated.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyGameMapMgr) {
    OVERLOAD(Check, GridIndex, emMapGridType);
    OVERLOAD(Check, Vector3, emMapGridType);
    OVERLOAD(Grid2Pos, GridIndex);
    OVERLOAD(Grid2Pos, int, int, float);
    OVERLOAD(Pos2Grid, Vector3);
    OVERLOAD(Pos2Grid, Vector3, GridIndex);
    OVERLOAD(Pos2Grid, float, float);
    STATICS(m_MapDataCache, m_MapTileDataCache);
    ENUMS(emOperMode);
}

void VyGameMapMgr::fixedUpdate() {
    HOT(fixedUpdate);
    if (isInitOK) UpdateMap();
}
void VyGameMapMgr::update() { HOT(update); }

/// Which cells may be drawn, and how far the camera sees.
void VyGameMapMgr::measureView() {
    if (!CurMapData) return;
    // The bound takes the last indices, not the sizes: a map of 100 by 80 cells ends at (99, 79).
    gridBound.Refresh2(0, 0, static_cast<int>(CurMapData->width) - 1, static_cast<int>(CurMapData->height) - 1);
    const auto camera = MCamera.get();
    if (!camera) return;
    const Vector2 screen = theWindow().size();
    // The orthographic size is half the visible height, and the window's proportions give the half
    // width: 5 units on a window of 1920 by 1080 make about 8.89.
    fieldHeight = camera->orthographicSize;
    fieldWidth = fieldHeight * screen.x / screen.y;
}

void VyGameMapMgr::CaptureCurMap() {
    HOT(CaptureCurMap);
    if (CurMapData) {
        VyCameraCtrl::Instance()->CaptureCurMap();
        isCaptureCurMapDispose = false;
    }
    // Ends the picture after two seconds if no arrival did so before. OnPreDownLoadMapResOKInner
    // sets the same flag when it disposes of the picture, and this call then returns early.
    theSchedule().after(2, this, [this] {
        if (isCaptureCurMapDispose) return;
        isCaptureCurMapDispose = true;
        VyCameraCtrl::Instance()->DisposeShoter();
    });
}
void VyGameMapMgr::OnClear() {
    HOT(OnClear);
    // Must change before anything else is released: loads and timers still under way compare their
    // number with this one and give up, instead of filling the cleared manager again.
    ++load_;
    isInitOK = M_bIsLoadingMap = false;
    meet.Clear();
    meetCache.Clear();
    CurMapData = nullptr;
    mapInfo_ = nullptr;
    MCamera = nullptr;
    // meet is cleared by now, so Disposer gets the empty bound and not the last view.
    Disposer(meet);
    TextureCollet::Dispose();
    if (const auto safe = VyMapSafe::Instance()) safe->Clear();
    if (const auto sell = VyMapSell::Instance()) sell->Clear();
    ClearMapTrans();
}
void VyGameMapMgr::PreLoadMapData1001() { HOT(PreLoadMapData1001); }
void VyGameMapMgr::UpdateRecordInfo() { HOT(UpdateRecordInfo); }

// ---- Cells and points ----

bool VyGameMapMgr::Check(GridIndex grid, emMapGridType kind) {
    HOT_OVERLOAD(Check, grid, kind);
    return CurMapData && CurMapData->Check(grid, kind);
}
bool VyGameMapMgr::Check(Vector3 position, emMapGridType kind) {
    HOT_OVERLOAD(Check, position, kind);
    // Without a map the point becomes cell (0, 0), and the check of that cell is false as well.
    return Check(Pos2Grid(position), kind);
}
Vector2 VyGameMapMgr::Grid2Pos(GridIndex grid) {
    HOT_OVERLOAD(Grid2Pos, grid);
    return Grid2Pos(grid.xIndex, grid.yIndex, 0).xy();
}
Vector3 VyGameMapMgr::Grid2Pos(int x, int y, float z) {
    HOT_OVERLOAD(Grid2Pos, x, y, z);
    if (!CurMapData) return {};
    // The centre of a cell in units, at 100 pixels each. With cells 64 pixels wide, column 3 has
    // its middle at (32 + 3 * 64) / 100 = 2.24. The result for y is negated because rows grow
    // downwards while the world's y grows upwards.
    const auto middle = [](u16 size, int cell) {
        return (static_cast<float>(size) * 0.5f + static_cast<float>(cell) * static_cast<float>(size)) / 100;
    };
    return {middle(CurMapData->tilewidth, x), -middle(CurMapData->tileheight, y), z};
}
GridIndex VyGameMapMgr::Pos2Grid(Vector3 position) {
    HOT_OVERLOAD(Pos2Grid, position);
    return Pos2Grid(position, {});
}
GridIndex VyGameMapMgr::Pos2Grid(Vector3 position, GridIndex fallbackCell) {
    HOT_OVERLOAD(Pos2Grid, position, fallbackCell);
    if (!CurMapData) return fallbackCell;
    // The reverse of Grid2Pos: 2.24 units are 224 pixels, and 224 / 64 is column 3. The clamp
    // keeps the pixels within an int, and a cell size of 0 gives cell 0 instead of a division by
    // zero.
    const auto cell = [](float units, int size) {
        const float pixels = std::clamp(units * 100, -1e9f, 1e9f);  // a place far away is a cell far away
        return size ? saturated<int>(pixels) / size : 0;
    };
    return {cell(position.x, CurMapData->tilewidth), cell(-position.y, CurMapData->tileheight)};
}
GridIndex VyGameMapMgr::Pos2Grid(float x, float y) {
    HOT_OVERLOAD(Pos2Grid, x, y);
    // y comes in growing downwards; it is negated here because the overload for world points
    // negates it again.
    return Pos2Grid(Vector3(x, -y, 0), {});
}

// ---- Tiles' numbers ----

Ref<TileSet> VyGameMapMgr::GetTileSetById(u32 gid, const Ref<MapData>& map) {
    HOT(GetTileSetById, gid, map);
    if (gid == 0 || !map || map->tilesets.empty()) return nullptr;
    // The last set that begins at this number or before. Numbers before all sets belong to the last one, too.
    const List<Ref<TileSet>>& sets = map->tilesets;
    // Needs the sets sorted by firstid, as readTileSets leaves them. With sets that begin at 1,
    // 101 and 301, number 150 moves from to 2, then to to 2, and the set at index 1 is taken. from
    // ends as the count of sets that begin at or before the number.
    int from = 0, to = sets.size();
    while (from < to) {
        const int middle = (from + to) / 2;
        if (sets[middle]->firstid <= gid) from = middle + 1;
        else to = middle;
    }
    return sets[(from ? from : sets.size()) - 1];
}
Ref<MapTileObject> VyGameMapMgr::GetMapTileObject(const Ref<MapTileData>& tileData, u32 index) {
    HOT(GetMapTileObject, tileData, index);
    // The index is a tile's number less its set's firstid. A number below firstid wraps round to a
    // huge unsigned value, and this comparison turns it away along with indices past the end.
    if (!tileData || index >= static_cast<u32>(tileData->mapTileObjects.size())) return nullptr;
    return tileData->mapTileObjects[static_cast<int>(index)];
}
Ref<MapTileObject> VyGameMapMgr::GetMapTileObjectByOffsetId(const Ref<MapTileData>& tileData, u32 index) {
    HOT(GetMapTileObjectByOffsetId, tileData, index);
    return GetMapTileObject(tileData, index);
}
EmMapLayer VyGameMapMgr::GetMapLayerByLayerName(const std::string& layerName) {
    HOT(GetMapLayerByLayerName, layerName);
    static const std::pair<std::string_view, EmMapLayer> names[] = {{"MID", EmMapLayer::MID},
                                                                    {"OBJ1", EmMapLayer::OBJ1},
                                                                    {"ObjectLayer", EmMapLayer::ObjectLayer},
                                                                    {"MidObjLayer", EmMapLayer::MidObjectLayer},
                                                                    {"TopLayer", EmMapLayer::TopObjectLayer}};
    // Names are compared exactly, including case. An unknown name falls through to BG, so a
    // misspelt layer is drawn at the back and raises no error.
    for (const auto& [name, layer] : names)
        if (name == layerName) return layer;
    return EmMapLayer::BG;
}
bool VyGameMapMgr::IsBGLayer(EmMapLayer layer) {
    // True for the three layers that MapData stores as grids of tile numbers; the object layers
    // and NONE are false.
    HOT(IsBGLayer, layer);
    return layer == EmMapLayer::BG || layer == EmMapLayer::MID || layer == EmMapLayer::OBJ1;
}
