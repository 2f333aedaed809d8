// A quest in an NPC's menu.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "engine/core/describe.hpp"

class TaskReward : public Object {
    CLASS(TaskReward, Object);

public:
    FIELD(int, id);  // of the item
    FIELD(int, count);
    FIELD(int, bd);  // bound
};

class NpcTask : public Object {
    CLASS(NpcTask, Object);

public:
    FIELD(std::string, m_QuestName);
    FIELD(emTaskState, m_emTaskState);
    FIELD(std::string, m_StrRet);  // what is sent back when the player chooses it
    FIELD(u32, m_QuestID);
    FIELD(emTaskType, m_TaskType);
    FIELD(std::string, m_queStrDescribe);
    FIELD(List<Ref<TaskReward>>, m_LstReward);
};
