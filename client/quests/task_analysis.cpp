/*
 * Answers questions about quest texts with fixed results and logs a notice once for each method.
 * Only AnalysisTaskEvent uses its input.
 */
#include "task_analysis.hpp"

DESCRIBE(TaskAnalysis) {
    METHODS(AnalysisTaskEvent, GetTargetTaskType, AnalysisTaskRewards, PhraseXML, GetNpcIdCurMap);
}

Ref<TaskEvent> TaskAnalysis::AnalysisTaskEvent(u32 questID, const std::string& strTaskEvent) {
    HOT(AnalysisTaskEvent, questID, strTaskEvent);
    logOnce("TaskAnalysis::AnalysisTaskEvent isn't built yet");
    static_cast<void>(questID);
    const auto event = make<TaskEvent>();
    // The whole text is kept here and the lists stay empty, so GetTargetMapID gives 0 for this
    // event.
    event->m_strDescribe = strTaskEvent;
    return event;
}
TaskTargrType TaskAnalysis::GetTargetTaskType(const std::string& strTaskEvent) {
    HOT(GetTargetTaskType, strTaskEvent);
    logOnce("TaskAnalysis::GetTargetTaskType isn't built yet");
    return {};
}
List<Ref<TaskReward>> TaskAnalysis::AnalysisTaskRewards(const std::string& str) {
    HOT(AnalysisTaskRewards, str);
    logOnce("TaskAnalysis::AnalysisTaskRewards isn't built yet");
    return {};
}
Ref<NpcVisit> TaskAnalysis::PhraseXML(const std::string& strXml) {
    HOT(PhraseXML, strXml);
    logOnce("TaskAnalysis::PhraseXML isn't built yet");
    return {};
}
u32 TaskAnalysis::GetNpcIdCurMap(const List<u32>& npcList) {
    HOT(GetNpcIdCurMap, npcList);
    logOnce("TaskAnalysis::GetNpcIdCurMap isn't built yet");
    // TaskNavHander::TapNpcOf passes this 0 on to TapNpcSoon as the NPC's ID.
    return 0;
}
