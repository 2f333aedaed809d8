/*
 * Switches a box on and off; one that goes on first switches off the running others of its group,
 * then tells its own listeners.
 */
#include "toggle.hpp"

DESCRIBE(ToggleGroup) {}
DESCRIBE(Toggle) { PROPERTY(isOn, isOn, setOn); }

void Toggle::enabled() {
    list();
    Control::enabled();
}
void Toggle::disabled() {
    unlist();
    Control::disabled();
}

void Toggle::setOn(bool on) {
    if (on == on_) return;
    on_ = on;
    showState();
    if (on && group)
        for (const Ref<Toggle>& other : std::vector(running()))
            if (other && other.get() != this && other->group == group) other->setOn(false);
    valueChanged(on);
}

void Toggle::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    Control::handle(kind, event);
    if (kind != UiEvent::PointerClick || !isUsable()) return;
    // Without allowsNone, a click can't switch off a grouped toggle, but setOn(false) can.
    if (!on_ || !group || group->allowsNone) setOn(!on_);
}

void Toggle::showState() {
    Control::showState();
    if (mark) mark->tint.a = on_ ? 1 : 0;
}
