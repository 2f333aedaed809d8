/*
 * Builds a sprite from a texture that must already have its size: 200 by 100 pixels give the pivot
 * 100, 50.
 */
#include "sprite.hpp"

DESCRIBE(Sprite) {
    CONSTANTS(pixelsPerUnit);
    METHODS(whole);
}

Ref<Sprite> Sprite::whole(const Ref<Texture>& texture) {
    const auto sprite = make<Sprite>();
    sprite->texture = texture;
    sprite->width = static_cast<float>(texture->width());
    sprite->height = static_cast<float>(texture->height());
    sprite->pivot = Vector2(sprite->width, sprite->height) * 0.5f;
    return sprite;
}
