// What is done for a quest where its target is, by the target's type.
#pragma once
#include "client/quests/commands/nav_command.hpp"

/// Fights.
class KillMonsterArrive : public ArriveCommand {
    CLASS(KillMonsterArrive, ArriveCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
    Ref<StateBase> NowState() override;
};
// Differs from killing in its type alone; Execute() and NowState() are inherited, so a change to
// those of KillMonsterArrive changes this, too.
class ItemUseArrive : public KillMonsterArrive {
    CLASS(ItemUseArrive, KillMonsterArrive);

public:
    TaskTargrType CommandType() const override;
};
// Fights like its base class, but reports the collection count first.
class CaiJiArrive : public KillMonsterArrive {
    CLASS(CaiJiArrive, KillMonsterArrive);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
// Behaves like KillMonsterArrive but doesn't derive from it, so changes there have to be repeated
// here if both are to stay alike.
class MiningArrive : public ArriveCommand {
    CLASS(MiningArrive, ArriveCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
    Ref<StateBase> NowState() override;
};
/// Fights until it is completed, then talks.
class ParalleArrive : public ArriveCommand {
    CLASS(ParalleArrive, ArriveCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
    Ref<StateBase> NowState() override;
    // Set by each Execute() and null before the first; NowState() reads it to choose between
    // fighting and talking.
    FIELD(Quest, m_stQuestInfo);
};

/// Talks.
class NpcVisitArrive : public ArriveCommand {
    CLASS(NpcVisitArrive, ArriveCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
// Inherits the talking, including the exception for QUESTNO, and only answers with another type.
class RecycleArrive : public NpcVisitArrive {
    CLASS(RecycleArrive, NpcVisitArrive);

public:
    TaskTargrType CommandType() const override;
};

// ---- These talk, too, but are no state ----

class ChuMoArrive : public ArriveCommand {
    // This and the next two have the same Execute(). They derive from ArriveCommand and not from
    // NpcVisitArrive, which would set a state as well.
    CLASS(ChuMoArrive, ArriveCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
class TaskChooseArrive : public ArriveCommand {
    CLASS(TaskChooseArrive, ArriveCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
class TaskSpecialArrive : public ArriveCommand {
    CLASS(TaskSpecialArrive, ArriveCommand);

public:
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
/// Nothing is left to do.
class SubmitTaskArrive : public ArriveCommand {
    CLASS(SubmitTaskArrive, ArriveCommand);

public:
    // Has to be overridden even though it does nothing but call HOT, so that arriving starts no
    // fight and no talk.
    void Execute(const Quest& quest) override;
    TaskTargrType CommandType() const override;
};
