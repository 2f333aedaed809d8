/*
 * Builds a controller from its JSON text piece by piece. The constructor checks the outer shape
 * and queues the states and transitions; each step() then turns one of them into its final form.
 * States come before transitions, because a transition looks up both its ends by name. The names
 * in "next" and "start" wait for the last piece, when all states are known.
 */
#include "controller_builder.hpp"
#include <charconv>
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

namespace {

// The text as it's written.
using Members = Dict<std::string, Value>;
struct StateText : Object {
    CLASS(StateText, Object);
    FIELD(float, length) = 1;
    FIELD(float, speed) = 1;
    FIELD(std::string, next);
    FIELD(Members, behaviours);
};
struct TransitionText : Object {
    CLASS(TransitionText, Object);
    FIELD(std::string, from);
    FIELD(std::string, to);
    FIELD(Members, when);
};
DESCRIBE_UNNAMED(StateText) { Content::allow(c_); }
DESCRIBE_UNNAMED(TransitionText) { Content::allow(c_); }

using Condition = AnimationController::Condition;

/// true, 3, ">0.5", "<1" or "!=2"
Condition conditionFrom(const std::string& parameter, const Value& wanted) {
    const int hash = animationHash(parameter);
    if (wanted.is<bool>() && wanted.as<bool>()) return {hash, Condition::Test::Trigger, 1};
    if (wanted.kind() == Value::Kind::Integer || wanted.kind() == Value::Kind::Number)
        return {hash, Condition::Test::Equal, wanted.number()};
    if (wanted.kind() == Value::Kind::Text) {
        static constexpr std::pair<std::string_view, Condition::Test> tests[] = {
            {"!=", Condition::Test::Different}, {"<", Condition::Test::Less}, {">", Condition::Test::Greater}};
        const std::string& text = wanted.text();
        for (const auto& [sign, test] : tests) {
            if (!text.starts_with(sign)) continue;
            const char* end = text.data() + text.size();
            double value = 0;
            // The number has to fill the rest of the text: ">0.5" becomes Greater with 0.5, while
            // ">0.5x" ends in the Error below. A bare ">" would pass the first test, since nothing
            // is left to read, so the size is compared as well.
            if (std::from_chars(text.data() + sign.size(), end, value).ptr == end && text.size() > sign.size())
                return {hash, test, value};
        }
    }
    throw Error("no condition for the parameter " + parameter);
}

/// Makes one behaviour as a test, to see whether the members fit.
std::pair<const Class*, Value> behaviourFrom(const std::string& name, const Value& members) {
    const Class* c = Names::findClass(name);
    if (!c || !c->isA(StateBehaviour::classInfo())) throw Error("there is no state behaviour " + name);
    // The object is dropped again. The test brings a mistake out while the controller is built,
    // not when an animator first enters the state.
    if (!objectFrom(members, *c)) throw Error("the state behaviour " + name + " needs its members in {}");
    return {c, members};
}

/// Takes a member out of the text; an empty one when it isn't there.
JsonTree taken(JsonTree& text, const char* name, JsonTree::value_t kind) {
    const auto found = text.find(name);
    // The kind converts to an empty value of its own, such as "" or [], so the constructor needs
    // no extra case for a missing member.
    if (found == text.end()) return kind;
    if (found->type() != kind) throw Error(std::string("an animation controller can't have such ") + name);
    JsonTree member = std::move(*found);
    // Erased, so that what remains in the text at the end is exactly what nobody asked for.
    text.erase(found);
    return member;
}

}  // namespace

ControllerBuilder::ControllerBuilder(JsonTree text) {
    using Kind = JsonTree::value_t;
    if (!text.is_object()) throw Error("an animation controller is written in {}");
    start_ = taken(text, "start", Kind::string).get<std::string>();
    JsonTree states = taken(text, "states", Kind::object), transitions = taken(text, "transitions", Kind::array);
    if (!text.empty()) throw Error("an animation controller has no " + text.begin().key());
    if (states.empty()) throw Error("an animation controller needs a state");
    for (auto& [name, state] : states.items()) states_.emplace_back(name, std::move(state));
    for (JsonTree& transition : transitions) transitions_.push_back(std::move(transition));
}

Ref<AnimationController> ControllerBuilder::step(const Read& read) {
    if (!made_) made_ = make<AnimationController>();
    // Counts through both lists: with 2 states and 3 transitions, pieces 0 and 1 are states, 2 to
    // 4 are transitions, and the fifth call returns the controller.
    const std::size_t next = done_++;
    if (next < states_.size()) addState(states_[next].first, read(states_[next].second));
    else addTransition(read(transitions_[next - states_.size()]));
    if (done_ < states_.size() + transitions_.size()) return nullptr;

    // nexts_ has one entry for each state, in the same order as states_. A state may name one that
    // comes later, so this can't be done in addState().
    for (std::size_t i = 0; i < nexts_.size(); ++i)
        if (!nexts_[i].empty()) made_->states_[i].next = made_->stateNamed(nexts_[i]);
    // Without a name start_ stays 0, the first state added.
    if (!start_.empty()) made_->start_ = made_->stateNamed(start_);
    return made_;
}

void ControllerBuilder::addState(const std::string& name, const Value& text) {
    const auto state = text.as<Ref<StateText>>();
    // Written as a negation so that NaN is refused, too. Animator::step() divides by the length.
    if (!state || !(state->length > 0)) throw Error("the state " + name + " needs a length above 0");
    AnimationController::State made{name, animationHash(name), state->length, state->speed, -1, {}};
    // Different names can have the same hash, and find() would then only ever reach the first of
    // them.
    if (made_->find(made.hash) >= 0) throw Error("the state " + name + " needs another name");
    for (const auto& [behaviour, members] : state->behaviours)
        made.behaviours.push_back(behaviourFrom(behaviour, members));
    made_->states_.push_back(std::move(made));
    nexts_.push_back(state->next);
}

void ControllerBuilder::addTransition(const Value& text) {
    const auto t = text.as<Ref<TransitionText>>();
    // A transition without conditions would hold at each look, since all_of is true for an empty
    // list.
    if (!t || t->when.empty()) throw Error("a transition needs a condition");
    AnimationController::Transition made{
        t->from.empty() ? -1 : made_->stateNamed(t->from), made_->stateNamed(t->to), {}};
    for (const auto& [parameter, wanted] : t->when) made.when.push_back(conditionFrom(parameter, wanted));
    made_->transitions_.push_back(std::move(made));
}
