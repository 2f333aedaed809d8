/*
 * Gives each state of an actor its type, the behaviors that may interrupt it and, where needed,
 * its own timing. Checker is a plain list lookup that VyActorStateManager asks through
 * BehaviorCheck. States with their own entry call the base first and then overwrite what it worked
 * out, so the order of those lines matters. Attack and movement speeds reach the frames through
 * ratio, which also shortens the times of an actor's curve.
 */
#include "actor_states.hpp"
#include "client/data/config/game_const.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/kinds/network_player_actor.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/core/clock.hpp"

namespace {

/// What may start while a state lasts.
template<emBehavior... allowed> bool isAmong(emBehavior b) { return ((b == allowed) || ...); }

// Guards the timing changes below, which read the feature without further checks. Other actors
// keep the timing of the base.
bool isPlayerWithLooks(const Ref<VyActorBase>& actor) {
    const auto type = actor->actorType();
    const auto data = actor->actorData();
    return (type == emMapObjType::CRET_PLAYER || type == emMapObjType::CRET_NETWORKPLAYER) && data && data->feature;
}

}  // namespace

DESCRIBE(VyActorIdleState) { READONLY(stateType, stateType); }
emStateType VyActorIdleState::stateType() const {
    HOT(stateType);
    return emStateType::emIdle;
}
bool VyActorIdleState::Checker(emBehavior b) {
    HOT(Checker, b);
    return isAmong<emBehavior::emIdle, emBehavior::emMove, emBehavior::emAttack, emBehavior::emDeadth,
                   emBehavior::emBeaten, emBehavior::emDash>(b);
}

DESCRIBE(VyActorMoveState) { READONLY(stateType, stateType); }
emStateType VyActorMoveState::stateType() const {
    HOT(stateType);
    return emStateType::emMove;
}
bool VyActorMoveState::Checker(emBehavior b) {
    HOT(Checker, b);
    // A moving actor has to leave this state before it can attack, and being hit doesn't interrupt
    // it.
    return isAmong<emBehavior::emIdle, emBehavior::emMove, emBehavior::emDeadth, emBehavior::emDash>(b);
}
void VyActorMoveState::OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator,
                                    const Ref<VyActorBase>& actor, bool bIsSubState) {
    HOT(OnStateEnter, data, animator, actor, bIsSubState);
    VyActorStateBase::OnStateEnter(data, animator, actor, bIsSubState);
    if (!isPlayerWithLooks(actor)) return;
    ratio = GetMoveRatio(actor);
    // The animator and the frames must run at the same ratio, or the pictures would drift away
    // from the state's real length.
    animator->speed = ratio;
    // With 10 frames a second and a ratio of 0.5, each frame lasts 0.2 seconds.
    frameDuration = 1 / (data->frameDuration * ratio);
}
float VyActorMoveState::GetMoveRatio(const Ref<VyActorBase>& actor) {
    HOT(GetMoveRatio, actor);
    const auto buffs = actor->BuffCtrl();
    // Full speed unless the slowing buff is active; an actor without buff control counts as not
    // slowed.
    return buffs && buffs->CheckBuff(FeatureType::STATE_SpeedSlow) ? GameConst::_Instance()->MOVESPEED_RATIO : 1;
}

DESCRIBE(VyActorAttackState) { READONLY(stateType, stateType); }
emStateType VyActorAttackState::stateType() const {
    HOT(stateType);
    return emStateType::emAttack;
}
bool VyActorAttackState::Checker(emBehavior b) {
    HOT(Checker, b);
    // Neither a second attack nor a move may cut an attack short; another state has to come in
    // between.
    return isAmong<emBehavior::emIdle, emBehavior::emDeadth, emBehavior::emDash>(b);
}
void VyActorAttackState::OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator,
                                      const Ref<VyActorBase>& actor, bool bIsSubState) {
    HOT(OnStateEnter, data, animator, actor, bIsSubState);
    VyActorStateBase::OnStateEnter(data, animator, actor, bIsSubState);
    if (!isPlayerWithLooks(actor)) return;
    // The interval is in milliseconds and has to be above zero, since it is divided by next.
    const int interval = VyCommonHander::GetAttackSpeed(actor->actorData()->feature->nAtkSpeed, true);
    // The cast keeps the fraction: 800 gives 1.25, where whole numbers would give 1.
    ratio = 1000 / static_cast<float>(interval);
    animator->speed = ratio;
    // Replaces the length that the base took from the animator's former speed. An interval of 800
    // makes progress reach 1 after 0.8 seconds.
    realTotalTime = static_cast<float>(interval) * 0.001f;
    // At 10 frames a second and a ratio of 1.25 this is 0.08 seconds, so a faster attack still
    // shows all its frames.
    frameDuration = 1 / (data->frameDuration * ratio);
}

