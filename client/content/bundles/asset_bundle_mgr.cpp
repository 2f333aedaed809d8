#include "asset_bundle_mgr.hpp"
#include <filesystem>
#include "client/content/download/download_mgr.hpp"
#include "client/content/paths/utility.hpp"

DESCRIBE(AssetBundleMgr) {
    METHODS(Get, SetDicBundleInfo, GetAssetBundleInfo, GetBundle, GetLoadedAssetBundle, IsBundleLoaded, CanAsyncLoad,
            AddRefCount, Unload, UnloadIgnoreRefCount, UnloadSceneOnly, GetABPath, IsDynamicDownloadRes,
            IsDownloadMonster, created);
    OVERLOAD(IsDownloadABExist, const std::string&);
    OVERLOAD(IsDownloadABExist, const Ref<AssetBundleInfo>&);
}
DESCRIBE_ALL(LoadedAssetBundle)

// ---- AssetBundleMgr ----

Ref<AssetBundleMgr> AssetBundleMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void AssetBundleMgr::SetDicBundleInfo(const BundleTable& dic) {
    HOT(SetDicBundleInfo, dic);
    dicAllBundleInfo = dic;
    for (const auto& [name, info] : dic) dicABNameHashToNoHash.set(info->abNameWithHash, name);
}
Ref<AssetBundleInfo> AssetBundleMgr::GetAssetBundleInfo(const std::string& abName) {
    HOT(GetAssetBundleInfo, abName);
    return dicAllBundleInfo.get(abName);
}
void AssetBundleMgr::GetBundle(const std::string& abName, const OnBundle& callBack, LoadOptions options) {
    HOT(GetBundle, abName, callBack, options);
    logOnce("AssetBundleMgr::GetBundle isn't built yet");
}
Ref<LoadedAssetBundle> AssetBundleMgr::GetLoadedAssetBundle(const std::string& abNameWithHash) {
    HOT(GetLoadedAssetBundle, abNameWithHash);
    return dicLoadedBundle.get(abNameWithHash);
}
bool AssetBundleMgr::IsBundleLoaded(const Ref<AssetBundleInfo>& info) {
    HOT(IsBundleLoaded, info);
    logOnce("AssetBundleMgr::IsBundleLoaded isn't built yet");
    return false;
}
bool AssetBundleMgr::CanAsyncLoad(const std::string& abNameWithHash) {
    HOT(CanAsyncLoad, abNameWithHash);
    logOnce("AssetBundleMgr::CanAsyncLoad isn't built yet");
    return false;
}
void AssetBundleMgr::AddRefCount(const std::string& abName) {
    HOT(AddRefCount, abName);
    logOnce("AssetBundleMgr::AddRefCount isn't built yet");
}
void AssetBundleMgr::Unload(const std::string& abName, bool unloadAllLoadedObjects) {
    HOT(Unload, abName, unloadAllLoadedObjects);
    logOnce("AssetBundleMgr::Unload isn't built yet");
}
void AssetBundleMgr::UnloadIgnoreRefCount(const std::string& abName, bool unloadAllLoadedObjects) {
    HOT(UnloadIgnoreRefCount, abName, unloadAllLoadedObjects);
    logOnce("AssetBundleMgr::UnloadIgnoreRefCount isn't built yet");
}
void AssetBundleMgr::UnloadSceneOnly() {
    HOT(UnloadSceneOnly);
    logOnce("AssetBundleMgr::UnloadSceneOnly isn't built yet");
}
std::string AssetBundleMgr::GetABPath(const std::string& abNameWithHash) {
    HOT(GetABPath, abNameWithHash);
    logOnce("AssetBundleMgr::GetABPath isn't built yet");
    return {};
}
bool AssetBundleMgr::IsDynamicDownloadRes(const std::string& abNameWithHash) {
    HOT(IsDynamicDownloadRes, abNameWithHash);
    logOnce("AssetBundleMgr::IsDynamicDownloadRes isn't built yet");
    return false;
}
bool AssetBundleMgr::IsDownloadMonster(const std::string& abNameWithHash) {
    HOT(IsDownloadMonster, abNameWithHash);
    logOnce("AssetBundleMgr::IsDownloadMonster isn't built yet");
    return false;
}
bool AssetBundleMgr::IsDownloadABExist(const std::string& abNameWithHash) {
    HOT_OVERLOAD(IsDownloadABExist, abNameWithHash);
    return std::filesystem::exists(ResourceManager::Utility::GetCachePath() + abNameWithHash) &&
           !DownloadMgr::Get()->IsDownloading(abNameWithHash);
}
bool AssetBundleMgr::IsDownloadABExist(const Ref<AssetBundleInfo>& info) {
    HOT_OVERLOAD(IsDownloadABExist, info);
    return IsDownloadABExist(info->abNameWithHash);
}
void AssetBundleMgr::created() {
    HOT(created);
    instance_ = this;
}
