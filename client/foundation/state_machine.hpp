// States that drive one object, and the transitions between them.
#pragma once
#include "engine/core/describe.hpp"

namespace FSM {

class StateMachine;

class IState : public Object {
    CLASS(IState, Object);

public:
    FIELD(Link<Object>, behaviour);  // what the machine drives
    FIELD(Link<StateMachine>, fsm);
    void Init(const Ref<Object>& behaviour, const Ref<StateMachine>& fsm);

    virtual bool IsLoop() const = 0;
    virtual int StateID() const = 0;
    virtual void OnEnter(const Ref<IState>& lastState);  // CurrentState still is the last one
    virtual void OnExit();
    virtual void OnUpdate(int frameidx, int framecount);
};

class ITransition : public Object {
    CLASS(ITransition, Object);

public:
    static constexpr int ANY_STATE = -1;
    FIELD(Link<Object>, behaviour);
    FIELD(Link<StateMachine>, fsm);
    FIELD(float, lazyTime) = 1;  // for subclasses
    virtual void Init(const Ref<Object>& behaviour, const Ref<StateMachine>& fsm);

    virtual int FromState() const = 0;  // or ANY_STATE
    virtual int TargetState() const = 0;
    /// Asked twice before a change: must not use anything up.
    virtual bool CanTransiton() = 0;
};

class StateMachine : public Object {
    CLASS(StateMachine, Object);

public:
    static constexpr int ANY_STATE = ITransition::ANY_STATE;
    void construct(const Ref<Object>& behaviour);

    /// Ignored when there is one with the same id, or with the same two ends.
    void AddState(const Ref<IState>& state);
    void AddTransition(const Ref<ITransition>& transition);
    void RemoveState(const Ref<IState>& state);
    void RemoveState(int stateID);
    void RemoveTransition(const Ref<ITransition>& transition);

    /// Goes there whatever the transitions say.
    void PlayState(int stateID);
    void PlayState(const Ref<IState>& target);
    /// Goes there if a transition allows it.
    void ChangeState(int stateID);
    void ChangeState(const Ref<IState>& target);
    /// Follows the transitions that are open, then updates the current state.
    void OnUpdate(int frameidx, int framecount);
    Ref<IState> CurrentState() const;

    using States = Dict<int, Ref<IState>>;
    FIELD(Link<Object>, behaviour);
    FIELD(Ref<IState>, currentState);
    FIELD(States, dicStates);
    FIELD(List<Ref<ITransition>>, lstTransition);

private:
    bool isIn(int stateID) const { return currentState && currentState->StateID() == stateID; }
    void ChangeStateInternal(const Ref<IState>& target);
};

}  // namespace FSM
