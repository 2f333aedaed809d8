// What the main screen shows besides the world: alerts, rewards, opened functions, whom a boss belongs to.
#pragma once
#include "client/data/config/rows/functions.hpp"
#include "client/foundation/base_data.hpp"

// The kinds of alert; each has its own list of texts in m_AddAlerticonMsgHash.
ENUM(emAddAlerticonType, int, emAddFriend, emGuildInviteInter, emInviteJoinGroup, emJoinGroup, emBattle, emRedMoney)

class VyMainCityData : public VyBaseData {
    CLASS(VyMainCityData, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(MainCityDataType, int,
        emAlertTipsData, emMainCityData, emWaBaoRet, emMapItemPick, emBuyDrugItem, emFunctionLingQu,
        emFunctionLingQuSuccess, emFunctionTiSheng, emFunctionBtnName, emFunctionBtnOpen, emXingyunbaolv,
        emXingyunbaolvTips, emSendAllOpenIconForLua);
    // clang-format on

    /// A boss that only its owner may rob.
    class MonsterBossOwnerData : public Object {
        CLASS(MonsterBossOwnerData, Object);

    public:
        FIELD(std::string, OwnerPlayerName);
        // UpdateBossOwnerData converts to this unit, and the broadcast carries the converted
        // value.
        FIELD(int, OwnerTime);  // seconds
        // Repeats the key under which the record stands in m_MonsterBossOwner.
        FIELD(u32, dwtempId);
    };

    VyDataType dataType() const override;
    void ClearData() override;

    // ---- Alerts ----
    void AddAlerticon(emAddAlerticonType kind, const std::string& msg);
    // Sends no notice, unlike AddAlerticon, so the caller must refresh what is shown.
    void RemoveAlerticonMsg(emAddAlerticonType kind, const std::string& msg);
    int GetAlerticonMsgCount(emAddAlerticonType kind);
    List<std::string> GetAlerticonMsg(emAddAlerticonType kind);

    // ---- Bosses ----
    void UpdateBossOwnerData(u32 tempId, const std::string& ownerName, u32 time);
    Ref<MonsterBossOwnerData> GetStrBossOwnerName(u32 tempId);
    std::string GetBossOwnerName(u32 tempId);
    // No value and an empty list are different states, and GetBossWaBaoData gives back whichever
    // was set.
    void SetBossWaBaoData(const std::optional<List<std::string>>& data);
    std::optional<List<std::string>> GetBossWaBaoData();
    void OnGotTreasure(const std::string& text);

    // ---- News passed on ----
    void SendControlMsg(const std::string& text);
    void SendBtnName(const std::string& text);
    void SendBuyDrugItem(bool value);
    void MapItemPick(const std::string& text);
    void SendItemIconForLua(const List<std::string>& icons);
    void CallWelcome();

    // ---- Functions of the game, by FunctionEnum, a plain number here ----
    void AddOpenFunctionID(int id);
    bool FunctionIsOpen(int id);
    void ClearAllOpenFunctionID();
    // Builds all rewards anew from the message text; states only says which are finished.
    void SetFunctionLingQuData(const List<std::string>& states);
    void FunctionLingQuSuccess(int index);
    // Takes numbers joined by '+'.
    void Systemlevelup(const std::string& text);
    void CheckCanlevelUpSysytem();
    // Takes pairs such as "key=2", joined by '+', and starts both sums again from 0.
    void xyblBtnStateInfo(const std::string& text);
    // An empty text opens no dialog.
    void xyblTPSMsg(const std::string& text);

    using Alerts = Dict<emAddAlerticonType, List<std::string>>;
    using Rewards = Dict<int, Ref<FunctionLingQuData>>;
    using Owners = Dict<u32, Ref<MonsterBossOwnerData>>;
    FIELD(Alerts, m_AddAlerticonMsgHash);
    // Refers to an object that also stands in m_FunctionLingQuDataHash; null when none is left.
    FIELD(Ref<FunctionLingQuData>, m_CurFunctionLingQuData);  // the first one not yet fetched
    FIELD(Rewards, m_FunctionLingQuDataHash);                 // from 1
    FIELD(std::optional<List<std::string>>, m_BossWaBaoDataArr);
    FIELD(List<std::string>, m_ControlMsgQueue);
    // The ids as decimal text, so a search must convert its number first.
    FIELD(List<std::string>, m_OpenBtnindexLst);
    FIELD(List<int>, m_TiShengLevelUpList);
    FIELD(List<std::string>, m_xybl1List);
    FIELD(List<std::string>, m_xybl2List);
    // The undivided key groups; while this is empty, the keys count as not read.
    FIELD(List<std::string>, m_xyblArr);
    // The sum for the keys in m_xybl1List, as xyblCount2 is for m_xybl2List; listeners get only
    // the two added together.
    FIELD(int, xyblCount1);
    FIELD(int, xyblCount2);
    FIELD(Owners, m_MonsterBossOwner);

private:
    // Appends to the three key lists, so it may run only while m_xyblArr is empty.
    void readLuckKeys();
};
