// Plays the effects of an actor's casts, and says when the actor moves for them.
#pragma once
#include "client/foundation/event_dispatcher.hpp"

class VyActorBase;
class VyEffectCastInfo;

class VySKillComponetEventDispatcherFrameBehavior : public Component {
    CLASS(VySKillComponetEventDispatcherFrameBehavior, Component);

public:
    using OnEventDelegate = Callback<void(Ref<Object>, VyEventDispatchType, Ref<VyEffectCastInfo>)>;
    using Listeners = Event<Ref<Object>, VyEventDispatchType, Ref<VyEffectCastInfo>>;
    FIELD(Listeners, eventListener);

    /// A listener that is there already moves to the end.
    void RegistEvent(const OnEventDelegate& fuc);
    void UnRegistEvent(const OnEventDelegate& fuc);
    void DispatchEvent(VyEventDispatchType eventType, const Ref<VyEffectCastInfo>& data);
    void ClearEvent();
};

class VySkillCompnent : public VySKillComponetEventDispatcherFrameBehavior {
    CLASS(VySkillCompnent, VySKillComponetEventDispatcherFrameBehavior);

public:
    void Init(const Ref<VyActorBase>& owner);
    virtual void CastSkill(const Ref<VyEffectCastInfo>& castInfo);
    void BreakOffAllSkillEffect();
    FIELD(Link<VyActorBase>, Owner);
};
