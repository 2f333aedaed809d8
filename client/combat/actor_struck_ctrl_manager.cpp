#include "actor_struck_ctrl_manager.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorStruckCtrlManager) {
    METHODS(SetDamageDic, OnCastSkillDamageDelay, OnActorStruck, DamageDo, OnActorExpChange, OnActorNeiGongExpChange,
            ClearData);
    READONLY(Instance, Instance);
}

void VyActorStruckCtrlManager::SetDamageDic(const Ref<msg::stCretAttackRet>& ret) {
    HOT(SetDamageDic, ret);
    logOnce("VyActorStruckCtrlManager::SetDamageDic isn't built yet");
}
void VyActorStruckCtrlManager::OnCastSkillDamageDelay(u32 attackerID, const Ref<SkillBaseData>& skillData, int step) {
    HOT(OnCastSkillDamageDelay, attackerID, skillData, step);
    logOnce("VyActorStruckCtrlManager::OnCastSkillDamageDelay isn't built yet");
}
void VyActorStruckCtrlManager::OnActorStruck(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker,
                                             const Ref<msg::stCretOnStruck>& struck, bool needBeaten) {
    HOT(OnActorStruck, attacker, beAttacker, struck, needBeaten);
    logOnce("VyActorStruckCtrlManager::OnActorStruck isn't built yet");
}
void VyActorStruckCtrlManager::DamageDo(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker,
                                        int nDamageType, int nDamageValue) {
    HOT(DamageDo, attacker, beAttacker, nDamageType, nDamageValue);
    logOnce("VyActorStruckCtrlManager::DamageDo isn't built yet");
}
void VyActorStruckCtrlManager::OnActorExpChange(const Ref<msg::stCretExpChanged>& change) {
    HOT(OnActorExpChange, change);
    logOnce("VyActorStruckCtrlManager::OnActorExpChange isn't built yet");
}
void VyActorStruckCtrlManager::OnActorNeiGongExpChange(const Ref<msg::stCretChuanNeiGongAddExp>& change) {
    HOT(OnActorNeiGongExpChange, change);
    logOnce("VyActorStruckCtrlManager::OnActorNeiGongExpChange isn't built yet");
}
void VyActorStruckCtrlManager::ClearData() {
    HOT(ClearData);
    logOnce("VyActorStruckCtrlManager::ClearData isn't built yet");
}
