// What is placed, turned, scaled or sized anew on one phone, held in one way. Stands on the part of the interface that
// it changes.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/platform/device/device_adapt_manager.hpp"
#include "engine/ui/rect_transform.hpp"

class DeviceAdapt : public Component, public DeviceAdaptBase {
    CLASS(DeviceAdapt, Component);

public:
    FIELD(std::string, m_deviceGeneration) = "iPhone X";
    FIELD(Orientation, m_screenOrientation) = Orientation::Unknown;  // in which the offset applies

    std::string DeviceGeneration() const override;
    void Adapt(Orientation deviceOrientation) override;

    void started() override;
    void destroyed() override;

protected:
    /// Sets the value: as it was made, or with the offset.
    virtual void place(bool withOffset) = 0;
};

class DeviceAdaptPosition : public DeviceAdapt {
    CLASS(DeviceAdaptPosition, DeviceAdapt);

public:
    FIELD(Vector2, m_posOrigin);
    FIELD(Vector2, m_posOffset);
    void created() override;

private:
    void place(bool withOffset) override;
};

class DeviceAdaptRotation : public DeviceAdapt {
    CLASS(DeviceAdaptRotation, DeviceAdapt);

public:
    FIELD(Vector3, m_rotOrigin);  // degrees
    FIELD(Vector3, m_rotOffset);
    void created() override;

private:
    void place(bool withOffset) override;
};

class DeviceAdaptScale : public DeviceAdapt {
    CLASS(DeviceAdaptScale, DeviceAdapt);

public:
    FIELD(Vector2, m_scaleOrigin);
    FIELD(Vector2, m_scaleOffset);
    void created() override;

private:
    void place(bool withOffset) override;
};

class DeviceAdaptSize : public DeviceAdapt {
    CLASS(DeviceAdaptSize, DeviceAdapt);

public:
    FIELD(Vector2, m_sizeOrigin);
    FIELD(Vector2, m_sizeOffset);
    void created() override;

private:
    void place(bool withOffset) override;
};

/// Mirrors a background, to see what that looks like.
class DeviceSimulator : public Component {
    CLASS(DeviceSimulator, Component);

public:
    static inline Weak<DeviceSimulator> m_instance;  // the last one
    FIELD(Orientation, m_screenOrientation);
    FIELD(Ref<Transform>, m_bg);
    FIELD(Vector3, vv) = Vector3(1, 1, 1);
    FIELD(Vector3, vv2) = Vector3(-1, 1, 1);
    void created() override;
    void update() override;
};
