/*
 * Keeps the value that a part of the interface was made with and switches between it and that
 * value plus an offset. Each kind reads its origin in created(); started() then joins
 * DeviceAdaptManager's list, which calls Adapt() when the phone is turned. The order matters:
 * joining can apply the offset at once, and an origin read after that would already contain it.
 */
#include "device_adapt.hpp"

DESCRIBE(DeviceAdapt) { READONLY(DeviceGeneration, DeviceGeneration); }
DESCRIBE(DeviceAdaptPosition) {}
DESCRIBE(DeviceAdaptRotation) {}
DESCRIBE(DeviceAdaptScale) {}
DESCRIBE(DeviceAdaptSize) {}
DESCRIBE(DeviceSimulator) { STATICS(m_instance); }

// ---- DeviceAdapt ----

std::string DeviceAdapt::DeviceGeneration() const {
    HOT(DeviceGeneration);
    return m_deviceGeneration;
}
void DeviceAdapt::Adapt(Orientation deviceOrientation) {
    HOT(Adapt, deviceOrientation);
    // Made for LandscapeLeft, it takes the offset on LandscapeLeft, goes back on Unknown and
    // ignores LandscapeRight. Going from left to right thus relies on the manager sending Unknown
    // in between.
    if (deviceOrientation == m_screenOrientation) place(true);
    else if (deviceOrientation == Orientation::Unknown) place(false);
}
void DeviceAdapt::started() {
    HOT(started);
    DeviceAdaptManager::AddAdapt(this);
}
void DeviceAdapt::destroyed() {
    HOT(destroyed);
    DeviceAdaptManager::RemoveAdapt(this);
}

// ---- What each changes ----

void DeviceAdaptPosition::created() {
    HOT(created);
    m_posOrigin = transform().as<RectTransform>()->anchoredPosition();
}
void DeviceAdaptPosition::place(bool withOffset) {
    // Reckoned from the origin, not from the present position, so repeated calls don't add up.
    transform().as<RectTransform>()->setAnchoredPosition(withOffset ? m_posOrigin + m_posOffset : m_posOrigin);
}

void DeviceAdaptRotation::created() {
    HOT(created);
    m_rotOrigin = transform()->localRotation.eulerAngles();
}
void DeviceAdaptRotation::place(bool withOffset) {
    transform()->localRotation = Quaternion::euler(withOffset ? m_rotOrigin + m_rotOffset : m_rotOrigin);
}

void DeviceAdaptScale::created() {
    HOT(created);
    m_scaleOrigin = transform()->localScale.xy();
}
void DeviceAdaptScale::place(bool withOffset) {
    const Vector2 scale = withOffset ? m_scaleOrigin + m_scaleOffset : m_scaleOrigin;
    transform()->localScale = {scale.x, scale.y, 0};
}

void DeviceAdaptSize::created() {
    HOT(created);
    m_sizeOrigin = transform().as<RectTransform>()->sizeDelta;
}
void DeviceAdaptSize::place(bool withOffset) {
    transform().as<RectTransform>()->sizeDelta = withOffset ? m_sizeOrigin + m_sizeOffset : m_sizeOrigin;
}

// ---- DeviceSimulator ----

void DeviceSimulator::created() {
    HOT(created);
    m_instance = this;
}
void DeviceSimulator::update() {
    HOT(update);
    // Whatever isn't LandscapeLeft gets vv2, by default x = -1, which mirrors the background.
    if (m_bg) m_bg->localScale = m_screenOrientation == Orientation::LandscapeLeft ? vv : vv2;
}
