// The longest that loading ever holds a frame, and what copies of templates cost.
#include <benchmark/benchmark.h>
#include <time.h>
#include <filesystem>
#include <fstream>
#include "engine/assets/bundle.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/scene_classes.hpp"
#include "engine/scene/scenes.hpp"

namespace {

/// A panel: 300 objects, each with its place.
std::string panel() {
    std::string text = R"({"name": "panel", "children": [{"name": "title"})";
    for (int i = 1; i < 299; ++i)
        text += R"(, {"name": "control", "components": [{"class": "Transform", "localPosition": {"x": 1, "y": 2}}]})";
    return text + "]}";
}

const auto folder = std::filesystem::temp_directory_path() / "vyclient-benchmark";

Ref<Bundle> panels(int count) {
    addSceneClasses();
    std::filesystem::create_directories(folder);
    for (int i = 0; i < count; ++i) std::ofstream(folder / (std::to_string(i) + ".template.json")) << panel();
    return Bundle::open(folder);
}

void clonePanel(benchmark::State& state) {
    const auto tree = panels(1)->load("0").as<SceneObject>();
    for (auto _ : state) {
        tree->clone(nullptr)->destroyNow();
        state.PauseTiming();
        Object::sweep();
        state.ResumeTiming();
    }
    std::filesystem::remove_all(folder);
}
BENCHMARK(clonePanel)->Unit(benchmark::kMicrosecond);

/// Of this thread: a busy machine's pauses don't count.
double milliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

void longestFrameWhileLoading(benchmark::State& state) {
    constexpr int count = 50;
    const auto bundle = panels(count);
    double longest = 0;
    for (auto _ : state) {
        int answers = 0;
        for (int i = 0; i < count; ++i) bundle->loadLater(std::to_string(i), [&](const Ref<Object>&) { ++answers; });
        while (answers < count) {
            const double start = milliseconds();
            theFrame().run(0.02);
            longest = std::max(longest, milliseconds() - start);
        }
    }
    std::filesystem::remove_all(folder);
    state.counters["longest_ms"] = longest;
}
BENCHMARK(longestFrameWhileLoading)->Unit(benchmark::kMillisecond);

}  // namespace
