// Quests that the client builds by itself.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/protocol/messages/game_values.hpp"

class VydailyTaskData : public VyBaseData {
    CLASS(VydailyTaskData, VyBaseData);

public:
    INNER_ENUM(NotifyType, int, emRefreshDailyTask, emChumoTaskState);
    VyDataType dataType() const override;
    /// To be called when the player has a new level.
    void refreshDailyTask();

    /// The mark of the NPC who gives the quests of the ring.
    NpcState chumoNPCState() const;
    void setChumoNPCState(NpcState state);

    FIELD(int, isQuickChumo);    // not 0: the quests of the ring go on without a pause
    FIELD(int, isQuickWakuang);  // the same in the mine

private:
    FIELD(NpcState, _chumoNPCState) = NpcState::ONETASKNOT;
};
