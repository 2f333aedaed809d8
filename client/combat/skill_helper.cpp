#include "skill_helper.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VySkillHelper) {
    METHODS(InitData, ClearData, Checker, SetSkillTimer, CheckeCDByAttackSpeed, SetCDByAttackSpeed, HitMagicId,
            GetNextSkillID, GetDefaultSkill, SetDefaultSkill, OnDataChange);
    READONLY(Data, Data);
    READONLY(Instance, Instance);
}

void VySkillHelper::InitData() {
    HOT(InitData);
    logOnce("VySkillHelper::InitData isn't built yet");
}
void VySkillHelper::ClearData() {
    HOT(ClearData);
    logOnce("VySkillHelper::ClearData isn't built yet");
}
Ref<VySkillInfoData> VySkillHelper::Data() {
    HOT(Data);
    return VyBaseData::GetData<VySkillInfoData>();
}
bool VySkillHelper::Checker(u32 skillID) {
    HOT(Checker, skillID);
    logOnce("VySkillHelper::Checker isn't built yet");
    return {};
}
void VySkillHelper::SetSkillTimer(u32 skillID, int skillCD, int skillPublicCD) {
    HOT(SetSkillTimer, skillID, skillCD, skillPublicCD);
    logOnce("VySkillHelper::SetSkillTimer isn't built yet");
}
bool VySkillHelper::CheckeCDByAttackSpeed() {
    HOT(CheckeCDByAttackSpeed);
    logOnce("VySkillHelper::CheckeCDByAttackSpeed isn't built yet");
    return {};
}
void VySkillHelper::SetCDByAttackSpeed() {
    HOT(SetCDByAttackSpeed);
    logOnce("VySkillHelper::SetCDByAttackSpeed isn't built yet");
}
u32 VySkillHelper::HitMagicId() {
    HOT(HitMagicId);
    logOnce("VySkillHelper::HitMagicId isn't built yet");
    return {};
}
u32 VySkillHelper::GetNextSkillID(const Ref<VyActorBase>& actor) {
    HOT(GetNextSkillID, actor);
    logOnce("VySkillHelper::GetNextSkillID isn't built yet");
    return {};
}
u32 VySkillHelper::GetDefaultSkill() {
    HOT(GetDefaultSkill);
    logOnce("VySkillHelper::GetDefaultSkill isn't built yet");
    return {};
}
void VySkillHelper::SetDefaultSkill(u32 skillID) {
    HOT(SetDefaultSkill, skillID);
    logOnce("VySkillHelper::SetDefaultSkill isn't built yet");
}
void VySkillHelper::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT(OnDataChange, eventData, type, obj);
    logOnce("VySkillHelper::OnDataChange isn't built yet");
}
