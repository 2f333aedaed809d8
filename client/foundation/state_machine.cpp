/*
 * Runs a machine of states kept by id, with transitions kept in the order they were added.
 * OnUpdate walks the open transitions and switches through PlayState or ChangeState, which both
 * end in ChangeStateInternal, then updates whichever state is current. States and transitions get
 * the driven object and the machine through Init when they are added.
 */
#include "state_machine.hpp"

DESCRIBE(FSM::IState) {}
DESCRIBE(FSM::ITransition) { CONSTANTS(ANY_STATE); }
DESCRIBE(FSM::StateMachine) {
    OVERLOAD(RemoveState, int);
    OVERLOAD(RemoveState, const Ref<IState>&);
    OVERLOAD(PlayState, int);
    OVERLOAD(PlayState, const Ref<IState>&);
    OVERLOAD(ChangeState, int);
    OVERLOAD(ChangeState, const Ref<IState>&);
    READONLY(CurrentState, CurrentState);
    CONSTANTS(ANY_STATE);
}

namespace FSM {

void IState::Init(const Ref<Object>& driven, const Ref<StateMachine>& machine) {
    HOT(Init, driven, machine);
    behaviour = driven;
    fsm = machine;
}
void IState::OnEnter(const Ref<IState>& lastState) { HOT(OnEnter, lastState); }
void IState::OnExit() { HOT(OnExit); }
void IState::OnUpdate(int frameidx, int framecount) { HOT(OnUpdate, frameidx, framecount); }

void ITransition::Init(const Ref<Object>& driven, const Ref<StateMachine>& machine) {
    HOT(Init, driven, machine);
    behaviour = driven;
    fsm = machine;
}

void StateMachine::construct(const Ref<Object>& driven) {
    HOT(construct, driven);
    behaviour = driven;
}

static bool sameEnds(const Ref<ITransition>& a, const Ref<ITransition>& b) {
    return a->FromState() == b->FromState() && a->TargetState() == b->TargetState();
}

void StateMachine::AddState(const Ref<IState>& state) {
    HOT(AddState, state);
    if (dicStates.has(state->StateID())) return;
    dicStates.set(state->StateID(), state);
    state->Init(behaviour.get(), this);
}
void StateMachine::AddTransition(const Ref<ITransition>& transition) {
    HOT(AddTransition, transition);
    for (const Ref<ITransition>& t : lstTransition)
        if (sameEnds(t, transition)) return;
    transition->Init(behaviour.get(), this);
    lstTransition.add(transition);
}
void StateMachine::RemoveState(const Ref<IState>& state) {
    HOT_OVERLOAD(RemoveState, state);
    RemoveState(state->StateID());
}
void StateMachine::RemoveState(int stateID) {
    HOT_OVERLOAD(RemoveState, stateID);
    // Only the entry goes: a current state stays current and gets no OnExit.
    dicStates.remove(stateID);
}
void StateMachine::RemoveTransition(const Ref<ITransition>& transition) {
    HOT(RemoveTransition, transition);
    // Backwards, because removing an entry moves those behind it.
    for (int i = lstTransition.size(); i-- > 0;)
        if (sameEnds(lstTransition[i], transition)) lstTransition.removeAt(i);
}

void StateMachine::PlayState(int stateID) {
    HOT_OVERLOAD(PlayState, stateID);
    // An unknown id and the state it is already in change nothing, so a state is not entered
    // again.
    if (!isIn(stateID) && dicStates.has(stateID)) PlayState(dicStates.get(stateID));
}
void StateMachine::PlayState(const Ref<IState>& target) {
    HOT_OVERLOAD(PlayState, target);
    if (isIn(target->StateID())) return;
    if (currentState) currentState->OnExit();
    ChangeStateInternal(target);
}
void StateMachine::ChangeState(int stateID) {
    HOT_OVERLOAD(ChangeState, stateID);
    if (!isIn(stateID) && dicStates.has(stateID)) ChangeState(dicStates.get(stateID));
}
void StateMachine::ChangeState(const Ref<IState>& target) {
    HOT_OVERLOAD(ChangeState, target);
    if (!target) return;
    // The first state needs no transition and has nothing to exit.
    if (!currentState) return ChangeStateInternal(target);
    if (isIn(target->StateID())) return;
    for (const Ref<ITransition>& t : lstTransition) {
        if (!isIn(t->FromState()) || t->TargetState() != target->StateID()) continue;
        // The first transition with these ends decides; when it is closed, no later one is asked.
        if (!t->CanTransiton()) return;
        currentState->OnExit();
        return ChangeStateInternal(target);
    }
}
void StateMachine::ChangeStateInternal(const Ref<IState>& target) {
    HOT(ChangeStateInternal, target);
    // The order matters: OnEnter runs while CurrentState still gives the old state, which it also
    // receives as its argument.
    target->OnEnter(CurrentState());
    currentState = target;
}

void StateMachine::OnUpdate(int frameidx, int framecount) {
    HOT(OnUpdate, frameidx, framecount);
    for (const Ref<ITransition>& t : lstTransition) {
        if (t->FromState() == ANY_STATE && t->CanTransiton()) {
            // PlayState, because ChangeState looks for a transition from the current state. The
            // walk ends here, even if the target is already current.
            PlayState(t->TargetState());
            break;
        }
        // The walk goes on from the new state: with 1 to 2 listed before 2 to 3 and both open, one
        // update leads from 1 to 3. Listed the other way round, it stops at 2.
        if (isIn(t->FromState()) && t->CanTransiton()) ChangeState(t->TargetState());
    }
    // A state entered just above gets its first update in the same call.
    if (currentState) currentState->OnUpdate(frameidx, framecount);
}
Ref<IState> StateMachine::CurrentState() const {
    HOT(CurrentState);
    return currentState;
}

}  // namespace FSM
