// What a body shows of the states that its actor is in.
#pragma once
#include "client/combat/feature_type.hpp"
#include "engine/scene/component.hpp"

class VyActorBase;

class VyActorBuffCtrl : public Component {
    CLASS(VyActorBuffCtrl, Component);

public:
    void Init(const Ref<VyActorBase>& value);
    bool CheckBuff(FeatureType featureType);
    void OnDestroy();
    FIELD(Link<VyActorBase>, actor);
};
