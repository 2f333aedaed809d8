// The parts of an effect: what all of them have, and those that are animated sprites.
#pragma once
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/world/actors/movement/actor_trm_bind_data.hpp"

/// Whose place a part begins at.
ENUM(ReFerMode, int, Caster, Master)

class VyEffectBase : public Component {
    CLASS(VyEffectBase, Component);

public:
    virtual void Reset(const Ref<VyEffectCastInfo>& info);
    virtual void SetStartPoint() = 0;
    virtual void FollowTarget();
    virtual void Play(const Ref<VyEffectCastInfo>& info);
    virtual void SetEnable(bool value) = 0;
    virtual void DoPlay();
    virtual void OnDispose();

    // Set by the template.
    FIELD(int, layerOffset);
    FIELD(Vector3, m_OffsetStart);  // from the caster
    FIELD(Vector3, m_OffsetEnd);    // from the target
    FIELD(bool, bFllowTarget);
    FIELD(ReFerMode, referMode);
    FIELD(float, m_fDelayStart);  // seconds
    FIELD(bool, IsBttomTrmBind);  // at the target's feet

    // Set by each cast.
    FIELD(Weak<Transform>, trmTarget);
    FIELD(Weak<Transform>, trmCaster);
    FIELD(Vector3, startPos);
    FIELD(float, fUseZ);
    FIELD(Ref<VyEffectCastInfo>, castInfo);

protected:
    /// Where on the target's body this part goes.
    Ref<Transform> pointOf(const Ref<Transform>& master) const;
    /// The places on the body of whoever stands there, if it has any.
    static Ref<VyActorTrmBindData> placesOf(const Ref<Transform>& actor);
};

class VyEffectMode2DBase : public VyEffectBase {
    CLASS(VyEffectMode2DBase, VyEffectBase);

public:
    void Reset(const Ref<VyEffectCastInfo>& info) override;
    void SetStartPoint() override;
    void SetEnable(bool value) override;
    void OnDispose() override;
    virtual void SetSpeed();

    FIELD(Link<Animator>, animator);
    FIELD(Link<SpriteRenderer>, sr);
    FIELD(bool, b_LinetoAttackSpeed);  // who attacks faster has faster effects
    FIELD(float, f_SpeedRatio) = 1;

protected:
    void playFromStart();
};
