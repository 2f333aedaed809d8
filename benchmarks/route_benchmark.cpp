// Ways over a map of 100 by 100 cells, where every fifth one is blocked. Fights ask for them often.
#include <benchmark/benchmark.h>
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/routes/a_star_path.hpp"
#include "engine/core/random.hpp"
#include "engine/scene/scenes.hpp"

namespace {

constexpr int side = 100;

/// The last column lies behind a wall.
Ref<MapData> field() {
    const auto map = make<MapData>();
    map->width = map->height = side;
    map->canwalkes.emplace();
    // A fixed seed gives the same map and the same pairs in each run.
    theRandom().seed(1);
    for (int y = 0; y < side; ++y) {
        List<u8> row;
        // True means walkable. Column 98 is false in every row and forms the wall, column 99 is
        // true throughout; elsewhere a draw of 0 out of five blocks the cell.
        for (int x = 0; x < side; ++x) row.add(x == side - 1 || (x != side - 2 && theRandom().below(0, 5)));
        map->canwalkes->add(row);
    }
    return map;
}

/// Each time between two other cells.
void findRoutes(benchmark::State& state) {
    const bool leads = state.range(0);
    const auto map = field();
    VyGameMapMgr::Instance()->CurMapData = map;
    const auto finder = make<AStarPath>();
    // Draws cells with a column from `first` up to but without `end`, until one is walkable. It
    // would never return if there were none.
    const auto somewhere = [&](int first, int end) {
        GridIndex cell;
        do cell = {theRandom().below(first, end), theRandom().below(0, side)};
        while (!map->Check(cell, VyMapData::emMapGridType::_CanWalk_));
        return map->GetRoadPoint(cell);
    };
    std::vector<std::pair<Ref<stARoadPoint>, Ref<stARoadPoint>>> pairs;
    while (pairs.size() < 500) {
        const auto from = somewhere(0, side - 2), to = leads ? somewhere(0, side - 2) : somewhere(side - 1, side);
        // Blocked cells can also enclose a start or a goal, so the finder itself decides which
        // pairs are kept: just those with a way, or just those without.
        if (static_cast<bool>(finder->PathFinder(from, to, 0)) == leads) pairs.emplace_back(from, to);
    }
    std::size_t i = 0;
    for (auto _ : state) {
        // Starts over after the 500 pairs.
        const auto& [from, to] = pairs[i++ % pairs.size()];
        benchmark::DoNotOptimize(finder->PathFinder(from, to, 0));
    }
    VyGameMapMgr::Instance()->CurMapData = nullptr;
    theScenes().destroyAll();
}
BENCHMARK(findRoutes)->ArgName("leads")->Arg(1)->Arg(0)->Unit(benchmark::kMicrosecond);

}  // namespace
