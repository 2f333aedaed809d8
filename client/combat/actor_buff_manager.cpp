#include "actor_buff_manager.hpp"
#include "client/combat/actor_buff_kinds.hpp"

DESCRIBE(VyActorBuffManager) {}

static Ref<VyActorBuffBase> displayFor(const Ref<VyActorBase>& actor, FeatureType featureType) {
    const auto displays = actor ? actor->BuffCtrl() : nullptr;
    return displays ? displays->GetBuffByFeatureType(featureType) : nullptr;
}

void VyActorBuffManager::RefreshBuff(const Ref<VyActorBase>& actor, u32 allBuff, bool boInitFeature) {
    HOT(RefreshBuff, actor, allBuff, boInitFeature);
    for (u32 bit = 1; bit <= static_cast<u32>(FeatureType::STATE_KUANGZHANSHI); bit <<= 1) {
        const auto state = static_cast<FeatureType>(bit);
        if (allBuff & bit) AddBuff(state, actor, boInitFeature, false);
        else RemoveBuff(state, actor);
    }
}
void VyActorBuffManager::AddBuff(FeatureType featureType, const Ref<VyActorBase>& actor, bool boInitFeature,
                                 bool isSingle) {
    HOT(AddBuff, featureType, actor, boInitFeature, isSingle);
    if (const auto display = displayFor(actor, featureType)) display->AddBuff(boInitFeature);
}
void VyActorBuffManager::RemoveBuff(FeatureType featureType, const Ref<VyActorBase>& actor) {
    HOT(RemoveBuff, featureType, actor);
    // A state that isn't on has nothing to end, and a crowd would have thousands of those. Only the end of the cloak
    // always counts: it shows actors again that something else has hidden.
    const auto displays = actor ? actor->BuffCtrl() : nullptr;
    if (!displays || (featureType != FeatureType::STATE_Yinshen && !displays->CheckBuff(featureType))) return;
    if (const auto display = displayFor(actor, featureType)) display->RemoveBuff();
}
