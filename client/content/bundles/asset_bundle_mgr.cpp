/*
 * Opens bundles together with those that they need, and downloads the ones that belong in the
 * cache but aren't there. GetBundle answers at once when it can; otherwise it leaves a waiter and
 * starts the missing files, and each finished load or failed download leads to ExcuteBundleDone,
 * which answers the waiters whose files have all ended. A file's state is spread over
 * dicLoadingList, dicLoadedBundle and dicException. SetDicBundleInfo has to come first, since
 * names are looked up in its table. Reference counts decide when Unload really closes a file.
 */
#include "asset_bundle_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/download/download_mgr.hpp"
#include "client/content/paths/utility.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "engine/assets/archive.hpp"
#include "engine/device/place.hpp"

using ResourceManager::Utility;

DESCRIBE(AssetBundleMgr) {
    OVERLOAD(IsDownloadABExist, const std::string&);
    OVERLOAD(IsDownloadABExist, const Ref<AssetBundleInfo>&);
}
DESCRIBE_ALL(LoadedAssetBundle, LoadBundleCallBackInfo)

Ref<AssetBundleMgr> AssetBundleMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void AssetBundleMgr::created() {
    HOT(created);
    instance_ = this;
}

// ---- The table ----

void AssetBundleMgr::SetDicBundleInfo(const BundleTable& dic) {
    HOT(SetDicBundleInfo, dic);
    dicAllBundleInfo = dic;
    // Names are added and old ones stay, so a file name from an earlier table still leads to its
    // plain name, and infoOf may then return a row that names a newer file.
    for (const auto& [name, info] : dic) dicABNameHashToNoHash.set(info->abNameWithHash, name);
}
Ref<AssetBundleInfo> AssetBundleMgr::GetAssetBundleInfo(const std::string& abName) {
    HOT(GetAssetBundleInfo, abName);
    return dicAllBundleInfo.get(abName);
}
Ref<AssetBundleInfo> AssetBundleMgr::infoOf(const std::string& file) {
    return dicAllBundleInfo.get(dicABNameHashToNoHash.get(file));
}
// Gives -1 for a file that the present table doesn't name.
i64 AssetBundleMgr::sizeOf(const std::string& file) {  // C++ only
    const Ref<AssetBundleInfo> info = infoOf(file);
    return info && info->abNameWithHash == file ? info->fs : -1;  // it may be an earlier table's file
}

// ---- Files ----

std::string AssetBundleMgr::GetABPath(const std::string& abNameWithHash) {
    HOT(GetABPath, abNameWithHash);
    const Ref<AssetBundleInfo> info = infoOf(abNameWithHash);
    // A file without a row in the table is looked for among the program's own files.
    const bool cached = info && info->pathType != 0;
    return (cached ? Utility::GetCachePath() : Utility::GetStreamingAssetsABPath()) + abNameWithHash;
}
bool AssetBundleMgr::IsDynamicDownloadRes(const std::string& abNameWithHash) {
    HOT(IsDynamicDownloadRes, abNameWithHash);
    // In lower case, so the spelling of the path doesn't matter to either test.
    const std::string name = lowerCase(abNameWithHash);
    return name.ends_with(Utility::DOWNLOAD_SUFFIX) || name.starts_with("resourcesab/mapfile/");
}
bool AssetBundleMgr::IsDownloadMonster(const std::string& abNameWithHash) {
    HOT(IsDownloadMonster, abNameWithHash);
    return SDKDataManager::Instance()->fenbushiMode == "1" && abNameWithHash.starts_with("resourcesab/android/monster");
}
bool AssetBundleMgr::IsDownloadABExist(const std::string& abNameWithHash) {
    HOT_OVERLOAD(IsDownloadABExist, abNameWithHash);
    // A file that is still being downloaded may already be there in part, so it doesn't count yet.
    return Place::cache().isFile(Utility::GetCachePath() + abNameWithHash) &&
           !DownloadMgr::Get()->IsDownloading(abNameWithHash);
}
bool AssetBundleMgr::IsDownloadABExist(const Ref<AssetBundleInfo>& info) {
    HOT_OVERLOAD(IsDownloadABExist, info);
    return IsDownloadABExist(info->abNameWithHash);
}
/// Whatever belongs in the cache and isn't there is fetched when it's needed: some bundles always are, others couldn't
/// be had earlier, were damaged, or fell to the repair of a game beside this one.
bool AssetBundleMgr::mustBeDownloaded(const std::string& file) {
    const Ref<AssetBundleInfo> info = infoOf(file);
    const auto loader = ResourceLoader::Get();
    // With LOCAL_RES set nothing is downloaded; having no loader yet counts as not set.
    return info && info->pathType != 0 && !(loader && loader->LOCAL_RES) && !isOpen(file) && !IsDownloadABExist(file) &&
           isPlainName(file);
}

