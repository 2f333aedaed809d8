// Moves work between threads: to the main thread, now or later, and from it to workers.
#pragma once
#include <functional>
#include "engine/scene/scene_object.hpp"

class Loom : public Component {
    CLASS(Loom, Component);

public:
    /// The one component, made on first use; nothing once it has ended. Main thread only, like Initialize().
    static Ref<Loom> Current();
    static void Initialize();

    /// Runs the action in the next frame, or the first one after `time` seconds of game time. Any thread may call this;
    /// one that isn't the main thread must not capture objects. After the end the action is dropped.
    static void QueueOnMainThread(std::function<void()> action, float time = 0);
    /// The scripts' form.
    static void QueueOnMainThread(const Callback<void(Value)>& taction, const Value& tparam, float time);
    /// Has one of the few workers do it, first come, first served; it must not touch objects. Main thread only.
    static void RunAsync(std::function<void()> a);

    void created() override;
    void update() override;
    void disabled() override;
};
