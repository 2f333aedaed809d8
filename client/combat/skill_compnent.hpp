// Plays the effects of an actor's casts, and says when the actor moves for them.
#pragma once
#include "client/presentation/effects/effect_item_base.hpp"

class VyActorBase;

/// One cast of an actor.
class VySkillEffectItem : public VyEffectItemBase {
    CLASS(VySkillEffectItem, VyEffectItemBase);

public:
    bool Check(const Ref<SceneObject>& effect) override;
};

class VySkillCompnent : public VySKillComponetEventDispatcherFrameBehavior {
    CLASS(VySkillCompnent, VySKillComponetEventDispatcherFrameBehavior);

public:
    void Init(const Ref<VyActorBase>& owner);
    virtual void CastSkill(const Ref<VyEffectCastInfo>& castInfo);
    /// Tells the actor that a moment of the cast has come. When the own player has walked on, its effects end instead.
    void OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType, const Ref<VyEffectCastInfo>& data);
    void BreakOffAllSkillEffect();
    void Clear();

    void update() override;
    void disabled() override;

    static inline float MaxCheckTime = 0.3f;  // seconds between two looks at what has ended
    FIELD(List<Ref<VyEffectItemBase>>, m_effects);
    FIELD(bool, m_bIsHighEffectForever);
    FIELD(float, m_fCurTime);
    FIELD(VySkillEffectQuality, skillEffectQuality);
    FIELD(Link<VyActorBase>, Owner);
    FIELD(Weak<VyEffectCastInfo>, skillCastInfo);  // the last one

private:
    void end(const Ref<VyEffectItemBase>& item);
};