// ---- Opening ----

/// Whether the bundle is open and its file could be read: else it is tried again.
bool AssetBundleMgr::isOpen(const std::string& file) {
    const Ref<LoadedAssetBundle> loaded = dicLoadedBundle.get(file);
    return loaded && loaded->assetBundle;
}
Ref<LoadedAssetBundle> AssetBundleMgr::GetLoadedAssetBundle(const std::string& abNameWithHash) {
    HOT(GetLoadedAssetBundle, abNameWithHash);
    return dicLoadedBundle.get(abNameWithHash);
}
bool AssetBundleMgr::IsBundleLoaded(const Ref<AssetBundleInfo>& info) {
    HOT(IsBundleLoaded, info);
    if (!isOpen(info->abNameWithHash)) return false;
    if (dicException.has(info->abNameWithHash)) return true;
    for (int i = info->de.size(); i-- > 0;) {
        if (!isOpen(info->de[i])) return false;
        if (dicException.has(info->de[i])) return true;
    }
    return true;
}
// Keeps startLoading from opening one file twice.
bool AssetBundleMgr::CanAsyncLoad(const std::string& abNameWithHash) {
    HOT(CanAsyncLoad, abNameWithHash);
    return !dicLoadingList.has(abNameWithHash) && !isOpen(abNameWithHash);
}
/// Whether it can be had without waiting for anything that is under way.
bool AssetBundleMgr::isAtHand(const AssetBundleInfo& info) {
    const auto waits = [this](const std::string& file) { return dicLoadingList.has(file) || mustBeDownloaded(file); };
    if (waits(info.abNameWithHash)) return false;
    for (const std::string& need : info.de)
        if (waits(need)) return false;
    return true;
}

void AssetBundleMgr::GetBundle(const std::string& abName, const OnBundle& callBack, LoadOptions options) {
    HOT(GetBundle, abName, callBack, options);
    const Ref<AssetBundleInfo> info = GetAssetBundleInfo(abName);
    if (!info) return callBack(nullptr);
    const std::string& file = info->abNameWithHash;
    if (IsBundleLoaded(info)) {
        ++dicLoadedBundle[file]->refCount;
        return callBack(answer(*info));
    }
    // A failure that update hasn't cleared yet is answered at once instead of being tried again.
    if (dicException.has(file)) return callBack(nullptr);

    // The urgent way opens everything within this call. When it fails, the ordinary way below
    // takes over and may download.
    if (has(options, LoadOptions::HightPriority) && isAtHand(*info) && openNow(*info, options))
        return callBack(answer(*info));
    for (int i = info->de.size(); i-- > 0;) {
        const std::string& need = info->de[i];
        // An open file is counted here; one that has to be loaded gets its count in LoadingDone.
        if (isOpen(need)) ++dicLoadedBundle[need]->refCount;
        else LoadBundleInternal(need, options);
    }
    if (!isOpen(file)) LoadBundleInternal(file, options);
    // Waiters are grouped by file, so several requests for one bundle end together.
    if (!dicCallBackList.has(file)) dicCallBackList.set(file, {});
    const auto waiter = make<LoadBundleCallBackInfo>();
    waiter->bundleInfo = info;
    waiter->callBack = callBack;
    dicCallBackList[file].add(waiter);
}

