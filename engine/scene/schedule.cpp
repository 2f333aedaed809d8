/*
 * Runs routines and delayed calls, both kept as Routine objects in all_. A step returns a Wait,
 * which await() turns into a due time, and runDue() or runEndOfFrame() takes the next step once
 * that wait is over. Stopping only clears the owner; the entry leaves the list in the next run.
 */
#include "schedule.hpp"
#include <algorithm>
#include "engine/core/clock.hpp"

DESCRIBE(Wait) { METHODS(nextFrame, seconds, realSeconds, endOfFrame, until, done); }
DESCRIBE(Routine) { METHODS(stop, isRunning); }

bool Routine::isRunning() const {
    // A host that slept and woke again has a higher count: a routine started at 2 ends once it is
    // 3, though the host is active. Delayed calls have no host and depend on their owner alone.
    return owner_ && (!host_ || (host_->isActiveInScene() && host_->timesAsleep() == timesAsleep_));
}

Ref<Routine> Schedule::start(const Ref<SceneObject>& host, Steps steps) {
    const auto routine = make<Routine>();
    routine->owner_ = Ref<Object>(host);
    routine->host_ = host;
    // Noted before the first step, so a step that puts its own host to sleep ends the routine.
    routine->timesAsleep_ = host->timesAsleep();
    routine->steps_ = std::move(steps);
    all_.push_back(routine);
    step(routine);
    return routine;
}

Ref<Routine> Schedule::later(Wait wait, const Ref<Object>& owner, Callback<void()> call) {
    const auto routine = make<Routine>();
    routine->owner_ = owner;
    // Wrapped as a routine of one step, whose answer done() makes await() stop it after the call.
    routine->steps_ = [call = std::move(call)] {
        call();
        return Wait::done();
    };
    all_.push_back(routine);
    await(*routine, std::move(wait));
    return routine;
}
Ref<Routine> Schedule::after(double seconds, const Ref<Object>& owner, Callback<void()> call) {
    return later(Wait::seconds(seconds), owner, std::move(call));
}
Ref<Routine> Schedule::afterReal(double seconds, const Ref<Object>& owner, Callback<void()> call) {
    return later(Wait::realSeconds(seconds), owner, std::move(call));
}

void Schedule::stopAll(const SceneObject& host) {
    // Delayed calls have no host_, so they go on even if this object owns them.
    for (const Ref<Routine>& r : all_)
        if (r->host_.get().get() == &host) r->stop();
}

void Schedule::await(Routine& routine, Wait wait) {
    const Clock& clock = theClock();
    routine.since_ = clock.frame();
    // At game time 12.5, seconds(2) is due at 14.5. Waits without an amount get the current time,
    // which still counts when due routines are sorted.
    routine.due_ = wait.amount_ + (wait.for_ == Wait::For::RealTime ? clock.unscaledTime() : clock.time());
    if (wait.for_ == Wait::For::Nothing) routine.stop();
    routine.wait_ = std::move(wait);
}

bool Schedule::isDue(const Routine& r) const {
    const Clock& clock = theClock();
    // Even seconds(0) lasts until the next frame, so a routine can't go round endlessly within
    // one.
    if (r.since_ == clock.frame()) return false;
    switch (r.wait_.for_) {
        case Wait::For::NextFrame: return true;
        case Wait::For::GameTime: return clock.time() >= r.due_;
        case Wait::For::RealTime: return clock.unscaledTime() >= r.due_;
        case Wait::For::Condition: return r.wait_.ready_();
        // Waits for the end of the frame are left to runEndOfFrame(), which doesn't look at
        // since_: such a wait can end in the frame it began.
        default: return false;
    }
}

// The caller must pass a reference of its own, not an element of all_: the step may start
// routines, and a growing vector moves its elements.
void Schedule::step(const Ref<Routine>& routine) {
    Wait next;  // without an answer, as from a step that fails, the routine ends
    guarded("routine", [&] { next = routine->steps_(); });
    await(*routine, std::move(next));
}

/// Runs the routines that are due. Their steps may start and stop others; what they start waits for a later frame.
template<class F> void Schedule::runThose(F&& isNow) {
    std::vector<Ref<Routine>> now;
    const std::size_t count = all_.size();  // conditions may start routines, too
    std::size_t kept = 0;
    for (std::size_t i = 0; i < count; ++i) {
        // Refers to the routine itself, which stays put when a condition makes all_ grow.
        Routine& r = *all_[i].get();
        bool due = false;
        // A routine that has ended, or whose condition fails, isn't kept and so drops out of the
        // list.
        if (!r.isRunning() || !guarded("routine", [&] { due = isNow(r); })) continue;
        if (due) now.emplace_back(&r);
        // Gathers the dropped ones behind the kept ones. With A, B, C and B stopped, C changes
        // places with B, and the slot at index 2 is erased.
        if (kept != i) std::swap(all_[kept], all_[i]);
        ++kept;
    }
    // Ends at `count`, so routines added by conditions during the loop stay.
    all_.erase(all_.begin() + static_cast<std::ptrdiff_t>(kept), all_.begin() + static_cast<std::ptrdiff_t>(count));
    // Earlier due times go first; equal ones keep their order in the list.
    std::ranges::stable_sort(now, {}, [](const Ref<Routine>& r) { return r->due_; });
    for (const Ref<Routine>& r : now)
        if (r->isRunning()) step(r);
}
void Schedule::runDue() {
    runThose([&](const Routine& r) { return isDue(r); });
}
void Schedule::runEndOfFrame() {
    runThose([](const Routine& r) { return r.wait_.for_ == Wait::For::EndOfFrame; });
}

Ref<Routine> SceneObject::startRoutine(Steps steps) { return theSchedule().start(this, std::move(steps)); }
void SceneObject::stopRoutines() { theSchedule().stopAll(*this); }

Schedule& theSchedule() {
    static Schedule& schedule = *new Schedule;
    return schedule;
}
