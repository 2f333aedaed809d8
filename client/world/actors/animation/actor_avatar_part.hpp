// The body of monsters, pets and NPCs: a template of its own, hung under the actor when it arrives.
#pragma once
#include "client/content/pools/pool_template_register.hpp"
#include "engine/scene/transform.hpp"

class VyActorAvatarPart : public Object {
    CLASS(VyActorAvatarPart, Object);

public:
    using OnFinish = Callback<void(Ref<SceneObject>)>;  // the body, or none
    static Ref<VyActorAvatarPart> GetTempAvatarLoader();
    void Init(EmMapLoadObjType kind, const Ref<Transform>& parent, bool useDefaultSprite);
    void Loader(u32 id, const std::string& strFeatureID, std::optional<bool> useDefaultSprite, const OnFinish& aFinish,
                int n_LoadCount);
    void SetDefaultSprite(bool show);  // what stands there until the body comes
    void InitBeforeLoad();
    void OnLoadOK();
    void Despawn();
    void Release();

    FIELD(Weak<SceneObject>, trmDefault);
    FIELD(Ref<SceneObject>, m_ObjFeature);
    FIELD(EmMapLoadObjType, type);
    FIELD(bool, isDestroy);
    FIELD(bool, isUseDefaultSprite);
    FIELD(bool, isFeatureNullTrue);
    FIELD(u32, tempID);
    FIELD(Weak<Transform>, m_parent);

private:
    unsigned load_ = 0;  // the number of the newest load: bodies of older ones go back to their pool
    bool isCached_ = false;
};
