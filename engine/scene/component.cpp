/*
 * Switches components on and off and ends them. Enabling and ending both go through setRunning(),
 * the one function here that changes running_, so enabled() and disabled() take turns.
 */
#include "component.hpp"
#include "frame.hpp"
#include "scene_object.hpp"

DESCRIBE(Component) {
    c_.livesInScene = true;
    METHODS(destroyNow, destroyLater, isRunning);
    READONLY(object, object);
    READONLY(transform, transform);
    PROPERTY(enabled, isEnabled, setEnabled);
}

Ref<Transform> Component::transform() const { return object()->transform(); }

void Component::setEnabled(bool enabled) {
    enabled_ = enabled;
    setRunning(enabled && !isEnding() && object_ && object()->isActiveInScene());
}

void Component::setRunning(bool running) {
    if (running == running_) return;
    // Set before the hook runs: a hook then sees the new state, and asking for the same state
    // inside it does nothing.
    running_ = running;
    if (const Ref<SceneObject> on = object()) on->noteTreeChange();
    if (running) hook([&] { this->enabled(); });
    else hook([&] { disabled(); });
}

void Component::end() {
    setRunning(false);
    if (created_) hook([&] { destroyed(); });
}

void Component::destroyNow() {
    // Held in a local, as forget() is still called on it after the component has ended.
    const Ref<SceneObject> on = object();
    if (!on || isEnding()) return;
    refuseTransform();
    destroy([&] { end(); });
    on->forget(*this);
}
void Component::destroyLater() {
    refuseTransform();
    theFrame().destroyLater(Ref<Component>(this));
}
void Component::refuseTransform() const {
    const Ref<SceneObject> on = object();
    if (on && on->transform().get() == this) throw Error("a transform ends with its object");
}
