/*
 * Checks how maps, tile sets and their pictures are read from bytes, put on tiles and followed by
 * the camera. The parsing tests build their input with MapBytes and look at the parsed data alone.
 * MapViewTest packages such bytes as bundles and has helpers that open maps through the shared
 * VyGameMapMgr; its tests then let frames pass until tiles or callbacks show the result. The
 * manager and its caches outlive a test, so set-up empties two caches and tear-down clears the
 * manager and drops the patches. Where a test wants a download, a scene change or an observer in
 * its own hands, it replaces that method.
 */
#include <gmock/gmock.h>
#include "client/content/update/update_mgr.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/message_notify.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "client/world/map/map_root.hpp"
#include "client/world/map/map_zones.hpp"
#include "client/world/map/tiles/map_tile_mgr.hpp"
#include "client/world/map/tiles/texture_collet.hpp"
#include "engine/core/code_page.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/window.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/replace.hpp"

namespace {

/// Writes numbers and texts as map files have them.
struct MapBytes : Bytes {
    // Appends the memory of x as it is, so the type of the argument sets the width: 7 takes four
    // bytes, u16{7} two and u8{7} one. A literal of another type shifts everything behind it.
    template<class T> MapBytes& put(T x) {
        append(reinterpret_cast<const char*>(&x), sizeof x);
        return *this;
    }
    // The length comes first, as a four-byte number, and nothing ends the text. Zero bytes inside
    // x are counted and written like others.
    MapBytes& text(const std::string& x) {
        put(static_cast<int>(x.size()));
        append(x);
        return *this;
    }
    // Both ends belong to the bound, hence the + 1: bound(1, 2, 0, 1) is written with a width and
    // a height of 2, while bound(2, 1, 0, 1) gets a width of 0.
    MapBytes& bound(int left, int right, int top, int bottom) {
        return put(left).put(right).put(top).put(bottom).put(right - left + 1).put(bottom - top + 1);
    }
    /// Its size and flags: which cells can be walked on; no middle layer.
    static MapBytes map(u32 width, u32 height, const std::string& walkable, u32 gid) {
        MapBytes made;
        // Height goes before width, for a tile in pixels and for the map in cells. Tests that
        // overwrite bytes count on this order: 0 and 2 begin the sides of a tile, 4 to 11 hold
        // those of the map.
        made.put(u16{40}).put(u16{50}).put(height).put(width);
        // Each of five parts begins with a sign byte, and here cells follow only a 1. The text
        // must have width * height characters, one for each cell, or the later parts are read from
        // the wrong place.
        made.put(u8{1}).append(walkable);
        made.put(u8{2});  // no sign of a layer
        made.put(u8{1});
        for (u32 i = 0; i < width * height; ++i) made.put(gid);
        made.put(u8{0}).put(u8{0});
        return made;
    }
};
constexpr auto walk = VyMapData::emMapGridType::_CanWalk_, safe = VyMapData::emMapGridType::_SafeZone_,
               stall = VyMapData::emMapGridType::_BaiTanZone_, clear = VyMapData::emMapGridType::_TranSparent_;

// Parses at once, so a test can expect the Error of a bad file from this single call.
Ref<MapData> read(const Bytes& bytes) {
    const auto map = make<MapData>(bytes);
    map->ParseData();
    return map;
}

TEST(MapFile, SaysWhatCellsAllow) {
    // Row by row the cells are 1 0 1 and 0 1 1, so (2, 1) can be walked on and (1, 0) can't.
    MapBytes file = MapBytes::map(3, 2, {1, 0, 1, 0, 1, 1}, 7);
    // The first gids are out of order, and one name goes on behind a zero byte. The lookups at the
    // end need the sets by gid and the name cut to "a.tsx".
    file.put(3).text("b.tsx").put(200u).text(std::string("a.tsx\0xyz", 9)).put(1u).text("c.tsx").put(50u);
    file.put(1).text("TopLayer").put(u16{30}).put(u16{20}).put(80.5f).put(10.5f).put(60u).put(u8{0}).bound(1, 2, 0, 1);
    file.put(4.0f).put(8.0f);
    // A file may end before either zone; a zone that isn't there is read as an empty list.
    EXPECT_TRUE(read(file)->boundSafe.empty());
    file.put(u8{1}).bound(1, 1, 0, 1);
    EXPECT_TRUE(read(file)->boundBaiTan.empty());
    file.put(u8{1}).bound(2, 1, 0, 1);  // none

    const auto map = read(file);
    EXPECT_EQ(map->tileheight, 40);
    EXPECT_FALSE(map->mids);
    // Backgrounds are indexed by row, then column: this is row 1 of 2 and column 2 of 3.
    EXPECT_EQ((*map->bgs)[1][2], 7u);
    EXPECT_TRUE(map->Check({2, 1}, walk));
    EXPECT_FALSE(map->Check({1, 0}, walk));
    EXPECT_FALSE(map->Check({-1, 0}, walk));
    EXPECT_FALSE(map->Check({3, 0}, walk));
    EXPECT_TRUE(map->Check({1, 1}, safe));
    EXPECT_FALSE(map->Check({1, 1}, stall));
    EXPECT_FALSE(map->Check({1, 1}, clear));
    EXPECT_FALSE(map->Check({1, 1}, static_cast<VyMapData::emMapGridType>(9)));  // one kind at a time

    // Road points run column by column, unlike the cells in the file. With 2 rows, index 2 is cell
    // (1, 0), which can't be walked on and has no point, and index 3 is (1, 1).
    EXPECT_EQ(map->mapRoadPoints().size(), 6);
    EXPECT_FALSE(map->mapRoadPoints()[2]);
    EXPECT_EQ(map->mapRoadPoints()[3]->py, 1);
    const auto reused = read(file);
    EXPECT_FALSE(reused->GetRoadPoint({3, 0}));
    // The points were already asked for with the 3 x 2 cells. New data must replace them, or
    // column 3 of the 4 x 1 map would still be missing.
    reused->SetData(MapBytes::map(4, 1, {0, 1, 0, 1}, 7).put(0).put(0).put(0.0f).put(0.0f));
    EXPECT_TRUE(reused->GetRoadPoint({3, 0}));

    Bound view, before;
    // The view takes in columns 0 to 1 of row 0 and so touches the object, which covers columns 1
    // to 2 and rows 0 to 1.
    view.Refresh(0, 1, 0, 0);
    EXPECT_EQ(map->Hit(view).size(), 1);
    // The earlier view, cell (2, 1) alone, touched the object too. Hit with two views gives just
    // what has newly come into sight, which is nothing here.
    before.Refresh(2, 2, 1, 1);
    EXPECT_TRUE(map->Hit(view, before).empty());

    const auto maps = VyGameMapMgr::Instance();
    // A gid belongs to the set with the highest first gid that isn't above it: 49 to the one from
    // 1, 60 to the one from 50, 250 to the one from 200. 0 is below them all.
    const auto sourceOf = [&](u32 gid) {
        const auto set = maps->GetTileSetById(gid, map);
        return set ? set->source : "none";
    };
    EXPECT_EQ(sourceOf(0), "none");
    EXPECT_EQ(sourceOf(49), "a.tsx");
    EXPECT_EQ(sourceOf(60), "c.tsx");
    EXPECT_EQ(sourceOf(250), "b.tsx");
}

TEST(MapFile, IsRefusedWhenItPromisesMoreThanItHas) {
    const MapBytes whole =
        MapBytes::map(3, 2, {1, 0, 1, 0, 1, 1}, 7).put(1).text("a.tsx").put(1u).put(0).put(0.0f).put(0.0f);
    EXPECT_NO_THROW(read(whole));
    // Cuts the file at each length from 0 to one byte short. Wherever the end falls, within a
    // number, a text or the cells, reading has to throw.
    for (std::size_t size = 0; size < whole.size(); ++size) EXPECT_THROW(read(whole.substr(0, size)), Error) << size;
    MapBytes huge = whole;
    // Height and width both become 0x7f7f7f7f. Their product doesn't fit in 32 bits, so a size
    // worked out there could wrap to a small one.
    for (std::size_t i = 4; i < 12; ++i) huge[i] = '\x7f';
    EXPECT_THROW(read(huge), Error);
    MapBytes empty;  // as large as one may be, but nothing tells of its cells
    empty.put(u16{40}).put(u16{50}).put(32767u).put(32767u).append(5, '\0');
    EXPECT_THROW(read(empty.put(0).put(0).put(0.0f).put(0.0f)), Error);
}

TEST(MapFile, IsRefusedWhenItsCellsAreSpecks) {
    MapBytes file = MapBytes::map(1, 1, {1}, 7).put(0).put(0).put(0.0f).put(0.0f);
    // Each side needs 8 pixels by itself: 7 x 64 is refused although it has more pixels than 8 x
    // 8. Only the low bytes are overwritten, as the high ones are 0 already.
    for (const auto& [height, width, fine] : {std::tuple(8, 8, true), {7, 64, false}, {64, 1, false}, {0, 0, false}}) {
        file[0] = static_cast<char>(height);
        file[2] = static_cast<char>(width);
        if (fine) EXPECT_NO_THROW(read(file));
        else EXPECT_THROW(read(file), Error) << height << " x " << width;
    }
}

TEST(Cells, AreComparedByScripts) {
    const auto scripts = make<ScriptEnvironment>();
    // Equal cells need equal hash codes to serve as keys. Equals has to answer false, not raise an
    // error, for a number, nil or an object of another type.
    scripts->run(R"(
        local new, bound = VyMapData.GridIndex, Bound()
        local cell = new(3, -1)
        assert(cell:Equals(new(3, -1)) and cell:GetHashCode() == new(3, -1):GetHashCode())
        assert(not cell:Equals(new(-1, 3)) and not cell:Equals(3) and not cell:Equals(nil) and not cell:Equals(bound))
        assert(bound:Equals(Bound()) and not bound:Equals(cell))
    )",
                 "test");
    scripts->close();
}

