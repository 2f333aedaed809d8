#include "animator_state.hpp"
#include "client/world/actors/animation/actor_state_manager.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(BindData) {}
DESCRIBE(AnimatorState) {}

/// The nearest manager upwards that has an actor: monsters leave theirs on the body, pets have their own further up.
Ref<VyActorStateManager> AnimatorState::manager(const Ref<Animator>& animator) {
    for (Ref<SceneObject> at = animator->object(); at && !mVyActorStateManager; at = at->parent())
        if (const auto states = at->get<VyActorStateManager>(); states && states->mVyActorBase)
            mVyActorStateManager = states;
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
