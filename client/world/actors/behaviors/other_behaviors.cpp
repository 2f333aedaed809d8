// What everybody but the player's own character does.
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/actors/animation/action_hash_code.hpp"
#include "client/world/actors/behaviors/behavior_kinds.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/random.hpp"

// None of these classes adds a field or an override to its base; they exist so that a lookup by
// name finds them.
DESCRIBE_ALL(PlayerIdleBehavior, PlayerIdleChecker, PlayerMoveBehavior, PlayerAttackBehavior, PlayerDeadthBehavior,
             PlayerBeatenBehavior, PlayerBeatenChecker, PlayerDashBehavior, NetWorkIdleBehavior, NetWorkIdleChecker,
             NetWorkMoveBehavior, NetWorkMoveChecker, NetWorkAttackBehavior, NetWorkDeadthBehavior,
             NetWorkBeatenBehavior, NetWorkBeatenChecker, NetWorkDashBehavior, MonsterIdleBehavior, MonsterMoveBehavior,
             MonsterAttackBehavior, MonsterDeadthBehavior, MonsterBeatenBehavior, MonsterBeatenChecker, PetIdleBehavior,
             PetMoveBehavior, PetAttackBehavior, PetDeadthBehavior, PetBeatenBehavior, NPCIdleBehavior, NPCMoveBehavior,
             NPCMoveDo)

DESCRIBE(FreeChecker) {}
bool FreeChecker::Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(Checker, bindData, args);
    return true;
}

/// A slow frame moves the player no further than a fifteenth of a second would: the time of its steps is cut, too.
DESCRIBE(StepBehavior) {}
bool StepBehavior::DoBehavior(const Ref<VyBehaviorCheckerBase>& checker, bool bCheck, const Ref<VyActorDoBase>& actrDo,
                              const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, checker, bCheck, actrDo, bindData, args);
    // The player's own character moves along curMoveDir, which need not match its facing; everyone
    // else moves exactly where they face.
    const bool isPlayer = actorBase->actorType() == emMapObjType::CRET_PLAYER;
    const auto seconds = static_cast<float>(theClock().delta());
    const Vector3 direction = isPlayer ? bindData->curMoveDir : VyCommonHander::FaceDirToDir(bindData->eFaceDir, true);
    // The cut limits distance per frame, not speed. At speed 3 and a frame of 0.2 seconds, the
    // player's direction is multiplied by 3 / 15 = 0.2, but a monster's by 3 * 0.2 = 0.6. The sum
    // is an absolute position.
    bindData->deltaTargetPos = actorBase->transform()->position() +
                               direction * (bindData->mMoveSpeed * (isPlayer ? std::min(seconds, 1 / 15.0f) : seconds));
    // Must come last, since the acting part reads deltaTargetPos to place the actor.
    return VyActorBehaviorBase::DoBehavior(checker, bCheck, actrDo, bindData, args);
}

// Worked out once and used as the direction of NPCs whose own facing number is 0.
static const int up = VyCommonHander::GetIntEFaceDir(EFaceDir::Up);

/// What several kinds of actors do alike.
static void stand(const std::vector<Ref<Animator>>& machines, int direction) {
    for (const Ref<Animator>& machine : machines) {
        // The negative speed also tells walk() that the actor has stopped, so that its next step
        // sets the move trigger again.
        machine->set(ActionHashCode::speedHashCode, -1);
        machine->set(ActionHashCode::idlestate, direction);
    }
}
static void walk(const std::vector<Ref<Animator>>& machines, int direction) {
    for (const Ref<Animator>& machine : machines) {
        // Tested before the speed is overwritten below, so the trigger is set on the first step
        // only. After stand() the speed is -1 and the trigger is set; the next frame finds 2 and
        // leaves it alone. Setting it each frame would keep requesting the start of the walk.
        if (machine->get(ActionHashCode::speedHashCode) <= 0) machine->setTrigger(ActionHashCode::moveTrigger);
        machine->set(ActionHashCode::speedHashCode, 2);
        machine->set(ActionHashCode::runstateCode, direction);
    }
}
static void strike(const std::vector<Ref<Animator>>& machines, int action, int direction) {
    for (const Ref<Animator>& machine : machines) {
        machine->setTrigger(ActionHashCode::skillstateCode);
        machine->set(ActionHashCode::skillIDCode, action);
        machine->set(ActionHashCode::skillIndexCode, direction);
        // The standing direction is set along with the blow's, so an actor that stands afterwards
        // still faces the way it struck.
        machine->set(ActionHashCode::idlestate, direction);
    }
}

