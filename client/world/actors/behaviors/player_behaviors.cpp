// What the player's own character does.
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/animation/action_hash_code.hpp"
#include "client/world/actors/behaviors/behavior_kinds.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/random.hpp"
#include "engine/render/camera.hpp"

// The sign of side becomes the x of the sound's position, so steps taken with -1 and 1 are heard
// from opposite sides.
static void playStep(float side) {
    VySoundPlayerManager::Instance()->PlaySound(20001, Vector3(side, 0, 0), false, 0, 0.5f);
}
/// The sound of a man or a woman.
static void playOwn(int male, int female) {
    // Any sex other than Male gets the female sound.
    VySoundPlayerManager::Instance()->PlaySound(UserInfo::Instance()->sex == emSexType::Male ? male : female);
}

// True as soon as one of the listed buffs is found. An actor without a buff control counts as
// having none, but the actor itself must not be null.
static bool hasBuff(const Ref<VyActorBase>& actor, std::initializer_list<FeatureType> buffs) {
    const auto worn = actor->BuffCtrl();
    return worn && std::ranges::any_of(buffs, [&](FeatureType buff) { return worn->CheckBuff(buff); });
}
// Answers true also when the actor, its data or its feature is missing, so both checkers below
// refuse until the player's data is there.
static bool keepsAStall(const Ref<VyActorBase>& actor) {
    const auto data = actor ? actor->actorData() : nullptr;
    return !data || !data->feature || data->feature->isBaitanStatus;
}

DESCRIBE(PlayerMoveChecker) {}
bool PlayerMoveChecker::Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(Checker, bindData, args);
    using enum FeatureType;
    const auto actor = actorBase.get();
    // The stall is asked first because a null actor counts as keeping one. That ends the test
    // before hasBuff would dereference it.
    return !keepsAStall(actor) && !hasBuff(actor, {STATE_Petrifaction, STATE_YUANSHEN1, STATE_YUANSHEN3});
}
DESCRIBE(PlayerAttackChecker) {}
bool PlayerAttackChecker::Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(Checker, bindData, args);
    using enum FeatureType;
    // STATE_YUANSHEN3 stops walking but not striking, so it is absent from this list. The stall is
    // looked up on the player's own instance rather than on actorBase.
    return !hasBuff(actorBase.get(), {STATE_Petrifaction, STATE_YUANSHEN1}) && !keepsAStall(VyPlayerActor::Instance());
}

DESCRIBE(PlayerIdleDo) {}
void PlayerIdleDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        // Here args may be null, which means an ordinary idle without the trigger.
        if (args && args->bForceIdle) machine->setTrigger(ActionHashCode::idleTrigger);
        // Standing is told by -1, against 0.5 for walking and 1.5 for running in PlayerMoveDo.
        machine->set(ActionHashCode::speedHashCode, -1);
        machine->set(ActionHashCode::idlestate, facing(bindData));
    }
    // PlayerMoveDo sends a turn only when the facing differs from this cache. With None kept here,
    // the next step in a real direction turns the actor even if it faces the same way as before.
    bindData->eFaceDirCache = EFaceDir::None;
}

DESCRIBE(PlayerMoveDo) {}
void PlayerMoveDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // The foot changes only when the caller asks for a new step. From false, the first switch
    // gives true and a sound at -1, the next gives false and a sound at 1. Unlike in the idle
    // behavior, args must not be null.
    if (args->bSwitchStep) {
        bLeftState = !bLeftState;
        playStep(bLeftState ? -1.0f : 1.0f);
    }
    for (const Ref<Animator>& machine : machines()) {
        machine->set(ActionHashCode::speedHashCode, args->moveType == emMoveType::emMove_Run ? 1.5 : 0.5);
        // The comparison is made now but the trigger waits for the end of the frame. The callback
        // reads eFaceDir only then, so a turn made later in the same frame is the one that gets
        // sent.
        if (bindData->eFaceDir != bindData->eFaceDirCache)
            FrameEvent::Instance()->EngineWaitForEndOfFrame([bindData, machine] {
                if (machine) machine->setTrigger(ActionHashCode::EFaceDirHashCode(bindData->eFaceDir));
            });
        machine->set(ActionHashCode::stepStateCode, bLeftState);
    }
    // Stored after the loop, since every machine has to see the difference. Stored inside it, only
    // the first machine would turn.
    bindData->eFaceDirCache = bindData->eFaceDir;
}

