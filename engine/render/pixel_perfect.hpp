// Sizes the view of the camera beside it so that a sprite's pixel covers a whole number of the screen's.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/scene/vector.hpp"

class PixelPerfect : public Component {
    CLASS(PixelPerfect, Component);

public:
    /// In the sprites' pixels: they are enlarged as often as the screen has room for this. None: not at all.
    FIELD(Vector2, referenceSize);

    void lateUpdate() override;
};
