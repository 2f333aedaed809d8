/*
 * Lists the calls of two singletons in their DESCRIBE tables and gives them their bodies. Each
 * method first hands its name to HOT, and those of VyAutoTaskManager then report themselves
 * through logOnce. None takes an argument, returns a result or changes a field here, so the calls
 * don't depend on each other's order, and isNeedProcessAutoTask stays as its setter left it.
 */
#include "auto_task_manager.hpp"

DESCRIBE(VyAutoTaskManager) {
    METHODS(Init, AutoTask, BreakAutoTask, ResetChecker, ResetChecker2, ResetTimerCD, Clear);
    READONLY(Instance, Instance);
}
DESCRIBE(VyAutoStateUIManager) {
    METHODS(Init);
    READONLY(Instance, Instance);
}

// ---- VyAutoTaskManager ----

void VyAutoTaskManager::Init() {
    HOT(Init);
    logOnce("VyAutoTaskManager::Init isn't built yet");
}
void VyAutoTaskManager::AutoTask() {
    HOT(AutoTask);
    logOnce("VyAutoTaskManager::AutoTask isn't built yet");
}
void VyAutoTaskManager::BreakAutoTask() {
    HOT(BreakAutoTask);
    logOnce("VyAutoTaskManager::BreakAutoTask isn't built yet");
}
void VyAutoTaskManager::ResetChecker() {
    HOT(ResetChecker);
    logOnce("VyAutoTaskManager::ResetChecker isn't built yet");
}
void VyAutoTaskManager::ResetChecker2() {
    HOT(ResetChecker2);
    logOnce("VyAutoTaskManager::ResetChecker2 isn't built yet");
}
void VyAutoTaskManager::ResetTimerCD() {
    HOT(ResetTimerCD);
    logOnce("VyAutoTaskManager::ResetTimerCD isn't built yet");
}
void VyAutoTaskManager::Clear() {
    HOT(Clear);
    logOnce("VyAutoTaskManager::Clear isn't built yet");
}

// ---- VyAutoStateUIManager ----

void VyAutoStateUIManager::Init() { HOT(Init); }