DESCRIBE(NetWorkIdleDo) {}
void NetWorkIdleDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        // Null args are allowed here and mean an ordinary stop without the trigger.
        if (args && args->bForceIdle) machine->setTrigger(ActionHashCode::idleTrigger);
        machine->set(ActionHashCode::speedHashCode, -1);
        machine->set(ActionHashCode::idlestate, facing(bindData));
    }
    // Without this, an actor that walks Left, stops and walks Left again would find Left in the
    // cache, and its second walk would get no direction trigger.
    bindData->eFaceDirCache = EFaceDir::None;
}

DESCRIBE(NetWorkMoveDo) {}
void NetWorkMoveDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // Flipped once per request and outside the loop, so all machines of one body show the same
    // foot however many there are. args must not be null here.
    if (args->bSwitchStep) bLeftState = !bLeftState;
    for (const Ref<Animator>& machine : machines()) {
        machine->set(ActionHashCode::speedHashCode, args->moveType == emMoveType::emMove_Run ? 1.5 : 0.5);
        // The direction trigger is set only on a turn. Going Left, Left, Up sets it on the first
        // and third steps, provided the cache was None at the start.
        if (bindData->eFaceDir != bindData->eFaceDirCache)
            machine->setTrigger(ActionHashCode::EFaceDirHashCode(bindData->eFaceDir));
        machine->set(ActionHashCode::stepStateCode, bLeftState);
    }
    // Updated after the loop; inside it, the first machine would use up the change and the others
    // would miss their trigger.
    bindData->eFaceDirCache = bindData->eFaceDir;
}

DESCRIBE(NetWorkAttackDo) {}
void NetWorkAttackDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // A skillDir of 0 keeps the present facing. Any other value is written to the bind data, so
    // the actor keeps that direction after the blow.
    if (args->skillDir) bindData->eFaceDir = static_cast<EFaceDir>(args->skillDir);
    strike(machines(), args->actionID, facing(bindData));
    bindData->eFaceDirCache = EFaceDir::None;  // forgotten, so that the next step turns the actor again
}

DESCRIBE(NetWorkDeadthDo) {}
void NetWorkDeadthDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // Null args count as a death happening now, so the actor falls; doDeadth false is for one that
    // is to be shown lying.
    die(bindData, !args || args->doDeadth);
    for (const Ref<Animator>& machine : machines()) machine->step(0);
}

DESCRIBE(NetWorkBeatenDo) {}
void NetWorkBeatenDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        machine->set(ActionHashCode::idlestate, facing(bindData));
        machine->setTrigger(ActionHashCode::beatenstate);
        // Facing number 0 is raised to 1 for the hit animation, while idlestate above keeps the
        // unchanged number.
        machine->set(ActionHashCode::beatenindex, std::max(1, facing(bindData)));
    }
    bindData->eFaceDirCache = EFaceDir::None;
}

DESCRIBE(NetWorkDashDo) {}
void NetWorkDashDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        machine->setTrigger(ActionHashCode::dashTrigger);
        machine->set(ActionHashCode::dashindex, facing(bindData));
    }
    // The dash replaces the walking animation, so the direction is forgotten and the next step
    // sets its trigger even if the facing is unchanged.
    bindData->eFaceDirCache = EFaceDir::None;
}

DESCRIBE(MonsterIdleDo) {}
void MonsterIdleDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    // Turns a 3D monster to its facing, which the animator values set below do not do.
    VyActorDoBase::DoActor(bindData, args);
    stand(machines(), facing(bindData));
}

