// Stands where a map can be left.
#pragma once
#include "client/world/map/tiles/map_rows.hpp"
#include "engine/scene/component.hpp"

class VyMapTransBindInfo : public Component {
    CLASS(VyMapTransBindInfo, Component);

public:
    void Init(const Ref<MapTrans>& point);
    FIELD(Ref<MapTrans>, mapTrans);
    FIELD(GridIndex, grid);
};
