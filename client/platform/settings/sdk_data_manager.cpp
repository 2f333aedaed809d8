#include "sdk_data_manager.hpp"
#include "engine/device/device.hpp"

DESCRIBE(SDKDataManager) {
    METHODS(construct, GetPlatformSettings, GetDeviceNumber, GetAllData);
    READONLY(DeviceId, DeviceId);
    READONLY(Instance, Instance);
}

void SDKDataManager::construct() {
    HOT(construct);
    identifier = theDevice().applicationId;
    version = theDevice().applicationVersion;
}
void SDKDataManager::GetPlatformSettings(const Callback<void()>& callBack) {
    HOT(GetPlatformSettings, callBack);
    logOnce("SDKDataManager::GetPlatformSettings isn't built yet");
}
std::string SDKDataManager::DeviceId() {
    HOT(DeviceId);
    if (deviceId.empty()) deviceId = GetDeviceNumber();
    return deviceId;
}
std::string SDKDataManager::GetDeviceNumber() {
    HOT_STATIC(GetDeviceNumber);
    return theDevice().id();
}
void SDKDataManager::GetAllData() { HOT(GetAllData); }
