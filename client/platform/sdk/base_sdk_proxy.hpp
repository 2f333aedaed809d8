// The channel's SDK, operation by operation. Answers come in later frames; one that can't be read is nothing, or false.
#pragma once
#include "client/platform/sdk/sdk_records.hpp"
#include "engine/device/device.hpp"

// Its operations are virtual, so a subclass can replace single ones and keep the rest, which go to
// the native part by name. It has no fields of its own: callbacks live in the bridge, one for each
// name.
class VyBaseSdkProxy : public Object {
    CLASS(VyBaseSdkProxy, Object);

public:
    using YesOrNo = Callback<void(bool)>;
    // Names of events that come without having been asked for; SDKFunction registers a handler for
    // each of the three.
    static constexpr const char* BackPressedEvent = "BackPressedEvent";
    static constexpr const char* ReSetLoginUI = "ReSetLoginUI";
    static constexpr const char* SdkLogoutEvent = "SdkLogoutEvent";

    virtual void SdkInit(const YesOrNo& callback);
    // The record is null if the answer can't be read. One that arrives can still report a failure
    // in IsSuccess.
    virtual void Login(const Callback<void(Ref<LoginInfoRet>)>& callback);
    virtual void Logout(const YesOrNo& callback);
    // The info is written out as JSON during the call, so later changes to it have no effect on
    // the order.
    virtual void Pay(const Ref<PayInfo>& info, const YesOrNo& callback);
    virtual void ExitGame(const YesOrNo& callback);
    virtual void ShowGameCenter();
    virtual void ShowFloat();
    virtual void HideFloat();
    virtual void SelectServer(const Ref<ServerInfo>& info);
    virtual void CreateRole(const Ref<RoleInfo>& info);
    virtual void SelectRole(const Ref<RoleInfo>& info);
    virtual void EnterGame();
    virtual void LevelUp(const Ref<RoleInfo>& info);
    virtual void UpdateUserGoods(const Ref<UserGoodsInfo>& info);
    virtual void RestartApp();
    /// Hears of each event of that name.
    virtual void RegisterEvent(const std::string& eventName, const Callback<void(std::string)>& callback);
    virtual void GetDeviceInfo(const Callback<void(Ref<DeviceInfoRet>)>& callback);
    virtual void GetDeviceStatus(const Callback<void(Ref<DeviceStatusRet>)>& callback);
    // Text that is no number counts as the value 0.
    virtual void GetNetWorkChanged(const Callback<void(Reachability)>& callback);
    virtual void OpenUrl(const std::string& url);
    virtual void OpenUrlWithWebView(const std::string& url);
    virtual void SetPasteboard(const std::string& text);
    // Gives the answer's text unchanged.
    virtual void GetPasteboard(const Callback<void(std::string)>& callback);
    virtual void PellanGetRealNameInfo(const Callback<void(Ref<PellanRealNameInfo>)>& callback);
    virtual void TBLoginDistribution();
    virtual void TBwithdrawal(const Ref<VySdkTBwithdrawalInfo>& info);
    virtual void TBLaladui(const YesOrNo& callback);
};

// Adds nothing to the base; it is the kind that the factory makes.
class VySdkProxy_common : public VyBaseSdkProxy {
    CLASS(VySdkProxy_common, VyBaseSdkProxy);
};

/// A desktop's. What it would answer, the desktop's native host does (engine/device/native_host.cpp).
class VySdkProxy_editor : public VyBaseSdkProxy {
    CLASS(VySdkProxy_editor, VyBaseSdkProxy);
};

// The way to the proxy for the rest of the client.
class VySdkProxyFactory : public Object {
    CLASS(VySdkProxyFactory, Object);

public:
    static Ref<VyBaseSdkProxy> SdkProxy();

private:
    // Empty until SdkProxy() is first called.
    static inline Ref<VyBaseSdkProxy> sdkProxy;
};