TEST(TileSetFile, SaysWherePicturesAre) {
    MapBytes file;
    file.put(0).put(u16{64}).put(u16{64}).put(3);
    // The three sources are one in the code page with a folder to be dropped, one without the .png
    // ending, and an empty one.
    for (const std::string& source : {toCodePage("Omel图片/trees/oak.png"), std::string("a/b.pn"), std::string()})
        file.put(9u).put(u16{10}).put(u16{20}).text(source).text("oak");
    const auto set = make<MapTileData>(file);
    set->ParseData();
    const auto at = [&](int i) { return set->mapTileObjects[i]->abName + " " + set->mapTileObjects[i]->t2dName; };
    // The picture's name comes from the path, not from the text "oak" behind it: the second one is
    // called b.pn, as just a .png ending is taken off. An empty source leaves both names empty.
    EXPECT_EQ(at(0), "resourcesab/trees/oak.png oak");
    EXPECT_EQ(at(1), "resourcesab/a/b.pn b.pn");
    EXPECT_EQ(at(2), " ");
}

/// A map of 60 x 40 cells with 50 x 40 pixels, made of one picture.
class MapViewTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        make<SceneObject>("updates")->add<UpdateMgr>();
        const auto root = make<SceneObject>("map")->add<VyMapRoot>();
        const auto tile = make<SceneObject>("tile");
        const auto picture = make<SceneObject>("picture");
        picture->transform()->setParent(tile->transform(), false);
        picture->add<SpriteRenderer>();
        // This object is the pattern for both kinds of tiles, so it must not be seen or run
        // itself.
        tile->setActive(false);
        root->bgTile = root->objTile = tile;
        root->bg = root->transform();
        camera = make<SceneObject>("camera")->add<Camera>();
        camera->orthographicSize = 2;

        // These caches are static. Without this, a map read by an earlier test would be used in
        // place of the bytes packaged below.
        VyGameMapMgr::m_MapDataCache.clear();
        VyGameMapMgr::m_MapTileDataCache.clear();
        for (const std::string name : {"1", "2"}) {
            MapBytes file = MapBytes::map(60, 40, std::string(2400, '\1'), 1);
            file.put(1).text("t.tsx").put(1u).put(0).put(0.0f).put(0.0f);
            package("resourcesab/mapdata/" + name + ".bytes", {{name + ".bytes", file}});
        }
        package("resourcesab/mapdata/3.bytes", {{"3.bytes", "broken"}});
        MapBytes set;
        // Tile 0 of a set whose first gid is 1 has gid 1, the one that fills the backgrounds of
        // maps 1 and 2.
        set.put(0).put(u16{50}).put(u16{40}).put(1).put(0u).put(u16{50}).put(u16{40}).text("pic.png").text("leaf");
        package("resourcesab/maptile/t.bytes", {{"t.bytes", set}});
        packageAtlas("pic");
    }
    void packageAtlas(const std::string& name) {
        package("resourcesab/" + name + ".png",
                {{name + ".png", pngOf(50, 40)},
                 {name + ".atlas.json",
                  R"({"picture": ")" + name + R"(.png", "sprites": {"leaf": {"rect": [0, 0, 50, 40]}}})"}});
    }
    /// As a tile does; true when the picture comes.
    static bool ask(const std::string& atlas) {
        // InitData works out the bundle and picture names from the source, so it has to come
        // before Load.
        const auto look = make<MapTileObject>();
        look->source = atlas + ".png";
        look->sprite = "leaf";
        look->InitData();
        // The callback holds its own share of the answer. The optional tells "no answer yet" from
        // the answer false, which comes when there is no sprite.
        const auto answer = std::make_shared<std::optional<bool>>();
        TextureCollet::Load(look, [=](const Ref<Sprite>& sprite) { *answer = static_cast<bool>(sprite); });
        waitFor([&] { return answer->has_value(); });
        return answer->value();
    }
    void TearDown() override {
        // The manager is cleared while the patches and the bundles of the test are still there.
        maps->OnClear();
        dropAllPatches();
        BundlesTest::TearDown();
    }
    void open(u32 id) {
        const auto row = make<MapInfo>();
        row->mapID = row->mapFileID = id;
        maps->MapChange(row, camera, [this, id] { opened += std::to_string(id); });
    }
    static std::vector<Ref<VyMapTile>> tiles() {
        std::vector<Ref<VyMapTile>> all;
        // Passing true takes in inactive objects as well, so tiles waiting to be used again are
        // counted too.
        for (const auto& root : theScenes().roots())
            for (const auto& tile : root->getInChildren<VyMapTile>(true)) all.push_back(tile);
        return all;
    }
    /// The cells whose picture can be seen.
    static std::vector<GridIndex> shown() {
        std::vector<GridIndex> cells;
        for (const auto& tile : tiles())
            if (tile->IsOnUse && tile->t2dHash && tile->grid) cells.push_back(*tile->grid);
        return cells;
    }

    Ref<VyGameMapMgr> maps = VyGameMapMgr::Instance();
    Ref<Camera> camera;
    std::string opened;
};

