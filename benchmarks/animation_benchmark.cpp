/*
 * Measures a frame of 16 ms with many animations in it. Each benchmark sets its objects up outside
 * of the measured loop and leaves the rest to finish(), which times the frames and then empties
 * the scenes for the next benchmark.
 */
#include <benchmark/benchmark.h>
#include "engine/animation/animator.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/scenes.hpp"

namespace {

void finish(benchmark::State& state) {
    for (auto _ : state) theFrame().run(0.016);
    theScenes().destroyAll();
    // One more frame after the scenes are emptied, outside of the measurement.
    theFrame().run(0.016);
}

void tweens(benchmark::State& state) {
    const auto owner = make<SceneObject>("owner");
    float sum = 0;
    // The callbacks add to sum, a local variable, so none may run after this function has
    // returned.
    for (int i = 0; i < state.range(0); ++i)
        theTweens().start(owner, 0, 1, 0.5, [&sum](float x) { sum += x; })->times = 0;
    finish(state);
}
BENCHMARK(tweens)->Arg(1000)->Unit(benchmark::kMicrosecond);

/// Figures with eight actions in eight directions, each of which changes its action about twice a second.
void stateMachines(benchmark::State& state) {
    std::string states, transitions;
    for (int i = 0; i < 64; ++i) {
        const std::string name = "s" + std::to_string(i);
        // The brackets around '"' + name matter: without them the character would be added to a
        // pointer instead of a string. For i = 10 this writes state s10 with length 0.310 and next
        // s19; its transition asks for direction 2 and a speed above 1.
        states += (i ? "," : "") + ('"' + name) + "\": {\"length\": 0." + std::to_string(300 + i) + ", \"next\": \"s" +
                  std::to_string((i + 9) % 64) + "\"}";
        transitions += (i ? "," : "") + std::string(R"({"to": ")") + name + R"(", "when": {"go": true, "direction": )" +
                       std::to_string(i % 8) + R"(, "speed": ">)" + std::to_string(i / 8) + R"("}})";
    }
    const auto controller =
        AnimationController::parse("{\"states\": {" + states + "}, \"transitions\": [" + transitions + "]}");
    for (int i = 0; i < state.range(0); ++i) {
        const auto animator = make<SceneObject>("figure")->add<Animator>();
        animator->controller = controller;
        // From 0.5 to 0.999 for 500 figures, so that they don't all change in the same frame.
        animator->speed = 0.5f + static_cast<float>(i) / 1000;
        animator->set(animationHash("direction"), i % 8);
    }
    finish(state);
}
BENCHMARK(stateMachines)->Arg(500)->Unit(benchmark::kMicrosecond);

}  // namespace
