#include "code_update_mgr.hpp"

DESCRIBE(CodeUpdateMgr) {
    METHODS(Get, SetCDN, ResourceUpdateDo, DisposeMe, GetUrl, GetUrlInner, ReadyAndCheckToRun, UpdateCode,
            ResourceUpdate, EnterResourceUpdate, ReStartGame, ReStartAPP, RestartAPP, created);
}

Ref<CodeUpdateMgr> CodeUpdateMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void CodeUpdateMgr::SetCDN(const std::string& cdn) {
    HOT(SetCDN, cdn);
    logOnce("CodeUpdateMgr::SetCDN isn't built yet");
}
void CodeUpdateMgr::ResourceUpdateDo() {
    HOT(ResourceUpdateDo);
    logOnce("CodeUpdateMgr::ResourceUpdateDo isn't built yet");
}
void CodeUpdateMgr::DisposeMe() { HOT_STATIC(DisposeMe); }
void CodeUpdateMgr::GetUrl() {
    HOT(GetUrl);
    logOnce("CodeUpdateMgr::GetUrl isn't built yet");
}
void CodeUpdateMgr::GetUrlInner() {
    HOT(GetUrlInner);
    logOnce("CodeUpdateMgr::GetUrlInner isn't built yet");
}
void CodeUpdateMgr::ReadyAndCheckToRun() {
    HOT(ReadyAndCheckToRun);
    logOnce("CodeUpdateMgr::ReadyAndCheckToRun isn't built yet");
}
Steps CodeUpdateMgr::UpdateCode(const std::string& address, const std::string& folder, const std::string& fileName) {
    HOT(UpdateCode, address, folder, fileName);
    logOnce("CodeUpdateMgr::UpdateCode isn't built yet");
    return {};
}
void CodeUpdateMgr::ResourceUpdate() {
    HOT(ResourceUpdate);
    logOnce("CodeUpdateMgr::ResourceUpdate isn't built yet");
}
Steps CodeUpdateMgr::EnterResourceUpdate() {
    HOT(EnterResourceUpdate);
    logOnce("CodeUpdateMgr::EnterResourceUpdate isn't built yet");
    return {};
}
void CodeUpdateMgr::ReStartGame() {
    HOT(ReStartGame);
    logOnce("CodeUpdateMgr::ReStartGame isn't built yet");
}
void CodeUpdateMgr::ReStartAPP() {
    HOT(ReStartAPP);
    logOnce("CodeUpdateMgr::ReStartAPP isn't built yet");
}
Steps CodeUpdateMgr::RestartAPP() {
    HOT(RestartAPP);
    logOnce("CodeUpdateMgr::RestartAPP isn't built yet");
    return {};
}
void CodeUpdateMgr::created() {
    HOT(created);
    instance_ = this;
}
