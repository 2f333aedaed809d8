#include "player_setting_data.hpp"
#include "client/protocol/messages/records/player.hpp"

#define LISTED_(name) PROPERTY(name, name, set_##name);

DESCRIBE(SettingValueAttribute) { METHODS(construct); }
void SettingValueAttribute::construct(const std::string& keyValue, bool defaultValue) {
    HOT(construct, keyValue, defaultValue);
    KeyValue = keyValue;
    DefaultValue = defaultValue;
}

DESCRIBE(VyPlayerSettingData) {
    METHODS(ClearData, SetGameSettingData, SetPickupData, SetConvenientRecoveryData, GetConvenientRecoveryData,
            GetPickupData, GetGameSettingData, GetPlayerSetting, GetPlayerSettingBool, GetDisplayByDropId,
            GetPickupByDropId, GetDisplayBindGoldByCount, GetPickupBindGoldByCount, SetPlayerSettingData,
            DefaultSettings, InitPlayerPreference, SaveMsg);
    READONLY(dataType, dataType);
    EACH(LISTED_, PLAYER_SETTING_FLAGS)
    EACH(LISTED_, boBlockOtherplayer, boBlockguildplayer, boBlockplayerTitle, boBlockSummon, boBlockMonster,
         boCloseWing, boCloseDress)
    EACH(LISTED_, nProtect1ItemId, nProtect1Value, nProtect2ItemId, nProtect2Value, boPickExplevel, nPickItemLvl,
         nPickYuanBaoLv, nPickLongBiLv, nPickYuanBaoDaiLv, nPickZhuanShiLv, nTeamGroupType, MainCityStone)
    PROPERTY(boFps, boFps, set_boFps);
    PROPERTY(bSelectPlayer, bSelectPlayer, set_bSelectPlayer);
}

VyDataType VyPlayerSettingData::dataType() const {
    HOT(dataType);
    return VyDataType::emPlayerSettingData;
}
void VyPlayerSettingData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_bReceived = false;
}
void VyPlayerSettingData::SetGameSettingData(int itemindex, bool b) {
    HOT(SetGameSettingData, itemindex, b);
    logOnce("VyPlayerSettingData::SetGameSettingData isn't built yet");
}
void VyPlayerSettingData::SetPickupData(int itemindex, bool b) {
    HOT(SetPickupData, itemindex, b);
    logOnce("VyPlayerSettingData::SetPickupData isn't built yet");
}
void VyPlayerSettingData::SetConvenientRecoveryData(int itemindex, bool b) {
    HOT(SetConvenientRecoveryData, itemindex, b);
    logOnce("VyPlayerSettingData::SetConvenientRecoveryData isn't built yet");
}
bool VyPlayerSettingData::GetConvenientRecoveryData(int itemindex) {
    HOT(GetConvenientRecoveryData, itemindex);
    logOnce("VyPlayerSettingData::GetConvenientRecoveryData isn't built yet");
    return {};
}
bool VyPlayerSettingData::GetPickupData(int itemindex) {
    HOT(GetPickupData, itemindex);
    return false;
}
bool VyPlayerSettingData::GetGameSettingData(int itemindex) {
    HOT(GetGameSettingData, itemindex);
    return false;
}
bool VyPlayerSettingData::GetPlayerSetting(PlayerGameSettingType type, bool defaultValue) {
    HOT(GetPlayerSetting, type, defaultValue);
    logOnce("VyPlayerSettingData::GetPlayerSetting isn't built yet");
    return {};
}
bool VyPlayerSettingData::GetPlayerSettingBool(const std::string& settingname) {
    HOT(GetPlayerSettingBool, settingname);
    return _GetPlayerSettingBoolByNameCallback && _GetPlayerSettingBoolByNameCallback(settingname);
}
bool VyPlayerSettingData::GetDisplayByDropId(int dropId, PlayerSettingPickupType playerSettingPickupType) {
    HOT(GetDisplayByDropId, dropId, playerSettingPickupType);
    logOnce("VyPlayerSettingData::GetDisplayByDropId isn't built yet");
    return {};
}
bool VyPlayerSettingData::GetPickupByDropId(int dropId, PlayerSettingPickupType playerSettingPickupType) {
    HOT(GetPickupByDropId, dropId, playerSettingPickupType);
    logOnce("VyPlayerSettingData::GetPickupByDropId isn't built yet");
    return {};
}
bool VyPlayerSettingData::GetDisplayBindGoldByCount(int itemCount, PlayerSettingPickupType playerSettingPickupType) {
    HOT(GetDisplayBindGoldByCount, itemCount, playerSettingPickupType);
    return GetDisplayByDropId(itemCount, playerSettingPickupType);
}
bool VyPlayerSettingData::GetPickupBindGoldByCount(int itemCount, PlayerSettingPickupType playerSettingPickupType) {
    HOT(GetPickupBindGoldByCount, itemCount, playerSettingPickupType);
    return GetPickupByDropId(itemCount, playerSettingPickupType);
}
void VyPlayerSettingData::SetPlayerSettingData(const Ref<msg::stCretClientSet>& set) { HOT(SetPlayerSettingData, set); }
void VyPlayerSettingData::DefaultSettings() {
    HOT(DefaultSettings);
    logOnce("VyPlayerSettingData::DefaultSettings isn't built yet");
}
void VyPlayerSettingData::InitPlayerPreference() {
    HOT(InitPlayerPreference);
    logOnce("VyPlayerSettingData::InitPlayerPreference isn't built yet");
}
void VyPlayerSettingData::SaveMsg() {
    HOT(SaveMsg);
    logOnce("VyPlayerSettingData::SaveMsg isn't built yet");
}

