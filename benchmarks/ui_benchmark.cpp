// What the interface costs a frame before anything reaches the renderer. Glyphs are drawn before.
#include "engine/render/batcher.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/frame.hpp"
#include "engine/ui/canvas.hpp"
#include "engine/ui/control.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"
#include "engine/ui/layout.hpp"
#include "engine/ui/scroll_area.hpp"
#include "measure.hpp"

namespace {

template<class T> Ref<T> add(const Ref<SceneObject>& parent, Vector2 at, Vector2 size) {
    const auto object = make<SceneObject>("part");
    object->transform()->setParent(parent->transform(), false);
    const auto component = object->add<T>();
    const auto rect = object->getOrAdd<RectTransform>();
    rect->sizeDelta = size;
    rect->setAnchoredPosition(at);
    return component;
}

void addRow(const Ref<SceneObject>& list, int number) {
    const auto row = add<Image>(list, {0, 0}, {0, 60})->object();
    row->add<Button>();
    const auto label = add<Label>(row, {20, 0}, {300, 40});
    label->text = std::to_string(number) + " 区　龙城争霸";
}

/// 1,000 rows with a picture, a button and a text each.
Ref<ScrollArea> longList(const Ref<SceneObject>& canvas, bool arranged) {
    const auto area = add<Image>(canvas, {0, 0}, {400, 600})->object()->add<ScrollArea>();
    area->object()->add<RectMask>();
    const auto content = add<RectTransform>(area->object(), {0, 0}, {400, 60'000});
    content->anchorMin = content->anchorMax = content->pivot = {0.5f, 1};
    content->setAnchoredPosition({0, 0});
    if (arranged) {
        const auto column = content->object()->add<LineLayout>();
        column->isColumn = column->setsWidths = column->stretches = true;
        content->object()->add<SizeFitter>()->fitsHeight = true;
    }
    area->content = content;
    for (int i = 0; i < 1000; ++i) {
        addRow(content->object(), i);
        if (!arranged) content->child(i).as<RectTransform>()->hang(true, static_cast<float>(60 * i), 60);
    }
    return area;
}

/// Our own work of a frame, up to what the renderer gets.
void runFrame(const Ref<Canvas>& canvas) {
    static Batcher& batcher = *new Batcher;
    theFrame().run(0.016);
    batcher.join(canvas->drawList().mesh(), canvas->drawList().batches(), {0, 0, 1280, 720}, 1);
}
Ref<Canvas> addCanvas() {
    theFrame().drawing.clear();  // another benchmark may have opened a window
    theWindow().resize(1280, 720);
    return make<SceneObject>("canvas")->add<Canvas>();
}

void scrollThousandEntries(benchmark::State& state) {
    const auto canvas = addCanvas();
    const auto area = longList(canvas->object(), state.range(0));
    for (int i = 0; i < 200; ++i) {  // every row is seen once
        area->setNormalizedPosition({0, static_cast<float>(i) / 200});
        theFrame().run(0.016);
    }
    float at = 0;
    measure(state, [&] {
        area->content->localPosition.y = 30'000 + (at = at > 20'000 ? 0 : at + 7);
        runFrame(canvas);
    });
}
BENCHMARK(scrollThousandEntries)->ArgName("arranged")->Arg(0)->Arg(1)->Iterations(2000)->Unit(benchmark::kMillisecond);

void restingThousandEntries(benchmark::State& state) {
    const auto canvas = addCanvas();
    longList(canvas->object(), true);
    measure(state, [&] { runFrame(canvas); });
}
BENCHMARK(restingThousandEntries)->Iterations(2000)->Unit(benchmark::kMillisecond);

/// From its template to the draw list: 100 buttons, 100 pictures and 100 texts.
void openPanel(benchmark::State& state) {
    const auto canvas = addCanvas();
    const auto panel = make<SceneObject>("panel");
    panel->setActive(false);
    panel->add<Image>();
    for (int i = 0; i < 100; ++i) {
        const auto x = static_cast<float>(i % 10 * 100 - 500), y = static_cast<float>(i / 10 * 60 - 300);
        const auto button = add<Image>(panel, {x, y}, {90, 50})->object();
        button->add<Button>();
        add<Image>(button, {0, 0}, {40, 40});
        add<Label>(button, {0, 0}, {90, 30})->text = "购买" + std::to_string(i);
    }
    Ref<SceneObject> opened;
    const auto open = [&] {
        opened = panel->clone(canvas->object());
        opened->setActive(true);
        runFrame(canvas);
    };
    measure(state, open, [&] {
        opened->destroyNow();
        theFrame().run(0.016);
    });
}
BENCHMARK(openPanel)->Iterations(500)->Unit(benchmark::kMillisecond);

}  // namespace
