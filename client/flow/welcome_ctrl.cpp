/*
 * Makes the overlay reachable through a weak reference that created() sets, so Instance() can give
 * null and callers have to check it.
 */
#include "welcome_ctrl.hpp"

DESCRIBE(WelcomeCtrl) {
    METHODS(created, StartPlay);
    READONLY(Instance, Instance);
}

Ref<WelcomeCtrl> WelcomeCtrl::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void WelcomeCtrl::created() {
    HOT(created);
    instance_ = this;
}
void WelcomeCtrl::StartPlay(const Callback<void()>& done) {
    HOT(StartPlay, done);
    logOnce("WelcomeCtrl::StartPlay isn't built yet");
    if (done) done();
}
