#include <benchmark/benchmark.h>
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/timer.hpp"
#include "engine/scene/frame.hpp"

namespace {

void runningTimers(benchmark::State& state) {
    for (int i = 0; i < state.range(0); ++i) make<Timer>(1000, Timer::endless)->Start();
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
    for (auto _ : state) hub->Notify(model, 1, {});
    hub->m_subjectDic.clear();
}
BENCHMARK(notifyTen);

}  // namespace
