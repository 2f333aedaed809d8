// Where the game talks to the phone's platform: login, payment, what the channel's SDK wants to hear, and the way out.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/device/device.hpp"

struct DeviceStatusRet;
struct LoginInfoRet;
class Product;

class SDKFunction : public SingletonTemplate<SDKFunction> {
    CLASS(SDKFunction, SingletonTemplate<SDKFunction>);

public:
    FIELD(bool, isSDKLogin);      // the SDK has logged the player in
    FIELD(bool, isSwitchAcount);  // the next login screen asks for another account

    void construct();
    /// Whether the channel has an SDK of its own.
    bool isThirdPlatform() const;
    /// In the main or the login stage: there the login's screens belong, and nowhere else.
    static bool isBeforeGame();

    // ---- Login ----
    void Init();
    void Login();
    void SwitchAcount();
    void Logout();
    void LogoutSuccess();
    void ResetUIState();
    void ReSetLoginUI();
    void ShowLoginDialog(bool isNeedNotice);
    void GetRealNameInfo();
    void GetServerNotice();
    void GetServerList();
    void GetRealNameNetWork();
    void SetThirdPlatFormLoginState(int loginstate);  // does nothing: there to be patched
    /// Whether the player's identity is known; the game server hears of it, too.
    static void setRealName(bool isKnown, int age);

    // ---- What the SDK is told. Times are seconds since 1970 ----
    void CreateRole(i64 createRoleTime);
    void LoginRole(i64 createRoleTime, i64 updateRoleTime);
    void LevelUp(i64 updateRoleTime);
    void SelectServer();
    void UpdateUserGoods(const std::string& consumeCoin, u32 remainCoin, const std::string& consumeBind, u32 remainBind,
                         const std::string& itemName, const std::string& itemCount, const std::string& itemDesc);

    // ---- Payment ----
    void Pay(const Ref<Product>& product);

    // ---- The platform ----
    void Float(bool show);
    void ShowGameCenter();
    void Exit();
    void OnExitGameBack(bool isSdkExit);
    void GetDeviceStatus(const Callback<void(Ref<DeviceStatusRet>)>& callback);
    void GetNetWorkChanged(const Callback<void(Reachability)>& callback);
    void SetPasteboard(const std::string& text);
    void GetPasteboard(const Callback<void(std::string)>& callback);

private:
    void loggedIn(const Ref<LoginInfoRet>& reply);
};
