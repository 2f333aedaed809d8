/*
 * Holds one NPC state for the client's own quests and broadcasts a message over Messenger when it
 * is set.
 */
#include "daily_task_data.hpp"
#include "client/foundation/messenger.hpp"

DESCRIBE(VydailyTaskData) {
    METHODS(refreshDailyTask);
    READONLY(dataType, dataType);
    PROPERTY(m_chumoNPCState, chumoNPCState, setChumoNPCState);
    ENUMS(NotifyType);
}

VyDataType VydailyTaskData::dataType() const {
    HOT(dataType);
    return VyDataType::emDailyTaskData;
}
void VydailyTaskData::refreshDailyTask() {
    HOT(refreshDailyTask);
    logOnce("VydailyTaskData::refreshDailyTask isn't built yet");
}
NpcState VydailyTaskData::chumoNPCState() const {
    HOT(chumoNPCState);
    return _chumoNPCState;
}
void VydailyTaskData::setChumoNPCState(NpcState state) {
    HOT(setChumoNPCState, state);
    _chumoNPCState = state;
    // Sent after the field is written, since the message carries no state and a listener has to
    // read it back.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_CHUMOTIPSSTATE);
}
