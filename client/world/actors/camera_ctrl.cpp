/*
 * Lists the camera control's methods and read-only properties, and answers each call with a
 * message logged under that method's name. No call changes any state here. MainCamera returns a
 * null reference and IsNearBorder returns false, so a caller has to test the camera before using
 * it, as the shaking of the camera on an attack does before it takes the lock.
 */
#include "camera_ctrl.hpp"
#include "engine/render/camera.hpp"

DESCRIBE(VyCameraCtrl) {
    METHODS(Init, InitBounds, WarpPos, DoLockOrNot, CaptureCurMap, DisposeShoter);
    READONLY(MainCamera, MainCamera);
    READONLY(IsNearBorder, IsNearBorder);
    READONLY(Instance, Instance);
}

Ref<Camera> VyCameraCtrl::MainCamera() {
    HOT(MainCamera);
    logOnce("VyCameraCtrl::MainCamera isn't built yet");
    return {};
}
void VyCameraCtrl::InitBounds() {
    HOT(InitBounds);
    logOnce("VyCameraCtrl::InitBounds isn't built yet");
}
void VyCameraCtrl::WarpPos() {
    HOT(WarpPos);
    logOnce("VyCameraCtrl::WarpPos isn't built yet");
}
void VyCameraCtrl::Init(const Ref<Transform>& follow) {
    HOT(Init, follow);
    logOnce("VyCameraCtrl::Init isn't built yet");
}
void VyCameraCtrl::DoLockOrNot(bool lock) {
    HOT(DoLockOrNot, lock);
    logOnce("VyCameraCtrl::DoLockOrNot isn't built yet");
}
bool VyCameraCtrl::IsNearBorder() const {
    HOT(IsNearBorder);
    logOnce("VyCameraCtrl::IsNearBorder isn't built yet");
    return {};
}
void VyCameraCtrl::CaptureCurMap() {
    HOT(CaptureCurMap);
    logOnce("VyCameraCtrl::CaptureCurMap isn't built yet");
}
void VyCameraCtrl::DisposeShoter() {
    HOT(DisposeShoter);
    logOnce("VyCameraCtrl::DisposeShoter isn't built yet");
}
