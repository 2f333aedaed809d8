#include "actor_skill_cast_manager.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorSkillCastManager) { METHODS(Init, OnCastSkill); }

void VyActorSkillCastManager::Init(const Ref<VyActorBase>& owner) {
    HOT(Init, owner);
    actor = owner;
}
void VyActorSkillCastManager::OnCastSkill(u32 skillID, const Ref<VyActorBase>& target) {
    HOT(OnCastSkill, skillID, target);
    logOnce("VyActorSkillCastManager::OnCastSkill isn't built yet");
}
