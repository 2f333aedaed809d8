// The body of monsters, pets and NPCs: a template of its own, hung under the actor when it arrives.
#pragma once
#include "client/content/pools/pool_template_register.hpp"
#include "engine/scene/transform.hpp"

class VyActorAvatarPart : public Object {
    CLASS(VyActorAvatarPart, Object);

public:
    using OnFinish = Callback<void(Ref<SceneObject>)>;  // the body, or none
    static Ref<VyActorAvatarPart> GetTempAvatarLoader();
    void Init(EmMapLoadObjType type, const Ref<Transform>& parent, bool isUseDefaultSprite);
    void Loader(u32 tempID, const std::string& strFeatureID, std::optional<bool> isUseDefaultSprite,
                const OnFinish& aFinish, int n_LoadCount);
    void SetDefaultSprite(bool show);
    void Despawn();
    void Release();
};
