/*
 * Keeps the player's skills in step with the server's messages. setAllSkillData lays out an
 * unlearned entry for each skill of the job that has a level 1 row, then attaches the server's
 * records; addSkillData and DeleteSkillData later attach or take away single records, and the
 * questions read the same entries. Shortcuts, buffs and the choice for automatic fighting are kept
 * beside them, and observers hear of changes through notify. Skill books that arrive before
 * setAllSkillData has run wait for it. ClearData goes back to that early state.
 */
#include "skill_info_data.hpp"
#include <set>
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/item.hpp"
#include "client/data/player/show_dialog.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/core/text.hpp"

DESCRIBE(SkillData) {
    READONLY(IsStudyThisSkill, IsStudyThisSkill);
    READONLY(SkillBuffCheck, SkillBuffCheck);
}

// A skill counts as learned once the server's record is attached; a table row alone says only that
// the job can have it.
bool SkillData::IsStudyThisSkill() const {
    HOT(IsStudyThisSkill);
    return static_cast<bool>(m_stMagicData);
}
bool SkillData::SkillBuffCheck() const {
    HOT(SkillBuffCheck);
    // The record is tested first, because an unlearned skill has none.
    return m_stMagicData && m_stMagicData->isnew == 1;
}

DESCRIBE(AiSkill) {
    READONLY(IntelligentSkills, IntelligentSkills);
    CONSTANTS(dlgName);
}

// Replaces the list. "12+12++7" gives 12 and 7: the empty part is skipped and the set refuses the
// second 12. Nothing is sent back.
void AiSkill::OnDataInit(const std::string& strJson) {
    HOT(OnDataInit, strJson);
    lstSkill.clear();
    std::set<u32> known;
    for (const std::string_view part : split(strJson, '+')) {
        u32 id;
        if (!part.empty() && parseText(part, id) && known.insert(id).second) lstSkill.add(id);
    }
}
void AiSkill::Modify(u32 skillID, bool isOpen) {
    HOT(Modify, skillID, isOpen);
    // Besides saving a message, this keeps ids unique: adding an open skill again would leave a
    // second entry that one removal doesn't clear.
    if (IsOpen(skillID) == isOpen) return;
    if (isOpen) lstSkill.add(skillID);
    else lstSkill.removeLast(skillID);
    SendData();
}
// Sends the whole list rather than the change, in the form that OnDataInit reads: for 12 and 7 the
// text ends in "12+7".
void AiSkill::SendData() {
    HOT(SendData);
    std::string ids;
    for (const u32 id : lstSkill) ids += (ids.empty() ? "" : "+") + std::to_string(id);
    ClientQuestCmdScript::Instance()->SendQuestClientData("SkillSwitchText@`" + ids);
}
bool AiSkill::IsOpen(u32 skillID) const {
    HOT(IsOpen, skillID);
    return lstSkill.indexOf(skillID) >= 0;
}
List<u32> AiSkill::IntelligentSkills() const {
    HOT(IntelligentSkills);
    return lstSkill;
}
void AiSkill::OnDispose() {
    HOT(OnDispose);
    lstSkill.clear();
}

DESCRIBE(VySkillInfoData) {
    READONLY(dataType, dataType);
    ENUMS(SkillInfoChildEnum);
}

VyDataType VySkillInfoData::dataType() const {
    HOT(dataType);
    return VyDataType::emSkillData;
}
void VySkillInfoData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_hasStudySkillList.clear();
    // From here on AddNewSkillBook puts books aside again until the next setAllSkillData.
    IsSkillDataInited = false;
    m_SkillBooks.clear();
    m_WaitStudySkillBooks.clear();
    m_commonAttack = nullptr;
    m_skillWearInforHash.clear();
    m_SkillBuffHash.clear();
    aiSkill->OnDispose();
    shortCutRecord = {false, false, false, false};
}
void VySkillInfoData::notify(SkillInfoChildEnum what, const Value& about) {
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(what), about);
}

// ---- What is learned ----

static bool ridesAlong(i64 skill) { return skill == SkillId::thrust || skill == SkillId::flame; }

