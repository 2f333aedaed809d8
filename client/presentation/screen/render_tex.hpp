// A picture of what stands below a place in the interface, by name.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/render/camera.hpp"

class VyUGUIRawImage;

class RenderTex : public Component {
    CLASS(RenderTex, Component);

public:
    static Ref<RenderTex> Create(const std::string& name, const Ref<Transform>& parentNode, Vector3 postion,
                                 Quaternion rotetion);
    void CreateTexAndCamera();
    void setRawImageTexture(const Ref<VyUGUIRawImage>& rawImage);
    void setLayer(const std::string& layer);  // the only layer that its camera sees
    void rendtextureRelease();
    void setParmater();  // does nothing: there to be patched

    FIELD(Ref<Texture>, renderTexture);
    FIELD(Link<SceneObject>, objRoot);
    FIELD(Link<Camera>, renderCam);
};

class RenderTexMgr : public VySingleton<RenderTexMgr> {
    CLASS(RenderTexMgr, VySingleton<RenderTexMgr>);

public:
    /// The picture of that name; made by the first call.
    Ref<RenderTex> creatRendTexture(const std::string& name, const Ref<Transform>& parentNode, Vector3 postion,
                                    Quaternion rotetion);
    void removeRendTexture(const std::string& name);

    using Known = Dict<std::string, Ref<RenderTex>>;
    FIELD(Known, m_canmerObjDic);
};
