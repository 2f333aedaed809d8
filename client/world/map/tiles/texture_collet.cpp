/*
 * Loads the atlases that map tiles are cut from and shares each among all who ask for its bundle.
 * Load() finds or makes the entry, and making it starts the loading. Requests wait in the entry
 * until that ends, and DoCb() then answers them in order. The sizes add up in MemoryTotal; once
 * this reaches the device's budget, Dispose() drops finished atlases that no tile shows and that
 * aren't marked as sampled.
 */
#include "texture_collet.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/player/user_info.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/world/map/tiles/map_tile_mgr.hpp"

DESCRIBE(TextureCollet) { STATICS(MemoryTotal); }

/// How many pixels this device has room for.
static i64 budget() {
    // Worked out on the first call and then kept.
    static const i64 pixels = [] {
        const i64 megabytes = UserInfo::Instance()->systemMemorySize;
        // A device with 3000 MB falls into the middle step: 150 * 1024 * 1024 = 157,286,400.
        return (megabytes <= 2048 ? 100 : megabytes <= 4096 ? 150 : 200) * i64{1024} * 1024;
    }();
    return pixels;
}

void TextureCollet::construct(const std::string& bundle, const std::string& atlasName) {
    HOT(construct, bundle, atlasName);
    bundleName = bundle;
    t2dName = atlasName;
    using enum LoadOptions;
    // The callback holds a reference to the entry, which therefore lives until its loading has
    // ended.
    ResourceLoader::Get()->LoadResource(
        bundle, atlasName,
        [self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            // Set after a failure too: the waiting requests are then answered with null, and
            // Load() can tell a failed entry from one that is still loading.
            self->isloadFinish = true;
            if (res && res->sprites) {
                self->atlas = res->sprites;
                self->memeroy = self->atlas->BytesThisAtlas();
                MemoryTotal += self->memeroy;
                if (const auto texture = self->atlas->GetTexture()) self->t2dHash = texture->id();
            }
            self->DoCb();  // first, so that MemoryCheck() knows that tiles show it
            MemoryCheck();
        },
        AllSprites | LowPriority | DontAutoUnload | DontCache);
}

void TextureCollet::Load(const Ref<MapTileObject>& tile, const OnSprite& callback) {
    HOT_STATIC(Load, tile, callback);
    if (tile->abName.empty()) return;
    Ref<TextureCollet> entry = m_TextureColletCache.get(tile->abName);
    const bool hasFailed = entry && entry->isloadFinish && !entry->atlas;  // it may be there by now
    // An entry that is still loading is shared, while a failed one gives way to a new one, which
    // starts another attempt.
    if (!entry || hasFailed)
        m_TextureColletCache.set(tile->abName, entry = make<TextureCollet>(tile->abName, tile->t2dName));
    entry->Loader(tile->sprite, callback);
}
void TextureCollet::Loader(const std::string& spriteName, const OnSprite& callback) {
    HOT(Loader, spriteName, callback);
    // Once loading has ended, the callback runs inside this call, so the caller has to be ready
    // for it beforehand. After a failed load it gets null.
    if (isloadFinish) callback(atlas ? atlas->GetSprite(spriteName) : nullptr);
    else m_CbCache.emplace_back(spriteName, callback);
}
void TextureCollet::DoCb() {
    HOT(DoCb);
    while (!m_CbCache.empty()) {
        // Copied out because pop_front() destroys the element, and popped before the call, so that
        // a request whose callback fails isn't tried again.
        const auto [name, callback] = m_CbCache.front();
        m_CbCache.pop_front();
        // Guarded one by one, so that an error in one callback doesn't keep the others from their
        // pictures.
        guarded("a tile's picture", [&] { callback(atlas ? atlas->GetSprite(name) : nullptr); });
    }
}

void TextureCollet::MemoryCheck() {
    HOT_STATIC(MemoryCheck);
    if (MemoryTotal >= budget()) Dispose();
}
void TextureCollet::Dispose() {
    HOT_STATIC(Dispose);
    for (const auto& [name, entry] : m_TextureColletCache) {
        const bool isKept = entry->isSampled && entry->atlas;  // an atlas that failed to load may come the next time
        // An entry that is still loading has to stay, since requests may wait in it. A failed one
        // has the hash 0, which no tile counts as using, so it goes.
        if (!entry->isloadFinish || isKept || VyMapTileMgr::IsOnUseTextureOne(entry->t2dHash)) continue;
        entry->OnDispose();
        m_TextureColletCache.remove(name);
    }
}
void TextureCollet::OnDispose() {
    HOT(OnDispose);
    isloadFinish = false;
    t2dHash = 0;
    bundleName.clear();
    t2dName.clear();
    atlas = nullptr;
    // Gives back what the loading added; the 0 that follows keeps a second call from subtracting
    // it again.
    MemoryTotal -= memeroy;
    memeroy = 0;
    m_CbCache.clear();
}
void TextureCollet::OnSample() {
    HOT_STATIC(OnSample);
    // Marks just the entries that exist now; atlases loaded later can still be dropped.
    for (const auto& [name, entry] : m_TextureColletCache) entry->isSampled = true;
}
TextureCollet::Entries TextureCollet::GetTextureColletCache() {
    HOT_STATIC(GetTextureColletCache);
    return m_TextureColletCache;
}
