// Ways over maps that are drawn here: '#' is blocked, 'm' is where somebody stands, S leads to G.
#include <gmock/gmock.h>
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/routes/a_star_path.hpp"
#include "engine/scene/scenes.hpp"

namespace {

struct Drawn {
    Ref<MapData> map = make<MapData>();
    GridIndex start, goal;
};
// The roads are asked for once size and cells are in place, and 'm' and 'M' are opened there
// afterwards. So a cell with somebody in it is blocked in canwalkes but open (go 0) among the road
// points, while '#' keeps the go that roads() gave it. There has to be a first row, and the others
// have to be as long, since it sets the width.
Drawn draw(const std::vector<std::string>& rows) {
    Drawn drawn;
    List<List<u8>> walkable;
    for (int y = 0; y < static_cast<int>(rows.size()); ++y) {
        List<u8> row;
        for (const char c : rows[static_cast<std::size_t>(y)]) {
            // The cell isn't added yet, so the row's size is its column: in "S.G" the G is met at
            // size 2.
            if (c == 'S') drawn.start = {row.size(), y};
            if (c == 'G' || c == 'M') drawn.goal = {row.size(), y};
            row.add(c != '#' && c != 'm' && c != 'M');
        }
        walkable.add(row);
    }
    drawn.map->width = static_cast<u32>(rows[0].size());
    drawn.map->height = static_cast<u32>(rows.size());
    drawn.map->canwalkes = walkable;
    const auto& roads = drawn.map->roads();
    for (int y = 0; y < roads->height; ++y)
        for (int x = 0; x < roads->width; ++x)
            if (std::string_view("mM").find(rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)]) !=
                std::string_view::npos)
                stARoadPoint::of(roads, roads->placeOf(x, y))->set_go(0);
    return drawn;
}
// Gives the way as "x,y " for each point, without the start cell, or "none". The map is current
// only during the search and is taken back before either return, so that the next case doesn't
// meet it.
std::string wayOver(const std::vector<std::string>& rows, int ignorePoint = 0) {
    const Drawn drawn = draw(rows);
    VyGameMapMgr::Instance()->CurMapData = drawn.map;
    const auto& roads = drawn.map->roads();
    const auto at = [&](GridIndex c) { return stARoadPoint::of(roads, roads->placeOf(c.xIndex, c.yIndex)); };
    const auto way = make<AStarPath>()->PathFinder(at(drawn.start), at(drawn.goal), ignorePoint);
    VyGameMapMgr::Instance()->CurMapData = nullptr;
    if (!way) return "none";
    std::string text;
    for (const auto& point : *way) text += std::to_string(point->px) + "," + std::to_string(point->py) + " ";
    return text;
}

TEST(RoutesTest, LeadAroundWhatBlocks) {
    struct Case {
        std::vector<std::string> map;
        int ignorePoint;
        std::string way;
    };
    // ignorePoint cuts cells off the end: of 1,0 2,0 a 1 leaves 1,0. Steps may be diagonal, even
    // past the corner of a blocked cell, as from 0,1 to 1,2 beside the '#' at 1,1.
    const std::vector<Case> cases = {
        {{"S.G"}, 0, "1,0 2,0 "},
        {{"S.G"}, 1, "1,0 "},
        {{"S.G"}, 2, "1,0 2,0 "},  // nothing would be left
        {{"S.", ".G"}, 0, "1,1 "},
        {{"S"}, 0, "none"},
        {{"S#G", ".#.", ".#."}, 0, "none"},
        {{"S#G", ".#.", "..."}, 0, "0,1 1,2 2,1 2,0 "},
        {{"#m.", "S#G"}, 0, "none"},          // the first step minds who stands there
        {{".m.", "S#G"}, 0, "0,0 1,0 2,1 "},  // the others don't
        {{"....", "Sm.G", "####"}, 0, "1,0 2,1 3,1 "},
        {{"...", "SM.", "..."}, 0, "1,0 1,1 "},  // to somebody's cell, from the side
        {{"...", "SM.", "..."}, 1, "0,0 "},      // or the first free one around it
    };
    for (const Case& c : cases) EXPECT_EQ(wayOver(c.map, c.ignorePoint), c.way) << c.map[0] << " " << c.ignorePoint;
}

TEST(RoutesTest, EndAtTwoThousandCells) {
    // G lies that many steps to the right of S: 2001 are still found, 2002 are not.
    const auto corridor = [](std::size_t steps) { return std::vector{"S" + std::string(steps - 1, '.') + "G"}; };
    EXPECT_TRUE(wayOver(corridor(2001)).ends_with("2001,0 "));
    EXPECT_EQ(wayOver(corridor(2002)), "none");
}

TEST(RoutesTest, AnOpenedCellJoinsWhatItParted) {
    const Drawn drawn = draw({"S#G"});
    const auto& roads = drawn.map->roads();
    const auto at = [&](int x) { return stARoadPoint::of(roads, x); };
    VyGameMapMgr::Instance()->CurMapData = drawn.map;
    EXPECT_FALSE(make<AStarPath>()->PathFinder(at(0), at(2), 0));
    // Both have to change: the road point, and the cell of the map, which the first step minds.
    // The same roads are searched again, so the failure before must not stick to them.
    at(1)->set_go(0);
    (*drawn.map->canwalkes)[0][1] = 1;
    EXPECT_TRUE(make<AStarPath>()->PathFinder(at(0), at(2), 0));
    VyGameMapMgr::Instance()->CurMapData = nullptr;
}

}  // namespace
