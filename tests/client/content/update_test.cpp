/*
 * Checks how content is brought up to date before the login, from the reading of the binary tables
 * to the progress texts. Tables are built byte by byte and published on a test server; the update
 * runs as a routine while the tests wait for it frame by frame. What the player would see or be
 * asked is collected in one log, with a number for each kind of event, and asked() counts the
 * requests for a file. Most tests compare these two, so the order of entries in the log matters as
 * much as their text.
 */
#include "tests/support/update_test.hpp"
#include <gmock/gmock.h>
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/download/download_mgr.hpp"
#include "client/content/update/bundle_tables.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/content/update/update_ui_mgr.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "engine/core/files.hpp"
#include "engine/core/wire.hpp"
#include "engine/script/environment.hpp"

namespace {

using std::filesystem::exists;
using testing::HasSubstr;

// One row of a bundle table. The order of the members serves the short braces in the tests, not
// the file: tableOf writes the path type ahead of the needed files.
struct Line {
    std::string name, file;
    i64 size = 0;
    List<std::string> needs = {};
    u8 pathType = 0;
};
/// A table file.
std::string tableOf(const std::vector<Line>& lines, const std::string& magic = "BNDT", u16 version = 1) {
    // The head is the magic, two 16 bit numbers of which the first is the version, and the number
    // of rows as 32 bits. Rows follow without padding, and the reader must end exactly behind the
    // last one.
    Bytes table = magic;
    Wire<u16>::write(table, version);
    Wire<u16>::write(table, 7);
    Wire<u32>::write(table, static_cast<u32>(lines.size()));
    for (const Line& line : lines) {
        Wire<Blob>::write(table, line.name);
        Wire<Blob>::write(table, line.file);
        Wire<i64>::write(table, line.size);
        Wire<u8>::write(table, line.pathType);
        Wire<u32>::write(table, static_cast<u32>(line.needs.size()));
        for (const std::string& need : line.needs) Wire<Blob>::write(table, need);
    }
    return table;
}
// The map table has the same idea with a 32 bit version and nothing but names in its rows.
std::string mapTableOf(const std::vector<std::string>& maps) {
    Bytes table = "MAPR";
    Wire<u32>::write(table, 1);
    Wire<u32>::write(table, static_cast<u32>(maps.size()));
    for (const std::string& map : maps) Wire<Blob>::write(table, map);
    return table;
}

TEST(BundleTablesTest, AreReadOrRefused) {
    const std::string whole = tableOf({{"a/b.package", "a/b.package_1", 5, {"c_2", "d_3"}, 1}, {"c", "c_2"}});
    const BundleTable table = readBundleTable(whole);
    EXPECT_EQ(table.size(), 2);
    EXPECT_EQ(table["a/b.package"]->abNameWithHash, "a/b.package_1");
    EXPECT_EQ(table["a/b.package"]->fs, 5);
    EXPECT_EQ(table["a/b.package"]->pathType, 1);
    EXPECT_EQ(table["a/b.package"]->de[1], "d_3");
    EXPECT_TRUE(readBundleTable(tableOf({})).empty());

    // Cuts the table at every length from 0 to one byte short. No cut may pass for a shorter
    // table, nor be read beyond its end.
    for (std::size_t size = 0; size < whole.size(); ++size) EXPECT_THROW(readBundleTable(whole.substr(0, size)), Error);
    // Besides wrong heads and a byte too many, these are names given twice, file names that are
    // empty, too long or lead out of the folder (also among the needed files), and sizes below 0
    // or absurdly large. The last two claim billions of rows with none behind them. Their length
    // of 12 is given because the text would otherwise end at its first zero byte.
    for (const std::string& bad :
         {whole + "x", tableOf({}, "MAPR"), tableOf({}, "BNDT", 2), tableOf({{"a", "1"}, {"a", "2"}}),
          tableOf({{"a", "../1"}}), tableOf({{"a", std::string(256, 'x')}}), tableOf({{"a", "/etc/1"}}),
          tableOf({{"a", ""}}), tableOf({{"a", "1", -1}}), tableOf({{"a", "1", i64(1) << 62}}),
          tableOf({{"a", "1", 0, {"b/../../1"}}}), std::string("BNDT\1\0\0\0\xFF\xFF\xFF\x7F", 12),
          std::string("BNDT\1\0\0\0\xFF\xFF\xFF\xFF", 12)})
        EXPECT_THROW(readBundleTable(bad), Error);

    EXPECT_EQ(readMapTable(mapTableOf({"resourcesab/mapfile/1", "x"}))[0], "resourcesab/mapfile/1");
    // The last one keeps the 12 bytes of the head and loses part of its only name.
    for (const std::string& bad : {tableOf({}), mapTableOf({"x"}) + "x", mapTableOf({"x"}).substr(0, 14)})
        EXPECT_THROW(readMapTable(bad), Error);
}

class ResourceUpdateTest : public UpdateTest {
protected:
    // Only starts the routine. Its results come in later frames, so a waitFor has to follow.
    void begin() { updates->object()->startRoutine(updates->BeginUpdate()); }
    void publishTable(const std::vector<Line>& lines) { publish("windows.bin", tableOf(lines)); }
};

// Every row of the table is a different case: packaged with the program, already in the cache, to
// be fetched, missing on the server, answered with a wrong page, and one whose ending keeps it
// from being fetched in advance.
TEST_F(ResourceUpdateTest, FetchesWhatIsMissingAndGoesOn) {
    writeFile(folder / "packaged/windows/windows.bin", tableOf({{"ui", "ui_1"}}));
    writeFile(cached("old_1"), "old");
    publish("maps/new_1", "map");
    const std::string tables = std::string(UtilityConfig::csvDataBundleName) + "_1";
    // A page from some network in between instead of the file. It doesn't have the 6 bytes that
    // the table promises, so it must not be kept.
    publish(tables, "<html>Log in to our network first.");
    publishTable({{"ui", "ui_1", 9},
                  {"old", "old_1", 9},
                  {"new", "maps/new_1", 3},
                  {"gone", "gone_1", 4},
                  {UtilityConfig::csvDataBundleName, tables, 6},
                  {"rare", "rare_1.DownLoad", 9}});
    EXPECT_TRUE(updates->IsNewGame());
    begin();
    waitFor([&] { return ends("login ") || confirm; });
    // Two rounds of progress and then the question whether to download again. The login must not
    // come before the answer, and the game still counts as new.
    ASSERT_THAT(log, testing::MatchesRegex("15 5:.*5:.*box:下载文件出错,是否重新下载\\? "));
    EXPECT_TRUE(updates->IsNewGame());
    // The right file has to be there before confirm starts the next round.
    publish(tables, "tables");
    confirm();
    waitFor([&] { return ends("login "); });  // the other one is missing for good
    EXPECT_EQ(readFile(cached("maps/new_1")) + readFile(cached(tables)), "maptables");
    // The second round asks only for what the first didn't get.
    EXPECT_EQ(asked("maps/new_1"), 1);
    EXPECT_EQ(asked("ui_1") + asked("old_1") + asked("rare_1.DownLoad"), 0);
    EXPECT_TRUE(ends(" 10 login ")) << log;
    EXPECT_THAT(log, HasSubstr("5:游戏更新中，请不要关闭游戏界面(0.00M/0.00M  0.00KB/S)|"));
    EXPECT_FALSE(updates->IsNewGame());
    // Type 0 stays with what is packaged, type 1 means the cache. The rare one gets 1 although it
    // isn't there yet.
    for (const auto& [name, pathType] : std::map<std::string, int>{{"ui", 0}, {"old", 1}, {"rare", 1}})
        EXPECT_EQ(bundles->GetAssetBundleInfo(name)->pathType, pathType) << name;

    log.clear();
    updates->OnDownLoadStepOK();  // again from the login screens
    EXPECT_EQ(log, "10 login ");
}

// A plain file lies where the folder should be, so nothing can be saved under it.
TEST_F(ResourceUpdateTest, SaysWhenNothingCanBeWritten) {
    writeFile(folder / "persistent", "no folder");
    publish("a", "a");
    // With a file to fetch, the message is the end and no login follows. With an empty table the
    // message comes as well, but the player may go on.
    for (const auto& [table, end] : {std::pair(tableOf({{"a", "a", 1}}), ""), {tableOf({}), "10 login "}}) {
        publish("windows.bin", table);
        log.clear();
        begin();
        waitFor([&] { return ends("login ") || log.find("box:") != log.npos; });
        EXPECT_THAT(log, testing::EndsWith(std::string("box:无法保存文件，请检查存储空间和写入权限。 ") + end));
    }
}

// One megabyte exactly is asked about, one byte less is fetched without a question.
TEST_F(ResourceUpdateTest, AsksBeforeAMegabyte) {
    publish("a", std::string(1'048'576, 'a'));
    publishTable({{"a", "a", 1'048'576}});
    begin();
    waitFor([&] { return ends("1:1.00 "); });
    // A download that wrongly began before the answer would get the time to show up here.
    frames(5);
    EXPECT_EQ(asked("a"), 0);
    // A double tap must not start the download twice, which the counts of requests and logins
    // below would show.
    for (int tap = 0; tap < 2; ++tap) tell(DataUpdate::EventType::BeginDownload);
    waitFor([&] { return ends("login "); });
    frames(5);
    EXPECT_EQ(asked("a"), 1);
    // The first "login " is also the last thing in the log, so there was only one. The 6 is the
    // length of that text.
    EXPECT_EQ(log.find("login "), log.size() - 6) << log;

    // Without this the copy in the cache would do, and the smaller file would never be asked for.
    std::filesystem::remove(cached("a"));
    publish("a", std::string(1'048'575, 'a'));
    publishTable({{"a", "a", 1'048'575}});
    begin();
    waitFor([&] { return asked("a") == 2; });
    waitFor([&] { return ends("login "); });
}

TEST_F(ResourceUpdateTest, FilesThatMayFollowComeAtOnceOrBehindTheLogin) {
    using enum DataUpdate::EventType;
    // The question needs mode "3", a new game and a file of some size. "a" is accepted and loaded
    // before the login, "b" is put off until behind it, and "c" is small enough to load without
    // asking. "d" and "e" each miss one condition: the login comes at once, and the file still
    // arrives.
    const struct {
        std::string file, mode;
        bool isNewGame;
        i64 size;
        std::optional<DataUpdate::EventType> answer;
        std::string told;
    } cases[] = {{"a", "3", true, 1 << 20, BeginDownload2, "11:1.00 12 5:.*\\|100 10 login "},
                 {"b", "3", true, 1 << 20, CancelDownload, "11:1.00 10 login 13 "},  // the update hears it first
                 {"c", "3", true, 5, {}, "5:.*\\|100 10 login "},
                 {"d", "3", false, 1 << 20, {}, "10 login "},
                 {"e", "1", true, 1 << 20, {}, "10 login "}};
    const std::string usual = SDKDataManager::Instance()->resourceMode;
    for (const auto& c : cases) {
        publish(c.file, std::string(static_cast<std::size_t>(c.size), 'x'));
        // Removing this file makes the game count as new again. "d" relies on the cases before it
        // having left it there, so the order of the cases matters.
        if (c.isNewGame) std::filesystem::remove(cached("download.txt"));
        SDKDataManager::Instance()->resourceMode = c.mode;
        const auto scripts = make<ScriptEnvironment>();  // only they fill the list
        scripts->setGlobal("updates", updates);
        scripts->run("updates.listToDownLoadBackGround = {'" + c.file + "'} updates.totalNeedDownloadNum2 = 1 " +
                         "updates.totalNeedDownBytes2 = " + std::to_string(c.size),
                     "test");
        scripts->close();
        log.clear();
        updates->OnDownLoadStepOK();
        if (c.answer) tell(*c.answer);
        // Waits for both, because the file may come after the login.
        waitFor([&] { return log.find("login ") != log.npos && exists(cached(c.file)); });
        EXPECT_THAT(log, testing::MatchesRegex(c.told)) << c.file;
        EXPECT_EQ(asked(c.file), 1);
    }
    SDKDataManager::Instance()->resourceMode = usual;
}

// The table has its magic and nothing else. It is refused like a failed download: the player is
// asked, and the table itself is requested a second time.
TEST_F(ResourceUpdateTest, ABrokenTableIsAskedForAgain) {
    publish("windows.bin", "BNDT");
    begin();
    waitFor([&] { return ends("box:下载文件出错,是否重新下载? "); });
    publishTable({});
    confirm();
    waitFor([&] { return ends("login "); });
    EXPECT_EQ(asked("windows.bin"), 2);
}

// First the decision for single names, then a whole update that gets its list of maps from the
// server.
TEST_F(ResourceUpdateTest, LeavesOutWhatIsFetchedWhenNeeded) {
    const std::string monster = "resourcesab/android/monster1", map = "resourcesab/MapFile/12", other = "ui";
    // The list's entry is wanted to fit the map although the map has capitals and a 2 at its end:
    // case is ignored, and the beginning is enough.
    const UpdateMgr::Maps maps = List<std::string>{"resourcesab/mapfile/1"}, others = List<std::string>{"x"};
    const struct {
        std::string mode, name;
        UpdateMgr::Maps maps;
        bool wanted;
    } cases[] = {
        {"0", monster, others, true}, {"0", map, others, true},  {"1", monster, {}, false},  {"1", map, {}, true},
        {"1", map, maps, true},       {"1", map, others, false}, {"1", other, others, true}, {"2", monster, {}, false},
    };
    for (const auto& c : cases) {
        SDKDataManager::Instance()->fenbushiMode = c.mode;
        EXPECT_EQ(updates->IsDownLoadTable(c.name, c.maps), c.wanted) << c.mode << c.name;
    }
    SDKDataManager::Instance()->fenbushiMode = "1";
    // Both maps are in the bundle table, but only the first is in the map table, so the second is
    // left for later.
    publish("mapResTable.bin", mapTableOf({"resourcesab/mapfile/1"}));
    publish("1", "map");
    publishTable({{"resourcesab/mapfile/1", "1", 3}, {"resourcesab/mapfile/2", "2"}});
    begin();
    waitFor([&] { return ends("login "); });
    EXPECT_EQ(asked("1"), 1);
    EXPECT_EQ(asked("2"), 0);
}

// Two maps ask for files at the same time and share one of them. Each must be told its own sums
// and its own end.
TEST_F(ResourceUpdateTest, EachMapHearsOfItsOwnFiles) {
    publish("b", "bb");
    publish("c", "ccc");
    writeFile(cached("here"), "");
    // "a" is in the table but never published. "here" lies in the cache, if empty, and "ui" counts
    // as packaged, so neither has to be fetched.
    bundles->SetDicBundleInfo(readBundleTable(tableOf({{"a", "a", 1, {}, 1},
                                                       {"b", "b", 2, {}, 1},
                                                       {"c", "c", 3, {}, 1},
                                                       {"here", "here", 9, {}, 1},
                                                       {"ui", "ui", 9}})));
    const auto request = [&](const std::string& map, const List<std::string>& names) {
        updates->AddMapResToDownloadList(
            names,
            [=, this](i64 received, i64 total, float, int kind) {
                log += map + std::to_string(received) + "/" + std::to_string(total) + "," + std::to_string(kind) + " ";
            },
            [=, this](bool) { log += map + "! "; });
    };
    // Nothing is left to fetch, and the unknown name is skipped. The end is therefore reported at
    // once, within the call.
    request("x", {"here", "ui", "unknown"});
    EXPECT_EQ(log, "x! ");
    request("x", {"A", "b"});
    request("y", {"b", "c"});
    // The search for x begins at 3 to step over the "x! " of the first request.
    waitFor([&] { return log.find("y! ") != log.npos && log.find("x! ", 3) != log.npos; });
    frames(5);
    // The missing file is tried four times before it is given up, while "b" is fetched once for
    // both maps.
    EXPECT_EQ(asked("a"), 4);
    EXPECT_EQ(asked("b"), 1);
    // x waits for 1 + 2 bytes and gets the 2 of "b"; y gets all of its 2 + 3.
    EXPECT_THAT(log, HasSubstr("x2/3,2 x! "));  // what couldn't be had ends it, too
    EXPECT_THAT(log, HasSubstr("y5/5,2 y! "));
    EXPECT_EQ(std::ranges::count(log, '!'), 3);
}

TEST_F(ResourceUpdateTest, TellsHowFastItIs) {
    const auto texts = updates->object()->get<ResourceOrCodeUpdateUIMgr>();
    const i64 megabyte = 1 << 20;
    // A total of 0 must give 0 percent and not a division by zero.
    texts->OnResourceProcessUpdate(0, 0, 0, 2);
    EXPECT_THAT(log, HasSubstr("14:")) << log;
    EXPECT_TRUE(ends("(0.00M/0.00M  0.00KB/S)|0 ")) << log;
    // Half a megabyte in 2 seconds is 256 KB per second.
    texts->OnResourceProcessUpdate(megabyte / 2, 3000 * megabyte, 2, 1);
    EXPECT_TRUE(ends("(0.50M/3,000.00M  256.00KB/S)|0 ")) << log;
    // Sums and percent follow at once, 2000 of 3000 being 66 when cut off, but the speed stands
    // still for these six calls. The seventh shows the new one, now in megabytes. This keeps the
    // number from flickering.
    for (int i = 0; i < 6; ++i) texts->OnResourceProcessUpdate(2000 * megabyte, 3000 * megabyte, 1, 1);
    EXPECT_TRUE(ends("(2,000.00M/3,000.00M  256.00KB/S)|66 ")) << log;
    texts->OnResourceProcessUpdate(2000 * megabyte, 3000 * megabyte, 1, 1);
    EXPECT_TRUE(ends("  2,000.00M/S)|66 ")) << log;
}

// Without the packaged table there is an error box; with it the main scene follows directly, and
// the server is never asked for a table.
TEST_F(ResourceUpdateTest, LocalContentNeedsNoNetwork) {
    ResourceLoader::Get()->LOCAL_RES = true;
    updates->GetLocalSetting();
    EXPECT_THAT(log, HasSubstr("box:获取本地bin文件出错:"));
    writeFile(folder / "packaged/windows/windows.bin", tableOf({{"ui", "ui_1"}}));
    log.clear();
    updates->GetLocalSetting();
    EXPECT_EQ(log, "10 MainScene1 ");
    EXPECT_TRUE(bundles->GetAssetBundleInfo("ui"));
    EXPECT_EQ(asked("windows.bin"), 0);
}

}  // namespace