TEST_F(MapViewTest, TheNewestMapOpensAlsoAfterABrokenOne) {
    // Holds all three changes back until the preload counts as finished, so that the broken map
    // and two good ones are waiting together.
    maps->onPreLoadFinish = false;
    open(3);
    open(1);
    open(2);
    frames(3);
    maps->onPreLoadFinish = true;
    frames(20);
    EXPECT_EQ(opened, "2");
    // A map that can't be read must end the loading state and must not stay in the cache, or the
    // next change would be stuck with it.
    open(3);
    waitFor([&] { return !maps->M_bIsLoadingMap; });
    EXPECT_FALSE(VyGameMapMgr::m_MapDataCache.has(3));
    open(1);
    waitFor([&] { return opened == "21"; });
}

TEST_F(MapViewTest, TilesFollowTheCamera) {
    open(1);
    waitFor([&] { return shown().size() > 0; });
    // A cell is 0.5 x 0.4 units and its place is its middle: x = 3 * 0.5 + 0.25 = 1.75 and y = -(2
    // * 0.4 + 0.2) = -1.
    EXPECT_EQ(maps->Grid2Pos(3, 2, 0), Vector3(1.75f, -1, 0));
    EXPECT_EQ(maps->Pos2Grid(Vector3(1.75f, -1, 0)), GridIndex(3, 2));
    // Less than a cell outside the corner still counts as outside; rounding towards zero would
    // make this point cell (0, 0).
    EXPECT_EQ(maps->Pos2Grid(Vector3(-0.2f, 0.3f, 0)), GridIndex());

    // The corner of the map, then the opposite one: the last row and column stay empty.
    EXPECT_THAT(shown(), testing::Contains(GridIndex(0, 0)));
    const std::size_t before = tiles().size();
    camera->transform()->localPosition = {30, -16, -10};
    // The tiles of the first corner are still shown right after the move, so waiting at once would
    // end before anything has changed.
    frames(3);
    waitFor([&] { return shown().size() > 0; });
    EXPECT_THAT(shown(), testing::Contains(GridIndex(58, 38)));
    EXPECT_THAT(shown(), testing::Each(testing::Truly([](GridIndex c) { return c.xIndex < 59 && c.yIndex < 39; })));
    // The view has moved by the whole map, yet the tiles may at most double: those out of sight
    // have to be used again.
    EXPECT_LE(tiles().size(), before * 2);
    maps->OnClear();
    EXPECT_TRUE(shown().empty());
}

