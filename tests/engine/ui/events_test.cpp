/*
 * Presses, drags and hovers over objects on a canvas and checks which of them hear which events,
 * and in what order. Handlers append words to one shared string; taken() returns and empties it,
 * so an expectation covers what was heard since the previous call. Objects are placed by their
 * centre, and a child's position counts from its parent's lower left corner. After objects are
 * built, a frame runs before the first touch.
 */
#include "engine/ui/event_trigger.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/joystick.hpp"
#include "engine/ui/toggle.hpp"
#include "tests/support/ui_test.hpp"

namespace {

class EventsTest : public UiTest {
protected:
    /// An image that notes these events as "name.PointerDown".
    Ref<SceneObject> listener(const Ref<SceneObject>& parent, const std::string& name, Vector2 at, Vector2 size,
                              std::initializer_list<UiEvent> kinds) {
        const auto object = add<Image>(parent, name, at, size)->object();
        const auto trigger = object->add<EventTrigger>();
        for (const UiEvent kind : kinds)
            trigger->add(kind, [this, name, kind](const Ref<PointerEvent>& e) {
                // Finger 0 and the mouse leave no number, while finger 2 gives "b.Drag2 ". The
                // entry found is used without a check, so the kind has to be a named one.
                log += name + "." + enumInfo(kind).find(static_cast<i64>(kind))->name +
                       (e->pointerId > 0 ? std::to_string(e->pointerId) : "") + " ";
            });
        return object;
    }
    std::string taken() { return std::exchange(log, ""); }
    std::string log;
    static constexpr auto presses = {UiEvent::PointerDown, UiEvent::PointerUp, UiEvent::PointerClick};
    static constexpr auto drags = {UiEvent::BeginDrag, UiEvent::Drag, UiEvent::EndDrag};
};

TEST_F(EventsTest, APressBelongsToTheNearestThatHandlesItUntilItEnds) {
    const auto panel = listener(canvas->object(), "panel", {200, 200}, {300, 300}, presses);
    // Has no handler of its own, so the press goes up to the panel. Its centre is 200 - 300 / 2 +
    // 150 = 200 on both axes.
    const auto icon = add<Image>(panel, "icon", {150, 150}, {50, 50});
    frames(1);
    tap({200, 200});  // on the icon
    EXPECT_EQ(taken(), "panel.PointerDown panel.PointerUp panel.PointerClick ");
    touch(InputKind::Press, 0, {200, 200});
    // The panel reaches from 50 to 350, so this finger lets go outside: the press ends with
    // PointerUp but without a click.
    touch(InputKind::Move, 0, {600, 600});
    touch(InputKind::Release, 0, {600, 600});
    EXPECT_EQ(taken(), "panel.PointerDown panel.PointerUp ");
    touch(InputKind::Press, 0, {200, 200});
    touch(InputKind::Cancel, 0, {200, 200});
    EXPECT_EQ(taken(), "panel.PointerDown panel.PointerUp ");
    panel->add<CanvasGroup>()->blocksRaycasts = false;
    frames(1);
    tap({200, 200});
    EXPECT_EQ(taken(), "");
}

TEST_F(EventsTest, TheWorldBelowGetsWhatTheInterfaceLeaves) {
    add<Image>("panel", {100, 100}, {100, 100});
    frames(1);
    std::string world;
    // Being added twice, it hears an event before and after the interface: "w." means that the
    // interface used the event, "ww" that it went on to the world.
    const Callback<void(InputEvent&)> listener = [&](const InputEvent& e) { world += e.used ? '.' : 'w'; };
    theInput().events.addFirst(listener);  // hears of it before
    theInput().events.add(listener);
    touch(InputKind::Press, 0, {100, 100});
    touch(InputKind::Move, 0, {400, 400});  // still the panel's
    touch(InputKind::Press, 1, {400, 400});
    touch(InputKind::Move, 1, {100, 100});  // still the world's
    touch(InputKind::Release, 1, {100, 100});
    touch(InputKind::Release, 0, {400, 400});
    // Finger 0 gives "w." three times and finger 1 "ww" three times: who got the press keeps the
    // finger.
    EXPECT_EQ(world, "w.w.wwwwwww.");
    // Removed once for each time it was added, as it writes to a string that ends with this test.
    theInput().events.remove(listener);
    theInput().events.remove(listener);
}

TEST_F(EventsTest, DraggingAListEndsThePressOfItsButton) {
    const auto list = listener(canvas->object(), "list", {200, 200}, {300, 300}, drags);
    listener(list, "button", {150, 150}, {100, 100}, presses);
    frames(1);
    touch(InputKind::Press, 0, {200, 200});
    touch(InputKind::Move, 0, {204, 204});  // a finger trembles
    EXPECT_EQ(taken(), "button.PointerDown ");
    // About 6 units from the press started nothing, 30 units do. The list, which handles drags,
    // takes the finger over, and the button gets its PointerUp without a click.
    touch(InputKind::Move, 0, {200, 230});
    touch(InputKind::Move, 0, {900, 600});
    touch(InputKind::Release, 0, {900, 600});
    EXPECT_EQ(taken(), "button.PointerUp list.BeginDrag list.Drag list.Drag list.EndDrag ");
}

TEST_F(EventsTest, ADoubleClickDoesntPressWhatHasAppearedUnderIt) {
    const auto button = listener(canvas->object(), "button", {200, 200}, {80, 80}, presses);
    const auto menu = listener(canvas->object(), "menu", {200, 200}, {300, 300}, drags);
    const auto entry = listener(menu, "entry", {150, 150}, {100, 100}, {UiEvent::PointerClick, UiEvent::Select});
    const std::string once = "button.PointerDown button.PointerUp button.PointerClick ", chosen = "entry.PointerClick ";
    // The second press is swallowed if it comes soon after the first and close to it. The cases
    // put the limits between 0.3 and 0.5 seconds and between 10 and 30 units.
    struct {
        bool isOverButton;  // or over the world
        double opensAfter;  // seconds
        Vector2 second;     // where the second press is
        std::string heard;
    } const cases[] = {
        {false, 0.3, {210, 200}, ""},
        {true, 0.3, {200, 200}, once},
        {true, 0.5, {200, 200}, once + "entry.Select " + chosen},
        {true, 0.3, {230, 200}, once + "entry.Select " + chosen},
    };
    for (const auto& [isOverButton, opensAfter, second, expected] : cases) {
        button->setActive(isOverButton);
        menu->setActive(false);
        // Clearing the selection and letting a second pass keeps a case independent of the presses
        // in the one before.
        theEvents().select(nullptr);
        frames(1, 1);
        tap({200, 200});
        menu->setActive(true);
        frames(1, opensAfter);
        EXPECT_TRUE(touch(InputKind::Press, 0, second));  // the world doesn't get it either
        touch(InputKind::Release, 0, second);
        EXPECT_EQ(taken(), expected) << isOverButton << " " << opensAfter << " " << second.x;
        // No frame runs before this tap, yet it counts. An entry.Select may come first, so just
        // the end of the log is compared.
        tap(second);
        EXPECT_TRUE(taken().ends_with(chosen));  // whoever goes on means it
    }
    menu->setActive(false);
    frames(1, 1);
    tap({200, 200});
    menu->setActive(true);
    frames(1, 0.1);
    taken();
    // A drag from the same spot 0.1 seconds later still reaches the menu, while the entry under
    // the finger isn't even selected.
    swipe({200, 200}, {200, 300}, 1);
    EXPECT_EQ(taken(), "menu.BeginDrag menu.Drag menu.EndDrag ");
}

TEST_F(EventsTest, SeveralFingersDragOnTheirOwnAndDropWhereTheyAre) {
    listener(canvas->object(), "a", {100, 100}, {80, 80}, {UiEvent::Drag, UiEvent::EndDrag});
    listener(canvas->object(), "b", {300, 100}, {80, 80}, {UiEvent::Drag, UiEvent::EndDrag});
    listener(canvas->object(), "slot", {500, 100}, {80, 80},
             {UiEvent::Drop, UiEvent::PointerEnter, UiEvent::PointerExit});
    frames(1);
    touch(InputKind::Press, 1, {100, 100});
    touch(InputKind::Press, 2, {300, 100});
    touch(InputKind::Move, 2, {500, 100});
    touch(InputKind::Move, 1, {100, 300});
    // Nothing lies here, so there is no Drop. Finger 2 is still over the slot and keeps
    // isPointerOverUi() true.
    touch(InputKind::Release, 1, {100, 300});
    EXPECT_TRUE(theEvents().isPointerOverUi());
    touch(InputKind::Release, 2, {500, 100});
    EXPECT_FALSE(theEvents().isPointerOverUi());
    // On release the slot gets its Drop before b hears EndDrag, and the exit comes last.
    EXPECT_EQ(taken(), "slot.PointerEnter2 b.Drag2 a.Drag1 a.EndDrag1 slot.Drop2 b.EndDrag2 slot.PointerExit2 ");
}

TEST_F(EventsTest, WhatDiesUnderTheFingerHearsNothingMore) {
    for (const bool pooled : {false, true}) {
        const auto object = listener(canvas->object(), "gone", {100, 100}, {80, 80}, presses);
        object->get<EventTrigger>()->add(UiEvent::Drag, [this](const Ref<PointerEvent>&) { log += "drag "; });
        const auto below = listener(canvas->object(), "slot", {500, 100}, {80, 80}, {UiEvent::Drop});
        // The long frame keeps the second round's press from counting as a double click on an
        // object that has just appeared.
        frames(1, 1);
        touch(InputKind::Press, 0, {100, 100});
        touch(InputKind::Move, 0, {130, 100});
        EXPECT_EQ(taken(), "gone.PointerDown drag ");
        if (pooled) {
            // Unlike a destroyed object, a recycled one can still be used through the same
            // reference. The finger must be parted from it all the same, or "drag " would be
            // logged again.
            object->recycle();
            object->setActive(true);  // in use again, as something else
        } else {
            object->destroyNow();
        }
        frames(1);
        touch(InputKind::Move, 0, {500, 100});
        touch(InputKind::Release, 0, {500, 100});
        EXPECT_EQ(taken(), "");
        below->destroyNow();
    }
}

TEST_F(EventsTest, AHandlerMayDestroyItsObjectAndFailingOnesStopNothing) {
    const auto object = listener(canvas->object(), "self", {100, 100}, {80, 80}, {UiEvent::PointerUp});
    const auto trigger = object->get<EventTrigger>();
    trigger->add(UiEvent::PointerDown, [](const Ref<PointerEvent>&) { throw Error("broken"); });
    // Destroys the trigger that holds this very handler while the tap is being handled. The second
    // tap finds nothing, hence a single PointerUp in the log.
    trigger->add(UiEvent::PointerClick, [&](const Ref<PointerEvent>&) { object->destroyNow(); });
    frames(1);
    tap({100, 100});
    tap({100, 100});
    EXPECT_EQ(taken(), "self.PointerUp ");
    EXPECT_FALSE(object);
}

TEST_F(EventsTest, AMouseEntersAndLeavesWhatMovesBelowIt) {
    const auto outer =
        listener(canvas->object(), "outer", {100, 100}, {200, 200}, {UiEvent::PointerEnter, UiEvent::PointerExit});
    const auto inner = listener(outer, "inner", {100, 100}, {50, 50}, {UiEvent::PointerEnter, UiEvent::PointerExit});
    frames(1);
    touch(InputKind::Move, InputEvent::mouse, {100, 100});
    EXPECT_EQ(taken(), "inner.PointerEnter outer.PointerEnter ");
    inner->setActive(false);
    frames(2);
    EXPECT_EQ(taken(), "");  // who sleeps isn't told
    // The outer image now reaches from 500 to 700. The mouse hasn't moved, so the exit comes from
    // the frames, not from an input.
    outer->transform()->localPosition.x += 500;
    frames(2);
    EXPECT_EQ(taken(), "outer.PointerExit ");
}

TEST_F(EventsTest, PressesSelectAndTheSelectedHearsEachFrame) {
    listener(canvas->object(), "field", {100, 100}, {80, 80},
             {UiEvent::Select, UiEvent::Deselect, UiEvent::UpdateSelected});
    frames(1);
    tap({100, 100});
    // Two frames give two UpdateSelected; the tap itself adds none.
    frames(2);
    tap({600, 600});
    frames(1);
    EXPECT_EQ(taken(), "field.Select field.UpdateSelected field.UpdateSelected field.Deselect ");
}

TEST_F(EventsTest, AStickSaysWhereItIsPushedUntilItIsLetGo) {
    const auto stick = add<Image>("stick", {200, 200}, {200, 200})->object()->add<Joystick>();
    const auto thumb = add<Image>(stick->object(), "thumb", {100, 100}, {50, 50});
    stick->thumb = rectOf(thumb);
    stick->moveStarted.add([this] { log += "start "; });
    stick->moveEnded.add([this] { log += "end "; });
    Vector2 last;
    int moves = 0;
    stick->moved.add([&](Vector2 v) { last = v, ++moves; });
    frames(1);
    // The push counts from here, not from the stick's centre: 260 - 210 = 50 of a reach of 100
    // gives 0.5.
    touch(InputKind::Press, 3, {210, 210});
    frames(1);
    EXPECT_EQ(moves, 0);
    touch(InputKind::Move, 3, {260, 210});
    frames(2);
    EXPECT_EQ(moves, 2);
    EXPECT_EQ(last, Vector2(0.5f, 0));
    touch(InputKind::Move, 3, {210, 900});  // beyond its reach
    tap({210, 210}, 4);                     // another finger doesn't disturb
    frames(1);
    EXPECT_EQ(last, Vector2(0, 1));
    touch(InputKind::Release, 3, {210, 900});
    EXPECT_FALSE(stick->isDragged());
    EXPECT_EQ(taken(), "start end ");

    touch(InputKind::Press, 5, {700, 300});  // beside it: it comes there
    const auto fingers = theEvents().pointers();
    touch(InputKind::Move, 5, {700, 250});  // drawn on already
    // The stick goes to where the finger went down, not to where it is now, so the 50 units drawn
    // since then count at once: -50 / 100 = -0.5.
    stick->comeTo(fingers[fingers.size() - 1]);
    frames(1);
    EXPECT_EQ(last, Vector2(0, -0.5f));
    EXPECT_EQ(stick->transform()->position(), Vector3(700, 300, 0));
    // Switching the stick off ends the push though the finger is still down.
    stick->object()->setActive(false);
    EXPECT_EQ(taken(), "start end ");
}

}  // namespace
