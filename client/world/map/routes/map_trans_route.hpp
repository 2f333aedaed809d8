// A way that leads over several maps.
#pragma once
#include "client/world/map/tiles/map_rows.hpp"

/// One way out, and the map that it lies on.
class MapRouteSingleInfo : public Object {
    CLASS(MapRouteSingleInfo, Object);

public:
    bool IsLastRoute(u32 targetMapID);
    FIELD(Ref<MapTrans>, mapTrans);
    FIELD(u32, mapID);
};

class MapTransRoute : public Object {
    CLASS(MapTransRoute, Object);

public:
    int Length() const;
    bool Equals(const Ref<MapRouteSingleInfo>& step, int index) const;  // whether it's this very step
    void print(const std::string& prefix) const;
    FIELD(List<Ref<MapRouteSingleInfo>>, m_MapPointList);
};
