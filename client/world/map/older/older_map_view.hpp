// An older way of showing maps: one large picture in pieces of 256 pixels.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/map/older/old_grid_map.hpp"
#include "client/world/map/tiles/map_rows.hpp"
#include "engine/render/sprite_renderer.hpp"

class LoadedRes;
enum class LoadOptions;

/// Loads the pieces.
class VyMapSpriteManager : public SingletonTemplate<VyMapSpriteManager> {
    CLASS(VyMapSpriteManager, SingletonTemplate<VyMapSpriteManager>);

public:
    using OnPiece = Callback<void(Ref<Texture>, GridIndex)>;
    void InitMapResource(const Ref<MapInfo>& mapInfo, const Callback<void(Ref<Texture>)>& callback);
    void GetOrLoadTexture(GridIndex chunk, const OnPiece& callback, LoadOptions options, const List<Value>& args);
    /// The bundle that holds this piece and others; empty when row or column is no number.
    std::string GetBundleNameFromMapIndex(u32 mapFileID, const std::string& row, const std::string& column);
    void UnLoadPreLoadMapBG();
    void Clear();

    using Pieces = Dict<GridIndex, Ref<Texture>>;
    FIELD(Pieces, m_mapTextureDic);
    FIELD(Ref<Texture>, m_mapBG);  // the whole map, coarse
    FIELD(Ref<MapInfo>, m_curMapInfo);
};

/// Shows one piece.
class VyMapTiledSprite : public Component {
    CLASS(VyMapTiledSprite, Component);

public:
    void UpdateSprite(GridIndex chunk, LoadOptions options);
    Vector3 GetPosByIndex(GridIndex chunk);
    void ClearSpriteReferenced();
    FIELD(GridIndex, m_spriteGrid) = {-10, -10};  // none
    FIELD(Weak<SpriteRenderer>, m_renderer);
    void created() override;
};

ENUM(VyMapGridUpdateType, int, Update_ALL, Update_U, Update_L, Update_R, Update_D)

/// The pieces around the camera; those that leave the view are used for those that enter it.
class VyMapGrid : public Component {
    CLASS(VyMapGrid, Component);

public:
    void Init(int fieldOfVisionX, int fieldOfVisionY);                    // there to be patched
    void UpdateSprite(VyMapGridUpdateType updateType, GridIndex center);  // the same
    void UpdateAllSprite(GridIndex center);
    void UpdateL(GridIndex center);
    void UpdateR(GridIndex center);
    void UpdateU(GridIndex center);
    void UpdateD(GridIndex center);
    void ProcessLR(int column, GridIndex center);
    void ProcessUD(int row, GridIndex center);
    void ClearSpritesReferenced();

    FIELD(List<Ref<VyMapTiledSprite>>, m_mapTiledSpriteCaches);
    FIELD(int, m_nFieldOfVisionX);
    FIELD(int, m_nFieldOfVisionY);
    FIELD(int, m_nHalfFieldOfVisionX);
    FIELD(int, m_nHalfFieldOfVisionY);

private:
    void refresh(int column, int row);
};

class VyGameMap : public Singleton<VyGameMap> {
    CLASS(VyGameMap, Singleton<VyGameMap>);

public:
    static constexpr int ATLAS_SIZE = 256, PixelsPerUnit = 100, X_CELL = 56, Y_CELL = 40;

    void ChangeMap(const Ref<MapInfo>& mapInfo, const Callback<void()>& onMapLoadOK);
    void OnLoadFileCallback(const Ref<LoadedRes>& loadedRes, const Ref<MapInfo>& mapInfo);
    void UpdateMapSprite(Vector3 cameraPosition);
    std::optional<GridIndex> GetMapTiledSpriteIndexByPos(Vector3 position);
    GridIndex GetIndexByPos(Vector3 position);
    Vector3 GetPosByIndex(int x, int y, float z);
    Vector3 GetPosByIndex(GridIndex grid, float z);
    bool Check(Vector3 position, int kind);
    bool Check(GridIndex grid, int kind);
    void ClearMapEffect();
    void ClearCurMapBG();
    void ClearCurMapSprites(bool unload);
    void ShowMe(bool visible);
    float MapTiledSpriteUnit() const;

    FIELD(int, X_CELL_HALF);
    FIELD(int, Y_CELL_HALF);
    FIELD(float, m_fMapTiledSpriteUnit);  // a piece's size, in units
    FIELD(int, m_nFieldOfVisionX);        // in pieces
    FIELD(int, m_nFieldOfVisionY);
    FIELD(Weak<SpriteRenderer>, m_spriteBG);
    FIELD(Weak<SceneObject>, mapTransObj);
    FIELD(Weak<VyMapGrid>, m_mapGrid);
    FIELD(int, CurMapTiledCountPerRow);
    FIELD(int, CurMapTiledCountPerColumn);
    FIELD(std::optional<GridIndex>, m_curMapTiledSpritePos);
    FIELD(Ref<VyMapData>, curMapData);
    FIELD(Callback<void()>, OnMapLoadOKCallback);
    FIELD(bool, IsChangeingMap);
    FIELD(bool, IsLoadMapTaskOKAfterLoadingMap);

    void created() override;
};

// Only scenes and scripts use these two.

class VyMapMesh : public Singleton<VyMapMesh> {
    CLASS(VyMapMesh, Singleton<VyMapMesh>);

public:
    FIELD(Weak<SceneObject>, mapMeshItem);
};

/// Converts places of the world into places of a texture.
class MapGirdInfo : public Object {
    CLASS(MapGirdInfo, Object);

public:
    FIELD(Vector3, m_vec3Origin);
    FIELD(Vector2, m_vec2WorldToTex);
    FIELD(int, m_nWorldSizeX) = 256;
    FIELD(int, m_nWorldSizeZ) = 256;
    FIELD(int, m_nTextureSizeX) = 128;
    FIELD(int, m_nTextureSizeZ) = 128;
};
