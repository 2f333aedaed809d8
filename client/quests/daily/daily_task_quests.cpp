// The quests that the client builds from the task-guide table.
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_game_const_msg.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/task_main.hpp"
#include "client/world/map/map_manager.hpp"

namespace {

// The constants that name quests of the task-guide table, and maps.
enum Constant {
    // These number the constants' texts, not quests: constant() reads the text and turns it into
    // the quest or map ID. rebirthQuests and trialQuests hold lists of pairs instead and go
    // through finishAllOf().
    rechargeQuest = 210001,
    rebirthQuests = 210002,
    bindingQuest = 210006,
    mustDoQuest = 210007,
    challengeQuest = 210009,
    towerQuest = 210010,
    trialQuestNobodyLeads = 210015,
    accountQuest = 210018,
    treasureQuest = 210019,
    firstRebirthQuest = 210021,
    trialQuests = 210022,
    mapNobodyLeadsFrom = 210023
};
// A quest ID itself, so it is used without constant().
constexpr int strengtheningQuest = 110001;

int numberIn(std::string_view text) {
    // Starts at 0, so a text that parseText leaves unread counts as 0.
    int number = 0;
    parseText(text, number);
    return number;
}
int constant(Constant id) { return numberIn(LoadGameConstMsg::Instance()->GetGameConstText(id)); }

/// How far the player is. Texts, since the goal's description shows them.
struct Progress {
    std::string done, all;
    // Compares numbers, not texts: "10" of "9" is reached, though "10" sorts before "9" as text.
    // Equal numbers count as reached, and so does "0" of "0".
    bool isReached() const { return numberIn(done) >= numberIn(all); }
};
using Parts = List<std::string>;
Parts partsOf(const std::string& text) {
    Parts parts;
    // The views point into the text, so each part is copied to outlive it.
    for (const std::string_view part : split(text, '+')) parts.add(std::string(part));
    return parts;
}
/// The two numbers that begin at place `at`.
Progress progressIn(const Parts& parts, int at) {
    // Both places must exist: with four parts, 2 is the last valid start. Inside forRow() the
    // error costs just that row; callers outside it check the number of parts first.
    if (at < 0 || at + 1 >= parts.size()) throw Error("its progress is missing");
    return {parts[at], parts[at + 1]};
}

// ---- Quests ----

using Quest = Ref<msg::stQuestInfo>;
Ref<TaskDataHander> store() {
    const auto quests = VyTaskMain::Instance();
    return quests->Data();
}
// Tells the observers of DataTask that the quests have changed. Callers send it after their loop,
// not for every row.
void updated() {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataTask>(),
                                             static_cast<int>(DataTask::EChangeType::UpdateTask), {});
}
void finish(int id) {
    // A quest that isn't being done is skipped, so callers may end quests without knowing whether
    // they were shown.
    if (store()->FindDoingTask(static_cast<u32>(id))) store()->OnTaskComplete(static_cast<u32>(id), 1);
}

// The common part of the builders below, which then add what their kind of target needs.
Quest questOf(const TaskGuide& row, TaskTargrType target, const std::optional<Progress>& progress = {}) {
    const auto quest = make<msg::stQuestInfo>();
    quest->id = static_cast<u32>(row.taskID);
    // The row's taskName holds the number of a quest type here, not a title.
    quest->setQuestType(static_cast<emTaskType>(numberIn(row.taskName)));
    // The starting state; steps that are already reached are set to QUESTCOMPLETED by their
    // callers.
    quest->setNState(emTaskState::QUESTDEFAULT);
    quest->setTaskSort(row.taskSort);
    const auto goal = make<TaskEvent>();
    goal->m_enTarget = target;
    // With progress, the row's text is a pattern filled with both numbers; without it, the text is
    // shown as it stands.
    goal->m_strDescribe = progress ? formatText(row.taskTarget, {progress->done, progress->all}) : row.taskTarget;
    // Must be set before returning, since the other builders reach the goal through TargetEvent().
    quest->setTargetEvent(goal);
    return quest;
}
Quest visitOf(const TaskGuide& row, const std::optional<Progress>& progress = {}) {
    const auto quest = questOf(row, TaskTargrType::NPCVISIT, progress);
    // NpcVisitNavigate picks its NPC from this list, so a visit needs the entry.
    quest->TargetEvent()->npcList.add(static_cast<u32>(row.NPCid));
    return quest;
}
Quest specialOf(const TaskGuide& row, SpecialTaskTypeChild kind, const std::optional<Progress>& progress = {}) {
    const auto quest = questOf(row, TaskTargrType::SPECIALTASK, progress);
    quest->TargetEvent()->m_specialTaskTypeChild = kind;
    return quest;
}
/// Monsters at "map=x=y".
Quest huntOf(const TaskGuide& row, const Progress& progress) {
    const auto place = split(row.targetPosition, '=');
    // Checked before anything is built, so a bad row leaves no half-made quest behind.
    if (place.size() < 3) throw Error("its place is missing");
    const auto quest = questOf(row, TaskTargrType::KILLMONSTER, progress);
    // "1008=20=35" becomes map 1008 and cell 20, 35. KillMonsterNavigate reads the first map of
    // this list and the grid.
    quest->TargetEvent()->mapidList.add(static_cast<u32>(numberIn(place[0])));
    quest->TargetEvent()->grid = {numberIn(place[1]), numberIn(place[2])};
    return quest;
}
/// Steps "dialog-control-next dialog+...".
Quest dialogOf(const TaskGuide& row, const std::optional<Progress>& progress) {
    const auto quest = questOf(row, TaskTargrType::OPENDIALOG, progress);
    for (const std::string_view text : split(row.uiName, '+')) {
        const auto parts = split(text, '-');
        // An incomplete step is dropped and the rest are kept: "A-b-C+D" gives the single step A,
        // b, C.
        if (parts.size() < 3) continue;
        const auto step = make<DialogParameter>();
        step->dlgName = parts[0];
        step->ctrlName = parts[1];
        step->targetDlgName = parts[2];
        quest->TargetEvent()->dlgParamList.add(step);
    }
    return quest;
}

