// What quests cost when the server speaks of them.
#include <benchmark/benchmark.h>
#include "client/quests/task_analysis.hpp"

namespace {

/// An NPC's menu with 10 quests.
void readNpcMenu(benchmark::State& state) {
    std::string menu = "<t id='312' npcname='守夜人' text='天黑之前记得回村。'><a>";
    for (int i = 1; i <= 10; ++i) {
        const std::string id = std::to_string(i);
        menu += "<q qid='" + id + "' qtype='1' t='后山的狼' status='1' f='getquest@" + id +
                "' text='狼群又来了，村里的鸡都不敢下蛋。'/><j><i id='41' co='2' bd='1'/><i id='42' co='1'/></j>";
    }
    menu += "<q qid='0' t='告辞' f='exit'/></a></t>";
    const auto reader = make<TaskAnalysis>();
    for (auto _ : state) benchmark::DoNotOptimize(reader->PhraseXML(menu));
}
BENCHMARK(readNpcMenu)->Unit(benchmark::kMillisecond);

}  // namespace
