// What bundles hold, ready for use. An asset lives as long as somebody refers to it, also without its bundle.
// Pictures are Textures, fonts Fonts, sounds AudioClips, state machines AnimationControllers, scene templates are
// SceneObjects that sleep until they are cloned, settings are objects of their own classes.
#pragma once
#include "engine/render/sprite.hpp"

/// A file as it is: text, a script, a table.
class DataAsset : public Object {
    CLASS(DataAsset, Object);

public:
    FIELD(std::string, bytes);
};
/// Sprites by name, all in one texture.
class SpriteSheet : public Object {
    CLASS(SpriteSheet, Object);

public:
    using Sprites = Dict<std::string, Ref<Sprite>>;
    FIELD(Ref<Texture>, texture);
    FIELD(Sprites, sprites);
};
