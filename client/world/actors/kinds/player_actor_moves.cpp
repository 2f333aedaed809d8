// How the player's own character walks, is steered, follows, and is put somewhere.
#include "client/combat/auto_battle_manager.hpp"
#include "client/data/config/game_const.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/actors/actors_tools.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/npc_actor_creater.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/schedule.hpp"

// ---- Walking ----

void VyPlayerActor::walk(const Walk& walk) {  // C++ only
    // The wrapper passes on the end alone and drops the reports that come with false. It copies
    // the function, because the walk outlasts this call.
    const OnStep onlyEnd = [ended = walk.ended](bool hasEnded) {
        if (hasEnded) ended();
    };
    // When both are set, `ended` wins and `stepped` is not called.
    const OnStep& stepped = walk.ended ? onlyEnd : walk.stepped;
    // The two overloads take the click flag and the failure callback in opposite order, so
    // arguments can't be moved from one call to the other unchanged. Turning to face the goal is
    // passed on for a cell alone.
    if (const auto* cell = std::get_if<GridIndex>(&walk.to))
        MoveToTarget(*cell, walk.within, stepped, false, walk.failed, walk.facesIt, walk.evenBusy, walk.orNear);
    else MoveToTarget(std::get<Vector3>(walk.to), walk.within, stepped, walk.failed, false, walk.evenBusy, walk.orNear);
}
void VyPlayerActor::MoveToTarget(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishdCallBack,
                                 bool shouldShowClick, const OnFailed& onMoveFailed, bool bNeedFaceToTarget,
                                 bool boForceMove, bool bRevise) {
    HOT_OVERLOAD(MoveToTarget, gridTarget, offsetRatio, onNextFinishdCallBack, shouldShowClick, onMoveFailed,
                 bNeedFaceToTarget, boForceMove, bRevise);
    AddPathRoadGridMove(gridTarget, offsetRatio, onNextFinishdCallBack, onMoveFailed, bNeedFaceToTarget, boForceMove,
                        bRevise, emMoveType::emNone);
}
void VyPlayerActor::MoveToTarget(Vector3 v, int offsetRatio, const OnStep& onNextFinishCallBack,
                                 const OnFailed& onMoveFailCallBack, bool shouldShowClick, bool boForceMove,
                                 bool bRevise) {
    HOT_OVERLOAD(MoveToTarget, v, offsetRatio, onNextFinishCallBack, onMoveFailCallBack, shouldShowClick, boForceMove,
                 bRevise);
    AddPathRoadGridMove(VyGameMapMgr::Instance()->Pos2Grid(v), offsetRatio, onNextFinishCallBack, onMoveFailCallBack,
                        false, boForceMove, bRevise, emMoveType::emNone);
}
void VyPlayerActor::AddPathRoadGridMove(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishCallBack,
                                        const OnFailed& onMoveFailed, bool bNeedFaceToTarget, bool boForceeMove,
                                        bool bRevise, emMoveType moveType) {
    HOT(AddPathRoadGridMove, gridTarget, offsetRatio, onNextFinishCallBack, onMoveFailed, bNeedFaceToTarget,
        boForceeMove, bRevise, moveType);
    // A forced move skips the behaviour check. A refused one adds nothing to the controller, and a
    // caller that passes no failure callback learns nothing of the refusal.
    if (BehaviorStateChecker(emBehavior::emMove) || boForceeMove)
        mVyPlayerActorGridMoveCtrl->AddMove(gridTarget, offsetRatio, onNextFinishCallBack, onMoveFailed,
                                            bNeedFaceToTarget, bRevise, moveType);
    else if (onMoveFailed) onMoveFailed(MoveFailType::emMoveStateCanNot);
}
void VyPlayerActor::stopWalking(const OnStep& stopped) { BreakToTarget(stopped, false); }         // C++ only
void VyPlayerActor::stopWalkingSilently(const OnStep& stopped) { BreakToTarget(stopped, true); }  // C++ only
void VyPlayerActor::interruptWalk() { ClearMoveData(true, false); }                               // C++ only
void VyPlayerActor::dropWalk() { ClearMoveData(false, true); }                                    // C++ only
void VyPlayerActor::BreakToTarget(const OnStep& onBreakCallBack, bool boNeedClearCallBack) {
    HOT(BreakToTarget, onBreakCallBack, boNeedClearCallBack);
    VyAutoGotoManager::Instance()->clearUnlessDialog();  // who wants something else isn't led on afterwards
    mVyPlayerActorGridMoveCtrl->BreakAndCallBack(onBreakCallBack, boNeedClearCallBack);
}
// Also forgets the last goal and stops following, so whatever must keep the followed actor has to
// avoid this method and its short forms interruptWalk() and dropWalk().
void VyPlayerActor::ClearMoveData(bool bDeepClearData, bool boNeedClearCallBack) {
    HOT(ClearMoveData, bDeepClearData, boNeedClearCallBack);
    mVyPlayerActorGridMoveCtrl->ClearMoveData(bDeepClearData, boNeedClearCallBack);
    setM_TheLastGridMoveCache({});
    ClearFollowTarget();
}
void VyPlayerActor::ClearRecordVisitCache() {
    HOT(ClearRecordVisitCache);
    const auto npcs = VyActorCreaterManager::Instance()->GetActorCreater(emMapObjType::CRET_NPC);
    npcs.as<VyNPCActorCreater>()->recordNpcClickBaseID = 0;
    VyTaskMain::Instance()->NavMain()->questCacheID = 0;
}
void VyPlayerActor::ForceFindPath() {
    HOT(ForceFindPath);
    if (!bClearMoveDataSpaceMove) mVyPlayerActorGridMoveCtrl->ReFindPath();
}
std::optional<GridIndex> VyPlayerActor::M_TheLastGridMoveCache() const {
    HOT(M_TheLastGridMoveCache);
    return mVyPlayerActorGridMoveCtrl->M_TheLastGridMoveCache;
}
void VyPlayerActor::setM_TheLastGridMoveCache(std::optional<GridIndex> grid) {
    HOT(setM_TheLastGridMoveCache, grid);
    mVyPlayerActorGridMoveCtrl->M_TheLastGridMoveCache = grid;
}
void VyPlayerActor::SetMoveLocker(bool bLocker) {
    HOT(SetMoveLocker, bLocker);
    mVyPlayerActorGridMoveCtrl->SetMoveLocker(bLocker);
}
bool VyPlayerActor::IsLock() const {
    HOT(IsLock);
    return mVyPlayerActorGridMoveCtrl->IsLock();
}
bool VyPlayerActor::IsMoveState() const {
    HOT(IsMoveState);
    return mVyPlayerActorGridMoveCtrl->IsMoveState();
}
bool VyPlayerActor::IsReachTargetPos() const {
    HOT(IsReachTargetPos);
    return mVyPlayerActorGridMoveCtrl->IsReachNextPosOneFrame();
}
bool VyPlayerActor::isWithin(int cells, GridIndex of) const {  // C++ only
    return VyCommonHander::CalcGridDistance(actorBindData->grid, of) <= std::max(cells, 0);
}
bool VyPlayerActor::ShouShowClickEffect() const {
    HOT(ShouShowClickEffect);
    return shouldShowClickEffect && !mVyPlayerActorGridMoveCtrl->IsFinishPathFind();
}
// Locks movement while a charge awaits the server's answer. Either AddMove() gets the collision
// move and takes over the lock, or 0.8 seconds pass and the lock is released here.
void VyPlayerActor::StartCollideLocker() {
    HOT(StartCollideLocker);
    SetMoveLocker(true);
    isWaitCollide = true;
    theSchedule().after(0.8, this, [this] {
        // AddMove() has cleared the flag if the charge arrived in time. The lock then belongs to
        // the charge, and releasing it here would let the player step in the middle of it.
        if (!isWaitCollide) return;
        isWaitCollide = false;
        SetMoveLocker(false);
    });
}
void VyPlayerActor::DoTurnTo(EFaceDir face) {
    HOT(DoTurnTo, face);
    if (face == actorBindData->eFaceDir) return;
    actorBindData->eFaceDir = face;
    const auto args = BehaviorParams::GetMe();
    args->bForceIdle = true;
    DoBehavior(emBehavior::emIdle, false, true, args);
    args->Dispose();
}

