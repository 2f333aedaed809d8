// What the interface costs a frame before anything reaches the renderer. Glyphs are drawn before.
#include "client/content/bundles/resource_loader.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/href_link_text.hpp"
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

// Adds nothing to its base. openDialog() asks for it by name, so the string there and the name of
// the template object must match this class.
class DialogOfThreeHundred : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogOfThreeHundred, VyUGUI::VyUGUIDialogBase);
};
DESCRIBE(DialogOfThreeHundred) {}

namespace {

// Makes a child of `parent` with a T. The rect is fetched after the component is added, because T
// can be RectTransform itself and must not be added twice.
template<class T> Ref<T> add(const Ref<SceneObject>& parent, Vector2 at, Vector2 size) {
    const auto object = make<SceneObject>("part");
    object->transform()->setParent(parent->transform(), false);
    const auto component = object->add<T>();
    const auto rect = object->getOrAdd<RectTransform>();
    rect->sizeDelta = size;
    rect->setAnchoredPosition(at);
    return component;
}

// The height of 60 is the one longList() counts with. The width of 0 is just a start: the column
// or hang() arranges the row.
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
    // 1,000 rows of 60 each.
    const auto content = add<RectTransform>(area->object(), {0, 0}, {400, 60'000});
    // Anchors and pivot go to the middle of the upper edge, so position 0 shows the first row. The
    // position is set again after that, as add() placed it by the former anchors.
    content->anchorMin = content->anchorMax = content->pivot = {0.5f, 1};
    content->setAnchoredPosition({0, 0});
    // Either a layout arranges the rows and a fitter sets the height, or each row is hung by hand
    // below: row 10 at 600, the first one outside the area. The difference is what the layout
    // costs.
    if (arranged) {
        const auto column = content->object()->add<LineLayout>();
        column->isColumn = column->setsWidths = column->stretches = true;
        content->object()->add<SizeFitter>()->fitsHeight = true;
    }
    area->content = content;
    for (int i = 0; i < 1000; ++i) {
        addRow(content->object(), i);
        // Child i is the row just added, which holds as long as the content has no other children.
        if (!arranged) content->child(i).as<RectTransform>()->hang(true, static_cast<float>(60 * i), 60);
    }
    return area;
}

/// Our own work of a frame, up to what the renderer gets.
void runFrame(const Ref<Canvas>& canvas) {
    // Kept over all frames and benchmarks, and never destroyed, so no destructor runs at exit.
    static Batcher& batcher = *new Batcher;
    // The frame comes first, so that the draw list joined below is the current one.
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
    // The content is 59,400 higher than the area, so a step is about 297. That is less than the
    // 600 shown, and no row is skipped.
    for (int i = 0; i < 200; ++i) {  // every row is seen once
        area->setNormalizedPosition({0, static_cast<float>(i) / 200});
        theFrame().run(0.016);
    }
    float at = 0;
    measure(state, [&] {
        // Moves by 7 a frame. The 10 warm-up frames and 2,000 timed ones get to 14,070, so the
        // return to 0 isn't reached.
        area->content->localPosition.y = 30'000 + (at = at > 20'000 ? 0 : at + 7);
        runFrame(canvas);
    });
}
BENCHMARK(scrollThousandEntries)->ArgName("arranged")->Arg(0)->Arg(1)->Iterations(2000)->Unit(benchmark::kMillisecond);

// Nothing moves here, which leaves what an arranged list costs merely by being there.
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
    // The template stays inactive and off the canvas. Only its clone is switched on, so waking all
    // the parts falls into the timed frame.
    panel->setActive(false);
    panel->add<Image>();
    for (int i = 0; i < 100; ++i) {
        // Ten columns and ten rows: number 37 goes to 200, -120.
        const auto x = static_cast<float>(i % 10 * 100 - 500), y = static_cast<float>(i / 10 * 60 - 300);
        const auto button = add<Image>(panel, {x, y}, {90, 50})->object();
        button->add<Button>();
        add<Image>(button, {0, 0}, {40, 40});
        add<Label>(button, {0, 0}, {90, 30})->text = "购买" + std::to_string(i);
    }
    // Shared by the two functions below: the first fills it, the second destroys what it finds.
    // measure() calls them in turn, in the warm-up too.
    Ref<SceneObject> opened;
    const auto open = [&] {
        opened = panel->clone(canvas->object());
        opened->setActive(true);
        runFrame(canvas);
    };
    measure(state, open, [&] {
        opened->destroyNow();
        // An untimed frame after the panel is gone, so the next opening isn't charged for its
        // removal.
        theFrame().run(0.016);
    });
}
BENCHMARK(openPanel)->Iterations(500)->Unit(benchmark::kMillisecond);

