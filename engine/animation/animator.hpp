// An animation state machine on a scene object. It takes one step a frame: at most one transition, and the old state's
// end is reported before the new one's beginning. Asleep, it forgets its state and its parameters.
#pragma once
#include <map>
#include "animation_controller.hpp"
#include "engine/scene/component.hpp"
#include "engine/scene/listed.hpp"

class Animator : public Component, public Listed<Animator> {
    CLASS(Animator, Component);

public:
    FIELD(Ref<AnimationController>, controller);  // may change at any time; the new one begins at its start
    FIELD(float, speed) = 1;

    /// The number that stands for a state's or parameter's name below.
    static int hash(const std::string& name) { return animationHash(name); }

    /// 0 as long as nobody set it. Parameters that no transition asks for do no harm, nor do negative numbers for
    /// names.
    double get(int parameter) const;
    void set(int parameter, double value);
    /// It stays set until a transition uses it.
    void setTrigger(int trigger) { set(trigger, 1); }
    void resetTrigger(int trigger) { set(trigger, 0); }

    bool hasState(int state) const { return controller && controller->find(state) >= 0; }
    /// Begins this state with the next step, `way` (0 to 1) of its length done. Nothing happens for an unknown one.
    void play(int state, double way);
    /// Takes a step right now; 0 seconds apply what was set or played. Nothing happens while asleep.
    void step(double seconds);

    std::string state() const;  // empty before the first step
    /// How often the state's length has passed: 0.5 is half way through, 2.5 half way through the third time.
    double way() const { return way_; }

    void enabled() override;
    void disabled() override;

private:
    static void stepAll();
    void enter(int state, double way);
    /// The first transition that fits, its triggers used up; nothing when it has none and leads to the present state.
    const AnimationController::Transition* takeTransition();
    using Report = void (StateBehaviour::*)(const Ref<Animator>&);
    void tell(Report what);
    void forgetState();

    std::vector<std::pair<int, double>> parameters_;
    Ref<AnimationController> current_;  // the controller that the rest belongs to
    int state_ = -1;
    double way_ = 0;
    int played_ = -1;  // asked for by play()
    double playedWay_ = 0;
    bool changed_ = true;                                  // since the last look at the transitions
    bool telling_ = false;                                 // behaviours are being called: no step inside a step
    std::map<int, List<Ref<StateBehaviour>>> behaviours_;  // by state
};
