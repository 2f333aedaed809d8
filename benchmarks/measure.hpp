// Measures frames one by one: players notice the slow ones. Times are in milliseconds.
#pragma once
#include <benchmark/benchmark.h>
#include <time.h>
#include <functional>
#include "engine/core/clock.hpp"
#include "engine/scene/scenes.hpp"

/// Of this thread: a busy machine's pauses don't count.
inline double milliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

/// `between` runs after each frame and isn't counted. At the end the scene is empty again.
template<class F>
void measure(
    benchmark::State& state, F&& frame, const std::function<void()>& between = [] {}) {
    std::vector<double> times;
    for (int i = 0; i < 10; ++i) frame(), between();
    for (auto _ : state) {
        const double before = theClock().realTime();
        frame();
        times.push_back((theClock().realTime() - before) * 1000);
        between();
    }
    std::ranges::sort(times);
    state.counters["median"] = times[times.size() / 2];
    state.counters["99%"] = times[times.size() * 99 / 100];
    state.counters["longest"] = times.back();
    theScenes().destroyAll();
    Object::sweep();
}
