/*
 * Common base of the three parts of a behaviour: the checker, the behaviour itself and the part
 * that acts. Init gives each part its actor through actorBase, and has to run before anything
 * reads that link.
 */
#include "behavior_parts.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorBaseTemplate) {}

DESCRIBE(VyBehaviorCheckerBase) {
    // Both are pure virtual, so each concrete checker must supply them.
    ABSTRACT(behaviorType, Checker);
    METHODS(Init, ResetAllComponent);
}

void VyBehaviorCheckerBase::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    actorBase = actor;
}
// Empty here, so a part with nothing to reset needn't override it.
void VyBehaviorCheckerBase::ResetAllComponent() { HOT(ResetAllComponent); }

DESCRIBE(VyActorBehaviorBase) {
    ABSTRACT(behaviorType);
    METHODS(Init, ResetAllComponent, DoBehavior);
}

void VyActorBehaviorBase::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    // VyActorBehaviorCtrl::DoBehavior reads this link to see whether an attacker is dead, so an
    // override of Init must still set it.
    actorBase = actor;
}
void VyActorBehaviorBase::ResetAllComponent() { HOT(ResetAllComponent); }
bool VyActorBehaviorBase::DoBehavior(const Ref<VyBehaviorCheckerBase>& checker, bool bCheck,
                                     const Ref<VyActorDoBase>& actrDo, const Ref<VyActorBindData>& bindData,
                                     const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, checker, bCheck, actrDo, bindData, args);
    logOnce("VyActorBehaviorBase::DoBehavior isn't built yet");
    return {};
}

DESCRIBE(VyActorDoBase) {
    ABSTRACT(behaviorType);
    METHODS(Init, ResetAllComponent, Release, DoActor, InitCom);
}

void VyActorDoBase::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    // Sets only the link; isInitOK is left as it was.
    actorBase = actor;
}
void VyActorDoBase::ResetAllComponent() { HOT(ResetAllComponent); }
void VyActorDoBase::Release() {
    HOT(Release);
    logOnce("VyActorDoBase::Release isn't built yet");
}
void VyActorDoBase::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    logOnce("VyActorDoBase::DoActor isn't built yet");
}
void VyActorDoBase::InitCom(const Ref<VyActorBase>& actor) {
    HOT(InitCom, actor);
    logOnce("VyActorDoBase::InitCom isn't built yet");
}
