// Parts of effects that fly to their target.
#pragma once
#include "client/presentation/effects/effect_base.hpp"

class VyFlyEffectBase : public VyEffectMode2DBase {
    CLASS(VyFlyEffectBase, VyEffectMode2DBase);

public:
    void created() override;
    void Reset(const Ref<VyEffectCastInfo>& info) override;
    void SetSpeed() override;
    virtual void UpdateFlyDir();
    void DoPlay() override;
    void OnDispose() override;
    void DoFly();          // one step
    void UpdateSelfDir();  // its upper side goes ahead

    FIELD(Vector3, m_FlyDir) = Vector3(0, 1, 0);
    FIELD(float, m_fFlySpeed) = 1;  // units in a second
    FIELD(bool, m_bIsStart);
    FIELD(float, m_OldFlySpeed) = 1;  // the template's
    // The squared distance to the target as it will be after the next step, and as it was before.
    FIELD(float, f_Dis2TargetOld);
    FIELD(float, f_Dis2Target);
    FIELD(Vector2, target);  // as it was when the flight began
};

/// Steers after its target and bursts there.
class VyTrackingFlyEffect : public VyFlyEffectBase {
    CLASS(VyTrackingFlyEffect, VyFlyEffectBase);

public:
    void Reset(const Ref<VyEffectCastInfo>& info) override;
    void DoPlay() override;
    void OnDispose() override;
    void UpdateFlyDir() override;
    void update() override;
    bool IsReachToTarget();
    void DoHitEffect();

    FIELD(bool, bIsBomb);  // it has burst
    FIELD(bool, boUpdateSelfDir) = true;
    FIELD(bool, boUpdateSelfDirOnHit);
};
