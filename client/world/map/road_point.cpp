/*
 * Keeps the cells of a map for route searches and lets scripts work on single ones. A stARoadPoint
 * reaches its search values through a shared RoadMap and a place in it, so two points of one cell
 * read and write the same numbers. MapData builds its RoadMap on first use, and findRegions splits
 * the free cells into connected regions, which hold until somebody sets go.
 */
#include "road_point.hpp"
#include "client/world/map/map_data.hpp"

#define ROAD_PROPERTY_(name) PROPERTY(name, get_##name, set_##name);
DESCRIBE(stARoadPoint) {
    OVERLOAD(construct);
    ROAD_PROPERTY_(weight)
    ROAD_PROPERTY_(G)
    ROAD_PROPERTY_(F)
    ROAD_PROPERTY_(H)
    ROAD_PROPERTY_(go)
    READONLY(Idex, Idex);
    PROPERTY(father, father, setFather);
}

void RoadMap::findRegions() {
    if (hasRegions) return;
    hasRegions = true;
    for (RoadCell& cell : cells) cell.region = 0;
    int last = 0;
    std::vector<int> waiting;
    for (int start = 0; start < width * height; ++start) {
        RoadCell& first = cells[static_cast<std::size_t>(start)];
        if (first.region || first.go) continue;
        first.region = ++last;
        // A list of waiting cells instead of recursion, which could run out of stack on a large
        // map.
        for (waiting = {start}; !waiting.empty();) {
            const GridIndex at = cellAt(waiting.back());
            waiting.pop_back();
            // All eight neighbours count, as in AStarPath::look; with fewer, routes it could find
            // would be refused.
            for (int x = at.xIndex - 1; x <= at.xIndex + 1; ++x)
                for (int y = at.yIndex - 1; y <= at.yIndex + 1; ++y) {
                    if (!contains(x, y)) continue;
                    RoadCell& next = cells[static_cast<std::size_t>(placeOf(x, y))];
                    if (next.region || next.go) continue;
                    // Marked before it waits, so no cell is queued twice.
                    next.region = last;
                    waiting.push_back(placeOf(x, y));
                }
        }
    }
}

void stARoadPoint::construct() {
    HOT_OVERLOAD(construct);
    map_ = std::make_shared<RoadMap>();
    // One free cell, so that cell() has something to refer to even without a map.
    map_->width = map_->height = 1;
    map_->cells.resize(1);
    map_->cells[0].go = 0;
}
Ref<stARoadPoint> stARoadPoint::of(const std::shared_ptr<RoadMap>& map, int place) {  // C++ only
    const auto point = make<stARoadPoint>();
    point->map_ = map;
    point->place_ = place;
    point->px = map->cellAt(place).xIndex;
    point->py = map->cellAt(place).yIndex;
    return point;
}

