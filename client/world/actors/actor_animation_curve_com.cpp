/*
 * Describes the two curve types and answers each GetCurve call with an empty reference.
 */
#include "actor_animation_curve_com.hpp"

DESCRIBE(AnimationCurveColl) {}

DESCRIBE(VyActorAnimationCurveCom) { METHODS(GetCurve); }

Ref<AnimationCurveColl> VyActorAnimationCurveCom::GetCurve(emStateType state) {
    HOT(GetCurve, state);
    logOnce("VyActorAnimationCurveCom::GetCurve isn't built yet");
    return {};
}
