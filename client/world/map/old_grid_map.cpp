/*
 * Shows scripts VyMapData through its enum of cell kinds alone.
 */
#include "old_grid_map.hpp"

DESCRIBE(VyMapData) { ENUMS(emMapGridType); }
