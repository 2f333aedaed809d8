// Maps of the older map view. All maps share its types of cells, which scripts know as members of VyMapData.
#pragma once
#include <memory>
#include "client/protocol/messages/icmd.hpp"
#include "client/world/map/grid_index.hpp"

class stARoadPoint;
struct RoadMap;

/// Scripts may read one; nothing in the game shows it by itself.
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
    class VyMapInfo;

    /// The file's bytes, already unpacked. Throws an Error when they are too few.
    void SetData(const Bytes& data, u32 nMapID);
    bool Check(u16 v) const;                         // whether it says that one can walk there
    bool Check(GridIndex grid, int gridType) const;  // any of these kinds, as bits
    Ref<stARoadPoint> GetRoadPoint(GridIndex grid);
    List<Ref<stARoadPoint>> mapRoadPoints();
    int nMapWidth() const;
    int nMapHeight() const;

    FIELD(Ref<VyMapInfo>, m_mapInfo);
    FIELD(u32, nCurMapID);

private:
    int placeOf(GridIndex grid) const;  // -1 outside
    List<u16> flags_;                   // column by column
    std::shared_ptr<RoadMap> roads_;
};

class VyMapData::VyMapInfo : public Object {
    CLASS(VyMapInfo, Object);

public:
    FIELD(List<u16>, mark);
    FIELD(float, fmapver);
    FIELD(List<u16>, sDesc);
    FIELD(u16, usAttr);
    FIELD(u16, usWidth);  // columns
    FIELD(u16, usHeight);
    FIELD(u16, usHigh);
};
