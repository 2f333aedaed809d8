// Reads the texts of quests and of NPCs' menus.
#pragma once
#include "client/quests/runtime/task_event.hpp"

class TaskAnalysis : public Object {
    CLASS(TaskAnalysis, Object);

public:
    Ref<TaskEvent> AnalysisTaskEvent(u32 questID, const std::string& strTaskEvent);
    TaskTargrType GetTargetTaskType(const std::string& strTaskEvent);
    /// Only what the player can use.
    List<Ref<TaskReward>> AnalysisTaskRewards(const std::string& str);
    Ref<NpcVisit> PhraseXML(const std::string& strXml);
    /// Lines that are narrated one after another: "312+Welcome|0+He bows".
    List<Ref<NpcFilmTalk>> AnalysisFileTalk(const std::string& obj);
    /// The first one that stands on this map, or else the first one.
    u32 GetNpcIdCurMap(const List<u32>& npcList);
};
