/*
 * Times frames in which each of 10,000 components merely counts a step, so what remains is the
 * cost of calling update(). One untimed frame runs before the loop and one after destroyAll().
 */
#include <benchmark/benchmark.h>
#include "engine/scene/frame.hpp"
#include "engine/scene/scenes.hpp"

namespace {

struct Walker : Component {
    CLASS(Walker, Component);
    void update() override { ++steps; }
    FIELD(int, steps);
};
DESCRIBE(Walker) {}

void updateComponents(benchmark::State& state) {
    for (int i = 0; i < state.range(0); ++i) make<SceneObject>("walker")->add<Walker>();
    theFrame().run(0.016);
    for (auto _ : state) theFrame().run(0.016);
    theScenes().destroyAll();
    theFrame().run(0.016);
}
BENCHMARK(updateComponents)->Arg(10'000)->Unit(benchmark::kMicrosecond);

}  // namespace
