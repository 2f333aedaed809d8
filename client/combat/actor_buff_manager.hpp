// Switches the states that actors show.
#pragma once
#include "client/combat/feature_type.hpp"
#include "client/foundation/singleton.hpp"

class VyActorBase;

class VyActorBuffManager : public SingletonTemplate<VyActorBuffManager> {
    CLASS(VyActorBuffManager, SingletonTemplate<VyActorBuffManager>);

public:
    /// All of them, one bit each. boInitFeature: the actor has just come, so none of them begins now.
    void RefreshBuff(const Ref<VyActorBase>& actor, u32 allBuff, bool boInitFeature);
    void AddBuff(FeatureType featureType, const Ref<VyActorBase>& actor, bool boInitFeature, bool isSingle);
    void RemoveBuff(FeatureType featureType, const Ref<VyActorBase>& actor);
};
