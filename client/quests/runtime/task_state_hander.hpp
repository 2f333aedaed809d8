// What the client does for the quest that it follows: nothing, walk, fight or talk.
#pragma once
#include "client/protocol/messages/records/quest.hpp"
#include "client/world/map/grid_index.hpp"

class NpcVisit;
class TaskStateHander;

ENUM(State, int, NONE, AUTODES, HANGUP, DIALOG)

class StateBase : public Object {
    CLASS(StateBase, Object);

public:
    using Quest = Ref<msg::stQuestInfo>;
    virtual void StateAction(const Quest& quest, int offsetRatio);  // begins it
    virtual void StopState();
    virtual ::State state() const = 0;
    ::State GetState() const;
    Ref<TaskStateHander> StateHander() const;
};

class NoneState : public StateBase {
    CLASS(NoneState, StateBase);

public:
    void StateAction(const Quest& quest, int offsetRatio) override;  // ends what goes on
    ::State state() const override;
};

/// On the way to where the quest goes on.
class AutoDesState : public StateBase {
    CLASS(AutoDesState, StateBase);

public:
    void StateAction(const Quest& quest, int offsetRatio) override;
    void StateAction(u32 npcID, int offsetRatio, u32 questID);  // to an NPC; not a state of its own
    void StartNavigate(u32 questID, u32 mapid, GridIndex grid, int offsetRatio);
    void StartNavigate(u32 npcID, int offsetRatio, u32 questID);
    void OnNavigateArrive();
    ::State state() const override;
};

class HangUpState : public StateBase {
    CLASS(HangUpState, StateBase);

public:
    void StateAction(const Quest& quest, int offsetRatio) override;
    ::State state() const override;
};

/// Also opens what an NPC has to offer (dialog_state.cpp).
class DialogState : public StateBase {
    CLASS(DialogState, StateBase);

public:
    void StopState() override;
    ::State state() const override;
    /// Hands an NPC's menu to the scripts, which may hand it on to the next one.
    void StartDialog(const Ref<Record>& dialog);
    void StartNormalDialog(const Ref<msg::stQuestDialog>& dialog);
    void DoFunc(int iNpcID, const Ref<NpcVisit>& visit);
    void StartFilmeDialog(const Ref<msg::stQuestFilmDialogugData>& dialog);
    FIELD(int, m_npcID);  // visited last

private:
    bool isOpen(int npcID, const std::string& dialog) const;
    void begin(int npcID);
};

class TaskStateHander : public Object {
    CLASS(TaskStateHander, Object);

public:
    void construct();
    Ref<NoneState> GetNoneState();
    Ref<AutoDesState> GetAutoDesState();
    Ref<DialogState> GetDialogState();
    Ref<HangUpState> GetHangUpState();
    void SetState(const Ref<StateBase>& state);
    Ref<StateBase> GetStateInstance() const;
    bool IsAutoDes() const;
    bool StopState();
    void Reset();  // stops nothing

private:
    FIELD(Ref<NoneState>, m_NoneState);
    FIELD(Ref<AutoDesState>, m_AutoDesState);
    FIELD(Ref<DialogState>, m_DialogState);
    FIELD(Ref<HangUpState>, m_HangUpState);
    FIELD(Ref<StateBase>, m_State);
};
