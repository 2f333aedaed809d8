#include "download_mgr.hpp"

DESCRIBE(DownloadMgr) {
    METHODS(Get, AddToDownloadList, AddToBackgroundQue, IsDownloading, created);
    STATICS(TimeoutMsLimit);
    CONSTANTS(HighTaskMaxRunningCount, LowTaskMaxRunningCount);
}

Ref<DownloadMgr> DownloadMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void DownloadMgr::AddToDownloadList(const Ref<DownloadInfo>& info, bool isLowThread) {
    HOT(AddToDownloadList, info, isLowThread);
    logOnce("DownloadMgr::AddToDownloadList isn't built yet");
}
void DownloadMgr::AddToBackgroundQue(const std::string& abNameWithHash) {
    HOT(AddToBackgroundQue, abNameWithHash);
    logOnce("DownloadMgr::AddToBackgroundQue isn't built yet");
}
bool DownloadMgr::IsDownloading(const std::string& fileName) {
    HOT(IsDownloading, fileName);
    logOnce("DownloadMgr::IsDownloading isn't built yet");
    return false;
}
void DownloadMgr::created() {
    HOT(created);
    instance_ = this;
}
