// The states that an actor is in, with what shows them.
#pragma once
#include "client/combat/feature_type.hpp"
#include "engine/scene/component.hpp"

class VyActorBase;
class VyActorBuffBase;

class VyActorBuffCtrl : public Component {
    CLASS(VyActorBuffCtrl, Component);

public:
    void Init(const Ref<VyActorBase>& value);
    /// Made when it's first needed, and from then on for the actor that the body belongs to now. Nothing for states
    /// that don't show.
    Ref<VyActorBuffBase> GetBuffByFeatureType(FeatureType featureType);
    bool CheckBuff(FeatureType featureType);
    void OnDestroy();
    void destroyed() override;

    using Displays = Dict<FeatureType, Ref<VyActorBuffBase>>;
    FIELD(Displays, m_ActorBuffDic);
    FIELD(Link<VyActorBase>, actor);
};
