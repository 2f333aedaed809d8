/*
 * Translates integer settings into walking and stick modes, where 0 picks the first mode and any
 * other number the second.
 */
#include "player_control_setting.hpp"
#include "client/ui/base/ugui_tools.hpp"

DESCRIBE(VyPlayerControlSetting) {}
void VyPlayerControlSetting::SetClickMoveMode(int value) {
    HOT(SetClickMoveMode, value);
    clickMoveMode = value ? emClickMoveMode::PathFind : emClickMoveMode::Step;
}
void VyPlayerControlSetting::SetJoyStickMode(int value) {
    HOT(SetJoyStickMode, value);
    // The stick mode isn't stored here, so without a VyUGUITools instance it is dropped.
    if (const auto tools = VyUGUITools::Instance())
        tools->setJoystickMode(value ? emJoyStickMode::Multi : emJoyStickMode::Single);
}
