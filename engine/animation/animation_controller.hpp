// What an animator does: its states, and when it goes from one to another. Content describes it in a text, in a file
// NAME.controller.json, where behaviours may name assets, too:
//   {"start": "stand",
//    "states": {"stand": {},
//               "hit":   {"length": 0.5, "speed": 2, "next": "stand", "behaviours": {"HitSound": {"sound": 7}}}},
//    "transitions": [{"to": "hit", "when": {"beaten": true, "power": ">0.5", "kind": 3}}]}
// "next" follows when a state's length in seconds is over; without it the state stays. The first transition whose
// conditions all hold is taken; without "from" it leads there from every state. `true` waits for a trigger and uses it
// up. A transition from a state to itself needs a trigger, else it only keeps the later ones from being taken.
#pragma once
#include "engine/core/describe.hpp"

class Animator;

/// Accompanies an animator while it is in a state. Each animator has its own, made when the state is first entered,
/// with the members that the controller gives it.
class StateBehaviour : public Object {
    CLASS(StateBehaviour, Object);

public:
    virtual void entered(const Ref<Animator>&) {}
    virtual void stayed(const Ref<Animator>&) {}  // every further frame
    virtual void left(const Ref<Animator>&) {}
};

/// How animators know states and parameters. Never negative.
constexpr int animationHash(std::string_view name) {
    u32 hash = 2166136261;
    for (const char c : name) hash = (hash ^ static_cast<u8>(c)) * 16777619;
    return static_cast<int>(hash & INT32_MAX);
}

class AnimationController : public Object {
    CLASS(AnimationController, Object);

public:
    /// Throws Error for a broken text, and for states and behaviours that don't exist.
    static Ref<AnimationController> parse(const std::string& json);

    struct State {
        std::string name;
        int hash = -1;
        float length = 1;
        float speed = 1;
        int next = -1;
        List<Ref<StateBehaviour>> makeBehaviours() const;
        std::vector<std::pair<const Class*, Value>> behaviours;
    };
    struct Condition {
        enum class Test : u8 { Trigger, Equal, Different, Less, Greater };
        int parameter;
        Test test;
        double value;
    };
    struct Transition {
        int from;  // -1: every state
        int to;
        std::vector<Condition> when;
    };

    const std::vector<State>& states() const { return states_; }
    const std::vector<Transition>& transitions() const { return transitions_; }
    int start() const { return start_; }
    int find(int hash) const;  // -1: none

private:
    friend class ControllerBuilder;
    int stateNamed(const std::string& name) const;

    std::vector<State> states_;
    std::vector<Transition> transitions_;
    int start_ = 0;
};
