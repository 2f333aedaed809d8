// Follows the player, within the map.
#pragma once
#include "client/foundation/singleton.hpp"

class Camera;

class VyCameraCtrl : public Singleton<VyCameraCtrl> {
    CLASS(VyCameraCtrl, Singleton<VyCameraCtrl>);

public:
    Ref<Camera> MainCamera();  // none before the world's scene
    void InitBounds();
    void WarpPos();
};
