// How the player likes to walk.
#pragma once
#include "client/foundation/singleton.hpp"

ENUM(emClickMoveMode, int, Step, PathFind)  // towards the finger, or by a route to where it tapped

class VyPlayerControlSetting : public Singleton<VyPlayerControlSetting> {
    CLASS(VyPlayerControlSetting, Singleton<VyPlayerControlSetting>);

public:
    void SetClickMoveMode(int value);
    void SetJoyStickMode(int value);
    FIELD(emClickMoveMode, clickMoveMode) = emClickMoveMode::Step;
};