// The setter for go clears hasRegions, so that the next search numbers the regions anew; the other
// names compare unequal to "go" and leave it as it was.
#define ROAD_VALUE_(name)                                    \
    int stARoadPoint::get_##name() const {                   \
        HOT(get_##name);                                     \
        return cell().name;                                  \
    }                                                        \
    void stARoadPoint::set_##name(int value) {               \
        HOT(set_##name, value);                              \
        cell().name = value;                                 \
        map_->hasRegions &= std::string_view(#name) != "go"; \
    }
ROAD_VALUE_(weight)
ROAD_VALUE_(G)
ROAD_VALUE_(F)
ROAD_VALUE_(H)
ROAD_VALUE_(go)

int stARoadPoint::Idex() const {
    HOT(Idex);
    return py + map_->height * px;
}
Ref<stARoadPoint> stARoadPoint::father() const {
    HOT(father);
    return cell().father < 0 ? nullptr : stARoadPoint::of(map_, cell().father);
}
void stARoadPoint::setFather(const Ref<stARoadPoint>& value) {
    HOT(setFather, value);
    // A place means nothing in another map, so a father from there is stored as none.
    cell().father = value && value->map_ == map_ ? value->place_ : -1;
}

void stARoadPoint::Normalize() {
    HOT(Normalize);
    cell().G = cell().F = cell().H = 0;
    cell().father = -1;
}
static int stepCost(const stARoadPoint& a, const stARoadPoint& b) {
    // Meant for neighbours: anything but a distance of one straight step costs 14, even the same
    // cell.
    return std::abs(a.px - b.px) + std::abs(a.py - b.py) == 1 ? 10 : 14;
}
void stARoadPoint::CalcG(const Ref<stARoadPoint>& currPoint) {
    HOT(CalcG, currPoint);
    // The father must be set already. With a G of 20 there, a diagonal step and a weight of 5,
    // this G becomes 39.
    const Ref<stARoadPoint> before = father();
    cell().G = stepCost(*this, *currPoint) + (before ? before->cell().G : 0) + cell().weight;
}
void stARoadPoint::CalcH(const Ref<stARoadPoint>& end) {
    HOT(CalcH, end);
    cell().H = (std::abs(end->px - px) + std::abs(end->py - py)) * 10;
}
void stARoadPoint::CalcF() {
    HOT(CalcF);
    cell().F = cell().G + cell().H;
}
void stARoadPoint::UpdateGF(int newG, const Ref<stARoadPoint>& newFather) {
    HOT(UpdateGF, newG, newFather);
    setFather(newFather);
    // newG comes without this cell's weight. H isn't renewed, so CalcH must have run before.
    cell().G = newG + cell().weight;
    CalcF();
}
void stARoadPoint::CalcGHF(const Ref<stARoadPoint>& currPoint, const Ref<stARoadPoint>& endPoint) {
    HOT(CalcGHF, currPoint, endPoint);
    setFather(currPoint);
    CalcG(currPoint);
    CalcH(endPoint);
    CalcF();
}

// ---- Of a map ----

Ref<stARoadPoint> MapData::GetRoadPoint(GridIndex grid) {
    HOT(GetRoadPoint, grid);
    // Unlike VyMapData's, this gives null for blocked cells, so the list of mapRoadPoints holds
    // nulls where one can't walk.
    return Check(grid, emMapGridType::_CanWalk_) ? roadPointUnder(grid) : nullptr;
}
Ref<stARoadPoint> MapData::roadPointUnder(GridIndex grid) {  // C++ only
    const auto& map = roads();
    if (!map->contains(grid.xIndex, grid.yIndex)) return nullptr;
    return stARoadPoint::of(map, map->placeOf(grid.xIndex, grid.yIndex));
}
List<Ref<stARoadPoint>> MapData::mapRoadPoints() {
    HOT(mapRoadPoints);
    List<Ref<stARoadPoint>> all;
    for (int x = 0; x < static_cast<int>(width); ++x)
        for (int y = 0; y < static_cast<int>(height); ++y) all.add(GetRoadPoint({x, y}));
    return all;
}
const std::shared_ptr<RoadMap>& MapData::roads() {  // C++ only
    if (roads_) return roads_;
    roads_ = std::make_shared<RoadMap>();
    const auto makeCells = [&] { roads_->cells.resize(static_cast<std::size_t>(width) * height); };
    // The empty RoadMap is kept, so this isn't tried again; with a width of 0 it contains no
    // place, and roadPointUnder gives null.
    if (!canwalkes || !guarded("the ways of a huge map", makeCells)) return roads_;  // no ways at all
    roads_->width = static_cast<int>(width);
    roads_->height = static_cast<int>(height);
    // The source is row by row, RoadMap column by column; placeOf turns one into the other.
    for (int y = 0; y < roads_->height; ++y) {
        const List<u8> row = (*canwalkes)[y];
        for (int x = 0; x < roads_->width; ++x)
            roads_->cells[static_cast<std::size_t>(roads_->placeOf(x, y))].go = !row[x];
    }
    return roads_;
}
