/*
 * Finds the curve for a state by walking the whole list. A state without one gives null, so
 * callers have to test the result.
 */
#include "actor_animation_curve_com.hpp"

DESCRIBE(AnimationCurveColl) {}

DESCRIBE(VyActorAnimationCurveCom) {}

Ref<AnimationCurveColl> VyActorAnimationCurveCom::GetCurve(emStateType state) {
    HOT(GetCurve, state);
    Ref<AnimationCurveColl> found;
    for (const Ref<AnimationCurveColl>& curve : m_CurveColl)
        if (curve->m_State == state) found = curve;  // the last one counts
    return found;
}
