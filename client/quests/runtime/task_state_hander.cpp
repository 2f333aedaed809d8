/*
 * Keeps the one current state of the quest that the client follows, and starts what belongs to it.
 * A state begins in StateAction: the base version makes it current in TaskStateHander, and the
 * derived class then walks or fights. A walk for a quest ends in OnNavigateArrive, which hands the
 * quest to TaskNavHander::Arrive. TaskStateHander::StopState goes back to NoneState, which stops
 * the state before it.
 */
#include "task_state_hander.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/task_main.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"

DESCRIBE(StateBase) { READONLY(StateHander, StateHander); }
DESCRIBE(NoneState) { READONLY(State, state); }
DESCRIBE(AutoDesState) {
    OVERLOAD(StateAction, const Quest&, int);
    OVERLOAD(StateAction, u32, int, u32);
    OVERLOAD(StartNavigate, u32, u32, GridIndex, int);
    OVERLOAD(StartNavigate, u32, int, u32);
    READONLY(State, state);
}
DESCRIBE(HangUpState) { READONLY(State, state); }
DESCRIBE(TaskStateHander) {
    READONLY(NoneState, GetNoneState);
    READONLY(AutoDesState, GetAutoDesState);
    READONLY(DialogState, GetDialogState);
    READONLY(HangUpState, GetHangUpState);
}

// ---- StateBase ----

void StateBase::StateAction(const Quest& quest, int offsetRatio) {
    HOT(StateAction, quest, offsetRatio);
    // Only swaps the current state: the one before isn't told to stop. NoneState adds that.
    StateHander()->SetState(this);
}
void StateBase::StopState() {
    HOT(StopState);
    // Tells listeners that the walk is over. The current state stays as it is, so IsAutoDes can
    // still be true afterwards.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, false, nullptr);
}
State StateBase::GetState() const {
    HOT(GetState);
    return state();
}
Ref<TaskStateHander> StateBase::StateHander() const {
    HOT(StateHander);
    return VyTaskMain::Instance()->StateHander();
}

// ---- NoneState ----

void NoneState::StateAction(const Quest& quest, int offsetRatio) {
    HOT(StateAction, quest, offsetRatio);
    // Must be read before the base call, which puts this object in its place.
    const auto before = StateHander()->GetStateInstance();
    StateBase::StateAction(quest, offsetRatio);
    // By now NONE is current, so whoever hears of the stop sees the new state. If NONE was current
    // before, nothing is stopped and no event is sent again.
    if (before && before->GetState() != ::State::NONE) before->StopState();
}
State NoneState::state() const {
    HOT(state);
    return ::State::NONE;
}

// ---- AutoDesState ----

