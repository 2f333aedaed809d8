#include "main_city_data.hpp"
#include "client/foundation/data_subject_manager.hpp"

DESCRIBE(VyMainCityData::MonsterBossOwnerData) {}

DESCRIBE(VyMainCityData) {
    METHODS(ClearData, AddAlerticon, RemoveAlerticonMsg, GetAlerticonMsgCount, GetAlerticonMsg, UpdateBossOwnerData,
            GetStrBossOwnerName, GetBossOwnerName, SetBossWaBaoData, GetBossWaBaoData, OnGotTreasure, SendControlMsg,
            SendBtnName, SendBuyDrugItem, MapItemPick, SendItemIconForLua, CallWelcome, AddOpenFunctionID,
            FunctionIsOpen, ClearAllOpenFunctionID, SetFunctionLingQuData, FunctionLingQuSuccess, Systemlevelup,
            CheckCanlevelUpSysytem, xyblBtnStateInfo, xyblTPSMsg);
    READONLY(dataType, dataType);
    ENUMS(MainCityDataType);
}

VyDataType VyMainCityData::dataType() const {
    HOT(dataType);
    return VyDataType::emMainCityData;
}
void VyMainCityData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_MonsterBossOwner.clear();
    m_AddAlerticonMsgHash.clear();
    m_FunctionLingQuDataHash.clear();
    m_OpenBtnindexLst.clear();
    m_BossWaBaoDataArr.reset();
}
void VyMainCityData::AddAlerticon(emAddAlerticonType kind, const std::string& msg) {
    HOT(AddAlerticon, kind, msg);
    logOnce("VyMainCityData::AddAlerticon isn't built yet");
}
void VyMainCityData::RemoveAlerticonMsg(emAddAlerticonType kind, const std::string& msg) {
    HOT(RemoveAlerticonMsg, kind, msg);
    logOnce("VyMainCityData::RemoveAlerticonMsg isn't built yet");
}
int VyMainCityData::GetAlerticonMsgCount(emAddAlerticonType kind) {
    HOT(GetAlerticonMsgCount, kind);
    return m_AddAlerticonMsgHash.get(kind).size();
}
List<std::string> VyMainCityData::GetAlerticonMsg(emAddAlerticonType kind) {
    HOT(GetAlerticonMsg, kind);
    return m_AddAlerticonMsgHash.get(kind);
}
void VyMainCityData::UpdateBossOwnerData(u32 tempId, const std::string& ownerName, u32 time) {
    HOT(UpdateBossOwnerData, tempId, ownerName, time);
    logOnce("VyMainCityData::UpdateBossOwnerData isn't built yet");
}
Ref<VyMainCityData::MonsterBossOwnerData> VyMainCityData::GetStrBossOwnerName(u32 tempId) {
    HOT(GetStrBossOwnerName, tempId);
    return m_MonsterBossOwner.get(tempId);
}
std::string VyMainCityData::GetBossOwnerName(u32 tempId) {
    HOT(GetBossOwnerName, tempId);
    const auto owner = m_MonsterBossOwner.get(tempId);
    return owner ? owner->OwnerPlayerName : "";
}
void VyMainCityData::SetBossWaBaoData(const std::optional<List<std::string>>& data) {
    HOT(SetBossWaBaoData, data);
    m_BossWaBaoDataArr = data;
}
std::optional<List<std::string>> VyMainCityData::GetBossWaBaoData() {
    HOT(GetBossWaBaoData);
    return m_BossWaBaoDataArr;
}
void VyMainCityData::OnGotTreasure(const std::string& text) {
    HOT(OnGotTreasure, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emWaBaoRet), text);
}
void VyMainCityData::SendControlMsg(const std::string& text) {
    HOT(SendControlMsg, text);
    m_ControlMsgQueue.add(text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emMainCityData), text);
}
void VyMainCityData::SendBtnName(const std::string& text) {
    HOT(SendBtnName, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emFunctionBtnName), text);
}
void VyMainCityData::SendBuyDrugItem(bool value) {
    HOT(SendBuyDrugItem, value);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emBuyDrugItem), value);
}
void VyMainCityData::MapItemPick(const std::string& text) {
    HOT(MapItemPick, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emMapItemPick), text);
}
void VyMainCityData::SendItemIconForLua(const List<std::string>& icons) {
    HOT(SendItemIconForLua, icons);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emSendAllOpenIconForLua), icons);
}
void VyMainCityData::CallWelcome() {
    HOT(CallWelcome);
    logOnce("VyMainCityData::CallWelcome isn't built yet");
}
void VyMainCityData::AddOpenFunctionID(int id) {
    HOT(AddOpenFunctionID, id);
    m_OpenBtnindexLst.add(std::to_string(id));
}
bool VyMainCityData::FunctionIsOpen(int id) {
    HOT(FunctionIsOpen, id);
    return m_OpenBtnindexLst.indexOf(std::to_string(id)) >= 0;
}
void VyMainCityData::ClearAllOpenFunctionID() {
    HOT(ClearAllOpenFunctionID);
    m_OpenBtnindexLst.clear();
}
void VyMainCityData::SetFunctionLingQuData(const List<std::string>& states) {
    HOT(SetFunctionLingQuData, states);
    logOnce("VyMainCityData::SetFunctionLingQuData isn't built yet");
}
void VyMainCityData::FunctionLingQuSuccess(int index) {
    HOT(FunctionLingQuSuccess, index);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emFunctionLingQuSuccess), index);
}
void VyMainCityData::Systemlevelup(const std::string& text) {
    HOT(Systemlevelup, text);
    logOnce("VyMainCityData::Systemlevelup isn't built yet");
}
void VyMainCityData::CheckCanlevelUpSysytem() {
    HOT(CheckCanlevelUpSysytem);
    logOnce("VyMainCityData::CheckCanlevelUpSysytem isn't built yet");
}
void VyMainCityData::xyblBtnStateInfo(const std::string& text) {
    HOT(xyblBtnStateInfo, text);
    logOnce("VyMainCityData::xyblBtnStateInfo isn't built yet");
}
void VyMainCityData::xyblTPSMsg(const std::string& text) {
    HOT(xyblTPSMsg, text);
    logOnce("VyMainCityData::xyblTPSMsg isn't built yet");
}
