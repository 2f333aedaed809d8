#include "road_point.hpp"
#include "client/world/map/map_data.hpp"

DESCRIBE(stARoadPoint) { METHODS(Normalize); }

void stARoadPoint::Normalize() {
    HOT(Normalize);
    logOnce("stARoadPoint::Normalize isn't built yet");
}

Ref<stARoadPoint> MapData::GetRoadPoint(GridIndex grid) {
    HOT(GetRoadPoint, grid);
    logOnce("MapData::GetRoadPoint isn't built yet");
    return {};
}
