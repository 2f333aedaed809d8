/*
 * Feeds maps made of bytes to the older reader and asks it for sizes, single bits of cells and
 * road points. Places outside and refused files have to give false or nothing, and pieces are
 * checked for the bundle whose name they lead to.
 */
#include <gtest/gtest.h>
#include "client/world/map/older_map_view.hpp"
#include "client/world/map/road_point.hpp"

namespace {

/// 2 columns of 3 cells, column by column.
std::string fileOf(const std::vector<char>& cells) {
    std::string bytes(42, '\0');
    bytes += {2, 0, 3, 0, 0, 0};
    for (const char cell : cells) bytes += {cell, 0};
    return bytes;
}

TEST(OlderMap, CellsAreReadColumnByColumn) {
    const auto map = make<VyMapData>();
    // A cell's place in the list is x * 3 + y, so the 16 belongs to {1, 2}. 9 is 8 + 1, which is
    // why 1 and 8 are found in it but 16 is not.
    map->SetData(fileOf({9, 8, 0, 0, 0, 16}), 1);
    EXPECT_EQ(map->nMapWidth(), 2);
    EXPECT_EQ(map->nMapHeight(), 3);
    EXPECT_TRUE(map->Check({0, 0}, 1));
    EXPECT_TRUE(map->Check({0, 0}, 8));
    EXPECT_FALSE(map->Check({0, 0}, 16));
    EXPECT_TRUE(map->Check({1, 2}, 16));
    EXPECT_FALSE(map->Check({2, 0}, 1));
    EXPECT_EQ(map->GetRoadPoint({0, 0})->get_go(), 0);
    EXPECT_EQ(map->GetRoadPoint({0, 1})->get_go(), 1);
    // Counted on, {0, 3} would be the first cell of the next column, so y needs a bound of its
    // own.
    EXPECT_FALSE(map->GetRoadPoint({0, 3}));
    EXPECT_EQ(map->mapRoadPoints().size(), 6);
}

TEST(OlderMap, AMapWithTooFewCellsIsRefused) {
    const auto map = make<VyMapData>();
    EXPECT_THROW(map->SetData(fileOf({9, 8, 0, 0, 0}), 1), Error);
    EXPECT_FALSE(map->Check({0, 0}, 1));
}

TEST(OlderMap, PiecesShareBundles) {
    const auto pieces = VyMapSpriteManager::Instance();
    EXPECT_EQ(pieces->GetBundleNameFromMapIndex(7, "12", "03"), "map_7_nyx_02_00");
    EXPECT_EQ(pieces->GetBundleNameFromMapIndex(7, "x", "03"), "");
}

}  // namespace
