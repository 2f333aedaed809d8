#include "arrive_commands.hpp"
#include "client/quests/task_main.hpp"

DESCRIBE(KillMonsterArrive) {
    METHODS(Execute, CommandType);
    READONLY(NowState, NowState);
}
DESCRIBE(ItemUseArrive) { METHODS(CommandType); }
DESCRIBE(CaiJiArrive) { METHODS(Execute, CommandType); }
DESCRIBE(MiningArrive) {
    METHODS(Execute, CommandType);
    READONLY(NowState, NowState);
}
DESCRIBE(ParalleArrive) {
    METHODS(Execute, CommandType);
    READONLY(NowState, NowState);
}
DESCRIBE(NpcVisitArrive) { METHODS(Execute, CommandType); }
DESCRIBE(RecycleArrive) { METHODS(CommandType); }
DESCRIBE(ChuMoArrive) { METHODS(Execute, CommandType); }
DESCRIBE(TaskChooseArrive) { METHODS(Execute, CommandType); }
DESCRIBE(TaskSpecialArrive) { METHODS(Execute, CommandType); }
DESCRIBE(SubmitTaskArrive) { METHODS(Execute, CommandType); }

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
    m_stQuestInfo = quest;
    SetState(quest, 0);
}
Ref<StateBase> ParalleArrive::NowState() {
    HOT(NowState);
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
void SubmitTaskArrive::Execute(const Quest& quest) { HOT(Execute, quest); }
TaskTargrType SubmitTaskArrive::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::SUBMITTASK;
}
