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
    FIELD(List<Ref<Bundle>>, needs);  // open as long as this one is, whatever their counts say
    FIELD(LoadOptions, options) = LoadOptions::Auto;
    FIELD(int, refCount);
};

/// Somebody who waits for a bundle.
class LoadBundleCallBackInfo : public Object {
    CLASS(LoadBundleCallBackInfo, Object);

public:
    using CallBack = Callback<void(Ref<LoadedAssetBundle>)>;
    FIELD(Ref<AssetBundleInfo>, bundleInfo);
    FIELD(CallBack, callBack);
};

class AssetBundleMgr : public Component {
    CLASS(AssetBundleMgr, Component);

public:
    using OnBundle = LoadBundleCallBackInfo::CallBack;  // nothing after a failure
    static Ref<AssetBundleMgr> Get();

    // ---- The table ----
    void SetDicBundleInfo(const BundleTable& dic);
    Ref<AssetBundleInfo> GetAssetBundleInfo(const std::string& abName);
    /// How many bytes the table says; -1 for a file that it doesn't have.
    i64 sizeOf(const std::string& file);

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
    void update() override;

    // ---- Steps. All names are hash names ----
    void CacheBundle(const std::string& abNameWithHash, const Ref<Bundle>& bundle, LoadOptions options);
    void LoadBundleInternal(const std::string& abNameWithHash, LoadOptions options);
    void AddToDownLoad(const std::string& abNameWithHash, LoadOptions options);
    void LoadingDone(const std::string& abNameWithHash, const Ref<Bundle>& bundle, LoadOptions options);
    void ExcuteBundleDone();
    void UnloadInternal(const std::string& abNameWithHash, bool unloadAllLoadedObjects);
    void UnloadInternalIgnoreRefCount(const std::string& abNameWithHash, bool unloadAllLoadedObjects);

private:
    bool isOpen(const std::string& file);
    bool isAtHand(const AssetBundleInfo& info);
    bool mustBeDownloaded(const std::string& file);
    bool isWaitedFor(const std::string& file);
    Ref<AssetBundleInfo> infoOf(const std::string& file);
    void startLoading(const std::string& file, LoadOptions options, bool isFresh);
    bool openNow(const AssetBundleInfo& info, LoadOptions options);
    bool dropDamaged(const std::string& file);
    Ref<LoadedAssetBundle> answer(const AssetBundleInfo& info);

    using LoadedBundles = Dict<std::string, Ref<LoadedAssetBundle>>;
    using Texts = Dict<std::string, std::string>;
    using Waiters = List<Ref<LoadBundleCallBackInfo>>;
    using AllWaiters = Dict<std::string, Waiters>;
    using Loading = Dict<std::string, LoadOptions>;
    FIELD(BundleTable, dicAllBundleInfo);
    FIELD(Texts, dicABNameHashToNoHash);
    // These are by hash name.
    FIELD(LoadedBundles, dicLoadedBundle);
    FIELD(Loading, dicLoadingList);
    FIELD(AllWaiters, dicCallBackList);
    FIELD(Texts, dicException);  // why it failed, until nobody waits for it any more

    static inline Weak<AssetBundleMgr> instance_;
};