DESCRIBE(MonsterMoveDo) {}
void MonsterMoveDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    // Puts the monster at the computed target before the animation is set; standing monsters pass
    // through the same base method without being moved.
    VyActorDoBase::DoActor(bindData, args);
    walk(machines(), facing(bindData));
}

DESCRIBE(MonsterAttackDo) {}
void MonsterAttackDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    // Has to precede the base call: that call turns the body, and a later change would leave a 3D
    // monster striking in its old direction.
    if (args->skillDir) bindData->eFaceDir = static_cast<EFaceDir>(args->skillDir);
    VyActorDoBase::DoActor(bindData, args);  // turns 3D models
    strike(machines(), args->actionID, facing(bindData));
}

DESCRIBE(MonsterDeadthDo) {}
void MonsterDeadthDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    die(bindData, !args || args->doDeadth);
    // Missing monster data, a missing row and a dieAudioType of 0 all lead to a silent death.
    // Otherwise the sound is played at the monster's position.
    const auto row = monData ? monData->monsterInfo : nullptr;
    if (row && row->dieAudioType)
        VySoundPlayerManager::Instance()->PlaySound(row->dieAudioType, actorBase->transform()->position());
}

DESCRIBE(MonsterBeatenDo) {}
void MonsterBeatenDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // Draws of 0, 1 and 2 end here, before animation and sound. The base call has already run, so
    // even then a 3D monster has been turned.
    if (theRandom().below(0, 100) < 3) return;  // not every blow is felt
    for (const Ref<Animator>& machine : machines()) {
        machine->set(ActionHashCode::idlestate, facing(bindData));
        machine->setTrigger(ActionHashCode::beatenstate);
        machine->set(ActionHashCode::beatenindex, facing(bindData));
    }
    // Given without a position, unlike the death sound. Null args or an empty name only leave out
    // the sound; the animation has been set already.
    if (args && !args->audioFile.empty()) VySoundPlayerManager::Instance()->PlaySound(args->audioFile);
}

DESCRIBE(PetIdleDo) {}
void PetIdleDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // The speed of -1 set in here is what makes the pet's next walk start with a trigger.
    stand(machines(), facing(bindData));
}

DESCRIBE(PetMoveDo) {}
void PetMoveDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // Called for every step, yet the trigger is set only when the machine's speed was 0 or less.
    walk(machines(), facing(bindData));
}

DESCRIBE(PetAttackDo) {}
void PetAttackDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // May follow the base call, unlike in the monsters' part, because the base class turns only
    // monsters. It must still precede strike(), which is given the new facing.
    if (args->skillDir) bindData->eFaceDir = static_cast<EFaceDir>(args->skillDir);
    strike(machines(), args->actionID, facing(bindData));
}

DESCRIBE(PetDeadthDo) {}
void PetDeadthDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // Clears the triggers left from steps and blows first, so a pet killed in mid-attack does not
    // carry on with it.
    die(bindData, !args || args->doDeadth);
}

DESCRIBE(PetBeatenDo) {}
void PetBeatenDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        machine->set(ActionHashCode::idlestate, facing(bindData));
        machine->setTrigger(ActionHashCode::beatenstate);
        // Facing number 0 is passed on as it is, without the lower limit of 1 used for other
        // players.
        machine->set(ActionHashCode::beatenindex, facing(bindData));
    }
}

DESCRIBE(NPCIdleDo) {}
void NPCIdleDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        // Set on every call, whereas stand() relies on the speed value alone and sets no trigger.
        machine->setTrigger(ActionHashCode::idleTrigger);
        machine->set(ActionHashCode::idlestate, facing(bindData) ? facing(bindData) : up);
    }
}

void MonsterDeadthDo::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    // Stores the actor for the shared code, which needs it in each DoActor call; leaving this out
    // would break more than the sound. The actor must not be null, as the next line reads from it.
    VyActorDoBase::Init(actor);
    monData = actor->GetActorData<VyMonsterData>();
}
