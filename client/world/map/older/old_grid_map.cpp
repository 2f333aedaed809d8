/*
 * Unpacks a map's cells from bytes and answers questions about them. SetData fills one list of
 * flag words, whose bits Check tests; until it has run, every cell counts as outside. The first
 * GetRoadPoint after it builds a RoadMap in the order of the flags, so that one place number
 * serves both.
 */
#include "old_grid_map.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/world/map/road_point.hpp"

DESCRIBE(VyMapData::VyMapInfo) {}

DESCRIBE(VyMapData) {
    OVERLOAD(Check, u16);
    OVERLOAD(Check, GridIndex, int);
    READONLY(mapRoadPoints, mapRoadPoints);
    READONLY(nMapWidth, nMapWidth);
    READONLY(nMapHeight, nMapHeight);
    ENUMS(emMapGridType);
}

void VyMapData::SetData(const Bytes& data, u32 nMapID) {
    HOT(SetData, data, nMapID);
    // Old cells and road points go first, so that neither outlives its map when reading throws.
    flags_ = {};
    roads_ = nullptr;
    nCurMapID = nMapID;
    m_mapInfo = make<VyMapInfo>();
    int at = 0;
    m_mapInfo->mark = ValueComFunc::ReadArrChar(data, at, 4);
    m_mapInfo->fmapver = ValueComFunc::ReadFloat(data, at);
    m_mapInfo->sDesc = ValueComFunc::ReadArrChar(data, at, 32);
    m_mapInfo->usAttr = ValueComFunc::ReadUInt16(data, at);
    const u16 width = ValueComFunc::ReadUInt16(data, at), height = ValueComFunc::ReadUInt16(data, at);
    m_mapInfo->usHigh = ValueComFunc::ReadUInt16(data, at);
    // Each cell takes two bytes. Starting with size_t keeps the product out of int, where 65535 *
    // 65535 would overflow.
    if (std::size_t{2} * width * height > data.size() - static_cast<std::size_t>(at))
        throw IndexError("the map's cells aren't there");
    flags_ = ValueComFunc::ReadArrUInt16(data, at, width * height);
    // The sizes are set only now: placeOf relies on them, and flags_ must already hold that many
    // cells.
    m_mapInfo->usWidth = width;
    m_mapInfo->usHeight = height;
}

int VyMapData::nMapWidth() const {
    HOT(nMapWidth);
    return m_mapInfo ? m_mapInfo->usWidth : 0;
}
int VyMapData::nMapHeight() const {
    HOT(nMapHeight);
    return m_mapInfo ? m_mapInfo->usHeight : 0;
}
int VyMapData::placeOf(GridIndex grid) const {
    const bool isInside =
        grid.xIndex >= 0 && grid.yIndex >= 0 && grid.xIndex < nMapWidth() && grid.yIndex < nMapHeight();
    // With a height of 100, cell (2, 5) has place 5 + 2 * 100 = 205.
    return isInside ? grid.yIndex + grid.xIndex * nMapHeight() : -1;
}
bool VyMapData::Check(u16 v) const {
    HOT_OVERLOAD(Check, v);
    return v & 1;
}
bool VyMapData::Check(GridIndex grid, int gridType) const {
    HOT_OVERLOAD(Check, grid, gridType);
    const int place = placeOf(grid);
    // A cell with flags 9 is walkable and in a safe zone, so 8 and 40 both match, 32 doesn't.
    return place >= 0 && flags_[place] & gridType;
}

// Blocked cells get a point too, with go at 1; only places outside give null.
Ref<stARoadPoint> VyMapData::GetRoadPoint(GridIndex grid) {
    HOT(GetRoadPoint, grid);
    const int place = placeOf(grid);
    if (place < 0) return nullptr;
    if (!roads_) {
        roads_ = std::make_shared<RoadMap>();
        roads_->width = nMapWidth();
        roads_->height = nMapHeight();
        for (int i = 0; i < flags_.size(); ++i) roads_->cells.push_back({.go = Check(flags_[i]) ? 0 : 1});
    }
    const auto point = stARoadPoint::of(roads_, place);
    point->chflag = flags_[place];
    return point;
}
List<Ref<stARoadPoint>> VyMapData::mapRoadPoints() {
    HOT(mapRoadPoints);
    List<Ref<stARoadPoint>> all;
    for (int x = 0; x < nMapWidth(); ++x)
        for (int y = 0; y < nMapHeight(); ++y) all.add(GetRoadPoint({x, y}));
    return all;
}
