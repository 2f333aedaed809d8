#include "base_sdk_proxy.hpp"

DESCRIBE(VyBaseSdkProxy) {
    METHODS(SdkInit, Login, Logout, Pay, ExitGame, ShowGameCenter, ShowFloat, HideFloat, SelectServer, CreateRole,
            SelectRole, EnterGame, LevelUp, UpdateUserGoods, RestartApp, RegisterEvent, GetDeviceInfo, GetDeviceStatus,
            GetNetWorkChanged, OpenUrl, OpenUrlWithWebView, SetPasteboard, GetPasteboard, PellanGetRealNameInfo,
            TBLoginDistribution, TBwithdrawal, TBLaladui);
    CONSTANTS(BackPressedEvent, ReSetLoginUI, SdkLogoutEvent);
}
DESCRIBE(VySdkProxyFactory) { READONLY(SdkProxy, SdkProxy); }
DESCRIBE_ALL(VySdkProxy_common)

// ---- VyBaseSdkProxy ----

void VyBaseSdkProxy::SdkInit(const YesOrNo& callback) {
    HOT(SdkInit, callback);
    logOnce("VyBaseSdkProxy::SdkInit isn't built yet");
}
void VyBaseSdkProxy::Login(const Callback<void(Ref<LoginInfoRet>)>& callback) {
    HOT(Login, callback);
    logOnce("VyBaseSdkProxy::Login isn't built yet");
}
void VyBaseSdkProxy::Logout(const YesOrNo& callback) {
    HOT(Logout, callback);
    logOnce("VyBaseSdkProxy::Logout isn't built yet");
}
void VyBaseSdkProxy::Pay(const Ref<PayInfo>& info, const YesOrNo& callback) {
    HOT(Pay, info, callback);
    logOnce("VyBaseSdkProxy::Pay isn't built yet");
}
void VyBaseSdkProxy::ExitGame(const YesOrNo& callback) {
    HOT(ExitGame, callback);
    logOnce("VyBaseSdkProxy::ExitGame isn't built yet");
}
void VyBaseSdkProxy::ShowGameCenter() {
    HOT(ShowGameCenter);
    logOnce("VyBaseSdkProxy::ShowGameCenter isn't built yet");
}
void VyBaseSdkProxy::ShowFloat() {
    HOT(ShowFloat);
    logOnce("VyBaseSdkProxy::ShowFloat isn't built yet");
}
void VyBaseSdkProxy::HideFloat() {
    HOT(HideFloat);
    logOnce("VyBaseSdkProxy::HideFloat isn't built yet");
}
void VyBaseSdkProxy::SelectServer(const Ref<ServerInfo>& info) {
    HOT(SelectServer, info);
    logOnce("VyBaseSdkProxy::SelectServer isn't built yet");
}
void VyBaseSdkProxy::CreateRole(const Ref<RoleInfo>& info) {
    HOT(CreateRole, info);
    logOnce("VyBaseSdkProxy::CreateRole isn't built yet");
}
void VyBaseSdkProxy::SelectRole(const Ref<RoleInfo>& info) {
    HOT(SelectRole, info);
    logOnce("VyBaseSdkProxy::SelectRole isn't built yet");
}
void VyBaseSdkProxy::EnterGame() {
    HOT(EnterGame);
    logOnce("VyBaseSdkProxy::EnterGame isn't built yet");
}
void VyBaseSdkProxy::LevelUp(const Ref<RoleInfo>& info) {
    HOT(LevelUp, info);
    logOnce("VyBaseSdkProxy::LevelUp isn't built yet");
}
void VyBaseSdkProxy::UpdateUserGoods(const Ref<UserGoodsInfo>& info) {
    HOT(UpdateUserGoods, info);
    logOnce("VyBaseSdkProxy::UpdateUserGoods isn't built yet");
}
void VyBaseSdkProxy::RestartApp() {
    HOT(RestartApp);
    logOnce("VyBaseSdkProxy::RestartApp isn't built yet");
}
void VyBaseSdkProxy::RegisterEvent(const std::string& eventName, const Callback<void(std::string)>& callback) {
    HOT(RegisterEvent, eventName, callback);
    logOnce("VyBaseSdkProxy::RegisterEvent isn't built yet");
}
void VyBaseSdkProxy::GetDeviceInfo(const Callback<void(Ref<DeviceInfoRet>)>& callback) {
    HOT(GetDeviceInfo, callback);
    logOnce("VyBaseSdkProxy::GetDeviceInfo isn't built yet");
}
void VyBaseSdkProxy::GetDeviceStatus(const Callback<void(Ref<DeviceStatusRet>)>& callback) {
    HOT(GetDeviceStatus, callback);
    logOnce("VyBaseSdkProxy::GetDeviceStatus isn't built yet");
}
void VyBaseSdkProxy::GetNetWorkChanged(const Callback<void(Reachability)>& callback) {
    HOT(GetNetWorkChanged, callback);
    logOnce("VyBaseSdkProxy::GetNetWorkChanged isn't built yet");
}
void VyBaseSdkProxy::OpenUrl(const std::string& url) {
    HOT(OpenUrl, url);
    logOnce("VyBaseSdkProxy::OpenUrl isn't built yet");
}
void VyBaseSdkProxy::OpenUrlWithWebView(const std::string& url) {
    HOT(OpenUrlWithWebView, url);
    logOnce("VyBaseSdkProxy::OpenUrlWithWebView isn't built yet");
}
void VyBaseSdkProxy::SetPasteboard(const std::string& text) {
    HOT(SetPasteboard, text);
    logOnce("VyBaseSdkProxy::SetPasteboard isn't built yet");
}
void VyBaseSdkProxy::GetPasteboard(const Callback<void(std::string)>& callback) {
    HOT(GetPasteboard, callback);
    logOnce("VyBaseSdkProxy::GetPasteboard isn't built yet");
}
void VyBaseSdkProxy::PellanGetRealNameInfo(const Callback<void(Ref<PellanRealNameInfo>)>& callback) {
    HOT(PellanGetRealNameInfo, callback);
    logOnce("VyBaseSdkProxy::PellanGetRealNameInfo isn't built yet");
}
void VyBaseSdkProxy::TBLoginDistribution() {
    HOT(TBLoginDistribution);
    logOnce("VyBaseSdkProxy::TBLoginDistribution isn't built yet");
}
void VyBaseSdkProxy::TBwithdrawal(const Ref<VySdkTBwithdrawalInfo>& info) {
    HOT(TBwithdrawal, info);
    logOnce("VyBaseSdkProxy::TBwithdrawal isn't built yet");
}
void VyBaseSdkProxy::TBLaladui(const YesOrNo& callback) {
    HOT(TBLaladui, callback);
    logOnce("VyBaseSdkProxy::TBLaladui isn't built yet");
}

// ---- VySdkProxyFactory ----

Ref<VyBaseSdkProxy> VySdkProxyFactory::SdkProxy() {
    HOT_STATIC(SdkProxy);
    if (!sdkProxy) sdkProxy = make<VySdkProxy_common>();
    return sdkProxy;
}