// Makes a fresh entry and leaves raising refCount to the caller. A null bundle is stored as well,
// and isOpen then says no.
void AssetBundleMgr::CacheBundle(const std::string& abNameWithHash, const Ref<Bundle>& bundle, LoadOptions options) {
    HOT(CacheBundle, abNameWithHash, bundle, options);
    const auto loaded = make<LoadedAssetBundle>();
    loaded->abNameWithHash = abNameWithHash;
    loaded->assetBundle = bundle;
    loaded->options = options;
    dicLoadedBundle.set(abNameWithHash, loaded);
    // The reference is weak because this object holds the bundle through its entry; a strong one
    // would close a circle and keep both alive.
    if (bundle)
        bundle->onDamaged = [self = Weak(this), abNameWithHash] {
            if (self) self->dropDamaged(abNameWithHash);  // it stays open: the next start has a whole one
        };
}
/// Opens a bundle with those that it needs. False when one of them was damaged and has to be fetched anew.
bool AssetBundleMgr::openNow(const AssetBundleInfo& info, LoadOptions options) {
    // The copy keeps the extra file out of the table's own list.
    const List<std::string> files = info.de.copy();
    files.insert(0, info.abNameWithHash);
    // Runs backwards so that the bundle itself comes last: with needs x and y the order is y, x,
    // bundle.
    for (int i = files.size(); i-- > 0;) {
        if (isOpen(files[i])) continue;
        const std::string path = GetABPath(files[i]);
        CacheBundle(files[i], Place::of(path).openBundle(path), options);
        // Once deleted, the file has to be downloaded, which isAtHand notices below.
        if (!isOpen(files[i])) dropDamaged(files[i]);
    }
    // Leaves before any count is raised, because GetBundle goes on to count the open files itself.
    if (!isAtHand(info)) return false;
    // Each file has an entry by now, even one that couldn't be opened, so the lookup finds it.
    for (const std::string& file : files) ++dicLoadedBundle[file]->refCount;
    return true;
}
/// Deletes a damaged download, which would else count as whole for ever. False when the file is no download.
bool AssetBundleMgr::dropDamaged(const std::string& file) {
    const Ref<AssetBundleInfo> info = infoOf(file);
    const std::string path = GetABPath(file);
    return info && info->pathType != 0 && Place::cache().isFile(path) &&
           guarded(file, [&] { Place::cache().remove(path); });
}

// A download comes back to startLoading as fresh. A file opened directly isn't fresh, so if it
// proves damaged it may still be replaced by a download.
void AssetBundleMgr::LoadBundleInternal(const std::string& abNameWithHash, LoadOptions options) {
    HOT(LoadBundleInternal, abNameWithHash, options);
    if (mustBeDownloaded(abNameWithHash)) AddToDownLoad(abNameWithHash, options);
    else startLoading(abNameWithHash, options, false);
}
/// A fresh download that is damaged isn't fetched again.
void AssetBundleMgr::startLoading(const std::string& file, LoadOptions options, bool isFresh) {
    // A second request for a file that is loading needs no work: the first load answers its
    // waiters too.
    if (!CanAsyncLoad(file)) return;
    dicLoadingList.set(file, options);
    const std::string path = GetABPath(file);
    Place::of(path).openBundleLater(path, [=, self = Ref(this)](const Ref<Bundle>& bundle) {
        // Ends here when the file opened, when it was just downloaded, or when there is no
        // download to delete. Otherwise the damaged file is gone and is loaded anew.
        if (bundle || isFresh || !self->dropDamaged(file)) return self->LoadingDone(file, bundle, options);
        // Has to go before the new try: with the mark still set, CanAsyncLoad would refuse the
        // file after its download and its waiters would get no answer.
        self->dicLoadingList.remove(file);
        self->LoadBundleInternal(file, options);
    });
}

