#include "skill_info_data.hpp"
#include "client/data/player/item.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(SkillData) {
    READONLY(IsStudyThisSkill, IsStudyThisSkill);
    READONLY(SkillBuffCheck, SkillBuffCheck);
}

bool SkillData::IsStudyThisSkill() const {
    HOT(IsStudyThisSkill);
    return static_cast<bool>(m_stMagicData);
}
bool SkillData::SkillBuffCheck() const {
    HOT(SkillBuffCheck);
    return m_stMagicData && m_stMagicData->isnew == 1;
}

DESCRIBE(AiSkill) {
    METHODS(OnDataInit, Modify, SendData, IsOpen, OnDispose);
    READONLY(IntelligentSkills, IntelligentSkills);
    CONSTANTS(dlgName);
}

void AiSkill::OnDataInit(const std::string& strJson) {
    HOT(OnDataInit, strJson);
    logOnce("AiSkill::OnDataInit isn't built yet");
}
void AiSkill::Modify(u32 skillID, bool isOpen) {
    HOT(Modify, skillID, isOpen);
    logOnce("AiSkill::Modify isn't built yet");
}
void AiSkill::SendData() {
    HOT(SendData);
    logOnce("AiSkill::SendData isn't built yet");
}
bool AiSkill::IsOpen(u32 skillID) const {
    HOT(IsOpen, skillID);
    return lstSkill.indexOf(skillID) >= 0;
}
List<u32> AiSkill::IntelligentSkills() const {
    HOT(IntelligentSkills);
    return lstSkill;
}
void AiSkill::OnDispose() {
    HOT(OnDispose);
    logOnce("AiSkill::OnDispose isn't built yet");
}

DESCRIBE(VySkillInfoData) {
    METHODS(ClearData, setAllSkillData, addSkillData, DeleteSkillData, wearSkillAndGoods, removeSkillAndGoods,
            AddSkillBuff, RemoveBuff, SetMagicCDTime, SetJoinAiSkill, RecivedHuTiDunCD, GetSkillData, GetCurSkillLevel,
            IsStudyThisSkill, SkillBuffCheck, IsWearThisSkill, ContainsBuffKey, AddNewSkillBook, GetNextSkillBook,
            ClearSkillBooks);
    READONLY(dataType, dataType);
    ENUMS(SkillInfoChildEnum);
}

VyDataType VySkillInfoData::dataType() const {
    HOT(dataType);
    return VyDataType::emSkillData;
}
void VySkillInfoData::ClearData() {
    HOT(ClearData);
    logOnce("VySkillInfoData::ClearData isn't built yet");
}
void VySkillInfoData::setAllSkillData(const List<Ref<msg::stMagicData>>& skills) {
    HOT(setAllSkillData, skills);
    logOnce("VySkillInfoData::setAllSkillData isn't built yet");
}
void VySkillInfoData::addSkillData(const Ref<msg::stMagicData>& skill) {
    HOT(addSkillData, skill);
    logOnce("VySkillInfoData::addSkillData isn't built yet");
}
void VySkillInfoData::DeleteSkillData(const Ref<msg::stSkillDeleteCmd>& cmd) {
    HOT(DeleteSkillData, cmd);
    logOnce("VySkillInfoData::DeleteSkillData isn't built yet");
}
void VySkillInfoData::wearSkillAndGoods(const Ref<msg::stSetShortCuts>& cmd) {
    HOT(wearSkillAndGoods, cmd);
    logOnce("VySkillInfoData::wearSkillAndGoods isn't built yet");
}
void VySkillInfoData::removeSkillAndGoods(const Ref<msg::stDelShortCuts>& cmd) {
    HOT(removeSkillAndGoods, cmd);
    logOnce("VySkillInfoData::removeSkillAndGoods isn't built yet");
}
void VySkillInfoData::AddSkillBuff(const Ref<msg::stAddBuff>& buff) {
    HOT(AddSkillBuff, buff);
    logOnce("VySkillInfoData::AddSkillBuff isn't built yet");
}
void VySkillInfoData::RemoveBuff(const Ref<msg::stRemoveBuff>& buff) {
    HOT(RemoveBuff, buff);
    logOnce("VySkillInfoData::RemoveBuff isn't built yet");
}
void VySkillInfoData::SetMagicCDTime(const Ref<msg::stMagicCDTime>& cmd) {
    HOT(SetMagicCDTime, cmd);
    logOnce("VySkillInfoData::SetMagicCDTime isn't built yet");
}
void VySkillInfoData::SetJoinAiSkill(const std::string& strHead, const std::string& jsonData) {
    HOT(SetJoinAiSkill, strHead, jsonData);
    logOnce("VySkillInfoData::SetJoinAiSkill isn't built yet");
}
void VySkillInfoData::RecivedHuTiDunCD(const std::string& strHead, const std::string& str) {
    HOT(RecivedHuTiDunCD, strHead, str);
    logOnce("VySkillInfoData::RecivedHuTiDunCD isn't built yet");
}
Ref<SkillData> VySkillInfoData::GetSkillData(u32 skillID) {
    HOT(GetSkillData, skillID);
    return m_hasStudySkillList.get(skillID);
}
int VySkillInfoData::GetCurSkillLevel(u32 skillID) {
    HOT(GetCurSkillLevel, skillID);
    const auto skill = m_hasStudySkillList.get(skillID);
    return skill && skill->m_stMagicData ? static_cast<int>(skill->m_stMagicData->level) : 1;
}
bool VySkillInfoData::IsStudyThisSkill(u32 skillID) {
    HOT(IsStudyThisSkill, skillID);
    const auto skill = m_hasStudySkillList.get(skillID);
    return skill && skill->IsStudyThisSkill();
}
bool VySkillInfoData::SkillBuffCheck(u32 skillID) {
    HOT(SkillBuffCheck, skillID);
    const auto skill = m_hasStudySkillList.get(skillID);
    return skill && skill->SkillBuffCheck();
}
bool VySkillInfoData::IsWearThisSkill(u32 skillID) {
    HOT(IsWearThisSkill, skillID);
    return m_skillWearInforHash.has(skillID);
}
bool VySkillInfoData::ContainsBuffKey(int buffId) {
    HOT(ContainsBuffKey, buffId);
    return m_SkillBuffHash.has(buffId);
}
void VySkillInfoData::AddNewSkillBook(const Ref<VyItem>& item) {
    HOT(AddNewSkillBook, item);
    logOnce("VySkillInfoData::AddNewSkillBook isn't built yet");
}
Ref<VyItem> VySkillInfoData::GetNextSkillBook() {
    HOT(GetNextSkillBook);
    logOnce("VySkillInfoData::GetNextSkillBook isn't built yet");
    return {};
}
void VySkillInfoData::ClearSkillBooks() {
    HOT(ClearSkillBooks);
    m_SkillBooks.clear();
}
