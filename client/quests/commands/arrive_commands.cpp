/*
 * Carries out what a quest asks for once its target is reached, with one class for each target
 * type. CommandType() names the type, Execute() does the work, and NowState() says which state
 * belongs to it. The fighting commands share the hang-up state of VyTaskMain, the talking ones tap
 * the quest's NPC through NavMain(). Most commands end Execute() with SetState(), but those for
 * the ring, for choices and for special tasks only tap, and the one for handing in does neither.
 */
#include "arrive_commands.hpp"
#include "client/quests/task_main.hpp"

DESCRIBE(KillMonsterArrive) { READONLY(NowState, NowState); }
DESCRIBE(ItemUseArrive) {}
DESCRIBE(CaiJiArrive) {}
DESCRIBE(MiningArrive) { READONLY(NowState, NowState); }
DESCRIBE(ParalleArrive) { READONLY(NowState, NowState); }
DESCRIBE(NpcVisitArrive) {}
DESCRIBE(RecycleArrive) {}
DESCRIBE(ChuMoArrive) {}
DESCRIBE(TaskChooseArrive) {}
DESCRIBE(TaskSpecialArrive) {}
DESCRIBE(SubmitTaskArrive) {}

// Asked anew each time instead of being kept, so the commands hold no state object of their own.
// VyTaskMain and its StateHander() must exist by then.
static Ref<StateBase> fighting() {
    const auto states = VyTaskMain::Instance()->StateHander();
    return states->GetHangUpState();
}

// ---- Fighting ----

void KillMonsterArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    SetState(quest, 0);
}
Ref<StateBase> KillMonsterArrive::NowState() {
    HOT(NowState);
    return fighting();
}
TaskTargrType KillMonsterArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::KILLMONSTER;
}
TaskTargrType ItemUseArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::ITEMUSE;
}
void CaiJiArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // Gathering differs from killing only in this message; the state comes from the base class.
    VyTaskMain::Instance()->Data()->SendCollectionCount(quest);
    SetState(quest, 0);
}
TaskTargrType CaiJiArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::CAIJI;
}
void MiningArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    SetState(quest, 0);
}
Ref<StateBase> MiningArrive::NowState() {
    HOT(NowState);
    return fighting();
}
TaskTargrType MiningArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::MINING;
}
void ParalleArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // Kept before SetState(), so that NowState() already judges by this quest and not by the one
    // before.
    m_stQuestInfo = quest;
    SetState(quest, 0);
}
Ref<StateBase> ParalleArrive::NowState() {
    HOT(NowState);
    // The quest's state is read at each call, so the change from fighting to talking needs no
    // second Execute(). Before the first Execute() there is no quest, and the answer is fighting.
    const bool isDone = m_stQuestInfo && m_stQuestInfo->nState() == emTaskState::QUESTCOMPLETED;
    return isDone ? ArriveCommand::NowState() : fighting();
}
TaskTargrType ParalleArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::PARALLEL;
}

// ---- Talking ----

void NpcVisitArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // In QUESTNO no NPC is tapped, yet the state is set all the same.
    if (quest->nState() != emTaskState::QUESTNO) VyTaskMain::Instance()->NavMain()->TapNpcOf(quest);
    SetState(quest, 0);
}
TaskTargrType NpcVisitArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::NPCVISIT;
}
TaskTargrType RecycleArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::RECYCLE;
}
void ChuMoArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // Taps whatever state the quest is in, unlike NpcVisitArrive, and leaves the current state
    // alone.
    VyTaskMain::Instance()->NavMain()->TapNpcOf(quest);
}
TaskTargrType ChuMoArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::CHUMOTASK;
}
void TaskChooseArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    VyTaskMain::Instance()->NavMain()->TapNpcOf(quest);
}
TaskTargrType TaskChooseArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::CHOOSEPANEL;
}
void TaskSpecialArrive::Execute(const Quest& quest) {
    HOT(Execute, quest);
    VyTaskMain::Instance()->NavMain()->TapNpcOf(quest);
}
TaskTargrType TaskSpecialArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::SPECIALTASK;
}
// Deliberately without SetState() or a tap: SubmitTaskNavigate sends the request to finish such a
// quest, so arriving adds nothing.
void SubmitTaskArrive::Execute(const Quest& quest) { HOT(Execute, quest); }
TaskTargrType SubmitTaskArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::SUBMITTASK;
}
