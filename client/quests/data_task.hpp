// News of the quests, for whoever shows them.
#pragma once
#include "client/foundation/base_data.hpp"

class DataTask : public VyBaseData {
    CLASS(DataTask, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(EChangeType, int,
        RefrshStar, CreateNewTask, FinishTask, UpdateTask, RefreshLeftCount, NPCVisit, overPlusCount, openChoosePanel);
    // clang-format on
    VyDataType dataType() const override;
};