TEST_F(MapViewTest, WhatHangsOverTheCornerIsSeenFromTheStart) {
    MapBytes file = MapBytes::map(60, 40, std::string(2400, '\1'), 1);
    file.put(1).text("t.tsx").put(1u);
    // The object covers columns and rows -1 to 0, so cell (0, 0) is the only part of it within the
    // map.
    file.put(1).text("TopLayer").put(u16{40}).put(u16{50}).put(0.0f).put(0.0f).put(1u).put(u8{0}).bound(-1, 0, -1, 0);
    package("resourcesab/mapdata/4.bytes", {{"4.bytes", file.put(0.0f).put(0.0f)}});
    open(4);
    waitFor([&] { return shown().size() > 0; });
    EXPECT_TRUE(std::ranges::any_of(tiles(), [](const auto& tile) { return tile->IsOnUse && tile->bound; }));
}

TEST_F(MapViewTest, AnObjectWithoutAPlaceAndALayerThatIsntThereDoNoHarm) {
    // With gid 0 the background has no pictures, so what appears can only be the object's.
    MapBytes file = MapBytes::map(60, 40, std::string(2400, '\1'), 0);
    file.put(1).text("t.tsx").put(1u);
    // The place is 1e30 and NAN, which no cell can be worked out from; the bound still says where
    // the object belongs.
    file.put(1).text("TopLayer").put(u16{40}).put(u16{50}).put(1e30f).put(NAN).put(1u).put(u8{0}).bound(1, 2, 1, 2);
    package("resourcesab/mapdata/5.bytes", {{"5.bytes", file.put(0.0f).put(0.0f)}});
    open(5);
    waitFor(
        [&] { return std::ranges::any_of(tiles(), [](const auto& tile) { return tile->bound && tile->t2dHash; }); });

    std::string logged;
    const LogSinkHandle log([&](LogLevel, const std::string& line) { logged += line; });
    // The map has no middle layer, so this passes null. The call has to log the cell and two zeros
    // and return.
    maps->CreateMapTile(maps->CurMapData->mids, 1, 2, EmMapLayer::MID);
    EXPECT_EQ(logged, "1------2======逻辑有问题======0----0");
}

