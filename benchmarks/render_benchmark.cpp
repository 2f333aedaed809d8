// Drawing at 1280x720 on the software renderer. Times are in milliseconds a frame.
#include <GLES3/gl3.h>
#include "engine/core/text.hpp"
#include "engine/render/batcher.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/painter.hpp"
#include "engine/render/scene_view.hpp"
#include "engine/render/screen.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/layers.hpp"
#include "engine/text/text_renderer.hpp"
#include "measure.hpp"
#include "tests/support/meadow.hpp"

namespace {

// Comes before anything is drawn, as it opens the window and names the sorting layers. With a half
// height of 3.6 the camera shows 7.2 units from top to bottom and, at 1280x720, 12.8 across.
Ref<Camera> addCamera(Vector2 place, float halfHeight) {
    theWindow().open("benchmark", 1280, 720, true);
    sortingLayers().set({"map_bg", "", "Actor"});
    const auto object = make<SceneObject>("camera");
    object->transform()->localPosition = {place.x, place.y, -10};
    const auto camera = object->add<Camera>();
    camera->orthographicSize = halfHeight;
    return camera;
}

// The painter's count runs on, so the calls of one frame are a difference. Call it when the scene
// is complete; its frame isn't timed.
void countCalls(benchmark::State& state) {
    const int before = thePainter().drawCalls;
    theScreen().draw();
    state.counters["calls"] = thePainter().drawCalls - before;
}

/// From the scene to the finished picture.
void drawSprites(benchmark::State& state) {
    addCamera({6.4f, -3.6f}, 3.6f);
    const Meadow meadow(0, 0, 0);
    // The remainders scatter the sprites over the picture, in the same way each run: number 100
    // lands at 11.4, -4.6. The last argument splits them into four groups of 500.
    for (int i = 0; i < 2000; ++i) {
        const auto sprite = meadow.add(i % 2 ? "hero0" : "monster0", static_cast<float>(i * 37 % 1280) / 100,
                                       -static_cast<float>(i * 91 % 720) / 100, "", i / 500);
        sprite->transform()->localScale = {32 / 60.f, 32 / 90.f, 1};
    }
    countCalls(state);
    measure(state, [] {
        theScreen().draw();
        // Waits until the drawing is done; otherwise commands could still be queued when the clock
        // stops.
        glFinish();
    });
}
BENCHMARK(drawSprites)->Iterations(500)->Unit(benchmark::kMillisecond);

/// 3,000 visible tiles and 200 figures: our own work, up to what the renderer gets.
void prepareMeadow(benchmark::State& state) {
    const auto camera = addCamera({22.5f, -8}, 12.7f);
    Meadow meadow(75, 40, 200);
    countCalls(state);
    SceneView view;
    Batcher batcher;
    // Made once, since the camera stays where it is.
    const Lens lens(*camera, {1280, 720});
    const Area shown{-lens.width, -lens.height, lens.width, lens.height};
    measure(state, [&] {
        meadow.animate();
        view.look(lens, -1);
        batcher.join(view.mesh(), view.batches(), shown, 0.02f);
    });
}
BENCHMARK(prepareMeadow)->Iterations(500)->Unit(benchmark::kMillisecond);

/// The same with the renderer's part.
void drawMeadow(benchmark::State& state) {
    addCamera({22.5f, -8}, 12.7f);
    Meadow meadow(75, 40, 200);
    countCalls(state);
    measure(state, [&] {
        meadow.animate();
        theScreen().draw();
        glFinish();
    });
}
BENCHMARK(drawMeadow)->Iterations(200)->Unit(benchmark::kMillisecond);

/// Frames with 20 characters each that were never seen before.
void showNewCharacters(benchmark::State& state) {
    addCamera({0, 0}, 3.6f);
    const auto text = make<SceneObject>("text")->add<TextRenderer>();
    // Counts on through all frames, so no character comes twice. Ten warm-up frames and 900 timed
    // ones take 18,200, which ends at U+9517, still among the CJK ideographs.
    char32_t c = 0x4E00;
    measure(state, [&] {
        text->text.clear();
        for (int i = 0; i < 20; ++i) appendCharacter(text->text, c++);
        theScreen().draw();
        glFinish();
    });
}
BENCHMARK(showNewCharacters)->Iterations(900)->Unit(benchmark::kMillisecond);

}  // namespace
