#include "web_panel_mgr.hpp"

DESCRIBE(VyWebPanelMgr) {
    METHODS(StopUrl, NextFrameRect, ResetParamInner, created);
    OVERLOAD(OpenUrl, const std::string&, const std::string&, const Ref<RectTransform>&);
    OVERLOAD(OpenUrl, const std::string&, int, int, int, int);
    READONLY(Instance, Instance);
}
DESCRIBE(WebPanelPresenter) { METHODS(LoadUrl, CreateWebPanel, OnLoaded, OnReLoaded, OnClose); }

// ---- VyWebPanelMgr ----

Ref<VyWebPanelMgr> VyWebPanelMgr::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void VyWebPanelMgr::OpenUrl(const std::string& url, const std::string& scheme, const Ref<RectTransform>& ref_RectTrm) {
    HOT_OVERLOAD(OpenUrl, url, scheme, ref_RectTrm);
    logOnce("VyWebPanelMgr::OpenUrl isn't built yet");
}
void VyWebPanelMgr::OpenUrl(const std::string& url, int top, int bottom, int left, int right) {
    HOT_OVERLOAD(OpenUrl, url, top, bottom, left, right);
    logOnce("VyWebPanelMgr::OpenUrl isn't built yet");
}
void VyWebPanelMgr::StopUrl() {
    HOT(StopUrl);
    logOnce("VyWebPanelMgr::StopUrl isn't built yet");
}
void VyWebPanelMgr::NextFrameRect(const Ref<RectTransform>& rtf, int& top, int& bottom, int& left, int& right) {
    HOT(NextFrameRect, rtf, top, bottom, left, right);
    logOnce("VyWebPanelMgr::NextFrameRect isn't built yet");
}
void VyWebPanelMgr::ResetParamInner() {
    HOT(ResetParamInner);
    logOnce("VyWebPanelMgr::ResetParamInner isn't built yet");
}
void VyWebPanelMgr::created() {
    HOT(created);
    instance_ = this;
}

// ---- WebPanelPresenter ----

void WebPanelPresenter::LoadUrl(const std::string& url) {
    HOT(LoadUrl, url);
    logOnce("WebPanelPresenter::LoadUrl isn't built yet");
}
void WebPanelPresenter::CreateWebPanel() {
    HOT(CreateWebPanel);
    logOnce("WebPanelPresenter::CreateWebPanel isn't built yet");
}
void WebPanelPresenter::OnLoaded() {
    HOT(OnLoaded);
    logOnce("WebPanelPresenter::OnLoaded isn't built yet");
}
void WebPanelPresenter::OnReLoaded() {
    HOT(OnReLoaded);
    logOnce("WebPanelPresenter::OnReLoaded isn't built yet");
}
void WebPanelPresenter::OnClose() {
    HOT(OnClose);
    logOnce("WebPanelPresenter::OnClose isn't built yet");
}
