// Tweens: a value that runs from here to there over a while of game time.
//   theTweens().start(this, 0, 1, 0.5, [group](float alpha) { group->alpha = alpha; })->delay = 2;
#pragma once
#include "engine/scene/vector.hpp"

// clang-format off
ENUM(Ease, int,
    Linear,
    In,       // begins slowly, along a sine
    Out)      // ends slowly
// clang-format on

/// One tween on its way; nobody needs to keep it. Its members may be set until the next frame.
class Tween : public Object {
    CLASS(Tween, Object);

public:
    FIELD(double, delay);  // before the first value
    FIELD(Ease, ease) = Ease::Out;
    FIELD(int, times) = 1;              // 0: for ever
    FIELD(bool, thereAndBack);          // every second time runs backwards
    FIELD(int, id);                     // for killId()
    FIELD(Callback<void()>, finished);  // after the last value

    /// Stops where it is; `finished` isn't called.
    void kill();
    /// Jumps to its last value and calls `finished`.
    void complete();
    bool isRunning() const { return !over_ && owner_; }

private:
    friend class Tweens;
    void step();

    Weak<Object> owner_;
    Callback<void(float)> set_;  // takes the way done, 0 to 1
    double began_ = 0;
    double seconds_ = 0;
    bool over_ = false;
};

class Tweens {
public:
    /// Calls `set` in every frame, from this one on, and with exactly `to` at the end. The tween ends with its owner:
    /// destroyed or back in its pool. A sleeping owner doesn't stop it.
    Ref<Tween> start(const Ref<Object>& owner, float from, float to, double seconds, Callback<void(float)> set);
    Ref<Tween> start(const Ref<Object>& owner, Vector3 from, Vector3 to, double seconds, Callback<void(Vector3)> set);

    void kill(const Ref<Object>& owner);      // all of this owner
    void complete(const Ref<Object>& owner);  // the same
    void killId(int id);

    void run();

private:
    template<class F> void each(F&& call);
    std::vector<Ref<Tween>> all_;
};

Tweens& theTweens();
