/*
 * Gives scripts the constructors, text, equality and hash of a map cell, built on the struct's own
 * fields and operators.
 */
#include "client/world/map/older/old_grid_map.hpp"

DESCRIBE(VyMapData::GridIndex) {
    OVERLOAD(construct);
    OVERLOAD(construct, int, int);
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
bool GridIndex::Equals(const Value& other) const {
    HOT(Equals, other);
    // The type is tested first, so a value of another kind is unequal and is never converted.
    return Convert<GridIndex>::fit(other) == Fit::Exact && other.as<GridIndex>() == *this;
}
int GridIndex::GetHashCode() const {
    HOT(GetHashCode);
    // Cell (3, 5) gives 3 ^ 20 = 23. Different cells may share a hash, as (4, 0) and (0, 1) do, so
    // equality must decide.
    return static_cast<int>(std::hash<GridIndex>()(*this));
}
void GridIndex::print(const std::string& text) const { HOT(print, text); }
void GridIndex::print2(const std::string& text) const { HOT(print2, text); }
