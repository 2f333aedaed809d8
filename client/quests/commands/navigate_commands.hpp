// Commands that lead the player to a quest's target, by its type.
#pragma once
#include "client/quests/commands/nav_command.hpp"

// Sorts hunts into the mine quest, the quests of the ring and the rest, which go to the auto
// state. Derived classes inherit this choice, so a change here reaches them too.
class KillMonsterNavigate : public NavCommand {
    CLASS(KillMonsterNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;

private:
    // Both take the target's first map, or 0 if it has none.
    void toMine(const Quest& quest, u32 map);
    void toRing(const Quest& quest, u32 map);
};
// Differs from its parent in its type alone, which gives it a separate entry in the handler's
// dictionary.
class ItemUseNavigate : public KillMonsterNavigate {
    CLASS(ItemUseNavigate, KillMonsterNavigate);

public:
    TaskTargrType CommandType() const override;
};
// Follows the hunt's route as well, including the special cases for the mine and the ring.
class CaiJiNavigate : public KillMonsterNavigate {
    CLASS(CaiJiNavigate, KillMonsterNavigate);

public:
    TaskTargrType CommandType() const override;
};

// Goes to the NPC chosen from the target's list, by the auto state on the same map and by transfer
// from another. A few quests start auto battle on the spot instead.
class NpcVisitNavigate : public NavCommand {
    CLASS(NpcVisitNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
// Uses the visit's route unchanged, so its quests need an NPC list in their target too.
class RecycleNavigate : public NpcVisitNavigate {
    CLASS(RecycleNavigate, NpcVisitNavigate);

public:
    TaskTargrType CommandType() const override;
};

// Chooses by the quest's state between the mine's NPC and a flight to the target's first map.
class MiningNavigate : public NavCommand {
    CLASS(MiningNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
    void NavigateToNearMine(u32 mapid, const Quest& quest);
    // Works once for each registration: it removes itself as a listener, then runs NavMain's
    // OnSceneLoadOK.
    void OnSceneNextAllReady();
};
/// Into a map of the player's own.
class ParallelNavigate : public NavCommand {
    CLASS(ParallelNavigate, NavCommand);

public:
    // Does nothing for a completed quest, starts auto battle on a map that is already one of those
    // listed, and otherwise asks the server for entry.
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
    void NavgiteToTarget(u32 npcid);
    void OnSceneNextAllReady();
};
/// A quest that isn't taken leads nowhere.
class ReviceNavigate : public NavCommand {
    CLASS(ReviceNavigate, NavCommand);

public:
    // The base declares this pure virtual, so the empty body is needed for the class to be
    // created.
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};

// ---- Whose target is no place (dialog_commands.cpp) ----

/// Presses its way through dialogs.
class DialogNavigate : public NavCommand {
    CLASS(DialogNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
class ChuMoNavigate : public NavCommand {
    CLASS(ChuMoNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
/// Lets the player choose.
class TaskChooseNavigate : public NavCommand {
    CLASS(TaskChooseNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
/// Opens an activity's dialog, or uses a treasure map.
class TaskSpecialNavigate : public NavCommand {
    CLASS(TaskSpecialNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
class SubmitTaskNavigate : public NavCommand {
    CLASS(SubmitTaskNavigate, NavCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
