/*
 * Registers quest commands by target type and finds them again when a quest is to be carried out.
 * A command's construct() enters it in the dictionary of the navigation or the arrival handler,
 * and that handler's Execute() picks the entry by the quest's m_enTarget. A command can then hand
 * the work to a state object through SetState().
 */
#include "nav_command.hpp"
#include "client/quests/task_main.hpp"

DESCRIBE(ICommand) {}
DESCRIBE(NavCommand) {
    OVERLOAD(SetState, const Quest&, int);
    OVERLOAD(SetState, u32, u32, int);
    READONLY(NowState, NowState);
}
DESCRIBE(ArriveCommand) { READONLY(NowState, NowState); }
DESCRIBE(NavCommandHander) {}
DESCRIBE(ArriveCommandHander) {}

void NavCommand::construct() {
    HOT(construct);
    // The key comes from the overridden CommandType(), so a derived command gets an entry of its
    // own through this inherited method.
    VyTaskMain::Instance()->NavMain()->NavComHander()->m_dicCommand.set(CommandType(), this);
}
Ref<AutoDesState> NavCommand::NowState() {
    HOT(NowState);
    // Fetched on first use and kept; ArriveCommand asks the handler on every call instead.
    if (!m_AutoDesState) m_AutoDesState = VyTaskMain::Instance()->StateHander()->GetAutoDesState();
    return m_AutoDesState;
}
void NavCommand::SetState(const Quest& quest, int offsetRatio) {
    HOT_OVERLOAD(SetState, quest, offsetRatio);
    NowState()->StateAction(quest, offsetRatio);
}
void NavCommand::SetState(u32 questID, u32 npcID, int offsetRatio) {
    HOT_OVERLOAD(SetState, questID, npcID, offsetRatio);
    // StateAction takes the NPC first and the quest last, unlike this method.
    NowState()->StateAction(npcID, offsetRatio, questID);
}

void ArriveCommand::construct() {
    HOT(construct);
    VyTaskMain::Instance()->NavMain()->ArriveComHander()->m_dicCommand.set(CommandType(), this);
}
Ref<StateBase> ArriveCommand::NowState() {
    HOT(NowState);
    return VyTaskMain::Instance()->StateHander()->GetDialogState();
}
void ArriveCommand::SetState(const Quest& quest, int offsetRatio) {
    HOT(SetState, quest, offsetRatio);
    // The ratio passed in isn't used: the dialog state gets 0.
    NowState()->StateAction(quest, 0);
}

void NavCommandHander::Execute(const Ref<msg::stQuestInfo>& quest) {
    HOT(Execute, quest);
    // A target type without a command is skipped silently.
    if (const auto command = m_dicCommand.get(quest->TargetEvent()->m_enTarget)) command->Execute(quest);
}
void ArriveCommandHander::Execute(const Ref<msg::stQuestInfo>& quest) {
    HOT(Execute, quest);
    if (const auto command = m_dicCommand.get(quest->TargetEvent()->m_enTarget)) command->Execute(quest);
}
