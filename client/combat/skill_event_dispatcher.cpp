/*
 * Implements the same listener list twice, once for plain objects and once for components.
 * Listeners register a callback, and DispatchEvent calls those registered with the dispatcher
 * itself, the event type and the cast's data. The component kind can also drop all its listeners
 * at once.
 */
#include "skill_event_dispatcher.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"

DESCRIBE(VySKillComponetEventDispatcher) {}
void VySKillComponetEventDispatcher::RegistEvent(const OnEventDelegate& fuc) {
    HOT(RegistEvent, fuc);
    // A callback is held once, so registering it again doesn't make it run twice for one event.
    eventListener.addOnce(fuc);
}
void VySKillComponetEventDispatcher::UnRegistEvent(const OnEventDelegate& fuc) {
    HOT(UnRegistEvent, fuc);
    // Callers may pass a freshly built callback, as VySkillCompnent does; it is matched by what it
    // calls.
    eventListener.remove(fuc);
}
void VySKillComponetEventDispatcher::DispatchEvent(VyEventDispatchType eventType, const Ref<VyEffectCastInfo>& data) {
    HOT(DispatchEvent, eventType, data);
    eventListener(this, eventType, data);
}

DESCRIBE(VySKillComponetEventDispatcherFrameBehavior) {}
void VySKillComponetEventDispatcherFrameBehavior::RegistEvent(const OnEventDelegate& fuc) {
    HOT(RegistEvent, fuc);
    eventListener.addOnce(fuc);
}
void VySKillComponetEventDispatcherFrameBehavior::UnRegistEvent(const OnEventDelegate& fuc) {
    HOT(UnRegistEvent, fuc);
    eventListener.remove(fuc);
}
void VySKillComponetEventDispatcherFrameBehavior::DispatchEvent(VyEventDispatchType eventType,
                                                                const Ref<VyEffectCastInfo>& data) {
    HOT(DispatchEvent, eventType, data);
    // Passing itself as the sender lets one listener tell several components apart.
    eventListener(this, eventType, data);
}
void VySKillComponetEventDispatcherFrameBehavior::ClearEvent() {
    HOT(ClearEvent);
    eventListener.clear();
}
