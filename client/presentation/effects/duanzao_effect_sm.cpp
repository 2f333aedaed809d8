/*
 * On leaving the state, switches the animator's object off first and then broadcasts its name, so
 * listeners find it already inactive.
 */
#include "duanzao_effect_sm.hpp"
#include "client/foundation/messenger.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(DuanzaoEffectSM) {}
void DuanzaoEffectSM::left(const Ref<Animator>& animator) {
    HOT(left, animator);
    const Ref<SceneObject> shown = animator->object();
    shown->setActive(false);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_ANIMATIONPLAYOVER, shown->name, 0, 0);
}
