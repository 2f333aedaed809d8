/*
 * Gets an asset in three steps: its bundle from AssetBundleMgr, the asset or sprite sheets out of
 * that bundle, then the answer to those who wait. LoadResource answers from dicRes or queues the
 * caller in dicLoadingRes, and the first caller for an asset starts GetRes, which goes on to
 * LoadResSync or LoadResAsync. Both end in ExcuteResDone and then CacheRes. Keys of dicLoadingRes
 * and failing_ are the lower-case bundle name directly followed by the asset's name, while dicRes
 * uses cacheKey with its dash. UnloadRes, FreeMemory and low memory take entries out again.
 */
#include "resource_loader.hpp"
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/device/device.hpp"
#include "engine/scene/scene_object.hpp"
#include "engine/scene/schedule.hpp"
#include "engine/text/font.hpp"

DESCRIBE(ResourceLoader) {}
DESCRIBE_ALL(LoadedRes)

Ref<ResourceLoader> ResourceLoader::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void ResourceLoader::created() {
    HOT(created);
    instance_ = this;
    theDevice().lowMemory.addOnce(on<&ResourceLoader::LowMemoryCallBack>(this));
    object()->keepAcrossScenes();
}
void ResourceLoader::destroyed() {
    HOT(destroyed);
    theDevice().lowMemory.remove(on<&ResourceLoader::LowMemoryCallBack>(this));
}

// ---- Loading ----

static std::string cacheKey(const std::string& abName, const std::string& resName) { return abName + "-" + resName; }

void ResourceLoader::LoadResource(const std::string& abName, const std::string& resName, const OnLoaded& callBack,
                                  LoadOptions options, const Value& userData) {
    HOT(LoadResource, abName, resName, callBack, options, userData);
    const std::string bundle = lowerCase(abName);
    if (const Ref<LoadedRes> cached = GetCachedRes(bundle, resName)) {
        // The count goes up for answers from the cache, not for waiters of a load, whose result
        // CacheRes stores with the count it was made with.
        ++cached->refCount;
        cached->options = cached->options | options;
        if (callBack) callBack(cached, userData);
        return;
    }
    if (failing_.contains(bundle + resName)) {  // tried in the next frame, or this would go round for ever
        theSchedule().afterReal(0, this, [=, this] { LoadResource(bundle, resName, callBack, options, userData); });
        return;
    }
    auto& waiters = dicLoadingRes[bundle + resName];
    waiters.push_back({callBack, userData});
    // With a second request for the same asset the size is 2, so that one just waits. GetRes may
    // answer before it returns and erase this entry, so waiters must not be used after it.
    if (waiters.size() == 1) GetRes(bundle, resName, options);
}
Ref<LoadedRes> ResourceLoader::GetCachedRes(const std::string& abName, const std::string& resName) {
    HOT(GetCachedRes, abName, resName);
    return dicRes.get(cacheKey(abName, resName));
}
void ResourceLoader::GetRes(const std::string& abName, const std::string& resName, LoadOptions options) {
    HOT(GetRes, abName, resName, options);
    const auto manager = AssetBundleMgr::Get();
    if (!manager) return ExcuteResDone(abName + resName, nullptr);
    manager->GetBundle(
        abName,
        [=, self = Ref(this)](const Ref<LoadedAssetBundle>& loaded) {
            const Ref<Bundle> bundle = loaded ? loaded->assetBundle : nullptr;
            if (!bundle) {
                if (!UpdateMgr::isContentToCome()) logOnce("can't open " + abName + ", which should have " + resName);
                self->ExcuteResDone(abName + resName, nullptr);
            } else if (has(options, LoadOptions::LowPriority)) {
                self->LoadResAsync(bundle, abName, resName, options);
            } else {
                self->LoadResSync(bundle, abName, resName, options);
            }
        },
        options);
}

/// What has to be loaded for a request.
static std::vector<std::string> assetsFor(const Bundle& bundle, const std::string& resName, LoadOptions options) {
    // Sprites wins over AllSprites: with both set just resName is loaded. With AllSprites alone,
    // files a.atlas.json and b.png give a.atlas.json, and a bundle without atlases gives an empty
    // list.
    if (has(options, LoadOptions::Sprites) || !has(options, LoadOptions::AllSprites)) return {resName};
    std::vector<std::string> sheets;
    for (const std::string& file : bundle.files())
        if (file.ends_with(".atlas.json")) sheets.push_back(file);
    return sheets;
}
/// Nothing when the asset that was asked for is missing.
static Ref<LoadedRes> resOf(const std::vector<Ref<Object>>& assets, LoadOptions options) {
    const bool all = has(options, LoadOptions::AllSprites), some = has(options, LoadOptions::Sprites);
    // The list can be empty for AllSprites alone, where this test stops before it reads assets[0];
    // the answer is then an atlas without sprites, not a failure.
    if ((some || !all) && !assets[0]) return nullptr;
    const auto res = make<LoadedRes>();
    res->options = options;
    if (!some && !all) {
        res->obj = assets[0];
        return res;
    }
    res->sprites = make<VySpriteAtlas>();
    for (const Ref<Object>& asset : assets)
        if (const auto sheet = asset.as<SpriteSheet>())
            for (const auto& [name, sprite] : sheet->sprites) res->sprites->AddSprite(name, sprite);
    return res;
}

