/*
 * Plays reported steps one after the other: AddMove queues them, beginNext takes one into
 * mCretMoveRet and sets its facing and speed, and update() carries it out. Walking advances frame
 * by frame through DoBehavior, while pushes and charges run as a tween, during which
 * bIsMoveLockState keeps update() away. Each end is told through onMoveTarget before the next step
 * begins. Init must come first, for the other methods use the actor.
 */
#include "actor_grid_move_ctrl.hpp"
#include "client/data/config/game_const.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyActorGridMoveCtrl) { READONLY(IsMove, IsMove); }

void VyActorGridMoveCtrl::Init(const Ref<VyActorBase>& owner) {
    HOT(Init, owner);
    actor = owner;
    bIsMoveLockState = boQuickMove = false;
}

// ---- What came ----

void VyActorGridMoveCtrl::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    if (move->EmMoveType() == emMoveType::emReverse) FinishAll();  // a push begins where the server has the actor
    mCretMoveRetQueue.push_back(move);
    beginNext();
}
/// Looks again at what is under way: listeners to a step's end may have begun or dropped the following steps.
void VyActorGridMoveCtrl::beginNext() {
    if (mCretMoveRet || mCretMoveRetQueue.empty() || !MoveChecker()) return;
    mCretMoveRet = mCretMoveRetQueue.front();
    mCretMoveRetQueue.pop_front();
    UpdateMoveParam();
}
void VyActorGridMoveCtrl::WarpToTarget() {
    HOT(WarpToTarget);
    // The queue is emptied before anybody is told, so a listener that adds a step begins with a
    // clean state.
    auto steps = std::exchange(mCretMoveRetQueue, {});
    if (mCretMoveRet) steps.push_front(mCretMoveRet);
    mCretMoveRet = nullptr;
    if (steps.empty()) return;
    const auto last = steps.back();
    actor->WarpToPos(last->target(), last->eFaceDir(), true);
    if (last->EmMoveType() == emMoveType::emCollision) chargeEnded();
    // One warp covers all steps, but each still reports its end. With steps to (3,4), (4,4) and
    // (5,4) the actor lands on (5,4), and a listener waiting for (4,4) hears of it too.
    for (const auto& step : steps) stepEnded(*step);
}
void VyActorGridMoveCtrl::stepEnded(const msg::stCretMoveRet& step) {
    onMoveTarget(step.location->ncurx, step.location->ncury);
}
void VyActorGridMoveCtrl::ClearMoveRetQueue() {
    HOT(ClearMoveRetQueue);
    mCretMoveRetQueue.clear();
}
// Drops the steps without moving the actor or telling listeners. A running tween isn't stopped
// here, but while the lock is off its finished callback does nothing.
void VyActorGridMoveCtrl::BreakMoveRet() {
    HOT(BreakMoveRet);
    mCretMoveRet = nullptr;
    ClearMoveRetQueue();
    bIsMoveLockState = false;
}

void VyActorGridMoveCtrl::FinishAll() {
    HOT(FinishAll);
    // The tween goes first: left running, it would go on setting the position after the warp.
    if (bIsMoveLockState) theTweens().complete(actor->object());
    WarpToTarget();
}

// ---- Playing it ----

