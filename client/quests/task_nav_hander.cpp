/*
 * Makes the quest guidance callable by name and answers a call with a log line. The methods
 * neither read the quest they are given nor touch questCacheID, so a value put there stays until
 * other code changes it. AutoTaskChecker() returns false on every call. VyTaskMain::Clear() calls
 * Clear() here just before it drops its reference, so the next NavMain() brings a new object with
 * its own questCacheID.
 */
#include "task_nav_hander.hpp"

DESCRIBE(TaskNavHander) {
    METHODS(AutoHandTask, BuffAutoHandTask, ExecuteBuffedTask, ExecuteFirstTask, AutoTaskChecker,
            ExecuteOnArriveOfCache, clearQuestInfo, Clear);
}

void TaskNavHander::AutoHandTask(const Ref<msg::stQuestInfo>& quest) {
    HOT(AutoHandTask, quest);
    logOnce("TaskNavHander::AutoHandTask isn't built yet");
}
void TaskNavHander::BuffAutoHandTask(const Ref<msg::stQuestInfo>& quest) {
    HOT(BuffAutoHandTask, quest);
    logOnce("TaskNavHander::BuffAutoHandTask isn't built yet");
}
void TaskNavHander::ExecuteBuffedTask() {
    HOT(ExecuteBuffedTask);
    logOnce("TaskNavHander::ExecuteBuffedTask isn't built yet");
}
void TaskNavHander::ExecuteFirstTask() {
    HOT(ExecuteFirstTask);
    logOnce("TaskNavHander::ExecuteFirstTask isn't built yet");
}
bool TaskNavHander::AutoTaskChecker() {
    HOT(AutoTaskChecker);
    logOnce("TaskNavHander::AutoTaskChecker isn't built yet");
    return false;
}
void TaskNavHander::ExecuteOnArriveOfCache() {
    HOT(ExecuteOnArriveOfCache);
    logOnce("TaskNavHander::ExecuteOnArriveOfCache isn't built yet");
}
void TaskNavHander::clearQuestInfo(const Ref<msg::stQuestFinish>& finished) {
    HOT(clearQuestInfo, finished);
    logOnce("TaskNavHander::clearQuestInfo isn't built yet");
}
void TaskNavHander::Clear() {
    HOT(Clear);
    logOnce("TaskNavHander::Clear isn't built yet");
}
