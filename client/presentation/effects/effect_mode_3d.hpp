// Parts of effects that stand in depth and are sorted by how an actor faces.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/presentation/effects/effect_base.hpp"

/// The sorting order of a group of parts while the actor has this facing.
struct LayerSubscribeInfo {
    STRUCT(LayerSubscribeInfo);
    FIELD(EFaceDir, eFaceDir);
    FIELD(int, value);
};

class VyEffectLayerMgr : public Component {
    CLASS(VyEffectLayerMgr, Component);

public:
    /// While the actor has a facing that isn't listed, all parts are sorted as in the template.
    void SetLayer(EFaceDir dir);
    std::optional<LayerSubscribeInfo> GetSubscribeInfoByEFaceDir(EFaceDir dir);
    void created() override;

    FIELD(List<LayerSubscribeInfo>, mLayerSubscribeInfoList);
    FIELD(List<Link<Renderer>>, particleSystemArray);
    FIELD(List<int>, orderInLayer);  // as in the template
};

class VyEffectMode3DBase : public VyEffectBase {
    CLASS(VyEffectMode3DBase, VyEffectBase);

public:
    void Reset(const Ref<VyEffectCastInfo>& info) override;
    void SetStartPoint() override;
    void FollowTarget() override;
    void SetEnable(bool value) override;
    void OnDispose() override;
    virtual void SetLayer();

    FIELD(List<Link<VyEffectLayerMgr>>, layerMgr);

private:
    void place(Vector3 at, Vector3 offset);
};

class VyNormalEffect3DBase : public VyEffectMode3DBase {
    CLASS(VyNormalEffect3DBase, VyEffectMode3DBase);
};