// ---- What the player wants ----

void VyPlayerActor::want(const Callback<bool()>& wish) {  // C++ only
    // There is room for one wish, and a new one replaces the old. If it can't be carried out at
    // once, update() tries again every frame. The function returns true when it is done with, and
    // false to be tried again.
    wish_ = wish;
    tryWish();
}
void VyPlayerActor::wantToWalk(const Walk& way) {  // C++ only
    // The way is captured by value, as the wish may run many frames later. It returns true even if
    // the walk was refused, so it is not retried. Automatic fighting is cleared just when the
    // player has really begun to move.
    want([this, way] {
        walk(way);
        if (IsMoveState()) VyAutoBattleManager::Instance()->Clear(false, false);
        return true;
    });
}
bool VyPlayerActor::wantsSomething() const {  // C++ only
    return static_cast<bool>(wish_);
}
/// Who still pushes the stick steers on, but fights don't wait for the next step any more.
void VyPlayerActor::forgetWish() {
    HOT(forgetWish);
    wish_ = nullptr;
    isMoveCompensateFlag = false;
}
bool VyPlayerActor::mayStep() {
    return !VySceneManager::Instance()->IsChanging() && !IsLock() && BehaviorStateChecker(emBehavior::emMove) &&
           mVyPlayerActorGridMoveCtrl->MoveBehaviorCheck();
}
void VyPlayerActor::tryWish() {
    if (!wish_ || isStarting() || !mayStep()) return;
    // The old goal goes before the check for arrival, so that it doesn't lead on past the present
    // step while the wish waits. forgetGoal() leaves wish_ alone and empties this cache, so later
    // tries skip it.
    if (M_TheLastGridMoveCache()) forgetGoal();
    if (!IsReachTargetPos() || boETCLocker || mVyPlayerActorGridMoveCtrl->bBreakGridMoveFlag) return;
    // Taken out before it runs, because the function may itself call want(). Replacing wish_ while
    // it runs would destroy the function being executed.
    const auto wish = std::exchange(wish_, nullptr);
    // It goes back if it asks for another try, unless it has set a newer wish meanwhile.
    if (!wish() && !wish_) wish_ = wish;
}
/// Whatever leads the player somewhere ends with the step under way.
void VyPlayerActor::forgetGoal() {
    dropWalk();
    ClearRecordVisitCache();
    VyAutoGotoManager::Instance()->Clear();
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, false, nullptr);
}

