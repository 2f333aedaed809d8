// Quests' targets, daily tasks and activities.
#pragma once
#include "engine/core/describe.hpp"

namespace VyGameData {

/// strFuncDo runs when the quest is done.
class TaskTarget : public Object {
    CLASS(TaskTarget, Object);

public:
    // LoadqusttionTarget files the rows under this number, so it has to be unique in the table.
    FIELD(u32, questID, "任务ID");
    FIELD(u32, oldQuestID, "前置任务ID");
    FIELD(u32, questTargetID, "任务目标ID");
    // Text from the table that names what to run, not a callback.
    FIELD(std::string, strFuncDo, "任务完成后执行函数");
    FIELD(std::string, questDescrib, "任务目标描述");
};

}  // namespace VyGameData

/// What an NPC offers daily.
class DailyTask : public Object {
    CLASS(DailyTask, Object);

public:
    FIELD(int, id, "id");
    FIELD(int, luaNpcid, "luaNpcid");
    FIELD(int, taskType, "TaskType");
    // From here to btnlocal the columns have English titles, while the button's columns below have
    // Chinese ones. Each title has to match the table's heading exactly.
    FIELD(std::string, name, "name");
    FIELD(std::string, des1, "des1");
    FIELD(std::string, des2, "des2");
    FIELD(std::string, des3, "des3");
    FIELD(std::string, reward, "reward");
    FIELD(std::string, cost, "cost");
    FIELD(std::string, title, "title");
    FIELD(std::string, btnlocal, "btnlocal");
    // Tells where the button leads. The columns after it hold the message to send and the panel's
    // name and folder.
    FIELD(int, btnType, "前往类型");
    FIELD(std::string, btnSendMsg, "点击发送消息");
    FIELD(std::string, dialogName, "前往面板名称");
    FIELD(std::string, dialogFolder, "面板文件夹");
};

// Activities listed with the number of times they can be done and the liveness they give. Unlike
// TimeActivity, a row has a server ID and an operation for joining.
class DailyActivity : public Object {
    CLASS(DailyActivity, Object);

public:
    FIELD(int, id, "ID");
    FIELD(int, serId, "服务器ID");
    FIELD(std::string, name, "活动名");
    FIELD(int, count, "活动次数");
    FIELD(int, liveness, "活跃度");
    FIELD(std::string, joinOper, "参与操作");
    // Optional, so a row without a time can be told from one whose time is an empty text. Check it
    // before reading the value.
    FIELD(std::optional<std::string>, time, "活动时间");
};

/// Timed activities.
class TimeActivity : public Object {
    CLASS(TimeActivity, Object);

public:
    FIELD(int, id, "id");
    FIELD(std::string, name, "name");
    FIELD(int, liveness, "liveness");
    // Optional as in DailyActivity, whereas startTime below is always a text and may only be
    // empty.
    FIELD(std::optional<std::string>, time, "time");
    FIELD(std::string, startTime, "startTime");
    // A text here but an int in RecycleActivity, so the two can't be compared directly.
    FIELD(std::string, level, "level");
    FIELD(std::string, introduce, "introduce");
    FIELD(std::string, award, "award");
    FIELD(std::string, icon, "icon");
    FIELD(std::string, npclocal, "npclocal");
};

/// Activities of the recycle list with entry limits and images.
class RecycleActivity : public Object {
    CLASS(RecycleActivity, Object);

public:
    FIELD(int, id, "id");
    FIELD(std::string, introduce, "introduce");
    FIELD(std::string, npclocal, "npclocal");
    // This column and the next are plain ints: the class itself doesn't check which values occur.
    FIELD(int, limitType, "limitType");
    FIELD(int, enterType, "enterType");
    FIELD(int, level, "level");
    FIELD(std::string, headImage, "headImage");
    FIELD(std::string, nameImage, "nameImage");
    FIELD(std::string, bgImage, "bgImage");
};

/// Side-task buttons and the dialogs they open.
class BranchTaskData : public Object {
    CLASS(BranchTaskData, Object);

public:
    FIELD(int, id, "id");
    // The member and its column have different names: the table's heading is "name", not
    // "nameBtn".
    FIELD(std::string, nameBtn, "name");
    FIELD(int, openType, "打开类型");
    // Text in spite of its title, which speaks of an ID. Together with childFolder it tells which
    // panel to open.
    FIELD(std::string, UIName, "面板ID");
    FIELD(std::string, childFolder, "子目录");
    FIELD(int, NpcID, "NPCID");
};

/// Treasure items shown from a server-opening day.
class BaozangItemData : public Object {
    CLASS(BaozangItemData, Object);

public:
    // A number of days counted from the opening of the server, not a time of day.
    FIELD(int, openTime, "开服时间");
    FIELD(std::string, showEquipID, "展示物品");
};
