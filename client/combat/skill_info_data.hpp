// The skills that the player has, and where they are on the screen.
#pragma once
#include "client/combat/skill_base_data.hpp"
#include "client/foundation/base_data.hpp"

class VyItem;
namespace msg {
struct stAddBuff;
struct stDelShortCuts;
struct stMagicCDTime;
struct stMagicData;
struct stRemoveBuff;
struct stSetShortCuts;
struct stShortCuts;
struct stSkillDeleteCmd;
}  // namespace msg

// One skill in two halves: the row of the skill table and the server's record.
class SkillData : public Object {
    CLASS(SkillData, Object);

public:
    bool IsStudyThisSkill() const;
    bool SkillBuffCheck() const;  // switched on
    // The level 1 row until a record comes, then the row for that record's level.
    FIELD(Ref<SkillBaseData>, m_skillBaseData);
    FIELD(Ref<msg::stMagicData>, m_stMagicData);  // none until it is learned
};

/// Which skills automatic fighting may use.
class AiSkill : public Object {
    CLASS(AiSkill, Object);

public:
    static constexpr const char* dlgName = "AiSkill";
    void OnDataInit(const std::string& strJson);
    // Does nothing when the skill is already in the wanted state; otherwise changes the list and
    // sends all of it.
    void Modify(u32 skillID, bool isOpen);
    void SendData();
    bool IsOpen(u32 skillID) const;
    List<u32> IntelligentSkills() const;
    void OnDispose();
    // Holds no id twice: OnDataInit and Modify both see to that.
    FIELD(List<u32>, lstSkill);
};

// The player's skill state. A server message first changes the fields, then observers get a
// SkillInfoChildEnum value with the data concerned, so they can read the new state at once.
class VySkillInfoData : public VyBaseData {
    CLASS(VySkillInfoData, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(SkillInfoChildEnum, int,
        RefreshAllSkill, RefreshOneSkill, SetShortCuts, removeOneShortCuts, RefreshSkillCDTime, AddBuff, RemoveBuff,
        studyNewSkill, AutoSkill, UpdateHuTiDunCD, UpdateRedPoint, SkillAutoStateChange, SkillImprFunctionOpen,
        DeleteSkill, ShowNewSkillBook);
    // clang-format on

    VyDataType dataType() const override;
    void ClearData() override;

    // ---- The server's messages ----
    void setAllSkillData(const List<Ref<msg::stMagicData>>& skills);
    void addSkillData(const Ref<msg::stMagicData>& skill);
    void DeleteSkillData(const Ref<msg::stSkillDeleteCmd>& cmd);
    void wearSkillAndGoods(const Ref<msg::stSetShortCuts>& cmd);
    void removeSkillAndGoods(const Ref<msg::stDelShortCuts>& cmd);
    void AddSkillBuff(const Ref<msg::stAddBuff>& buff);
    void RemoveBuff(const Ref<msg::stRemoveBuff>& buff);
    void SetMagicCDTime(const Ref<msg::stMagicCDTime>& cmd);
    // strHead isn't used, here or in RecivedHuTiDunCD; only the second text counts.
    void SetJoinAiSkill(const std::string& strHead, const std::string& jsonData);
    void RecivedHuTiDunCD(const std::string& strHead, const std::string& str);

    // ---- Questions ----
    Ref<SkillData> GetSkillData(u32 skillID);
    // Gives 1 for a skill that isn't learned.
    int GetCurSkillLevel(u32 skillID);
    bool IsStudyThisSkill(u32 skillID);
    bool SkillBuffCheck(u32 skillID);
    bool IsWearThisSkill(u32 skillID);
    bool ContainsBuffKey(int buffId);

    void AddNewSkillBook(const Ref<VyItem>& item);
    // Null when no queued book teaches anything new; the books passed over on the way are gone
    // from the queue.
    Ref<VyItem> GetNextSkillBook();
    void ClearSkillBooks();

    using Skills = Dict<i64, Ref<SkillData>>;
    using ShortCuts = Dict<i64, Ref<msg::stShortCuts>>;
    using Buffs = Dict<int, Ref<msg::stAddBuff>>;
    FIELD(Skills, m_hasStudySkillList);  // of the job, learned or not
    // True from setAllSkillData until ClearData.
    FIELD(bool, IsSkillDataInited);
    // Null until setAllSkillData brings its record, and again after ClearData.
    FIELD(Ref<SkillData>, m_commonAttack);
    // By the shortcut's id, so one id has one record.
    FIELD(ShortCuts, m_skillWearInforHash);
    FIELD(Buffs, m_SkillBuffHash);
    // ClearData empties this object but doesn't replace it.
    FIELD(Ref<AiSkill>, aiSkill) = make<AiSkill>();
    FIELD(List<bool>, shortCutRecord) = {false, false, false, false, false};  // rows from shortCutStartRow in use
    // markRow subtracts this to get the index in shortCutRecord.
    FIELD(u8, shortCutStartRow) = 201;
    FIELD(List<Ref<VyItem>>, m_SkillBooks);           // these wait while the dialog shows another one
    FIELD(List<Ref<VyItem>>, m_WaitStudySkillBooks);  // these wait until the skills are known
    using Taught = Dict<int, u32>;
    // Item id to skill id. It comes from a message text and not from the player, so ClearData
    // keeps it.
    FIELD(Taught, m_SkillBookToSkillId);

private:
    void notify(SkillInfoChildEnum what, const Value& about);
    void addSkillsOfJob();
    void learned(const Ref<msg::stMagicData>& skill);
    void markRow(u8 row, bool isUsed);
    u32 taughtBy(const Ref<VyItem>& book);
};