void AutoDesState::StateAction(const Quest& quest, int offsetRatio) {
    HOT_OVERLOAD(StateAction, quest, offsetRatio);
    // Unlike in NoneState, the quest must not be null here: its event is read next.
    StateBase::StateAction(quest, offsetRatio);
    const auto goal = quest->TargetEvent();
    if (!goal) return;
    // With a wanted monster in view no walk is needed, so the arrival commands run at once. An ID
    // of 0 names no monster and leads on to the walk.
    const u32 monster = quest->nTaskTargetID();
    if (monster && VyActorCreaterManager::Instance()->GetActorBaseAndFilter(emMapObjType::CRET_MONSTER, monster))
        return VyTaskMain::Instance()->NavMain()->ArriveComHander()->Execute(quest);  // it is in view
    StartNavigate(quest->id, goal->GetTargetMapID(), goal->grid, offsetRatio);
}
// Leaves out the base call, so the current state stays what it was and IsAutoDes doesn't become
// true through this walk.
void AutoDesState::StateAction(u32 npcID, int offsetRatio, u32 questID) {
    HOT_OVERLOAD(StateAction, npcID, offsetRatio, questID);
    StartNavigate(npcID, offsetRatio, questID);
}
void AutoDesState::StartNavigate(u32 questID, u32 mapid, GridIndex grid, int offsetRatio) {
    HOT_OVERLOAD(StartNavigate, questID, mapid, grid, offsetRatio);
    VyAutoGotoManager::Instance()->Go(make<VyAutoParam>(mapid, grid, offsetRatio, questID, 0u),
                                      on<&AutoDesState::OnNavigateArrive>(this), true);
    // The walk to an NPC below doesn't do this itself.
    VyAutoBattleManager::Instance()->Clear(false, false);
}
void AutoDesState::StartNavigate(u32 npcID, int offsetRatio, u32 questID) {
    HOT_OVERLOAD(StartNavigate, npcID, offsetRatio, questID);
    VyAutoGotoManager::Instance()->GotoVisitNPC(npcID, offsetRatio, questID, {}, {});
}
void AutoDesState::OnNavigateArrive() {
    HOT(OnNavigateArrive);
    StopState();
    const auto navigator = VyTaskMain::Instance()->NavMain();
    // Read on arrival and not at the start, as the followed quest may have changed or been cleared
    // on the way. If there is none, the SYSTEM quest is asked for instead.
    const Quest quest = navigator->m_stQuestInfo ? navigator->m_stQuestInfo
                                                 : VyTaskMain::Instance()->Data()->GetTask(emTaskType::SYSTEM);
    if (quest) navigator->Arrive(quest);
}
State AutoDesState::state() const {
    HOT(state);
    return ::State::AUTODES;
}

// ---- HangUpState ----

void HangUpState::StateAction(const Quest& quest, int offsetRatio) {
    HOT(StateAction, quest, offsetRatio);
    StateBase::StateAction(quest, offsetRatio);
    // For other targets, or without a quest, the state becomes current but no fight is started.
    if (quest && quest->TargetEvent()->m_enTarget == TaskTargrType::KILLMONSTER)
        VyAutoBattleManager::Instance()->SetAutoBattleState(emAutoBattleType::emTask);
}
State HangUpState::state() const {
    HOT(state);
    return ::State::HANGUP;
}

// ---- TaskStateHander ----

void TaskStateHander::construct() {
    HOT(construct);
    Reset();
}
// Makes the state when it is first asked for. Later calls return the same object, so what a state
// keeps in its fields, such as DialogState's m_npcID, lasts from one use to the next.
template<class T> static Ref<T> made(Ref<T>& state) {
    if (!state) state = make<T>();
    return state;
}
Ref<NoneState> TaskStateHander::GetNoneState() {
    HOT(GetNoneState);
    return made(m_NoneState);
}
Ref<AutoDesState> TaskStateHander::GetAutoDesState() {
    HOT(GetAutoDesState);
    return made(m_AutoDesState);
}
Ref<DialogState> TaskStateHander::GetDialogState() {
    HOT(GetDialogState);
    return made(m_DialogState);
}
Ref<HangUpState> TaskStateHander::GetHangUpState() {
    HOT(GetHangUpState);
    return made(m_HangUpState);
}
void TaskStateHander::SetState(const Ref<StateBase>& state) {
    HOT(SetState, state);
    m_State = state;
}
Ref<StateBase> TaskStateHander::GetStateInstance() const {
    HOT(GetStateInstance);
    return m_State;
}
bool TaskStateHander::IsAutoDes() const {
    HOT(IsAutoDes);
    // Null counts as not walking, since SetState doesn't refuse it.
    return m_State && m_State->GetState() == State::AUTODES;
}
bool TaskStateHander::StopState() {
    HOT(StopState);
    // NoneState never reads the quest, so null will do. The result is true even if nothing was
    // going on.
    GetNoneState()->StateAction(nullptr, 0);
    return true;
}
void TaskStateHander::Reset() {
    HOT(Reset);
    // Set directly and not through StateAction, which looks this object up in VyTaskMain. While
    // construct runs, it may not be found there yet.
    SetState(GetNoneState());
}
