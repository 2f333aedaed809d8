/*
 * Turns the SDK's operations into named calls over VyNativeBridgeManager and its text answers into
 * typed ones. Records go out as JSON through tell(); yesOrNo() and ask() wrap the caller's
 * callback so that it gets a bool or a record. The names given here are the protocol with the
 * native part, so renaming a method must not change its string. The factory at the end hands out
 * one shared proxy.
 */
#include "base_sdk_proxy.hpp"
#include "client/platform/sdk/native_bridge_manager.hpp"
#include "client/platform/sdk/utility.hpp"
#include "engine/core/text.hpp"

DESCRIBE(VyBaseSdkProxy) { CONSTANTS(BackPressedEvent, ReSetLoginUI, SdkLogoutEvent); }
DESCRIBE(VySdkProxyFactory) { READONLY(SdkProxy, SdkProxy); }
DESCRIBE_ALL(VySdkProxy_common, VySdkProxy_editor)

// ---- VyBaseSdkProxy ----

using Answer = VyNativeBridgeManager::Answer;

// An omitted argument is passed on as nothing at all, which is distinct from an empty text.
// Without an answer, the bridge leaves the handler registered for that name as it is.
static void call(const std::string& operation, const std::optional<std::string>& argument = {},
                 const Answer& answer = {}) {
    VyNativeBridgeManager::Instance()->CallNative(operation, argument, answer);
}
// For records that expect no answer.
static void tell(const std::string& operation, const Ref<Object>& record) {
    call(operation, VyUtility::ObjectToJson(record));
}

// The wrapper it returns is never empty, even around an empty callback. The bridge therefore
// registers it, and it replaces the handler of an earlier call of the same name.
static Answer yesOrNo(const Callback<void(bool)>& callback) {
    return [callback](const std::string& text) {
        const bool yes = VyUtility::ToBoolean(text);
        if (callback) callback(yes);
    };
}

// Their answers say who the player is.
static bool isPersonal(const std::string& operation) {
    return operation == "Login" || operation == "PellanGetRealNameInfo";
}
// Reads the answer as JSON into a T. If that fails, the record stays null and the callback still
// runs, so that a caller waiting for it can go on; callers have to test for null.
template<class T> static void ask(const std::string& operation, const Callback<void(Ref<T>)>& callback) {
    call(operation, {}, [=](const std::string& text) {
        Ref<T> record;
        try {
            record = parseJson(text).as<Ref<T>>();
        } catch (const Error&) {
            // The unreadable text helps to find the cause, but for the two personal operations
            // only the name of the operation is logged.
            logError("VyBaseSdkProxy " + operation + " ToObject failed: " + (isPersonal(operation) ? "" : text));
        }
        // Outside the try, so an Error thrown by the callback isn't mistaken for an unreadable
        // answer.
        if (callback) callback(record);
    });
}