TEST_F(MapViewTest, ZonesAreOutlinedWithinTheMap) {
    package("resourcesab/templates/scenetemplate/maptemplate/safe.template", {{"safe.template.json", "{}"}});
    VyMapManager::Instance()->m_CurMapInfo = nullptr;
    const auto zones = make<SceneObject>("zones")->add<VyMapSafe>();
    const auto marks = [&](u32 width, u32 height, int count, Bound zone) {
        const auto map = make<MapData>();
        map->width = width;
        map->height = height;
        for (int i = 0; i < count; ++i) map->boundSafe.add(zone);
        zones->Set(0, map);
        load();
        return zones->transform()->childCount();
    };
    Bound corner, all;
    // Columns -1 and row 40 are outside, so the left and lower edges aren't drawn. The upper edge
    // has columns 0 to 4 of row 38, the right one adds row 39 of column 4: 5 + 1 = 6 marks.
    corner.Refresh(-1, 4, 38, 40);
    EXPECT_EQ(marks(60, 40, 1, corner), 6);
    // 255 zones of 32767 cells would be 8355585 marks, and a single one is above the limit
    // already.
    all.Refresh(0, 32766, 0, 0);
    EXPECT_LE(marks(32767, 1, 255, all), 20000);  // a small file can ask for millions
}