// ---- Rows ----

using Row = Ref<TaskGuide>;
/// One after the other; what is wrong with one leaves the others alone.
void forRow(const Row& row, const auto& act) {
    // An empty row is skipped, so an ID that isn't in the table has no effect. The guard stops an
    // error in one row from ending the loop in forRows().
    if (row) guarded("quest " + std::to_string(row->taskID) + " of the task guide", [&] { act(*row); });
}
void forRow(int id, const auto& act) { forRow(GameDBConfig::Instance()->m_taskGuideDic.get(id), act); }
void forRows(const auto& act) {
    for (const auto& [id, row] : GameDBConfig::Instance()->m_taskGuideDic) forRow(row, act);
}

/// An activity of the day, by what its row opens.
Quest activityOf(const TaskGuide& row, const std::optional<Progress>& progress) {
    static constexpr int visit = 1, dialog = 2;
    if (row.openType == visit) return visitOf(row, progress);
    // Any other openType still gives a quest, with None as its target.
    return row.openType == dialog ? dialogOf(row, progress) : questOf(row, TaskTargrType::None, progress);
}
// The level limit is inclusive: a limit of 50 admits level 50.
bool isActivity(const TaskGuide& row) { return row.taskType == 1 && row.levelLimt <= UserInfo::Instance()->m_nLevel; }

// Both branches take the ID from the same constant, so what was shown is also what gets ended.
// Observers are told in either case.
void offer(const std::string& shows, Constant id, SpecialTaskTypeChild kind) {
    if (shows == "1")
        forRow(constant(id), [&](const TaskGuide& row) { store()->AddOrUpdateTask(specialOf(row, kind)); });
    else finish(constant(id));
    updated();
}

/// Which quest belongs to what: "1-110011=2-110012", read on first use. All of them end: at most one is shown.
void finishAllOf(Constant id, List<std::string>& parts, const VydailyTaskData::Numbers& ids) {
    // An empty dictionary means that the text hasn't been read yet. The example in the comment
    // above gives 1 for quest 110011 and 2 for 110012; a part without a dash is kept in parts but
    // gets no pair.
    if (ids.empty()) {
        parts = {};
        const std::string text = LoadGameConstMsg::Instance()->GetGameConstText(id);
        for (const std::string_view part : split(text, '=')) {
            parts.add(std::string(part));
            if (const auto pair = split(part, '-'); pair.size() > 1) ids.set(numberIn(pair[0]), numberIn(pair[1]));
        }
    }
    // Callers run this before adding the current quest, so that the quest of an earlier step
    // doesn't stay beside it.
    for (const auto& [key, quest] : ids) finish(quest);
}

}  // namespace

// ---- Activities of the day ----

