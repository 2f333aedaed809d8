#include "game_map_mgr.hpp"
#include "engine/render/camera.hpp"

DESCRIBE(VyGameMapMgr) {
    METHODS(MapChange, CaptureCurMap, OnClear, PreLoadMapData1001);
    OVERLOAD(Check, GridIndex, emMapGridType);
    OVERLOAD(Check, Vector3, emMapGridType);
    OVERLOAD(Grid2Pos, GridIndex);
    OVERLOAD(Grid2Pos, int, int, float);
    OVERLOAD(Pos2Grid, Vector3);
    OVERLOAD(Pos2Grid, Vector3, GridIndex);
    OVERLOAD(Pos2Grid, float, float);
    READONLY(Instance, Instance);
}

void VyGameMapMgr::MapChange(const Ref<MapInfo>& mapInfo, const Ref<Camera>& camera,
                             const Callback<void()>& onMapLoadOK) {
    HOT(MapChange, mapInfo, camera, onMapLoadOK);
    logOnce("VyGameMapMgr::MapChange isn't built yet");
}
void VyGameMapMgr::CaptureCurMap() {
    HOT(CaptureCurMap);
    logOnce("VyGameMapMgr::CaptureCurMap isn't built yet");
}
void VyGameMapMgr::OnClear() {
    HOT(OnClear);
    logOnce("VyGameMapMgr::OnClear isn't built yet");
}
void VyGameMapMgr::PreLoadMapData1001() { HOT(PreLoadMapData1001); }
bool VyGameMapMgr::Check(GridIndex grid, emMapGridType kind) {
    HOT_OVERLOAD(Check, grid, kind);
    return CurMapData && CurMapData->Check(grid, kind);
}
bool VyGameMapMgr::Check(Vector3 position, emMapGridType kind) {
    HOT_OVERLOAD(Check, position, kind);
    return Check(Pos2Grid(position), kind);
}
Vector2 VyGameMapMgr::Grid2Pos(GridIndex grid) {
    HOT_OVERLOAD(Grid2Pos, grid);
    return Grid2Pos(grid.xIndex, grid.yIndex, 0).xy();
}
Vector3 VyGameMapMgr::Grid2Pos(int x, int y, float z) {
    HOT_OVERLOAD(Grid2Pos, x, y, z);
    logOnce("VyGameMapMgr::Grid2Pos isn't built yet");
    return {};
}
GridIndex VyGameMapMgr::Pos2Grid(Vector3 position) {
    HOT_OVERLOAD(Pos2Grid, position);
    return Pos2Grid(position, {});
}
GridIndex VyGameMapMgr::Pos2Grid(Vector3 position, GridIndex fallbackCell) {
    HOT_OVERLOAD(Pos2Grid, position, fallbackCell);
    logOnce("VyGameMapMgr::Pos2Grid isn't built yet");
    return {};
}
GridIndex VyGameMapMgr::Pos2Grid(float x, float y) {
    HOT_OVERLOAD(Pos2Grid, x, y);
    return Pos2Grid(Vector3(x, -y, 0), {});
}
