// What tables cost: a row, a large table, and all of them while the player looks at the loading screen.
#include <benchmark/benchmark.h>
#include <filesystem>
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/paths/utility.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/foundation/columns.hpp"
#include "engine/core/files.hpp"
#include "engine/device/device.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/scenes.hpp"
#include "measure.hpp"
#include "tests/support/zip.hpp"

namespace {

// The number is pasted into both the member and its title: NINE(1) gives a1 titled "a1" up to i1.
#define NINE(n)                       \
    FIELD(int, a##n, "a" #n);         \
    FIELD(int, b##n, "b" #n);         \
    FIELD(u32, c##n, "c" #n);         \
    FIELD(std::string, d##n, "d" #n); \
    FIELD(float, e##n, "e" #n);       \
    FIELD(int, f##n, "f" #n);         \
    FIELD(u8, g##n, "g" #n);          \
    FIELD(bool, h##n, "h" #n);        \
    FIELD(int, i##n, "i" #n);

// Eight groups of nine members and seven more make 79 columns.
struct WideRow : Object {
    CLASS(WideRow, Object);
    EACH(NINE, 1, 2, 3, 4, 5, 6, 7, 8)
    FIELD(int, xa, "xa");
    FIELD(int, xb, "xb");
    FIELD(int, xc, "xc");
    FIELD(int, xd, "xd");
    FIELD(int, xe, "xe");
    FIELD(int, xf, "xf");
    FIELD(int, xg, "xg");
};
DESCRIBE(WideRow) {}

// Titles and cells are gathered in one pass, so a cell has the same index as its title. The first
// letter of a member tells its type: d is a text, e a float, and 107 fits the rest, even a u8. The
// last seven start with x and so get 107, as they are all int.
void fillRowOf79Columns(benchmark::State& state) {
    List<std::string> titles;
    std::vector<std::string_view> cells;
    for (const Field& f : WideRow::classInfo().fields) {
        titles.add(f.title);
        cells.push_back(f.name[0] == 'd' ? "青铜长剑" : f.name[0] == 'e' ? "2.5" : "107");
    }
    // Built outside the loop: just the filling of a row from its cells is timed, together with the
    // sweep.
    const Columns columns(WideRow::classInfo(), titles);
    for (auto _ : state) {
        benchmark::DoNotOptimize(columns.row(cells));
        Object::sweep();
    }
}
BENCHMARK(fillRowOf79Columns);

/// Of an item 79 columns, some 400 bytes in each line.
std::string tableOf(const Class& row, int rows) {
    // `line` collects the cells of one row, each with a comma before it. Fields without a title
    // are no columns and are left out of both the header and the row.
    std::string text, line;
    for (const Field& f : row.fields) {
        if (!f.title) continue;
        text += (text.empty() ? "" : ",") + std::string(f.title);
        line += f.type->cpp == typeid(std::string) ? ",青铜长剑" : ",107";
    }
    // Cuts off the first four bytes, ",107", and puts the row's number there: ",107,107" becomes
    // "7,107" in row 7. So the first column must not be a text, or the cut would go through its
    // characters.
    for (int i = 1; i <= rows; ++i) text += "\r\n" + std::to_string(i) + line.substr(4);
    return text + "\r\n";
}

void openTableOf30000Rows(benchmark::State& state) {
    const auto file = make<LoadedRes>();
    const auto text = make<DataAsset>();
    text->bytes = tableOf(ItemBase::classInfo(), 30'000);
    file->obj = text;
    const auto tables = GameDBConfig::Instance();
    for (auto _ : state) {
        tables->LoadItemBase(file, {});
        // Dropping the table is not part of opening it, and each iteration has to start without
        // one.
        state.PauseTiming();
        tables->dicGameCsvData.clear();
        Object::sweep();
        state.ResumeTiming();
    }
}
BENCHMARK(openTableOf30000Rows)->Unit(benchmark::kMillisecond);

void firstLookUpOfARowOf79Columns(benchmark::State& state) {
    constexpr int rows = 5000;
    const std::string text = tableOf(ItemBase::classInfo(), rows);
    const auto tables = GameDBConfig::Instance();
    // Starts at the last row so that the first iteration builds the table. From then on ids run
    // from 1 to 5000, each looked up once, and then a new table with unread rows takes its place.
    int id = rows;
    for (auto _ : state) {
        if (id++ == rows) {
            state.PauseTiming();
            tables->dicGameCsvData.set(GameCsvDataType::ItemBase, GameDBConfig::ToGameCsvBaseData(text, true));
            Object::sweep();
            id = 1;
            state.ResumeTiming();
        }
        benchmark::DoNotOptimize(tables->GetItemBase(id));
    }
    tables->dicGameCsvData.clear();
}
BENCHMARK(firstLookUpOfARowOf79Columns);

/// 10 MB.
std::string looks() {
    // One object with 2000 looks of 20 moves each; ids run from 30000 to 31999.
    std::string text;
    for (int look = 0; look < 2000; ++look) {
        text += (look ? ",\"" : "{\"") + std::to_string(30'000 + look) + "\":{";
        for (int move = 0; move < 20; ++move)
            text +=
                (move ? ",\"" : "\"") + std::to_string(move) +
                R"(":{"atlas":["a"],"frames":["1","2","3","4","5","6","7","8"],"flipX":false,"layer":"0:1;1:2;2:1",)"
                R"("speed":1.25,"loop":true,"event":"","sound":"","shadow":"","offset":[0.5,0.25,0],"scale":[1,1,1]})";
        text += "}";
    }
    return text + "}";
}

void longestFrameWhileAllTablesLoad(benchmark::State& state) {
    thisIsTheMainThread();
    // Both folders of the device lead to a temporary one before Init() runs, so the benchmark
    // works on packages it writes itself.
    const auto folder = std::filesystem::temp_directory_path() / "vyclient-benchmark-tables";
    theDevice().persistentFolder = theDevice().packagedFolder = folder;
    ResourceManager::Utility::CACHE_PATH.clear();  // another benchmark's
    ResourceManager::Utility::STREAMINGASSETS_AB_PATH.clear();
    ResourceManager::Utility::Init();
    const auto content = make<SceneObject>("content");
    const auto loader = content->add<ResourceLoader>();
    const BundleTable bundles;
    // Enters a package in the bundle table and writes it as a zip, under the same name in both.
    const auto package = [&](const std::string& name, const TestFiles& files) {
        const auto info = make<AssetBundleInfo>();
        info->abNameWithHash = name;
        bundles.set(name, info);
        writeFile(ResourceManager::Utility::GetStreamingAssetsABPath() + name, zipOf(files, name));
    };
    package(UtilityConfig::csvDataBundleName,
            {{"mydb_item_base_tbl.csv", tableOf(ItemBase::classInfo(), 30'000)},
             {"mydb_effect_base_tbl.csv", tableOf(EffectBase::classInfo(), 10'000)},
             {"mydb_monster_tbl.csv", tableOf(VyGameData::MonsterInfo::classInfo(), 5000)},
             {"mydb_npcgen_tbl.csv", tableOf(VyGameData::NPCInfo::classInfo(), 5000)},
             {"mydb_questdata_tbl.csv", tableOf(TaskInfo::classInfo(), 5000)},
             {"mydb_magic_tbl.csv", tableOf(SkillBaseData::classInfo(), 2000)}});
    for (const char* body : {"bodymale", "bodyfemale"})
        package(lowerCase(UtilityConfig::strPlayerAvatarJsonPath) + body + ".bytes",
                {{body + std::string(".json"), looks()}});
    content->add<AssetBundleMgr>()->SetDicBundleInfo(bundles);
    loader->LOCAL_RES = true;
    // The longest frame of all iterations, while the benchmark's own time is that of a whole load.
    // It is measured with milliseconds(), so work on other threads and waiting don't count.
    double longest = 0;
    for (auto _ : state) {
        bool done = false;
        // The callback writes to a local variable, so the loop below must not end before it has
        // been called.
        GameDBConfig::Instance()->Init([&] { done = true; });
        while (!done) {
            const double start = milliseconds();
            theFrame().run(0.02);
            longest = std::max(longest, milliseconds() - start);
        }
    }
    // The item table has 30,000 rows numbered from 1, so this asks for its last one.
    if (!GameDBConfig::Instance()->GetItemBase(30'000)) state.SkipWithError("the tables didn't come");
    GameDBConfig::Instance()->dicGameCsvData.clear();
    theScenes().destroyAll();
    std::filesystem::remove_all(folder);
    state.counters["longest_ms"] = longest;
}
BENCHMARK(longestFrameWhileAllTablesLoad)->Unit(benchmark::kMillisecond);

}  // namespace
