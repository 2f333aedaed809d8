#include "simp_feature_data.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VySimpFeatureData) {
    METHODS(ClearData, OnSimpleFeatureDataUpdate, OnCreatureFeatureDataUpdate, OnPlayerDataUpdate,
            OnPlayerPKModelUpdate, OnSafeZoneTypeUpdate, OnRefGoldData, OnRefLevelData, OnLevelUp, OnRefRevive);
    READONLY(dataType, dataType);
}

VyDataType VySimpFeatureData::dataType() const {
    HOT(dataType);
    return VyDataType::emSimpFeatureData;
}
void VySimpFeatureData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_stCreatureChangeHealth = nullptr;
    playerBaseInfo = nullptr;
    simpleFeature = nullptr;
    UnionGuildId = 0;
}
void VySimpFeatureData::OnSimpleFeatureDataUpdate(const Ref<msg::stSimpleFeature>& feature) {
    HOT(OnSimpleFeatureDataUpdate, feature);
    simpleFeature = feature;
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(SimpFeatureEventType::emSimpFeatureUpdate),
                                             feature);
}
void VySimpFeatureData::OnCreatureFeatureDataUpdate(const Ref<msg::stCretFeature>& feature) {
    HOT(OnCreatureFeatureDataUpdate, feature);
    logOnce("VySimpFeatureData::OnCreatureFeatureDataUpdate isn't built yet");
}
void VySimpFeatureData::OnPlayerDataUpdate(SimpFeatureEventType type) {
    HOT(OnPlayerDataUpdate, type);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(type), {});
}
void VySimpFeatureData::OnPlayerPKModelUpdate(u8 mode) {
    HOT(OnPlayerPKModelUpdate, mode);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(SimpFeatureEventType::emPKModel), mode);
}
void VySimpFeatureData::OnSafeZoneTypeUpdate(u32 type) {
    HOT(OnSafeZoneTypeUpdate, type);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(SimpFeatureEventType::emRefSafeZoneTypeData), type);
}
void VySimpFeatureData::OnRefGoldData() {
    HOT(OnRefGoldData);
    logOnce("VySimpFeatureData::OnRefGoldData isn't built yet");
}
void VySimpFeatureData::OnRefLevelData() {
    HOT(OnRefLevelData);
    logOnce("VySimpFeatureData::OnRefLevelData isn't built yet");
}
void VySimpFeatureData::OnLevelUp() {
    HOT(OnLevelUp);
    logOnce("VySimpFeatureData::OnLevelUp isn't built yet");
}
void VySimpFeatureData::OnRefRevive(const std::string& text) { HOT(OnRefRevive, text); }
