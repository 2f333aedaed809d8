// Quests that the client builds by itself: one row for each.
#pragma once
#include "engine/core/describe.hpp"

class TaskGuide : public Object {
    CLASS(TaskGuide, Object);

public:
    FIELD(int, taskID, "任务ID");
    FIELD(int, taskType, "任务类型");
    FIELD(int, levelLimt, "等级");
    FIELD(int, openType, "打开类型");
    FIELD(int, NPCid, "对应NPC");
    FIELD(std::string, uiName, "打开UI");
    FIELD(std::string, functionBtn, "功能选择");
    FIELD(std::string, targetPosition, "前往目标点");
    FIELD(std::string, uiNameChinese, "UI面板名");
    FIELD(std::string, taskName, "任务目标类型");
    FIELD(std::string, taskTarget, "任务目标");
    FIELD(int, progressIndex, "进度下标") = -1;
    FIELD(std::string, taskProgress, "任务进度");
    FIELD(int, taskSort, "任务排序");
};

/// A picture that alerts the player to a quest; the scripts use it.
class TaskImageAlertData : public Object {
    CLASS(TaskImageAlertData, Object);

public:
    FIELD(int, id);
    FIELD(int, tid);
    FIELD(std::string, alerttype);
    FIELD(int, status);
    FIELD(std::string, img);
    FIELD(int, limitelvl);
};
