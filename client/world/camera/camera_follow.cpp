/*
 * Each update copies the x and y of the followed object to the object the follower sits on;
 * without a target it stays where it is. The depth comes from pos, set to -10 on creation, or for
 * WDCameraFollow from its own position.
 */
#include "camera_follow.hpp"

DESCRIBE(CameraFollow) {}
void CameraFollow::created() {
    HOT(created);
    const Vector3 at = transform()->position();
    pos = {at.x, at.y, -10};
}
void CameraFollow::SetTarget(const Ref<Transform>& follow) {
    HOT(SetTarget, follow);
    target = follow;
}
void CameraFollow::update() {
    HOT(update);
    const auto follow = target.get();
    if (!follow) return;
    const Vector3 at = follow->position();
    pos.x = at.x;
    pos.y = at.y;
    transform()->setPosition(pos);
}

DESCRIBE(WDCameraFollow) {}
void WDCameraFollow::lateUpdate() {
    HOT(lateUpdate);
    const auto follow = m_trmFollowTarget.get();
    if (!follow) return;
    const Vector3 at = follow->position();
    transform()->setPosition({at.x, at.y, transform()->position().z});
}
