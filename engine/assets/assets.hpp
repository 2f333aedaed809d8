// What bundles hold, ready for use. An asset lives as long as somebody refers to it, also without its bundle.
// Scene templates are SceneObjects that sleep until they are cloned; settings are objects of their own classes.
#pragma once
#include "engine/scene/vector.hpp"
#include "picture.hpp"

/// A file as it is: text, a script, a table, or what its subclass says.
class DataAsset : public Object {
    CLASS(DataAsset, Object);

public:
    FIELD(std::string, bytes);
};
class FontAsset : public DataAsset {
    CLASS(FontAsset, DataAsset);
};
class SoundAsset : public DataAsset {
    CLASS(SoundAsset, DataAsset);
};

class PictureAsset : public Object {
    CLASS(PictureAsset, Object);

public:
    int width() const { return picture.width; }
    int height() const { return picture.height; }
    Picture picture;
};

/// A part of a picture.
struct SpriteArea {
    STRUCT(SpriteArea);
    FIELD(float, x) = 0;  // in pixels from the picture's upper left corner
    FIELD(float, y) = 0;
    FIELD(float, width) = 0;
    FIELD(float, height) = 0;
    FIELD(Vector2, pivot);  // in pixels from the area's lower left corner
    // The parts that keep their size when the sprite is stretched, in pixels.
    FIELD(float, borderLeft) = 0;
    FIELD(float, borderRight) = 0;
    FIELD(float, borderTop) = 0;
    FIELD(float, borderBottom) = 0;
};

/// Sprites by name, all in one picture.
class SpriteSheet : public Object {
    CLASS(SpriteSheet, Object);

public:
    using Areas = Dict<std::string, SpriteArea>;
    FIELD(Ref<PictureAsset>, picture);
    FIELD(Areas, sprites);
};
