// What a scene may put beside its camera.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"

/// Has the PixelPerfect beside it show sprites in their own size, on the screen as it is at that moment.
class PixelPerfectCameraMath : public Component {
    CLASS(PixelPerfectCameraMath, Component);

public:
    void created() override;
};

/// For desktops; there to be patched.
class WinPlatformCameraSetting : public Component {
    CLASS(WinPlatformCameraSetting, Component);

public:
    void created() override;
};