// ---- Steering ----

void VyPlayerActor::OnMoveStart() {
    HOT(OnMoveStart);
    forgetWish();
    startLater(GameConst::_Instance()->f_ETCJoyStickDelayCallValue);
}
/// Begins to steer after a moment, unless the player lets go before.
void VyPlayerActor::startLater(float seconds) {
    if (start_) start_->stop();
    start_ = theSchedule().after(seconds, this, [this] { MoveStart(); });
}
bool VyPlayerActor::isStarting() const { return start_ && start_->isRunning(); }
void VyPlayerActor::OnMoveStartImmediately() {
    HOT(OnMoveStartImmediately);
    forgetWish();
    MoveStart();
}
void VyPlayerActor::MoveStart() {
    HOT(MoveStart);
    if (bIsMoveUpdate) return;
    // While locked, it tries again on the scheduler's next turn. isStarting() stays true between
    // tries, so wishes keep waiting, and OnMoveStop() can still cancel.
    if (IsLock()) return startLater(0);  // who pushes already goes as soon as that's possible
    // The second flag marks that this push still owes its first step. OnMoveUpdate() keeps a wish
    // for it while the flag is on, and SetNextTarget() turns it off when a step is made.
    bIsMoveUpdate = isMoveCompensateFlag = true;
    forgetGoal();
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_DRAGMOVE_START);
}
void VyPlayerActor::OnMoveStop() {
    HOT(OnMoveStop);
    // wish_ stays, so a push shorter than the start delay still makes its step. With the timer
    // stopped, isStarting() is false and update() lets the wish through.
    if (start_) start_->stop();
    bIsMoveUpdate = false;
}
void VyPlayerActor::OnMoveUpdate(Vector2 v, emMoveType moveType) {
    HOT(OnMoveUpdate, v, moveType);
    const bool hasLedNowhere = isStarting() || (bIsMoveUpdate && isMoveCompensateFlag);
    if (!hasLedNowhere) {
        if (bIsMoveUpdate && mayStep()) SetNextTarget(v, moveType);
        return;
    }
    want([this, v, moveType] {  // this step is made even if the finger is gone by then
        SetNextTarget(v, moveType);
        // Done after one attempt when the finger is gone, or when SetNextTarget() has made a step
        // and cleared the flag. Against a wall with the stick still pushed it returns false and is
        // tried again.
        return !bIsMoveUpdate || !isMoveCompensateFlag;
    });
}
bool VyPlayerActor::IsMoveETCUpdate() const {
    HOT(IsMoveETCUpdate);
    const auto tools = VyUGUITools::Instance();
    return tools && tools->IsJoysticeOnDrag();
}
void VyPlayerActor::SetNextTarget(Vector2 dir, emMoveType moveType) {
    HOT(SetNextTarget, dir, moveType);
    // The step under way must end first, and boETCLocker allows one search per turn of the
    // scheduler, even when the search finds no cell.
    if (!IsReachTargetPos() || boETCLocker) return;
    if (moveType == emMoveType::emMoveDynamic) moveType = CalcETCJoyStickRadius(dir);
    GridIndex cell;
    if (DirAmend(moveType, dir, 0, cell)) {
        VyAutoGotoManager::Instance()->Clear();  // an automatic way may have begun since the finger came down
        AddETCGridMove(moveType, cell, false);
        // Must follow AddETCGridMove(), which reads the flag to choose how the step is made.
        isMoveCompensateFlag = false;
        VyAutoBattleManager::Instance()->Clear(false, false);  // only now the player really leaves
    }
    boETCLocker = true;
    theSchedule().after(0, this, [this] { boETCLocker = false; });
}
emMoveType VyPlayerActor::CalcETCJoyStickRadius(Vector2 v) {
    HOT(CalcETCJoyStickRadius, v);
    // The length is compared squared, so the setting is a squared distance: a push of (3, 4)
    // counts as 25, not 5.
    const bool isFar = v.x * v.x + v.y * v.y >= GameConst::_Instance()->f_ETCJoyStickDisValue;
    return isFar ? emMoveType::emMove_Run : emMoveType::emMove;
}
/// Whether a step leads at least a little where the stick is pushed.
static bool leadsOn(EFaceDir step, Vector2 push) {
    // The sum is positive when step and push are less than a right angle apart. For a push of (1,
    // 0), a step of (0, 1) gives 0 and is refused.
    return VyCommonHander::GetX(step) * push.x + VyCommonHander::GetY(step) * push.y > 0;
}
/// Tries to both sides, a degree further each time, so the player slides along walls. It never goes back: from there
/// the next step would lead here again.
std::optional<Vector2> VyPlayerActor::DirAmend(emMoveType moveType, Vector2 dir, float angleDelta, GridIndex& grid) {
    HOT(DirAmend, moveType, dir, angleDelta, grid);
    const GridIndex from = mVyPlayerActorGridMoveCtrl->announced();
    EFaceDir tried = EFaceDir::None;
    int triedLength = 0;
    constexpr float farthest = 113;  // beyond it all ways lead back
    while (angleDelta < farthest) {
        const Vector3 turned = Quaternion::euler({0, 0, angleDelta}) * Vector3(dir.x, dir.y, 0);
        const EFaceDir face = VyCommonHander::DirToEFace({turned.x, turned.y});
        // Two cells are for running in the first step of a push. Later running steps go one cell
        // at a time, as the flag is off by then.
        const int length = isMoveCompensateFlag && moveType == emMoveType::emMove_Run ? 2 : 1;
        // The length counts too: when the cell two ahead is refused, the same direction must still
        // be tried with one.
        if (face != tried || length != triedLength) {  // most degrees mean the same cell
            grid = VyCommonHander::GetNextMoveGrid(from, face, length);
            if (leadsOn(face, dir) && VyCommonHander::GridMoveChecker(grid)) return Vector2(turned.x, turned.y);
            tried = face;
            triedLength = length;
        }
        // Running is tried once, straight ahead, then the search goes on at a walk. Both start
        // with 0, 1, -1, 2, -2, since negating 0 leaves it at 0 and it is then raised to 1. The
        // last angle tried is -112; the next, 113, ends the loop.
        if (moveType == emMoveType::emMove_Run) {
            moveType = emMoveType::emMove;
            ++angleDelta;
        } else {
            angleDelta = -angleDelta;
            if (angleDelta >= 0) ++angleDelta;
        }
    }
    grid = {};
    return {};
}
void VyPlayerActor::AddETCGridMove(emMoveType moveType, GridIndex gridTarget, bool isOverride) {
    HOT(AddETCGridMove, moveType, gridTarget, isOverride);
    if (isMoveCompensateFlag) AddPathRoadGridMove(gridTarget, 0, {}, {}, false, false, false, moveType);
    else mVyPlayerActorGridMoveCtrl->AddMove(OperateMode::emETCMoveType, moveType, gridTarget, isOverride);
}

