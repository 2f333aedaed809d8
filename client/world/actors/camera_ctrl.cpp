#include "camera_ctrl.hpp"
#include "engine/render/camera.hpp"

DESCRIBE(VyCameraCtrl) {
    METHODS(MainCamera, InitBounds, WarpPos);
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
