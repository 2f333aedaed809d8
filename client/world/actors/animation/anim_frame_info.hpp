// The pictures of one look in one animation, shared by all who wear it.
#pragma once
#include "client/content/bundles/load_options.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "engine/render/sprite.hpp"

class VyAnimFrameInfo : public Object {
    CLASS(VyAnimFrameInfo, Object);

public:
    int Length() const;
    Ref<Sprite> GetSprite(int i) const;  // none until it has come
    int GetSpriteLayer(int i);           // how far back it is drawn; -1 when nothing is said
    std::optional<List<int>> LayerValue();
    void Loader(const std::string& strFeatureID, emMapObjType actorType, LoadOptions options, bool needDisposeRes);
    void OnLoadRes(const std::string& strFeatureID, emMapObjType actorType, LoadOptions options, bool needDisposeRes);
    void Dispose();

    FIELD(List<std::string>, atlas);   // bundle, "+", name
    FIELD(List<std::string>, frames);  // sprites, in playing order
    FIELD(bool, flipX);
    FIELD(std::string, layer);  // "frame:rank;frame:rank"

private:
    std::optional<List<Ref<Sprite>>> sp;
    std::optional<List<int>> layerValue;
    bool isGetDo = false;  // `layer` was read
};
