// What quests cost: when the server speaks of them, when the player taps on one, and while newcomers are guided.
#include <benchmark/benchmark.h>
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/runtime/task_analysis.hpp"
#include "client/world/map/map_manager.hpp"

namespace {

/// An NPC's menu with 10 quests.
void readNpcMenu(benchmark::State& state) {
    std::string menu = "<t id='312' npcname='守夜人' text='天黑之前记得回村。'><a>";
    for (int i = 1; i <= 10; ++i) {
        const std::string id = std::to_string(i);
        // Each q element is followed by a j with two i elements, so with the farewell below the
        // menu has eleven q and ten j.
        menu += "<q qid='" + id + "' qtype='1' t='后山的狼' status='1' f='getquest@" + id +
                "' text='狼群又来了，村里的鸡都不敢下蛋。'/><j><i id='41' co='2' bd='1'/><i id='42' co='1'/></j>";
    }
    menu += "<q qid='0' t='告辞' f='exit'/></a></t>";
    // One reader serves all iterations, so its making isn't timed.
    const auto reader = make<TaskAnalysis>();
    for (auto _ : state) benchmark::DoNotOptimize(reader->PhraseXML(menu));
}
BENCHMARK(readNpcMenu)->Unit(benchmark::kMillisecond);

/// From one corner of 10 by 10 maps, each linked with its neighbours. The first search reads their rows.
void findWayOver100Maps(benchmark::State& state) {
    constexpr int side = 10;
    std::string table = "mapID,mapFileID,strMapTrans\r\n";
    for (int at = 0; at < side * side; ++at) {
        std::string gates;
        // The four neighbours: right, left, and one row down and up. Those beyond the edge are
        // skipped, so map 1 in the corner is linked just with 2 and 11.
        for (const auto& [x, y] : {std::pair(1, 0), {-1, 0}, {0, 1}, {0, -1}}) {
            const int column = at % side + x, row = at / side + y;
            if (column < 0 || row < 0 || column >= side || row >= side) continue;
            // The cell is quoted because the JSON in it has commas, and each quote inside is
            // doubled, as CSV wants. Map ids count from 1 along the rows: column 9 of row 9 is map
            // 100, the opposite corner.
            gates += (gates.empty() ? "" : ",") + std::string(R"({""x"":38,""y"":13,""mapID"":"")") +
                     std::to_string(1 + row * side + column) + R"("",""transName"":""后山小径""})";
        }
        const std::string id = std::to_string(1 + at);
        table += id + "," + id + ",\"[" + gates + "]\"\r\n";
    }
    const auto maps = VyMapManager::Instance();
    const auto tables = GameDBConfig::Instance();
    // Puts a new table in place of the one whose rows were already read, then takes map 1 from it.
    // The order matters: the current map has to come from the new table.
    const auto forget = [&] {
        tables->dicGameCsvData.set(GameCsvDataType::MapInfo, GameDBConfig::ToGameCsvBaseData(table, true));
        maps->m_CurMapInfo = tables->GetMapInfo(1);
        Object::sweep();
    };
    // Runs once for the case without `isFirst` too, which needs a table; there just the first
    // iteration meets unread rows.
    forget();
    int length = 0;
    for (auto _ : state) {
        if (state.range(1)) {
            // Building the table is much work of its own and stays off the clock.
            state.PauseTiming();
            forget();
            state.ResumeTiming();
        }
        const auto way = VyAutoGotoManager::Instance()->CalcAutoGotoRoute(static_cast<u32>(state.range(0)));
        length = way ? way->Length() : 0;
    }
    // A null way counts as length 0. Without this check a search that gives up early would pass
    // for a fast one.
    if (!length) state.SkipWithError("there is no such way");
    maps->m_CurMapInfo = nullptr;
    tables->dicGameCsvData.clear();
}
BENCHMARK(findWayOver100Maps)
    ->ArgNames({"to", "isFirst"})
    ->Args({100, 0})
    ->Args({100, 1})
    ->Args({3, 1})
    ->Unit(benchmark::kMillisecond);

/// Each second all guides are asked whether it is their turn.
void askGuides(benchmark::State& state) {
    std::string guides;
    for (int id = 1; id <= 200; ++id)
        guides +=
            (guides.empty() ? "[" : ",") + std::string(R"({"id": )") + std::to_string(id) +
            R"(, "actionType": {"class": "VyGuideActionNone"}, "eventType": [{"class": "VyGuideEventIsComplete", "id": )" +
            std::to_string(id) + R"(}, {"class": "VyGuideFunOpen"}, {"class": "VyGuideTaskGet", "id": 1000},
                     {"class": "VyGuideEventLevel", "level": 2, "state": -1}]})";
    const auto manager = VyGuideManager::Instance();
    // The loop writes "[" before the first guide and "," before the others, so the closing bracket
    // is still due here.
    manager->LoadFile(guides + "]");
    UserInfo::Instance()->m_nLevel = 5;
    manager->isGetServerInfoSuccess = true;
    const auto news = VyBaseData::GetData<VyGuideDataEvent>();
    for (auto _ : state) manager->OnDataChange(news, static_cast<int>(VyGuideDataEvent::DataNotifyType::Time), {});
    // The loop sends the Time event; were the 200 guides not filed under it, it would time next to
    // nothing.
    if (manager->dicGuideData[VyGuideDataEvent::DataNotifyType::Time].size() != 200)
        state.SkipWithError("they aren't asked");
    // The manager is shared, so an empty list takes the guides away again.
    manager->LoadFile("[]");
}
BENCHMARK(askGuides)->Unit(benchmark::kMillisecond);

}  // namespace
