#include "map_data.hpp"

DESCRIBE(TileSet) {}

DESCRIBE(MapObjects) {}

DESCRIBE(MapData) {
    METHODS(SetData, Check, GetRoadPoint);
    OVERLOAD(Hit, Bound);
    OVERLOAD(Hit, Bound, Bound);
}

void MapData::SetData(const std::string& bytes) {
    HOT(SetData, bytes);
    logOnce("MapData::SetData isn't built yet");
}
bool MapData::Check(GridIndex grid, emMapGridType kind) {
    HOT(Check, grid, kind);
    logOnce("MapData::Check isn't built yet");
    return {};
}
List<Ref<MapObjects>> MapData::Hit(Bound a) {
    HOT_OVERLOAD(Hit, a);
    logOnce("MapData::Hit isn't built yet");
    return {};
}
List<Ref<MapObjects>> MapData::Hit(Bound a1, Bound a2) {
    HOT_OVERLOAD(Hit, a1, a2);
    logOnce("MapData::Hit isn't built yet");
    return {};
}
Ref<stARoadPoint> MapData::GetRoadPoint(GridIndex grid) {
    HOT(GetRoadPoint, grid);
    logOnce("MapData::GetRoadPoint isn't built yet");
    return {};
}
