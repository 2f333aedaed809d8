// Covers the whole screen, whatever its shape.
#pragma once
#include "engine/scene/component.hpp"

class UIMaskLayer : public Component {
    CLASS(UIMaskLayer, Component);

public:
    void started() override;
};
