/*
 * Registers the proxies, their factory, the bridge, SDKFunction, VyUtility and the records
 * exchanged with the native part by name, all in one call from the client's set-up of its classes.
 */
#include "client/classes.hpp"
#include "client/platform/sdk/base_sdk_proxy.hpp"
#include "client/platform/sdk/native_bridge_manager.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/sdk/sdk_records.hpp"
#include "client/platform/sdk/utility.hpp"
#include "engine/core/names.hpp"

void addPlatformSdkClasses() {
    Names::add<DeviceInfoRet, DeviceStatusRet, LoginInfoRet, PayInfo, PellanRealNameInfo, RoleInfo, SDKFunction,
               ServerInfo, UserGoodsInfo, VyBaseSdkProxy, VyNativeBridgeManager, VySdkProxy_common, VySdkProxy_editor,
               VySdkProxyFactory, VyUtility, VySdkTBwithdrawalInfo>();
}
