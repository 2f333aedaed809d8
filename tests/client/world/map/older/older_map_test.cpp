/*
 * Checks the older map, which has its cells in one file, a coarse picture beneath and a ring of
 * pieces that moves with the camera. The OlderMap tests use the cell data and the bundle names
 * directly. OlderViewTest puts a view together by hand, sets some of its fields by script and
 * passes a deflated map to OnLoadFileCallback, as if it had just been loaded; its tests begin once
 * IsChangeingMap is false again. The view is shared between tests, so tear-down clears its pieces
 * before the scripts and patches go.
 */
#include <gtest/gtest.h>
#include <zlib.h>
#include "client/data/config/game_db_config.hpp"
#include "client/presentation/string_array_extend.hpp"
#include "client/world/map/older/older_map_view.hpp"
#include "client/world/map/road_point.hpp"
#include "engine/assets/assets.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/replace.hpp"

namespace {

/// 2 columns of 3 cells, column by column.
std::string fileOf(const std::vector<char>& cells) {
    // The width is at byte 42 and the height at byte 44, two bytes each with the low one first.
    // Cells begin at byte 48 and take two bytes as well.
    std::string bytes(42, '\0');
    bytes += {2, 0, 3, 0, 0, 0};
    for (const char cell : cells) bytes += {cell, 0};
    return bytes;
}

TEST(OlderMap, CellsAreReadColumnByColumn) {
    const auto map = make<VyMapData>();
    // Column 0 is 9, 8, 0 and column 1 is 0, 0, 16. As 9 = 8 + 1, cell (0, 0) answers to 1 and 8
    // but not to 16.
    map->SetData(fileOf({9, 8, 0, 0, 0, 16}), 1);
    EXPECT_EQ(map->nMapWidth(), 2);
    EXPECT_EQ(map->nMapHeight(), 3);
    EXPECT_TRUE(map->Check({0, 0}, 1));
    EXPECT_TRUE(map->Check({0, 0}, 8));
    EXPECT_FALSE(map->Check({0, 0}, 16));
    EXPECT_TRUE(map->Check({1, 2}, 16));
    EXPECT_FALSE(map->Check({2, 0}, 1));
    // get_go is 0 for 9, which has the lowest bit, and 1 for 8, which lacks it. Cells without that
    // bit have a point too.
    EXPECT_EQ(map->GetRoadPoint({0, 0})->get_go(), 0);
    EXPECT_EQ(map->GetRoadPoint({0, 1})->get_go(), 1);
    EXPECT_FALSE(map->GetRoadPoint({0, 3}));
    EXPECT_EQ(map->mapRoadPoints().size(), 6);
}

TEST(OlderMap, AMapWithTooFewCellsIsRefused) {
    const auto map = make<VyMapData>();
    EXPECT_THROW(map->SetData(fileOf({9, 8, 0, 0, 0}), 1), Error);
    // Five cells of six: nothing of the refused file may be left to answer questions.
    EXPECT_FALSE(map->Check({0, 0}, 1));
}

TEST(OlderMap, PiecesShareBundles) {
    const auto pieces = VyMapSpriteManager::Instance();
    // Neighbouring pieces lie in one bundle, named after their group: 12 becomes 02 and 03 becomes
    // 00. A text that is no number gives an empty name, not an error.
    EXPECT_EQ(pieces->GetBundleNameFromMapIndex(7, "12", "03"), "map_7_nyx_02_00");
    EXPECT_EQ(pieces->GetBundleNameFromMapIndex(7, "x", "03"), "");
}

/// Map file 7: 6 x 4 pieces, of which 3 x 3 are shown.
class OlderViewTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        scripts = make<ScriptEnvironment>();
        scripts->run(R"(
            local view = VyGameMap.Instance
            view.m_fMapTiledSpriteUnit, view.X_CELL_HALF, view.Y_CELL_HALF = 2.56, 28, 20
            view.m_nFieldOfVisionX, view.m_nFieldOfVisionY = 3, 3
            assert(VyMapMesh.Instance.mapMeshItem == nil and MapGirdInfo().m_nTextureSizeZ == 128)
        )",
                     "test");
        view = VyGameMap::Instance();
        view->m_spriteBG = make<SceneObject>("coarse")->add<SpriteRenderer>();
        view->m_mapGrid = grid = make<SceneObject>("grid")->add<VyMapGrid>();
        grid->m_nFieldOfVisionX = grid->m_nFieldOfVisionY = 3;
        grid->m_nHalfFieldOfVisionX = grid->m_nHalfFieldOfVisionY = 1;
        // One piece for each place of the 3 x 3 field; moving the view gives these nine new cells
        // and makes no others.
        for (int i = 0; i < 9; ++i) {
            const auto piece = make<SceneObject>("piece");
            piece->add<SpriteRenderer>();
            grid->m_mapTiledSpriteCaches.add(piece->add<VyMapTiledSprite>());
        }

        // These are the last indices, not counts: 0 to 5 and 0 to 3 make the 6 x 4 pieces.
        const auto size = make<MapPreLoadInfo>();
        size->nX = 5;
        size->nY = 3;
        replace<&GameDBConfig::GetMapPreLoadInfo>(Callback<Ref<MapPreLoadInfo>(u32)>([=](u32) { return size; }));
        package("resourcesab/mappreloadfile/map_1000_minimap.jpg", {{"map_1000_minimap.png", pngOf(96, 32)}});
        const auto row = make<MapInfo>();
        row->mapFileID = 7;
        const auto file = make<DataAsset>();
        file->bytes = deflated(fileOf({9, 8, 0, 0, 0, 16}));
        const auto loaded = make<LoadedRes>();
        loaded->obj = file;
        // Set by hand because the test enters at the callback, after the point where a change
        // would have begun. The wait ends when the view takes it back.
        view->IsChangeingMap = true;
        view->OnLoadFileCallback(loaded, row);
        waitFor([&] { return !view->IsChangeingMap; });
    }
    void TearDown() override {
        view->ClearCurMapSprites(false);
        scripts->close();
        dropAllPatches();
        BundlesTest::TearDown();
    }
    static Bytes deflated(const Bytes& plain) {
        Bytes packed(compressBound(plain.size()), '\0');
        // compress reads size as the room there is and leaves in it the bytes written, so the rest
        // is cut off.
        uLongf size = packed.size();
        compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(plain.data()),
                 plain.size());
        return packed.substr(0, size);
    }

    Ref<ScriptEnvironment> scripts;
    Ref<VyGameMap> view;
    Ref<VyMapGrid> grid;
};

