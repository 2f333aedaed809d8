// The player's quests: those to accept, those going on, those done.
#pragma once
#include "client/data/config/rows/crafting.hpp"
#include "client/foundation/event_dispatcher.hpp"
#include "client/foundation/timer.hpp"
#include "client/protocol/messages/records/quest.hpp"

enum class EClientTaskType : int;

class TaskDataHander : public VyEventDispatcher {
    CLASS(TaskDataHander, VyEventDispatcher);

public:
    using Quest = Ref<msg::stQuestInfo>;  // nothing when there is no such quest
    using Quests = List<Quest>;
    using Table = Dict<emTaskType, Quests>;
    void construct();

    Quest GetTask(emTaskType type);  // the first one going on
    Quest FindTask(u32 id);
    bool TryGetTask(u32 id, Quest& quest);
    Quest FindDoingTask(u32 id);
    Quests GetTaskList(emTaskType type);
    Quests GetTaskList();
    Quests GetClientTaskList(EClientTaskType type);
    std::optional<Quests> GetAcceptTask(emTaskType type);
    Quest GetFirstAcceptTask(emTaskType type);
    bool CanRefreshTaskStar(u32 id);
    Ref<VyGameData::stItemIdNum> GetRewardCostBuyMultyNum(int multy);

    // ---- What the server says ----
    void AddNewTask(const Quest& quest, bool boNewCreate);
    void AddOrUpdateTask(const Quest& quest);
    void RefreshDaliyTaskData(const Quest& quest, int operationType);  // 1 adds, anything else removes
    void UpdateData(const Ref<msg::stQuestDoing>& doing);
    void OnTaskComplete(u32 id, int multyNum);
    void TaskCompleteCallBack(const Quests& list, const Quest& quest, int multyNum);
    void removeDoingTask(const Ref<msg::stQuestDelete>& gone);
    void RefreshAcceptTask(const Quests& quests);
    void AddAcceptTask(const Quest& quest);
    void RemoveAcceptTask(emTaskType type, u32 id);
    void RemoveTaskFromDicTask(emTaskType type, u32 id);
    void GetCompleteTaskReturn(emTaskType type, const Quests& quests);
    void AddCompleteTask(const Quest& quest);
    /// Forgets the server's quests that aren't among these: they ended while nobody was connected.
    void keepOnly(const Quests& quests);

    // ---- What it is asked ----
    void RequestAcceptableTask();
    void GetCompleteTask();

    // ---- Once a quest's goal is reached (task_completion.cpp) ----
    void DoOnQuestCompleted(const Quest& quest);
    void ProcessNPCTarget(const Quest& quest);
    void AutoStateChanged(bool isOn);  // switched off: nothing goes on by itself

    void Notify(VyEventDispatchType eventType, const VyEventArgs::Data& data);
    void Notify(const Ref<VyEventArgs>& eventArgs);
    void SendCollectionCount(const Quest& quest);
    void InitTaskSubData();
    void DebugTaskLog();
    void Clear();

    using Costs = Dict<int, Ref<VyGameData::stItemIdNum>>;
    FIELD(Table, m_dicTask);
    FIELD(Table, m_dicAcceptTask);
    FIELD(Table, m_dicCompleteTask);
    FIELD(Ref<Timer>, m_Timer) = make<Timer>(300, Timer::endless);
    FIELD(std::string, completeTaskID);
    // From the message texts, on first use.
    FIELD(List<std::string>, m_wzadTaskIDList);  // whose end offers a flight to the NPC
    FIELD(List<std::string>, m_wzadMapIDList);   // on these maps
    FIELD(List<std::string>, _dialogName);       // "dialog-folder"
    FIELD(List<std::string>, _dialogName2);
    FIELD(List<std::string>, _huishouTaskID);  // nobody is led on behind these
    FIELD(Costs, m_multyGetRewardCostItems);

private:
    void put(const Quest& quest);
    void later(float seconds, const Quest& quest, const Callback<void()>& action);
    void wait(const Quest& quest, const Callback<void()>& tick);
    void offerFlight(const Quest& quest);
    void ringCompleted(const Quest& quest);
    void mineNext(const Quest& quest);
    void handOn(const Quest& quest);
    void collectThenHandOn(const Quest& quest);
};
