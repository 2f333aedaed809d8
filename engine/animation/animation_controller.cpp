#include "animation_controller.hpp"
#include <charconv>
#include "engine/core/json.hpp"
#include "engine/core/names.hpp"

DESCRIBE(StateBehaviour) {}
DESCRIBE(AnimationController) { METHODS(parse); }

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
struct ControllerText : Object {
    CLASS(ControllerText, Object);
    using States = Dict<std::string, Ref<StateText>>;
    FIELD(std::string, start);
    FIELD(States, states);
    FIELD(List<Ref<TransitionText>>, transitions);
};
DESCRIBE_ALL(StateText, TransitionText, ControllerText)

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
            if (std::from_chars(text.data() + sign.size(), end, value).ptr == end && text.size() > sign.size())
                return {hash, test, value};
        }
    }
    throw Error("no condition for the parameter " + parameter);
}

/// Makes one to see whether its members fit.
std::pair<const Class*, Value> behaviourFrom(const std::string& name, const Value& members) {
    const Class* c = Names::findClass(name);
    if (!c || !c->isA(StateBehaviour::classInfo())) throw Error("there is no state behaviour " + name);
    if (!objectFrom(members, *c)) throw Error("the state behaviour " + name + " needs its members in {}");
    return {c, members};
}

}  // namespace

Ref<AnimationController> AnimationController::parse(const std::string& json) {
    const auto text = parseJson(json).as<Ref<ControllerText>>();
    const auto made = make<AnimationController>();
    for (const auto& [name, state] : text->states) {
        State s{name, animationHash(name), state->length, state->speed, -1, {}};
        if (!(s.length > 0)) throw Error("the state " + name + " needs a length above 0");
        if (made->find(s.hash) >= 0) throw Error("the state " + name + " needs another name");
        for (const auto& [behaviour, members] : state->behaviours)
            s.behaviours.push_back(behaviourFrom(behaviour, members));
        made->states_.push_back(std::move(s));
    }
    if (made->states_.empty()) throw Error("an animation controller needs a state");

    for (State& s : made->states_)
        if (const std::string next = text->states[s.name]->next; !next.empty()) s.next = made->stateNamed(next);
    for (const Ref<TransitionText>& t : text->transitions) {
        Transition transition{t->from.empty() ? -1 : made->stateNamed(t->from), made->stateNamed(t->to), {}};
        if (t->when.empty()) throw Error("the transition to " + t->to + " needs a condition");
        for (const auto& [parameter, wanted] : t->when) transition.when.push_back(conditionFrom(parameter, wanted));
        made->transitions_.push_back(std::move(transition));
    }
    if (!text->start.empty()) made->start_ = made->stateNamed(text->start);
    return made;
}

int AnimationController::find(int hash) const {
    for (std::size_t i = 0; i < states_.size(); ++i)
        if (states_[i].hash == hash) return static_cast<int>(i);
    return -1;
}
int AnimationController::stateNamed(const std::string& name) const {
    const int state = find(animationHash(name));
    if (state < 0) throw Error("there is no state " + name);
    return state;
}

List<Ref<StateBehaviour>> AnimationController::State::makeBehaviours() const {
    List<Ref<StateBehaviour>> made;
    for (const auto& [c, members] : behaviours) made.add(objectFrom(members, *c).as<StateBehaviour>());
    return made;
}
