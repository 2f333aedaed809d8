// News of the quests, for whoever shows them.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/protocol/messages/game_values.hpp"

class NpcVisit;

/// How the client groups the kinds of quests.
ENUM(EClientTaskType, int, Main, Sub, Daily)

class DataTask : public VyBaseData {
    CLASS(DataTask, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(EChangeType, int,
        RefrshStar, CreateNewTask, FinishTask, UpdateTask, RefreshLeftCount, NPCVisit, overPlusCount, openChoosePanel);
    // clang-format on
    using Types = List<emTaskType>;
    void construct();
    VyDataType dataType() const override;
    void InitTaskTypeList();
    Types GetTaskTypeList(EClientTaskType value);
    EClientTaskType ToClientType(emTaskType type);

    int TaskStar() const;
    void setTaskStar(int star);
    void RequestTaskStar(emTaskType type);
    void RefreshQuestStar(u32 questid, int star);
    float StarRewardPercent(int star);
    /// What the server's scripts say of stars and remaining counts.
    void CmdGetLuaScriptEvent(const std::string& name, const std::string& data);
    void ProcessNpcVisit(const Ref<NpcVisit>& npcVisit);  // shows the NPC's menu
    void freshLastCount(int lastCount, int maxCount, const std::string& creatTask);
    void newTask(u32 taskID, int lastCount, int maxCount);  // the way to the mine

    using Percents = Dict<int, float>;
    FIELD(int, m_curTaskStar);
    FIELD(Types, mainTaskList);
    FIELD(Types, subTaskList);
    FIELD(Types, dailyTaskList);
    FIELD(bool, m_openChooseTask);
    FIELD(Percents, m_dicStarRewardPercent);
    FIELD(int, leftCanGetTaskCount);
    FIELD(int, leftCanBuyTaskCount);
    FIELD(int, leftCanGetRewardCount);
    FIELD(int, leftCanBuyRewardCount);
    FIELD(int, hasbuycount);

private:
    void notify(EChangeType change, const Value& about = {});
};
