/*
 * Keeps the player's quests in three tables, sorted by type: going on, offered and done. News
 * changes a table first and is announced afterwards, so listeners that look a quest up find the
 * new state. Along the way leadBy() keeps the navigator on the newest record of the quest it
 * follows. Lists are shared handles: adding to one taken from a table changes the table, even
 * through a const local. The delayed steps of task_completion.cpp depend on FindDoingTask here to
 * learn whether their record is still going on.
 */
#include "task_data_hander.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/game_debug_log.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/panels/guide/guide_data_event.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/runtime/data_task.hpp"
#include "client/quests/runtime/task_event.hpp"
#include "client/quests/task_main.hpp"

DESCRIBE(TaskDataHander) {
    OVERLOAD(GetTaskList, emTaskType);
    OVERLOAD(GetTaskList);
    OVERLOAD(Notify, VyEventDispatchType, const VyEventArgs::Data&);
    OVERLOAD(Notify, const Ref<VyEventArgs>&);
}

using Quest = TaskDataHander::Quest;
using Quests = TaskDataHander::Quests;

void TaskDataHander::construct() {
    HOT(construct);
    // Lets AutoStateChanged stop the completion timer when automatic fighting is switched off.
    Messenger::Instance()->AddEventListener(MessageEventType::STR_AUTOSTATE_UPDATE,
                                            on<&TaskDataHander::AutoStateChanged>(this));
}

// ---- Who hears of it ----

static void tell(DataTask::EChangeType change, const Value& about = {}) {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataTask>(), static_cast<int>(change), about);
}
static void tellGuide(VyGuideDataEvent::DataNotifyType what) {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<VyGuideDataEvent>(), static_cast<int>(what), {});
}
static void tellState(emTaskState state) {
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_QUESTSTATE_UPDATE, state);
}

// ---- Looking them up ----

static int placeIn(const Quests& list, u32 id) {
    // Gives the first match, or -1. Records are read without a null test, so a list must not hold
    // empty references.
    for (int i = 0; i < list.size(); ++i)
        if (list[i]->id == id) return i;
    return -1;
}
static Quest findIn(const TaskDataHander::Table& table, u32 id) {
    for (const auto& [type, list] : table)
        if (const int i = placeIn(list, id); i >= 0) return list[i];
    return nullptr;
}
static Quests& listOf(const TaskDataHander::Table& table, emTaskType type) {
    // The missing list is stored before it is returned, so that what a caller adds ends up in the
    // table and not in a temporary list.
    if (!table.has(type)) table.set(type, {});
    return table[type];
}
static void removeAll(const Quests& list, u32 id) {
    // Going from the end keeps the places still to be visited unchanged. With ids 5, 5, 7 and id 5
    // to remove, places 1 and 0 go and 7 stays; going forwards would skip the second 5.
    for (int i = list.size(); i-- > 0;)
        if (list[i]->id == id) list.removeAt(i);
}

