/*
 * Drives one reusable picture of the map. A tile is taken by Init() with either a cell or a bound,
 * then gets its sprite, position and size, and is blanked by Dispose() for its next user. Init()
 * has to come first, because SetT2D() ignores a tile that isn't in use, and SetSize() has to
 * follow SetT2D(), because it measures the sprite on the renderer. The renderer is looked up
 * through a weak reference each time, so a tile without one still keeps its place and state.
 */
#include "map_tile.hpp"
#include "client/world/map/tiles/map_tile_data.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(VyMapTile) {
    READONLY(matPropertyBlock, matPropertyBlock);
    OVERLOAD(Init, Bound, EmMapLayer, bool);
    OVERLOAD(Init, GridIndex, EmMapLayer, bool);
    OVERLOAD(SetPos, int, int);
    OVERLOAD(SetPos, float, float, float);
}

void VyMapTile::created() {
    HOT(created);
    const auto renderers = object()->getInChildren<SpriteRenderer>(true);
    if (!renderers.empty()) sr = renderers[0];
}

void VyMapTile::take(EmMapLayer layerType, bool isBG) {
    // Dispose() doesn't reset this. A loader that remembered 4 and now reads 5 knows that the tile
    // has gone to another user.
    ++use_;
    isBGTile = isBG;
    IsOnUse = true;
    SetLayer(layerType);
}
void VyMapTile::Init(Bound cells, EmMapLayer layerType, bool isBG) {
    HOT_OVERLOAD(Init, cells, layerType, isBG);
    bound = cells;
    take(layerType, isBG);
}
void VyMapTile::Init(GridIndex cell, EmMapLayer layerType, bool isBG) {
    HOT_OVERLOAD(Init, cell, layerType, isBG);
    grid = cell;
    take(layerType, isBG);
}
void VyMapTile::SetLayer(EmMapLayer layerType) {
    HOT(SetLayer, layerType);
    layer = layerType;
    if (const auto look = sr.get()) look->sortingLayer = GetLayerNameByLayerEm(layerType);
}
std::string VyMapTile::GetLayerNameByLayerEm(EmMapLayer layerType) {
    HOT_STATIC(GetLayerNameByLayerEm, layerType);
    switch (layerType) {
        case EmMapLayer::BG: return "map_bg";
        case EmMapLayer::MID: return "map_mid";
        case EmMapLayer::OBJ1: return "map_obj1";
        case EmMapLayer::ObjectLayer: return "map_obj";
        case EmMapLayer::TopObjectLayer: return "map_top";
        default: return "";
    }
}
std::string VyMapTile::GetLayerName(EmMapLayer layerType) {
    HOT_STATIC(GetLayerName, layerType);
    switch (layerType) {
        case EmMapLayer::BG: return "BG";
        case EmMapLayer::MID: return "MID";
        case EmMapLayer::OBJ1: return "OBJ1";
        default: return "default";
    }
}
bool VyMapTile::Hit(Bound view) const {
    HOT(Hit, view);
    // A cell goes before a bound. With neither, as after Dispose(), nothing is hit.
    return grid ? view.Hit(*grid) : bound && view.Hit(*bound);
}
void VyMapTile::Dispose() {
    HOT(Dispose);
    if (const auto look = sr.get()) {
        look->sprite = nullptr;
        look->setEnabled(false);
    }
    IsOnUse = false;
    // Both are cleared because the next Init() sets just one of them, and Hit() prefers `grid`: a
    // cell left over would hide the new bound.
    grid.reset();
    bound.reset();
    // With 0 the tile no longer counts as a user of its texture when
    // VyMapTileMgr::IsOnUseTextureOne() searches for one.
    t2dHash = 0;
    layer = EmMapLayer::NONE;
}

// ---- Its picture ----

void VyMapTile::SetT2D(const Ref<Sprite>& sprite) {
    HOT(SetT2D, sprite);
    const auto look = sr.get();
    // A picture that arrives after the tile was released is dropped, so the renderer stays
    // switched off.
    if (!IsOnUse || !look) return;
    look->setEnabled(true);
    look->sprite = sprite;
    if (sprite && sprite->texture) t2dHash = sprite->texture->id();
}
void VyMapTile::SetSize(int width, int height) {
    HOT(SetSize, width, height);
    const auto look = sr.get();
    const Ref<Sprite> sprite = look ? look->sprite : nullptr;
    // Without a sprite there is nothing to divide by, and the former scale and position stay.
    if (!sprite) return;
    // A little more than its cell, so that nothing shines through between two.
    const float x = (static_cast<float>(width) + 0.3f) / sprite->width;
    // A height of 64 on a sprite 128 high gives 64.3 / 128, about 0.502.
    const float y = (static_cast<float>(height) + 0.3f) / sprite->height;
    const auto place = look->transform();
    place->localScale = {x, y, 1};
    // The offset uses the new scale, so it has to be worked out after it: a pivot of 32 at scale
    // 0.5 moves the child by 0.16.
    place->localPosition = {sprite->pivot.x * x * 0.01f, sprite->pivot.y * y * 0.01f, 1};
}
void VyMapTile::SetPos(float x, float y, float z) {
    HOT_OVERLOAD(SetPos, x, y, z);
    transform()->localPosition = {x, y, y * 0.01f};
    // Further right and further down means a higher order: x = 2 and y = -3 give 200 + 300 - 32768
    // = -32268.
    if (const auto look = sr.get()) look->sortingOrder = saturated<int>(x * 100) + saturated<int>(y * -100) - 32768;
}
void VyMapTile::SetPos(int x, int y) {
    HOT_OVERLOAD(SetPos, x, y);
    // Pixels become units here, and the order below turns them back: x = 250 is 2.5 units and adds
    // 250. Its base is 32768 lower than that of the overload for cells.
    const float right = static_cast<float>(x) * 0.01f, up = static_cast<float>(y) * 0.01f;
    transform()->localPosition = {right, up, up * 0.01f};
    if (const auto look = sr.get())
        look->sortingOrder = saturated<int>(right * 100) + saturated<int>(up * -100) - 65536;
}
void VyMapTile::Set(const Ref<Sprite>& sprite, int x, int y, int width, int height, const std::string& from) {
    HOT(Set, sprite, x, y, width, height, from);
    source = from;
    SetT2D(sprite);
    SetPos(x, y);
    SetSize(width, height);
}
void VyMapTile::SetEnable(bool on) {
    HOT(SetEnable, on);
    if (const auto look = sr.get()) look->setEnabled(on);
}

Ref<PropertyBlock> VyMapTile::matPropertyBlock() {
    HOT(matPropertyBlock);
    // Made on first request, so tiles that nobody asks for a block don't carry one.
    if (!block_) block_ = make<PropertyBlock>();
    return block_;
}
void VyMapTile::SetTileInfo(EmMapLayer layerType, int i, int j, int width, int height, u32 gid) {
    HOT(SetTileInfo, layerType, i, j, width, height, gid);
}
void VyMapTile::DebugLog(const Ref<MapObjects>& mapObject, const Ref<TileSet>& tileSet,
                         const Ref<MapTileObject>& tile) {
    HOT(DebugLog, mapObject, tileSet, tile);
}
void VyMapTile::Dis() { HOT(Dis); }
void VyMapTile::Record(bool flag) { HOT(Record, flag); }
