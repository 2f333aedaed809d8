// Parts of effects that play where they are, or follow their target.
#pragma once
#include "client/presentation/effects/effect_base.hpp"

class VyNormalEffect : public VyEffectMode2DBase {
    CLASS(VyNormalEffect, VyEffectMode2DBase);

public:
    void DoPlay() override;
    void update() override;
    FIELD(bool, bNeedEightDir);  // the animation depends on where the caster looks
};

/// Each play waits for a while of its own.
class VyNormalDelayEffect : public VyNormalEffect {
    CLASS(VyNormalDelayEffect, VyNormalEffect);

public:
    void Reset(const Ref<VyEffectCastInfo>& info) override;
    FIELD(float, f_PlayDelayMin);  // seconds
    FIELD(float, f_PlayDelayMax);
};