void VydailyTaskData::refreshDailyTask() {
    HOT(refreshDailyTask);
    forRows([&](const TaskGuide& row) {
        // Quests that are already being done are left as they are, since their progress may come
        // from a report newer than the row's own text.
        if (!isActivity(row) || store()->FindDoingTask(static_cast<u32>(row.taskID))) return;
        // These three aren't offered once their count is 0. The first count starts at 1, so the
        // must-do quest is offered until endMustDo() clears it.
        for (const auto& [id, left] : {std::pair(mustDoQuest, m_meiribizuolastCount),
                                       {challengeQuest, m_fubenTZLastCount},
                                       {towerQuest, m_tongtiantaLastCount}})
            if (row.taskID == constant(id) && !left) return;
        std::optional<Progress> progress;
        // No report is at hand here, so the first two numbers of the row's own taskProgress serve;
        // a negative progressIndex means a quest without progress.
        if (row.progressIndex >= 0) progress = progressIn(partsOf(row.taskProgress), 0);
        store()->AddOrUpdateTask(activityOf(row, progress));
    });
    updated();
}
void VydailyTaskData::addDailyTask(const Texts& dailyTaskPro) {
    HOT_OVERLOAD(addDailyTask, dailyTaskPro);
    forRows([&](const TaskGuide& row) {
        std::optional<Progress> progress;
        // progressIndex is the place in the shared list: 4 takes entries 4 and 5 as done and all.
        if (row.progressIndex >= 0) progress = progressIn(dailyTaskPro, row.progressIndex);
        // Done before the level check below, so that refreshDailyTask() knows what is left when a
        // new level opens the row later. With 3 of 5 done, 2 is kept.
        for (const auto& [id, left] :
             {std::pair(challengeQuest, &m_fubenTZLastCount), {towerQuest, &m_tongtiantaLastCount}})
            if (progress && row.taskID == constant(id)) *left = numberIn(progress->all) - numberIn(progress->done);
        if (!isActivity(row)) return;
        // A reached activity is ended, not updated. The must-do quest is added just while its
        // count isn't 0.
        if (progress && progress->isReached()) finish(row.taskID);
        else if (row.taskID != constant(mustDoQuest) || m_meiribizuolastCount)
            store()->AddOrUpdateTask(activityOf(row, progress));
    });
    updated();
}
void VydailyTaskData::addDailyTask() {
    HOT_OVERLOAD(addDailyTask);
    static constexpr int choice = 3;
    forRows([](const TaskGuide& row) {
        // The same number is expected in both columns; rows with it in one alone are passed over.
        if (row.taskType != choice || row.openType != choice) return;
        const auto quest = questOf(row, TaskTargrType::CHOOSEPANEL);
        // "1-3-4" gives the three buttons 1, 3 and 4, in that order.
        for (const std::string_view button : split(row.functionBtn, '-'))
            quest->TargetEvent()->choosePanelBtn.add(numberIn(button));
        store()->AddOrUpdateTask(quest);
    });
    updated();
}

/// What the text says of the activities is the scripts' business.
void VydailyTaskData::daliyMustTastShow(const std::string& info) {
    HOT(daliyMustTastShow, info);
    endMustDo();
}
void VydailyTaskData::UpdateDaliyMustTast(const std::string& info) {
    HOT(UpdateDaliyMustTast, info);
    const Parts parts = partsOf(info);
    // Changes activities that are already in the dictionary and adds none. The quest is ended
    // below even if the text was of no use.
    if (parts.size() > 1 && m_meiribizuoDic.has(parts[0])) m_meiribizuoDic.set(parts[0], parts[1]);
    endMustDo();
}
/// Ends the quest for what must be done today, until a script says that there is more to do.
void VydailyTaskData::endMustDo() {
    // Cleared even if the quest isn't being done; otherwise the next refresh would offer it again.
    m_meiribizuolastCount = 0;
    const int quest = constant(mustDoQuest);
    // With nothing to end, observers aren't told either.
    if (!store()->FindDoingTask(static_cast<u32>(quest))) return;
    finish(quest);
    updated();
}

// ---- Offers ----

void VydailyTaskData::addGongzonghaoTask(const std::string& showTask) {
    HOT(addGongzonghaoTask, showTask);
    offer(showTask, accountQuest, SpecialTaskTypeChild::SPECIALTASK3);
}
void VydailyTaskData::addSocialBangdingTask(const std::string& showTask) {
    HOT(addSocialBangdingTask, showTask);
    offer(showTask, bindingQuest, SpecialTaskTypeChild::SPECIALTASK4);
}
void VydailyTaskData::addSocialChongzhiTask(const std::string& showTask) {
    HOT(addSocialChongzhiTask, showTask);
    offer(showTask, rechargeQuest, SpecialTaskTypeChild::SPECIALTASK5);
}
void VydailyTaskData::addWabaoTask(const std::string& showTask, int num1, int num2) {
    HOT(addWabaoTask, showTask, num1, num2);
    // Showing finds its rows by these two columns, but ending goes by the ID in treasureQuest, so
    // both must lead to the same quest.
    static constexpr int treasure = 6, dig = 5;
    if (showTask == "1")
        forRows([&](const TaskGuide& row) {
            if (row.taskType != treasure || row.openType != dig) return;
            // num1 is what is done and num2 the whole.
            const Progress progress{std::to_string(num1), std::to_string(num2)};
            store()->AddOrUpdateTask(specialOf(row, SpecialTaskTypeChild::SPECIALTASK2, progress));
        });
    else finish(constant(treasureQuest));
    updated();
}

