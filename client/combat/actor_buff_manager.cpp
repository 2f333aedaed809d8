#include "actor_buff_manager.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorBuffManager) {
    METHODS(RefreshBuff, AddBuff);
    READONLY(Instance, Instance);
}

void VyActorBuffManager::RefreshBuff(const Ref<VyActorBase>& actor, u32 allBuff, bool boInitFeature) {
    HOT(RefreshBuff, actor, allBuff, boInitFeature);
    logOnce("VyActorBuffManager::RefreshBuff isn't built yet");
}
void VyActorBuffManager::AddBuff(FeatureType buff, const Ref<VyActorBase>& actor, bool boInitFeature, bool isSingle) {
    HOT(AddBuff, buff, actor, boInitFeature, isSingle);
    logOnce("VyActorBuffManager::AddBuff isn't built yet");
}
