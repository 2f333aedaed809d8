// What applies to everything below an object on a canvas.
#pragma once
#include "engine/scene/component.hpp"

/// Fades a part of a canvas, or keeps players from using it.
class CanvasGroup : public Component {
    CLASS(CanvasGroup, Component);

public:
    FIELD(float, alpha) = 1;
    FIELD(bool, blocksRaycasts) = true;  // false: pointers reach what is behind it
    FIELD(bool, interactable) = true;    // false: its controls don't react, but still hide what is behind them
};

/// Shows what is below its object only inside the object's rectangle.
class RectMask : public Component {
    CLASS(RectMask, Component);
};
