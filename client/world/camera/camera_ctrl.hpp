// Follows the player, within the map.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/map/grid_index.hpp"

class Camera;
class CaptureScreenShoter;

class VyCameraCtrl : public Singleton<VyCameraCtrl> {
    CLASS(VyCameraCtrl, Singleton<VyCameraCtrl>);

public:
    void Init(const Ref<Transform>& follow);
    void SetTarget(const Ref<Transform>& follow);
    Ref<Camera> MainCamera();  // none before the world's scene
    void InitBounds();         // for another map; a change of the window or the zoom is noticed without it
    void WarpPos();
    void DoLockOrNot(bool lock);
    bool IsNearBorder() const;
    GridIndex grid();      // in the middle of the view
    void CaptureCurMap();  // the view as it is now covers the screen until DisposeShoter()
    void DisposeShoter();

    FIELD(Weak<Transform>, target);
    FIELD(Vector3, pos) = Vector3(0, 0, -10);  // where the camera wants to be
    FIELD(Vector3, offset) = Vector3(0, 0.5f, 0);
    // Where its middle may be, so that nothing outside the map is seen.
    FIELD(float, fCurX_L);
    FIELD(float, fCurX_R);
    FIELD(float, fCurY_U);
    FIELD(float, fCurY_D);
    FIELD(float, blackborder_X) = 0.76f;
    FIELD(float, blackborder_Y) = 0.35f;
    FIELD(bool, isNearBorder);
    FIELD(bool, doLock);

    void created() override;
    void lateUpdate() override;

private:
    static float wantedSize();  // half of what is seen from top to bottom, in units
    void aim(Vector3 at);
    Ref<CaptureScreenShoter> shoter();

    // What the bounds were made for.
    float size_ = 0;
    Vector2 screen_;
};
