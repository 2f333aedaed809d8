// What the client and the channel's SDK tell each other. Their members are those of the JSON texts, in this order.
#pragma once
#include "engine/core/describe.hpp"

// ---- To the SDK. What isn't set goes out as null ----

struct PayInfo : Object {
    CLASS(PayInfo, Object);
    using Text = std::optional<std::string>;
    FIELD(Text, OrderId);
    FIELD(Text, paymentType);
    FIELD(Text, ProductId);
    FIELD(Text, Title);
    FIELD(Text, Price);
    FIELD(Text, Des);
    FIELD(Text, Count);
    FIELD(Text, Vcname);     // the virtual currency's name
    FIELD(Text, AddVCount);  // how much of it is bought
    FIELD(Text, ExtraInfo);
};

struct RoleInfo : Object {
    CLASS(RoleInfo, Object);
    using Text = std::optional<std::string>;
    FIELD(Text, RoleId);
    FIELD(Text, RoleName);
    FIELD(Text, RoleLevel);
    FIELD(Text, RoleCreateTime);
    FIELD(Text, RoleUpdateTime);
    FIELD(Text, RoleVipLevel);
    FIELD(Text, RoleGold);
    FIELD(Text, CpUid);
};

struct ServerInfo : Object {
    CLASS(ServerInfo, Object);
    using Text = std::optional<std::string>;
    FIELD(Text, ServerId);
    FIELD(Text, ServerName);
};

struct UserGoodsInfo : Object {
    CLASS(UserGoodsInfo, Object);
    using Text = std::optional<std::string>;
    FIELD(Text, ConsumCoin);
    FIELD(Text, RemainCoin);
    FIELD(Text, ConsumeBind);
    FIELD(Text, RemainBind);
    FIELD(Text, ItemName);
    FIELD(Text, ItemCount);
    FIELD(Text, ItemDes);
};

struct VySdkTBwithdrawalInfo : Object {
    CLASS(VySdkTBwithdrawalInfo, Object);
    using Text = std::optional<std::string>;
    FIELD(Text, Amount);
    FIELD(Text, ExtraInfo);
};

// ---- From the SDK ----

struct LoginInfoRet : Object {
    CLASS(LoginInfoRet, Object);
    FIELD(bool, IsSuccess);
    FIELD(std::string, Uid);
    FIELD(std::string, Token);
    FIELD(std::string, game_id);
    FIELD(std::string, channel_id);
    FIELD(std::string, game_channel_id);
    FIELD(std::string, pfid);
    FIELD(std::string, game_secret);  // signs requests to the version service
    FIELD(std::string, channel);
    FIELD(std::string, productCode);
};

struct DeviceInfoRet : Object {
    CLASS(DeviceInfoRet, Object);
    FIELD(std::string, BundleVersion);
    FIELD(std::string, Version);
    FIELD(std::string, DeviceId);
};

struct DeviceStatusRet : Object {
    CLASS(DeviceStatusRet, Object);
    FIELD(double, Power);  // the battery's
};

/// Who the player is, as far as the law wants to know. Personal: never to be logged.
struct PellanRealNameInfo : Object {
    CLASS(PellanRealNameInfo, Object);
    INNER_ENUM(SDKRetCode, int, AUTHENTICATION_UNKNOWN = 40, AUTHENTICATION_OK, AUTHENTICATION_NEVER);
    FIELD(int, retCode);  // an SDKRetCode, whose names are no valid answers
    FIELD(int, age);
    FIELD(bool, is_adult);
    FIELD(bool, real_name_authentication);
    FIELD(std::string, mobile);
    FIELD(std::string, real_name);
    FIELD(std::string, id_card);
};
