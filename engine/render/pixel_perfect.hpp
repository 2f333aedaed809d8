// Sizes the view of the camera beside it so that a sprite's pixel covers a whole number of the screen's.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/scene/vector.hpp"

class PixelPerfect : public Component {
    CLASS(PixelPerfect, Component);

public:
    /// A view's size in the sprites' pixels: they are enlarged as often as it fits into the screen. None: not at all.
    FIELD(Vector2, referenceSize);

    void lateUpdate() override;
};
