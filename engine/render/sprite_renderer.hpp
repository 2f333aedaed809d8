// Shows a sprite in the world.
#pragma once
#include "renderer.hpp"
#include "sprite.hpp"

class SpriteRenderer : public Renderer {
    CLASS(SpriteRenderer, Renderer);

public:
    FIELD(Ref<Sprite>, sprite);
    FIELD(Color, color);
    FIELD(bool, flipX);  // mirrored about its pivot
    FIELD(bool, flipY);
    /// Stretched to `size`, all but the sprite's borders.
    FIELD(bool, sliced);
    FIELD(Vector2, size);  // in units, before its object's scale

    void shape(DrawList& list) override;
};
