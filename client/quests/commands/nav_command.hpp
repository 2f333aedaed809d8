// What commands have in common that lead to a quest's target, or do what is to be done there.
#pragma once
#include "client/protocol/messages/records/quest.hpp"
#include "client/quests/runtime/task_state_hander.hpp"
#include "client/quests/task_info.hpp"

class ICommand : public Object {
    CLASS(ICommand, Object);

public:
    using Quest = Ref<msg::stQuestInfo>;
    virtual void Execute(const Quest& quest) = 0;
    virtual TaskTargrType CommandType() const = 0;
};

/// Enters itself among the commands that lead somewhere, instead of another one of its type.
class NavCommand : public ICommand {
    CLASS(NavCommand, ICommand);

public:
    void construct();
    void SetState(const Quest& quest, int offsetRatio);
    void SetState(u32 questID, u32 npcID, int offsetRatio);
    Ref<AutoDesState> NowState();

private:
    FIELD(Ref<AutoDesState>, m_AutoDesState);
};

class ArriveCommand : public ICommand {
    CLASS(ArriveCommand, ICommand);

public:
    void construct();
    virtual Ref<StateBase> NowState();  // talking
    void SetState(const Quest& quest, int offsetRatio);
};

class NavCommandHander : public Object {
    CLASS(NavCommandHander, Object);

public:
    void Execute(const Ref<msg::stQuestInfo>& quest);
    using Commands = Dict<TaskTargrType, Ref<NavCommand>>;
    FIELD(Commands, m_dicCommand);
};
class ArriveCommandHander : public Object {
    CLASS(ArriveCommandHander, Object);

public:
    void Execute(const Ref<msg::stQuestInfo>& quest);
    using Commands = Dict<TaskTargrType, Ref<ArriveCommand>>;
    FIELD(Commands, m_dicCommand);
};
