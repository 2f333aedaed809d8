/*
 * Turns raw input into events for scene objects. For a pointer it finds the front graphic below
 * it, and from there goes up the parents to the first object with a running handler. takePointer()
 * first brings position, hit and entered objects up to date, then presses, drags or releases; the
 * state of a press lives in the PointerEvent kept for each pointer. Keys go to the selected object
 * instead. Whether the interface has claimed an input is left in its `used` flag. Each frame,
 * resting pointers are looked at again.
 */
#include "events.hpp"
#include "canvas.hpp"
#include "engine/core/clock.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/frame.hpp"

DESCRIBE(PointerEvent) {
    METHODS(positionIn, pressPositionIn);
    READONLY(hit, hit);
    READONLY(isDown, isDown);
    READONLY(pressed, pressed);
    READONLY(dragged, dragged);
    READONLY(canvas, canvas);
}

// ---- The event ----

Ref<Canvas> PointerEvent::canvas() const { return canvas_.get(); }

static Vector2 pointIn(const SceneObject& object, Vector2 screen) {
    // Without a canvas around the object, the screen position itself serves as the world position.
    const Ref<Canvas> canvas = Canvas::around(object);
    return object.transform()->toLocal(canvas ? canvas->toWorld(screen) : Vector3(screen)).xy();
}
Vector2 PointerEvent::positionIn(const Ref<SceneObject>& object) const { return pointIn(*object, position); }
Vector2 PointerEvent::pressPositionIn(const Ref<SceneObject>& object) const { return pointIn(*object, pressPosition); }

// ---- Who is meant ----

List<Ref<SceneObject>> EventSystem::hits(Vector2 screen) {
    List<Ref<SceneObject>> all;
    const auto canvases = Canvas::shown();
    // Canvases come from back to front, but the hits of each one front first; walking the canvases
    // backwards puts the whole list front first.
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas)
        for (const Ref<Graphic>& graphic : (*canvas)->hits(screen)) all.add(graphic->object());
    return all;
}

static bool handlesHere(const SceneObject& object, UiEvent kind) {
    for (const Ref<Component>& c : object.components())
        if (const auto handler = c.as<EventHandler>(); handler && c->isRunning() && handler->handles(kind)) return true;
    return false;
}
// Starts with the object itself, so a press on a label inside a button finds the button. Null
// gives null.
Ref<SceneObject> EventSystem::handlerOf(const Ref<SceneObject>& object, UiEvent kind) {
    for (Ref<SceneObject> o = object; o; o = o->parent())
        if (handlesHere(*o, kind)) return o;
    return nullptr;
}
// Reaches this object's own components only and doesn't go up to parents; handlerOf() does that
// beforehand.
bool EventSystem::send(const Ref<SceneObject>& object, UiEvent kind, const Ref<PointerEvent>& event) {
    if (!object) return false;
    bool handled = false;
    for (const Ref<Component>& c : object->components()) {
        const auto handler = c.as<EventHandler>();
        if (!handler || !c || !c->isRunning() || !handler->handles(kind)) continue;  // a handler may end the next one
        handled = true;
        guarded(c->classOf().name, [&] { handler->handle(kind, event); });
    }
    return handled;
}

// ---- Pointers ----

Ref<PointerEvent> EventSystem::eventOf(int pointer, Vector2 position) {
    for (const Ref<PointerEvent>& e : pointers_)
        if (e->pointerId == pointer) return e;
    pointers_.push_back(make<PointerEvent>());
    pointers_.back()->pointerId = pointer;
    pointers_.back()->position = position;  // the pointer is new, and so hasn't moved here
    return pointers_.back();
}

/// True when the interface takes the event, and the world leaves it alone.
bool EventSystem::takePointer(const InputEvent& input) {
    const Ref<PointerEvent> event = eventOf(input.pointer, input.position);
    // Must come before the position is overwritten: from (10, 5) to (14, 5) the delta is (4, 0).
    event->delta = input.position - event->position;
    event->position = input.position;
    event->scroll = input.wheel;
    look(*event);
    enter(event, event->hit());
    const bool isOver = !!event->hit();
    // Other buttons start no press or drag here; they are only kept from the world when they go
    // down over the interface.
    if (input.button != PointerButton::Primary) return isOver && input.kind == InputKind::Press;
    // Read before release() clears down_. A press belongs until its end to the side where it
    // began: one begun in the world stays there, even when it moves over a button.
    const bool wasDown = event->down_, wasOurs = event->isOurs_;
    switch (input.kind) {
        case InputKind::Press:
            event->isOurs_ = isOver;
            press(event);
            return isOver;
        case InputKind::Release:
        case InputKind::Cancel: release(event, input.kind == InputKind::Cancel); break;
        case InputKind::Wheel: send(handlerOf(event->hit(), UiEvent::Scroll), UiEvent::Scroll, event); return isOver;
        default: drag(event); return wasDown ? wasOurs : isOver;
    }
    // The mouse keeps its event, as it still hovers after a release.
    if (input.pointer != InputEvent::mouse) {
        enter(event, nullptr);  // a lifted finger is nowhere
        std::erase(pointers_, event);
    }
    return wasOurs;
}

