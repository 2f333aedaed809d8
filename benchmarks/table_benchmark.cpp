// What it costs to turn the cells of a table into a row.
#include <benchmark/benchmark.h>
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

}  // namespace
