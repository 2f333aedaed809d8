/*
 * Shows objects of the world in raw images, each before a camera taken from a small pool. Setting
 * a model takes a free camera, gives it a texture under the target's number, hands that texture to
 * the image and moves the target in front of the camera. Disposing forgets the number and the
 * texture and switches the camera off, which returns it to the pool.
 */
#include "set_model_to_ui_render_mgr.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "engine/render/render_target.hpp"
#include "engine/scene/layers.hpp"

DESCRIBE(VySetModelToUIRenderMgr) { READONLY(RdrCamera, RdrCamera); }

Ref<Camera> VySetModelToUIRenderMgr::RdrCamera() {
    HOT(RdrCamera);
    static constexpr int most = 10;
    // Being switched off is the only mark of a free camera, so whoever takes one must enable it
    // before asking for the next.
    for (const Ref<Camera>& camera : m_CameraGroup)
        if (!camera->isEnabled()) return camera;
    if (m_CameraGroup.size() == most) return nullptr;
    const auto made = CretRdrCamera(m_CameraGroup.size());
    m_CameraGroup.add(made);
    return made;
}
Ref<Camera> VySetModelToUIRenderMgr::CretRdrCamera(int idx) {
    HOT(CretRdrCamera, idx);
    const auto made = make<SceneObject>("renderCamera_" + std::to_string(idx));
    made->transform()->setParent(transform(), false);
    // Places the cameras 10000 units apart, number 3 at y = -30000. With a far plane of 20, none
    // sees what stands before another.
    made->transform()->setPosition(Vector3(-10000, -10000 * static_cast<float>(idx)));
    const auto camera = made->add<Camera>();
    camera->setEnabled(false);  // until there is something to draw on
    camera->cullingMask = objectLayers().mask("Default");
    camera->farPlane = 20;
    camera->background = Color(0.19f, 0.3f, 0.47f, 0);
    return camera;
}
Ref<Texture> VySetModelToUIRenderMgr::GetRderTexture(int rderTID, int rtWidth, int rtHigh) {
    HOT(GetRderTexture, rderTID, rtWidth, rtHigh);
    const auto texture = m_RenderTextureDic.has(rderTID) ? m_RenderTextureDic[rderTID] : make<Texture>();
    // A texture is prepared only when its size differs, so repeated calls with the same size keep
    // it as it is.
    if (texture->width() != rtWidth || texture->height() != rtHigh) clearForDrawing(*texture, rtWidth, rtHigh);
    m_RenderTextureDic.set(rderTID, texture);
    return texture;
}
int VySetModelToUIRenderMgr::keyOf(const Ref<SceneObject>& target) {
    // Counts up before use and never goes back, so a target that returns after disposal gets a new
    // number.
    if (!keys_.has(target)) keys_.set(target, ++lastKey_);
    return keys_[target];
}
void VySetModelToUIRenderMgr::SetModelToRender(const Ref<SceneObject>& target, float cameraSize, Vector3 localPos,
                                               int rtWidth, int rtHigh, const Ref<VyUGUIRawImage>& rder) {
    HOT(SetModelToRender, target, cameraSize, localPos, rtWidth, rtHigh, rder);
    // Without a target, or with all cameras busy, nothing is touched and the image keeps what it
    // showed.
    const auto camera = target ? RdrCamera() : nullptr;
    if (!camera) return;
    const int key = keyOf(target);
    camera->target = GetRderTexture(key, rtWidth, rtHigh);
    rder->setTexture(camera->target);
    camera->orthographicSize = cameraSize;
    camera->setEnabled(true);
    target->transform()->setParent(camera->transform(), true);
    // Comes after the change of parent, because the position is measured from the camera.
    target->transform()->localPosition = localPos;
    m_RdrCameraDic.set(key, camera);
}
void VySetModelToUIRenderMgr::DisPoseRenderTexture(const Ref<SceneObject>& target) {
    HOT(DisPoseRenderTexture, target);
    // For an unknown target this makes a number that the next line drops again, so the call leaves
    // nothing behind.
    const int key = keyOf(target);
    keys_.remove(target);
    m_RenderTextureDic.remove(key);
    if (const auto camera = m_RdrCameraDic.get(key)) {
        camera->setEnabled(false);
        camera->target = nullptr;
    }
    m_RdrCameraDic.remove(key);
}
