/*
 * Broadcasts STR_ANIMATIONPLAYOVER with the name of the animator's object whenever a state is
 * left.
 */
#include "animator_effect.hpp"
#include "client/foundation/messenger.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(AnimatorEffect) {}
void AnimatorEffect::left(const Ref<Animator>& animator) {
    HOT(left, animator);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_ANIMATIONPLAYOVER, animator->object()->name, 0, 0);
}
