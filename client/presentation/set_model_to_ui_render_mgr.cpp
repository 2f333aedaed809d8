/*
 * Puts objects of the world into raw images by means of at most ten pooled cameras. Textures and
 * cameras are kept by the target object itself, so the same object must be passed to end its
 * picture. SetModelToRender joins target, camera, texture and image; DisPoseRenderTexture drops
 * the two entries and frees the camera for another target.
 */
#include "set_model_to_ui_render_mgr.hpp"
#include "engine/render/render_target.hpp"
#include "engine/scene/layers.hpp"
#include "engine/ui/image.hpp"

// Reading RdrCamera is more than a look: it runs the method, which may build a camera and add it
// to the pool.
DESCRIBE(VySetModelToUIRenderMgr) {
    METHODS(CretRdrCamera, GetRderTexture, SetModelToRender, DisPoseRenderTexture);
    READONLY(RdrCamera, RdrCamera);
    READONLY(Instance, Instance);
}

Ref<Camera> VySetModelToUIRenderMgr::RdrCamera() {
    HOT(RdrCamera);
    static constexpr int most = 10;
    for (const Ref<Camera>& camera : m_CameraGroup)
        if (!camera->isEnabled()) return camera;
    // The size is both the limit and the next index, so the cameras are numbered 0 to 9. Callers
    // have to expect null once all ten are enabled.
    if (m_CameraGroup.size() == most) return nullptr;
    const auto made = CretRdrCamera(m_CameraGroup.size());
    m_CameraGroup.add(made);
    return made;
}
Ref<Camera> VySetModelToUIRenderMgr::CretRdrCamera(int idx) {
    HOT(CretRdrCamera, idx);
    const auto made = make<SceneObject>("renderCamera_" + std::to_string(idx));
    made->transform()->setParent(transform(), false);
    // Each index has a place of its own far from the origin, number 2 at y = -20000, and a far
    // plane of 20 keeps the neighbours out of the picture.
    made->transform()->setPosition(Vector3(-10000, -10000 * static_cast<float>(idx)));
    const auto camera = made->add<Camera>();
    camera->setEnabled(false);  // until there is something to draw on
    camera->cullingMask = objectLayers().mask("Default");
    camera->farPlane = 20;
    camera->background = Color(0.19f, 0.3f, 0.47f, 0);
    return camera;
}
Ref<Texture> VySetModelToUIRenderMgr::GetRderTexture(const Ref<SceneObject>& target, int rtWidth, int rtHigh) {
    HOT(GetRderTexture, target, rtWidth, rtHigh);
    Ref<Texture> texture = m_RenderTextureDic.get(target);
    if (!texture) m_RenderTextureDic.set(target, texture = make<Texture>());
    // Serves new textures and those whose size has changed; one that already fits is handed out
    // untouched.
    if (texture->width() != rtWidth || texture->height() != rtHigh) clearForDrawing(*texture, rtWidth, rtHigh);
    return texture;
}
void VySetModelToUIRenderMgr::SetModelToRender(const Ref<SceneObject>& target, float cameraSize, Vector3 localPos,
                                               int rtWidth, int rtHigh, const Ref<RawImage>& rder) {
    HOT(SetModelToRender, target, cameraSize, localPos, rtWidth, rtHigh, rder);
    // The target is tested first, so a null one doesn't cause a camera to be made. Without a
    // camera the image and the target stay as they were.
    const auto camera = target ? RdrCamera() : nullptr;
    if (!camera) return;
    rder->picture = camera->target = GetRderTexture(target, rtWidth, rtHigh);
    camera->orthographicSize = cameraSize;
    // This also marks the camera as taken; until then RdrCamera would hand it out again.
    camera->setEnabled(true);
    target->transform()->setParent(camera->transform(), true);
    // Set after the parent, as it counts from the camera: it decides where in the picture the
    // target appears.
    target->transform()->localPosition = localPos;
    m_RdrCameraDic.set(target, camera);
}
void VySetModelToUIRenderMgr::DisPoseRenderTexture(const Ref<SceneObject>& target) {
    HOT(DisPoseRenderTexture, target);
    m_RenderTextureDic.remove(target);
    if (const auto camera = m_RdrCameraDic.get(target)) {
        // Gives the camera back to the pool. The image isn't touched here, so its user has to
        // clear or hide it.
        camera->setEnabled(false);
        camera->target = nullptr;
    }
    m_RdrCameraDic.remove(target);
}
