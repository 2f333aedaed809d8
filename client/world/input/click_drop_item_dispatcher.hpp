// Taps on items on the ground: the player walks there and picks them up.
#pragma once
#include "client/world/input/click_dispatcher_base.hpp"

class VyClickDropItemDispatcher : public VyClickDispatcherBase {
    CLASS(VyClickDropItemDispatcher, VyClickDispatcherBase);

public:
    void OnPressDownEvent(const Args& args) override;
};
