// Tells its listeners when a cast's moment has come: for plain objects, and for components.
#pragma once
#include "client/foundation/event_dispatcher.hpp"

class VyEffectCastInfo;

class VySKillComponetEventDispatcher : public Object {
    CLASS(VySKillComponetEventDispatcher, Object);

public:
    using OnEventDelegate = Callback<void(Ref<Object>, VyEventDispatchType, Ref<VyEffectCastInfo>)>;  // the sender, ...
    using Listeners = Event<Ref<Object>, VyEventDispatchType, Ref<VyEffectCastInfo>>;
    FIELD(Listeners, eventListener);

    /// A listener that is there already moves to the end.
    void RegistEvent(const OnEventDelegate& fuc);
    void UnRegistEvent(const OnEventDelegate& fuc);
    void DispatchEvent(VyEventDispatchType eventType, const Ref<VyEffectCastInfo>& data);
};

class VySKillComponetEventDispatcherFrameBehavior : public Component {
    CLASS(VySKillComponetEventDispatcherFrameBehavior, Component);

public:
    using OnEventDelegate = VySKillComponetEventDispatcher::OnEventDelegate;
    FIELD(VySKillComponetEventDispatcher::Listeners, eventListener);

    void RegistEvent(const OnEventDelegate& fuc);
    void UnRegistEvent(const OnEventDelegate& fuc);
    void DispatchEvent(VyEventDispatchType eventType, const Ref<VyEffectCastInfo>& data);
    void ClearEvent();
};
