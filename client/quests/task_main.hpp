// The quests as a whole. Its parts are made when they are first asked for.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/quests/runtime/task_analysis.hpp"
#include "client/quests/runtime/task_data_hander.hpp"
#include "client/quests/runtime/task_func_do.hpp"
#include "client/quests/runtime/task_nav_hander.hpp"
#include "client/quests/runtime/task_state_hander.hpp"

class VyTaskMain : public Singleton<VyTaskMain> {
    CLASS(VyTaskMain, Singleton<VyTaskMain>);

public:
    void created() override;
    Ref<TaskDataHander> Data();
    Ref<TaskNavHander> NavMain();
    Ref<TaskStateHander> StateHander();
    Ref<TaskAnalysis> AnalysisHander();
    Ref<TaskFuncDo> Func();

    // ---- The server's news, one after another ----
    void Enqueue(const Callback<void()>& action);
    void DoAction();
    void DoNextAction();

    void Clear();

private:
    FIELD(Ref<TaskDataHander>, m_TaskDataEvent);
    FIELD(Ref<TaskNavHander>, m_TaskNavMain);
    FIELD(Ref<TaskStateHander>, m_TaskStateEvent);
    FIELD(Ref<TaskAnalysis>, m_TaskAnalysis);
    FIELD(Ref<TaskFuncDo>, m_TaskFuncDo);
    FIELD(List<Callback<void()>>, m_queTaskEvent);
};
