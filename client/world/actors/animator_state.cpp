/*
 * Passes the entering and leaving of an animation state, with its BindData, to the actor's state
 * manager. The manager is searched for from the animator's object upwards and kept; while none is
 * found, events are dropped and the next one searches again.
 */
#include "animator_state.hpp"
#include "client/world/actors/actor_state_manager.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(BindData) {}
DESCRIBE(AnimatorState) { METHODS(entered, left); }

Ref<VyActorStateManager> AnimatorState::manager(const Ref<Animator>& animator) {  // C++ only
    if (!mVyActorStateManager)
        mVyActorStateManager =
            animator->object()->getComponentInParent(VyActorStateManager::classInfo().ref()).as<VyActorStateManager>();
    return mVyActorStateManager.get();
}
void AnimatorState::entered(const Ref<Animator>& animator) {
    HOT(entered, animator);
    if (const auto states = manager(animator)) states->OnActorStateEnter(data, animator, bIsSubState);
}
void AnimatorState::left(const Ref<Animator>& animator) {
    HOT(left, animator);
    if (const auto states = manager(animator)) states->OnActorStateExit(data, bIsSubState);
}
