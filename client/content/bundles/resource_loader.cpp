#include "resource_loader.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/text/font.hpp"

DESCRIBE(ResourceLoader) {
    METHODS(Get, LoadResource, UnloadRes, UnloadResInternal, FreeMemory, AddLowMemoryListerner,
            RemoveLowMemoryListerner, GetFont, InitLoad, InitFont, PreLoadMaterialAndShader, created);
}
DESCRIBE_ALL(LoadedRes)

// ---- ResourceLoader ----

static Ref<LoadedRes> loaded(const Ref<Object>& asset, LoadOptions options) {
    if (!asset) return nullptr;
    const auto res = make<LoadedRes>();
    res->obj = asset;
    res->options = options;
    if (const auto sheet = asset.as<SpriteSheet>()) {
        res->sprites = make<VySpriteAtlas>();
        for (const auto& [name, sprite] : sheet->sprites) res->sprites->AddSprite(name, sprite);
    }
    return res;
}

Ref<ResourceLoader> ResourceLoader::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void ResourceLoader::LoadResource(const std::string& abName, const std::string& resName, const OnLoaded& callBack,
                                  LoadOptions options, const Value& userData) {
    HOT(LoadResource, abName, resName, callBack, options, userData);
    const Ref<Bundle> bundle = Bundle::find(lowerCase(abName));
    if (!bundle) {
        logOnce("ResourceLoader::LoadResource knows only open bundles yet, not " + abName);
        if (callBack) callBack(nullptr, userData);
        return;
    }
    bundle->loadLater(resName, [callBack, options, userData](const Ref<Object>& asset) {
        if (callBack) callBack(loaded(asset, options), userData);
    });
}
void ResourceLoader::UnloadRes(const std::string& abName, const std::string& resName) {
    HOT(UnloadRes, abName, resName);
    logOnce("ResourceLoader::UnloadRes isn't built yet");
}
void ResourceLoader::UnloadResInternal(const std::string& abName, const std::string& resName) {
    HOT(UnloadResInternal, abName, resName);
    logOnce("ResourceLoader::UnloadResInternal isn't built yet");
}
void ResourceLoader::FreeMemory() {
    HOT(FreeMemory);
    logOnce("ResourceLoader::FreeMemory isn't built yet");
}
void ResourceLoader::AddLowMemoryListerner(const Callback<void()>& callBack) {
    HOT(AddLowMemoryListerner, callBack);
    lowMemoryCallBack.addOnce(callBack);
}
void ResourceLoader::RemoveLowMemoryListerner(const Callback<void()>& callBack) {
    HOT(RemoveLowMemoryListerner, callBack);
    lowMemoryCallBack.remove(callBack);
}
Ref<Font> ResourceLoader::GetFont(const std::string& fontName) {
    HOT(GetFont, fontName);
    return dicFont.get(fontName);
}
void ResourceLoader::InitLoad() {
    HOT(InitLoad);
    InitFont();
    PreLoadMaterialAndShader();
}
void ResourceLoader::InitFont() {
    HOT(InitFont);
    for (const std::string& name : fontNames) dicFont.set(name, defaultFont());
}
void ResourceLoader::PreLoadMaterialAndShader() { HOT(PreLoadMaterialAndShader); }
void ResourceLoader::created() {
    HOT(created);
    instance_ = this;
}
