/*
 * Registers the animation types by name and with Content, where state behaviours are allowed as a
 * kind rather than one by one.
 */
#include "animation_classes.hpp"
#include "animator.hpp"
#include "curve.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"
#include "sprite_frames.hpp"
#include "tweens.hpp"

void addAnimationClasses() {
    Names::add<AnimationController, Animator, Curve, CurveKey, Ease, SpriteFrames, StateBehaviour, Tween>();
    Content::allowKinds<StateBehaviour>();
    Content::allow<Animator, Curve, CurveKey>();
}
