// A part of a texture with its size in the world.
#pragma once
#include "engine/scene/vector.hpp"
#include "texture.hpp"

class Sprite : public Object {
    CLASS(Sprite, Object);

public:
    static constexpr float pixelsPerUnit = 100;
    /// The whole texture, with its pivot in the middle.
    static Ref<Sprite> whole(const Ref<Texture>& texture);

    FIELD(std::string, name);
    FIELD(Ref<Texture>, texture);
    FIELD(float, x);  // its rectangle in the texture, in pixels from the upper left corner
    FIELD(float, y);
    FIELD(float, width);
    FIELD(float, height);
    /// The point that stands at its object's place, in pixels from the sprite's lower left corner.
    FIELD(Vector2, pivot);
    // The parts that keep their size when the sprite is stretched, in pixels.
    FIELD(float, borderLeft);
    FIELD(float, borderRight);
    FIELD(float, borderTop);
    FIELD(float, borderBottom);
};
