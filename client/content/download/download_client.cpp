/*
 * Carries files from the web to a path on the device. DownloadClient_HttpWebRequest is a slot:
 * Download marks it busy and sends the request, ended() frees it, writes the outcome into the
 * DownloadInfo and puts that into DownloadMgr's finish queue, from which the waiters are told.
 * DownloadClient_WebClient calls back directly and can report progress frame by frame.
 */
#include "download_client.hpp"
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/download/download_mgr.hpp"
#include "client/foundation/frame_event.hpp"
#include "engine/web/web.hpp"

DESCRIBE(DownloadClientConfig) { STATICS(HighTaskMaxRunningCount, LowTaskMaxRunningCount); }
DESCRIBE(DownloadClient_HttpWebRequest) { STATICS(TimeoutMsLimit); }
DESCRIBE(DownloadClient_WebClient) { READONLY(IsDisposed, IsDisposed); }

void DownloadClientConfig::InitConfig() { HOT_STATIC(InitConfig); }

Ref<WebRequest> contentRequest(const std::string& url, double patience) {
    const auto request = make<WebRequest>(url);
    request->timeout = DownloadClient_HttpWebRequest::TimeoutMsLimit;
    request->connectTimeout = request->stallTimeout = patience;
    return request;
}

// ---- DownloadClient_HttpWebRequest ----

void DownloadClient_HttpWebRequest::Download(const std::string& url, const std::string& savePath,
                                             const Ref<DownloadInfo>& info) {
    HOT(Download, url, savePath, info);
    const auto request = contentRequest(url);
    request->file = savePath;
    // The length comes from the bundle table; for a file that isn't in it sizeOf gives -1.
    if (const auto bundles = AssetBundleMgr::Get()) request->length = bundles->sizeOf(info->abName);
    m_url = url;
    m_savePath = savePath;
    // Comes before send, since ended() sets it to true: set afterwards, it could leave a finished
    // slot busy for good.
    IsDisposed = false;
    theWeb().send(request, [self = Ref(this), info](const Ref<WebRequest>& r) { self->ended(*r, info); });
}

void DownloadClient_HttpWebRequest::ended(const WebRequest& request, const Ref<DownloadInfo>& info) {
    IsDisposed = true;
    ++info->nCurDownNum;
    info->size = request.received;
    info->isUnwritten = request.isUnwritten;
    // A success has to clear the failure of an earlier attempt, because a background wish is sent
    // again with the same info.
    info->exception = request.failed() ? DownloadInfo::Exception(request.failure()) : std::nullopt;
    if (request.failed())
        logError("DownloadClient DownloadDataCompleted error: " + request.address() + "\nerror: " + request.failure());
    if (const auto manager = DownloadMgr::Get()) manager->AddQueFinishDone(info);
}

void DownloadClient_HttpWebRequest::Dispose() {
    HOT(Dispose);
    IsDisposed = true;
}

// ---- DownloadClient_WebClient ----

void DownloadClient_WebClient::Download(const std::string& url, const std::string& savePath, const Completed& completed,
                                        const Progress& progress) {
    HOT(Download, url, savePath, completed, progress);
    const auto request = make<WebRequest>(url);
    request->file = savePath;
    request->connectTimeout = request->stallTimeout = 30;
    running_ = request;
    theWeb().send(request, [self = Ref(this), completed](const Ref<WebRequest>& r) { self->ended(*r, completed); });
    if (!progress) return;
    FrameEvent::Instance()->object()->startRoutine([request, progress, told = i64()]() mutable {
        // Reports changes only: with 0, 100, 100 and 250 bytes in successive frames, progress is
        // called for 100 and 250. It comes before the test for done, so the last bytes are
        // reported, too.
        if (told != request->received) progress(request->received, request->expected);
        told = request->received;
        return request->done ? Wait::done() : Wait::nextFrame();
    });
}

void DownloadClient_WebClient::ended(const WebRequest& request, const Completed& completed) {
    // A newer Download may have replaced running_ by now, and the end of an older request must not
    // clear that.
    if (running_.get() == &request) running_ = nullptr;
    if (request.failed())
        logError("DownloadClient DownloadDataCompleted error: " + request.address() + ", " + request.failure());
    if (completed) completed(request.failed() ? DownloadInfo::Exception(request.failure()) : std::nullopt);
}

bool DownloadClient_WebClient::IsDisposed() const {
    HOT(IsDisposed);
    return !running_;
}
