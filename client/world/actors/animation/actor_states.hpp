// The things that actors do.
#pragma once
#include "client/world/actors/animation/actor_state_base.hpp"

// Declares the animation states of an actor, all derived from VyActorStateBase. Each one reports
// its emStateType through stateType and judges a behaviour through Checker. Move, Attack, Deadth
// and AttackKeep also override OnStateEnter, and AttackKeep alone overrides OnStateUpdate and
// OnStateExit. A state that overrides none of these hooks runs the base's.
class VyActorIdleState : public VyActorStateBase {
    CLASS(VyActorIdleState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
};

class VyActorMoveState : public VyActorStateBase {
    CLASS(VyActorMoveState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
    void OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator, const Ref<VyActorBase>& actor,
                      bool bIsSubState) override;
    // Not virtual, so a caller needs a VyActorMoveState and can't reach it through a
    // VyActorStateBase. The actor is passed in rather than taken from the state.
    float GetMoveRatio(const Ref<VyActorBase>& actor);  // slowed or not
};

class VyActorAttackState : public VyActorStateBase {
    CLASS(VyActorAttackState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
    void OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator, const Ref<VyActorBase>& actor,
                      bool bIsSubState) override;
};

class VyActorBeatenState : public VyActorStateBase {
    CLASS(VyActorBeatenState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
};

class VyActorDeadthState : public VyActorStateBase {
    CLASS(VyActorDeadthState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
    void OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator, const Ref<VyActorBase>& actor,
                      bool bIsSubState) override;
};

// Dash and DashKeep have an emStateType and a Checker each but no hooks, so they differ from the
// base only in those two answers.
class VyActorDashState : public VyActorStateBase {
    CLASS(VyActorDashState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
};

class VyActorDashKeepState : public VyActorStateBase {
    CLASS(VyActorDashKeepState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
};

class VyActorAttackKeepState : public VyActorStateBase {
    CLASS(VyActorAttackKeepState, VyActorStateBase);

public:
    emStateType stateType() const override;
    bool Checker(emBehavior b) override;
    void OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator, const Ref<VyActorBase>& actor,
                      bool bIsSubState) override;
    // Enter, update and exit are all overridden in this class, so whatever one of them sets up has
    // to be kept in step with the other two.
    void OnStateUpdate(const Ref<BindData>& data, const Ref<VyActorBase>& actor) override;
    void OnStateExit(const Ref<BindData>& data, const Ref<VyActorBase>& actor, bool bIsSubState) override;
};