void ResourceLoader::LoadResSync(const Ref<Bundle>& bundle, const std::string& abName, const std::string& resName,
                                 LoadOptions options) {
    HOT(LoadResSync, bundle, abName, resName, options);
    std::vector<Ref<Object>> assets;
    for (const std::string& asset : assetsFor(*bundle, resName, options)) assets.push_back(bundle->load(asset));
    const Ref<LoadedRes> res = resOf(assets, options);
    if (!res) logOnce("there is no " + resName + " in " + abName);
    ExcuteResDone(abName + resName, res);
    CacheRes(abName, resName, res);
}
void ResourceLoader::LoadResAsync(const Ref<Bundle>& bundle, const std::string& abName, const std::string& resName,
                                  LoadOptions options) {
    HOT(LoadResAsync, bundle, abName, resName, options);
    const auto names = assetsFor(*bundle, resName, options);
    // Without a name no callback would count down, and the waiters would stay unanswered.
    if (names.empty()) return LoadResSync(bundle, abName, resName, options);
    const auto assets = std::make_shared<std::vector<Ref<Object>>>(names.size());
    const auto left = std::make_shared<std::size_t>(names.size());
    // Each answer goes to the index of its name, whatever order they come in. With three names the
    // count goes from 3 to 0, and the third answer builds the result.
    for (std::size_t i = 0; i < names.size(); ++i)
        bundle->loadLater(names[i], [=, self = Ref(this)](const Ref<Object>& asset) {
            (*assets)[i] = asset;
            if (--*left > 0) return;
            const Ref<LoadedRes> res = resOf(*assets, options);
            self->ExcuteResDone(abName + resName, res);
            if (!res) logError("请求了空的资源=========" + abName + "---------" + resName);
            self->CacheRes(abName, resName, res);
        });
}

void ResourceLoader::ExcuteResDone(const std::string& loadingKey, const Ref<LoadedRes>& res) {
    HOT(ExcuteResDone, loadingKey, res);
    if (!res) failing_.insert(loadingKey);
    for (std::size_t i = 0; i < dicLoadingRes[loadingKey].size(); ++i) {  // who asks meanwhile is answered, too
        // Copied, because a callback that asks for the same asset may make the vector grow and
        // move its elements.
        const LoadingRes waiter = dicLoadingRes[loadingKey][i];
        if (waiter.callBack) guarded("after loading " + loadingKey, [&] { waiter.callBack(res, waiter.userData); });
    }
    // Comes after the loop: with the entry gone earlier, a request from a callback would count as
    // the first and start a second load.
    dicLoadingRes.erase(loadingKey);
    failing_.erase(loadingKey);
}
void ResourceLoader::CacheRes(const std::string& abName, const std::string& resName, const Ref<LoadedRes>& res) {
    HOT(CacheRes, abName, resName, res);
    // The options tested are those of the request that started the load, not those of later
    // waiters. Nothing is stored for a failure, so a later request tries again.
    if (res && !has(res->options, LoadOptions::DontCache)) dicRes.set(cacheKey(abName, resName), res);
}

// ---- Giving it back ----

void ResourceLoader::UnloadRes(const std::string& abName, const std::string& resName) {
    HOT(UnloadRes, abName, resName);
    const Ref<LoadedRes> res = GetCachedRes(abName, resName);
    // A count of 2 goes to 1 and the asset stays; 1 goes to 0 and it leaves the cache. An asset
    // that isn't cached is passed over.
    if (res && --res->refCount <= 0) UnloadResInternal(abName, resName);
}
void ResourceLoader::UnloadResInternal(const std::string& abName, const std::string& resName) {
    HOT(UnloadResInternal, abName, resName);
    dicRes.remove(cacheKey(abName, resName));
}
void ResourceLoader::FreeMemory() {
    HOT(FreeMemory);
    for (const auto& [key, res] : dicRes)
        if (!has(res->options, LoadOptions::DontAutoUnload)) dicRes.remove(key);
}
void ResourceLoader::LowMemoryCallBack() {
    HOT(LowMemoryCallBack);
    lowMemoryCallBack.callGuarded("low memory");
    FreeMemory();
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
    // Each name gets the default font, and GetFont has nothing to give before this has run.
    for (const std::string& name : fontNames) dicFont.set(name, defaultFont());
}
void ResourceLoader::PreLoadMaterialAndShader() { HOT(PreLoadMaterialAndShader); }
