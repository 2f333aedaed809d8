/*
 * Watches how the phone is held and tells the listed parts made for this phone when that changes.
 * started() settles the phone's name, update() compares the orientation in each frame, and Adapt()
 * passes a change on. The name, the orientation and the list are static, so parts can join without
 * knowing the manager's instance.
 */
#include "device_adapt_manager.hpp"
#include "engine/device/device.hpp"

DESCRIBE(DeviceAdaptManager) { STATICS(m_deviceGeneration, m_screenOrientation); }

std::string DeviceAdaptManager::DeviceGeneration() {
    HOT_STATIC(DeviceGeneration);
    const std::string& model = theDevice().model;
    // Two model codes stand for one phone; any other model keeps its code as its name.
    return model == "iPhone10,3" || model == "iPhone10,6" ? "iPhone X" : model;
}
Orientation DeviceAdaptManager::GetScreenOrientation() {
    HOT_STATIC(GetScreenOrientation);
    switch (theDevice().orientation) {
        case ScreenOrientation::LandscapeLeft: return Orientation::LandscapeLeft;
        case ScreenOrientation::LandscapeRight: return Orientation::LandscapeRight;
        default: return Orientation::Unknown;
    }
}

void DeviceAdaptManager::Adapt(Orientation screenOrientation) {
    HOT_STATIC(Adapt, screenOrientation);
    for (const Orientation next : {Orientation::Unknown, screenOrientation})  // everything back to its place first
        for (const Ref<DeviceAdaptBase>& adapt : m_listAdapt)
            if (adapt->DeviceGeneration() == m_deviceGeneration) adapt->Adapt(next);
}
void DeviceAdaptManager::AddAdapt(const Ref<DeviceAdaptBase>& adapt) {
    HOT_STATIC(AddAdapt, adapt);
    m_listAdapt.add(adapt);
    // A part that joins late would otherwise wait for the next turn of the phone.
    if (adapt->DeviceGeneration() == m_deviceGeneration) adapt->Adapt(m_screenOrientation);
}
void DeviceAdaptManager::RemoveAdapt(const Ref<DeviceAdaptBase>& adapt) {
    HOT_STATIC(RemoveAdapt, adapt);
    m_listAdapt.removeLast(adapt);
}

void DeviceAdaptManager::started() {
    HOT(started);
    // Has to come before update(): until the name is set, parts made for a named phone match
    // nothing.
    m_deviceGeneration = DeviceGeneration();
    m_screenOrientation = Orientation::Unknown;  // so that a phone held in landscape is adapted to at once
    update();
}
void DeviceAdaptManager::update() {
    HOT(update);
    const Orientation now = GetScreenOrientation();
    // Without this, the parts would be placed anew in each frame.
    if (now == m_screenOrientation) return;
    m_screenOrientation = now;
    Adapt(now);
}