DESCRIBE(PlayerAttackDo) {}
void PlayerAttackDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    // The aim is worked out once from the skill's direction and shared by all machines.
    const int aim = VyCommonHander::GetIntEFaceDir(static_cast<EFaceDir>(args->skillDir));
    for (const Ref<Animator>& machine : machines()) {
        machine->setTrigger(ActionHashCode::skillstateCode);
        machine->set(ActionHashCode::skillIDCode, args->actionID);
        machine->set(ActionHashCode::idlestate, aim);
        // A skillDir of 0 means the skill has no direction of its own, so the actor's present
        // facing picks the animation. Any other value uses the aim.
        machine->set(ActionHashCode::skillIndexCode, args->skillDir ? aim : facing(bindData));
    }
    bindData->eFaceDirCache = EFaceDir::None;  // forgotten, so that the next step turns the actor again
    const auto player = VyPlayerActor::Instance();
    // Asked of the player's instance, which may be null. An attack made while IsMoveETCUpdate
    // holds also clears the auto battle.
    if (player && player->IsMoveETCUpdate()) VyAutoBattleManager::Instance()->Clear(false, false);
}

DESCRIBE(PlayerDeadthDo) {}
void PlayerDeadthDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    die(bindData, true);
    // Has to follow die(), so that the step acts on the state die() has left in the machines.
    for (const Ref<Animator>& machine : machines()) machine->step(0);
    playOwn(40002, 40005);
}

DESCRIBE(PlayerBeatenDo) {}
void PlayerBeatenDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        machine->set(ActionHashCode::idlestate, facing(bindData));
        machine->setTrigger(ActionHashCode::beatenstate);
        // Never below 1: a facing of 0 is sent as 1, while a facing of 3 stays 3. The idlestate
        // above gets the facing unchanged.
        machine->set(ActionHashCode::beatenindex, std::max(1, facing(bindData)));
    }
    bindData->eFaceDirCache = EFaceDir::None;
    playOwn(20011, 20015);
}

DESCRIBE(PlayerDashDo) {}
void PlayerDashDo::DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) {
    HOT(DoActor, bindData, args);
    VyActorDoBase::DoActor(bindData, args);
    for (const Ref<Animator>& machine : machines()) {
        // Replaces the 0.5 or 1.5 that an earlier step may have left, so the machine doesn't go on
        // counting as walking during the dash.
        machine->set(ActionHashCode::speedHashCode, -1);
        machine->setTrigger(ActionHashCode::dashTrigger);
        machine->set(ActionHashCode::dashindex, facing(bindData));
    }
    bindData->eFaceDirCache = EFaceDir::None;
}

void PlayerAttackDo::ShakeCamera(const Ref<SkillBaseData>& skillData) {
    HOT(ShakeCamera, skillData);
    const auto camera = VyCameraCtrl::Instance()->MainCamera();
    // Without a shake in the skill or a camera to move, nothing is locked, so nothing needs
    // unlocking either. The skill data itself must not be null.
    if (!skillData->nShake || !camera) return;
    VyCameraCtrl::Instance()->DoLockOrNot(true);
    // Each offset is added to this resting place and not to the current position, so the shaking
    // can't drift. The strength falls from 0.35 to 0, so the last offset is zero and the camera
    // ends where it began. At 0.2, x and y each move by -0.2 to 0.2 while z stays.
    const Vector3 still = camera->transform()->position();
    const auto shake = theTweens().start(camera, 0.35f, 0, 0.8, [camera, still](float strength) {
        const auto off = [&] { return theRandom().between(-strength, strength); };
        camera->transform()->setPosition(still + Vector3(off(), off(), 0));
    });
    // Releases the lock taken before the tween began; the two calls have to stay paired.
    shake->finished = [] { VyCameraCtrl::Instance()->DoLockOrNot(false); };
}