Quest TaskDataHander::GetTask(emTaskType type) {
    HOT(GetTask, type);
    const Quests list = m_dicTask.get(type);
    return list.empty() ? nullptr : list[0];
}
Quest TaskDataHander::FindTask(u32 id) {
    HOT(FindTask, id);
    // The order settles which record wins when an id stands in several tables: the one going on
    // comes before an offer or a finished one.
    for (const Table& table : {m_dicTask, m_dicAcceptTask, m_dicCompleteTask})
        if (const auto quest = findIn(table, id)) return quest;
    return nullptr;
}
bool TaskDataHander::TryGetTask(u32 id, Quest& quest) {
    HOT(TryGetTask, id, quest);
    // The caller's reference is overwritten in any case, so it is empty after a failed search.
    quest = FindTask(id);
    return quest != nullptr;
}
Quest TaskDataHander::FindDoingTask(u32 id) {
    HOT(FindDoingTask, id);
    return findIn(m_dicTask, id);
}
Quests TaskDataHander::GetTaskList(emTaskType type) {
    HOT_OVERLOAD(GetTaskList, type);
    // This is the table's own list, created if need be; put() relies on that to store its record.
    return listOf(m_dicTask, type);
}
Quests TaskDataHander::GetTaskList() {
    HOT_OVERLOAD(GetTaskList);
    // A new list, so callers such as keepOnly may remove quests from the table while they walk
    // through it.
    Quests all;
    for (const auto& [type, list] : m_dicTask)
        for (const auto& quest : list) all.add(quest);
    return all;
}
Quests TaskDataHander::GetClientTaskList(EClientTaskType type) {
    HOT(GetClientTaskList, type);
    Quests all;
    for (const emTaskType each : VyBaseData::GetData<DataTask>()->GetTaskTypeList(type))
        for (const auto& quest : GetTaskList(each)) all.add(quest);
    return all;
}
std::optional<Quests> TaskDataHander::GetAcceptTask(emTaskType type) {
    HOT(GetAcceptTask, type);
    // No value means that no list exists for this type; once its quests have been removed one by
    // one, an empty list is returned instead. GetFirstAcceptTask treats both alike.
    if (!m_dicAcceptTask.has(type)) return {};
    return m_dicAcceptTask[type];
}
Quest TaskDataHander::GetFirstAcceptTask(emTaskType type) {
    HOT(GetFirstAcceptTask, type);
    const auto list = GetAcceptTask(type);
    return !list || list->empty() ? nullptr : (*list)[0];
}
bool TaskDataHander::CanRefreshTaskStar(u32 id) {
    HOT(CanRefreshTaskStar, id);
    const auto quest = FindTask(id);
    return quest && quest->btStar;
}
Ref<VyGameData::stItemIdNum> TaskDataHander::GetRewardCostBuyMultyNum(int multy) {
    HOT(GetRewardCostBuyMultyNum, multy);
    return m_multyGetRewardCostItems.get(multy);
}

// ---- Going on ----

/// A player who is led for this quest is from now on led by its newest record, which is none when the quest is over.
static void leadBy(u32 id, const Quest& record) {
    const auto navigator = VyTaskMain::Instance()->NavMain();
    // Compared by id, since the record itself may just have been replaced by a newer one.
    if (navigator->m_stQuestInfo && navigator->m_stQuestInfo->id == id) navigator->m_stQuestInfo = record;
}
void TaskDataHander::put(const Quest& quest) {
    const Quests list = GetTaskList(quest->questType());
    // Replacing in place keeps the order, so GetTask still returns the same quest for this type.
    // The old record is no longer the one going on, which ends any waiting in task_completion.cpp
    // that captured it. Removing the offer below keeps a quest from being both offered and going
    // on.
    if (const int i = placeIn(list, quest->id); i >= 0) list[i] = quest;
    else list.add(quest);
    leadBy(quest->id, quest);
    RemoveAcceptTask(quest->questType(), quest->id);
}
void TaskDataHander::AddNewTask(const Quest& quest, bool boNewCreate) {
    HOT(AddNewTask, quest, boNewCreate);
    put(quest);
    tell(DataTask::EChangeType::CreateNewTask, quest->id);
    // Without boNewCreate the quest is stored and announced to DataTask and the guide, but neither
    // QUESTNEW nor the Lua message goes out.
    if (boNewCreate) {
        tellState(emTaskState::QUESTNEW);
        VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", "DataTask_CreateNewTask", quest);
    }
    tellGuide(VyGuideDataEvent::DataNotifyType::TaskGet);
}
void TaskDataHander::AddOrUpdateTask(const Quest& quest) {
    HOT(AddOrUpdateTask, quest);
    // A ring quest that arrives already completed hasn't passed through ringCompleted, so its NPC
    // is entered here, before listeners see the record.
    if (quest->questType() == emTaskType::RUNRING && quest->nState() == emTaskState::QUESTCOMPLETED) {
        quest->TargetEvent()->m_enTarget = TaskTargrType::NPCVISIT;
        quest->TargetEvent()->npcList.add(ringNpc);
    }
    put(quest);
    tell(DataTask::EChangeType::CreateNewTask, quest->id);
}
void TaskDataHander::RefreshDaliyTaskData(const Quest& quest, int operationType) {
    HOT(RefreshDaliyTaskData, quest, operationType);
    if (operationType == 1) put(quest);
    else removeAll(GetTaskList(quest->questType()), quest->id);
}
void TaskDataHander::RemoveTaskFromDicTask(emTaskType type, u32 id) {
    HOT(RemoveTaskFromDicTask, type, id);
    // Tells no listener itself, so callers that remove several quests can announce them once at
    // the end.
    const Quests list = m_dicTask.get(type);
    const int i = placeIn(list, id);
    if (i < 0) return;
    list.removeAt(i);
    leadBy(id, nullptr);
}
void TaskDataHander::removeDoingTask(const Ref<msg::stQuestDelete>& gone) {
    HOT(removeDoingTask, gone);
    // The type needed for the removal is taken from the own record. An unknown id changes nothing
    // and is not announced.
    const auto quest = FindDoingTask(gone->id);
    if (!quest) return;
    RemoveTaskFromDicTask(quest->questType(), quest->id);
    tell(DataTask::EChangeType::UpdateTask);
}
void TaskDataHander::keepOnly(const Quests& quests) {
    HOT(keepOnly, quests);
    // Suppose 11 and 12 came from the server and 13 did not: if only 12 is passed in, 11 is
    // removed, while 12 and 13 stay.
    for (const auto& quest : GetTaskList())
        if (quest->isFromServer && placeIn(quests, quest->id) < 0) RemoveTaskFromDicTask(quest->questType(), quest->id);
}

