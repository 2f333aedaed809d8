/*
 * Holds the own character's latest feature records and spreads news of changes to the observers of
 * this data. A handler that gets a record stores it before notifying, so observers who look here
 * find the new state. The event code says what changed, and the payload is the record, a number or
 * nothing. Some news goes further: creature features are copied to UserInfo and sent to Lua, gold
 * reaches the player actor, and level news can bring up a red dot or a dialog.
 */
#include "simp_feature_data.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/player/show_dialog.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/core/json.hpp"

DESCRIBE(VySimpFeatureData) { READONLY(dataType, dataType); }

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
// Both the record and its siFeature have to be present, since they are read without a check.
void VySimpFeatureData::OnCreatureFeatureDataUpdate(const Ref<msg::stCretFeature>& feature) {
    HOT(OnCreatureFeatureDataUpdate, feature);
    m_stCreatureFeature = feature;
    // UserInfo is filled before Lua and the observers are called, so they meet the new sex, job
    // and group there.
    const auto user = UserInfo::Instance();
    user->sex = feature->siFeature->sex();
    user->job = feature->siFeature->job();
    user->m_nGroupID = feature->dwGroupId;
    user->m_btGroupMaster = feature->btGroupMaster != 0;
    VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsg", "CreateGuidRet",
                                                   toJson(feature, JsonMembers::FieldsAndProperties));
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(SimpFeatureEventType::emCreatureFeature), feature);
}
// For news without a payload: observers learn only the code and have to fetch the values
// themselves.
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
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(SimpFeatureEventType::emRefGoldData), {});
    // The observers have been told by now; without a player actor only this last step is skipped.
    if (const auto player = VyPlayerActor::Instance()) player->UpdateGoldData();
}
void VySimpFeatureData::OnRefLevelData() {
    HOT(OnRefLevelData);
    // The level comes from UserInfo, so the new one must be stored there before this call: 69
    // sends nothing, 70 does.
    if (UserInfo::Instance()->m_nLevel >= 70) UGUICommFunc::sendActivityRedDotMsg();
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(SimpFeatureEventType::emRefLevelData), {});
}
void VySimpFeatureData::OnLevelUp() {
    HOT(OnLevelUp);
    // The dialog needs an instance of DialogMainCity, but the level news goes out either way and
    // does not wait for the dialog to load.
    if (VyUGUI::VyUGUIHelper::Instance()->ContainsInstance("DialogMainCity")) showDialog("DialogPlayerLevelUp");
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(SimpFeatureEventType::emRefLevelData), {});
}
void VySimpFeatureData::OnRefRevive(const std::string& text) { HOT(OnRefRevive, text); }