void AssetBundleMgr::AddToDownLoad(const std::string& abNameWithHash, LoadOptions options) {
    HOT(AddToDownLoad, abNameWithHash, options);
    const auto info = make<DownloadInfo>();
    info->abName = abNameWithHash;
    info->callBack = [self = Ref(this), file = abNameWithHash, options](const DownloadInfo::Exception& error, i64) {
        // Marked as fresh, so a damaged result ends as a failure instead of starting an endless
        // round of downloads.
        if (!error) self->startLoading(file, options, true);
        else self->dicException.set(file, *error);
        // Needed after a failure, since no LoadingDone follows that could answer the waiters.
        self->ExcuteBundleDone();
    };
    DownloadMgr::Get()->AddToDownloadList(info, has(options, LoadOptions::LowDownThread));
}

void AssetBundleMgr::LoadingDone(const std::string& abNameWithHash, const Ref<Bundle>& bundle, LoadOptions options) {
    HOT(LoadingDone, abNameWithHash, bundle, options);
    if (bundle) {
        CacheBundle(abNameWithHash, bundle, options);
        ++dicLoadedBundle[abNameWithHash]->refCount;
    } else if (!isOpen(abNameWithHash)) {
        // Recorded as an end, so that waiters get an answer instead of waiting on. The text says
        // that loading failed.
        dicException.set(abNameWithHash, abNameWithHash + "加载失败");
        dropDamaged(abNameWithHash);
    }
    // Cleared before the waiters are answered, because a callback may ask for the same file again
    // and CanAsyncLoad would refuse it.
    dicLoadingList.remove(abNameWithHash);
    ExcuteBundleDone();
}

// ---- Those who wait ----

void AssetBundleMgr::ExcuteBundleDone() {
    HOT(ExcuteBundleDone);
    // Failure counts as an end too; otherwise one missing file would hold up its waiters for good.
    const auto ended = [this](const std::string& file) { return isOpen(file) || dicException.has(file); };
    // The finished files are collected first, because callbacks may call GetBundle and change
    // dicCallBackList during the walk.
    std::vector<std::string> finished;
    for (const auto& [file, waiters] : dicCallBackList) {
        // The first waiter is there because GetBundle adds one right after making the list, and
        // its row serves for the others on the same file.
        const Ref<AssetBundleInfo> info = waiters[0]->bundleInfo;
        bool all = ended(file);
        for (const std::string& need : info->de) all = all && ended(need);
        if (all) finished.push_back(file);
    }
    for (std::size_t i = finished.size(); i-- > 0;) {
        const std::string& file = finished[i];
        const Waiters waiters = dicCallBackList.get(file);
        dicCallBackList.remove(file);  // who asks from now on waits anew
        for (int j = waiters.size(); j-- > 0;)
            guarded("after opening " + file, [&] { waiters[j]->callBack(answer(*waiters[j]->bundleInfo)); });
    }
}
/// The bundle, which from now on keeps open what it needs.
Ref<LoadedAssetBundle> AssetBundleMgr::answer(const AssetBundleInfo& info) {
    const Ref<LoadedAssetBundle> loaded = dicLoadedBundle.get(info.abNameWithHash);
    // A failure of the bundle itself gives null. A need that failed is merely left out below, and
    // the bundle is still handed over.
    if (!loaded || dicException.has(info.abNameWithHash)) return nullptr;
    // Rebuilt on each answer, so it matches the needs that are open now.
    loaded->needs.clear();
    for (const std::string& need : info.de)
        if (isOpen(need)) loaded->needs.add(dicLoadedBundle[need]->assetBundle);
    return loaded;
}
// Counts a file that is wanted for itself as well as one that a wanted bundle needs.
bool AssetBundleMgr::isWaitedFor(const std::string& file) {
    for (const auto& [wanted, waiters] : dicCallBackList)
        if (wanted == file || waiters[0]->bundleInfo->de.indexOf(file) >= 0) return true;
    return false;
}
/// A failure counts only for those who wait now: whoever asks later tries again.
void AssetBundleMgr::update() {
    HOT(update);
    if (dicException.empty()) return;
    for (const auto& [file, why] : dicException)
        if (!isWaitedFor(file)) dicException.remove(file);
}

// ---- Closing ----

