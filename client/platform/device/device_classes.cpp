#include "client/classes.hpp"
#include "client/platform/device/device_adapt_manager.hpp"
#include "engine/core/names.hpp"

void addPlatformDeviceClasses() { Names::add<DeviceAdaptManager, Orientation>(); }
