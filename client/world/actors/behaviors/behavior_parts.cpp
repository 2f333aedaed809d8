/*
 * Runs a request through three cooperating parts: DoBehavior lets the checker refuse, then the
 * acting part moves the actor and feeds its animators. Each part keeps the actor given to Init. An
 * acting part also needs InitCom, because its animators are looked up only after that and are then
 * held until Release. Facing and target position travel in the bind data, which subclasses may
 * change before the shared code reads them.
 */
#include "behavior_parts.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/actors/animation/action_hash_code.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE(VyActorBaseTemplate) {}

DESCRIBE(VyBehaviorCheckerBase) {
    ABSTRACT(Checker);
    READONLY(behaviorType, behaviorType);
}

emBehavior VyBehaviorCheckerBase::behaviorType() const {
    HOT(behaviorType);
    return behavior;
}
void VyBehaviorCheckerBase::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    actorBase = actor;
}
void VyBehaviorCheckerBase::ResetAllComponent() { HOT(ResetAllComponent); }

DESCRIBE(VyActorBehaviorBase) { READONLY(behaviorType, behaviorType); }

emBehavior VyActorBehaviorBase::behaviorType() const {
    HOT(behaviorType);
    return behavior;
}
void VyActorBehaviorBase::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    actorBase = actor;
}
void VyActorBehaviorBase::ResetAllComponent() { HOT(ResetAllComponent); }
bool VyActorBehaviorBase::DoBehavior(const Ref<VyBehaviorCheckerBase>& checker, bool bCheck,
                                     const Ref<VyActorDoBase>& actrDo, const Ref<VyActorBindData>& bindData,
                                     const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, checker, bCheck, actrDo, bindData, args);
    // A missing checker counts as consent, and without bCheck even an existing one is not asked. A
    // refusal returns before the acting part has run.
    if (bCheck && checker && !checker->Checker(bindData, args)) return false;
    if (actrDo) actrDo->DoActor(bindData, args);
    const bool isOwnStep = behavior == emBehavior::emMove && actorBase->actorType() == emMapObjType::CRET_PLAYER;
    // Comes after the acting part, so the actor is told of a step already carried out. The result
    // is true for this case alone; a refusal and any other completed behaviour both give false, so
    // it does not tell success.
    if (isOwnStep) actorBase->OnActorMove();
    return isOwnStep;
}

DESCRIBE(VyActorDoBase) {
    READONLY(behaviorType, behaviorType);
    READONLY(AnimatorCom, AnimatorCom);
}

emBehavior VyActorDoBase::behaviorType() const {
    HOT(behaviorType);
    return behavior;
}
void VyActorDoBase::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    actorBase = actor;
}
void VyActorDoBase::ResetAllComponent() { HOT(ResetAllComponent); }
void VyActorDoBase::Release() {
    HOT(Release);
    // Both are cleared together: with isInitOK false, AnimatorCom can't search again until InitCom
    // announces another body.
    animator_.reset();
    isInitOK = false;
}
void VyActorDoBase::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    // The target is a finished position, not an offset, and has to be computed beforehand, as
    // StepBehavior does.
    if (behavior == emBehavior::emMove) actorBase->transform()->setPosition(bindData->deltaTargetPos);
    if (actorBase->actorType() == emMapObjType::CRET_MONSTER) SetDirFor3DModel(bindData->eFaceDir);
}
void VyActorDoBase::InitCom(const Ref<VyActorBase>& actor) {
    HOT(InitCom, actor);
    actorBase = actor;
    isInitOK = true;
    const auto data = actor ? actor->actorData() : nullptr;
    // Only the idle part goes on, so a new body is not triggered once per behaviour. A monster,
    // pet or NPC with nowHP at 0 or less is left out and does not stand up; players get the
    // trigger even then.
    if (behavior != emBehavior::emIdle || !data) return;
    const auto type = actor->actorType();
    const bool isPlayer = type == emMapObjType::CRET_PLAYER || type == emMapObjType::CRET_NETWORKPLAYER;
    if (data->nowHP <= 0 && !isPlayer) return;
    for (const Ref<Animator>& machine : machines()) machine->setTrigger(ActionHashCode::idleTrigger);
}

List<Ref<VyGetAnimator>> VyActorDoBase::AnimatorCom() {
    HOT(AnimatorCom);
    // An empty result is held too, so a body without animators is searched once, not on every
    // call.
    if (!animator_ && isInitOK && actorBase) animator_ = actorBase->object()->getInChildren<VyGetAnimator>(false);
    return animator_.value_or(List<Ref<VyGetAnimator>>());
}
std::vector<Ref<Animator>> VyActorDoBase::machines() {  // C++ only
    std::vector<Ref<Animator>> all;
    for (const Ref<VyGetAnimator>& holder : AnimatorCom())
        if (holder->animator) all.push_back(holder->animator.get());
    return all;
}
int VyActorDoBase::facing(const Ref<VyActorBindData>& bindData) {  // C++ only
    return VyCommonHander::GetIntEFaceDir(bindData->eFaceDir);
}

/// Triggers that are still set, as for a step or a blow, would make a dying actor get up again.
static void forgetDeeds(Animator& machine) {
    using Codes = ActionHashCode;
    for (const int trigger : Codes::FaceDirHashCodes) machine.resetTrigger(trigger);
    for (const int trigger :
         {Codes::moveTrigger, Codes::skillstateCode, Codes::beatenstate, Codes::dashTrigger, Codes::idleTrigger})
        machine.resetTrigger(trigger);
}
void VyActorDoBase::die(const Ref<VyActorBindData>& bindData, bool falls) {  // C++ only
    // A 3D model has one lying state for all directions; other bodies have one chosen by facing.
    const int lying =
        animationHash(actorBase->Is3DModel() ? "die" : ActionHashCode::GetDieFrameByEFaceDir(bindData->eFaceDir));
    for (const Ref<Animator>& machine : machines()) {
        forgetDeeds(*machine);
        // A fall goes through the trigger, while an actor already dead enters the lying state
        // directly and shows no fall.
        if (falls) machine->setTrigger(ActionHashCode::deadthstate);
        else machine->play(lying, 1);
        machine->set(ActionHashCode::deadthindex, facing(bindData));
    }
}

void VyActorDoBase::SetDirFor3DModel(EFaceDir dir) {
    HOT(SetDirFor3DModel, dir);
    const auto parts = actorBase->TrmBindData();
    if (parts && parts->body3d)
        parts->body3d->setRotation(Quaternion::euler(CalcDirByEFaceDir3DModel(actorBase->ActorBindData()->eFaceDir)));
}
Vector3 VyActorDoBase::CalcDirByEFaceDir3DModel(EFaceDir dir) {
    HOT_STATIC(CalcDirByEFaceDir3DModel, dir);
    switch (dir) {
        // The middle angle is the heading: Up 0, Right 90, Down 180, Left -90. LeftDown's 225 is
        // the same heading as -135. The other two angles tilt the body.
        case EFaceDir::Left: return {0, -90, 30};
        case EFaceDir::Up: return {-20, 0, 0};
        case EFaceDir::LeftUp: return {-20, -45, 20};
        case EFaceDir::Right: return {0, 90, -30};
        case EFaceDir::RightUp: return {-20, 45, -20};
        case EFaceDir::Down: return {20, 180, 0};
        case EFaceDir::LeftDown: return {20, 225, 15};
        case EFaceDir::RightDown: return {20, 135, -20};
        default: return {};
    }
}
