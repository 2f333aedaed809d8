/*
 * Exposes Instance and PreCreate, which only writes a log line.
 */
#include "map_tile_mgr.hpp"

DESCRIBE(VyMapTileMgr) {
    METHODS(PreCreate);
    READONLY(Instance, Instance);
}

void VyMapTileMgr::PreCreate() {
    HOT(PreCreate);
    logOnce("VyMapTileMgr::PreCreate isn't built yet");
}
