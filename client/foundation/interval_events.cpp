/*
 * Keeps listeners by code and runs them, either when somebody dispatches the code or when a timer
 * falls due. The upper half of the code tells timers apart: plain adding and dispatching skip
 * timer codes, and the timer calls skip the rest. Timers run only when RunTimerEventListener is
 * called, so somebody has to call it regularly.
 */
#include "interval_events.hpp"
#include <limits>
#include "engine/core/clock.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(RuduzuDedoVazire::Event::EventBase) {}
DESCRIBE(RuduzuDedoVazire::Event::TimerEvent) { CONSTANTS(_INTERVALTIMER_, _FORCEINTERVALTIMER_); }
DESCRIBE(RuduzuDedoVazire::Event::UIEvent) { CONSTANTS(_NOMALUIEVENT_); }
DESCRIBE(RuduzuDedoVazire::Event::EventDispatcher) {
    OVERLOAD(AddEventListener, u32, const EventFunction&, const Ref<EventDispatcher>&);
    OVERLOAD(AddEventListener, u32, const EventFunction&, const Ref<EventDispatcher>&, u32, u32);
    OVERLOAD(RemoveEventListener, u32);
    OVERLOAD(RemoveEventListener, u32, const EventFunction&);
    OVERLOAD(DispatchEventListener, u32);
    OVERLOAD(DispatchEventListener, const Ref<EventBase>&);
    OVERLOAD(RunTimerEventListener);
    OVERLOAD(RunTimerEventListener, u32);
}

namespace RuduzuDedoVazire::Event {

static bool isTimer(u32 code) { return code >> 16 == static_cast<u32>(EVENTBASETYPE::_EVENT_TIMER_); }
static u32 nowMilliseconds() { return static_cast<u32>(saturated<u64>(theClock().time() * 1000)); }

void EventDispatcher::cloneAfterInit(bool isClone) {
    HOT(cloneAfterInit, isClone);
    m_EventDic = {};
}
void EventDispatcher::init(const Ref<SceneObject>& go, const Ref<SceneObject>& goparent) {
    HOT(init, go, goparent);
    m_EventDic = {};
}
void EventDispatcher::destroyed() {
    HOT(destroyed);
    m_EventDic.clear();
}

void EventDispatcher::add(u32 code, const Ref<EventBase>& event, const EventFunction& function,
                          const Ref<EventDispatcher>& owner) {
    if (!m_EventDic.has(code)) m_EventDic.set(code, {});
    // The list is shared with the dictionary, not copied: the add below reaches the stored one.
    const Events events = m_EventDic[code];
    // The same function with the same owner counts once per code. The first entry stays in its
    // place, and a timer's new interval and run count are dropped.
    for (const Ref<EventBase>& e : events)
        if (e->m_Function == function && e->m_Owner.get() == owner) return;
    event->m_uEventType = code;
    event->m_Function = function;
    event->m_Sender = this;
    event->m_Owner = owner;
    events.add(event);
}
void EventDispatcher::AddEventListener(u32 code, const EventFunction& function, const Ref<EventDispatcher>& owner) {
    HOT_OVERLOAD(AddEventListener, code, function, owner);
    if (!isTimer(code)) add(code, make<EventBase>(), function, owner);
}
void EventDispatcher::AddEventListener(u32 code, const EventFunction& function, const Ref<EventDispatcher>& owner,
                                       u32 intervalTime, u32 runCount) {
    HOT_OVERLOAD(AddEventListener, code, function, owner, intervalTime, runCount);
    if (!isTimer(code)) return;
    const auto event = make<TimerEvent>();
    event->m_uIntervalTime = intervalTime;
    event->m_uRunCount = runCount;
    // Starting at 0 makes a forced timer due as soon as game time itself has reached the interval,
    // often at the next run; the other kind waits a full interval from now.
    event->m_uBeginMilTime = code == TimerEvent::_FORCEINTERVALTIMER_ ? 0 : nowMilliseconds();
    add(code, event, function, owner);
}

void EventDispatcher::RemoveEventListener(u32 code) {
    HOT_OVERLOAD(RemoveEventListener, code);
    m_EventDic.remove(code);
}
void EventDispatcher::RemoveEventListener(u32 code, const EventFunction& function) {
    HOT_OVERLOAD(RemoveEventListener, code, function);
    if (!m_EventDic.has(code)) return;
    const Events events = m_EventDic[code];
    // Backwards, because removeAt moves the later entries down.
    for (int i = events.size(); i-- > 0;)
        if (events[i]->m_Function == function) events.removeAt(i);
    if (events.empty()) m_EventDic.remove(code);
}
void EventDispatcher::RemoveAllEventListener() {
    HOT(RemoveAllEventListener);
    m_EventDic.clear();
}

void EventDispatcher::DispatchEventListener(u32 code) {
    HOT_OVERLOAD(DispatchEventListener, code);
    if (isTimer(code) || !m_EventDic.has(code)) return;
    // Goes over a copy, so handlers may add or remove listeners; one removed meanwhile is still
    // called this time.
    for (const Ref<EventBase>& e : m_EventDic[code].copy()) e->m_Function(e);
}
void EventDispatcher::DispatchEventListener(const Ref<EventBase>& event) {
    HOT_OVERLOAD(DispatchEventListener, event);
    const u32 code = event->m_uEventType;
    if (isTimer(code) || !m_EventDic.has(code)) return;
    // The caller's one event goes to each listener in turn, with function, sender and owner filled
    // in anew, so a handler must copy what it needs later.
    for (const Ref<EventBase>& e : m_EventDic[code].copy()) {
        event->m_Function = e->m_Function;
        event->m_Sender = e->m_Sender;
        event->m_Owner = e->m_Owner;
        e->m_Function(event);
    }
}

void EventDispatcher::RunTimerEventListener() {
    HOT_OVERLOAD(RunTimerEventListener);
    RunTimerEventListener(TimerEvent::_FORCEINTERVALTIMER_);
    RunTimerEventListener(TimerEvent::_INTERVALTIMER_);
}
void EventDispatcher::RunTimerEventListener(u32 code) {
    HOT_OVERLOAD(RunTimerEventListener, code);
    if (!isTimer(code) || !m_EventDic.has(code)) return;
    const u32 now = nowMilliseconds();
    const Events events = m_EventDic[code];
    // Take an interval of 1000 begun at 5000 with two runs: at 6020 it runs and begins again from
    // there, at 7030 it runs the second time, and from 8030 on it is removed without a call. A run
    // count of 0 is removed when first due.
    for (int i = 0; i < events.size();) {
        const auto event = events[i].as<TimerEvent>();
        if (event->m_uBeginMilTime + event->m_uIntervalTime > now) {
            ++i;
        } else if (event->m_uNowRunCount >= event->m_uRunCount) {
            events.removeAt(i);
        } else {
            event->m_Function(event);
            // Counts from now, not from when it was due, so missed runs aren't made up for.
            event->m_uBeginMilTime = now;
            // Stops at the top, since wrapping to 0 would start the count again.
            if (event->m_uNowRunCount < std::numeric_limits<u32>::max()) ++event->m_uNowRunCount;
            ++i;
        }
    }
}

}  // namespace RuduzuDedoVazire::Event
