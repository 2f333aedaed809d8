// Objects that others watch: each has listeners of its own, who get every event it dispatches.
#pragma once
#include "engine/scene/component.hpp"

// clang-format off
ENUM(VyEventDispatchType, int,
    EventInputPressed, EventInputPressedDeep, EventInputPressDown, EventInputPressDeepDown, EventInputPressDownDouble,
    EventInputPressDeepDownDouble, EventInputPressedUp, EVENT_PLAY_SKILL, Timer, TimerRunChange, ActorMove, ActorDeath,
    Max)
// clang-format on

class VyEventArgs : public Object {
    CLASS(VyEventArgs, Object);

public:
    using Data = std::optional<List<Value>>;  // nothing when nothing was given
    void construct(VyEventDispatchType eventType, const Data& data);
    FIELD(Data, data);
    FIELD(VyEventDispatchType, eventType);
};

class VyEventDispatcher : public Object {
    CLASS(VyEventDispatcher, Object);

public:
    using OnEventDelegate = Callback<void(Ref<Object>, Ref<VyEventArgs>)>;  // the sender, what happened
    using Listeners = Event<Ref<Object>, Ref<VyEventArgs>>;
    FIELD(Listeners, eventListener);

    /// A listener that is there already moves to the end.
    void RegistEvent(const OnEventDelegate& fuc);
    void UnRegistEvent(const OnEventDelegate& fuc);
    void DispatchEvent(VyEventDispatchType eventType, const VyEventArgs::Data& data);
};

/// The same for components. All events come in one object: listeners copy what they need later.
class VyEventDispatcherFrameBehaviour : public Component {
    CLASS(VyEventDispatcherFrameBehaviour, Component);

public:
    using OnEventDelegate = VyEventDispatcher::OnEventDelegate;
    FIELD(VyEventDispatcher::Listeners, eventListener);

    void RegistEvent(const OnEventDelegate& fuc);
    void UnRegistEvent(const OnEventDelegate& fuc);
    void DispatchEvent(VyEventDispatchType eventType, const VyEventArgs::Data& data);
    void ClearEvent();

private:
    Ref<VyEventArgs> args_ = make<VyEventArgs>(VyEventDispatchType::Max, VyEventArgs::Data());
};
