// What it costs to turn the cells of a table into a row.
#include <benchmark/benchmark.h>
#include "client/data/config/game_db_config.hpp"
#include "client/foundation/columns.hpp"

namespace {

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

void fillRowOf79Columns(benchmark::State& state) {
    List<std::string> titles;
    std::vector<std::string_view> cells;
    for (const Field& f : WideRow::classInfo().fields) {
        titles.add(f.title);
        cells.push_back(f.name[0] == 'd' ? "青铜长剑" : f.name[0] == 'e' ? "2.5" : "107");
    }
    const Columns columns(WideRow::classInfo(), titles);
    for (auto _ : state) {
        benchmark::DoNotOptimize(columns.row(cells));
        Object::sweep();
    }
}
BENCHMARK(fillRowOf79Columns);

/// 79 columns, some 400 bytes in each line.
std::string itemTable(int rows) {
    std::string text, line;
    for (const Field& f : ItemBase::classInfo().fields) {
        if (!f.title) continue;
        text += (text.empty() ? "" : ",") + std::string(f.title);
        line += f.type->cpp == typeid(std::string) ? ",青铜长剑，锋利无比，乃前朝名匠所铸" : ",107";
    }
    for (int i = 1; i <= rows; ++i) text += "\r\n" + std::to_string(i) + line.substr(4);
    return text + "\r\n";
}

void openTableOf30000Rows(benchmark::State& state) {
    const std::string text = itemTable(30'000);
    for (auto _ : state) {
        auto table = GameDBConfig::ToGameCsvBaseData(text, true);
        benchmark::DoNotOptimize(table);
        state.PauseTiming();
        table = nullptr;
        Object::sweep();
        state.ResumeTiming();
    }
}
BENCHMARK(openTableOf30000Rows)->Unit(benchmark::kMillisecond);

void firstLookUpOfARowOf79Columns(benchmark::State& state) {
    constexpr int rows = 5000;
    const std::string text = itemTable(rows);
    const auto tables = GameDBConfig::Instance();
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

}  // namespace
