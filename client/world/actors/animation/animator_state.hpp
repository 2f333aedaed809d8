// Tells an actor which state its animation is in.
#pragma once
#include "client/world/actors/actor_enums.hpp"
#include "engine/animation/animator.hpp"

class VyActorStateManager;

/// What a state of an animation controller means, set there.
class BindData : public Object {
    CLASS(BindData, Object);

public:
    FIELD(emStateType, stateType);
    FIELD(PlayMode, playMode) = PlayMode::LOOP;
    FIELD(float, frameDuration) = 6;  // frames per second
    FIELD(float, normalSpeed) = 1;
    FIELD(float, jobWarriorSpeed) = 1;
    FIELD(float, jobMasterSpeed) = 1;
    FIELD(float, jobTaoistSpeed) = 1;
    FIELD(std::string, strAnimationClothName);
};

class AnimatorState : public StateBehaviour {
    CLASS(AnimatorState, StateBehaviour);

public:
    void entered(const Ref<Animator>& animator) override;
    void left(const Ref<Animator>& animator) override;

    FIELD(Ref<BindData>, data) = make<BindData>();
    FIELD(bool, bIsSubState);

private:
    Ref<VyActorStateManager> manager(const Ref<Animator>& animator);
    Weak<VyActorStateManager> mVyActorStateManager;
};
