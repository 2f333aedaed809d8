// Covers the whole screen, whatever its shape.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"

class UIMaskLayer : public Component {
    CLASS(UIMaskLayer, Component);

public:
    void started() override;
};
