// Shows the map: loads it, draws what the camera sees, and knows what each cell allows.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/map/map_data.hpp"
#include "client/world/map/map_rows.hpp"

class Camera;

class VyGameMapMgr : public Singleton<VyGameMapMgr> {
    CLASS(VyGameMapMgr, Singleton<VyGameMapMgr>);

public:
    using emMapGridType = VyMapData::emMapGridType;

    void MapChange(const Ref<MapInfo>& mapInfo, const Ref<Camera>& camera, const Callback<void()>& onMapLoadOK);
    void CaptureCurMap();
    void OnClear();
    void PreLoadMapData1001();  // does nothing: there to be patched

    // ---- Cells and points of the world; of no map everything is false or 0 ----
    bool Check(GridIndex grid, emMapGridType kind);
    bool Check(Vector3 position, emMapGridType kind);
    Vector2 Grid2Pos(GridIndex grid);  // its centre
    Vector3 Grid2Pos(int x, int y, float z);
    GridIndex Pos2Grid(Vector3 position);
    GridIndex Pos2Grid(Vector3 position, GridIndex fallbackCell);
    GridIndex Pos2Grid(float x, float y);  // with y downwards

    FIELD(Ref<MapData>, CurMapData);  // none between maps
    FIELD(Weak<Camera>, MCamera);
};
