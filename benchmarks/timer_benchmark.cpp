/*
 * Times a frame with 10,000 running timers and a notification to ten observers, for which it also
 * counts allocations. Both fill shared managers and empty them again at the end.
 */
#include <benchmark/benchmark.h>
#include <cstdlib>
#include <new>
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/lua_observer.hpp"
#include "client/foundation/timer.hpp"
#include "engine/scene/frame.hpp"

static std::size_t allocations = 0;  // of the whole program: read it only while no other thread works
// Replaces the global operator for the whole program. Its memory comes from malloc, so the
// operators below must give it back with free.
[[gnu::noinline]] void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

void runningTimers(benchmark::State& state) {
    for (int i = 0; i < state.range(0); ++i) make<Timer>(1000, Timer::endless)->Start();
    // With this small step 1,000 frames add up to just 0.01, so time hardly moves.
    for (auto _ : state) theFrame().run(0.00001);
    TimerManager::Instance()->StopTimer(TimerManager::STR_CONST_DEFAULT_GROUP);
    theFrame().run(0.016);
}
BENCHMARK(runningTimers)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void notifyTen(benchmark::State& state) {
    const Ref<VyDataSubjectManager> hub = VyDataSubjectManager::Instance();
    for (int i = 0; i < 10; ++i)
        hub->AddOnChangedCallback(VyDataType::DataEvent, make<VyLuaObserver>().as<VyIObserver>());
    const auto model = VyBaseData::GetData<DataEvent>();
    const std::size_t before = allocations;
    for (auto _ : state) hub->Notify(model, 1, {});
    // The sum over all iterations, not the number for one call.
    state.counters["allocations"] = static_cast<double>(allocations - before);
    hub->m_subjectDic.clear();
}
BENCHMARK(notifyTen);

}  // namespace
