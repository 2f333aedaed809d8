/*
 * Finds the first sprite with a given name in listSprite, to which TidyToList() appends everything
 * in spArra.
 */
#include "atlas.hpp"

DESCRIBE(Atlas) {}

Ref<Sprite> Atlas::GetSprite(const std::string& name) {
    HOT(GetSprite, name);
    for (const Ref<Sprite>& sprite : listSprite)
        if (sprite && sprite->name == name) return sprite;
    return nullptr;
}
void Atlas::TidyToList() {
    HOT(TidyToList);
    for (const Ref<Sprite>& sprite : spArra) listSprite.add(sprite);
}