/// The steps of a change run into each other when everything is there already.
TEST_F(MapViewTest, AFailingScriptLeavesTheMapItsGates) {
    package("resourcesab/templates/scenetemplate/maptemplate/maptrans.template", {{"MapTrans.template.json", "{}"}});
    const auto home = make<MapInfo>();
    home->mapID = 1001;
    home->mapFileID = 1;
    home->mapTrans = List<Ref<MapTrans>>{make<MapTrans>()};
    // The second round finds the map in the cache. The gates must be made although the callback
    // throws, and there must be one again, not two.
    for (int i = 0; i < 2; ++i) {
        maps->OnClear();
        maps->MapChange(home, camera, [] { throw Error("a script's"); });
        waitFor([&] { return maps->isInitOK; });
        load();
        EXPECT_EQ(maps->lstMapTrans.size(), 1);
    }
}

TEST_F(MapViewTest, OnlyTheNewestMapTellsOfItsDownloadButEachOfItsEnd) {
    VyGameMapMgr::OnProgress progress;
    Callback<void(bool)> finished;
    // Keeps the two callbacks instead of downloading, so the test decides when progress and the
    // end are reported.
    replace<&UpdateMgr::AddMapResToDownloadList>(
        Callback<void(List<std::string>, VyGameMapMgr::OnProgress, Callback<void(bool)>)>(
            [&](const List<std::string>&, const VyGameMapMgr::OnProgress& p, const Callback<void(bool)>& f) {
                progress = p;
                finished = f;
            }));
    std::string log;
    const Messenger::CallbackLua told = [&](const Value& map, const Value& received, const Value& total) {
        log += std::to_string(map.as<Ref<MapInfo>>()->mapID) + ": " + received.wording() + "/" + total.wording() + " ";
    };
    const auto bus = Messenger::Instance();
    bus->AddEventListener(MessageEventType::strMapPreloadProcessForLua2, told);
    open(1);
    waitFor([&] { return static_cast<bool>(finished); });
    progress(2, 9, 0, 0);
    // Both callbacks of map 1 are taken aside, as opening map 2 may overwrite the variables.
    const auto olderProgress = progress;
    const auto olderEnd = std::exchange(finished, {});
    open(2);
    olderProgress(5, 9, 0, 0);
    // The end of the older download is still told, as 0/1, but its map must not open any more. The
    // progress of 5/9 before it leaves no trace.
    olderEnd(true);
    EXPECT_EQ(log, "1: 2/9 1: 0/1 ");
    EXPECT_EQ(opened, "");
    // The listener writes to a local variable, and the bus lives on after the test.
    bus->RemoveEventListener(MessageEventType::strMapPreloadProcessForLua2, told);
}

TEST_F(MapViewTest, AnUnknownMapDoesntKeepThePlayerFromTheLastOne) {
    camera->object()->add<VyCameraCtrl>();
    // Larger than the size the controller gives the camera. The last check shows that the field
    // wasn't measured with this 5.
    camera->orthographicSize = 5;
    bool isChanging = false;
    // No scene is changed: from the first ChangeScene on, IsChanging answers true, as it would
    // during a real change.
    replace<&VySceneManager::IsChanging>(Callback<bool()>([&] { return isChanging; }));
    replace<static_cast<void (VySceneManager::*)(const Ref<Class>&, const Ref<MapInfo>&, EnumLoadType, int, bool)>(
        &VySceneManager::ChangeScene)>(Callback<void(Ref<Class>)>([&](const Ref<Class>&) { isChanging = true; }));
    const auto row = make<MapInfo>();
    row->mapID = row->mapFileID = 1;
    replace<&VyMapManager::GetMapInfoByID>(
        Callback<Ref<MapInfo>(u32)>([&](u32 id) { return id == 1 ? row : nullptr; }));
    replace<&VyMapManager::OnMapLoadOK>(Callback<void()>([this] { opened += "there"; }));
    replace<&TipManager::ShowTip>(Callback<void(std::string)>([this](const std::string&) { opened += "tip "; }));
    VyMapManager::Instance()->MapChange(1);
    VyMapManager::Instance()->MapChange(99);
    waitFor([&] { return shown().size() > 0; });
    // Map 99 has no row and brings just the tip; map 1, asked for before it, still arrives.
    EXPECT_EQ(opened, "tip there");
    // Even the first time the view has no more tiles than the camera will need.
    EXPECT_EQ(static_cast<int>(tiles().size()), maps->meet.width * maps->meet.height);
    EXPECT_LT(maps->fieldHeight, 3);
}

