// The quest table.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "engine/core/describe.hpp"

// clang-format off
/// What a quest asks for.
ENUM(TaskTargrType, int,
    None,
    KILLMONSTER,
    NPCVISIT,
    ITEMUSE,
    ITEMGET,
    CAIJI = 9,
    ANSWER = 27,
    ADDFRIEND = 29,
    RECYCLE = 31,
    MINING = 36,
    PARALLEL = 101,
    OPENDIALOG,
    CHUMOTASK,
    CHOOSEPANEL,
    SPECIALTASK,
    SUBMITTASK,
    QUESTNORECIVED = 255)
// clang-format on

/// A condition to finish: the id of an item or target, and how many.
class ActionParameter : public Object {
    CLASS(ActionParameter, Object);

public:
    FIELD(List<Value>, Condition);
};

/// Members without a title are made by Init() from the texts.
class TaskInfo : public Object {
    CLASS(TaskInfo, Object);

public:
    using Rewards = Dict<u32, int>;  // items and their numbers

    void Init();  // once, when the row is first used
    void InitFinishCondition();
    void InitTalkContent();
    void InitRewards();
    void InitExtraRewards();
    void InitTaskTargetDesc();
    int GetRewardFameNum() const;

    FIELD(u32, id, "QuestId");
    FIELD(std::string, strName, "任务名称");
    FIELD(emTaskType, enType, "任务类型");
    FIELD(u32, startNpc, "开始NPC");
    FIELD(std::string, strCanGetButNotDescribe, "可接而未接描述");
    FIELD(std::string, strInProgressDescribe, "进行中描述");
    FIELD(std::string, strFinshDescribe, "完成描述");
    FIELD(std::string, strStartTargetDescribe, "开始目标描述");
    FIELD(std::string, strTaskTargetDescribe, "任务目标描述");
    FIELD(std::string, strFinshedTargetDescribe, "结束目标描述");
    FIELD(TaskTargrType, enTaskTargrType, "任务目标类型");
    FIELD(std::string, strFinishCondition, "任务达成条件");
    FIELD(List<Ref<ActionParameter>>, _TaskTargrTypeInfoList);
    FIELD(u8, bColly, "任务章节");
    FIELD(u8, bSonType, "任务子类型");
    FIELD(std::string, strTaskFinshedSpecialCondition, "任务达成条件特殊说明");
    FIELD(int, lowLevel, "最小等级");
    FIELD(int, maxLevel, "最大等级");
    FIELD(u32, prevTaskID, "前置任务id");
    FIELD(std::string, strRewards, "奖励物品");
    FIELD(Rewards, RewardsHash);
    FIELD(int, bIsCanSelect, "物品可选择");
    FIELD(u32, endNpc, "结束NPC");
    FIELD(std::string, strTalkContent, "任务对白");
    FIELD(List<std::string>, m_RecivedTaskDialogueArray);
    FIELD(List<std::string>, m_SubmitTaskDialogueArray);
    FIELD(int, taskTargetMapID, "目标地图id");
    FIELD(int, ring, "任务环数");
    FIELD(u32, nextTaskID, "后置任务id");
    FIELD(std::string, extraReward, "额外奖励");
    FIELD(int, taskSort, "排序编号");
    FIELD(std::string, tuijianshuoming, "任务特殊说明");
    FIELD(Rewards, extraRewardsHash);
    FIELD(std::string, strTaskDesc);
};
