/*
 * Lends out map tiles and takes them back, so that scrolling doesn't create and destroy objects
 * all the time. Free tiles wait in two queues, one for the background and one for the rest, and
 * those lent out stand in a single list. take() moves a tile from its queue, or a new one, into
 * that list, and Dispose() moves it back. The same list tells TextureCollet which textures are
 * still shown. All of it is static, so every caller shares one pool.
 */
#include "map_tile_mgr.hpp"
#include "client/world/map/map_root.hpp"

DESCRIBE(VyMapTileMgr) {
    OVERLOAD(GetOrCreateMapTile, EmMapLayer, GridIndex, bool);
    OVERLOAD(GetOrCreateMapTile, EmMapLayer, Bound, bool);
    OVERLOAD(Dispose, Bound);
    OVERLOAD(Dispose, const Ref<VyMapTile>&);
}

void VyMapTileMgr::PreCreate() {
    HOT_STATIC(PreCreate);
    const auto root = VyMapRoot::Instance();
    // The flag is set only once there is a root, so a call that comes too early can be repeated.
    if (isCreateFlag || !root) return;
    isCreateFlag = true;
    // The first 100 are for the background, the other 50 for objects.
    for (int i = 0; i < 150; ++i)
        if (const auto tile = root->Creater(true, i < 100)) {
            // Switches the renderer off, so that a waiting tile isn't drawn.
            tile->Dispose();
            (i < 100 ? m_MapTileCacheUnUseBG : m_MapTileCacheUnUseObj).push_back(tile);
        }
}

static Ref<Transform> parentFor(EmMapLayer layer, const VyMapRoot& root) {
    switch (layer) {
        case EmMapLayer::BG: return root.bg.get();
        case EmMapLayer::MID: return root.mid.get();
        case EmMapLayer::OBJ1: return root.obj1.get();
        case EmMapLayer::ObjectLayer: return root.objectLayer.get();
        case EmMapLayer::MidObjectLayer: return root.midObjectLayer.get();
        case EmMapLayer::TopObjectLayer: return root.topObjectLayer.get();
        case EmMapLayer::NONE: break;
    }
    // Without a parent for the layer, take() leaves the tile where it is.
    return nullptr;
}
Ref<VyMapTile> VyMapTileMgr::take(EmMapLayer layer, bool isBG) {
    constexpr std::size_t most = 100'000;  // each frame draws them; a map may have any number of objects in one place
    // Tested before a free tile is popped, so that a refusal doesn't lose one.
    if (m_MapTileCacheInUse.size() >= most) return logOnce("the map has too many tiles in view"), nullptr;
    Free& free = isBG ? m_MapTileCacheUnUseBG : m_MapTileCacheUnUseObj;
    const auto root = VyMapRoot::Instance();
    Ref<VyMapTile> tile;
    // Goes on until a tile turns up that still exists; the destroyed ones leave the queue on the
    // way.
    while (!tile && !free.empty()) {  // a destroyed one tests as none
        tile = free.front();
        free.pop_front();
    }
    if (!tile && root) tile = root->Creater(false, isBG);
    if (!tile) return logOnce("there is no template for the map's tiles"), nullptr;
    const auto parent = root ? parentFor(layer, *root) : nullptr;
    // A free tile keeps its last parent, so one that returns to the same layer needs no move.
    if (parent && parent != tile->transform()->parent()) tile->transform()->setParent(parent, true);
    m_MapTileCacheInUse.push_back(tile);
    return tile;
}
Ref<VyMapTile> VyMapTileMgr::GetOrCreateMapTile(EmMapLayer layer, GridIndex cell, bool isBG) {
    HOT_OVERLOAD_STATIC(GetOrCreateMapTile, layer, cell, isBG);
    const auto tile = take(layer, isBG);
    if (tile) tile->Init(cell, layer, isBG);
    return tile;
}
Ref<VyMapTile> VyMapTileMgr::GetOrCreateMapTile(EmMapLayer layer, Bound cells, bool isBG) {
    HOT_OVERLOAD_STATIC(GetOrCreateMapTile, layer, cells, isBG);
    const auto tile = take(layer, isBG);
    if (tile) tile->Init(cells, layer, isBG);
    return tile;
}

void VyMapTileMgr::Dispose(Bound view) {
    HOT_OVERLOAD_STATIC(Dispose, view);
    // Runs backwards because disposing erases from the list: when tile 3 of 0 to 4 goes, tile 4
    // moves to 3, and that one has been looked at already.
    for (std::size_t i = m_MapTileCacheInUse.size(); i-- > 0;) {
        if (i >= m_MapTileCacheInUse.size()) continue;  // a script has taken several
        const Ref<VyMapTile> tile = m_MapTileCacheInUse[i];
        if (!tile) m_MapTileCacheInUse.erase(m_MapTileCacheInUse.begin() + static_cast<std::ptrdiff_t>(i));
        else if (view.isNull() || !tile->Hit(view)) Dispose(tile);
    }
}
void VyMapTileMgr::Dispose(const Ref<VyMapTile>& tile) {
    HOT_OVERLOAD_STATIC(Dispose, tile);
    const auto last = std::find(m_MapTileCacheInUse.rbegin(), m_MapTileCacheInUse.rend(), tile);
    // A tile that isn't lent out is ignored, so disposing twice can't put it into a free queue
    // twice.
    if (last == m_MapTileCacheInUse.rend()) return;
    // The argument may refer to the very list element that is erased next, so the tile is held by
    // a copy from here on.
    const Ref<VyMapTile> free = tile;
    // base() of a reverse iterator points one element further on; the step by one makes it point
    // at the tile itself.
    m_MapTileCacheInUse.erase(std::next(last).base());
    (free->isBGTile ? m_MapTileCacheUnUseBG : m_MapTileCacheUnUseObj).push_back(free);
    free->Dispose();
}
bool VyMapTileMgr::IsOnUseTextureOne(int hash) {
    HOT_STATIC(IsOnUseTextureOne, hash);
    // 0 means "no texture". Without this test, each tile that still waits for its picture would
    // match.
    return hash != 0 && std::ranges::any_of(m_MapTileCacheInUse,
                                            [=](const Ref<VyMapTile>& tile) { return tile && tile->t2dHash == hash; });
}
