#include "player_base_data.hpp"
#include "client/protocol/messages/records/shared.hpp"

DESCRIBE(VyPlayerBaseData) {
    METHODS(ClearData, OnAbilityRefresh, neigongUIInit, neigongUpdate, zhuanshengUIinit, zhuanshengUpdate, Xiuwei,
            lunhuiUIInit, lunhuiUIUpdate, lunhuiXiuwei, initWuhunInfo, updateWuhunInfo, setBuyInfo);
    READONLY(dataType, dataType);
    ENUMS(PlayerBaseChildEnum);
}

VyDataType VyPlayerBaseData::dataType() const {
    HOT(dataType);
    return VyDataType::playerBaseData;
}
void VyPlayerBaseData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_jsonWuhunDataDic.clear();
    m_wuhunBuyInfoDic.clear();
}
void VyPlayerBaseData::OnAbilityRefresh(const Ref<msg::stAbility>& block) {
    HOT(OnAbilityRefresh, block);
    logOnce("VyPlayerBaseData::OnAbilityRefresh isn't built yet");
}
void VyPlayerBaseData::neigongUIInit(const Ref<JsonNeigongData>& record) {
    HOT(neigongUIInit, record);
    logOnce("VyPlayerBaseData::neigongUIInit isn't built yet");
}
void VyPlayerBaseData::neigongUpdate(const Ref<JsonNeigongData>& record) {
    HOT(neigongUpdate, record);
    logOnce("VyPlayerBaseData::neigongUpdate isn't built yet");
}
void VyPlayerBaseData::zhuanshengUIinit(const Ref<Jsonzhuansheng1Data>& record) {
    HOT(zhuanshengUIinit, record);
    logOnce("VyPlayerBaseData::zhuanshengUIinit isn't built yet");
}
void VyPlayerBaseData::zhuanshengUpdate(const Ref<Jsonzhuansheng1Data>& record) {
    HOT(zhuanshengUpdate, record);
    logOnce("VyPlayerBaseData::zhuanshengUpdate isn't built yet");
}
void VyPlayerBaseData::Xiuwei(const Ref<JsonXiuweiData>& record) {
    HOT(Xiuwei, record);
    logOnce("VyPlayerBaseData::Xiuwei isn't built yet");
}
void VyPlayerBaseData::lunhuiUIInit(const Ref<JsonLunhuiData>& record) {
    HOT(lunhuiUIInit, record);
    logOnce("VyPlayerBaseData::lunhuiUIInit isn't built yet");
}
void VyPlayerBaseData::lunhuiUIUpdate(const Ref<JsonLunhuiData>& record) {
    HOT(lunhuiUIUpdate, record);
    logOnce("VyPlayerBaseData::lunhuiUIUpdate isn't built yet");
}
void VyPlayerBaseData::lunhuiXiuwei(const Ref<JsonLunhuiData>& record) {
    HOT(lunhuiXiuwei, record);
    logOnce("VyPlayerBaseData::lunhuiXiuwei isn't built yet");
}
void VyPlayerBaseData::initWuhunInfo(const Ref<JsonWuhunData>& record, int index) {
    HOT(initWuhunInfo, record, index);
    logOnce("VyPlayerBaseData::initWuhunInfo isn't built yet");
}
void VyPlayerBaseData::updateWuhunInfo(const Ref<JsonWuhunData>& record, int index) {
    HOT(updateWuhunInfo, record, index);
    logOnce("VyPlayerBaseData::updateWuhunInfo isn't built yet");
}
void VyPlayerBaseData::setBuyInfo(const std::string& text) {
    HOT(setBuyInfo, text);
    logOnce("VyPlayerBaseData::setBuyInfo isn't built yet");
}
