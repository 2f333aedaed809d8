/*
 * Registers the device components and Orientation by name, and allows DeviceAdapt as a kind of
 * content.
 */
#include "client/classes.hpp"
#include "client/platform/device/device_adapt.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addPlatformDeviceClasses() {
    Names::add<DeviceAdapt, DeviceAdaptManager, DeviceAdaptPosition, DeviceAdaptRotation, DeviceAdaptScale,
               DeviceAdaptSize, DeviceSimulator, Orientation>();
    Content::allowKinds<DeviceAdapt>();
}
