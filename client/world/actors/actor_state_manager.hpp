// What an actor is doing now, as its animation shows.
#pragma once
#include "client/world/actors/actor_enums.hpp"
#include "engine/scene/component.hpp"

class VyActorBase;

class VyActorStateManager : public Component {
    CLASS(VyActorStateManager, Component);

public:
    void Init(const Ref<VyActorBase>& actor);
    bool IsState(emStateType state) const;
    bool BehaviorCheck(emBehavior behavior) const;
    float Progress() const;
    void OnRefreshFeature();
    void UnLoadSprite();
    FIELD(Link<VyActorBase>, mVyActorBase);
};