// ---- Steps of longer ways ----

void VydailyTaskData::qianghuaTask(const std::string& info) {
    HOT(qianghuaTask, info);
    const Parts parts = partsOf(info);
    // A short text is ignored, which also keeps progressIn() from throwing outside a guarded row.
    if (parts.size() < 2) return;
    const Progress progress = progressIn(parts, 0);
    // "3+5" shows or updates the quest, "5+5" ends it.
    if (progress.isReached()) finish(strengtheningQuest);
    else forRow(strengtheningQuest, [&](const TaskGuide& row) { store()->AddOrUpdateTask(visitOf(row, progress)); });
    updated();
}
void VydailyTaskData::refreshZSTask(const std::string& info) {
    HOT(refreshZSTask, info);
    const Parts parts = partsOf(info);
    // Checked before finishAllOf(), so a short text leaves the shown quest in place.
    if (parts.size() < 4) return;
    finishAllOf(rebirthQuests, m_zsBosstypeToBossID, m_zsBosstypeToBossIDDic);
    const Progress progress = progressIn(parts, 2);
    // Kind 1 has one fixed quest and ignores the boss; kinds 2 and 3 look theirs up by the boss
    // number. Any other kind adds nothing, and the quests of the list stay ended.
    if (parts[0] == "1")
        forRow(constant(firstRebirthQuest),
               [&](const TaskGuide& row) { store()->AddOrUpdateTask(visitOf(row, progress)); });
    else if (parts[0] == "2" || parts[0] == "3")
        forRow(m_zsBosstypeToBossIDDic.get(numberIn(parts[1])), [&](const TaskGuide& row) {
            // "2+1+0+1" gives the quest of boss 1 as a special task with 0 of 1; "2+1+1+1" makes
            // the same quest a visit to the row's NPC, marked completed.
            const auto quest = progress.isReached() ? visitOf(row, progress)
                                                    : specialOf(row, SpecialTaskTypeChild::SPECIALTASK6, progress);
            if (progress.isReached()) quest->setNState(emTaskState::QUESTCOMPLETED);
            else quest->TargetEvent()->specialTaskInfo = row.uiName;
            store()->AddOrUpdateTask(quest);
        });
    updated();
}
void VydailyTaskData::refreshMRSLTask(const std::string& info) {
    HOT(refreshMRSLTask, info);
    static constexpr int lastStep = 5;  // only a visit
    const Parts parts = partsOf(info);
    if (parts.size() < 4) return;
    finishAllOf(trialQuests, m_mrslTaskIDinfo, m_mrslTaskIDinfoDic);
    const Progress progress = progressIn(parts, 2);
    const int step = numberIn(parts[0]);
    // After the last step there is nothing more to show, and finishAllOf() has already ended the
    // quests of the steps.
    if (step == lastStep && progress.isReached()) return;
    forRow(m_mrslTaskIDinfoDic.get(step), [&](const TaskGuide& row) {
        const bool isDone = progress.isReached();
        // "2+0+1+3" is step 2 with 1 of 3 done, so a hunt; "2+0+3+3" becomes a completed visit.
        // Step 5 is a visit from the start, so its row needs no place.
        const auto quest = isDone || step == lastStep ? visitOf(row, progress) : huntOf(row, progress);
        // Set before the quest is stored and handed on, so that both see it as completed.
        if (isDone) quest->setNState(emTaskState::QUESTCOMPLETED);
        store()->AddOrUpdateTask(quest);
        const auto map = VyMapManager::Instance()->CurMapInfo();
        // A completed step goes straight to AutoHandTask(), except for one quest and from one map.
        // Without a current map nothing is handed on, but the quest is still shown.
        if (isDone && row.taskID != constant(trialQuestNobodyLeads) && map &&
            static_cast<int>(map->mapID) != constant(mapNobodyLeadsFrom))
            VyTaskMain::Instance()->NavMain()->AutoHandTask(quest);
    });
    updated();
}
