/*
 * Follows one finger and turns its distance from where it was pressed into a direction of length 0
 * to 1. A press, directly or through comeTo(), sets finger_; update() then reads it each time
 * until it is up or the stick is switched off, and letGo() centres everything.
 */
#include "joystick.hpp"
#include <cmath>
#include "canvas.hpp"

DESCRIBE(Joystick) {
    METHODS(comeTo, letGo);
    READONLY(isDragged, isDragged);
    READONLY(value, value);
}

/// Handles drags, too, so that nothing behind the stick is dragged along.
bool Joystick::handles(UiEvent kind) const {
    return kind == UiEvent::PointerDown || kind == UiEvent::PointerUp || kind == UiEvent::Drag;
}
void Joystick::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerDown && activated && !finger_) {
        finger_ = event;
        touched();
    }
    if (kind == UiEvent::PointerUp && event == finger_) letGo();
}

void Joystick::comeTo(const Ref<PointerEvent>& finger) {
    if (!activated || finger_) return;
    // Puts the stick under the place of the press. The grab then brings it that press as
    // PointerDown, and handle() takes the finger.
    if (const Ref<Canvas> canvas = Canvas::around(*object()))
        transform()->setPosition(canvas->toWorld(finger->pressPosition));
    theEvents().grab(finger, object());
}

void Joystick::letGo() {
    if (!finger_) return;
    // Cleared before the events go out, so a listener finds the stick free.
    finger_ = nullptr;
    show({}, 1);
    released();
}

void Joystick::update() {
    if (!finger_) return;
    if (!activated || !finger_->isDown()) return letGo();
    const float radius = transform().as<RectTransform>()->size().x * reach;
    const Vector2 pushed = finger_->positionIn(object()) - finger_->pressPositionIn(object());
    const float by = travel > 0 ? 1 / travel : 1;
    Vector2 offset(horizontal ? std::floor(pushed.x * by) : 0, vertical ? std::floor(pushed.y * by) : 0);
    // Shortens without turning: (30, 40) with radius 25 becomes (15, 20), which show() makes (0.6,
    // 0.8).
    if (offset.length() > radius) offset = offset * (radius / offset.length());
    show(offset, radius);
    if (!(value_ == Vector2())) moved(value_);
}

void Joystick::show(Vector2 offset, float radius) {
    if (thumb) thumb->setAnchoredPosition(offset);
    Vector2 now = radius > 0 ? offset * (1 / radius) : Vector2();
    if (now.length() <= deadZone) now = {};
    // The new value is stored before the events, so their listeners already read it.
    const Vector2 before = std::exchange(value_, now);
    const bool wasCentred = before == Vector2(), isCentred = now == Vector2();
    if (wasCentred && !isCentred) moveStarted();
    if (!wasCentred && isCentred) moveEnded();
}
