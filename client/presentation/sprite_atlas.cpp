/*
 * Keeps sprites in one dictionary by name, and answers from it. The texture isn't stored by
 * itself: GetTexture finds it through the sprites, and BytesThisAtlas measures what GetTexture
 * found.
 */
#include "sprite_atlas.hpp"

DESCRIBE(VySpriteAtlas) { READONLY(BytesThisAtlas, BytesThisAtlas); }

void VySpriteAtlas::AddSprite(const std::string& name, const Ref<Sprite>& sprite) {
    HOT(AddSprite, name, sprite);
    sprites_.set(name, sprite);
}
Ref<Sprite> VySpriteAtlas::GetSprite(const std::string& name) const {
    HOT(GetSprite, name);
    const Ref<Sprite> sprite = sprites_.get(name);
    // A name that was added with a null sprite ends here, too.
    if (!sprite) logOnce("there is no sprite " + name);
    return sprite;
}
VySpriteAtlas::Sprites VySpriteAtlas::GetSprites() const {
    HOT(GetSprites);
    return sprites_;
}
Ref<Texture> VySpriteAtlas::GetTexture() const {
    HOT(GetTexture);
    // Null entries are passed over; the first real sprite decides.
    for (const auto& [name, sprite] : sprites_)
        if (sprite) return sprite->texture;
    return nullptr;
}
int VySpriteAtlas::BytesThisAtlas() const {
    HOT(BytesThisAtlas);
    const Ref<Texture> texture = GetTexture();
    // Counts one for each pixel: 1024 by 512 gives 524288.
    return texture ? texture->width() * texture->height() : 0;
}
