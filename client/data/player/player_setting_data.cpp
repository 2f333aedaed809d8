/*
 * Keeps the player's settings in one protocol record and gives typed access to its members.
 * InitData has to run first, since the accessors use the record without checking that it exists.
 * Most setters change just the record: the server learns of it through SaveMsg, and the device's
 * preferences and the sound manager through InitPlayerPreference. DefaultSettings fills the record
 * with the starting values and ends with SaveMsg. A few setters act at once, by changing the frame
 * rate or by telling listeners.
 */
#include "player_setting_data.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "engine/scene/application.hpp"

#define LISTED_(name) PROPERTY(name, name, set_##name);

DESCRIBE(SettingValueAttribute) {}
void SettingValueAttribute::construct(const std::string& keyValue, bool defaultValue) {
    HOT(construct, keyValue, defaultValue);
    KeyValue = keyValue;
    DefaultValue = defaultValue;
}

DESCRIBE(VyPlayerSettingData) {
    READONLY(dataType, dataType);
    // The same list expands to the accessors further down, where each name has to be a member of
    // the record as well.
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
void VyPlayerSettingData::InitData() {
    HOT(InitData);
    VyBaseData::InitData();
    // A new record, so a Ref to the earlier one no longer sees changes.
    m_CurPlayerSettingData = make<msg::stCretClientSet>();
    const auto& info = *m_CurPlayerSettingData->m_CretClientSettingInfo;
    info.puckupbyte.clear();
    info.HuiShouByte.clear();
    info.GameSettingByte.clear();
}
void VyPlayerSettingData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    // Stops SaveMsg from sending until the flag is set again.
    m_bReceived = false;
}

// ---- Tables of switches. They are empty until the settings are known ----

static bool isSet(const List<u8>& table, int index) { return index >= 0 && index < table.size() && table[index] != 0; }
/// Sets a switch. Returns whether that changed it.
static bool set(const List<u8>& table, int index, bool value) {
    // Returns false for an index outside the table, so an empty table refuses everything, and 100
    // is refused where there are 100 entries. The switch is compared as a number: a stored 2
    // differs from true, becomes 1 and counts as a change.
    if (index < 0 || index >= table.size() || table[index] == value) return false;
    // Possible although the table is const: a List lets its elements be changed through a const
    // reference, so this writes to the record's own table.
    table[index] = value;
    return true;
}
// Entries are added one at a time, so switches(3, 1) gives 1, 1, 1, and a count of 0 an empty
// table.
static List<u8> switches(int count, u8 value) {
    List<u8> table;
    for (int i = 0; i < count; ++i) table.add(value);
    return table;
}

