/*
 * Gives the quest records typed and readable views of their raw fields: bytes become enums, byte
 * arrays become text, and quest text becomes events and rewards. Table values are looked up in
 * GameDBConfig by quest id. Events and rewards are parsed by the handler of VyTaskMain at the
 * first request and then kept in the record. The decoded() methods drop these kept results, so
 * that a record filled again does not answer with the old ones.
 */
#include "quest.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/quests/task_main.hpp"
#include "engine/core/code_page.hpp"

namespace msg {

DESCRIBE_ALL(stQuestAchieveMent, stQuestCreate, stQuestFinish, stQuestDelete, stQuestRefresh, stQuestScriptData,
             stQuestClientData, stQuestSendQuestInfo, stQuestClientFinish, stAllQuestAchieveMent,
             stAllQuestAchieveMentRet, stEveryDayQuestRefresh, stWstQuestRefresh)

DESCRIBE(stQuestInfo) {
    PROPERTY(questType, questType, setQuestType);
    PROPERTY(nState, nState, setNState);
    READONLY(itemchoose, itemchoose);
    READONLY(nTaskTargetID, nTaskTargetID);
    PROPERTY(taskSort, taskSort, setTaskSort);
    MEMBERS(showFinishEffect, showGuideWZAD);
    PROPERTY(TargetEvent, TargetEvent, setTargetEvent);
    READONLY(lstRewards, lstRewards);
}
emTaskType stQuestInfo::questType() const {
    HOT(questType);
    return static_cast<emTaskType>(uiquestType);
}
// The field is one byte, so only values from 0 to 255 survive the cast.
void stQuestInfo::setQuestType(emTaskType value) {
    HOT(setQuestType, value);
    uiquestType = static_cast<u8>(value);
}
emTaskState stQuestInfo::nState() const {
    HOT(nState);
    return static_cast<emTaskState>(byteState);
}
void stQuestInfo::setNState(emTaskState value) {
    HOT(setNState, value);
    byteState = static_cast<u8>(value);
}
bool stQuestInfo::itemchoose() const {
    HOT(itemchoose);
    return bitemChoose != 0;
}
// Gives 0 when the table has no row for this quest, so a caller cannot tell that from a target id
// of 0.
u32 stQuestInfo::nTaskTargetID() const {
    HOT(nTaskTargetID);
    const auto row = GameDBConfig::Instance()->m_TaskTargetDic.get(id);
    return row ? row->questTargetID : 0;
}
// A value of 0 or more that was set on the record wins over the table. A negative one means not
// set: the table is asked at each call, and without a row the negative value itself comes back.
int stQuestInfo::taskSort() const {
    HOT(taskSort);
    if (taskSort_ >= 0) return taskSort_;
    const auto row = GameDBConfig::Instance()->getTaskInfo(id);
    return row ? row->taskSort : taskSort_;
}
void stQuestInfo::setTaskSort(int value) {
    HOT(setTaskSort, value);
    taskSort_ = value;
}
// Parsed once from id and targetdis. Changing either field later has no effect on a kept event
// until it is cleared. If the parser gives null, the next call tries again.
Ref<TaskEvent> stQuestInfo::TargetEvent() {
    HOT(TargetEvent);
    if (!event_) event_ = VyTaskMain::Instance()->AnalysisHander()->AnalysisTaskEvent(id, targetdis);
    return event_;
}
// Replaces the parsed event; setting null makes the next TargetEvent() parse the text again.
void stQuestInfo::setTargetEvent(const Ref<TaskEvent>& event) {
    HOT(setTargetEvent, event);
    event_ = event;
}
// The optional tells not yet parsed from parsed but empty, so a quest without rewards is not
// parsed at every call.
List<Ref<TaskReward>> stQuestInfo::lstRewards() {
    HOT(lstRewards);
    if (!rewards_) rewards_ = VyTaskMain::Instance()->AnalysisHander()->AnalysisTaskRewards(strReward);
    return *rewards_;
}
// Must clear both results, since they were built from the previous targetdis and strReward. An
// event set by hand is lost here too.
void stQuestInfo::decoded() {
    isFromServer = true;
    event_ = nullptr;
    rewards_ = {};
}

DESCRIBE(stQuestSubmit) { READONLY(boShowOne, boShowOne); }
bool stQuestSubmit::boShowOne() const {
    HOT(boShowOne);
    return byteShoeOne != 0;
}

DESCRIBE(stQuestDoing) {
    READONLY(queststatus, queststatus);
    READONLY(menuarr, menuarr);
    READONLY(m_TaskEvent, m_TaskEvent);
}
emTaskState stQuestDoing::queststatus() const {
    HOT(queststatus);
    return static_cast<emTaskState>(btQuestStatus);
}
// Cuts the bytes at the first zero before converting them, so that whatever follows the end of the
// text stays out of it.
std::string stQuestDoing::menuarr() const {
    HOT(menuarr);
    return fromCodePage(untilZero(btMenuarr));
}
// Works like TargetEvent() of stQuestInfo, but its source is the converted menu text.
Ref<TaskEvent> stQuestDoing::m_TaskEvent() {
    HOT(m_TaskEvent);
    if (!event_) event_ = VyTaskMain::Instance()->AnalysisHander()->AnalysisTaskEvent(id, menuarr());
    return event_;
}
void stQuestDoing::decoded() { event_ = nullptr; }

DESCRIBE(stQuestDialog) { READONLY(menuArr, menuArr); }
std::string stQuestDialog::menuArr() const {
    HOT(menuArr);
    return fromCodePage(untilZero(btMenuArr));
}
DESCRIBE(stQuestFilmDialogugData) { READONLY(DataArr, DataArr); }
std::string stQuestFilmDialogugData::DataArr() const {
    HOT(DataArr);
    return fromCodePage(untilZero(btDataArr));
}

// From here on the views are plain casts, which do not check that the byte is a declared value of
// the enum.
DESCRIBE(stQuestClientGetByType) { READONLY(btType, btType); }
emTaskType stQuestClientGetByType::btType() const {
    HOT(btType);
    return static_cast<emTaskType>(byteType);
}
DESCRIBE(stQuestTips) { READONLY(npcshowstatus, npcshowstatus); }
NpcState stQuestTips::npcshowstatus() const {
    HOT(npcshowstatus);
    return static_cast<NpcState>(btnpcshowstatus);
}

// These two records register constants instead of computed values.
DESCRIBE(stQuestLogin) { CONSTANTS(_value); }
DESCRIBE(stQuestNameLenDefine) {
    CONSTANTS(MAX_QUEST_NAME_LEN, MAX_QUEST_DESC_LEN, MAX_QUEST_REWARD_LEN, MAX_QUEST_FUNC_LEN, MAX_GUILD_NAME_LEN_,
              MAX_GUILD_NOTICE_LEN_, MAX_MEMBER_LVL_COUNT_, MAX_GUILD_EVENTS_LEN_, MAX_GUILD_LEVEL_,
              MAX_GUILD_WAR_TIME_, MAX_GUILD_RELATION_LEN, MAX_TEAM_NAME_LEN, MAX_USER_NAME_LEN);
}

}  // namespace msg
