// The cells that routes may use.
#pragma once
#include <memory>
#include "client/world/map/grid_index.hpp"

/// What a search knows of a cell.
struct RoadCell {
    int G = 0, F = 0, H = 0;
    int weight = 0;
    int father = -1;  // its place in RoadMap::cells
    int go = 1;       // 0: free, 1: blocked
    int region = 0;   // cells of different regions have no way between them
    int heapPlace = 0;
    unsigned search = 0;  // the number of the last search that touched the cell
    bool isClosed = false;
    bool isTaken = false;  // somebody stands there, right beside the start
};

/// All cells of a map, column by column, in one piece: a search looks at thousands of them.
struct RoadMap {
    int width = 0, height = 0;
    std::vector<RoadCell> cells;
    bool hasRegions = false;
    unsigned searches = 0;

    bool contains(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
    int placeOf(int x, int y) const { return x * height + y; }
    GridIndex cellAt(int place) const { return {place / height, place % height}; }
    /// Numbers the regions anew when a cell was opened or blocked.
    void findRegions();
};

/// A cell, as scripts see it. It is made when somebody asks for it, and reads and writes the map's cells.
class stARoadPoint : public Object {
    CLASS(stARoadPoint, Object);

public:
    void construct();  // one that belongs to no map
    static Ref<stARoadPoint> of(const std::shared_ptr<RoadMap>& map, int place);
    void Normalize();
    void CalcG(const Ref<stARoadPoint>& currPoint);
    void CalcH(const Ref<stARoadPoint>& end);
    void CalcF();
    void UpdateGF(int newG, const Ref<stARoadPoint>& newFather);
    void CalcGHF(const Ref<stARoadPoint>& currPoint, const Ref<stARoadPoint>& endPoint);

    FIELD(int, px);
    FIELD(int, py);
    FIELD(u16, chflag);
    FIELD(bool, jump);
#define ROAD_VALUE_(name)   \
    int get_##name() const; \
    void set_##name(int value);
    ROAD_VALUE_(weight)
    ROAD_VALUE_(G)
    ROAD_VALUE_(F)
    ROAD_VALUE_(H)
    ROAD_VALUE_(go)  // 1: blocked
#undef ROAD_VALUE_
    int Idex() const;
    Ref<stARoadPoint> father() const;
    void setFather(const Ref<stARoadPoint>& value);

    const std::shared_ptr<RoadMap>& map() const { return map_; }
    int place() const { return place_; }

private:
    RoadCell& cell() const { return map_->cells[static_cast<std::size_t>(place_)]; }

    std::shared_ptr<RoadMap> map_;
    int place_ = 0;
};
