/*
 * Collects events between frames and deals them out when a frame's input begins. The state of
 * keys, buttons and fingers is brought up to date first, and then the listeners hear of each
 * event.
 */
#include "input.hpp"
#include "engine/scene/frame.hpp"

DESCRIBE(InputEvent) { CONSTANTS(mouse); }

Input::Input() {
    theFrame().input.add([this] { take(); });
}

void Input::take() {
    keys_.nextFrame();
    buttons_.nextFrame();
    std::erase_if(fingers_, [](const Finger& f) { return f.isGone; });
    for (Finger& f : fingers_) f.isNew = false;

    if (source) source();
    // Emptied before anyone is called, so an event that a listener adds waits for the next frame.
    std::vector<InputEvent> now = std::exchange(waiting_, {});
    // A loop of its own: listeners of the first event already see the state after the last one.
    for (InputEvent& e : now) follow(e);
    for (InputEvent& e : now) {
        events.callGuarded("input", e);
        if (!e.used) unused.callGuarded("input", e);
    }
}

void Input::follow(InputEvent& e) {
    switch (e.kind) {
        case InputKind::KeyDown:
        case InputKind::KeyUp: return keys_.set(e.key, e.kind == InputKind::KeyDown);
        case InputKind::Type:
        case InputKind::Compose:
        case InputKind::Wheel: return;
        default: break;
    }
    // Worked out before this press is entered below, or it would count itself as another one.
    e.alone = e.kind == InputKind::Press && !buttons_.areDown() && std::ranges::all_of(fingers_, &Finger::isGone);
    if (e.pointer != InputEvent::mouse) return followFinger(e);
    pointer_ = e.position;
    if (e.kind != InputKind::Move) buttons_.set(e.button, e.kind == InputKind::Press);
}

void Input::followFinger(const InputEvent& e) {
    if (e.kind == InputKind::Press) {
        std::erase_if(fingers_, [](const Finger& f) { return f.isGone; });  // a finger after another isn't a second one
        fingers_.push_back({e.pointer, e.position, true, false});
    }
    for (Finger& f : fingers_) {
        if (f.pointer != e.pointer || f.isGone) continue;
        f.position = e.position;
        f.isGone = e.kind == InputKind::Release || e.kind == InputKind::Cancel;
    }
    const auto first = std::ranges::find(fingers_, false, &Finger::isGone);
    // When the last finger leaves, the pointer stays where it was lifted.
    pointer_ = first == fingers_.end() ? e.position : first->position;
}

bool Input::isHeld(PointerButton button) const {
    if (buttons_.has(button)) return true;
    // A finger that came and left within this frame still counts.
    const auto held = std::ranges::count_if(fingers_, [](const Finger& f) { return f.isNew || !f.isGone; });
    return (button == PointerButton::Primary && held >= 1) || (button == PointerButton::Secondary && held >= 2);
}

Input& theInput() {
    static Input& input = *new Input;
    return input;
}
