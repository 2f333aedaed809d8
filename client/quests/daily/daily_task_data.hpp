// Quests that the client builds by itself, from the task-guide table and what the server's scripts say of the player's
// progress. Those texts are numbers with a plus between them.
#pragma once
#include "client/data/config/rows/tasks.hpp"
#include "client/foundation/base_data.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/quests/runtime/task_guide.hpp"

class VydailyTaskData : public VyBaseData {
    CLASS(VydailyTaskData, VyBaseData);

public:
    INNER_ENUM(NotifyType, int, emRefreshDailyTask, emChumoTaskState);
    using Texts = List<std::string>;
    VyDataType dataType() const override;
    void InitData() override;
    void ClearData() override;

    // ---- Activities of the day ----
    /// To be called when the player has a new level.
    void refreshDailyTask();
    void addDailyTask(const Texts& dailyTaskPro);  // each row knows where its progress stands in there
    void addDailyTask();                           // those that let the player choose
    // Both end the quest for what must be done; scripts begin it anew by `m_meiribizuolastCount`.
    void daliyMustTastShow(const std::string& info);
    void UpdateDaliyMustTast(const std::string& info);  // "activity+value", kept if the activity is known

    // ---- Offers: "1" shows the quest, anything else ends it ----
    void addGongzonghaoTask(const std::string& showTask);
    void addWabaoTask(const std::string& showTask, int num1, int num2);
    void addSocialBangdingTask(const std::string& showTask);
    void addSocialChongzhiTask(const std::string& showTask);

    // ---- Steps of longer ways ----
    void qianghuaTask(const std::string& info);     // "done+all"
    void refreshZSTask(const std::string& info);    // "kind+boss+done+all": towards a rebirth
    void refreshMRSLTask(const std::string& info);  // "step+?+done+all": the daily trial

    // ---- Kept for the scripts ----
    void tongTiantaInit(const std::string& info);
    void yanmoyuOpenTime(const std::string& openTime);
    void zhuanshengTaskInfo(const std::string& info);
    void qhfbLastcount(const std::string& info);
    void refreshYQMinfo(const std::string& info);
    void chumoLastCount(int maxCount, int consumeCount);
    void jialanLastCount(int count);
    void lianyuSZlastcount(const std::string& strCont);

    /// The mark of the NPC who gives the quests of the ring.
    NpcState chumoNPCState() const;
    void setChumoNPCState(NpcState state);

    using Numbers = Dict<int, int>;
    using Counts = Dict<std::string, std::string>;
    FIELD(std::string, tongtiantaData);
    FIELD(int, m_chumolastCount);
    FIELD(int, m_jialanLastCount);
    FIELD(int, m_lianyushizheCount);
    FIELD(std::string, m_yanmoyuData);
    FIELD(int, isQuickChumo);               // not 0: the quests of the ring go on without a pause
    FIELD(int, isQuickWakuang);             // the same in the mine
    FIELD(int, m_meiribizuolastCount) = 1;  // activities that must still be done today
    FIELD(Counts, m_meiribizuoDic);         // by activity: the scripts'
    FIELD(int, m_fubenTZLastCount);
    FIELD(int, m_tongtiantaLastCount);
    FIELD(Texts, m_ybxsTaskInfo);
    FIELD(Numbers, m_ybxsTaskInfoDic);
    FIELD(std::string, m_zhuanshengTaskInfo);
    FIELD(Texts, m_zsBosstypeToBossID);
    FIELD(Numbers, m_zsBosstypeToBossIDDic);  // the quest for each kind of boss
    FIELD(std::string, m_qhfbLastcount);
    FIELD(std::string, m_yaoqingmaInfoStr);
    FIELD(Texts, m_mrslTaskIDinfo);
    FIELD(Numbers, m_mrslTaskIDinfoDic);  // the quest for each step of the trial

private:
    void endMustDo();
    FIELD(NpcState, _chumoNPCState) = NpcState::ONETASKNOT;
};
