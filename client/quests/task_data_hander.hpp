// The player's quests: those to accept, those going on, those done.
#pragma once
#include "client/foundation/event_dispatcher.hpp"
#include "client/protocol/messages/records/quest.hpp"

class TaskDataHander : public VyEventDispatcher {
    CLASS(TaskDataHander, VyEventDispatcher);

public:
    using Quest = Ref<msg::stQuestInfo>;  // nothing when there is no such quest
    using Quests = List<Quest>;

    Quest GetTask(emTaskType type);
    Quest FindTask(u32 id);
    Quest FindDoingTask(u32 id);
    Quests GetTaskList(emTaskType type);
    Quests GetTaskList();
    Quests GetAcceptTask(emTaskType type);
    Quest GetFirstAcceptTask(emTaskType type);

    // ---- What the server says ----
    void AddNewTask(const Quest& quest, bool boNewCreate);
    void AddOrUpdateTask(const Quest& quest);
    void UpdateData(const Ref<msg::stQuestDoing>& doing);
    void OnTaskComplete(u32 id, int multyNum);
    void removeDoingTask(const Ref<msg::stQuestDelete>& gone);
    void RefreshAcceptTask(const Quests& quests);
    void AddAcceptTask(const Quest& quest);
    void GetCompleteTaskReturn(emTaskType type, const Quests& quests);
    void AddCompleteTask(const Quest& quest);
    void Clear();
};