/// Switches on a skill that goes with the common attack. A new one is on already.
static void switchOn(const Ref<msg::stMagicData>& skill) {
    const auto player = VyPlayerActor::Instance();
    if (ridesAlong(skill->id) && !skill->isnew && player) player->OnCastSkill(skill->id, false, nullptr);
}

// Makes the entries that learned and addSkillData fill later. Only level 1 rows count, so a skill
// with ten levels gets one entry.
void VySkillInfoData::addSkillsOfJob() {
    const emJobType job = UserInfo::Instance()->job;
    if (job == emJobType::NO_JOB || job == emJobType::MAX_JOB) return;
    for (const Ref<SkillBaseData>& row : SkillDataManager::Instance()->GetAllSkillDataByJob(job)) {
        // An entry that exists is left alone, so a second full list doesn't wipe its record.
        if (row->nLevel != 1 || m_hasStudySkillList.has(row->nSkillID)) continue;
        const auto skill = make<SkillData>();
        skill->m_skillBaseData = row;
        m_hasStudySkillList.set(row->nSkillID, skill);
    }
}
// Attaches a record to its entry, along with the table row for the record's level. The common
// attack has an entry of its own outside the job's list, made anew each time. A skill without a
// row or an entry is logged and left out, and the caller goes on with the next.
void VySkillInfoData::learned(const Ref<msg::stMagicData>& skill) {
    const std::string about = std::to_string(skill->id) + "  , level = " + std::to_string(skill->level);
    const auto row = SkillDataManager::Instance()->GetSkillBaseData(skill->id, static_cast<int>(skill->level));
    if (!row) return logError("技能表里没有这个技能。id = " + about);
    if (skill->id == SkillId::commonAttack) m_commonAttack = make<SkillData>();
    const auto entry = skill->id == SkillId::commonAttack ? m_commonAttack : m_hasStudySkillList.get(skill->id);
    if (!entry) return logError("服务器下发的技能前端没有。id = " + about);
    if (skill->id != SkillId::commonAttack) switchOn(skill);
    entry->m_skillBaseData = row;
    entry->m_stMagicData = skill;
}
void VySkillInfoData::setAllSkillData(const List<Ref<msg::stMagicData>>& skills) {
    HOT(setAllSkillData, skills);
    // Set before the books are handed on below, or AddNewSkillBook would put them straight back to
    // wait.
    IsSkillDataInited = true;
    // The entries have to exist before records can be attached to them.
    addSkillsOfJob();
    for (const Ref<msg::stMagicData>& skill : skills) learned(skill);
    notify(SkillInfoChildEnum::RefreshAllSkill, m_hasStudySkillList);
    // Only now can the waiting books be judged, as the learned skills are known. The list is
    // copied and emptied first, so the walk doesn't run over a list that may change.
    const auto books = m_WaitStudySkillBooks.copy();
    m_WaitStudySkillBooks.clear();
    for (const Ref<VyItem>& book : books) AddNewSkillBook(book);
}
// Handles both a new skill and a change of level. Without a table row or an entry the message is
// ignored.
void VySkillInfoData::addSkillData(const Ref<msg::stMagicData>& skill) {
    HOT(addSkillData, skill);
    const auto row = SkillDataManager::Instance()->GetSkillBaseData(skill->id, static_cast<int>(skill->level));
    const auto entry = m_hasStudySkillList.get(skill->id);
    if (!row || !entry) return;
    // Has to be read before the record is set below, which makes the entry count as learned.
    const bool isNew = !entry->m_stMagicData;
    // A new skill is open to automatic fighting from the start, and Modify tells the server so.
    if (isNew) aiSkill->Modify(skill->id, true);
    entry->m_skillBaseData = row;
    entry->m_stMagicData = skill;
    notify(SkillInfoChildEnum::AutoSkill, skill);
    notify(SkillInfoChildEnum::RefreshOneSkill, entry);
    if (!isNew) return;
    // Message 30020 lists ids joined by '+'. Skills in it are neither switched on nor announced as
    // new. Whole parts are compared, so 12 isn't found in "112+7".
    const std::string silent = LoadAllMessageXML::Instance()->GetAllMessageText(30020);
    if (std::ranges::count(split(silent, '+'), std::to_string(skill->id))) return;
    switchOn(skill);
    notify(SkillInfoChildEnum::studyNewSkill, entry);
}
// Only the record goes. The entry stays, so the skill counts as unlearned and a later addSkillData
// treats it as new.
void VySkillInfoData::DeleteSkillData(const Ref<msg::stSkillDeleteCmd>& cmd) {
    HOT(DeleteSkillData, cmd);
    const auto entry = m_hasStudySkillList.get(cmd->dwMagicId);
    if (!entry) return;
    entry->m_stMagicData = nullptr;
    notify(SkillInfoChildEnum::RefreshAllSkill, m_hasStudySkillList);
    notify(SkillInfoChildEnum::DeleteSkill, cmd->dwMagicId);
}

