// What it costs to write and read messages.
#include <benchmark/benchmark.h>
#include "client/protocol/messages/records/world.hpp"

namespace {

using namespace msg;

template<class T> void write(benchmark::State& state, const Ref<T>& record) {
    for (auto _ : state) benchmark::DoNotOptimize(record->GetBytes());
}
/// Into the same record again, as the pool hands it out.
template<class T> void read(benchmark::State& state, const Ref<T>& record) {
    const Bytes bytes = record->GetBytes();
    const auto again = make<T>();
    for (auto _ : state) {
        int offset = 0;
        again->InitValue(again, offset, bytes);
    }
    Object::sweep();
}

/// 36 bytes in 10 members: a record of average size.
Ref<stCretOnStruck> struck() { return make<stCretOnStruck>(); }
Ref<stItem> item() {
    const auto item = make<stItem>();
    item->szMaker = "somebody";
    int offset = 0;
    item->InitValue(item, offset, item->GetBytes());  // with its 40 inner records
    return item;
}
void writeRecord(benchmark::State& state) { write(state, struck()); }
BENCHMARK(writeRecord);
void readRecord(benchmark::State& state) { read(state, struck()); }
BENCHMARK(readRecord);
void writeItem(benchmark::State& state) { write(state, item()); }
BENCHMARK(writeItem);
void readItem(benchmark::State& state) { read(state, item()); }
BENCHMARK(readItem);

}  // namespace
