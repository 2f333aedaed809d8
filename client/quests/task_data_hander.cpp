/*
 * Answers each lookup with an empty result and keeps none of the quests that it is given; each
 * method logs a notice once. TaskNavHander and AutoDesState test the quest that they get from
 * here, so an empty answer ends their work without an error. As nothing is kept, the order of the
 * calls makes no difference.
 */
#include "task_data_hander.hpp"

DESCRIBE(TaskDataHander) {
    METHODS(GetTask, FindTask, FindDoingTask, GetAcceptTask, GetFirstAcceptTask, AddNewTask, AddOrUpdateTask,
            UpdateData, OnTaskComplete, removeDoingTask, RefreshAcceptTask, AddAcceptTask, GetCompleteTaskReturn,
            AddCompleteTask, Clear);
    // GetTaskList has two forms, so each is entered with its parameter types. The names above have
    // one form each.
    OVERLOAD(GetTaskList, emTaskType);
    OVERLOAD(GetTaskList);
}

TaskDataHander::Quest TaskDataHander::GetTask(emTaskType type) {
    HOT(GetTask, type);
    logOnce("TaskDataHander::GetTask isn't built yet");
    // A null quest: AutoDesState::OnNavigateArrive tests for it and then doesn't call Arrive.
    return {};
}
TaskDataHander::Quest TaskDataHander::FindTask(u32 id) {
    HOT(FindTask, id);
    logOnce("TaskDataHander::FindTask isn't built yet");
    // With null, TaskNavHander's ExecuteFirstTask does nothing, and neither does its
    // ExecuteOnArrive for a quest's ID.
    return {};
}
TaskDataHander::Quest TaskDataHander::FindDoingTask(u32 id) {
    HOT(FindDoingTask, id);
    logOnce("TaskDataHander::FindDoingTask isn't built yet");
    return {};
}
TaskDataHander::Quests TaskDataHander::GetTaskList(emTaskType type) {
    HOT_OVERLOAD(GetTaskList, type);
    logOnce("TaskDataHander::GetTaskList isn't built yet");
    return {};
}
TaskDataHander::Quests TaskDataHander::GetTaskList() {
    HOT_OVERLOAD(GetTaskList);
    logOnce("TaskDataHander::GetTaskList isn't built yet");
    return {};
}
TaskDataHander::Quests TaskDataHander::GetAcceptTask(emTaskType type) {
    HOT(GetAcceptTask, type);
    logOnce("TaskDataHander::GetAcceptTask isn't built yet");
    return {};
}
TaskDataHander::Quest TaskDataHander::GetFirstAcceptTask(emTaskType type) {
    HOT(GetFirstAcceptTask, type);
    logOnce("TaskDataHander::GetFirstAcceptTask isn't built yet");
    return {};
}
// The quest isn't kept, so FindTask still gives null for its ID afterwards.
void TaskDataHander::AddNewTask(const Quest& quest, bool boNewCreate) {
    HOT(AddNewTask, quest, boNewCreate);
    logOnce("TaskDataHander::AddNewTask isn't built yet");
}
void TaskDataHander::AddOrUpdateTask(const Quest& quest) {
    HOT(AddOrUpdateTask, quest);
    logOnce("TaskDataHander::AddOrUpdateTask isn't built yet");
}
// The record isn't read, so quests that are held elsewhere don't change through this call.
void TaskDataHander::UpdateData(const Ref<msg::stQuestDoing>& doing) {
    HOT(UpdateData, doing);
    logOnce("TaskDataHander::UpdateData isn't built yet");
}
void TaskDataHander::OnTaskComplete(u32 id, int multyNum) {
    HOT(OnTaskComplete, id, multyNum);
    logOnce("TaskDataHander::OnTaskComplete isn't built yet");
}
void TaskDataHander::removeDoingTask(const Ref<msg::stQuestDelete>& gone) {
    HOT(removeDoingTask, gone);
    logOnce("TaskDataHander::removeDoingTask isn't built yet");
}
void TaskDataHander::RefreshAcceptTask(const Quests& quests) {
    HOT(RefreshAcceptTask, quests);
    logOnce("TaskDataHander::RefreshAcceptTask isn't built yet");
}
void TaskDataHander::AddAcceptTask(const Quest& quest) {
    HOT(AddAcceptTask, quest);
    logOnce("TaskDataHander::AddAcceptTask isn't built yet");
}
// Gives nothing back despite its name: the quests come in as a parameter.
void TaskDataHander::GetCompleteTaskReturn(emTaskType type, const Quests& quests) {
    HOT(GetCompleteTaskReturn, type, quests);
    logOnce("TaskDataHander::GetCompleteTaskReturn isn't built yet");
}
void TaskDataHander::AddCompleteTask(const Quest& quest) {
    HOT(AddCompleteTask, quest);
    logOnce("TaskDataHander::AddCompleteTask isn't built yet");
}
// Has nothing to empty, as the methods above store nothing. It can be called at any time and more
// than once.
void TaskDataHander::Clear() {
    HOT(Clear);
    logOnce("TaskDataHander::Clear isn't built yet");
}
