// Follows the player, within the map.
#pragma once
#include "client/foundation/singleton.hpp"

class Camera;

class VyCameraCtrl : public Singleton<VyCameraCtrl> {
    CLASS(VyCameraCtrl, Singleton<VyCameraCtrl>);

public:
    void Init(const Ref<Transform>& follow);
    Ref<Camera> MainCamera();  // none before the world's scene
    void InitBounds();         // after each map's loading
    void WarpPos();
    void DoLockOrNot(bool lock);
    bool IsNearBorder() const;
    void CaptureCurMap();  // what is seen now stays, until
    void DisposeShoter();
};
