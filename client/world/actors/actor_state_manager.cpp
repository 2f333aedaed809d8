/*
 * Ties the state component to its actor and answers questions about what the actor does. Init
 * stores the actor; IsState and Progress answer false and 0 after a call to logOnce.
 */
#include "actor_state_manager.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorStateManager) {
    METHODS(Init, IsState, BehaviorCheck, OnRefreshFeature, UnLoadSprite);
    READONLY(Progress, Progress);
}

void VyActorStateManager::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    mVyActorBase = actor;
}
bool VyActorStateManager::IsState(emStateType state) const {
    HOT(IsState, state);
    logOnce("VyActorStateManager::IsState isn't built yet");
    return {};
}
bool VyActorStateManager::BehaviorCheck(emBehavior behavior) const {
    HOT(BehaviorCheck, behavior);
    // The behavior isn't looked at: any value is accepted, emNone and emMaxNum included.
    return true;
}
float VyActorStateManager::Progress() const {
    HOT(Progress);
    logOnce("VyActorStateManager::Progress isn't built yet");
    return {};
}
void VyActorStateManager::OnRefreshFeature() {
    HOT(OnRefreshFeature);
    logOnce("VyActorStateManager::OnRefreshFeature isn't built yet");
}
void VyActorStateManager::UnLoadSprite() {
    HOT(UnLoadSprite);
    logOnce("VyActorStateManager::UnLoadSprite isn't built yet");
}
