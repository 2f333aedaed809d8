/*
 * Hands out one DialogState, made on first request, and passes NPC dialogs on to Lua. Reset()
 * leaves that object in place; it goes when its TaskStateHander does.
 */
#include "task_state_hander.hpp"
#include "client/content/lua/lua_engine.hpp"

DESCRIBE(DialogState) { METHODS(StartDialog); }
DESCRIBE(TaskStateHander) {
    METHODS(StopState, Reset);
    READONLY(DialogState, GetDialogState);
}

// ---- DialogState ----

void DialogState::StartDialog(const Ref<Record>& dialog) {
    HOT(StartDialog, dialog);
    // The record goes to the bridge function OnMsg under the message name NPCClickReturn; nothing
    // of it is kept here.
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", "NPCClickReturn", dialog);
}

// ---- TaskStateHander ----

Ref<DialogState> TaskStateHander::GetDialogState() {
    HOT(GetDialogState);
    if (!m_DialogState) m_DialogState = make<DialogState>();
    return m_DialogState;
}
bool TaskStateHander::StopState() {
    HOT(StopState);
    logOnce("TaskStateHander::StopState isn't built yet");
    return false;
}
void TaskStateHander::Reset() {
    HOT(Reset);
    logOnce("TaskStateHander::Reset isn't built yet");
}
