/*
 * Turns a controller's text into states and transitions by driving a ControllerBuilder to its end
 * in one go, and looks states up by the hash of their names.
 */
#include "animation_controller.hpp"
#include "controller_builder.hpp"

DESCRIBE(StateBehaviour) {}
DESCRIBE(AnimationController) { METHODS(parse); }

Ref<AnimationController> AnimationController::parse(const std::string& json) {
    ControllerBuilder builder(parseJsonTree(json));
    Ref<AnimationController> made;
    while (!made) made = builder.step(valueOf);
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

// Builds new objects from the stored classes and members at each call, so animators with the same
// controller don't share a behaviour's fields.
List<Ref<StateBehaviour>> AnimationController::State::makeBehaviours() const {
    List<Ref<StateBehaviour>> made;
    for (const auto& [c, members] : behaviours) made.add(objectFrom(members, *c).as<StateBehaviour>());
    return made;
}