DESCRIBE(VyActorBeatenState) { READONLY(stateType, stateType); }
emStateType VyActorBeatenState::stateType() const {
    HOT(stateType);
    return emStateType::emBeaten;
}
bool VyActorBeatenState::Checker(emBehavior b) {
    HOT(Checker, b);
    return isAmong<emBehavior::emIdle, emBehavior::emMove, emBehavior::emAttack, emBehavior::emDeadth>(b);
}

DESCRIBE(VyActorDeadthState) { READONLY(stateType, stateType); }
emStateType VyActorDeadthState::stateType() const {
    HOT(stateType);
    return emStateType::emDeath;
}
bool VyActorDeadthState::Checker(emBehavior b) {
    HOT(Checker, b);
    // An empty list makes the fold false, so nothing may follow death by this check.
    return isAmong<>(b);
}
void VyActorDeadthState::OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator,
                                      const Ref<VyActorBase>& actor, bool bIsSubState) {
    HOT(OnStateEnter, data, animator, actor, bIsSubState);
    // Sets lastTime_ and frameDuration, which the shift below builds on. Moving lastTime_ back
    // makes the next update count the difference as time already spent in the state.
    VyActorStateBase::OnStateEnter(data, animator, actor, bIsSubState);
    // An actor that lies there already shows its last frame at once.
    if (bIsSubState) lastTime_ -= animator->way() * static_cast<double>(frameDuration) * 4;
}

DESCRIBE(VyActorDashState) { READONLY(stateType, stateType); }
emStateType VyActorDashState::stateType() const {
    HOT(stateType);
    return emStateType::emDash;
}
bool VyActorDashState::Checker(emBehavior b) {
    HOT(Checker, b);
    // Only standing still or dying may end a dash; moves, attacks and hits have to wait.
    return isAmong<emBehavior::emIdle, emBehavior::emDeadth>(b);
}

DESCRIBE(VyActorDashKeepState) { READONLY(stateType, stateType); }
emStateType VyActorDashKeepState::stateType() const {
    HOT(stateType);
    return emStateType::emDashKeep;
}
bool VyActorDashKeepState::Checker(emBehavior b) {
    HOT(Checker, b);
    // Unlike the dash itself, this state gives way to moves, attacks and hits, but not to a new
    // dash.
    return isAmong<emBehavior::emIdle, emBehavior::emMove, emBehavior::emAttack, emBehavior::emDeadth,
                   emBehavior::emBeaten>(b);
}

DESCRIBE(VyActorAttackKeepState) { READONLY(stateType, stateType); }
emStateType VyActorAttackKeepState::stateType() const {
    HOT(stateType);
    return emStateType::emAttackKeep;
}
bool VyActorAttackKeepState::Checker(emBehavior b) {
    HOT(Checker, b);
    return isAmong<emBehavior::emIdle, emBehavior::emMove, emBehavior::emAttack, emBehavior::emDeadth,
                   emBehavior::emDash>(b);
}
void VyActorAttackKeepState::OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator,
                                          const Ref<VyActorBase>& actor, bool bIsSubState) {
    HOT(OnStateEnter, data, animator, actor, bIsSubState);
    VyActorStateBase::OnStateEnter(data, animator, actor, bIsSubState);
    // The cast gives null for other kinds of actor, so this concerns network players alone.
    if (const auto other = actor.as<VyNetworkPlayerActor>()) other->ForceAttack();
}
void VyActorAttackKeepState::OnStateUpdate(const Ref<BindData>& data, const Ref<VyActorBase>& actor) {
    HOT(OnStateUpdate, data, actor);
    VyActorStateBase::OnStateUpdate(data, actor);
    // The timer belongs to the actor's bind data, not to this state. It is added to here, outside
    // the base update, because that one returns early while the frame stays the same.
    actor->ActorBindData()->f_AttackKeepTimer += static_cast<float>(theClock().delta());
}
void VyActorAttackKeepState::OnStateExit(const Ref<BindData>& data, const Ref<VyActorBase>& actor, bool bIsSubState) {
    HOT(OnStateExit, data, actor, bIsSubState);
    VyActorStateBase::OnStateExit(data, actor, bIsSubState);
    // Starts the next stay in this state from zero, as the entry doesn't reset the timer.
    actor->ActorBindData()->f_AttackKeepTimer = 0;
}
