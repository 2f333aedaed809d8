/*
 * Counts time for timers and calls their listeners. TimerManager::tick() runs late in the frame
 * and calls Update() on the running timers; a due one dispatches an event, which the handler
 * registered in construct() passes to eventAction() and so to the listeners. Start() and Stop()
 * both end in setIsRunning(), which enters the timer with the manager or takes it out. While it is
 * entered, the manager's reference keeps it alive.
 */
#include "timer.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"

DESCRIBE(Timer) {
    PROPERTY(IsRunning, isRunning, setIsRunning);
    READONLY(RunTime, runTime);
    READONLY(UseCount, useCount);
    PROPERTY(Delay, delay, setDelay);
    PROPERTY(RepeatCount, repeatCount, setRepeatCount);
}

void Timer::construct(int delay, int repeatCount) {
    HOT(construct, delay, repeatCount);
    delay_ = std::max(delay, 1);
    repeatCount_ = repeatCount;
    // Not on<>(this): it would own itself.
    RegistEvent([self = Weak<Timer>(this)](const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
        if (const Ref<Timer> timer = self.get()) timer->eventAction(sender, args);
    });
}

void Timer::Start() {
    HOT(Start);
    setIsRunning(true);
}
void Timer::Stop() {
    HOT(Stop);
    setIsRunning(false);
}
void Timer::ReSet() {
    HOT(ReSet);
    setIsRunning(false);
    // Listeners, delay and repeat count stay, so Start() begins the same series anew.
    runTime_ = useTime_ = 0;
    useCount_ = 0;
}
void Timer::Dispose() {
    HOT(Dispose);
    Stop();
    ReSet();
    events.clear();
}

void Timer::addEventListener(const OnEventDelegate& fun) {
    HOT(addEventListener, fun);
    events.add(fun);
}
void Timer::removeEventListener(const OnEventDelegate& fun) {
    HOT(removeEventListener, fun);
    if (const int i = events.indexOf(fun); i >= 0) events.removeAt(i);
}

void Timer::Update(float deltaTime) {
    HOT(Update, deltaTime);
    if (isRunning_ && useCount_ < repeatCount_) {
        runTime_ += deltaTime;
        const double period = delay_ / 1000.0;
        // Fires once at most, and `useTime_` moves by one period rather than to the present. With
        // a delay of 100 ms, a frame of 250 ms fires once and leaves 150 ms over, so the next
        // frame fires again.
        if (runTime_ - useTime_ > period) {
            // Counted before the listeners run: they see the number of this firing, and a ReSet()
            // of theirs isn't overwritten.
            ++useCount_;
            useTime_ += period;
            DispatchEvent(VyEventDispatchType::Timer, List<Value>());
        }
    }
    // Asked after the dispatch, so a listener can still raise the repeat count. With a count of 0
    // the first update stops the timer without a firing.
    if (useCount_ >= repeatCount_) setIsRunning(false);
}

void Timer::eventAction(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
    HOT(eventAction, sender, args);
    bool ownerGone = false;
    // Backwards, so that removing an entry doesn't shift those still to come.
    for (int i = events.size(); i-- > 0;) {
        // A listener may have removed others or cleared the list with Dispose().
        if (i >= events.size()) continue;
        // A copy, because the listener may remove its own entry while it runs.
        const OnEventDelegate listener = events[i];
        if (listener.target()) {
            guarded("timer", [&] { listener(sender, args); });
        } else {
            events.removeAt(i);
            ownerGone = true;
        }
    }
    // Only when an owner has gone: a timer that never had listeners keeps running.
    if (ownerGone && events.empty()) Stop();  // nobody is left who could do it
}