void VyPlayerSettingData::SetGameSettingData(int itemindex, bool b) {
    HOT(SetGameSettingData, itemindex, b);
    // Listeners hear of real changes only; setting the same value twice sends one message at most.
    if (set(m_CurPlayerSettingData->m_CretClientSettingInfo->GameSettingByte, itemindex, b))
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::PlayerSettingValueChange, itemindex, b);
}
// Changes the record silently: unlike SetGameSettingData, it tells no listener whether the switch
// changed.
void VyPlayerSettingData::SetPickupData(int itemindex, bool b) {
    HOT(SetPickupData, itemindex, b);
    set(m_CurPlayerSettingData->m_CretClientSettingInfo->puckupbyte, itemindex, b);
}
void VyPlayerSettingData::SetConvenientRecoveryData(int itemindex, bool b) {
    HOT(SetConvenientRecoveryData, itemindex, b);
    set(m_CurPlayerSettingData->m_CretClientSettingInfo->HuiShouByte, itemindex, b);
}
bool VyPlayerSettingData::GetConvenientRecoveryData(int itemindex) {
    HOT(GetConvenientRecoveryData, itemindex);
    // False for an index outside the table, so everything reads as off before the table is filled.
    return isSet(m_CurPlayerSettingData->m_CretClientSettingInfo->HuiShouByte, itemindex);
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
    // The row translates the setting's number into the index that the scripts use; the value
    // itself comes from Lua, not from this object's record.
    const auto row = GameDBConfig::Instance()->GetPlayerGameSettingInfo(static_cast<int>(type));
    // Just 1 means on. With a row present, defaultValue plays no part.
    if (row) return VyLuaHelper::GetPlayerSetting(row->m_SettingIndex) == 1;
    const std::string number = std::to_string(static_cast<int>(type));
    // Logged once, not at each question, as settings may be asked for often.
    logOnce("mydb_PlayerSettingGame has no row " + number + ": what the player chooses there changes nothing");
    return defaultValue;
}
bool isSettingOn(PlayerGameSettingType setting, bool otherwise) {
    // Finds the data object itself, so callers elsewhere need neither a reference to it nor its
    // class.
    return VyBaseData::GetData<VyPlayerSettingData>()->GetPlayerSetting(setting, otherwise);
}
bool VyPlayerSettingData::GetPlayerSettingBool(const std::string& settingname) {
    HOT(GetPlayerSettingBool, settingname);
    // False as long as no callback is set.
    return _GetPlayerSettingBoolByNameCallback && _GetPlayerSettingBoolByNameCallback(settingname);
}
static Ref<PlayerSettingPickupInfo> pickupRow(int dropId, PlayerSettingPickupType type) {
    // Two steps: the type selects a dictionary, and dropId the row in it. Callers take a null row
    // as "no restriction".
    return GameDBConfig::Instance()->m_PlayerSettingPickupInfoDic.get(static_cast<int>(type)).get(dropId);
}
bool VyPlayerSettingData::GetDisplayByDropId(int dropId, PlayerSettingPickupType playerSettingPickupType) {
    HOT(GetDisplayByDropId, dropId, playerSettingPickupType);
    // An id of 0 skips the lookup and is treated like an id without a row: the item is displayed.
    const auto row = dropId ? pickupRow(dropId, playerSettingPickupType) : nullptr;
    return !row || GetPickupData(row->m_DisplayIndex);
}
bool VyPlayerSettingData::GetPickupByDropId(int dropId, PlayerSettingPickupType playerSettingPickupType) {
    HOT(GetPickupByDropId, dropId, playerSettingPickupType);
    // The same rule as for display, but with the row's other index, so an item can be shown
    // without being picked up.
    const auto row = dropId ? pickupRow(dropId, playerSettingPickupType) : nullptr;
    return !row || GetPickupData(row->m_PickupIndex);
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

// ---- All of them ----

/// The name is older than its meaning: on is the higher frame rate.
static void savePower(bool on) {
    // Both rates come from UserInfo; the choice is remembered as PowerSaving and as the rate
    // itself.
    const auto user = UserInfo::Instance();
    const auto device = PlayerPreference::Instance();
    device->set_PowerSaving(on);
    device->set_TargetFrameRate(on ? user->targetFrameRate_Max : user->targetFrameRate_Min);
    // Read back from the preferences, so what runs and what is remembered agree. Without this line
    // the new rate would be stored but not applied.
    theApplication().targetFrameRate = device->TargetFrameRate();
}
// Overwrites the record in memory, whatever the player had chosen. Apart from the frame rate, the
// device's preferences aren't touched here: they follow when InitPlayerPreference runs.
void VyPlayerSettingData::DefaultSettings() {
    HOT(DefaultSettings);
    auto& info = *m_CurPlayerSettingData->m_CretClientSettingInfo;
    info.boAutoWroldspeak = info.boAutoGuildspeak = info.boAutoTeamspeak = info.boAutoNearspeak = 1;
    // In percent, as InitPlayerPreference divides by 100: 50 becomes 0.5.
    info.nProtect1Value = info.nProtect2Value = 50;
    info.nProtect1ItemId = 41;
    info.nProtect2ItemId = 42;
    info.boAttID1001 = info.boAttID1003 = info.boAttID3001 = info.boAttID1004 = info.boAttID1005 = info.boAttID2004 = 1;
    info.boShowPickExp = info.boShowPickItem = info.boShowPickYuanBao = info.boShowPickLongBi =
        info.boShowPickYuanBaoDai = info.boShowPickZhuanShi = 1;
    info.boPickExp = info.boPickItem = info.boPickYuanBao = info.boPickLongBi = info.boPickYuanBaoDai =
        info.boPickZhuanShi = 1;
    info.boPickExplvl = info.nPickItemLv = info.nPickYuanBaoLv = info.nPickLongBiLv = info.nPickYuanBaoDaiLv =
        info.nPickZhuanShiLv = 1;
    // New tables are assigned because the old ones may be empty, in which case set() would refuse
    // every index. No listener is told, as this bypasses SetGameSettingData. All 100 pickup
    // switches, 0 to 99, start on.
    info.puckupbyte = switches(100, 1);
    info.HuiShouByte = switches(20, 0);
    // Of the 20 switches just the first starts on; the table has to be built before this line.
    info.HuiShouByte[0] = 1;
    info.GameSettingByte = switches(100, 0);
    info.boBlock1 = info.boBlock2 = info.boBlock3 = info.boBlock4 = info.boBlock8 = info.boBlock9 = 0;
    info.boBlockSkillEffect = info.boBlockMonsterModel = info.boBlock3001Effect = info.boBlock2004Effect =
        info.boBlockAll = 0;
    info.boAutoFPS = info.boBGMusic = info.boEfMusic = 1;
    // Goes through the setter, so the frame rate drops to the lower one at once and PowerSaving is
    // stored as false.
    set_boFps(false);
    info.boNoTrade = 0;
    // The setter also tells listeners, even if the value was false already.
    set_bSelectPlayer(false);
    info.nTeamGroupType = 2;
    info.m_MainCityStone = 42;
    // Sent whether or not settings were received, unlike the record in SaveMsg.
    ClientQuestCmdScript::Instance()->SendQuestClientData("ControlShengdianSet()");
    // Last, so that the bytes hold all the values above. Nothing goes out while m_bReceived is
    // false, but the record in memory keeps the defaults.
    SaveMsg();
}
// Needs a filled record and a chosen character: the preferences are keyed by the character's id,
// so an earlier call would store them under 0. Several of the setters used here also broadcast or
// change the sound right away.
void VyPlayerSettingData::InitPlayerPreference() {
    HOT(InitPlayerPreference);
    const auto device = PlayerPreference::Instance();
    const auto& info = *m_CurPlayerSettingData->m_CretClientSettingInfo;
    // The cast comes before the division; among whole numbers 50 / 100 would give 0 instead of
    // 0.5.
    device->set_LowHpAutomaticUseItem1(static_cast<float>(info.nProtect1Value) / 100);
    device->set_LowHpAutomaticUseItem2(static_cast<float>(info.nProtect2Value) / 100);
    // These fields live in memory alone, so this has to run again after each start before
    // automatic fighting can rely on them.
    device->IsAutoSkill1001 = info.boAttID1001;
    device->IsAutoSkill1003 = info.boAttID1003;
    device->IsAutoSkill3001 = info.boAttID3001;
    device->IsAutoSkill1004 = info.boAttID1004;
    device->IsAutoSkill1005 = info.boAttID1005;
    device->IsAutoSkill2004 = info.boAttID2004;

    // For each kind of drop the record's bytes become two flags, display and pickup, and a level;
    // any non-zero byte turns a flag on.
    device->set_DisplayExpItem(info.boShowPickExp);
    device->set_AutomaticPickupExp(info.boPickExp);
    device->set_AutomaticPickupExpLevel(info.boPickExplvl);
    device->set_DisplayEquipItem(info.boShowPickItem);
    device->set_AutomaticPickupEquipItem(info.boPickItem);
    device->set_AutomaticPickupEquipLevel(info.nPickItemLv);
    device->set_DisplayYuanBaoItem(info.boShowPickYuanBao);
    device->set_AutomaticPickupYuanBaoItem(info.boPickYuanBao);
    device->set_AutomaticPickupYuanBaoLevel(info.nPickYuanBaoLv);
    device->set_DisplayLongBiItem(info.boShowPickLongBi);
    device->set_AutomaticPickupLongBiItem(info.boPickLongBi);
    device->set_AutomaticPickupLongBiLevel(info.nPickLongBiLv);
    device->set_DisplayYuanBaoDaiItem(info.boShowPickYuanBaoDai);
    device->set_AutomaticPickupYuanBaoDaiItem(info.boPickYuanBaoDai);
    device->set_AutomaticPickupYuanBaoDaiLevel(info.nPickYuanBaoDaiLv);
    device->set_DisplayZhuanShiItem(info.boShowPickZhuanShi);
    device->set_AutomaticPickupZhuanShiItem(info.boPickZhuanShi);
    device->set_AutomaticPickupZhuanShiLevel(info.nPickZhuanShiLv);

    // The numbered members are those that boBlockSummon (4) and boBlockguildplayer (2) give access
    // to.
    device->set_DisagreeDisplayZhanShen(info.boBlock4);
    device->set_DisagreeDisplayGuildPlayer(info.boBlock2);
    device->set_DisagreeDisplay2004Effect(info.boBlock2004Effect);

    const auto sound = VySoundPlayerManager::Instance();
    // This setter switches the music itself. The one for effects merely stores, hence the separate
    // ToggleSFX below.
    device->set_PlayBackgroundMusic(info.boBGMusic);
    device->set_PlaySound(info.boEfMusic);
    sound->ToggleSFX(info.boEfMusic);
    // The volumes come from the device's preferences, not from the record, and are handed to the
    // sound manager here so that this character's values count.
    sound->SetVolumeSFX(device->SoundVolume());
    sound->SetVolumeBGM(device->BgVolume());

    // Calls savePower directly, since the record already holds the value that set_boFps would
    // write.
    savePower(info.boFps);
    device->set_DisagreeDisplayTransaction(info.boNoTrade);
}
void VyPlayerSettingData::SaveMsg() {
    HOT(SaveMsg);
    // Until then the record may hold just defaults or what an earlier player left, and sending it
    // could replace the settings on the server.
    if (!m_bReceived) return;
    auto& info = *m_CurPlayerSettingData->m_CretClientSettingInfo;
    info.nSize = static_cast<int>(m_CurPlayerSettingData->Data.size());  // of the save before this one
    // A snapshot: a setter called after this changes the record, but not these bytes, until the
    // next save.
    m_CurPlayerSettingData->Data = info.GetBytes();
    CMDFunc::Send(m_CurPlayerSettingData, false);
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
// Any non-zero byte reads as on. The setter stores 0 or 1 and neither saves nor tells anyone.
#define FLAG_OF_(name, member) ACCESSORS_(bool, name, member, != 0)
#define FLAG_(name) FLAG_OF_(name, name)
// The empty last argument leaves the member as it is, so the getter just casts it to T.
#define VALUE_(T, name, member) ACCESSORS_(T, name, member, )

// The first line uses each name for the member as well; those after it map readable names to
// numbered members, so boBlockSummon reads and writes boBlock4.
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
// Written by hand because the frame rate has to change along with the record. The record itself
// still needs SaveMsg to reach the server.
void VyPlayerSettingData::set_boFps(bool value) {
    HOT(set_boFps, value);
    savePower(value);
    m_CurPlayerSettingData->m_CretClientSettingInfo->boFps = value;
}
bool VyPlayerSettingData::bSelectPlayer() const {
    HOT(bSelectPlayer);
    return m_CurPlayerSettingData->m_CretClientSettingInfo->bSelectPlayer != 0;
}
void VyPlayerSettingData::set_bSelectPlayer(bool value) {
    HOT(set_bSelectPlayer, value);
    // Set before the message, so a listener that asks bSelectPlayer() gets the same value that the
    // message carries.
    m_CurPlayerSettingData->m_CretClientSettingInfo->bSelectPlayer = value;
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::PlayerSettingChangeSkillModel, value);
}
