// The settings that this device keeps, each under its fixed key. Those of the character follow the one that is chosen.
#pragma once
#include "client/foundation/singleton.hpp"

// Every name here is a property, and a part of its key.
#define CHARACTER_FLAGS_ON                                                                                       \
    AutomaticPickupDrugs, AutomaticPickupOtherProp, AutomaticPickupQualityEquip, AutomaticPickupRedQualityEquip, \
        AutomaticPickupGold, AutomaticPickupExp, DisplayExpItem, DisplayEquipItem, AutomaticPickupEquipItem,     \
        DisplayYuanBaoItem, AutomaticPickupYuanBaoItem, DisplayLongBiItem, AutomaticPickupLongBiItem,            \
        DisplayYuanBaoDaiItem, AutomaticPickupYuanBaoDaiItem, DisplayZhuanShiItem, AutomaticPickupZhuanShiItem,  \
        PowerSaving
#define CHARACTER_FLAGS_OFF DisagreeDisplayGuildPlayer, DisagreeInviteFrendsToJoinTheRanks, DisagreeDisplayTransaction
#define CHARACTER_NUMBERS                                                                                         \
    AutomaticPickupEquipQuality, AutomaticPickupExpLevel, AutomaticPickupEquipLevel, AutomaticPickupYuanBaoLevel, \
        AutomaticPickupLongBiLevel, AutomaticPickupYuanBaoDaiLevel, AutomaticPickupZhuanShiLevel, GuideCompleteId
/// Guides that were seen; the scripts' affair.
#define GUIDE_FLAGS                                                                                   \
    SpecialTaskGuideDo773, SpecialTaskGuideDo777, SpecialTaskGuideDo773X, SpecialTaskGuideDo777X,     \
        SpecialTaskGuideDo775, SpecialTaskGuideDo775X, SpecialTaskGuideDo729, SpecialTaskGuideDo729X, \
        SpecialTaskGuideDo760, SpecialTaskGuideDo760X, SpecialTaskGuideDo763, SpecialTaskGuideDo763X, \
        SpecialTaskGuideDo727, SpecialTaskGuideDo727X, SpecialTaskGuideDo783, SpecialTaskGuideDo752,  \
        SpecialTaskGuideDo746, SpecialTaskGuideDo733, SpecialTaskGuideDo771, SpecialTaskGuideDo771X
/// Of the last login on this installation.
#define LOGIN_TEXTS theQID, theTID, theIP, thePort, thePF, thePFKey

#define SETTING_(T, name) \
    T name() const;       \
    void set_##name(T value);
#define FLAG_SETTING_(name) SETTING_(bool, name)
#define NUMBER_SETTING_(name) SETTING_(int, name)
#define TEXT_SETTING_(name) SETTING_(std::string, name)

class PlayerPreference : public SingletonTemplate<PlayerPreference> {
    CLASS(PlayerPreference, SingletonTemplate<PlayerPreference>);

public:
    static constexpr int DEFAUT_MAX_PLYAERS_SHOW = 20;

    // ---- Of this device ----
    int TargetFrameRate();
    void set_TargetFrameRate(int value);
    SETTING_(int, curPlayerDir)  // EFaceDir
    SETTING_(int, MaxShowPlayerNum)
    SETTING_(std::string, CurSelectPlayerName)
    std::string theAccountName();
    void set_theAccountName(std::string value);
    SETTING_(std::string, thePassword)  // kept apart, encrypted
    EACH(TEXT_SETTING_, LOGIN_TEXTS)
    SETTING_(u32, LocalVesVersion)

    // ---- Of the character ----
    EACH(FLAG_SETTING_, CHARACTER_FLAGS_ON)
    EACH(FLAG_SETTING_, CHARACTER_FLAGS_OFF)
    EACH(FLAG_SETTING_, GUIDE_FLAGS)
    EACH(NUMBER_SETTING_, CHARACTER_NUMBERS)
    SETTING_(float, LowHpAutomaticUseItem1)
    SETTING_(float, LowHpAutomaticUseItem2)
    SETTING_(i64, RoleCreateTime)
    SETTING_(i64, RoleUpdateTime)
    void SetDefaultSkillID(u32 skillID);
    u32 GetDefaultSkillID() const;

    // ---- Of the character, with an effect at once ----
    SETTING_(bool, PlayBackgroundMusic)
    SETTING_(bool, PlaySound)
    SETTING_(float, BgVolume)
    SETTING_(float, SoundVolume)
    SETTING_(float, ViewScaleValue)
    SETTING_(std::string, ViewScaleValueForLua)
    SETTING_(bool, DisagreeDisplayZhanShen)
    SETTING_(bool, DisagreeDisplay2004Effect)

    // Which skills automatic fighting may use. Never stored.
    FIELD(bool, IsAutoSkill2007);
    FIELD(bool, IsAutoSkill2004);
    FIELD(bool, IsAutoSkill3001);
    FIELD(bool, IsAutoSkill3004);
    FIELD(bool, IsAutoSkill1003);
    FIELD(bool, IsAutoSkill1001);
    FIELD(bool, IsAutoSkill1004);
    FIELD(bool, IsAutoSkill1005);

private:
    // Read once in each run: what others write to the store meanwhile counts from the next one on.
    FIELD(std::optional<std::string>, m_strAccountName);
    FIELD(std::optional<int>, m_nTargetFrameRate);
};
#undef SETTING_
#undef FLAG_SETTING_
#undef NUMBER_SETTING_
#undef TEXT_SETTING_
