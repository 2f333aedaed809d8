// Hands an animator to whoever moves the actor above it.
#pragma once
#include "engine/animation/animator.hpp"

class VyGetAnimator : public Component {
    CLASS(VyGetAnimator, Component);

public:
    FIELD(Link<Animator>, animator);
};
