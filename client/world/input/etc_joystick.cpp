/*
 * Places, shows and hides a stick, while the steering itself is left to Joystick. In each update a
 * free dynamic stick looks for a new finger in touchArea and comes to it at once or after it has
 * been drawn away, depending on operaType. On release it goes back to its rest place and is hidden
 * or faded. A finger that holds the stick while it is disabled is remembered, and taken up again
 * when it is enabled.
 */
#include "etc_joystick.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/clock.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(ETCJoystick) { ENUMS(JoystickType, DynamisOperaType); }

void ETCJoystick::created() {
    HOT(created);
    if (!canvasGroup) canvasGroup = object()->getOrAdd<CanvasGroup>();
    released.add(on<&ETCJoystick::onReleased>(this));
}
void ETCJoystick::started() {
    HOT(started);
    // Wherever the stick stands at its start is the rest place that ResetJoystick() returns to.
    joyStickOldPos = transform().as<RectTransform>()->anchoredPosition();
    setVisible(joystickType == JoystickType::Static || allowShowUnUse);
}

// ---- Put away and back, as each change of the map does ----

void ETCJoystick::disabled() {
    HOT(disabled);
    unlist();
    // Noted before the base class runs, so that nothing it does to finger_ can lose the finger.
    heldBy_ = finger_;
    Joystick::disabled();
}
/// Whoever has held it all the time goes on steering.
void ETCJoystick::enabled() {
    HOT(enabled);
    list();
    const auto finger = std::exchange(heldBy_, nullptr);
    const auto canvas = Canvas::around(*object());
    // The finger must still be down from the same press on this object; one that was lifted
    // meanwhile has to press anew.
    if (!finger || !finger->isDown() || finger->pressed() != object() || !activated || !canvas) return;
    if (joystickType == JoystickType::Dynamic) transform()->setPosition(canvas->toWorld(finger->pressPosition));
    setVisible(true);
    finger_ = finger;
}

// ---- To be seen ----

void ETCJoystick::SetAlpha(bool bShow) {
    HOT(SetAlpha, bShow);
    if (!allowShowUnUse || !canvasGroup) return;
    // A fade that is still running would go on writing the same alpha.
    theTweens().kill(canvasGroup);
    theTweens().start(canvasGroup, canvasGroup->alpha, bShow ? 1 : 0.5f, 0.4,
                      [group = canvasGroup](float alpha) { group->alpha = alpha; });
}
void ETCJoystick::setVisible(bool isVisible) {
    if (!isVisible) SetAlpha(false);
    if (allowShowUnUse) return;
    canvasGroup->alpha = isVisible ? 1 : 0;
    // A hidden stick must let touches through, as newPress() refuses a finger with anything but
    // the touch area under it.
    canvasGroup->blocksRaycasts = isVisible;
}
void ETCJoystick::ResetJoystick() {
    HOT(ResetJoystick);
    transform().as<RectTransform>()->setAnchoredPosition(joyStickOldPos);
    SetAlpha(false);
}
void ETCJoystick::ClearETCJoyStick() {
    HOT(ClearETCJoyStick);
    letGo();
    ResetJoystick();
}

// ---- Fingers ----

void ETCJoystick::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerDown && activated) SetAlpha(true);
    Joystick::handle(kind, event);
}
void ETCJoystick::onReleased() {
    if (joystickType == JoystickType::Static) return;
    ResetJoystick();
    setVisible(false);
}
void ETCJoystick::update() {
    HOT(update);
    // Copied before the base class updates, so a changed range counts in the same frame.
    reach = rangeMovement;
    travel = rangeThumbMovement;
    if (joystickType == JoystickType::Dynamic && activated && !isDragged()) comeToFinger();
    Joystick::update();
}

bool ETCJoystick::mayComeTo(Vector2 screen) const {  // C++ only
    const auto canvas = Canvas::around(*object());
    return joystickType == JoystickType::Dynamic && activated && canvas && touchArea &&
           touchArea->hasPoint(canvas->toWorld(screen));
}
/// A finger that came down in the area in this frame, with nothing of the interface under it.
Ref<PointerEvent> ETCJoystick::newPress() {
    List<Ref<PointerEvent>> now;
    Ref<PointerEvent> found;
    for (const auto& pointer : theEvents().pointers()) {
        if (!pointer->isDown()) continue;
        now.add(pointer);
        // Further fingers are still noted in down_, though only the first fitting one is returned.
        if (found || down_.indexOf(pointer) >= 0 || !mayComeTo(pointer->position)) continue;
        if (!pointer->hit() || pointer->hit() == touchArea->object()) found = pointer;
    }
    down_ = now;
    return found;
}
void ETCJoystick::comeToFinger() {
    const auto pressed = newPress();
    // newPress() has just renewed down_, so a size of 1 is the new finger itself.
    const bool isAlone = down_.size() <= 1;
    if (pressed && operaType == DynamisOperaType::Touch) {
        setVisible(true);
        return comeTo(pressed);
    }
    if (pressed && isAlone) {
        waiting_ = pressed;
        lastTime = theClock().realTime();
        lastMousePosition = pressed->position;
    }
    if (!waiting_) return;
    if (!waiting_->isDown()) return void(waiting_ = nullptr);
    // A second finger only delays the stick, as waiting_ is kept. After 0.04 seconds nothing
    // happens however far the finger went; after 0.06 it comes if the finger is far enough away
    // and still in the area.
    if (!isAlone || theClock().realTime() - lastTime <= longEnough ||
        (waiting_->position - lastMousePosition).length() <= EventSystem::samePlace() || !mayComeTo(waiting_->position))
        return;
    setVisible(true);
    comeTo(std::exchange(waiting_, nullptr));
}
