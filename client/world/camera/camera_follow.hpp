// Plain followers, for scenes that have no map.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"

class CameraFollow : public Singleton<CameraFollow> {
    CLASS(CameraFollow, Singleton<CameraFollow>);

public:
    void SetTarget(const Ref<Transform>& follow);
    FIELD(Weak<Transform>, target);
    FIELD(Vector3, pos);

    void created() override;
    void update() override;
};

/// The same after everybody has moved, at any depth.
class WDCameraFollow : public Component {
    CLASS(WDCameraFollow, Component);

public:
    FIELD(Weak<Transform>, m_trmFollowTarget);
    void lateUpdate() override;
};
