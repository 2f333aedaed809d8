// Effects that the server asks for, until they end or are broken off.
#pragma once
#include "client/presentation/effects/effect_item_base.hpp"

class VyEffectGunAmmunition : public VyEffectItemBase {
    CLASS(VyEffectGunAmmunition, VyEffectItemBase);

public:
    bool Check(const Ref<SceneObject>& effect) override;
};

class VyEffectGun : public Singleton<VyEffectGun> {
    CLASS(VyEffectGun, Singleton<VyEffectGun>);

public:
    virtual void ToTrigger(const Ref<VyEffectCastInfo>& castInfo);
    void BreakOffEffect(u32 objId);
    void BreakOffAllEffects();
    /// The effect begins: shows the hits that came with the cast.
    void OnPlayEffect(const Ref<Object>& sender, VyEventDispatchType eventType, const Ref<VyEffectCastInfo>& castInfo);
    void update() override;

    static inline u32 s_globleID = 0;         // the last key that was made up
    static inline float MaxCheckTime = 0.3f;  // seconds between two looks at what has ended
    using Items = Dict<u32, Ref<VyEffectItemBase>>;
    FIELD(u32, m_nCurUnUsedID);
    FIELD(Items, mVyEffectItemBaseDic);  // by the map effect's id; others, and a second one of an id, get a free number
    FIELD(float, m_fCurTime);
    FIELD(VySkillEffectQuality, skillEffectQuality);
    FIELD(Weak<VyEffectCastInfo>, skillCastInfo);  // the last one
};
