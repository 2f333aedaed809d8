// Taps on actors: selects them, walks up, attacks or talks.
#pragma once
#include "client/world/actors/click_dispatcher_base.hpp"

class VyActorBase;

class VyClickActorDispatcher : public VyClickDispatcherBase {
    CLASS(VyClickActorDispatcher, VyClickDispatcherBase);

public:
    void Init(const Ref<VyActorBase>& value);
    void SetDispatcherIsActive(bool active);
    FIELD(Link<VyActorBase>, actor);
    FIELD(bool, isActiveDispatcher) = true;
};
