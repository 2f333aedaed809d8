// Hides the forging animation when it is over, and tells the scripts.
#pragma once
#include "engine/animation/animator.hpp"

class DuanzaoEffectSM : public StateBehaviour {
    CLASS(DuanzaoEffectSM, StateBehaviour);

public:
    void left(const Ref<Animator>& animator) override;
};
