// Tells scripts that a state of an effect's animation is over.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/animation/animator.hpp"

class AnimatorEffect : public StateBehaviour {
    CLASS(AnimatorEffect, StateBehaviour);

public:
    void left(const Ref<Animator>& animator) override;
};
