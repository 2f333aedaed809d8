/*
 * Describes the SDK's message records to the engine, the real-name answer together with its enum
 * of codes.
 */
#include "sdk_records.hpp"

DESCRIBE(PellanRealNameInfo) { ENUMS(SDKRetCode); }
DESCRIBE_ALL(PayInfo, RoleInfo, ServerInfo, UserGoodsInfo, VySdkTBwithdrawalInfo, LoginInfoRet, DeviceInfoRet,
             DeviceStatusRet)