void AssetBundleMgr::AddRefCount(const std::string& abName) {
    HOT(AddRefCount, abName);
    const Ref<AssetBundleInfo> info = GetAssetBundleInfo(abName);
    const Ref<LoadedAssetBundle> loaded = info ? dicLoadedBundle.get(info->abNameWithHash) : nullptr;
    if (loaded) ++loaded->refCount;
}
// Lowers the count of the bundle and of each need; each of them closes only when its own count
// runs out.
void AssetBundleMgr::Unload(const std::string& abName, bool unloadAllLoadedObjects) {
    HOT(Unload, abName, unloadAllLoadedObjects);
    const Ref<AssetBundleInfo> info = GetAssetBundleInfo(abName);
    if (!info) return;
    UnloadInternal(info->abNameWithHash, unloadAllLoadedObjects);
    for (int i = info->de.size(); i-- > 0;) UnloadInternal(info->de[i], unloadAllLoadedObjects);
}
void AssetBundleMgr::UnloadIgnoreRefCount(const std::string& abName, bool unloadAllLoadedObjects) {
    HOT(UnloadIgnoreRefCount, abName, unloadAllLoadedObjects);
    const Ref<AssetBundleInfo> info = GetAssetBundleInfo(abName);
    if (!info) return;
    UnloadInternalIgnoreRefCount(info->abNameWithHash, unloadAllLoadedObjects);
    // The needs still go by their counts, as other bundles may be using them.
    for (int i = info->de.size(); i-- > 0;) UnloadInternal(info->de[i], unloadAllLoadedObjects);
}
void AssetBundleMgr::UnloadSceneOnly() {
    HOT(UnloadSceneOnly);
    // Names are collected first, because Unload removes entries from the dictionary that is being
    // walked.
    std::vector<std::string> files;
    for (const auto& [file, loaded] : dicLoadedBundle)
        if (has(loaded->options, LoadOptions::SceneOnly)) files.push_back(file);
    for (std::size_t i = files.size(); i-- > 0;)
        if (dicABNameHashToNoHash.has(files[i])) Unload(dicABNameHashToNoHash[files[i]], false);
}

void AssetBundleMgr::UnloadInternal(const std::string& abNameWithHash, bool unloadAllLoadedObjects) {
    HOT(UnloadInternal, abNameWithHash, unloadAllLoadedObjects);
    const Ref<LoadedAssetBundle> loaded = dicLoadedBundle.get(abNameWithHash);
    // The order matters: a file marked DontAutoUnload leaves before its count is touched.
    // Otherwise a count of 2 drops to 1 and the file stays, while 1 drops to 0 and it closes.
    if (!loaded || has(loaded->options, LoadOptions::DontAutoUnload) || --loaded->refCount > 0) return;
    UnloadInternalIgnoreRefCount(abNameWithHash, unloadAllLoadedObjects);
}
void AssetBundleMgr::UnloadInternalIgnoreRefCount(const std::string& abNameWithHash, bool unloadAllLoadedObjects) {
    HOT(UnloadInternalIgnoreRefCount, abNameWithHash, unloadAllLoadedObjects);
    const Ref<LoadedAssetBundle> loaded = dicLoadedBundle.get(abNameWithHash);
    if (!loaded || has(loaded->options, LoadOptions::DontAutoUnload)) return;
    // Taken out first, so the search below looks at the other bundles only; loaded keeps the entry
    // alive until the end.
    dicLoadedBundle.remove(abNameWithHash);
    bool needed = false;
    for (const auto& [file, other] : dicLoadedBundle) needed = needed || other->needs.indexOf(loaded->assetBundle) >= 0;
    // Assets are destroyed only when that was asked for and no bundle still open lists this one
    // among its needs.
    if (unloadAllLoadedObjects && loaded->assetBundle && !needed) loaded->assetBundle->destroyAssets();
    // A request may have found this file open and still be waiting for another one. Without
    // opening it again, that request would not see all its files ended.
    if (isWaitedFor(abNameWithHash)) LoadBundleInternal(abNameWithHash, loaded->options);
}
