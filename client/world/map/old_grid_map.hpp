// The older map view. Its cells and their kinds are everybody's; scripts know them by its name.
#pragma once
#include "client/world/map/grid_index.hpp"

class VyMapData : public Object {
    CLASS(VyMapData, Object);

public:
    using GridIndex = ::GridIndex;
    // clang-format off
    /// What a cell can be; a question names one.
    INNER_ENUM(emMapGridType, int,
        _CanWalk_ = 1,
        _SafeZone_ = 8,
        _TranSparent_ = 16,
        _BaiTanZone_ = 32);
    // clang-format on
};
