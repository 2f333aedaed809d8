// Opens and closes bundles together with those that they need. "Plain name" is a bundle's own name, "hash name" that of
// its file.
#pragma once
#include "client/content/bundles/asset_bundle_info.hpp"
#include "client/content/bundles/load_options.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/scene/component.hpp"

class LoadedAssetBundle : public Object {
    CLASS(LoadedAssetBundle, Object);

public:
    FIELD(std::string, abNameWithHash);
    FIELD(Ref<Bundle>, assetBundle);  // none when its file couldn't be read
    FIELD(LoadOptions, options) = LoadOptions::Auto;
    FIELD(int, refCount);
};

class AssetBundleMgr : public Component {
    CLASS(AssetBundleMgr, Component);

public:
    using OnBundle = Callback<void(Ref<LoadedAssetBundle>)>;  // nothing after a failure
    static Ref<AssetBundleMgr> Get();

    // ---- The table ----
    void SetDicBundleInfo(const BundleTable& dic);
    Ref<AssetBundleInfo> GetAssetBundleInfo(const std::string& abName);

    // ---- Opening. `abName` is a plain name ----
    /// Answers always, once: before it returns when everything is at hand, else in a later frame.
    void GetBundle(const std::string& abName, const OnBundle& callBack, LoadOptions options);
    Ref<LoadedAssetBundle> GetLoadedAssetBundle(const std::string& abNameWithHash);
    bool IsBundleLoaded(const Ref<AssetBundleInfo>& info);
    bool CanAsyncLoad(const std::string& abNameWithHash);

    // ---- Closing. `abName` is a plain name ----
    void AddRefCount(const std::string& abName);
    void Unload(const std::string& abName, bool unloadAllLoadedObjects);
    void UnloadIgnoreRefCount(const std::string& abName, bool unloadAllLoadedObjects);
    void UnloadSceneOnly();

    // ---- Files ----
    std::string GetABPath(const std::string& abNameWithHash);
    bool IsDynamicDownloadRes(const std::string& abNameWithHash);
    bool IsDownloadMonster(const std::string& abNameWithHash);
    bool IsDownloadABExist(const std::string& abNameWithHash);
    bool IsDownloadABExist(const Ref<AssetBundleInfo>& info);

    void created() override;

private:
    using LoadedBundles = Dict<std::string, Ref<LoadedAssetBundle>>;
    using PlainNames = Dict<std::string, std::string>;
    FIELD(BundleTable, dicAllBundleInfo);
    FIELD(PlainNames, dicABNameHashToNoHash);
    FIELD(LoadedBundles, dicLoadedBundle);  // by hash name

    static inline Weak<AssetBundleMgr> instance_;
};
