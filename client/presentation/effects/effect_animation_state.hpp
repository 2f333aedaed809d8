// Goes with a state of an effect's animation: its sound.
#pragma once
#include "engine/animation/animator.hpp"

class VyEffectAnimationState : public StateBehaviour {
    CLASS(VyEffectAnimationState, StateBehaviour);

public:
    void entered(const Ref<Animator>& animator) override;
    FIELD(int, nBundSoundID);   // 0: none
    FIELD(int, nBundSoundID2);  // for female players; 0: the same
};

/// Whether the effect of the animator beside it may be heard.
class VyEffectAnimaStateBindInfo : public Component {
    CLASS(VyEffectAnimaStateBindInfo, Component);

public:
    FIELD(bool, bNeedPlaySound);
};
