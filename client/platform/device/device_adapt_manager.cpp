#include "device_adapt_manager.hpp"

DESCRIBE(DeviceAdaptManager) { METHODS(DeviceGeneration, GetScreenOrientation, Adapt, AddAdapt, RemoveAdapt); }

// ---- DeviceAdaptManager ----

std::string DeviceAdaptManager::DeviceGeneration() {
    HOT_STATIC(DeviceGeneration);
    logOnce("DeviceAdaptManager::DeviceGeneration isn't built yet");
    return {};
}
Orientation DeviceAdaptManager::GetScreenOrientation() {
    HOT_STATIC(GetScreenOrientation);
    logOnce("DeviceAdaptManager::GetScreenOrientation isn't built yet");
    return {};
}
void DeviceAdaptManager::Adapt(Orientation screenOrientation) {
    HOT_STATIC(Adapt, screenOrientation);
    logOnce("DeviceAdaptManager::Adapt isn't built yet");
}
void DeviceAdaptManager::AddAdapt(const Ref<DeviceAdaptBase>& adapt) {
    HOT_STATIC(AddAdapt, adapt);
    logOnce("DeviceAdaptManager::AddAdapt isn't built yet");
}
void DeviceAdaptManager::RemoveAdapt(const Ref<DeviceAdaptBase>& adapt) {
    HOT_STATIC(RemoveAdapt, adapt);
    logOnce("DeviceAdaptManager::RemoveAdapt isn't built yet");
}