void VyActorGridMoveCtrl::update() {
    HOT(update);
    if (!mCretMoveRet || bIsMoveLockState || !actor || actor->IsDie() || VySceneManager::Instance()->IsChanging())
        return;
    const auto step = mCretMoveRet;
    const auto args = BehaviorParams::GetMe();
    args->bForceIdle = false;
    if (IsReachTargetPos()) {
        args->bSwitchStep = true;
        args->moveType = TryGetNextMoveType();
        // The last frame may have carried the actor past the cell, so it is put exactly on it.
        actor->WarpToPos(step->target(), step->eFaceDir(), true);
        // Must be set before DoBehavior, so that the walk goes on in the next step's direction or
        // comes to rest.
        if (mCretMoveRetQueue.empty()) actor->ActorBindData()->mMoveSpeed = 0;  // no step follows
        else actor->ActorBindData()->eFaceDir = mCretMoveRetQueue.front()->eFaceDir();
        actor->DoBehavior(emBehavior::emMove, false, false, args);
        if (step->EmMoveType() == emMoveType::emCollision) chargeEnded();
        SetNextCretMoveRet();
        // mCretMoveRet is now the following step, on which this frame's movement already counts.
        if (mCretMoveRet) moved();
        else if (actor) actor->DoBehavior(emBehavior::emIdle, false, true, nullptr);
    } else if (step->EmMoveType() == emMoveType::emReverse) {
        actor->ActorBindData()->eFaceDirCache = EFaceDir::None;
        args->bForceIdle = true;
        actor->DoBehavior(emBehavior::emIdle, false, false, args);
        slide(false);
    } else if (step->EmMoveType() == emMoveType::emCollision) {
        actor->DoBehavior(emBehavior::emDash, false, true, nullptr);
        slide(true);
    } else {
        args->bSwitchStep = false;
        args->moveType = step->EmMoveType();
        const Vector3 way = step->target() - actor->PosIgnorZ();
        // This is the step's own facing: any other direction would have counted as arrival above.
        actor->ActorBindData()->eFaceDir = VyCommonHander::DirToEFace({way.x, way.y});
        actor->DoBehavior(emBehavior::emMove, false, false, args);
        moved();
    }
    // Every branch comes down here to give the parameters back; an early return would skip that.
    args->Dispose();
}
/// However long the frame was, it went no further than to its cell.
void VyActorGridMoveCtrl::moved() {
    if (IsReachTargetPos()) actor->WarpToPos(mCretMoveRet->target(), mCretMoveRet->eFaceDir(), true);
    else actor->OnActorMove();
}
/// Whether the actor is at the step's target or past it, also by a push.
bool VyActorGridMoveCtrl::IsReachTargetPos() {
    HOT(IsReachTargetPos);
    const Vector3 way = mCretMoveRet->target() - actor->PosIgnorZ();
    // So short a way has no usable direction, so this is asked before the facing is compared.
    if (std::hypot(way.x, way.y) < 1e-4f) return true;
    const bool isAhead = VyCommonHander::DirToEFace({way.x, way.y}) == mCretMoveRet->eFaceDir();
    switch (mCretMoveRet->EmMoveType()) {
        // A walker facing right towards x = 5 still has the target ahead at 4.8. At 5.2 the way
        // points left, so it has arrived. Being off to the side ends the step as well.
        case emMoveType::emMove:
        case emMoveType::emMove_Run:
        case emMoveType::emCollision: return !isAhead;
        // A push goes backwards: its target lies behind the actor and comes to be ahead only once
        // it is passed.
        case emMoveType::emReverse: return isAhead;
        default: return true;
    }
}
emMoveType VyActorGridMoveCtrl::TryGetNextMoveType() {
    HOT(TryGetNextMoveType);
    return (mCretMoveRetQueue.empty() ? mCretMoveRet : mCretMoveRetQueue.front())->EmMoveType();
}
void VyActorGridMoveCtrl::SetNextCretMoveRet() {
    HOT(SetNextCretMoveRet);
    const auto done = mCretMoveRet;
    // Cleared before listeners are told, so that a step they add can begin at once.
    mCretMoveRet = nullptr;
    stepEnded(*done);
    std::vector<Ref<msg::stCretMoveRet>> skipped;
    // A negative setting would turn into a huge unsigned number and nothing would ever be skipped.
    const auto most = static_cast<std::size_t>(std::max(GameConst::_Instance()->N_MAXMOVECMDNUM, 0));
    // The oldest go first: with a limit of 3 and 5 waiting, two are skipped, the actor warps to
    // the second one's target and both report their end.
    while (mCretMoveRetQueue.size() > most) {
        skipped.push_back(mCretMoveRetQueue.front());
        mCretMoveRetQueue.pop_front();
    }
    if (!skipped.empty()) actor->WarpToPos(skipped.back()->target(), skipped.back()->eFaceDir(), true);
    for (const auto& step : skipped) stepEnded(*step);
    beginNext();
}
/// The more steps wait, the faster it walks.
void VyActorGridMoveCtrl::UpdateMoveParam() {
    HOT(UpdateMoveParam);
    if (!mCretMoveRet) return;
    const EFaceDir face = mCretMoveRet->eFaceDir();
    const auto data = actor->ActorBindData();
    data->eFaceDir = face;
    // The step itself has left the queue already. With none or one behind it the factor is 1, with
    // three it is 3. Steps that arrive later don't change it until the speed is worked out again.
    data->mMoveSpeed = VyActorCreaterManager::Instance()->GetSpeedByFaceDir(face, mCretMoveRet->EmMoveType()) *
                       static_cast<float>(std::max<std::size_t>(mCretMoveRetQueue.size(), 1)) *
                       actor->MoveSpeedRatio() * GetBuffMoveRatio() *
                       (boQuickMove ? GameConst::_Instance()->F_QUICKMOVERATIO : 1);
}
void VyActorGridMoveCtrl::OnMoveQuickSwitch(bool on) {
    HOT(OnMoveQuickSwitch, on);
    boQuickMove = on;
    // Applies to the step under way too. With none, the switch takes effect when the next one
    // begins.
    UpdateMoveParam();
}
float VyActorGridMoveCtrl::GetBuffMoveRatio() {
    HOT(GetBuffMoveRatio);
    const auto buffs = actor->BuffCtrl();
    return buffs && buffs->CheckBuff(FeatureType::STATE_SpeedSlow) ? GameConst::_Instance()->MOVESPEED_RATIO : 1;
}
// On false the step stays queued until another step is added or ends, since beginNext asks only
// then.
bool VyActorGridMoveCtrl::MoveChecker() {
    HOT(MoveChecker);
    return true;
}
// True during pushes and charges as well; steps that only wait don't count.
bool VyActorGridMoveCtrl::IsMove() const {
    HOT(IsMove);
    return bool(mCretMoveRet);
}