// ---- To be accepted ----

void TaskDataHander::RefreshAcceptTask(const Quests& quests) {
    HOT(RefreshAcceptTask, quests);
    // The new offers replace the old ones entirely; types that are absent from them have no list
    // afterwards.
    m_dicAcceptTask.clear();
    for (const auto& quest : quests) listOf(m_dicAcceptTask, quest->questType()).add(quest);
    bool isNews = false;
    for (const auto& quest : quests) {
        const bool comesAgain =
            quest->questType() == emTaskType::EVERYDAY || quest->questType() == emTaskType::RANSYSTEM;
        // Only these two types can be offered anew while an own record remains. That record is
        // removed only if it came from the server and is completed; a quest still in progress
        // stays, even when it is among the offers.
        const auto own = comesAgain ? FindDoingTask(quest->id) : nullptr;
        if (!own || !own->isFromServer || own->nState() != emTaskState::QUESTCOMPLETED) continue;
        RemoveTaskFromDicTask(own->questType(), own->id);  // offered anew: its end was lost with the connection
        isNews = true;
    }
    if (isNews) tell(DataTask::EChangeType::UpdateTask);
    // With nothing going on, an offered main quest is announced as new, though no record has been
    // added to m_dicTask.
    if (GetTaskList().empty() && GetFirstAcceptTask(emTaskType::SYSTEM)) tellState(emTaskState::QUESTNEW);
}
void TaskDataHander::AddAcceptTask(const Quest& quest) {
    HOT(AddAcceptTask, quest);
    const Quests list = listOf(m_dicAcceptTask, quest->questType());
    if (quest->questType() == emTaskType::SYSTEM) list.clear();  // there is one at a time
    else removeAll(list, quest->id);
    list.add(quest);
    // Ring offers are also shown through the daily quests' data, which has listeners of its own.
    if (quest->questType() == emTaskType::RUNRING)
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<VydailyTaskData>(),
                                                 static_cast<int>(VydailyTaskData::NotifyType::emChumoTaskState), {});
}
void TaskDataHander::RemoveAcceptTask(emTaskType type, u32 id) {
    HOT(RemoveAcceptTask, type, id);
    removeAll(m_dicAcceptTask.get(type), id);
}

// ---- Done ----