// ---- The toolkit's, with 1,000 other graphics on the canvas ----

Ref<Canvas> addCrowdedCanvas() {
    const auto canvas = addCanvas();
    for (int i = 0; i < 500; ++i) {
        // A grid of 25 columns and 20 rows, from -600, -340 to 600, 325. Each place gets a picture
        // and a text, which makes the 1,000.
        const Vector2 at(static_cast<float>(i % 25 * 50 - 600), static_cast<float>(i / 25 * 35 - 340));
        add<Image>(canvas->object(), at, {45, 30});
        add<Label>(canvas->object(), at, {45, 30})->text = std::to_string(i);
    }
    return canvas;
}

/// Ten thousand entries, of which a dozen rows are seen.
void scrollReusedList(benchmark::State& state) {
    const auto canvas = addCrowdedCanvas();
    // The scroll area holds the viewport and this holds the content. All three are linked before
    // the list is added and initialised.
    const auto area = add<Image>(canvas->object(), {0, 0}, {400, 600})->object()->add<ScrollArea>();
    area->viewport = add<RectMask>(area->object(), {0, 0}, {400, 600})->transform().as<RectTransform>();
    area->viewport->object()->name = "Viewport";
    area->content = add<RectTransform>(area->viewport->object(), {0, 0}, {0, 0});
    area->content->object()->name = "Content";
    // The pattern for the list's rows. At 50 high, twelve of them fill the viewport of 600.
    const auto row = add<Image>(canvas->object(), {0, 0}, {400, 50})->object();
    row->add<VyUGUIImage>();
    // onUpdateItem looks for the text under this name.
    add<Label>(row, {0, 0}, {300, 40})->object()->add<VyUGUIText>()->object()->name = "name";
    const auto list = area->object()->add<VyUGUIListView>();
    list->Init();
    // Set before setDataCount(), so that it is in place when the list learns of its entries. The
    // texts repeat every 100 entries and thus need no new glyphs.
    list->onUpdateItem = [](const Ref<VyUGUIListViewItem>& item, int index) {
        item->GetCtrlByName("name").as<VyUGUIText>()->setText(std::to_string(index % 100) + " 区　龙城争霸");
    };
    list->InitItemForReUse<VyUGUIListViewItem>(row);
    list->setDataCount(10'000);
    float at = 0;
    measure(state, [&] {
        // 35 a frame brings seven new rows in ten frames. After 2,010 frames it is at 70,350, far
        // from the end of 10,000 rows.
        area->content->setAnchoredPosition({0, at += 35});
        runFrame(canvas);
    });
}
BENCHMARK(scrollReusedList)->Iterations(2000)->Unit(benchmark::kMillisecond);

/// Its template is loaded; up to its first draw list.
void openDialog(benchmark::State& state) {
    thisIsTheMainThread();
    const auto canvas = addCrowdedCanvas();
    const auto tools = canvas->object()->add<VyUGUITools>();
    tools->uguiRoot = canvas->object()->add<VyUGUI::VyUGUIRoot>();
    tools->uguiRoot->gmobjCanvas2D = canvas->object();
    make<SceneObject>("loader")->add<ResourceLoader>();
    const auto loaded = make<LoadedRes>();
    const auto tree = make<SceneObject>("DialogOfThreeHundred");
    tree->becomeTemplate();
    tree->add<Image>();
    for (int i = 0; i < 100; ++i) {
        const auto x = static_cast<float>(i % 10 * 100 - 500), y = static_cast<float>(i / 10 * 60 - 300);
        const auto button = add<Image>(tree, {x, y}, {90, 50})->object();
        button->add<Button>();
        button->add<VyUGUIButton>();
        add<Image>(button, {0, 0}, {40, 40})->object()->add<VyUGUIImage>();
        add<Label>(button, {0, 0}, {90, 30})->object()->add<VyUGUIText>()->setText("购买" + std::to_string(i));
        // Relies on the order of the controls found: the button itself, then its picture, then its
        // text. In another order "buy" would go to a part that is no button, and the lookup in
        // `open` would fail.
        const std::string names[] = {"buy", "icon", "text"};
        const auto parts = button->getInChildren<VyUGUI::VyUGUICtrlBase>(true);
        for (int part = 0; part < 3; ++part) parts[part]->object()->name = names[part] + std::to_string(i);
    }
    loaded->obj = tree;
    using Answer = Callback<void(Ref<LoadedRes>, Value)>;
    // Stands in for the loader: answers at once, within the call, with the template made above. So
    // neither files nor waiting are in the measured time. It holds `loaded` itself, not a
    // reference to the local variable.
    const Callback<void(std::string, std::string, Answer, LoadOptions, Value)> load =
        [loaded](const std::string&, const std::string&, const Answer& answer, LoadOptions, const Value&) {
            answer(loaded, {});
        };
    setPatch(hot<&ResourceLoader::LoadResource>, Value(load).as<Ref<Callable>>());
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    // Timed are the making of the dialog, finding 100 buttons by name, their click listeners,
    // showing it and the first frame.
    const auto open = [&] {
        dialogs->GetDialog("DialogOfThreeHundred", [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            for (int i = 0; i < 100; ++i)  // as its own class would
                dialog->GetCtrlByName<VyUGUIButton>("buy" + std::to_string(i))->AddOnClickListener([] {});
            dialog->ShowDlg(true, true);
        });
        runFrame(canvas);
    };
    measure(state, open, [&] {
        // Takes the dialog away off the clock, so each opening starts without one.
        dialogs->RemoveDialog("DialogOfThreeHundred");
        theFrame().run(0.016);
    });
    // The patch applies beyond this benchmark, so it is dropped, but only after measure() has
    // opened the last dialog.
    dropAllPatches();
}
BENCHMARK(openDialog)->Iterations(500)->Unit(benchmark::kMillisecond);

/// What 100 chat lines with links add to a frame in which nothing changes.
void restingLinkTexts(benchmark::State& state) {
    const auto canvas = addCrowdedCanvas();
    // With 0 texts just the crowded canvas is measured; the texts cost the difference between the
    // two runs. They stand in 4 columns and 25 rows, and their text is set once, before the
    // timing.
    for (int i = 0; i < state.range(0); ++i)
        add<HrefLinkText>(canvas->object(),
                          {static_cast<float>(i % 4 * 300 - 450), static_cast<float>(i / 4 * 28 - 340)}, {400, 28})
            ->text = "李白 得到了 <a href=ItemId@" + std::to_string(i) +
                     "><color=#00ff00>屠龙刀</color></a>，恭喜 <a href=PlayerName@x>李白</a>！";
    measure(state, [&] { runFrame(canvas); });
}
BENCHMARK(restingLinkTexts)->ArgName("texts")->Arg(0)->Arg(100)->Iterations(2000)->Unit(benchmark::kMillisecond);

}  // namespace
