#include "exchange_data_manager.hpp"

DESCRIBE(VyExchangeDataManager) {
    METHODS(editExchangeData, clearData, isEdit, getChildExchangeData, getAllExchangeData);
    READONLY(Instance, Instance);
}

void VyExchangeDataManager::editExchangeData() {
    HOT(editExchangeData);
    logOnce("VyExchangeDataManager::editExchangeData isn't built yet");
}
void VyExchangeDataManager::clearData() {
    HOT(clearData);
    logOnce("VyExchangeDataManager::clearData isn't built yet");
}
bool VyExchangeDataManager::isEdit() {
    HOT(isEdit);
    return !m_NanZhanData.empty();
}
VyExchangeDataManager::Rows VyExchangeDataManager::getChildExchangeData(int exchangetype, int sex, int jobtype) {
    HOT(getChildExchangeData, exchangetype, sex, jobtype);
    logOnce("VyExchangeDataManager::getChildExchangeData isn't built yet");
    return {};
}
List<VyExchangeDataManager::Rows> VyExchangeDataManager::getAllExchangeData(int jobtype, int sex) {
    HOT(getAllExchangeData, jobtype, sex);
    logOnce("VyExchangeDataManager::getAllExchangeData isn't built yet");
    return {};
}

DESCRIBE(VyHechengDataManager) {
    METHODS(editSynthesis, isEdit, getSecondTypeDic, getminBaseDataDic, getallEquipment);
    READONLY(Instance, Instance);
}

void VyHechengDataManager::editSynthesis() {
    HOT(editSynthesis);
    logOnce("VyHechengDataManager::editSynthesis isn't built yet");
}
bool VyHechengDataManager::isEdit() {
    HOT(isEdit);
    return !m_zhanHechengData.empty();
}
VyHechengDataManager::SubTypes VyHechengDataManager::getSecondTypeDic() {
    HOT(getSecondTypeDic);
    logOnce("VyHechengDataManager::getSecondTypeDic isn't built yet");
    return {};
}
List<VyHechengDataManager::Rows> VyHechengDataManager::getminBaseDataDic(const List<int>& minTypeList, int systhesis) {
    HOT(getminBaseDataDic, minTypeList, systhesis);
    logOnce("VyHechengDataManager::getminBaseDataDic isn't built yet");
    return {};
}
List<List<VyHechengDataManager::Rows>> VyHechengDataManager::getallEquipment() {
    HOT(getallEquipment);
    return m_zhanHechengData;
}

DESCRIBE(VyMoshiDataManager) {
    METHODS(editMoshiData, isEdit, equipClassification, getShowReel);
    READONLY(Instance, Instance);
    ENUMS(childTablEnum);
}

void VyMoshiDataManager::editMoshiData() {
    HOT(editMoshiData);
    logOnce("VyMoshiDataManager::editMoshiData isn't built yet");
}
bool VyMoshiDataManager::isEdit() {
    HOT(isEdit);
    return !m_zhanMoshigData.empty();
}
List<VyMoshiDataManager::Rows> VyMoshiDataManager::equipClassification(int job) {
    HOT(equipClassification, job);
    logOnce("VyMoshiDataManager::equipClassification isn't built yet");
    return {};
}
List<VyMoshiDataManager::Rows> VyMoshiDataManager::getShowReel() {
    HOT(getShowReel);
    logOnce("VyMoshiDataManager::getShowReel isn't built yet");
    return {};
}