void TaskDataHander::OnTaskComplete(u32 id, int multyNum) {
    HOT(OnTaskComplete, id, multyNum);
    // Looked up before anything is removed, because the type is read from the record; the
    // reference then keeps it alive until it is filed as done. The new offers are requested last,
    // after the tables have been brought up to date.
    const auto quest = FindTask(id);
    if (!quest) return;
    TaskCompleteCallBack(m_dicTask.get(quest->questType()), quest, multyNum);
    AddCompleteTask(quest);
    tellGuide(VyGuideDataEvent::DataNotifyType::TaskComplete);
    RequestAcceptableTask();
}
void TaskDataHander::TaskCompleteCallBack(const Quests& list, const Quest& quest, int multyNum) {
    HOT(TaskCompleteCallBack, list, quest, multyNum);
    // OnTaskComplete passes the table's own list, so this takes the quest out of m_dicTask.
    removeAll(list, quest->id);
    leadBy(quest->id, nullptr);
    tell(DataTask::EChangeType::FinishTask, quest->id);
}
void TaskDataHander::AddCompleteTask(const Quest& quest) {
    HOT(AddCompleteTask, quest);
    const Quests list = listOf(m_dicCompleteTask, quest->questType());
    // An earlier completion of the same quest gives way to the new one, which goes to the end. One
    // removal is enough as long as the list holds each id once.
    for (int i = list.size(); i-- > 0;) {
        if (list[i]->id != quest->id) continue;
        list.removeAt(i);
        break;
    }
    list.add(quest);
}
void TaskDataHander::GetCompleteTaskReturn(emTaskType type, const Quests& quests) {
    HOT(GetCompleteTaskReturn, type, quests);
    // Copied because AddCompleteTask later changes the stored list, which would otherwise be the
    // caller's list as well.
    m_dicCompleteTask.set(type, quests.copy());
    if (type != emTaskType::SYSTEM) return;  // quests of other kinds come again
    bool isNews = false;
    for (const auto& quest : quests) {
        // A main quest that is done can't also be going on, so the own record is dropped.
        if (!FindDoingTask(quest->id)) continue;
        RemoveTaskFromDicTask(type, quest->id);  // its end was lost with the connection
        isNews = true;
    }
    if (isNews) tell(DataTask::EChangeType::UpdateTask);
}

// ---- Requests ----

void TaskDataHander::RequestAcceptableTask() {
    HOT(RequestAcceptableTask);
    CMDFunc::Send(newRequest<msg::stQuestRefresh>(), true);
}
void TaskDataHander::GetCompleteTask() {
    HOT(GetCompleteTask);
    // Each member of the enum gets its own request, so a new type is included without a change
    // here. The value is sent as a single byte and must lie between 0 and 255; 256 would go out as
    // 0.
    for (const EnumInfo::Member& type : enumInfo(emTaskType()).members) {
        const auto request = newRequest<msg::stQuestClientGetByType>();
        request->byteType = static_cast<u8>(type.value);
        CMDFunc::Send(request, true);
    }
}

// ---- The rest ----

void TaskDataHander::Notify(VyEventDispatchType eventType, const VyEventArgs::Data& data) {
    HOT_OVERLOAD(Notify, eventType, data);
    DispatchEvent(eventType, data);
}
void TaskDataHander::Notify(const Ref<VyEventArgs>& eventArgs) {
    HOT_OVERLOAD(Notify, eventArgs);
    DispatchEvent(eventArgs->eventType, eventArgs->data);
}
void TaskDataHander::SendCollectionCount(const Quest& quest) {
    HOT(SendCollectionCount, quest);
    GameDebugLog::DonotForget("不要忘记修改实现!");
}
void TaskDataHander::InitTaskSubData() { HOT(InitTaskSubData); }
void TaskDataHander::DebugTaskLog() {
    HOT(DebugTaskLog);
    std::string text;
    for (const auto& [heading, table] : {std::pair("已接任务：\n", m_dicTask), {"可接任务：\n", m_dicAcceptTask}}) {
        text += heading;
        for (const auto& [type, list] : table)
            for (const auto& quest : list) {
                // A type value that has no name in the enum is printed as its number.
                const auto* known = enumInfo(type).find(static_cast<i64>(type));
                text += "  " + (known ? std::string(known->name) : std::to_string(static_cast<int>(type))) +
                        " id:" + std::to_string(quest->id) + " star:" + std::to_string(quest->btStar) + "\n";
            }
    }
    logError(text);
}
void TaskDataHander::Clear() {
    HOT(Clear);
    // With m_dicTask empty, FindDoingTask returns nothing, so steps already scheduled by later()
    // are dropped when their time comes. The lists read from the message texts stay, as they don't
    // depend on the player.
    m_dicTask.clear();
    m_dicAcceptTask.clear();
    m_dicCompleteTask.clear();
    m_Timer->Dispose();
}
