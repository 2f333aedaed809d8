/*
 * Multiplies the local rotation by -rotateRatio degrees about z on each update.
 */
#include "rotate_self_ctrl.hpp"
#include "engine/scene/transform.hpp"

DESCRIBE(RotateSelfCtrl) {}
void RotateSelfCtrl::update() {
    HOT(update);
    transform()->localRotation = transform()->localRotation * Quaternion::euler({0, 0, -rotateRatio});
}
