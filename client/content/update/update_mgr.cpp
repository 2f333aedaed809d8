#include "update_mgr.hpp"

DESCRIBE(UpdateMgr) {
    METHODS(Get, SetCDN, BeginUpdate, OnDownLoadStepOK, AddMapResToDownloadList, OnDataChange, created);
}
DESCRIBE(ResourceOrCodeUpdateUIMgr) { METHODS(OnResourceProcessUpdate); }

// ---- UpdateMgr ----

Ref<UpdateMgr> UpdateMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void UpdateMgr::SetCDN(const std::string& cdn) {
    HOT(SetCDN, cdn);
    logOnce("UpdateMgr::SetCDN isn't built yet");
}
Steps UpdateMgr::BeginUpdate() {
    HOT(BeginUpdate);
    logOnce("UpdateMgr::BeginUpdate isn't built yet");
    return {};
}
void UpdateMgr::OnDownLoadStepOK() {
    HOT(OnDownLoadStepOK);
    logOnce("UpdateMgr::OnDownLoadStepOK isn't built yet");
}
void UpdateMgr::AddMapResToDownloadList(const List<std::string>& bundles, const OnProgress& progress,
                                        const Callback<void(bool)>& finished) {
    HOT(AddMapResToDownloadList, bundles, progress, finished);
    logOnce("UpdateMgr::AddMapResToDownloadList isn't built yet");
}
void UpdateMgr::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT(OnDataChange, eventData, type, obj);
    logOnce("UpdateMgr::OnDataChange isn't built yet");
}
void UpdateMgr::created() {
    HOT(created);
    instance_ = this;
}

// ---- ResourceOrCodeUpdateUIMgr ----

void ResourceOrCodeUpdateUIMgr::OnResourceProcessUpdate(i64 received, i64 total, float seconds, int kind) {
    HOT(OnResourceProcessUpdate, received, total, seconds, kind);
    logOnce("ResourceOrCodeUpdateUIMgr::OnResourceProcessUpdate isn't built yet");
}
