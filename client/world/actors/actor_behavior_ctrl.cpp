/*
 * Takes an actor's behaviour calls as a component. Each method names itself and its arguments to
 * HOT, logs a message under its own name and, if it has a result, returns the default for its
 * type. Nothing is kept between calls, so their order makes no difference to the results here.
 */
#include "actor_behavior_ctrl.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyActorBehaviorCtrl) { METHODS(Init, InitCom, Release, DoBehavior, GetBehaviorChecker); }

void VyActorBehaviorCtrl::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    logOnce("VyActorBehaviorCtrl::Init isn't built yet");
}
void VyActorBehaviorCtrl::InitCom(const Ref<VyActorBase>& actor) {
    HOT(InitCom, actor);
    logOnce("VyActorBehaviorCtrl::InitCom isn't built yet");
}
void VyActorBehaviorCtrl::Release() {
    HOT(Release);
    logOnce("VyActorBehaviorCtrl::Release isn't built yet");
}
bool VyActorBehaviorCtrl::DoBehavior(emBehavior behavior, bool bCheck, const Ref<VyActorBindData>& bindData,
                                     const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, bCheck, bindData, args);
    logOnce("VyActorBehaviorCtrl::DoBehavior isn't built yet");
    // An empty initializer for bool is false, so the caller is told that the behaviour was not
    // done.
    return {};
}
Ref<VyBehaviorCheckerBase> VyActorBehaviorCtrl::GetBehaviorChecker(emBehavior behavior, bool b) {
    HOT(GetBehaviorChecker, behavior, b);
    logOnce("VyActorBehaviorCtrl::GetBehaviorChecker isn't built yet");
    // The result is an empty Ref, so a caller has to test it before using the checker.
    return {};
}
