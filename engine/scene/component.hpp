// What gives a scene object its behaviour.
#pragma once
#include "engine/core/describe.hpp"

class SceneObject;
class Transform;

/// Made by SceneObject::add(). The hooks are called by the scene, each guarded: a failing one costs a log line.
class Component : public Object {
    CLASS(Component, Object);

public:
    Ref<SceneObject> object() const { return object_.get(); }  // nothing once that is destroyed
    Ref<Transform> transform() const;

    bool isEnabled() const { return enabled_; }
    void setEnabled(bool enabled);
    /// Enabled, on an active object.
    bool isRunning() const { return running_; }

    /// Ends the component now; its hooks run before the call returns.
    void destroyNow();
    /// Ends it in this frame, after the updates.
    void destroyLater();

    // ---- Hooks, in the order of a component's life ----
    virtual void created() {}      // inside SceneObject::add() or clone(), or when its object is first active
    virtual void enabled() {}      // each time it starts running
    virtual void started() {}      // once, before its first update
    virtual void fixedUpdate() {}  // every 0.02 s of game time
    virtual void update() {}       // every frame
    virtual void lateUpdate() {}   // every frame, after all updates
    virtual void disabled() {}
    /// Makes it as the pool hands it out: the one place where a component forgets its last use.
    virtual void recycled() {}
    virtual void applicationPaused(bool) {}
    virtual void applicationQuit() {}
    virtual void destroyed() {}  // only when created() ran

    /// Which frame hooks C has: the frame calls no others.
    enum FrameHook : u8 { FixedUpdate = 1, Update = 2, LateUpdate = 4, Started = 8 };
    template<class C> static constexpr u8 frameHooks() {
        using None = void (Component::*)();
        return static_cast<u8>((std::is_same_v<decltype(&C::fixedUpdate), None> ? 0 : FixedUpdate) |
                               (std::is_same_v<decltype(&C::update), None> ? 0 : Update) |
                               (std::is_same_v<decltype(&C::lateUpdate), None> ? 0 : LateUpdate) |
                               (std::is_same_v<decltype(&C::started), None> ? 0 : Started));
    }

private:
    friend class SceneObject;
    friend class Frame;
    friend class TreeCopy;
    void setRunning(bool running);
    void refuseTransform() const;
    void end();  // calls the hooks that belong to its end
    template<class F> void hook(F&& call) { guarded(classOf().name, call); }

    Link<SceneObject> object_;
    bool enabled_ = true;
    bool created_ = false;
    bool started_ = false;
    bool running_ = false;
};
