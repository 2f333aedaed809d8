// Work for later frames: routines that go on step by step, and delayed calls.
#pragma once
#include "scene_object.hpp"

/// What a routine waits for before its next step.
class Wait {
    STRUCT(Wait);

public:
    static Wait nextFrame() { return {For::NextFrame}; }
    static Wait seconds(double gameTime) { return {For::GameTime, gameTime}; }
    static Wait realSeconds(double unscaled) { return {For::RealTime, unscaled}; }
    static Wait endOfFrame() { return {For::EndOfFrame}; }  // after drawing
    static Wait until(Callback<bool()> ready) { return {For::Condition, 0, std::move(ready)}; }
    static Wait done() { return {}; }
    Wait() = default;

private:
    friend class Schedule;
    enum class For : u8 { Nothing, NextFrame, GameTime, RealTime, EndOfFrame, Condition };
    Wait(For what, double amount = 0, Callback<bool()> ready = {})
        : for_(what), amount_(amount), ready_(std::move(ready)) {}
    For for_ = For::Nothing;
    double amount_ = 0;
    Callback<bool()> ready_;
};

/// A routine or delayed call on its way; nobody needs to keep it.
class Routine : public Object {
    CLASS(Routine, Object);

public:
    void stop() { owner_ = nullptr; }
    bool isRunning() const;

private:
    friend class Schedule;
    Weak<Object> owner_;
    Link<SceneObject> host_;  // none for delayed calls: they survive its sleep
    int timesAsleep_ = 0;
    Steps steps_;
    Wait wait_;
    double due_ = 0;
    long since_ = 0;  // the frame in which the wait began: even a wait of no time ends in a later one
};

class Schedule {
public:
    /// What SceneObject::startRoutine() does.
    Ref<Routine> start(const Ref<SceneObject>& host, Steps steps);
    /// Calls once, in a later frame. Ends with its owner: destroyed or back in its pool.
    Ref<Routine> after(double gameSeconds, const Ref<Object>& owner, Callback<void()> call);
    Ref<Routine> afterReal(double unscaledSeconds, const Ref<Object>& owner, Callback<void()> call);
    void stopAll(const SceneObject& host);

    void runDue();
    void runEndOfFrame();

private:
    Ref<Routine> later(Wait wait, const Ref<Object>& owner, Callback<void()> call);
    void await(Routine& routine, Wait wait);
    bool isDue(const Routine& routine) const;
    void step(const Ref<Routine>& routine);
    template<class F> void runThose(F&& due);

    std::vector<Ref<Routine>> all_;
};

Schedule& theSchedule();
