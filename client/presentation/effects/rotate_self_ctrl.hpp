// Keeps its object turning.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"

class RotateSelfCtrl : public Component {
    CLASS(RotateSelfCtrl, Component);

public:
    void update() override;
    FIELD(float, rotateRatio) = 1;  // degrees in each frame, clockwise
};
