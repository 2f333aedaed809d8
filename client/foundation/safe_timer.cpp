/*
 * Both classes store a moment and compare it with the clock when asked, so nothing has to count
 * down.
 */
#include "safe_timer.hpp"
#include <cmath>
#include "engine/core/clock.hpp"

DESCRIBE(VySafeTimer) {}
void VySafeTimer::Start(float fSafeTime) {
    HOT(Start, fSafeTime);
    m_fSecSetSafeTime = fSafeTime;
    m_fSecStartTime = theClock().time();
}
bool VySafeTimer::IsSafe() const {
    HOT(IsSafe);
    // The exact end still counts as safe.
    return theClock().time() - m_fSecStartTime <= m_fSecSetSafeTime;
}

DESCRIBE(VyStopWatcher) { READONLY(curFrameElapsedTime, curFrameElapsedTime); }
void VyStopWatcher::created() {
    HOT(created);
    timeWatch_ = theClock().realTime();
}
void VyStopWatcher::update() {
    HOT(update);
    // Every update restarts the measurement; real time goes on while game time is paused.
    timeWatch_ = theClock().realTime();
}
float VyStopWatcher::curFrameElapsedTime() const {
    HOT(curFrameElapsedTime);
    return static_cast<float>(std::floor((theClock().realTime() - timeWatch_) * 1000));
}