// ---- Where they are, how long they take ----

/// The special rows are 201 to 204.
void VySkillInfoData::markRow(u8 row, bool isUsed) {
    // With the start at 201, row 203 sets index 2. Rows outside these four are ignored.
    if (row >= shortCutStartRow && row < shortCutStartRow + 4) shortCutRecord[row - shortCutStartRow] = isUsed;
}
void VySkillInfoData::wearSkillAndGoods(const Ref<msg::stSetShortCuts>& cmd) {
    HOT(wearSkillAndGoods, cmd);
    // On an error the stored shortcuts stay as they were.
    if (cmd->error_code) return TipManager::Instance()->ShowTip("设定失败");
    const auto shortcut = cmd->shortcuts;
    // Keyed by id, so an id that is placed again replaces its former record.
    m_skillWearInforHash.set(shortcut->id, shortcut);
    markRow(shortcut->btRow, true);
    notify(SkillInfoChildEnum::SetShortCuts, shortcut);
    const auto entry = ridesAlong(shortcut->id) ? m_hasStudySkillList.get(shortcut->id) : nullptr;
    if (entry) notify(SkillInfoChildEnum::AutoSkill, entry->m_stMagicData);
}
void VySkillInfoData::removeSkillAndGoods(const Ref<msg::stDelShortCuts>& cmd) {
    HOT(removeSkillAndGoods, cmd);
    if (cmd->error_code) return TipManager::Instance()->ShowTip("设定失败");
    m_skillWearInforHash.remove(cmd->short_cuts->id);
    markRow(cmd->short_cuts->btRow, false);
    notify(SkillInfoChildEnum::removeOneShortCuts, cmd->short_cuts);
}
void VySkillInfoData::AddSkillBuff(const Ref<msg::stAddBuff>& buff) {
    HOT(AddSkillBuff, buff);
    m_SkillBuffHash.set(buff->buffId, buff);
    notify(SkillInfoChildEnum::AddBuff, buff);
}
void VySkillInfoData::RemoveBuff(const Ref<msg::stRemoveBuff>& buff) {
    HOT(RemoveBuff, buff);
    m_SkillBuffHash.remove(buff->buffId);
    // Observers get the id alone, even when no such buff was stored.
    notify(SkillInfoChildEnum::RemoveBuff, buff->buffId);
}
// The cooldown isn't stored here, so whoever misses the notice can't ask this object for it later.
void VySkillInfoData::SetMagicCDTime(const Ref<msg::stMagicCDTime>& cmd) {
    HOT(SetMagicCDTime, cmd);
    notify(SkillInfoChildEnum::RefreshSkillCDTime, cmd);
}
void VySkillInfoData::SetJoinAiSkill(const std::string& strHead, const std::string& jsonData) {
    HOT(SetJoinAiSkill, strHead, jsonData);
    aiSkill->OnDataInit(jsonData);
}
void VySkillInfoData::RecivedHuTiDunCD(const std::string& strHead, const std::string& str) {
    HOT(RecivedHuTiDunCD, strHead, str);
    notify(SkillInfoChildEnum::UpdateHuTiDunCD, str);
}

// ---- Questions ----

