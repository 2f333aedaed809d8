/*
 * Fetches files of the content network into the cache through a fixed set of slots.
 * AddToDownloadList files a wish under its name in dicDownloading and puts the first one for a
 * file into the fast or the low queue; background wishes wait in a queue of their own and pass to
 * the low one frame by frame. update() gives queued files to free slots, which hand their info
 * back through AddQueFinishDone. The next reportFinished then calls those who waited. The low
 * queue stands still while mainThreadWorking is set.
 */
#include "download_mgr.hpp"
#include "client/content/paths/utility.hpp"
#include "engine/assets/archive.hpp"
#include "engine/device/place.hpp"

using ResourceManager::Utility;

DESCRIBE(DownloadMgr) {
    READONLY(DownloadClient, DownloadClient);
    READONLY(DownloadLowClient, DownloadLowClient);
    STATICS(mainThreadWorking);
}

static Ref<DownloadInfo> takeFirst(const List<Ref<DownloadInfo>>& queue) {
    // The queue must not be empty; callers test that first.
    const Ref<DownloadInfo> first = queue[0];
    queue.removeAt(0);
    return first;
}
static Ref<DownloadMgr::Slot> firstFree(const List<Ref<DownloadMgr::Slot>>& slots) {
    for (const auto& slot : slots)
        if (slot->IsDisposed) return slot;
    // Nothing when all slots are busy; the file then stays queued.
    return nullptr;
}
static bool isCached(const std::string& name) { return Place::cache().isFile(Utility::GetCachePath() + name); }

Ref<DownloadMgr> DownloadMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}

// ---- Orders ----

void DownloadMgr::AddToDownloadList(const Ref<DownloadInfo>& info, bool isLowThread) {
    HOT(AddToDownloadList, info, isLowThread);
    // The name becomes part of an address and of a path in the cache, hence the test before
    // anything is queued.
    if (!isPlainName(info->abName)) throw Error("no file is called " + info->abName);
    const bool isNew = !IsDownloading(info->abName);
    if (isNew) dicDownloading.set(info->abName, {});
    dicDownloading[info->abName].add(info);
    // A second wish for a file that is on its way just waits with the first, whose isLowThread has
    // chosen the queue.
    if (isNew) (isLowThread ? queLowLevelToDownload : queToDownload).add(info);
}

void DownloadMgr::AddToBackgroundQue(const std::string& abNameWithHash) {
    HOT(AddToBackgroundQue, abNameWithHash);
    if (IsDownloading(abNameWithHash) || isCached(abNameWithHash)) return;
    const auto info = make<DownloadInfo>();
    info->abName = abNameWithHash;
    // Both references are weak: info holds this callback, and a strong one back to info would keep
    // it alive for good.
    info->callBack = [self = Weak(this), again = Weak(info)](const DownloadInfo::Exception& error, i64) {
        // Failures of attempts 1 to 4 queue the file again; after the fifth, 5 <= 4 is false and
        // it is given up.
        if (error && self && again->nCurDownNum <= 4) self->queBackgroundDownload.add(again.get());
    };
    queBackgroundDownload.add(info);
}

bool DownloadMgr::IsDownloading(const std::string& fileName) {
    HOT(IsDownloading, fileName);
    return dicDownloading.has(fileName);
}

// ---- Each frame ----

void DownloadMgr::created() {
    HOT(created);
    instance_ = this;
}
void DownloadMgr::started() {
    HOT(started);
    for (int i = 0; i < DownloadClientConfig::HighTaskMaxRunningCount; ++i) m_DownloadClient.add(make<Slot>());
    for (int i = 0; i < DownloadClientConfig::LowTaskMaxRunningCount; ++i) m_LowDownloadClient.add(make<Slot>());
    DownloadClientConfig::InitConfig();
}
void DownloadMgr::destroyed() {
    HOT(destroyed);
    for (const auto& slots : {m_DownloadClient, m_LowDownloadClient})
        for (const auto& slot : slots) slot->Dispose();
}

void DownloadMgr::update() {
    HOT(update);
    // Callbacks come first, so that files they ask for can start in this same frame.
    reportFinished();
    feedBackground();
    OnDownloadUpdate();
    OnLowThreadUpdate();
}

void DownloadMgr::reportFinished() {
    while (!queFinishDone.empty()) {
        const Ref<DownloadInfo> done = takeFirst(queFinishDone);
        if (!done) {
            logError("逻辑出了未知bug，请仔细检查。");
            continue;
        }
        const Queue waiters = dicDownloading.get(done->abName);
        // Removed before the callbacks run, so that a wish for the same file made by one of them
        // counts as new and is queued.
        dicDownloading.remove(done->abName);
        for (int i = waiters.size(); i-- > 0;) {
            const Ref<DownloadInfo> waiter = waiters[i];
            if (waiter != done) {  // `done` has its own outcome already
                ++waiter->nCurDownNum;
                waiter->exception = done->exception;
                waiter->isUnwritten = done->isUnwritten;
                waiter->size = done->size;
            }
            if (waiter->callBack)
                guarded("after downloading " + done->abName,
                        [&] { waiter->callBack(waiter->exception, waiter->size); });
        }
        if (queToDownload.empty()) mainThreadWorking = false;
    }
}

void DownloadMgr::feedBackground() {
    if (queBackgroundDownload.empty()) return;
    const Ref<DownloadInfo> next = takeFirst(queBackgroundDownload);
    if (!isCached(next->abName)) AddToDownloadList(next, true);  // somebody in a hurry may have fetched it
}

void DownloadMgr::OnDownloadUpdate() {
    HOT(OnDownloadUpdate);
    const Ref<Slot> client = DownloadClient();
    if (queToDownload.empty() || !client) return;
    mainThreadWorking = true;
    // At most one file per frame starts from this queue, so four waiting files need four frames
    // even with four free slots.
    OnDownload(client, takeFirst(queToDownload));
}
void DownloadMgr::OnLowThreadUpdate() {
    HOT(OnLowThreadUpdate);
    const Ref<Slot> client = DownloadLowClient();
    if (mainThreadWorking || queLowLevelToDownload.empty() || !client) return;
    OnDownload(client, takeFirst(queLowLevelToDownload));
}

void DownloadMgr::OnDownload(const Ref<Slot>& client, const Ref<DownloadInfo>& info) {
    HOT(OnDownload, client, info);
    // isCached looks under the same cache path and name, so the two must change together.
    client->Download(Utility::CDN_PATH + Utility::GetPlatformName() + "/" + info->abName,
                     Utility::GetCachePath() + info->abName, info);
}
void DownloadMgr::OnLowThreadDownload(const Ref<DownloadInfo>& info) { HOT(OnLowThreadDownload, info); }
void DownloadMgr::AddQueFinishDone(const Ref<DownloadInfo>& info) {
    HOT(AddQueFinishDone, info);
    queFinishDone.add(info);
}

Ref<DownloadMgr::Slot> DownloadMgr::DownloadClient() const {
    HOT(DownloadClient);
    return firstFree(m_DownloadClient);
}
Ref<DownloadMgr::Slot> DownloadMgr::DownloadLowClient() const {
    HOT(DownloadLowClient);
    return firstFree(m_LowDownloadClient);
}
