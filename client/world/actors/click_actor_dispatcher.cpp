/*
 * Ties the handling of taps to one actor: Init stores it, and a later Init replaces it.
 */
#include "click_actor_dispatcher.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyClickActorDispatcher) { METHODS(Init, SetDispatcherIsActive); }

void VyClickActorDispatcher::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    actor = value;
}
void VyClickActorDispatcher::SetDispatcherIsActive(bool active) {
    HOT(SetDispatcherIsActive, active);
    isActiveDispatcher = active;
}
