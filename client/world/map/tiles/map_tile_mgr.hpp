// The objects that a map is drawn with, made in advance and used again.
#pragma once
#include <deque>
#include "client/world/map/tiles/map_tile.hpp"

class VyMapTileMgr : public Object {
    CLASS(VyMapTileMgr, Object);

public:
    static void PreCreate();  // once in each run
    /// None, and one line in the log, when the world's scene has no templates.
    static Ref<VyMapTile> GetOrCreateMapTile(EmMapLayer layer, GridIndex cell, bool isBG);
    static Ref<VyMapTile> GetOrCreateMapTile(EmMapLayer layer, Bound cells, bool isBG);
    static void Dispose(Bound view);  // what lies outside; everything when it's null
    static void Dispose(const Ref<VyMapTile>& tile);
    static bool IsOnUseTextureOne(int hash);

private:
    using Free = std::deque<Ref<VyMapTile>>;
    static Ref<VyMapTile> take(EmMapLayer layer, bool isBG);
    static inline Free m_MapTileCacheUnUseBG, m_MapTileCacheUnUseObj;
    static inline std::vector<Ref<VyMapTile>> m_MapTileCacheInUse;  // in the order in which they were taken
    static inline bool isCreateFlag = false;
};
