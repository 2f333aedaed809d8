// Lets a short effect go with its actor, and gives it back after two seconds.
#pragma once
#include "client/world/actors/actor_base.hpp"

class VyActorBuffDespown : public Component {
    CLASS(VyActorBuffDespown, Component);

public:
    void Init(const Ref<VyActorBase>& value, Vector3 away);
    void enabled() override;
    void lateUpdate() override;

    FIELD(List<Link<SpriteRenderer>>, sr);
    FIELD(List<Link<VyActorLayerSubscribe>>, layer);
    FIELD(Weak<VyActorBase>, actor);
    FIELD(Weak<Transform>, target);
    FIELD(Vector3, offset);
};
