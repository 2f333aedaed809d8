// What the player's spirit does.
#pragma once
#include "client/world/actors/kinds/player_spirit.hpp"

// Declares the states and transitions of the player's spirit. The base class gives each state its
// looping default and the step that passes its id to the spirit, so that a concrete state adds its
// id and what it does per update. Transitions name a start and a target state and say whether the
// change may happen now.
class SpiritState : public FSM::IState {
    CLASS(SpiritState, FSM::IState);

public:
    bool IsLoop() const override;
    int StateID() const override = 0;
    void OnEnter(const Ref<FSM::IState>& lastState) override;

protected:
    // The states use the result without a null check, so they may run only while a PlayerSpirit is
    // their behaviour.
    Ref<PlayerSpirit> spirit() const { return behaviour.get().as<PlayerSpirit>(); }
};

class Spirit_State_Idle : public SpiritState {
    CLASS(Spirit_State_Idle, SpiritState);

public:
    int StateID() const override;
};
class Spirit_State_Move : public SpiritState {
    CLASS(Spirit_State_Move, SpiritState);

public:
    int StateID() const override;
    void OnUpdate(int frameidx, int framecount) override;
};
class Spirit_State_Attack : public SpiritState {
    CLASS(Spirit_State_Attack, SpiritState);

public:
    bool IsLoop() const override;
    int StateID() const override;
    void OnUpdate(int frameidx, int framecount) override;
    void WaitAttackFinish(float delay);
};
class Spirit_State_PickUp : public SpiritState {
    CLASS(Spirit_State_PickUp, SpiritState);

public:
    int StateID() const override;
    void OnEnter(const Ref<FSM::IState>& lastState) override;
    void OnUpdate(int frameidx, int framecount) override;
    // The delay is in seconds; chooseItem runs after it, if the spirit is still picking up.
    void PickOneItem(float delay);

private:
    void chooseItem();
    // Where the spirit flies to; empty while it waits for the next choice.
    std::optional<Vector3> target_;
    // Weak, so that flying to an item doesn't keep it alive.
    Weak<VyMapDropItemCtrl> item_;
};

class PlayerSpirit_IdleToMove : public FSM::ITransition {
    CLASS(PlayerSpirit_IdleToMove, FSM::ITransition);

public:
    int FromState() const override;
    int TargetState() const override;
    bool CanTransiton() override;
};
class PlayerSpirit_MoveToIdle : public FSM::ITransition {
    CLASS(PlayerSpirit_MoveToIdle, FSM::ITransition);

public:
    int FromState() const override;
    int TargetState() const override;
    bool CanTransiton() override;
};
/// Never: the attack ends by itself.
class PlayerSpirit_AttackToIdle : public FSM::ITransition {
    CLASS(PlayerSpirit_AttackToIdle, FSM::ITransition);

public:
    int FromState() const override;
    int TargetState() const override;
    bool CanTransiton() override;
};
