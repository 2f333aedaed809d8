// What an actor is doing now, as its animation shows.
#pragma once
#include "client/world/actors/animation/actor_state_base.hpp"

// Holds at most one running state for its actor and answers questions about it. Init has to supply
// the actor before a state can be entered; without a running state, BehaviorCheck allows
// everything and Progress is 0.
class VyActorStateManager : public Component {
    CLASS(VyActorStateManager, Component);

public:
    void Init(const Ref<VyActorBase>& actor);
    void OnActorStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator, bool bIsSubState);
    void OnActorStateExit(const Ref<BindData>& data, bool bIsSubState);
    void OnActorStateUpdate();
    bool IsState(emStateType state) const;
    bool BehaviorCheck(emBehavior behavior) const;
    float Progress() const;
    void OnRefreshFeature();
    void UnLoadSprite();
    Ref<VyActorStateBase> GetActorStateObject(emStateType t);
    void update() override;
    void recycled() override;

    FIELD(Link<VyActorBase>, mVyActorBase);
    FIELD(Ref<VyActorStateBase>, m_CurActorState);
    FIELD(Ref<BindData>, bindData);
    // True from a successful entry until the exit, and read only by update; OnActorStateUpdate
    // makes its own checks, since entry calls it directly.
    FIELD(bool, isStateUpdate);

private:
    Dict<emStateType, Ref<VyActorStateBase>> m_actorStates;  // made when first entered
};
