// Reads the texts of quests and of NPCs' menus.
#pragma once
#include "client/quests/task_event.hpp"

class TaskAnalysis : public Object {
    CLASS(TaskAnalysis, Object);

public:
    Ref<TaskEvent> AnalysisTaskEvent(u32 questID, const std::string& strTaskEvent);
    TaskTargrType GetTargetTaskType(const std::string& strTaskEvent);
    /// Only what the player can use.
    List<Ref<TaskReward>> AnalysisTaskRewards(const std::string& str);
    Ref<NpcVisit> PhraseXML(const std::string& strXml);
    u32 GetNpcIdCurMap(const List<u32>& npcList);
};
