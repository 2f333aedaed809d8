/*
 * Keeps a pressed flag from pointer-down and pointer-up events and turns it, together with
 * usability, into the target graphic's tint.
 */
#include "control.hpp"

DESCRIBE(Control) { READONLY(isUsable, isUsable); }
DESCRIBE(Button) {}

void Control::created() {
    if (!targetGraphic) targetGraphic = object()->get<Graphic>();
}
bool Control::isUsable() const {
    if (!interactable || !isRunning()) return false;
    const auto rect = transform().as<RectTransform>();
    return !rect || rect->isUsable();
}
void Control::handle(UiEvent kind, const Ref<PointerEvent>&) {
    if (kind == UiEvent::PointerDown) pressed_ = true;
    if (kind == UiEvent::PointerUp) pressed_ = false;
    showState();
}
void Control::showState() {
    if (targetGraphic) targetGraphic->tint = !isUsable() ? disabledTint : pressed_ ? pressedTint : Color();
}

void Button::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    Control::handle(kind, event);
    // Asked here, since handles() accepts clicks for an unusable button too; such a click ends
    // here without a callback.
    if (kind == UiEvent::PointerClick && isUsable()) clicked();
}
