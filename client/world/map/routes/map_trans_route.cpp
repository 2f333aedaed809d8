/*
 * Keeps a route as an ordered list of exits and answers simple questions about its steps.
 */
#include "map_trans_route.hpp"
#include "engine/core/log.hpp"

DESCRIBE(MapRouteSingleInfo) {}
bool MapRouteSingleInfo::IsLastRoute(u32 targetMapID) {
    HOT(IsLastRoute, targetMapID);
    // A step without an exit counts as not leading there.
    return mapTrans && mapTrans->MapChecker(targetMapID);
}

DESCRIBE(MapTransRoute) { READONLY(Length, Length); }
int MapTransRoute::Length() const {
    HOT(Length);
    return m_MapPointList.size();
}
bool MapTransRoute::Equals(const Ref<MapRouteSingleInfo>& step, int index) const {
    HOT(Equals, step, index);
    // The range is tested first, so -1 or an index equal to Length() gives false without touching
    // the list.
    return index >= 0 && index < Length() && m_MapPointList[index] == step;
}
void MapTransRoute::print(const std::string& prefix) const {
    HOT(print, prefix);
    std::string line = prefix;
    for (const auto& step : m_MapPointList)
        line += "------" + (step && step->mapTrans ? step->mapTrans->transName : std::string());
    logError(line);
}
