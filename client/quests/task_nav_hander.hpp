// Leads the player to where a quest goes on.
#pragma once
#include "client/protocol/messages/records/quest.hpp"

class TaskNavHander : public Object {
    CLASS(TaskNavHander, Object);

public:
    void AutoHandTask(const Ref<msg::stQuestInfo>& quest);
    void BuffAutoHandTask(const Ref<msg::stQuestInfo>& quest);
    void ExecuteBuffedTask();
    void ExecuteFirstTask();
    bool AutoTaskChecker();
    /// After a map was loaded: goes on with what was left to do there.
    void ExecuteOnArriveOfCache();
    void clearQuestInfo(const Ref<msg::stQuestFinish>& finished);
    void Clear();

    FIELD(u32, questCacheID);  // goes on after the next map was loaded; 0: none
};
