#include "sdk_function.hpp"
#include "client/platform/sdk/sdk_records.hpp"
#include "client/platform/settings/product_manager.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"

DESCRIBE(SDKFunction) {
    METHODS(Init, Login, SwitchAcount, Logout, LogoutSuccess, ResetUIState, ReSetLoginUI, ShowLoginDialog,
            GetRealNameInfo, GetServerNotice, GetServerList, GetRealNameNetWork, SetThirdPlatFormLoginState, CreateRole,
            LoginRole, LevelUp, SelectServer, UpdateUserGoods, Pay, Float, ShowGameCenter, Exit, OnExitGameBack,
            GetDeviceStatus, GetNetWorkChanged, SetPasteboard, GetPasteboard);
    READONLY(isThirdPlatform, isThirdPlatform);
    READONLY(Instance, Instance);
}

bool SDKFunction::isThirdPlatform() const {
    HOT(isThirdPlatform);
    const Platform channel = SDKDataManager::Instance()->platformId;
    return channel != Platform::None && channel != Platform::Normal;
}
void SDKFunction::Init() {
    HOT(Init);
    logOnce("SDKFunction::Init isn't built yet");
}
void SDKFunction::Login() {
    HOT(Login);
    logOnce("SDKFunction::Login isn't built yet");
}
void SDKFunction::SwitchAcount() {
    HOT(SwitchAcount);
    logOnce("SDKFunction::SwitchAcount isn't built yet");
}
void SDKFunction::Logout() {
    HOT(Logout);
    logOnce("SDKFunction::Logout isn't built yet");
}
void SDKFunction::LogoutSuccess() {
    HOT(LogoutSuccess);
    logOnce("SDKFunction::LogoutSuccess isn't built yet");
}
void SDKFunction::ResetUIState() {
    HOT(ResetUIState);
    logOnce("SDKFunction::ResetUIState isn't built yet");
}
void SDKFunction::ReSetLoginUI() {
    HOT(ReSetLoginUI);
    logOnce("SDKFunction::ReSetLoginUI isn't built yet");
}
void SDKFunction::ShowLoginDialog(bool isNeedNotice) {
    HOT(ShowLoginDialog, isNeedNotice);
    logOnce("SDKFunction::ShowLoginDialog isn't built yet");
}
void SDKFunction::GetRealNameInfo() {
    HOT(GetRealNameInfo);
    logOnce("SDKFunction::GetRealNameInfo isn't built yet");
}
void SDKFunction::GetServerNotice() {
    HOT(GetServerNotice);
    logOnce("SDKFunction::GetServerNotice isn't built yet");
}
void SDKFunction::GetServerList() {
    HOT(GetServerList);
    logOnce("SDKFunction::GetServerList isn't built yet");
}
void SDKFunction::GetRealNameNetWork() {
    HOT(GetRealNameNetWork);
    logOnce("SDKFunction::GetRealNameNetWork isn't built yet");
}
void SDKFunction::SetThirdPlatFormLoginState(int loginstate) { HOT(SetThirdPlatFormLoginState, loginstate); }
void SDKFunction::CreateRole(i64 createRoleTime) {
    HOT(CreateRole, createRoleTime);
    logOnce("SDKFunction::CreateRole isn't built yet");
}
void SDKFunction::LoginRole(i64 createRoleTime, i64 updateRoleTime) {
    HOT(LoginRole, createRoleTime, updateRoleTime);
    logOnce("SDKFunction::LoginRole isn't built yet");
}
void SDKFunction::LevelUp(i64 updateRoleTime) {
    HOT(LevelUp, updateRoleTime);
    logOnce("SDKFunction::LevelUp isn't built yet");
}
void SDKFunction::SelectServer() {
    HOT(SelectServer);
    logOnce("SDKFunction::SelectServer isn't built yet");
}
void SDKFunction::UpdateUserGoods(const std::string& consumeCoin, u32 remainCoin, const std::string& consumeBind,
                                  u32 remainBind, const std::string& itemName, const std::string& itemCount,
                                  const std::string& itemDesc) {
    HOT(UpdateUserGoods, consumeCoin, remainCoin, consumeBind, remainBind, itemName, itemCount, itemDesc);
    logOnce("SDKFunction::UpdateUserGoods isn't built yet");
}
void SDKFunction::Pay(const Ref<Product>& product) {
    HOT(Pay, product);
    logOnce("SDKFunction::Pay isn't built yet");
}
void SDKFunction::Float(bool show) {
    HOT(Float, show);
    logOnce("SDKFunction::Float isn't built yet");
}
void SDKFunction::ShowGameCenter() {
    HOT(ShowGameCenter);
    logOnce("SDKFunction::ShowGameCenter isn't built yet");
}
void SDKFunction::Exit() {
    HOT(Exit);
    logOnce("SDKFunction::Exit isn't built yet");
}
void SDKFunction::OnExitGameBack(bool isSdkExit) {
    HOT(OnExitGameBack, isSdkExit);
    logOnce("SDKFunction::OnExitGameBack isn't built yet");
}
void SDKFunction::GetDeviceStatus(const Callback<void(Ref<DeviceStatusRet>)>& callback) {
    HOT(GetDeviceStatus, callback);
    logOnce("SDKFunction::GetDeviceStatus isn't built yet");
}
void SDKFunction::GetNetWorkChanged(const Callback<void(Reachability)>& callback) {
    HOT(GetNetWorkChanged, callback);
    logOnce("SDKFunction::GetNetWorkChanged isn't built yet");
}
void SDKFunction::SetPasteboard(const std::string& text) {
    HOT(SetPasteboard, text);
    theDevice().setClipboard(text);
}
void SDKFunction::GetPasteboard(const Callback<void(std::string)>& callback) {
    HOT(GetPasteboard, callback);
    if (callback) callback(theDevice().clipboard());
}
