/*
 * Checks a state machine through states and transitions that are open to inspection. Each State
 * adds its entering, leaving and updating to one shared text, so a single comparison covers which
 * callbacks ran and in what order. One test runs an update over ordered transitions; the other
 * tells ChangeState, which needs an open transition once a state is playing, from PlayState, which
 * doesn't.
 */
#include "client/foundation/state_machine.hpp"
#include <gtest/gtest.h>

namespace {

std::string log;

struct State : FSM::IState {
    CLASS(State, FSM::IState);
    void construct(int stateID) { id = stateID; }
    bool IsLoop() const override { return true; }
    int StateID() const override { return id; }
    std::string name() const { return std::string(1, static_cast<char>('A' + id)); }
    void OnEnter(const Ref<FSM::IState>& last) override {
        // "+BA" means that B was entered from A; the first state has no predecessor and leaves
        // "+A".
        log += "+" + name() + (last ? last.as<State>()->name() : "");
    }
    void OnExit() override { log += "-" + name(); }
    void OnUpdate(int frameidx, int framecount) override {
        log += " " + name() + std::to_string(frameidx + framecount);
    }
    int id = 0;
};
DESCRIBE_UNNAMED(State) {}

struct Way : FSM::ITransition {
    CLASS(Way, FSM::ITransition);
    void construct(int a, int b) { from = a, to = b; }
    int FromState() const override { return from; }
    int TargetState() const override { return to; }
    bool CanTransiton() override { return open; }
    int from = 0, to = 0;
    bool open = true;
};
DESCRIBE(Way) {}

enum { A, B, C };

TEST(StateMachine, FollowsItsTransitionsInOrder) {
    constexpr int any = FSM::StateMachine::ANY_STATE;
    const struct {
        std::vector<std::pair<int, int>> ways;
        std::string log;
    } cases[] = {
        {{{A, B}, {B, C}}, "-A+BA-B+CB C9"},
        {{{B, C}, {A, B}}, "-A+BA B9"},
        {{{any, B}, {A, C}}, "-A+BA B9"},
        {{{any, A}, {A, C}}, " A9"},
        {{}, " A9"},
    };
    // The transitions are walked once per update: A to B, then B to C, makes two changes in one
    // frame, but listed the other way round B to C has already been passed. A way from any state
    // into the current one changes nothing, yet keeps the later A to C from being taken.
    for (const auto& c : cases) {
        const auto machine = make<FSM::StateMachine>(make<State>(9));
        for (int id : {A, B, C}) machine->AddState(make<State>(id));
        for (const auto& [from, to] : c.ways) machine->AddTransition(make<Way>(from, to));
        machine->PlayState(A);
        log.clear();
        machine->OnUpdate(4, 5);
        EXPECT_EQ(log, c.log);
    }
}

TEST(StateMachine, ChangesNeedATransitionAndPlayingDoesNot) {
    const auto driven = make<State>(9);
    const auto machine = make<FSM::StateMachine>(driven);
    for (int id : {A, B, C, A}) machine->AddState(make<State>(id));
    const auto way = make<Way>(A, B);
    machine->AddTransition(way);
    // A second way with the same two ends is not stored.
    machine->AddTransition(make<Way>(A, B));
    EXPECT_EQ(machine->lstTransition.size(), 1);
    EXPECT_EQ(way->behaviour.get(), driven);
    log.clear();
    machine->ChangeState(A);  // the first one needs none
    machine->PlayState(A);
    machine->ChangeState(C);
    // State 9 was handed to the constructor but not added, so playing it does nothing.
    machine->PlayState(9);
    EXPECT_EQ(log, "+A");
    way->open = false;
    machine->ChangeState(B);
    way->open = true;
    machine->ChangeState(B);
    machine->PlayState(C);
    EXPECT_EQ(log, "+A-A+BA-B+CB");
}

}  // namespace
