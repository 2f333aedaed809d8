// An older family of events, for scripts that still use it: listeners by a number whose upper half is the base type.
// Interval events run only when somebody calls RunTimerEventListener().
#pragma once
#include "engine/scene/scene_object.hpp"

ENUM(EVENTBASETYPE, int, _EVENT_TIMER_, _EVENT_UI_)

namespace RuduzuDedoVazire::Event {

class EventDispatcher;

class EventBase : public Object {
    CLASS(EventBase, Object);

public:
    using EventFunction = Callback<void(Ref<EventBase>)>;
    FIELD(u32, m_uEventType);
    FIELD(EventFunction, m_Function);
    FIELD(Weak<EventDispatcher>, m_Sender);
    FIELD(Weak<EventDispatcher>, m_Owner);
    FIELD(Value, m_objData);
};

class TimerEvent : public EventBase {
    CLASS(TimerEvent, EventBase);

public:
    static constexpr u32 _INTERVALTIMER_ = 1;
    static constexpr u32 _FORCEINTERVALTIMER_ = 2;  // fires at its first run, too
    // Milliseconds of game time.
    FIELD(u32, m_uBeginMilTime);
    FIELD(u32, m_uIntervalTime);
    FIELD(u32, m_uRunCount) = 1;
    FIELD(u32, m_uNowRunCount);
};

class UIEvent : public EventBase {
    CLASS(UIEvent, EventBase);

public:
    static constexpr u32 _NOMALUIEVENT_ = 0x10001;
};

class EventDispatcher : public Component {
    CLASS(EventDispatcher, Component);

public:
    using EventFunction = EventBase::EventFunction;
    using Events = List<Ref<EventBase>>;
    using EventDic = Dict<u32, Events>;
    FIELD(EventDic, m_EventDic);

    // Both forget every listener.
    virtual void cloneAfterInit(bool);
    virtual void init(const Ref<SceneObject>& go, const Ref<SceneObject>& goparent);

    /// Ignores the codes of timers; the longer form ignores all others.
    void AddEventListener(u32 code, const EventFunction& function, const Ref<EventDispatcher>& owner);
    void AddEventListener(u32 code, const EventFunction& function, const Ref<EventDispatcher>& owner, u32 intervalTime,
                          u32 runCount);
    void RemoveEventListener(u32 code);
    void RemoveEventListener(u32 code, const EventFunction& function);
    void RemoveAllEventListener();

    void DispatchEventListener(u32 code);
    /// Everybody gets this event, with its m_objData.
    void DispatchEventListener(const Ref<EventBase>& event);
    void RunTimerEventListener();
    void RunTimerEventListener(u32 code);

    void destroyed() override;

private:
    void add(u32 code, const Ref<EventBase>& event, const EventFunction& function, const Ref<EventDispatcher>& owner);
};

}  // namespace RuduzuDedoVazire::Event