Ref<SkillData> VySkillInfoData::GetSkillData(u32 skillID) {
    HOT(GetSkillData, skillID);
    // An entry doesn't mean that the skill is learned: its m_stMagicData can be null.
    return m_hasStudySkillList.get(skillID);
}
int VySkillInfoData::GetCurSkillLevel(u32 skillID) {
    HOT(GetCurSkillLevel, skillID);
    const auto skill = m_hasStudySkillList.get(skillID);
    // Unknown and unlearned skills give 1 as well, so the level can't tell whether a skill is
    // learned.
    return skill && skill->m_stMagicData ? static_cast<int>(skill->m_stMagicData->level) : 1;
}
bool VySkillInfoData::IsStudyThisSkill(u32 skillID) {
    HOT(IsStudyThisSkill, skillID);
    const auto skill = m_hasStudySkillList.get(skillID);
    return skill && skill->IsStudyThisSkill();
}
bool VySkillInfoData::SkillBuffCheck(u32 skillID) {
    HOT(SkillBuffCheck, skillID);
    const auto skill = m_hasStudySkillList.get(skillID);
    return skill && skill->SkillBuffCheck();
}
bool VySkillInfoData::IsWearThisSkill(u32 skillID) {
    HOT(IsWearThisSkill, skillID);
    return m_skillWearInforHash.has(skillID);
}
bool VySkillInfoData::ContainsBuffKey(int buffId) {
    HOT(ContainsBuffKey, buffId);
    return m_SkillBuffHash.has(buffId);
}

// ---- Books that teach skills ----

/// 0: it teaches nothing new.
u32 VySkillInfoData::taughtBy(const Ref<VyItem>& book) {
    // Built on first use from message 10002: "500-12+501-13" makes item 500 teach skill 12.
    // Entries that aren't a pair are skipped.
    if (m_SkillBookToSkillId.empty()) {
        const std::string pairs = LoadAllMessageXML::Instance()->GetAllMessageText(10002);
        for (const std::string_view entry : split(pairs, '+')) {
            const auto parts = split(entry, '-');
            if (parts.size() == 2)
                m_SkillBookToSkillId.set(ValueComFunc::ToSafeInt32(std::string(parts[0]), 0),
                                         ValueComFunc::ToSafeUint32(std::string(parts[1]), 0));
        }
    }
    const u32 skill = book->m_ItemBase ? m_SkillBookToSkillId.get(book->m_ItemBase->m_nItemId) : 0;
    // A learned skill gives 0, so the answer for one book changes with time and has to be asked
    // for anew.
    return IsStudyThisSkill(skill) ? 0 : skill;
}
void VySkillInfoData::AddNewSkillBook(const Ref<VyItem>& item) {
    HOT(AddNewSkillBook, item);
    static constexpr const char* dialog = "Dialogxuexijineng";
    // Before the learned skills are known, taughtBy would take a book for a known skill as new.
    if (!IsSkillDataInited) return m_WaitStudySkillBooks.add(item);
    if (!taughtBy(item)) return;
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    // isLoading covers the time between showDialog and the dialog's appearance; without it two
    // books arriving together would both open it.
    if (dialogs->IsDialogVisible(dialog) || dialogs->isLoading(dialog)) return m_SkillBooks.add(item);
    // The callback holds references to this object and to the book, so both last as long as it
    // does.
    showDialog(dialog, [self = Ref(this), item] { self->notify(SkillInfoChildEnum::ShowNewSkillBook, item); });
}
Ref<VyItem> VySkillInfoData::GetNextSkillBook() {
    HOT(GetNextSkillBook);
    while (!m_SkillBooks.empty()) {
        const Ref<VyItem> book = m_SkillBooks[0];
        m_SkillBooks.removeAt(0);
        // Asked again because the skill may have been learned while the book was queued, for
        // instance from another copy of the same book.
        if (taughtBy(book)) return book;
    }
    return nullptr;
}
void VySkillInfoData::ClearSkillBooks() {
    HOT(ClearSkillBooks);
    m_SkillBooks.clear();
}
