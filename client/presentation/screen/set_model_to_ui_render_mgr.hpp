// Shows things of the world in the interface: each stands before a camera of its own, whose picture the dialog has.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/render/camera.hpp"

class VyUGUIRawImage;

class VySetModelToUIRenderMgr : public Singleton<VySetModelToUIRenderMgr> {
    CLASS(VySetModelToUIRenderMgr, Singleton<VySetModelToUIRenderMgr>);

public:
    /// A camera that nobody uses; nothing when all ten are busy.
    Ref<Camera> RdrCamera();
    Ref<Camera> CretRdrCamera(int idx);
    Ref<Texture> GetRderTexture(int rderTID, int rtWidth, int rtHigh);
    void SetModelToRender(const Ref<SceneObject>& target, float cameraSize, Vector3 localPos, int rtWidth, int rtHigh,
                          const Ref<VyUGUIRawImage>& rder);
    /// Ends its picture. The target itself stays where it is.
    void DisPoseRenderTexture(const Ref<SceneObject>& target);

    using Textures = Dict<int, Ref<Texture>>;
    using Cameras = Dict<int, Ref<Camera>>;
    FIELD(List<Ref<Camera>>, m_CameraGroup);
    FIELD(Textures, m_RenderTextureDic);
    FIELD(Cameras, m_RdrCameraDic);

private:
    int keyOf(const Ref<SceneObject>& target);  // the target's number, until it is disposed of

    Dict<Ref<SceneObject>, int> keys_;
    int lastKey_ = 1 << 30;  // far from those that scripts choose
};