// ---- Pushed and charging ----

void VyActorGridMoveCtrl::slide(bool isCharge) {
    bIsMoveLockState = true;
    const auto player = actor.get().as<VyPlayerActor>();
    if (player && isCharge) player->DoGhostShadow(true);
    if (player && !isCharge) {
        player->SetMoveLocker(true);
        // This timer, not slideEnded, gives the lock back, so it lasts 1.2 s even if the push is
        // broken off.
        theSchedule().after(1.2, player, [player = Weak<VyPlayerActor>(player)] {
            if (player) player->SetMoveLocker(false);
        });
    }
    const Ref<SceneObject> object = actor->object();
    theTweens().complete(object);
    // A charge takes half as long as a push: with an interval of 0.6 s, 0.3 s.
    const float seconds = GameConst::_Instance()->SEND_MOVERUNCMD_INTERVAL * (isCharge ? 0.5f : 1);
    const Vector3 from = actor->transform()->position();
    Vector3 to = mCretMoveRet->target();
    to.z = from.z;
    const auto tween =
        theTweens().start(object, from, to, seconds, [trm = Weak<Transform>(actor->transform())](Vector3 at) {
            if (trm) trm->setPosition(at);
        });
    tween->ease = Ease::Linear;
    tween->finished = [self = Weak<VyActorGridMoveCtrl>(this), isCharge] {
        // The lock is off if BreakMoveRet dropped the step meanwhile; then there is no end to
        // report.
        if (self && self->bIsMoveLockState) self->slideEnded(isCharge);
    };
}
/// The player's own character was locked while it charged.
void VyActorGridMoveCtrl::chargeEnded() {
    const auto player = actor.get().as<VyPlayerActor>();
    if (!player) return;
    player->DoGhostShadow(false);
    player->SetMoveLocker(false);
}
void VyActorGridMoveCtrl::slideEnded(bool isCharge) {
    // Step and lock are released before anything else is called, so a listener may begin a new
    // step.
    const auto done = std::exchange(mCretMoveRet, nullptr);
    bIsMoveLockState = false;
    actor->OnActorMove();
    // The server itself brought the actor here, so this cell counts as told to it.
    actor->ActorBindData()->mTheLastGrid = actor->ActorBindData()->grid;
    if (isCharge) {
        chargeEnded();
        actor->DoBehavior(emBehavior::emIdle, false, true, nullptr);
    }
    stepEnded(*done);
    beginNext();  // steps that came meanwhile
}
