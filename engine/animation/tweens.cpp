#include "tweens.hpp"
#include <cmath>
#include <numbers>
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"

DESCRIBE(Tween) { METHODS(kill, complete, isRunning); }

namespace {

float eased(Ease ease, double t) {
    switch (ease) {
        case Ease::In: t = 1 - std::cos(t * std::numbers::pi / 2); break;
        case Ease::Out: t = t * (2 - t); break;
        default: break;
    }
    return static_cast<float>(t);
}

/// Without the last digits' noise: 0.1 + 0.2 seconds are enough for a tween of 0.3.
double rounded(double x) { return std::round(x * 1e6) / 1e6; }

/// Exactly `from` at 0 and `to` at 1.
template<class T> Callback<void(float)> between(T from, T to, Callback<void(T)> set) {
    return [=](float t) { set(from * (1 - t) + to * t); };
}

}  // namespace

// ---- One tween ----

void Tween::kill() {
    over_ = true;
    set_ = nullptr;  // the callbacks may hold objects, which may go now
    finished = nullptr;
}

void Tween::complete() {
    if (!isRunning()) return;
    const auto set = set_;
    const auto then = finished;
    const bool endsAtStart = thereAndBack && times > 0 && times % 2 == 0;
    kill();  // first: the callbacks may start the next tween, and ask for this one
    guarded("tween", [&] { set(endsAtStart ? 0 : 1); });
    if (then) guarded("the end of a tween", then);
}

void Tween::step() {
    if (!isRunning()) return kill();
    const double since = rounded(theClock().time() - began_ - delay);
    if (since < 0) return;
    const double runs = seconds_ > 0 ? rounded(since / seconds_) : 0, run = std::floor(runs);
    if (seconds_ <= 0 || (times > 0 && runs >= times)) return complete();
    const bool backwards = thereAndBack && std::fmod(run, 2) == 1;
    const float way = eased(ease, backwards ? 1 - (runs - run) : runs - run);
    if (!guarded("tween", [&] { set_(way); })) kill();
}

// ---- All of them ----

Ref<Tween> Tweens::start(const Ref<Object>& owner, float from, float to, double seconds, Callback<void(float)> set) {
    const auto tween = make<Tween>();
    tween->owner_ = owner;
    tween->set_ = between(from, to, std::move(set));
    tween->began_ = theClock().time();
    tween->seconds_ = seconds;
    all_.push_back(tween);
    return tween;
}
Ref<Tween> Tweens::start(const Ref<Object>& owner, Vector3 from, Vector3 to, double seconds,
                         Callback<void(Vector3)> set) {
    return start(owner, 0, 1, seconds, between(from, to, std::move(set)));
}

/// Calls for the tweens that are there now, not for those that the calls start.
template<class F> void Tweens::each(F&& call) {
    for (std::size_t i = 0, count = all_.size(); i < count; ++i) call(*Ref<Tween>(all_[i]));
}
void Tweens::kill(const Ref<Object>& owner) {
    each([&](Tween& t) {
        if (t.owner_.get() == owner) t.kill();
    });
}
void Tweens::complete(const Ref<Object>& owner) {
    each([&](Tween& t) {
        if (t.owner_.get() == owner) t.complete();
    });
}
void Tweens::killId(int id) {
    each([&](Tween& t) {
        if (id != 0 && t.id == id) t.kill();
    });
}

void Tweens::run() {
    each([](Tween& t) { t.step(); });
    std::erase_if(all_, [](const Ref<Tween>& t) { return t->over_; });
}

Tweens& theTweens() {
    static Tweens& tweens = *[] {
        auto* made = new Tweens;
        theFrame().tweens.add([made] { made->run(); });
        return made;
    }();
    return tweens;
}
