// Makes an animation controller from its text in small pieces: one with many states takes milliseconds.
#pragma once
#include <functional>
#include "animation_controller.hpp"
#include "engine/core/json_tree.hpp"

class ControllerBuilder {
public:
    /// On any thread.
    explicit ControllerBuilder(JsonTree text);

    /// Turns a piece of the text into a value; whoever loads content knows its assets, too.
    using Read = std::function<Value(const JsonTree&)>;
    /// Adds the next state or transition. Returns the controller with the last one.
    Ref<AnimationController> step(const Read& read);

private:
    void addState(const std::string& name, const Value& text);
    void addTransition(const Value& text);

    std::string start_;
    std::vector<std::pair<std::string, JsonTree>> states_;
    std::vector<JsonTree> transitions_;
    std::vector<std::string> nexts_;  // by state
    std::size_t done_ = 0;            // states and transitions together
    Ref<AnimationController> made_;
};