bool Timer::isRunning() const {
    HOT(isRunning);
    return isRunning_;
}
void Timer::setIsRunning(bool running) {
    HOT(setIsRunning, running);
    // Without this a second Start() would enter the timer twice.
    if (running == isRunning_) return;
    isRunning_ = running;
    const Ref<TimerManager> manager = TimerManager::Instance();
    if (running) manager->addTimer(this, TimerManager::STR_CONST_DEFAULT_GROUP);
    else manager->removeTimer(this, TimerManager::STR_CONST_DEFAULT_GROUP);
}
float Timer::runTime() const {
    HOT(runTime);
    return static_cast<float>(runTime_);
}
int Timer::useCount() const {
    HOT(useCount);
    return useCount_;
}
int Timer::delay() const {
    HOT(delay);
    return delay_;
}
void Timer::setDelay(int delay) {
    HOT(setDelay, delay);
    delay_ = delay;
}
int Timer::repeatCount() const {
    HOT(repeatCount);
    return repeatCount_;
}
void Timer::setRepeatCount(int repeatCount) {
    HOT(setRepeatCount, repeatCount);
    repeatCount_ = repeatCount;
}

// ---- The manager ----

DESCRIBE(TimerManager) { CONSTANTS(STR_CONST_DEFAULT_GROUP, STR_CONST_AUTODROPITEM_GROUP); }

void TimerManager::construct() {
    HOT(construct);
    theFrame().late.add(on<&TimerManager::tick>(this));
}

void TimerManager::AddTimer(const Timer::OnEventDelegate& func, int delayTime, int repeatCount) {
    HOT(AddTimer, func, delayTime, repeatCount);
    // Nothing here keeps the timer but the manager's lists, which Start() enters it in. After its
    // last firing it stops, leaves them and is released.
    const auto timer = make<Timer>(delayTime, repeatCount);
    timer->addEventListener(func);
    timer->Start();
}
void TimerManager::StartTimer(const std::string& strKey) {
    HOT(StartTimer, strKey);
    if (!timers.has(strKey)) return;
    for (const Ref<Timer>& timer : timers[strKey].copy()) timer->Start();
}
void TimerManager::StopTimer(const std::string& strKey) {
    HOT(StopTimer, strKey);
    if (!timers.has(strKey)) return;
    // Stop() takes the timer out of the default group, so the loop walks over a copy.
    for (const Ref<Timer>& timer : timers[strKey].copy()) timer->Stop();
}

void TimerManager::addTimer(const Ref<Timer>& timer, const std::string& strKey) {
    HOT(addTimer, timer, strKey);
    if (!timers.has(strKey)) timers.set(strKey, {});
    timers[strKey].add(timer);
    timerList.add(timer);
}
void TimerManager::removeTimer(const Ref<Timer>& timer, const std::string& strKey) {
    HOT(removeTimer, timer, strKey);
    if (!timers.has(strKey)) return;
    const Timers group = timers[strKey];
    if (const int i = group.indexOf(timer); i >= 0) group.removeAt(i);
    const int place = timerList.indexOf(timer);
    if (place < 0) return;
    // If the tick has just taken place 2, `next_` is 3. Removing place 0 moves the old place 3 to
    // 2, and `next_` has to follow.
    timerList.removeAt(place);
    if (place < next_) --next_;  // a tick under way leaves no timer out
}

/// Each running timer once, those that are started meanwhile, too.
void TimerManager::tick() {
    HOT(tick);
    const Clock& clock = theClock();
    const auto delta = static_cast<float>(clock.unscaledDelta());
    // The size is read anew in each round, because listeners start and stop timers during the
    // tick.
    for (next_ = 0; next_ < timerList.size();) {
        // Holds the timer while it runs, even if it stops itself and the manager lets go of it.
        const Ref<Timer> timer = timerList[next_++];
        // A timer that is stopped and started by a listener lands at the end of the list and would
        // otherwise run twice in this frame. addTimer() can also enter one that isn't running.
        if (!timer->isRunning_ || timer->lastFrame_ == clock.frame()) continue;
        timer->lastFrame_ = clock.frame();
        guarded("timer", [&] { timer->Update(delta); });
    }
}
