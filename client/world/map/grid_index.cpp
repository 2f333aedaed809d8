#include "client/world/map/old_grid_map.hpp"

DESCRIBE(VyMapData::GridIndex) {
    OVERLOAD(construct);
    OVERLOAD(construct, int, int);
    METHODS(Clear, ToString);
}
void GridIndex::construct() { HOT_OVERLOAD(construct); }
void GridIndex::construct(int x, int y) {
    HOT_OVERLOAD(construct, x, y);
    *this = {x, y};
}
void GridIndex::Clear() {
    HOT(Clear);
    *this = {-1, -1};
}
std::string GridIndex::ToString() const {
    HOT(ToString);
    return formatText("(xIndex={0}, yIndex={1})", {std::to_string(xIndex), std::to_string(yIndex)});
}
