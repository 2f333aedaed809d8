/*
 * Steps game time once per frame, and answers realTime() and wallTime() from the system's clocks
 * until setByHand() switches both to stored numbers.
 */
#include "clock.hpp"
#include <chrono>

namespace {
template<class C> double secondsOf() { return std::chrono::duration<double>(C::now().time_since_epoch()).count(); }
}  // namespace

void Clock::advance(double seconds) {
    unscaledDelta_ = seconds;
    unscaledTime_ += seconds;
    // delta() reads unscaledDelta_, so that is set first: 0.02 seconds at scale 0.5 add 0.01 here.
    time_ += delta();
    realTime_ += seconds;
    wallTime_ += seconds;
    ++frame_;
}

double Clock::realTime() const { return byHand_ ? realTime_ : secondsOf<std::chrono::steady_clock>(); }
double Clock::wallTime() const { return byHand_ ? wallTime_ : secondsOf<std::chrono::system_clock>(); }

void Clock::setByHand(double realTime, double wallTime) {
    byHand_ = true;
    realTime_ = realTime;
    wallTime_ = wallTime;
}

Clock& theClock() {
    static Clock clock;
    return clock;
}