// ---- Following ----

void VyPlayerActor::CheckFollowTarget(u32 targertID, float safeTime, bool isForce, int distance) {
    HOT(CheckFollowTarget, targertID, safeTime, isForce, distance);
    theSchedule().after(0, this, [=, this] {
        // Looks for an actor that may not exist yet, once per turn of the scheduler, and gives up
        // without a report when the time is used up. With 1 second and frames of 0.25 it looks at
        // 1, 0.75, 0.5, 0.25 and 0, five times. A scene change counts as not found but uses time
        // as well.
        if (safeTime < 0) return;
        const auto target = VySceneManager::Instance()->IsChanging()
                                ? nullptr
                                : VyActorCreaterManager::Instance()->GetActorBase(targertID);
        if (target) return AttachFollowTarget(target, isForce, distance, 3);
        CheckFollowTarget(targertID, safeTime - static_cast<float>(theClock().delta()), isForce, distance);
    });
}
void VyPlayerActor::AttachFollowTarget(const Ref<VyActorBase>& target, bool isForce, int distance, float safeTime) {
    HOT(AttachFollowTarget, target, isForce, distance, safeTime);
    if (VySceneManager::Instance()->IsChanging()) {
        if (safeTime < 0) return;
        // Held weakly, so the wait doesn't keep an actor alive that goes away meanwhile. If it is
        // gone, the attempt ends there.
        theSchedule().after(0, this, [=, this, whom = Weak<VyActorBase>(target)] {
            if (whom)
                AttachFollowTarget(whom.get(), isForce, distance, safeTime - static_cast<float>(theClock().delta()));
        });
        return;
    }
    if (!target) return;
    // The old target must be unregistered first, or its moves would keep calling
    // OnFollowToTarget() and steer the player too. It also prevents a double registration when the
    // same actor is attached again.
    ClearFollowTarget();
    target->RegistEvent(on<&VyPlayerActor::OnFollowToTarget>(this));
    followTarget = target;
    isForceFollow = isForce;
    gridOut = distance;
    TargetFollowCheck(target->ActorBindData()->grid);
}
void VyPlayerActor::OnFollowToTarget(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
    HOT(OnFollowToTarget, sender, args);
    if (args->eventType == VyEventDispatchType::ActorMove && args->data)
        TargetFollowCheck((*args->data)[0].as<GridIndex>());
}
/// Walks after the followed actor, which must not end the following.
void VyPlayerActor::TargetFollowCheck(GridIndex grid) {
    HOT(TargetFollowCheck, grid);
    const int distance = VyCommonHander::CalcDisGridAB(grid, actorBindData->grid);
    // Uses walk() and not wantToWalk(), since a wish can run forgetGoal(), which clears the
    // followed actor. A negative distance counts as too far. With gridOut 3, a distance of 3
    // leaves the player standing and 4 starts a walk.
    if (distance < 0 || distance > gridOut) walk({.to = grid, .within = gridOut});
}
void VyPlayerActor::ClearFollowTarget() {
    HOT(ClearFollowTarget);
    if (followTarget) followTarget->UnRegistEvent(on<&VyPlayerActor::OnFollowToTarget>(this));
    followTarget = nullptr;
}

