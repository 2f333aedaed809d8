// What the client does for the quest that it follows: nothing, walk, fight or talk.
#pragma once
#include "client/protocol/messages/record.hpp"

class DialogState : public Object {
    CLASS(DialogState, Object);

public:
    /// Hands an NPC's menu to the scripts.
    void StartDialog(const Ref<Record>& dialog);
};

class TaskStateHander : public Object {
    CLASS(TaskStateHander, Object);

public:
    Ref<DialogState> GetDialogState();
    bool StopState();
    void Reset();

private:
    FIELD(Ref<DialogState>, m_DialogState);
};