TEST_F(OlderViewTest, TheCoarsePictureCoversTheMapAndCellsHaveTheirPlaces) {
    // The map is 6 * 2.56 = 15.36 by 4 * 2.56 = 10.24 units. The picture has 96 x 32 pixels, or
    // 0.96 x 0.32 units, which gives factors of 16 and 32.
    EXPECT_EQ(view->m_spriteBG->transform()->localScale, Vector3(16, 32, 1));
    EXPECT_EQ(view->m_spriteBG->sprite->pivot, Vector2(0, 32));
    // Half a cell is 0.28 x 0.2 units, so x = 0.56 + 0.28 = 0.84 and y = -(2 * 0.4 + 0.2) = -1. At
    // y = -0.7 the point is in row 1, whose cell is 0.
    EXPECT_EQ(view->GetPosByIndex({1, 2}, 5), Vector3(0.84f, -1, 5));
    EXPECT_TRUE(view->Check(Vector3(0.84f, -1, 0), 16));
    EXPECT_FALSE(view->Check(Vector3(0.84f, -0.7f, 0), 16));
    frames(11, 0.1);
    EXPECT_TRUE(view->IsLoadMapTaskOKAfterLoadingMap);
}

TEST_F(OlderViewTest, PiecesFollowTheCameraOnceAScriptJoinsTheTwo) {
    // The grid reports a number for the way it moved, and the script turns it into the method that
    // fills the pieces.
    scripts->run(R"(
        local ways = {[0] = 'UpdateAllSprite', 'UpdateU', 'UpdateL', 'UpdateR', 'UpdateD'}
        patch(VyMapGrid, 'UpdateSprite', function(grid, way, piece) grid[ways[way]](grid, piece) end)
    )",
                 "test");
    // A cell (x, y) goes to piece x % 3 + 3 * (y % 3), so a step replaces only what came into
    // view: from (1, 1) to (2, 2), cell (3, 3) takes over piece 0 from (0, 0). Around (5, 3),
    // column 6 and row 4 don't exist, and the pieces for them keep their old cells.
    const std::pair<GridIndex, std::string> moves[] = {
        {{0, 0}, "00 10 -- 01 11 -- -- -- -- "}, {{1, 1}, "00 10 20 01 11 21 02 12 22 "},
        {{2, 2}, "33 13 23 31 11 21 32 12 22 "}, {{1, 1}, "00 10 20 01 11 21 02 12 22 "},
        {{9, 1}, "00 10 20 01 11 21 02 12 22 "},  // outside
        {{5, 3}, "00 43 53 01 11 21 02 42 52 "}};
    for (const auto& [to, expected] : moves) {
        view->UpdateMapSprite(
            {static_cast<float>(to.xIndex) * 2.56f + 1, static_cast<float>(to.yIndex) * -2.56f - 1, 0});
        std::string ring;
        for (const auto& piece : grid->m_mapTiledSpriteCaches) {
            const GridIndex at = piece->m_spriteGrid;
            ring += at.xIndex < 0 ? "-- " : std::to_string(at.xIndex) + std::to_string(at.yIndex) + " ";
        }
        EXPECT_EQ(ring, expected);
    }
}

TEST_F(OlderViewTest, APieceShowsItsNewestPictureUntilTheMapEnds) {
    package("resourcesab/mapfile/7/map_7_nyx_00_01.package",
            {{"map_7_nyx_01_04.png", pngOf(4, 4)}, {"map_7_nyx_01_05.png", pngOf(5, 5)}});
    const auto piece = grid->m_mapTiledSpriteCaches[0];
    // The picture is set in the renderer's property block, not in its sprite, so it has to be read
    // from there.
    const auto picture = [&] {
        const auto block = make<PropertyBlock>();
        piece->m_renderer->getProperties(block);
        return block->texture(mainTexture());
    };
    // The second request comes before the first is answered. The pictures are 4 and 5 pixels wide,
    // so the width tells which one has won.
    piece->UpdateSprite({4, 1}, LoadOptions::Auto);
    piece->UpdateSprite({5, 1}, LoadOptions::Auto);
    waitFor([&] { return piece->m_renderer->isEnabled(); });
    EXPECT_EQ(picture()->width(), 5);
    EXPECT_NEAR(piece->transform()->position().x, 5.5 * 2.56, 0.001);
    EXPECT_NEAR(piece->transform()->position().y, -1.5 * 2.56, 0.001);
    view->ClearCurMapSprites(true);
    EXPECT_EQ(picture(), StringArrayExtend::NullTexure());  // without any, its sprite's own would be seen
}

}  // namespace