static Ref<SceneObject> firstHit(Vector2 screen) {
    const auto found = EventSystem::hits(screen);
    return found.empty() ? nullptr : found[0];
}
void EventSystem::look(PointerEvent& event) {
    event.hit_ = firstHit(event.position);
    // Fixed while the pointer is down, so canvas() doesn't change when a drag leaves the canvas
    // where it began.
    if (!event.down_) event.canvas_ = event.hit() ? Canvas::around(*event.hit()) : nullptr;
}

// Compares the chain of parents under the pointer with the last one. Moving between two buttons of
// one panel sends exit and enter to the buttons, and nothing to the panel. entered_ is replaced
// before events go out, so a nested call already compares with the new chain.
void EventSystem::enter(const Ref<PointerEvent>& event, const Ref<SceneObject>& object) {
    std::vector<Ref<SceneObject>> now;
    for (Ref<SceneObject> o = object; o; o = o->parent()) now.push_back(o);
    std::vector<Ref<SceneObject>> before;
    for (const Weak<SceneObject>& o : event->entered_)
        if (const auto alive = o.get()) before.push_back(alive);
    event->entered_.assign(now.begin(), now.end());
    const auto isIn = [](const auto& all, const auto& one) { return std::ranges::find(all, one) != all.end(); };
    for (const Ref<SceneObject>& o : before)
        if (!isIn(now, o)) send(o, UiEvent::PointerExit, event);
    for (const Ref<SceneObject>& o : now)
        if (!isIn(before, o)) send(o, UiEvent::PointerEnter, event);
}

/// Who gets a press on this object.
static Ref<SceneObject> targetOf(const Ref<SceneObject>& hit) {
    // A parent that handles PointerDown is preferred to a nearer object that handles only clicks.
    const auto presses = EventSystem::handlerOf(hit, UiEvent::PointerDown);
    return presses ? presses : EventSystem::handlerOf(hit, UiEvent::PointerClick);
}
// Presses closer together than this count as being on one spot: 30 in a window 1080 high.
float EventSystem::samePlace() { return theWindow().size().y / 36; }
/// False for the second press of a double one when a dialog has opened or closed under the pointer since the first.
bool EventSystem::isMeant(const PointerEvent& press) {
    // Stored even when the press is then rejected, so a third quick press is compared with the
    // second.
    const Press before = std::exchange(lastPress_, {theClock().unscaledTime(), press.position, targetOf(press.hit())});
    return lastPress_.time - before.time > tooSoonToSee || (press.position - before.place).length() >= samePlace() ||
           targetOf(firstHit(before.place)) == before.target.get();
}

void EventSystem::press(const Ref<PointerEvent>& event) {
    if (event->down_) release(event, true);  // the end of the last press got lost
    const Ref<SceneObject> hit = event->hit();
    event->down_ = true;
    event->dragging = false;
    event->pressPosition = event->position;
    // Found even for a press that isn't meant, so a drag can still start from it.
    event->dragged_ = handlerOf(hit, UiEvent::Drag);
    if (isMeant(*event)) {
        // A press where nothing handles Select passes null, and so ends the current selection.
        select(handlerOf(hit, UiEvent::Select));
        event->pressed_ = targetOf(hit);
        event->clickable_ = handlerOf(hit, UiEvent::PointerClick);
        send(event->pressed(), UiEvent::PointerDown, event);
    }
    send(event->dragged(), UiEvent::PressToDrag, event);
}

void EventSystem::drag(const Ref<PointerEvent>& event) {
    if (!event->down_ || !event->dragged()) return;
    if (!event->dragging) {
        // Matters only until the drag begins; after that, small moves are passed on too, even back
        // at the starting point.
        if ((event->position - event->pressPosition).length() < dragThreshold) return;
        event->dragging = true;
        // Without it, release() sends no click and looks for a drop target instead.
        event->clickable_ = nullptr;
        // Who drags a list doesn't press the button under the finger.
        if (event->pressed() != event->dragged()) {
            send(event->pressed(), UiEvent::PointerUp, event);
            event->pressed_ = nullptr;
        }
        send(event->dragged(), UiEvent::BeginDrag, event);
    }
    send(event->dragged(), UiEvent::Drag, event);
}

