// Quests that the client builds by itself.
#pragma once
#include "client/foundation/base_data.hpp"

class VydailyTaskData : public VyBaseData {
    CLASS(VydailyTaskData, VyBaseData);

public:
    VyDataType dataType() const override;
    /// To be called when the player has a new level.
    void refreshDailyTask();
};
