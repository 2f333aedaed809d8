#include "client/quests/npc_task.hpp"
#include "client/quests/task_guide.hpp"
#include "client/quests/task_info.hpp"

DESCRIBE_ALL(TaskGuide, ActionParameter, NpcTask, TaskReward)

DESCRIBE(TaskInfo) {
    METHODS(Init, InitFinishCondition, InitTalkContent, InitRewards, InitExtraRewards, InitTaskTargetDesc,
            GetRewardFameNum);
}

void TaskInfo::Init() {
    HOT(Init);
    InitFinishCondition();
    InitTalkContent();
    InitRewards();
    InitExtraRewards();
    InitTaskTargetDesc();
}
void TaskInfo::InitFinishCondition() {
    HOT(InitFinishCondition);
    logOnce("TaskInfo::InitFinishCondition isn't built yet");
}
void TaskInfo::InitTalkContent() {
    HOT(InitTalkContent);
    logOnce("TaskInfo::InitTalkContent isn't built yet");
}
void TaskInfo::InitRewards() {
    HOT(InitRewards);
    logOnce("TaskInfo::InitRewards isn't built yet");
}
void TaskInfo::InitExtraRewards() {
    HOT(InitExtraRewards);
    logOnce("TaskInfo::InitExtraRewards isn't built yet");
}
void TaskInfo::InitTaskTargetDesc() {
    HOT(InitTaskTargetDesc);
    strTaskDesc = strTaskTargetDescribe.substr(0, strTaskTargetDescribe.find('+'));
}
int TaskInfo::GetRewardFameNum() const {
    HOT(GetRewardFameNum);
    return 0;
}
