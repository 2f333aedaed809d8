/*
 * Advances the running animators once a frame through one shared listener. A step first takes over
 * a changed controller, then a state asked for by play(); otherwise it moves the time on and tries
 * a transition, then the state's follower, then reports a plain stay. States begin in enter(), and
 * tell() calls the behaviours, with telling_ set so that none of them can start a step inside the
 * step.
 */
#include "animator.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"

DESCRIBE(Animator) {
    METHODS(hash, get, set, setTrigger, resetTrigger, hasState, play, step);
    READONLY(state, state);
    READONLY(way, way);
}

/// One listener for all of them: hundreds wake up together when a map opens.
void Animator::stepAll() {
    // Goes through a copy, since behaviours may wake animators or put them to sleep, which changes
    // the list.
    for (const Ref<Animator>& animator : std::vector(running()))
        guarded("animator", [&] { animator->step(theClock().delta()); });
}

void Animator::enabled() {
    // The static's initializer runs once, so the first animator to wake adds the listener for all
    // of them.
    [[maybe_unused]] static const bool listening = (theFrame().animation.add(&stepAll), true);
    list();
}
void Animator::disabled() {
    unlist();
    forgetState();
    parameters_.clear();
    played_ = -1;
}
void Animator::forgetState() {
    state_ = -1;
    way_ = 0;
    behaviours_.clear();
}

// ---- Parameters ----

double Animator::get(int parameter) const {
    for (const auto& [hash, value] : parameters_)
        if (hash == parameter) return value;
    return 0;
}
void Animator::set(int parameter, double value) {
    if (parameter < 0) return;
    for (auto& [hash, old] : parameters_) {
        if (hash != parameter) continue;
        // Setting the value that is already there is no change, so it causes no new look at the
        // transitions.
        changed_ = changed_ || old != value;
        old = value;
        return;
    }
    parameters_.emplace_back(parameter, value);
    changed_ = true;
}

// ---- States ----

std::string Animator::state() const {
    return state_ < 0 ? "" : current_->states()[static_cast<std::size_t>(state_)].name;
}

void Animator::play(int state, double way) {
    if (!hasState(state)) return;
    played_ = state;
    playedWay_ = way;
}

void Animator::step(double seconds) {
    if (telling_ || !isRunning() || !controller) return;
    if (current_ != controller) {
        forgetState();
        current_ = controller;
    }
    if (current_->states().empty()) return;
    // Uses the request up, so it counts for one step. Without one, -1 finds nothing, as hashes are
    // never negative.
    const int played = current_->find(std::exchange(played_, -1));
    if (played >= 0) return enter(played, playedWay_);

    const bool isNew = state_ < 0;
    if (isNew) enter(current_->start(), 0);
    if (state_ < 0) return;  // put to sleep by a behaviour
    const AnimationController::State& state = current_->states()[static_cast<std::size_t>(state_)];
    // 0.1 seconds at speed 1, in a state with speed 2 and length 0.5, add 0.4. The step that
    // enters the start state adds nothing.
    if (!isNew) way_ += seconds * speed * state.speed / state.length;

    if (const auto* transition = takeTransition()) enter(transition->to, 0);
    else if (state.next >= 0 && way_ >= 1) enter(state.next, 0);
    else if (!isNew) tell(&StateBehaviour::stayed);
}

const AnimationController::Transition* Animator::takeTransition() {
    using Test = AnimationController::Condition::Test;
    const auto holds = [this](const AnimationController::Condition& c) {
        const double value = get(c.parameter);
        switch (c.test) {
            case Test::Trigger: return value != 0;
            case Test::Equal: return value == c.value;
            case Test::Different: return value != c.value;
            case Test::Less: return value < c.value;
            case Test::Greater: return value > c.value;
        }
        return false;
    };
    // What holds depends only on the parameters and the state, so without a change to either the
    // last answer still stands.
    if (!changed_) return nullptr;
    changed_ = false;
    for (const auto& t : current_->transitions()) {
        if ((t.from >= 0 && t.from != state_) || !std::ranges::all_of(t.when, holds)) continue;
        bool triggered = false;
        for (const auto& c : t.when)
            if (c.test == Test::Trigger) {
                resetTrigger(c.parameter);
                triggered = true;
            }
        return triggered || t.to != state_ ? &t : nullptr;
    }
    return nullptr;
}

void Animator::enter(int state, double way) {
    if (state_ >= 0) {
        tell(&StateBehaviour::left);
        // A behaviour's left() may have put the animator to sleep; then the new state mustn't
        // begin.
        if (state_ < 0) return;
    }
    state_ = state;
    way_ = way;
    // Transitions out of the new state may fit already, so the next step has to look at them.
    changed_ = true;
    if (!behaviours_.contains(state))
        behaviours_.emplace(state, current_->states()[static_cast<std::size_t>(state)].makeBehaviours());
    tell(&StateBehaviour::entered);
}

/// A behaviour may do anything, also put this animator to sleep: the state's other ones aren't called any more then.
void Animator::tell(Report what) {
    // Held here too, because a behaviour that puts the animator to sleep makes forgetState() clear
    // the map during the loop.
    const List<Ref<StateBehaviour>> all = behaviours_.at(state_);
    if (all.empty()) return;
    const Ref<Animator> self = this;
    telling_ = true;
    for (const Ref<StateBehaviour>& b : all)
        if (state_ >= 0) guarded(b->classOf().name, [&] { ((*b).*what)(self); });
    telling_ = false;
}