TEST_F(MapViewTest, TheMapChangesAlsoWhenItsObserversOrThePictureOfTheLastOneFail) {
    std::string log;
    // The picture of the old map and both kinds of observers throw. MapChange has to get past each
    // of them and reach MapChange2, whose id is the last thing logged.
    replace<&VyGameMapMgr::CaptureCurMap>(Callback<void()>([] { throw Error("too wide"); }));
    replace<&VyMessageNotify::Notify>(Callback<void()>([] { throw Error("a script's"); }));
    replace<static_cast<void (DataLua::*)(const std::string&, const Value&)>(&DataLua::Notify)>(
        Callback<void(std::string)>([&](const std::string& key) {
            log += key + " ";
            throw Error("a script's");
        }));
    replace<&VyMapManager::MapChange2>(Callback<void(u32)>([&](u32 id) { log += std::to_string(id); }));
    VyMapManager::Instance()->MapChange(1);
    EXPECT_EQ(log, "VyMessageTypeMapChange 1");
}

/// What the home map shows stays loaded for ever.
TEST_F(MapViewTest, ThePicturesOfHomeAreKeptButThoseThatFailedAreTriedAgain) {
    EXPECT_TRUE(ask("pic"));
    EXPECT_FALSE(ask("late"));
    // Marks what is loaded as sampled, which lets "pic" outlast the clearing below. The failed
    // "late" must not be kept, or it could never be loaded.
    TextureCollet::OnSample();
    maps->OnClear();  // the next map
    packageAtlas("late");
    const auto all = TextureCollet::GetTextureColletCache();
    EXPECT_TRUE(all.has("resourcesab/pic.png"));
    EXPECT_TRUE(ask("late"));
    // The marks are taken off, or these pictures would stay in the static cache through the
    // following tests.
    for (const auto& [name, entry] : all) entry->isSampled = false;
}

TEST_F(MapViewTest, PicturesThatCouldNotBeHadComeLater) {
    // The bundle is missing when the map opens. The map has to open all the same, just without
    // pictures.
    std::filesystem::remove(Utility::GetStreamingAssetsABPath() + "resourcesab/pic.png_1");
    open(1);
    waitFor([&] { return !opened.empty(); });
    EXPECT_FALSE(ask("pic"));
    EXPECT_EQ(shown().size(), 0u);
    packageAtlas("pic");
    // The map isn't opened a second time: its tiles have to ask for the picture again by
    // themselves as time passes.
    frames(3, 1);
    waitFor([&] { return shown().size() > 0; });
}

TEST_F(MapViewTest, OverTheBudgetOnlyPicturesThatAreShownStay) {
    open(1);
    waitFor([&] { return shown().size() > 0; });
    const auto all = TextureCollet::GetTextureColletCache();
    packageAtlas("unseen");
    packageAtlas("last");
    // The test needs only a budget somewhere between these two. A picture counts as width times
    // height, 2000 here.
    constexpr i64 leastBudget = 100 << 20, mostBudget = 200 << 20, one = 50 * 40;
    // Loading "unseen" brings the total to one below the lower bound, so both pictures stay.
    TextureCollet::MemoryTotal = leastBudget - one - 1;
    EXPECT_TRUE(ask("unseen"));
    EXPECT_EQ(all.size(), 2);
    // Loading "last" brings the total to the upper bound. "unseen" and "last" are on no tile and
    // go, which takes 2 * 2000 off; "last" has still been handed to its asker.
    TextureCollet::MemoryTotal = mostBudget - one;
    EXPECT_TRUE(ask("last"));
    EXPECT_EQ(all.size(), 1);
    EXPECT_TRUE(all.has("resourcesab/pic.png"));
    EXPECT_EQ(TextureCollet::MemoryTotal, mostBudget - 2 * one);
    // Sets the total to what "pic" alone counts for, as it is the one picture left.
    TextureCollet::MemoryTotal = one;
    EXPECT_TRUE(ask("unseen"));  // loaded again
}

