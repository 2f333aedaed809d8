// What the template of a body tells scripts about itself.
#pragma once
#include "engine/scene/component.hpp"

class VyActorTemplateData : public Component {
    CLASS(VyActorTemplateData, Component);

public:
    FIELD(bool, isUseConfig);
};
