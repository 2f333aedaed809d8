// What the guide of newcomers listens to.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/foundation/timer.hpp"

class VyGuideDataEvent : public VyBaseData {
    CLASS(VyGuideDataEvent, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(DataNotifyType, int,
        NULL_  TEXT("NULL"),
        LevelChange, ShowDlg, ShowTab, TaskGet, TaskComplete, GuideComplete, PlayerIconClick, PlayerNoControl,
        HeroNoControl, Time, MapChange);
    // clang-format on
    VyDataType dataType() const override;
    void InitData() override;

private:
    Ref<Timer> recordTimer;  // says each second that time has passed
};
