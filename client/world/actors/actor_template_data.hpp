// What the template of a body tells scripts about itself.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"

class VyActorTemplateData : public Component {
    CLASS(VyActorTemplateData, Component);

public:
    FIELD(bool, isUseConfig);
};
