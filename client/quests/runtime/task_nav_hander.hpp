// Leads the player to where a quest goes on: a command for each kind of target, and one for when the player is there.
#pragma once
#include "client/quests/commands/nav_command.hpp"

class TaskNavHander : public Object {
    CLASS(TaskNavHander, Object);

public:
    using Quest = Ref<msg::stQuestInfo>;
    Ref<NavCommandHander> NavComHander();
    Ref<ArriveCommandHander> ArriveComHander();

    void AutoHandTask(const Quest& quest);
    void BuffAutoHandTask(const Quest& quest);  // for later
    void ExecuteBuffedTask();
    bool IsBuffedParallelQuest(const Quest& quest) const;
    void ExecuteFirstTask();
    bool AutoTaskChecker() const;  // whether quests may begin by themselves

    /// After a map was loaded: goes on with what was left to do there.
    void ExecuteOnArriveOfCache();
    void ExecuteOnArrive(u32 questID);
    void ExecuteOnArrive(u32 mapId, int x, int y);
    void clearQuestInfo(const Ref<msg::stQuestFinish>& finished);
    void Clear();

    void Arrive(const Quest& quest);
    bool TapNpc(u32 npcID);      // false when nobody can see it
    void TapNpcSoon(u32 npcID);  // as soon as it is there
    void TapNpcOf(const Ref<msg::stQuestInfo>& quest);

    FIELD(Ref<NavCommandHander>, m_NavCommandHander);
    FIELD(Ref<ArriveCommandHander>, m_ArriveCommandHander);
    FIELD(Callback<void()>, OnSceneLoadOK);  // for scripts
    FIELD(Quest, m_stQuestInfo);             // the player is led for it
    FIELD(Quest, m_buffedQuestInfo);
    FIELD(u32, questCacheID);                // goes on after the next map was loaded; 0: none
    FIELD(std::string, strAutoGotoMapInfo);  // "map+x+y": where to walk then, if scripts want that
};