TEST_F(MapViewTest, ScriptsFollowAChangeStepByStepAndMarkItsTiles) {
    const auto scripts = make<ScriptEnvironment>();
    // `own` is declared before patch is called so that the new function can reach the replaced
    // one. steps and updates are globals because the second script reads them; a "?" in steps
    // would mean that isInitOK was already set.
    scripts->run(R"(
        steps, updates = '', 0
        for _, step in ipairs{'InitData', 'OnPreDownLoadMapResOK', 'OnPreDownLoadMapResOKInner'} do
            local own
            own = patch(VyGameMapMgr, step, function(self)
                steps = steps .. step .. (self.isInitOK and '? ' or ' ')
                own(self)
            end)
        end
        patch(VyGameMapMgr, 'update', function() updates = updates + 1 end)
        patch(VyMapTile, 'SetTileInfo', function(tile, layer, i, j)
            local maps = VyGameMapMgr.Instance
            maps.m_OperMode, maps.isTextEditor, maps.m_VyMapTileCache = VyGameMapMgr.emOperMode.emSample, true, tile
            maps[i == 0 and 'm_RecorderList' or 'm_RecorderList_2']:Add(tile)
            tile.strInfo, tile.debugLog = i, j
        end)
    )",
                 "test");
    open(1);
    waitFor([&] { return shown().size() > 0; });
    // Lists count from 0, so [1] is the second tile recorded with i = 0, the one with j = 1. The
    // numbers given to strInfo and debugLog come back as texts, and a tile gives the same property
    // block each time, but not that of another tile.
    scripts->run(R"(
        assert(steps == 'InitData OnPreDownLoadMapResOK OnPreDownLoadMapResOKInner ' and updates > 0, steps)
        local maps = VyGameMapMgr.Instance
        local tile = maps.m_RecorderList[1]
        assert(maps.m_OperMode == 3 and tile.strInfo == '0' and tile.debugLog == '1')
        assert(tile.matPropertyBlock == tile.matPropertyBlock)
        assert(tile.matPropertyBlock ~= maps.m_RecorderList_2[0].matPropertyBlock)
    )",
                 "test");
    scripts->close();
}

TEST_F(MapViewTest, TheSignsOfStallsGoWithTheirMap) {
    const auto stalls = make<SceneObject>("stalls");
    const auto sign = make<SceneObject>("sign")->add<SpriteRenderer>();
    // The sign has to hang below the object before VyMapSell is added, as adding it is what hides
    // the signs found there.
    sign->transform()->setParent(stalls->transform(), false);
    stalls->add<VyMapSell>();
    EXPECT_FALSE(sign->isEnabled());
    sign->setEnabled(true);
    maps->OnClear();
    EXPECT_FALSE(sign->isEnabled());
}

TEST_F(MapViewTest, TheCameraNeverSeesOutside) {
    open(1);
    waitFor([&] { return opened == "1"; });
    const auto follower = camera->object()->add<VyCameraCtrl>();
    const auto player = make<SceneObject>("player")->transform();
    follower->SetTarget(player);
    follower->InitBounds();
    float across = 0;
    // Somebody zooms, and makes the window wider, while the player walks.
    for (const auto& [width, zoom] : {std::pair{200, 1.5f}, {300, 1.02f}, {200, 1.02f}}) {
        theWindow().resize(width, 100);
        PlayerPreference::Instance()->set_ViewScaleValue(zoom);
        // One place beyond the first corner, the middle of the 30 x 16 map, and one beyond the
        // opposite corner; only in the middle is the camera away from the border.
        for (const auto& [x, y] : {std::pair{-5.0f, 5.0f}, {15.0f, -8.0f}, {40.0f, -40.0f}}) {
            player->localPosition = {x, y, 0};
            frames(5);
            const float up = camera->orthographicSize;
            across = up * static_cast<float>(width) / 100;
            const Vector3 at = camera->transform()->position();
            EXPECT_FLOAT_EQ(up, 2.5f * zoom);
            EXPECT_GE(at.x - across, -0.001f);
            EXPECT_LE(at.x + across, 30);
            EXPECT_LE(at.y + up, 0.001f);
            EXPECT_GE(at.y - up, -16);
            EXPECT_EQ(follower->IsNearBorder(), x != 15);
        }
    }
    // Here across is 2.55 * 2 = 5.1, so the camera stops at 24.39 and sees up to 29.49. That is
    // just short of 29.5, where the empty last column begins.
    EXPECT_NEAR(camera->transform()->position().x, 30 + 0.25f - 0.76f - across, 0.001);
    follower->DoLockOrNot(true);
    // The player goes back to the middle, but the locked camera must stay at the border, even when
    // told to warp.
    player->localPosition = {15, -8, 0};
    follower->WarpPos();
    EXPECT_TRUE(follower->IsNearBorder());
}

}  // namespace
