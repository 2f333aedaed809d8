// What the guide of newcomers listens to.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/foundation/timer.hpp"

class VyGuideDataEvent : public VyBaseData {
    CLASS(VyGuideDataEvent, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(DataNotifyType, int,
        NULL_, LevelChange, ShowDlg, ShowTab, TaskGet, TaskComplete, GuideComplete, PlayerIconClick, PlayerNoControl,
        HeroNoControl, Time, MapChange);
    INNER_ENUM(NotifyType, int, NULL_, RefreshData);
    // clang-format on
    VyDataType dataType() const override;
    void InitData() override;

private:
    Ref<Timer> recordTimer;  // says each second that time has passed
};