// ---- What the server says ----

void VyPlayerActor::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    VyActorBase::AddMove(move);
    const auto type = move->EmMoveType();
    const GridIndex cell(move->location->ncurx, move->location->ncury);
    if (type != emMoveType::emReverse && type != emMoveType::emCollision) {
        // The server repeats the player's own steps. That is no news, unless such a step crossed a push, a teleport or
        // a refusal on the way: the server then took it from elsewhere.
        if (mVyPlayerActorGridMoveCtrl->wasPushed && !(cell == actorBindData->mTheLastGrid))
            BreakMoveRet(move->target(), move->eFaceDir());
        return;
    }
    const bool isCharge = type == emMoveType::emCollision;
    if (isCharge) {
        // StartCollideLocker() already holds a lock while isWaitCollide is set. Otherwise one is
        // taken now, so the charge has one to give back in both cases. Clearing the flag then
        // disarms the 0.8 second timer.
        if (!isWaitCollide) SetMoveLocker(true);  // the charge's end takes one lock away
        isWaitCollide = false;
    }
    const bool isHere = actorBindData->grid == cell;
    actorBindData->mTheLastGrid = cell;
    mVyPlayerActorGridMoveCtrl->wasPushed = true;
    actorBindData->nextTargetPos.reset();  // its own step leads elsewhere
    // The controller is called directly, because this class's own ClearMoveData() would also end
    // following and forget the last goal.
    mVyPlayerActorGridMoveCtrl->ClearMoveData(true, false);
    // Otherwise update() would hold the player on the pinned cell while the push moves away from
    // it.
    posLocker = false;
    mVyActorGridMoveCtrl->AddMove(move);
    if (IsDie() || (isCharge && isHere)) mVyActorGridMoveCtrl->FinishAll();
    else mVyActorGridMoveCtrl->update();  // the push begins before the player can steer again
}
void VyPlayerActor::BreakMoveRet(Vector3 target, EFaceDir face) {
    HOT(BreakMoveRet, target, face);
    mVyActorGridMoveCtrl->FinishAll();
    mVyPlayerActorGridMoveCtrl->wasPushed = true;  // as after a push, steps may still be on their way to the server
    WarpToPos(target, face, true);
    DoBehavior(emBehavior::emIdle, false, true, nullptr);
}
void VyPlayerActor::WarpToPos(GridIndex grid, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, grid, face, bNeedWarpPos);
    VyActorBase::WarpToPos(grid, face, bNeedWarpPos);
}
void VyPlayerActor::WarpToPos(Vector3 pos, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, pos, face, bNeedWarpPos);
    if (bNeedWarpPos) actorBindData->nextTargetPos.reset();  // the player's cell is here now, not where a step led
    VyActorBase::WarpToPos(pos, face, bNeedWarpPos);
    if (!bNeedWarpPos) return;
    const GridIndex cell = VyGameMapMgr::Instance()->Pos2Grid(pos);
    // From here update() puts the player on the centre of this cell until 0.2 seconds have passed.
    // A second warp starts the time again.
    posLocker = true;
    pinnedFor_ = 0;
    pinnedTo_ = cell;
    actorBindData->grid = cell;
    actorBindData->mTheLastGrid = cell;
    if (bClearMoveDataSpaceMove) interruptWalk();
    // tryWish() holds wishes back while this is set, so one left over from before the warp would
    // block them.
    mVyPlayerActorGridMoveCtrl->bBreakGridMoveFlag = false;
    VyCameraCtrl::Instance()->WarpPos();
}
/// The player counts as being on the next cell as soon as a step there begins.
void VyPlayerActor::OnActorMove() {
    HOT(OnActorMove);
    const auto map = VyGameMapMgr::Instance();
    const GridIndex cell = map->Pos2Grid(actorBindData->nextTargetPos.value_or(transform()->position()));
    const GridIndex old = actorBindData->grid;
    if (cell == old) return;
    if (data && data->feature)
        footprint(old, actorBindData->eFaceDir, actorBindData->sortLayerBase, data->feature->bufftitle);
    UpdateGridPos(cell);
    if (cell.yIndex != old.yIndex) OnLayerGroupUpdate();
    SortRenderLayer(old, false, cell.yIndex != old.yIndex);
    SetActorTransColor(cell);
}
void VyPlayerActor::UpdateGridPos(GridIndex grid) {
    HOT(UpdateGridPos, grid);
    // Compared before the base class runs, as afterwards the two would be equal and no message
    // would go out.
    const bool isNew = !(grid == actorBindData->grid);
    VyActorBase::UpdateGridPos(grid);
    if (!isNew) return;
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_ACTORMOVE_UPDATE);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_ACTORMOVE_UPDATEFORLUA, grid);
}

void VyPlayerActor::update() {
    HOT(update);
    if (isDespawn || !actorBindData) return;
    tryWish();
    if (!posLocker) return;
    // During a scene change the position is left alone, but the time runs on.
    if (!VySceneManager::Instance()->IsChanging()) {
        const Vector2 centre = VyGameMapMgr::Instance()->Grid2Pos(pinnedTo_);
        transform()->setPosition({centre.x, centre.y, transform()->position().z});
    }
    pinnedFor_ += static_cast<float>(theClock().delta());
    // With frames of 0.125 seconds the pin lasts two of them: 0.125 keeps it, 0.25 ends it.
    posLocker = pinnedFor_ < 0.2f;
}