void VyBaseSdkProxy::SdkInit(const YesOrNo& callback) {
    HOT(SdkInit, callback);
    call("SdkInit", {}, yesOrNo(callback));
}
void VyBaseSdkProxy::Login(const Callback<void(Ref<LoginInfoRet>)>& callback) {
    HOT(Login, callback);
    ask("Login", callback);
}
void VyBaseSdkProxy::Logout(const YesOrNo& callback) {
    HOT(Logout, callback);
    call("Logout", {}, yesOrNo(callback));
}
void VyBaseSdkProxy::Pay(const Ref<PayInfo>& info, const YesOrNo& callback) {
    HOT(Pay, info, callback);
    // The one operation here that both sends a record and expects an answer.
    call("Pay", VyUtility::ObjectToJson(info), yesOrNo(callback));
}
void VyBaseSdkProxy::ExitGame(const YesOrNo& callback) {
    HOT(ExitGame, callback);
    call("ExitGame", {}, yesOrNo(callback));
}
void VyBaseSdkProxy::ShowGameCenter() {
    HOT(ShowGameCenter);
    call("ShowGameCenter");
}
void VyBaseSdkProxy::ShowFloat() {
    HOT(ShowFloat);
    call("ShowFloat");
}
void VyBaseSdkProxy::HideFloat() {
    HOT(HideFloat);
    call("HideFloat");
}
void VyBaseSdkProxy::SelectServer(const Ref<ServerInfo>& info) {
    HOT(SelectServer, info);
    tell("SelectServer", info);
}
void VyBaseSdkProxy::CreateRole(const Ref<RoleInfo>& info) {
    HOT(CreateRole, info);
    tell("CreateRole", info);
}
void VyBaseSdkProxy::SelectRole(const Ref<RoleInfo>& info) {
    HOT(SelectRole, info);
    tell("SelectRole", info);
}
void VyBaseSdkProxy::EnterGame() {
    HOT(EnterGame);
    call("EnterGame");
}
void VyBaseSdkProxy::LevelUp(const Ref<RoleInfo>& info) {
    HOT(LevelUp, info);
    tell("LevelUp", info);
}
void VyBaseSdkProxy::UpdateUserGoods(const Ref<UserGoodsInfo>& info) {
    HOT(UpdateUserGoods, info);
    tell("UpdateUserGoods", info);
}
void VyBaseSdkProxy::RestartApp() {
    HOT(RestartApp);
    call("RestartApp");
}
void VyBaseSdkProxy::RegisterEvent(const std::string& eventName, const Callback<void(std::string)>& callback) {
    HOT(RegisterEvent, eventName, callback);
    // Events and answers share the bridge's one table. An event named like an operation, such as
    // "Login", would take the place of that operation's handler.
    VyNativeBridgeManager::Instance()->AddCallback(eventName, callback);
}
void VyBaseSdkProxy::GetDeviceInfo(const Callback<void(Ref<DeviceInfoRet>)>& callback) {
    HOT(GetDeviceInfo, callback);
    ask("GetDeviceInfo", callback);
}
void VyBaseSdkProxy::GetDeviceStatus(const Callback<void(Ref<DeviceStatusRet>)>& callback) {
    HOT(GetDeviceStatus, callback);
    ask("GetDeviceStatus", callback);
}
void VyBaseSdkProxy::GetNetWorkChanged(const Callback<void(Reachability)>& callback) {
    HOT(GetNetWorkChanged, callback);
    call("GetNetWorkChanged", {}, [callback](const std::string& text) {
        // "2" gives the Reachability of value 2; an empty text or "wifi" gives the one of value 0.
        int state;
        parseText(text, state);  // 0 for what is no number
        if (callback) callback(static_cast<Reachability>(state));
    });
}
void VyBaseSdkProxy::OpenUrl(const std::string& url) {
    HOT(OpenUrl, url);
    // Goes out as plain text, not as JSON.
    call("OpenUrl", url);
}
void VyBaseSdkProxy::OpenUrlWithWebView(const std::string& url) {
    HOT(OpenUrlWithWebView, url);
    call("OpenUrlWithWebView", url);
}
void VyBaseSdkProxy::SetPasteboard(const std::string& text) {
    HOT(SetPasteboard, text);
    call("SetPasteboard", text);
}
void VyBaseSdkProxy::GetPasteboard(const Callback<void(std::string)>& callback) {
    HOT(GetPasteboard, callback);
    // The text is passed on unread, so the callback needs no wrapper; an empty one isn't
    // registered.
    call("GetPasteboard", {}, callback);
}
void VyBaseSdkProxy::PellanGetRealNameInfo(const Callback<void(Ref<PellanRealNameInfo>)>& callback) {
    HOT(PellanGetRealNameInfo, callback);
    ask("PellanGetRealNameInfo", callback);
}
void VyBaseSdkProxy::TBLoginDistribution() {
    HOT(TBLoginDistribution);
    call("TBLoginDistribution");
}
void VyBaseSdkProxy::TBwithdrawal(const Ref<VySdkTBwithdrawalInfo>& info) {
    HOT(TBwithdrawal, info);
    tell("TBwithdrawal", info);
}
void VyBaseSdkProxy::TBLaladui(const YesOrNo& callback) {
    HOT(TBLaladui, callback);
    call("TBLaladui", {}, yesOrNo(callback));
}

// ---- VySdkProxyFactory ----

Ref<VyBaseSdkProxy> VySdkProxyFactory::SdkProxy() {
    HOT_STATIC(SdkProxy);
    // Made on first use and kept, so that callers share one proxy. It is the common one on a
    // desktop too.
    if (!sdkProxy) sdkProxy = make<VySdkProxy_common>();
    return sdkProxy;
}
