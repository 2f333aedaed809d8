// The atlases that tiles take their pictures from. When they grow too large, those that no tile shows go.
#pragma once
#include <deque>
#include "client/world/map/tiles/map_tile_data.hpp"
#include "engine/render/sprite.hpp"

class VySpriteAtlas;

class TextureCollet : public Object {
    CLASS(TextureCollet, Object);

public:
    using OnSprite = Callback<void(Ref<Sprite>)>;  // none when the picture is missing
    /// Begins to load the atlas.
    void construct(const std::string& bundle, const std::string& atlasName);
    static void Load(const Ref<MapTileObject>& tile, const OnSprite& callback);
    void Loader(const std::string& spriteName, const OnSprite& callback);
    void DoCb();
    static void MemoryCheck();
    static void Dispose();  // drops all atlases that no tile shows
    void OnDispose();
    static void OnSample();  // keeps the atlases that are there now for ever

    using Entries = Dict<std::string, Ref<TextureCollet>>;
    static Entries GetTextureColletCache();
    static inline i64 MemoryTotal = 0;  // pixels

    FIELD(std::string, bundleName);
    FIELD(std::string, t2dName);
    FIELD(bool, isloadFinish);
    FIELD(Ref<VySpriteAtlas>, atlas);
    FIELD(i64, memeroy);
    FIELD(int, t2dHash);
    FIELD(bool, isSampled);

private:
    static inline Entries m_TextureColletCache;  // by bundle
    std::deque<std::pair<std::string, OnSprite>> m_CbCache;
};
