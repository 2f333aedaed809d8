// The shape of a character's shadow.
#pragma once
#include "engine/render/renderer.hpp"

class VyShadowMaterialParam : public Component {
    CLASS(VyShadowMaterialParam, Component);

public:
    void Use();
    Ref<PropertyBlock> matPropertyBlock();
    void enabled() override;  // its figure forgets the shape each time it goes back to its pool

    FIELD(bool, isUse);
    FIELD(float, shadowScaleX) = 1;
    FIELD(float, shadowScaleY) = 0.6f;
    FIELD(float, shadowOffsetX);
    FIELD(float, shadowOffsetY);
    FIELD(float, shadowSkewX) = 0.6f;
    FIELD(float, shadowSkewY);
    FIELD(float, shadowAlpha) = 0.5f;

private:
    Ref<PropertyBlock> block_;
};
