// Shows the map: loads it, draws what the camera sees, and knows what each cell allows.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/map/map_data.hpp"
#include "client/world/map/tiles/map_rows.hpp"
#include "client/world/map/tiles/map_tile.hpp"
#include "client/world/map/tiles/map_tile_data.hpp"

class Camera;

class VyGameMapMgr : public Singleton<VyGameMapMgr> {
    CLASS(VyGameMapMgr, Singleton<VyGameMapMgr>);

public:
    using emMapGridType = VyMapData::emMapGridType;
    using OnProgress = Callback<void(i64, i64, float, int)>;  // bytes received, of how many, after how many seconds

    // ---- Changing the map (map_loading.cpp) ----
    /// The newest order counts: an older one that still loads is never ready.
    void MapChange(const Ref<MapInfo>& mapInfo, const Ref<Camera>& camera, const Callback<void()>& onMapLoadOK);
    void InitData();                    // after the map's file was read: makes zones, tile sets, gates
    void OnPreDownLoadMapResOK();       // after the tile sets were read: downloads their pictures
    void OnPreDownLoadMapResOKInner();  // after that download: the map is ready
    /// Downloads what its pictures need.
    void PreLoadMapRes(const Ref<MapInfo>& mapInfo, const OnProgress& updateCallBack,
                       const Callback<void(bool)>& finishedCallBack);
    List<std::string> TryGetMapTileResInfo(const Ref<MapData>& mapData);  // the bundles of its pictures
    std::string GetBundleNameOfMapTile(const MapData::Gids& grids, int i, int j, const Ref<MapData>& mapData);
    void SetMapData(u32 mapID, const Ref<MapData>& data);
    bool TryGetMapData(u32 mapID, Ref<MapData>& data);
    void CreateMapTrans(const Ref<MapInfo>& mapInfo);
    void ClearMapTrans();
    void CaptureCurMap();  // what is seen now stays while the next map loads
    void OnClear();
    void PreLoadMapData1001();  // does nothing, as the next: there to be patched
    void UpdateRecordInfo();

    // ---- Its tiles (map_streaming.cpp) ----
    void UpdateMap();
    void OnRefreshBound();
    void Disposer(Bound bound);
    void Do();
    void CreateMapTile(const MapData::Gids& grids, int i, int j, EmMapLayer layer);
    void SetObject();

    // ---- Cells and points of the world; of no map everything is false or 0 ----
    bool Check(GridIndex grid, emMapGridType kind);
    bool Check(Vector3 position, emMapGridType kind);
    Vector2 Grid2Pos(GridIndex grid);  // its centre
    Vector3 Grid2Pos(int x, int y, float z);
    GridIndex Pos2Grid(Vector3 position);
    GridIndex Pos2Grid(Vector3 position, GridIndex fallbackCell);
    GridIndex Pos2Grid(float x, float y);  // with y downwards

    // ---- From a tile's number to its picture; none for what isn't there ----
    Ref<TileSet> GetTileSetById(u32 gid, const Ref<MapData>& map);
    Ref<MapTileObject> GetMapTileObject(const Ref<MapTileData>& tileData, u32 index);
    Ref<MapTileObject> GetMapTileObjectByOffsetId(const Ref<MapTileData>& tileData, u32 index);
    EmMapLayer GetMapLayerByLayerName(const std::string& layerName);
    bool IsBGLayer(EmMapLayer layer);

    // ---- For tools: red cells can't be walked on, green ones are half-transparent (map_mask.cpp) ----
    void ShowMask();
    void DestroyMapMask();

    FIELD(Ref<MapData>, CurMapData);  // none between maps
    FIELD(Ref<MapData>, CurMapData_PreLoad);
    FIELD(float, fieldWidth);  // half of what the camera sees, in units
    FIELD(float, fieldHeight);
    FIELD(Bound, gridBound);    // the cells that may be drawn
    FIELD(Bound, cameraBound);  // those around the camera
    FIELD(Bound, meet);         // the cells in both: these have tiles
    FIELD(Bound, meetCache);    // `meet` before the camera's last move
    FIELD(GridIndex, leftTop);
    FIELD(GridIndex, rightBottom);
    FIELD(Weak<Camera>, MCamera);
    FIELD(bool, isInitOK);  // the map is ready and follows the camera
    FIELD(bool, M_bIsLoadingMap);
    FIELD(bool, IsLoadMapTaskOKAfterLoadingMap);  // true a second after that
    FIELD(bool, onPreLoadFinish) = true;          // scripts may hold map changes back
    FIELD(bool, isCaptureCurMapDispose) = true;
    FIELD(Callback<void()>, OnMapLoadOKCallback);
    FIELD(List<Ref<SceneObject>>, lstMapTrans);

    // Only the scripts' tools use these.
    INNER_ENUM(emOperMode, int, emNormal, emColor, emDis, emSample);
    FIELD(emOperMode, m_OperMode);
    FIELD(List<Ref<VyMapTile>>, m_RecorderList);
    FIELD(List<Ref<VyMapTile>>, m_RecorderList_2);
    FIELD(Ref<VyMapTile>, m_VyMapTileCache);
    FIELD(bool, isTextEditor);

    // Every map and tile set that was read, as long as the program runs.
    using Maps = Dict<u32, Ref<MapData>>;
    using TileSets = Dict<std::string, Ref<MapTileData>>;
    static inline Maps m_MapDataCache;
    static inline TileSets m_MapTileDataCache;

    void fixedUpdate() override;
    void update() override;  // there to be patched

private:
    void measureView();
    void loadMap(const Ref<MapInfo>& mapInfo, const Callback<void(Ref<MapData>, std::string)>& loaded);
    void loadTileSets(const Ref<MapData>& map, bool complain, const Callback<void()>& done);
    void begin(const Ref<MapInfo>& mapInfo, int load);
    void beginLater(const Ref<MapInfo>& mapInfo, int load);

    int load_ = 0;          // the newest change's number: answers to older ones come too late
    Ref<MapInfo> mapInfo_;  // of CurMapData; the map manager may be at the next one already
    Ref<SceneObject> mask_;
};