void EventSystem::release(const Ref<PointerEvent>& event, bool cancelled) {
    if (!event->down_) return;
    // Cleared before any event goes out, so a handler that calls grab() or release() for this
    // pointer changes nothing.
    event->down_ = false;
    const Ref<SceneObject> clicked = event->clickable_.get();
    send(event->pressed(), UiEvent::PointerUp, event);
    if (!cancelled) {
        // The release must lead to the same click handler as the press, not to the same graphic:
        // sliding from a button's label to its icon still clicks.
        if (clicked && handlerOf(event->hit(), UiEvent::PointerClick) == clicked)
            send(clicked, UiEvent::PointerClick, event);
        else if (event->dragging && event->dragged())
            send(handlerOf(event->hit(), UiEvent::Drop), UiEvent::Drop, event);
    }
    // Comes after Drop, and also when the press was cancelled, so the dragged object learns of the
    // end either way.
    if (event->dragging) send(event->dragged(), UiEvent::EndDrag, event);
    event->dragging = false;
    event->pressed_ = event->clickable_ = event->dragged_ = nullptr;
}

// Hands a press in progress to another object. The old ones get PointerUp and, during a drag,
// EndDrag, but no click. The new one is both pressed and dragged, so drag() doesn't send it
// PointerUp when it begins; the threshold still counts from the original pressPosition.
void EventSystem::grab(const Ref<PointerEvent>& event, const Ref<SceneObject>& object) {
    if (!event->down_) return;
    send(event->pressed(), UiEvent::PointerUp, event);
    if (event->dragging) send(event->dragged(), UiEvent::EndDrag, event);
    event->dragging = false;
    event->clickable_ = nullptr;
    event->pressed_ = event->dragged_ = object;
    send(object, UiEvent::PointerDown, event);
}

List<Ref<PointerEvent>> EventSystem::pointers() const {
    List<Ref<PointerEvent>> all;
    for (const Ref<PointerEvent>& e : pointers_) all.add(e);
    return all;
}

bool EventSystem::isPointerOverUi() const {
    return std::ranges::any_of(pointers_, [](const Ref<PointerEvent>& e) { return !!e->hit(); });
}

// ---- Selection and keys ----

void EventSystem::select(const Ref<SceneObject>& object) {
    const Ref<SceneObject> before = selected();
    if (before == object) return;
    // Set before Deselect is sent, so its handlers already see the new selection and can replace
    // it.
    selected_ = object;
    const auto event = make<PointerEvent>();
    send(before, UiEvent::Deselect, event);
    if (selected() == object) send(object, UiEvent::Select, event);  // unless Deselect has made another choice
}
Ref<TypingTarget> EventSystem::typingTarget() const {
    const Ref<SceneObject> object = selected();
    // An inactive object stays selected but gets no keys.
    return object && object->isActiveInScene() ? object->get<TypingTarget>() : nullptr;
}
bool EventSystem::takeKey(const InputEvent& input) const {
    const auto target = typingTarget();
    // The key counts as taken whatever the target does with it.
    if (target) guarded("typing", [&] { target->typed(input); });
    return !!target;
}

void EventSystem::take(InputEvent& input) {
    switch (input.kind) {
        case InputKind::KeyUp: return;  // never taken: whoever saw the key go down must see it go up
        case InputKind::KeyDown:
        case InputKind::Type:
        case InputKind::Compose: input.used = takeKey(input); return;
        default: input.used = takePointer(input);
    }
}

// ---- Each frame ----

/// Looks again at what lies under each pointer: it may have changed while the pointer rested.
void EventSystem::eachFrame() {
    // A copy, since handlers called from enter() may cause pointers to be added or removed.
    for (const Ref<PointerEvent>& event : std::vector(pointers_)) {
        look(*event);
        enter(event, event->hit());
    }
    if (const Ref<SceneObject> object = selected()) send(object, UiEvent::UpdateSelected, make<PointerEvent>());
    followCaret();
}

void EventSystem::followCaret() {
    const auto target = typingTarget();
    const auto now = target ? std::optional(target->caretOnScreen()) : std::nullopt;
    // The window is told only when typing starts or ends or the caret moves; an empty value stands
    // for no typing.
    if (now == caret_) return;
    caret_ = now;
    if (now) theWindow().setTypingPlace(*now);
    else theWindow().endTyping();
}

EventSystem::EventSystem() {
    // Put first, so that `used` is set before the listeners behind it see the input.
    theInput().events.addFirst([this](InputEvent& input) { take(input); });
    theFrame().input.add([this] { eachFrame(); });
}
EventSystem& theEvents() {
    // Never destroyed, because the callbacks added in the constructor keep using `this`.
    static EventSystem& events = *new EventSystem;
    return events;
}
