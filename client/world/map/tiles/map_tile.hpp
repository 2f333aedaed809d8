// One picture of the map. Its renderer stands on a child, which is stretched to the size that the tile set says.
#pragma once
#include "client/world/map/map_data.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/scene/scene_object.hpp"

class MapTileObject;

class VyMapTile : public Component {
    CLASS(VyMapTile, Component);

public:
    void Init(Bound cells, EmMapLayer layerType, bool isBG);  // an object
    void Init(GridIndex cell, EmMapLayer layerType, bool isBG);
    void SetLayer(EmMapLayer layerType);
    static std::string GetLayerNameByLayerEm(EmMapLayer layerType);  // the sorting layer's
    static std::string GetLayerName(EmMapLayer layerType);
    bool Hit(Bound view) const;
    void Dispose();

    // ---- Its picture ----
    void SetT2D(const Ref<Sprite>& sprite);
    void SetPos(int x, int y);               // of an object, in pixels
    void SetPos(float x, float y, float z);  // of a cell, in units
    void SetSize(int width, int height);     // pixels
    void Set(const Ref<Sprite>& sprite, int x, int y, int width, int height, const std::string& from);
    void SetEnable(bool on);

    // ---- There to be patched ----
    void SetTileInfo(EmMapLayer layerType, int i, int j, int width, int height, u32 gid);
    void DebugLog(const Ref<MapObjects>& mapObject, const Ref<TileSet>& tileSet, const Ref<MapTileObject>& tile);
    void Dis();
    void Record(bool flag);

    FIELD(Weak<SpriteRenderer>, sr);
    FIELD(EmMapLayer, layer);
    FIELD(bool, IsOnUse);
    FIELD(bool, isBGTile);
    FIELD(std::optional<Bound>, bound);     // of an object
    FIELD(std::optional<GridIndex>, grid);  // of a cell
    FIELD(int, t2dHash);                    // its picture's texture; 0 without one

    // ---- For the scripts' tools ----
    FIELD(std::string, source);
    FIELD(std::string, strInfo);
    FIELD(std::string, debugLog);
    Ref<PropertyBlock> matPropertyBlock();

    void created() override;
    /// Counts how often the tile was taken: a picture that an earlier user asked for isn't shown any more.
    int use() const { return use_; }

private:
    void take(EmMapLayer layerType, bool isBG);
    int use_ = 0;
    Ref<PropertyBlock> block_;
};
