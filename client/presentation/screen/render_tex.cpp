/*
 * Draws part of the scene into a texture of its own, which a raw image in the interface can then
 * show. The manager keeps the pictures by name, so a second request for a known name gets the same
 * picture and its place and parent are not looked at again. Making a picture also builds its
 * texture and camera, on which the later calls for layer and image rely. Releasing lets go of both
 * the texture and the camera's hold on it.
 */
#include "render_tex.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "engine/render/render_target.hpp"
#include "engine/scene/layers.hpp"

DESCRIBE(RenderTex) {}

Ref<RenderTex> RenderTex::Create(const std::string& name, const Ref<Transform>& parentNode, Vector3 postion,
                                 Quaternion rotetion) {
    HOT_STATIC(Create, name, parentNode, postion, rotetion);
    const auto made = make<SceneObject>("RenderObj");
    made->transform()->setParent(parentNode, false);
    made->transform()->localPosition = postion;
    made->transform()->localRotation = rotetion;
    const auto picture = made->add<RenderTex>();
    // Must be set before the next call, which puts the camera on this object.
    picture->objRoot = made;
    picture->CreateTexAndCamera();
    return picture;
}
void RenderTex::CreateTexAndCamera() {
    HOT(CreateTexAndCamera);
    // A second call changes nothing. After a release the texture is null, so a call builds a new
    // one and takes up the camera that the object already has.
    if (renderTexture) return;
    renderTexture = make<Texture>();
    clearForDrawing(*renderTexture, 256, 256);
    const auto camera = objRoot->getOrAdd<Camera>();
    camera->target = renderTexture;
    camera->orthographicSize = 7;
    camera->cullingMask = objectLayers().mask("Actor");
    // With a near plane below zero, things up to 10 units behind the camera are drawn as well.
    camera->nearPlane = -10;
    camera->farPlane = 100;
    camera->depth = -2;
    // Alpha 0 leaves the picture transparent wherever no actor is drawn.
    camera->background = Color(0, 0, 0, 0);
    camera->setEnabled(true);
    renderCam = camera;
}
void RenderTex::setRawImageTexture(const Ref<VyUGUIRawImage>& rawImage) {
    HOT(setRawImageTexture, rawImage);
    rawImage->setTexture(renderTexture);
}
void RenderTex::setLayer(const std::string& layer) {
    HOT(setLayer, layer);
    renderCam->cullingMask = objectLayers().mask(layer);
}
void RenderTex::rendtextureRelease() {
    HOT(rendtextureRelease);
    renderTexture = nullptr;
    if (!renderCam) return;
    renderCam->setEnabled(false);  // else it would draw on the window
    renderCam->target = nullptr;
}
void RenderTex::setParmater() { HOT(setParmater); }

DESCRIBE(RenderTexMgr) {}

Ref<RenderTex> RenderTexMgr::creatRendTexture(const std::string& name, const Ref<Transform>& parentNode,
                                              Vector3 postion, Quaternion rotetion) {
    HOT(creatRendTexture, name, parentNode, postion, rotetion);
    Ref<RenderTex> known = m_canmerObjDic.get(name);
    if (!known) m_canmerObjDic.set(name, known = RenderTex::Create(name, parentNode, postion, rotetion));
    return known;
}
void RenderTexMgr::removeRendTexture(const std::string& name) {
    HOT(removeRendTexture, name);
    // Released before it is forgotten: someone may still hold the picture, and its camera would go
    // on drawing. The next request for this name makes a new one.
    if (const auto known = m_canmerObjDic.get(name)) known->rendtextureRelease();
    m_canmerObjDic.remove(name);
}
