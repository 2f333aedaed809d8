// What the packaged settings file says about this installation's channel, and the account and character that its SDK
// wants to hear of.
#pragma once
#include "client/foundation/singleton.hpp"

/// Whose channel the game was installed from. Every value but the first two is a publisher's, with an SDK of its own.
// clang-format off
ENUM(Platform, int,
    None, Normal,
    _Loro = 101, _Dune, _Sable,
    _Corvi = 1001, _Pellan,
    _CORVI = 10001, _Corvi_ios_Amb,
    _Pellan_ios_Nuvo = 10021, _Pellan_ios_Faro, _Pellan_ios_Gisk, _Pellan_ios_Hume)
// clang-format on

class SDKDataManager : public SingletonTemplate<SDKDataManager> {
    CLASS(SDKDataManager, SingletonTemplate<SDKDataManager>);

public:
    void construct();
    /// Reads the settings file in later frames; calls back once, whatever came of it.
    void GetPlatformSettings(const Callback<void()>& callBack);
    std::string DeviceId();
    static std::string GetDeviceNumber();
    void GetAllData();

    FIELD(Platform, platformId) = Platform::Normal;
    FIELD(int, serverId);
    FIELD(std::string, serverName);
    FIELD(std::string, userId);
    FIELD(std::string, token);
    FIELD(std::string, productCode);
    FIELD(std::string, accountFlag);
    FIELD(std::string, account);  // accountFlag_userId
    FIELD(std::string, roleId);
    FIELD(int, level);
    FIELD(std::string, roleName);
    FIELD(int, roleGold);
    FIELD(int, roleVip);
    FIELD(std::string, roleGuildName) = "无帮派";
    FIELD(std::string, identifier);  // the application's
    FIELD(std::string, version);
    FIELD(std::string, deviceId);
    // Addresses that replace the build's own ones, unless they are empty.
    FIELD(std::string, postGetUpdate);
    FIELD(std::string, postPay);
    FIELD(std::string, postServer);
    FIELD(std::string, postNotice);
    FIELD(std::string, resourceMode) = "3";
    FIELD(std::string, mapResourceMode) = "0";
    FIELD(std::string, fenbushiMode) = "0";  // "1": maps and monsters are downloaded when they are needed

private:
    void readSettings(const std::string& text);
};
