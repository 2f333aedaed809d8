/*
 * Holds the parts of the quest system and a queue of postponed actions. A getter makes its part on
 * the first call and returns that same one until Clear() lets go of it. created() ties Clear() to
 * the character's leaving, so the next character starts with an empty queue. Enqueue() adds at the
 * end, and one DoAction() runs one action from the front.
 */
#include "task_main.hpp"
#include "client/foundation/character_left.hpp"

DESCRIBE(VyTaskMain) {
    READONLY(Data, Data);
    READONLY(NavMain, NavMain);
    READONLY(StateHander, StateHander);
    READONLY(AnalysisHander, AnalysisHander);
    READONLY(Func, Func);
}

void VyTaskMain::created() {
    HOT(created);
    characterLeft().add(on<&VyTaskMain::Clear>(this));
}
Ref<TaskDataHander> VyTaskMain::Data() {
    HOT(Data);
    if (!m_TaskDataEvent) m_TaskDataEvent = make<TaskDataHander>();
    return m_TaskDataEvent;
}
Ref<TaskNavHander> VyTaskMain::NavMain() {
    HOT(NavMain);
    if (!m_TaskNavMain) m_TaskNavMain = make<TaskNavHander>();
    return m_TaskNavMain;
}
Ref<TaskStateHander> VyTaskMain::StateHander() {
    HOT(StateHander);
    if (!m_TaskStateEvent) m_TaskStateEvent = make<TaskStateHander>();
    return m_TaskStateEvent;
}
Ref<TaskAnalysis> VyTaskMain::AnalysisHander() {
    HOT(AnalysisHander);
    if (!m_TaskAnalysis) m_TaskAnalysis = make<TaskAnalysis>();
    return m_TaskAnalysis;
}
Ref<TaskFuncDo> VyTaskMain::Func() {
    HOT(Func);
    if (!m_TaskFuncDo) m_TaskFuncDo = make<TaskFuncDo>();
    return m_TaskFuncDo;
}
void VyTaskMain::Enqueue(const Callback<void()>& action) {
    HOT(Enqueue, action);
    m_queTaskEvent.add(action);
}
void VyTaskMain::DoAction() {
    HOT(DoAction);
    if (m_queTaskEvent.empty()) return;
    // Copied and removed before the call, so an action that itself calls Enqueue() or DoAction()
    // finds a queue without itself.
    const Callback<void()> oldest = m_queTaskEvent[0];
    m_queTaskEvent.removeAt(0);
    oldest();
}
void VyTaskMain::DoNextAction() {
    HOT(DoNextAction);
    DoAction();
}
void VyTaskMain::Clear() {
    HOT(Clear);
    // The data part is emptied but kept, unlike the four below: a reference to it that someone
    // holds still means the current one.
    Data()->Clear();
    StateHander()->Reset();
    m_queTaskEvent.clear();
    NavMain()->Clear();
    m_TaskNavMain = nullptr;
    m_TaskStateEvent = nullptr;
    m_TaskAnalysis = nullptr;
    m_TaskFuncDo = nullptr;
}
