// Repeating and one-shot timers in real time, and the manager that moves them on once a frame.
#pragma once
#include "client/foundation/event_dispatcher.hpp"
#include "client/foundation/singleton.hpp"

/// Fires at most once a frame; what a long frame cost is made up for in the next ones.
class Timer : public VyEventDispatcher {
    CLASS(Timer, VyEventDispatcher);

public:
    static constexpr int endless = 2147483647;
    /// `delay` in milliseconds. It doesn't run yet.
    void construct(int delay, int repeatCount);

    void Start();
    void Stop();
    void ReSet();
    void Dispose();
    /// The last one added is called first; one that fails doesn't keep the others from running.
    void addEventListener(const OnEventDelegate& fun);
    void removeEventListener(const OnEventDelegate& fun);
    void Update(float deltaTime);
    /// Hands a firing on to `events`.
    void eventAction(const Ref<Object>& sender, const Ref<VyEventArgs>& args);

    bool isRunning() const;
    void setIsRunning(bool running);
    float runTime() const;
    int useCount() const;
    int delay() const;
    void setDelay(int delay);
    int repeatCount() const;
    void setRepeatCount(int repeatCount);

    FIELD(List<OnEventDelegate>, events);

private:
    friend class TimerManager;
    bool isRunning_ = false;
    int delay_ = 1;
    int repeatCount_ = 0;
    int useCount_ = 0;
    double runTime_ = 0;  // seconds; a float would lose whole frames after a day
    double useTime_ = 0;  // the run time at which the last firing was due
    long lastFrame_ = -1;
};

class TimerManager : public SingletonTemplate<TimerManager> {
    CLASS(TimerManager, SingletonTemplate<TimerManager>);

public:
    static constexpr const char* STR_CONST_DEFAULT_GROUP = "STR_CONST_DEFAULT_GROUP";
    static constexpr const char* STR_CONST_AUTODROPITEM_GROUP = "STR_CONST_AUTODROPITEM_GROUP";
    void construct();

    /// Calls func every `delayTime` milliseconds, `repeatCount` times.
    void AddTimer(const Timer::OnEventDelegate& func, int delayTime, int repeatCount);
    void StartTimer(const std::string& strKey);
    void StopTimer(const std::string& strKey);
    // What starting and stopping a timer does.
    void addTimer(const Ref<Timer>& timer, const std::string& strKey);
    void removeTimer(const Ref<Timer>& timer, const std::string& strKey);

    using Timers = List<Ref<Timer>>;
    using Groups = Dict<std::string, Timers>;
    FIELD(Groups, timers);
    FIELD(Timers, timerList);

private:
    void tick();
    int next_ = 0;  // the tick's place in timerList
};
