// Sprites by name.
#pragma once
#include "engine/render/sprite.hpp"

class VySpriteAtlas : public Object {
    CLASS(VySpriteAtlas, Object);

public:
    using Sprites = Dict<std::string, Ref<Sprite>>;
    void AddSprite(const std::string& name, const Ref<Sprite>& sprite);
    /// Nothing for an unknown name.
    Ref<Sprite> GetSprite(const std::string& name) const;
    Sprites GetSprites() const;
    /// The texture that the sprites share; nothing while the atlas is empty.
    Ref<Texture> GetTexture() const;
    int BytesThisAtlas() const;

private:
    FIELD(Sprites, sprites_);
};
