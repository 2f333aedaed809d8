// Switches the states that actors show.
#pragma once
#include "client/combat/feature_type.hpp"
#include "client/foundation/singleton.hpp"

class VyActorBase;

class VyActorBuffManager : public SingletonTemplate<VyActorBuffManager> {
    CLASS(VyActorBuffManager, SingletonTemplate<VyActorBuffManager>);

public:
    void RefreshBuff(const Ref<VyActorBase>& actor, u32 allBuff, bool boInitFeature);
    void AddBuff(FeatureType buff, const Ref<VyActorBase>& actor, bool boInitFeature, bool isSingle);
};
