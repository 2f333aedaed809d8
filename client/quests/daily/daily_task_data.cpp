/*
 * Keeps what is reported of the player's daily progress, mostly as unread text, until something
 * asks for it. The setters simply overwrite their field, and of those here just setChumoNPCState()
 * tells listeners of the change. The quests themselves are built from the task-guide table in
 * daily_task_quests.cpp.
 */
#include "daily_task_data.hpp"
#include "client/foundation/messenger.hpp"

DESCRIBE(VydailyTaskData) {
    OVERLOAD(addDailyTask, const Texts&);
    OVERLOAD(addDailyTask);
    READONLY(dataType, dataType);
    PROPERTY(m_chumoNPCState, chumoNPCState, setChumoNPCState);
    ENUMS(NotifyType);
}

VyDataType VydailyTaskData::dataType() const {
    HOT(dataType);
    return VyDataType::emDailyTaskData;
}
void VydailyTaskData::InitData() { HOT(InitData); }
void VydailyTaskData::ClearData() {
    HOT(ClearData);
    // Goes through the setter so that listeners learn of the reset. Fields not named here keep
    // their values.
    setChumoNPCState(NpcState::ONETASKNOT);
    m_zhuanshengTaskInfo = "";
}
NpcState VydailyTaskData::chumoNPCState() const {
    HOT(chumoNPCState);
    return _chumoNPCState;
}
void VydailyTaskData::setChumoNPCState(NpcState state) {
    HOT(setChumoNPCState, state);
    // Stored before the broadcast, so a listener that reads the state gets the new one. The
    // message goes out even if the state is the same as before.
    _chumoNPCState = state;
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_CHUMOTIPSSTATE);
}
void VydailyTaskData::tongTiantaInit(const std::string& info) {
    HOT(tongTiantaInit, info);
    tongtiantaData = info;
}
void VydailyTaskData::yanmoyuOpenTime(const std::string& openTime) {
    HOT(yanmoyuOpenTime, openTime);
    m_yanmoyuData = openTime;
}
void VydailyTaskData::zhuanshengTaskInfo(const std::string& info) {
    HOT(zhuanshengTaskInfo, info);
    m_zhuanshengTaskInfo = info;
}
void VydailyTaskData::qhfbLastcount(const std::string& info) {
    HOT(qhfbLastcount, info);
    m_qhfbLastcount = info;
}
void VydailyTaskData::refreshYQMinfo(const std::string& info) {
    HOT(refreshYQMinfo, info);
    m_yaoqingmaInfoStr = info;
}
void VydailyTaskData::chumoLastCount(int maxCount, int consumeCount) {
    HOT(chumoLastCount, maxCount, consumeCount);
    // Keeps what is left: 10 allowed and 3 used give 7. There is no lower limit, so more used than
    // allowed gives a negative number.
    m_chumolastCount = maxCount - consumeCount;
}
void VydailyTaskData::jialanLastCount(int count) {
    HOT(jialanLastCount, count);
    m_jialanLastCount = count;
}
void VydailyTaskData::lianyuSZlastcount(const std::string& strCont) {
    HOT(lianyuSZlastcount, strCont);
    parseText(strCont, m_lianyushizheCount);
}
