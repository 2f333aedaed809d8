// When each frame of an animation begins, for bodies whose frames don't all last equally long.
#pragma once
#include "client/world/actors/actor_enums.hpp"
#include "engine/animation/curve.hpp"
#include "engine/scene/component.hpp"

class AnimationCurveColl : public Object {
    CLASS(AnimationCurveColl, Object);

public:
    FIELD(emStateType, m_State);
    FIELD(Curve, m_Curve);
};

class VyActorAnimationCurveCom : public Component {
    CLASS(VyActorAnimationCurveCom, Component);

public:
    Ref<AnimationCurveColl> GetCurve(emStateType state);
    FIELD(List<Ref<AnimationCurveColl>>, m_CurveColl);
};
