// Draws up to three sprites as one picture, so that a figure with all it wears fades and changes colour as a whole.
// What it shows stands in its properties, for the layers R, G and B from front to back (here R):
//   _TexR                             the texture; a layer without one is empty
//   _UvRectTexR                       the sprite's right, bottom, left and top edge in the texture, from 0 to 1
//   _ScaleTexRX, _ScaleTexRY          its size, in parts of `size`
//   _PosOffsetTexRX, _PosOffsetTexRY  its middle, in units
//   _RShowToggle                      0 hides it
// and for all: _FlipXToggle, _FlipYToggle, _Alpha, the tints (_HitColorToggle, ...) and, with a material whose number
// "_Shadow" is 1, the shadow's _ShadowAlpha, _ShadowScaleX, _ShadowScaleY, _OffsetX, _OffsetY, _SkewX, _SkewY. What is
// said for all may also stand in the material, for properties that lack it.
#pragma once
#include "renderer.hpp"

class LayeredRenderer : public Renderer {
    CLASS(LayeredRenderer, Renderer);

public:
    FIELD(float, size) = 5.12f;  // what scale 1 means, in units

    void shape(DrawList& list) override;
};
