// The character's settings as the server keeps them.
#pragma once
#include "client/data/config/rows/settings.hpp"
#include "client/foundation/base_data.hpp"

namespace msg {
struct stCretClientSet;
}

ENUM(PlayerSettingPickupType, int, emNone, emItem, emYuanBao, emLongBi)
// clang-format off
ENUM(PlayerGameSettingType, int,
    emNone, ShowPlayerName, ShowGuildName, ShowNumberDamageHUD, SimplePlayerModel, SkillEffect, ShowNumberBloodUp,
    ShowBloodBar, EffectPoison, TiShengAnNiu, ShowNumberBloodHUD, BodyEffect, BlockNetPlayer, ShowDouLi, SkillAudio,
    BlockMonster, ShowTitle, ShowMonsterName, BlockFriend, ShowTitleGuanZhi, HidePlayerBody, SiegeMode,
    ShowSysytemName, ShowPetName, QuickQuit, SmoothMode, AutoUnpacking, HighlightShowHP, LockPrompt, NetworkStatus,
    DefeatTips, AutoPickupItem, DisplayItem, PickItem, RedNameItem, KillFullHPMonster = 75, AutoNotPickAnyItem,
    ShowBeiShi = 82)
// clang-format on

/// What scripts know of settings' declarations.
class SettingValueAttribute : public Object {
    CLASS(SettingValueAttribute, Object);

public:
    void construct(const std::string& keyValue, bool defaultValue);
    FIELD(std::string, KeyValue);
    FIELD(bool, DefaultValue);
};

// Properties named like the record's members; then those with a name of their own.
#define PLAYER_SETTING_FLAGS                                                                                      \
    boAutoWroldspeak, boAutoGuildspeak, boAutoTeamspeak, boAutoNearspeak, boAttID1001, boAttID1003, boAttID3001,  \
        boAttID1004, boAttID1005, boAttID2004, boShowPickExp, boPickExp, boShowPickItem, boPickItem,              \
        boShowPickYuanBao, boPickYuanBao, boShowPickLongBi, boPickLongBi, boShowPickYuanBaoDai, boPickYuanBaoDai, \
        boShowPickZhuanShi, boPickZhuanShi, boBlockSkillEffect, boBlockMonsterModel, boBlock3001Effect,           \
        boBlock2004Effect, boBlockAll, boAutoFPS, boBGMusic, boEfMusic, boNoTrade
#define PLAYER_SETTING_(T, name) \
    T name() const;              \
    void set_##name(T value);
#define PLAYER_SETTING_FLAG_(name) PLAYER_SETTING_(bool, name)

class VyPlayerSettingData : public VyBaseData {
    CLASS(VyPlayerSettingData, VyBaseData);

public:
    EACH(PLAYER_SETTING_FLAG_, PLAYER_SETTING_FLAGS)
    EACH(PLAYER_SETTING_FLAG_, boBlockOtherplayer, boBlockguildplayer, boBlockplayerTitle, boBlockSummon,
         boBlockMonster, boCloseWing, boCloseDress)
    PLAYER_SETTING_(bool, boFps)          // also sets the frame rate
    PLAYER_SETTING_(bool, bSelectPlayer)  // and tells the scripts
    PLAYER_SETTING_(int, nProtect1ItemId)
    PLAYER_SETTING_(u8, nProtect1Value)
    PLAYER_SETTING_(int, nProtect2ItemId)
    PLAYER_SETTING_(u8, nProtect2Value)
    PLAYER_SETTING_(int, boPickExplevel)
    PLAYER_SETTING_(int, nPickItemLvl)
    PLAYER_SETTING_(int, nPickYuanBaoLv)
    PLAYER_SETTING_(int, nPickLongBiLv)
    PLAYER_SETTING_(int, nPickYuanBaoDaiLv)
    PLAYER_SETTING_(int, nPickZhuanShiLv)
    PLAYER_SETTING_(u8, nTeamGroupType)
    PLAYER_SETTING_(u32, MainCityStone)

    VyDataType dataType() const override;
    void InitData() override;
    void ClearData() override;

    // ---- Tables of switches, by index ----
    void SetGameSettingData(int itemindex, bool b);
    void SetPickupData(int itemindex, bool b);
    void SetConvenientRecoveryData(int itemindex, bool b);
    bool GetConvenientRecoveryData(int itemindex);
    bool GetPickupData(int itemindex);  // these two answer no: the scripts patch them
    bool GetGameSettingData(int itemindex);

    // ---- What the client asks ----
    bool GetPlayerSetting(PlayerGameSettingType type, bool defaultValue);
    bool GetPlayerSettingBool(const std::string& settingname);
    bool GetDisplayByDropId(int dropId, PlayerSettingPickupType playerSettingPickupType);
    bool GetPickupByDropId(int dropId, PlayerSettingPickupType playerSettingPickupType);
    bool GetDisplayBindGoldByCount(int itemCount, PlayerSettingPickupType playerSettingPickupType);
    bool GetPickupBindGoldByCount(int itemCount, PlayerSettingPickupType playerSettingPickupType);

    void SetPlayerSettingData(const Ref<msg::stCretClientSet>& set);  // does nothing: there to be patched
    void DefaultSettings();
    void InitPlayerPreference();  // copies them to where the device keeps its own
    void SaveMsg();

    using ByName = Callback<bool(std::string)>;
    FIELD(Ref<msg::stCretClientSet>, m_CurPlayerSettingData);  // what is sent; never goes back to the pool
    FIELD(bool, m_bReceived);                                  // nothing is sent before the server's were known
    FIELD(ByName, _GetPlayerSettingBoolByNameCallback);
};
#undef PLAYER_SETTING_
#undef PLAYER_SETTING_FLAG_

/// Whether the player has switched it on; `otherwise` when the tables have no such setting.
bool isSettingOn(PlayerGameSettingType setting, bool otherwise = false);
