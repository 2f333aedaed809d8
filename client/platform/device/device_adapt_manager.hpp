// Moves parts of the interface out of the way of a phone's notch, depending on how it is held.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"

ENUM(Orientation, int, Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, AutoRotation)

class DeviceAdaptBase {
public:
    virtual ~DeviceAdaptBase() = default;
    virtual std::string DeviceGeneration() const = 0;  // the phone that it is made for
    virtual void Adapt(Orientation deviceOrientation) = 0;
};

/// All of them share one state.
class DeviceAdaptManager : public Component {
    CLASS(DeviceAdaptManager, Component);

public:
    static std::string DeviceGeneration();
    /// Unknown unless it is a landscape one.
    static Orientation GetScreenOrientation();
    static void Adapt(Orientation screenOrientation);
    static void AddAdapt(const Ref<DeviceAdaptBase>& adapt);
    static void RemoveAdapt(const Ref<DeviceAdaptBase>& adapt);

    void started() override;
    void update() override;

    static inline std::string m_deviceGeneration;
    static inline Orientation m_screenOrientation = Orientation::Unknown;  // last applied

private:
    static inline List<Ref<DeviceAdaptBase>> m_listAdapt;
};
