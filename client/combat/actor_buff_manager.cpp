#include "actor_buff_manager.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorBuffManager) {
    METHODS(RefreshBuff);
    READONLY(Instance, Instance);
}

void VyActorBuffManager::RefreshBuff(const Ref<VyActorBase>& actor, u32 allBuff, bool boInitFeature) {
    HOT(RefreshBuff, actor, allBuff, boInitFeature);
    logOnce("VyActorBuffManager::RefreshBuff isn't built yet");
}