// Accessors of the record's members.
#define ACCESSORS_(T, name, member, value)                                                    \
    T VyPlayerSettingData::name() const {                                                     \
        HOT(name);                                                                            \
        return static_cast<T>(m_CurPlayerSettingData->m_CretClientSettingInfo->member value); \
    }                                                                                         \
    void VyPlayerSettingData::set_##name(T x) {                                               \
        HOT(set_##name, x);                                                                   \
        m_CurPlayerSettingData->m_CretClientSettingInfo->member = x;                          \
    }
#define FLAG_OF_(name, member) ACCESSORS_(bool, name, member, != 0)
#define FLAG_(name) FLAG_OF_(name, name)
#define VALUE_(T, name, member) ACCESSORS_(T, name, member, )

EACH(FLAG_, PLAYER_SETTING_FLAGS)
FLAG_OF_(boBlockOtherplayer, boBlock1)
FLAG_OF_(boBlockguildplayer, boBlock2)
FLAG_OF_(boBlockplayerTitle, boBlock3)
FLAG_OF_(boBlockSummon, boBlock4)
FLAG_OF_(boBlockMonster, boBlock5)
FLAG_OF_(boCloseWing, boBlock8)
FLAG_OF_(boCloseDress, boBlock9)
VALUE_(int, nProtect1ItemId, nProtect1ItemId)
VALUE_(u8, nProtect1Value, nProtect1Value)
VALUE_(int, nProtect2ItemId, nProtect2ItemId)
VALUE_(u8, nProtect2Value, nProtect2Value)
VALUE_(int, boPickExplevel, boPickExplvl)
VALUE_(int, nPickItemLvl, nPickItemLv)
VALUE_(int, nPickYuanBaoLv, nPickYuanBaoLv)
VALUE_(int, nPickLongBiLv, nPickLongBiLv)
VALUE_(int, nPickYuanBaoDaiLv, nPickYuanBaoDaiLv)
VALUE_(int, nPickZhuanShiLv, nPickZhuanShiLv)
VALUE_(u8, nTeamGroupType, nTeamGroupType)
VALUE_(u32, MainCityStone, m_MainCityStone)

bool VyPlayerSettingData::boFps() const {
    HOT(boFps);
    return m_CurPlayerSettingData->m_CretClientSettingInfo->boFps != 0;
}
void VyPlayerSettingData::set_boFps(bool value) {
    HOT(set_boFps, value);
    logOnce("VyPlayerSettingData::boFps doesn't set the frame rate yet");
    m_CurPlayerSettingData->m_CretClientSettingInfo->boFps = value;
}
bool VyPlayerSettingData::bSelectPlayer() const {
    HOT(bSelectPlayer);
    return m_CurPlayerSettingData->m_CretClientSettingInfo->bSelectPlayer != 0;
}
void VyPlayerSettingData::set_bSelectPlayer(bool value) {
    HOT(set_bSelectPlayer, value);
    m_CurPlayerSettingData->m_CretClientSettingInfo->bSelectPlayer = value;
    logOnce("VyPlayerSettingData::bSelectPlayer doesn't tell the scripts yet");
}
