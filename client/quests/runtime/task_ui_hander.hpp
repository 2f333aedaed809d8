// Shows the texts of quests.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/world/actors/kinds/npc_base_actor.hpp"

class TaskUIHander : public Object {
    CLASS(TaskUIHander, Object);

public:
    // These leave it as it is; scripts may replace them.
    std::string ProcessTalkContent(const std::string& content);
    std::string ProcessSex(const std::string& str);
    std::string ProcessJob(const std::string& str);
    /// Of "1:he,2:she" the words for this sex; empty when there are none.
    std::string GetSexValue(const std::string& strFormate, int sex);
    std::string GetJobValue(const std::string& strFormate, int job);

    FIELD(Weak<VyNPCBaseActor>, DialogNpc);
    FIELD(Weak<VyNPCBaseActor>, ClickNpc);
};
