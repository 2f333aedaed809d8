/*
 * Unpacks the texts of a quest row into lists and dictionaries. Each step that Init() calls reads
 * a text column of its own and fills fields of its own, so none depends on another's result.
 * Conditions and both kinds of rewards share the item format that itemsOf() reads.
 */
#include "client/quests/runtime/npc_task.hpp"
#include "client/quests/runtime/quest_xml.hpp"
#include "client/quests/runtime/task_guide.hpp"
#include "client/quests/task_info.hpp"

DESCRIBE_ALL(TaskGuide, TaskImageAlertData, ActionParameter, NpcTask, TaskReward)

DESCRIBE(TaskInfo) {}

void TaskInfo::Init() {
    HOT(Init);
    // Conditions are appended and rewards are added up, so a second Init() on the same row would
    // double both.
    InitFinishCondition();
    InitTalkContent();
    InitRewards();
    InitExtraRewards();
    InitTaskTargetDesc();
}
void TaskInfo::InitFinishCondition() {
    HOT(InitFinishCondition);
    for (const QuestItem& item : itemsOf(strFinishCondition)) {
        if (!item.id) continue;
        const auto condition = make<ActionParameter>();
        condition->Condition = {Value(static_cast<u32>(item.id)), Value(item.count)};
        _TaskTargrTypeInfoList.add(condition);
    }
}
/// Lines with the quest's giver, then, behind a plus, those with whoever takes it back. One part alone is the latter.
void TaskInfo::InitTalkContent() {
    HOT(InitTalkContent);
    const auto parts = split(strTalkContent, '+');
    const auto lines = [](std::string_view part) {
        List<std::string> all;
        for (const std::string_view line : split(part, '|')) all.add(std::string(line));
        return all;
    };
    if (parts.size() > 1) m_RecivedTaskDialogueArray = lines(parts[0]);
    // The comparison serves as the index: "a|b+c" has two parts, so index 1 gives {c} here and {a,
    // b} went to the received lines; "c" alone gives index 0.
    m_SubmitTaskDialogueArray = lines(parts[parts.size() > 1]);
}
static void sum(const TaskInfo::Rewards& rewards, const std::string& text) {
    for (const QuestItem& item : itemsOf(text)) {
        const auto id = static_cast<u32>(item.id);
        // An id that is listed twice is summed: 5 and then 3 of item 7 make 8.
        if (id) rewards.set(id, rewards.get(id) + item.count);
    }
}
void TaskInfo::InitRewards() {
    HOT(InitRewards);
    sum(RewardsHash, strRewards);
}
void TaskInfo::InitExtraRewards() {
    HOT(InitExtraRewards);
    sum(extraRewardsHash, extraReward);
}
void TaskInfo::InitTaskTargetDesc() {
    HOT(InitTaskTargetDesc);
    // Without a plus, find() gives npos and substr() keeps the whole text; "kill 5+hint" becomes
    // "kill 5".
    strTaskDesc = strTaskTargetDescribe.substr(0, strTaskTargetDescribe.find('+'));
}
int TaskInfo::GetRewardFameNum() const {
    HOT(GetRewardFameNum);
    return 0;
}
