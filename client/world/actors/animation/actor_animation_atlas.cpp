/*
 * Fetches the sprites of one animation by name from one or more bundles. construct takes the
 * names, OnLoadRes asks for each bundle, and the answers fill sp in playing order. OnDispose drops
 * the sprites but keeps the names, so they can be loaded again.
 */
#include "actor_animation_atlas.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "engine/core/text.hpp"

DESCRIBE(VyActorAnimationAtlas) { READONLY(Length, Length); }

void VyActorAnimationAtlas::construct(const List<std::string>& atlases, const List<std::string>& sprites,
                                      bool isMirrored) {
    HOT(construct, atlases, sprites, isMirrored);
    atlasName = atlases;
    spName = sprites;
    flipX = isMirrored;
}
int VyActorAnimationAtlas::Length() const {
    HOT(Length);
    return spName.size();
}
Ref<Sprite> VyActorAnimationAtlas::GetSpRes(int i) const {
    HOT(GetSpRes, i);
    return i >= 0 && i < sp.size() ? sp[i] : nullptr;
}
void VyActorAnimationAtlas::OnLoadRes() {
    HOT(OnLoadRes);
    if (atlasName.empty()) return logError("预设有问题，请检查");
    for (const std::string& path : atlasName) {
        // The callback holds a Ref, so this object lives until the bundle has answered.
        const auto fill = [self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            if (!res || !res->sprites) return;
            // Keeps what earlier bundles have filled in; the loop then writes only the names that
            // this atlas has.
            self->sp.resize(self->Length());
            for (int i = 0; i < self->Length(); ++i)
                if (const auto sprite = res->sprites->GetSprite(self->spName[i])) self->sp[i] = sprite;
        };
        // The bundle's path is lowered but the picture's name isn't: "Role/Body" asks for
        // "role/body" and "Body". Without a slash, rfind gives npos, and npos + 1 is 0, so the
        // whole path is the name.
        ResourceLoader::Get()->LoadResource(lowerCase(path), path.substr(path.rfind('/') + 1), fill,
                                            LoadOptions::LowPriority | LoadOptions::Sprites);
    }
}
void VyActorAnimationAtlas::OnDispose() {
    HOT(OnDispose);
    sp = {};
}
