/*
 * Keeps the sprites of one look by frame index and fills them in as their atlases arrive. Loader
 * only registers with the atlases when every sprite is there, and otherwise goes through
 * OnLoadRes, whose callback writes into sp. GetSprite and GetSpriteLayer read from that, and the
 * collect of an atlas calls Dispose when the atlas goes.
 */
#include "anim_frame_info.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/world/actors/animation/feature_res_manager.hpp"
#include "engine/core/text.hpp"

DESCRIBE(VyAnimFrameInfo) {
    READONLY(Length, Length);
    READONLY(LayerValue, LayerValue);
}

int VyAnimFrameInfo::Length() const {
    HOT(Length);
    return frames.size();
}
Ref<Sprite> VyAnimFrameInfo::GetSprite(int i) const {
    HOT(GetSprite, i);
    return sp && i >= 0 && i < sp->size() ? (*sp)[i] : nullptr;
}
int VyAnimFrameInfo::GetSpriteLayer(int i) {
    HOT(GetSpriteLayer, i);
    const auto ranks = sp ? LayerValue() : std::nullopt;
    return ranks && i >= 0 && i < ranks->size() ? (*ranks)[i] : -1;
}
std::optional<List<int>> VyAnimFrameInfo::LayerValue() {
    HOT(LayerValue);
    // The text is parsed once; later calls return the stored list. An empty layer leaves it
    // without a value, which GetSpriteLayer turns into -1.
    if (isGetDo || layer.empty()) return layerValue;
    isGetDo = true;
    layerValue = List<int>();
    layerValue->resize(Length());
    for (const auto piece : split(layer, ';')) {
        const auto pair = split(piece, ':');
        int frame, rank;
        // With 4 frames, "3:1;5:2" puts rank 1 at index 3 and drops the second piece, since 5 is
        // out of range. Malformed pieces are skipped too.
        if (pair.size() == 2 && parseText(pair[0], frame) && parseText(pair[1], rank) && frame >= 0 && frame < Length())
            (*layerValue)[frame] = rank;
    }
    return layerValue;
}

void VyAnimFrameInfo::Loader(const std::string& strFeatureID, emMapObjType actorType, LoadOptions options,
                             bool needDisposeRes) {
    HOT(Loader, strFeatureID, actorType, options, needDisposeRes);
    // One of its atlases may have gone with the last map while another one was loading.
    const bool isWhole = sp && sp->indexOf(nullptr) < 0;
    if (!isWhole) return OnLoadRes(strFeatureID, actorType, options, needDisposeRes);
    // Each atlas must know this user, since its Dispose resets only the infos on its list.
    for (const std::string& name : atlas) VyActorFeatureResManager::OnUse(name, this);
}
void VyAnimFrameInfo::OnLoadRes(const std::string& strFeatureID, emMapObjType actorType, LoadOptions options,
                                bool needDisposeRes) {
    HOT(OnLoadRes, strFeatureID, actorType, options, needDisposeRes);
    for (const std::string& name : atlas) {
        // The frames may come from several atlases, and the actor may be gone when the last of them arrives.
        const auto fill = [self = Ref(this)](const Ref<VySpriteAtlas>& sprites) {
            if (!sprites) return;
            auto& all = self->sp;
            if (!all) all = List<Ref<Sprite>>(), all->resize(self->Length());
            // Only sprites that were found are written, so an atlas without a frame doesn't wipe
            // what another one supplied.
            for (int i = 0; i < self->Length(); ++i)
                if (const auto sprite = sprites->GetSprite(self->frames[i])) (*all)[i] = sprite;
        };
        VyActorFeatureResManager::OnGet(name, strFeatureID, actorType, this, needDisposeRes,
                                        options | LoadOptions::Sprites, fill);
    }
}
void VyAnimFrameInfo::Dispose() {
    HOT(Dispose);
    // Drops the sprites of all atlases at once; the next Loader then finds sp empty and loads
    // again.
    sp.reset();
}
