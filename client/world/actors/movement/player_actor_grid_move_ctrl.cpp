#include "player_actor_grid_move_ctrl.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(MoveData) {}

static Vector3 centreOf(GridIndex cell) {
    const Vector2 centre = VyGameMapMgr::Instance()->Grid2Pos(cell);
    return {centre.x, centre.y, 0};
}
static constexpr int patience = 33;  // so many steps or looks for a free way may bring the player no nearer: about 10 s

/// How much of this frame moves the player: of a slow one only a fifteenth of a second.
static float frameTime() { return std::min(static_cast<float>(theClock().delta()), 1 / 15.0f); }

void MoveData::Init(OperateMode mode, emMoveType type, GridIndex to) {
    HOT(Init, mode, type, to);
    operMode = mode;
    moveType = type;
    nextTargetPos = centreOf(to);
    grid = to;
}
bool MoveData::GridChecker() const {
    HOT(GridChecker);
    const auto map = VyMapManager::Instance()->CurMapInfo();
    if (!map) return true;
    for (const Ref<MapTransData>& point : map->MapTransDatas())
        if (GridIndex(point->x, point->y) == grid) return false;
    return true;
}

DESCRIBE(VyPlayerActorGridMoveCtrl) {
    OVERLOAD(AddMove, GridIndex, int, const OnStep&, const OnFailed&, bool, bool, emMoveType);
    OVERLOAD(AddMove, OperateMode, emMoveType, GridIndex, bool);
    READONLY(IsLock, IsLock);
}

void VyPlayerActorGridMoveCtrl::Init(const Ref<VyPlayerActor>& player, const Ref<VyActorBindData>& data) {
    HOT(Init, player, data);
    actor = player;
    bindData = data;
    lockRefCount = 0;
    moveLocker = bBreakGridMoveFlag = wasPushed = walks_ = false;
}

// ---- Routes ----

void VyPlayerActorGridMoveCtrl::AddMove(GridIndex gridTarget, int offset, const OnStep& onNextFinish,
                                        const OnFailed& onMoveFailed, bool needFaceToTarget, bool bRevise,
                                        emMoveType moveType) {
    HOT_OVERLOAD(AddMove, gridTarget, offset, onNextFinish, onMoveFailed, needFaceToTarget, bRevise, moveType);
    if (bBreakGridMoveFlag) return;
    if (bRevise)
        gridTarget =
            GetGridNearFaceCanWalk(gridTarget, VyCommonHander::GridBetweenToEFace(bindData->grid, gridTarget), 0);
    const auto fault = !TargertGridChecker(gridTarget) ? MoveFailType::emMoveTargetCanNot
                       : IsLock()                      ? MoveFailType::emMoveLockCanNot
                                                       : MoveFailType::emNone;
    if (fault != MoveFailType::emNone) {
        if (onMoveFailed) onMoveFailed(fault);
        return;
    }
    // Fights ask for one goal again and again, so the way stays: with a new one at each cell the player might pace.
    const bool isOnTheWay = !IsFinishPathFind() && !m_GridMoveQueue.empty() && !m_TheLastGridMove &&
                            M_TheLastGridMoveCache == gridTarget && offsetRatio_ == offset;
    if (!isOnTheWay) {
        m_TheLastGridMove = M_TheLastGridMoveCache = gridTarget;
        beginCount();
    }
    moveEndTargetCache_ = centreOf(gridTarget);
    bNeedFaceToTarget_ = needFaceToTarget;
    offsetRatio_ = offset;
    onNextFinishCallBack_ = onNextFinish;
    ++routes_;
    if (m_GridMoveQueue.empty() && IsReachNextPos()) SetRoadPath(moveType);
}
void VyPlayerActorGridMoveCtrl::ReFindPath() {
    HOT(ReFindPath);
    beginCount();
    if (IsReachNextPos()) SetRoadPath(emMoveType::emNone);
    else m_TheLastGridMove = M_TheLastGridMoveCache;  // from where the step under way ends
}
void VyPlayerActorGridMoveCtrl::SetRoadPath(emMoveType moveType) {
    HOT(SetRoadPath, moveType);
    const auto map = VyGameMapMgr::Instance()->CurMapData;
    // The player may have been locked since the route was asked for.
    if (!M_TheLastGridMoveCache || !map || IsLock()) return ClearMoveData(true, false);
    const GridIndex goal = m_TheLastGridMove.value_or(*M_TheLastGridMoveCache);
    m_TheLastGridMove.reset();
    const auto path = mNARoad_->PathFinder(map->roadPointUnder(bindData->grid), map->GetRoadPoint(goal), offsetRatio_);
    if (!path) return OnReachNextPos(true);
    // The first step clears what belonged to the last route, and with it what this one is for: that is put back below.
    const auto purpose = std::tuple(offsetRatio_, bNeedFaceToTarget_, moveEndTargetCache_);
    const bool isHeld = isHeldUp(*path);
    vain_ += isHeld;
    if (vain_ > patience) return OnReachNextPos(true);
    if (isHeld) {
        stand();
        waitForWay(goal);
    } else {
        setOut(*path, moveType);
    }
    if (walks_ || m_TheLastGridMove) std::tie(offsetRatio_, bNeedFaceToTarget_, moveEndTargetCache_) = purpose;
}
void VyPlayerActorGridMoveCtrl::setOut(const List<Ref<stARoadPoint>>& path, emMoveType moveType) {
    if (moveType == emMoveType::emNone)  // a single step is walked
        moveType = path.size() == 1 ? emMoveType::emMove : emMoveType::emMove_Run;
    for (int i = 0; i < path.size(); ++i) {
        AddMove(OperateMode::emRouteMoveType, moveType, GridIndex(path[i]->px, path[i]->py), i == 0);
        if (!bindData->nextTargetPos) return;  // the step can't begin
        isForceMoveType_ = true;
    }
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::MiniMapEventTypeForLua, emMinMapType::UpdatePath, path);
}

/// Whether somebody blocks the way's second cell, as in a narrow passage: a step aside would only lead back to them.
bool VyPlayerActorGridMoveCtrl::isHeldUp(const List<Ref<stARoadPoint>>& path) const {
    if (path.size() < 2) return false;
    const GridIndex second(path[1]->px, path[1]->py);
    return VyCommonHander::IsAdjacentMatch(second, bindData->grid) && !VyCommonHander::GridMoveChecker(second);
}
void VyPlayerActorGridMoveCtrl::waitForWay(GridIndex goal) {
    m_TheLastGridMove = goal;
    theSchedule().after(0.3, this, [this, route = routes_] {
        if (routes_ == route && m_TheLastGridMove && !walks_) SetRoadPath(emMoveType::emNone);
    });
}

/// Each step of a long way around brings the goal nearer. Pacing between two entrances that others block doesn't.
void VyPlayerActorGridMoveCtrl::countStep() {
    const int left = static_cast<int>(m_GridMoveQueue.size());
    vain_ = left < leastLeft_ ? 0 : vain_ + 1;
    leastLeft_ = std::min(left, leastLeft_);
}
void VyPlayerActorGridMoveCtrl::beginCount() {
    leastLeft_ = std::numeric_limits<int>::max();
    vain_ = 0;
}

// ---- Steps ----

void VyPlayerActorGridMoveCtrl::AddMove(OperateMode operMode, emMoveType moveType, GridIndex grid, bool isOverride) {
    HOT_OVERLOAD(AddMove, operMode, moveType, grid, isOverride);
    if (bBreakGridMoveFlag || IsLock()) return;
    if (operMode == OperateMode::emETCMoveType) giveRouteUp();
    const auto step = make<MoveData>();
    step->Init(operMode, moveType, grid);
    if ((m_CurOperMode != OperateMode::emNone && m_CurOperMode != operMode) || isOverride) {
        clear();
        if (operMode == OperateMode::emETCMoveType) isReachedNextTarget_ = true;
    }
    m_GridMoveQueue.push_back(step);
    if (m_GridMoveQueue.size() > 1) return;
    if (m_CurOperMode == OperateMode::emETCMoveType) {
        if (!IsReachNextPosOneFrame()) return;
        isReachedNextTarget_ = true;
        SetNextTargetPos();
    } else if (IsReachNextPos()) {
        SetNextTargetPos();
    }
}

/// The player steers or stops instead: drops the planned route and tells its end.
void VyPlayerActorGridMoveCtrl::giveRouteUp() {
    m_TheLastGridMove.reset();
    if (onNextFinishCallBack_) tellEnd();
}
void VyPlayerActorGridMoveCtrl::SetNextTargetPos() {
    HOT(SetNextTargetPos);
    bindData->nextTargetPos.reset();  // only a step that begins has a target: the player's cell follows it
    if (m_CurOperMode != OperateMode::emETCMoveType && m_TheLastGridMove) return SetRoadPath(emMoveType::emNone);
    if (m_GridMoveQueue.empty()) return;
    const auto step = m_GridMoveQueue.front();
    m_GridMoveQueue.pop_front();
    if (!MoveBehaviorCheck()) return ClearMoveData(true, false);
    if (!VyCommonHander::GridMoveChecker(step->grid)) {  // somebody has come there meanwhile
        if (step->operMode == OperateMode::emRouteMoveType) SetRoadPath(emMoveType::emNone);
        return;
    }
    if (!GridDataChecker(step->grid)) {
        ClearMoveData(true, false);
        if (const auto there = bindData->mTheLastGrid) actor->WarpToPos(centreOf(*there), bindData->eFaceDir, true);
        return;
    }
    start(*step);
}
void VyPlayerActorGridMoveCtrl::start(const MoveData& step) {
    walks_ = true;
    const EFaceDir face = VyCommonHander::GridBetweenToEFace(step.grid, announced());
    bindData->eFaceDir = face;
    bindData->nextTargetPos = step.nextTargetPos;
    bindData->curMoveDir = (step.nextTargetPos - actor->PosIgnorZ()).normalized();
    m_CurOperMode = step.operMode;
    m_CurMoveType = step.moveType;
    bindData->mMoveSpeed =
        VyActorCreaterManager::Instance()->GetSpeedByFaceDir(face, m_CurMoveType) * GetBuffMoveRatio();
    const float way = VyCommonHander::CalcDisIgnoreZ(actor->PosIgnorZ(), step.nextTargetPos);
    m_fMoveTime = bindData->mMoveSpeed > 0 ? way / bindData->mMoveSpeed : 0;
    SendMoveMsg(step.grid, m_CurMoveType, face, 1);
}
void VyPlayerActorGridMoveCtrl::SendMoveMsg(GridIndex grid, emMoveType moveType, EFaceDir eFaceDir, u8 step) {
    HOT(SendMoveMsg, grid, moveType, eFaceDir, step);
    bindData->mTheLastGrid = grid;
    wasPushed = false;
    ClientQuestCmdGlobal::stMapMoveObj(grid, moveType, eFaceDir, step);
}

// ---- Each frame ----

void VyPlayerActorGridMoveCtrl::keepTime(float seconds) {
    breakingFor_ = bBreakGridMoveFlag ? breakingFor_ + seconds : 0;
    if (breakingFor_ >= 0.8f) bBreakGridMoveFlag = false;
    lockedFor_ = moveLocker ? lockedFor_ + seconds : 0;
    if (lockedFor_ < 2.5f) return;
    moveLocker = false;
    lockRefCount = 0;
}
void VyPlayerActorGridMoveCtrl::update() {
    HOT(update);
    if (!actor || !bindData) return;
    keepTime(static_cast<float>(theClock().delta()));
    if (VySceneManager::Instance()->IsChanging() || UserInfo::Instance()->WaitClientIsReady) return;
    if (!actor->Visible() || actor->IsDie()) {
        for (auto steps = m_GridMoveQueue.size(); steps && !m_GridMoveQueue.empty(); --steps) {
            const auto step = m_GridMoveQueue.front();
            m_GridMoveQueue.pop_front();
            actor->WarpToPos(step->nextTargetPos, bindData->eFaceDir, true);
            wasPushed = true;  // the server wasn't told of this step: its echo of the last one says where the player is
        }
    }
    if (bindData->nextTargetPos) {
        if (actor->posLocker) return;
        OnMoveUpdate(IsReachNextPosOneFrame());
        if (!IsReachNextPos()) return;
        // A route asked for during the last step begins now, also when that one was steered.
        if (m_TheLastGridMove) m_CurOperMode = OperateMode::emRouteMoveType;
        if (m_TheLastGridMove || !m_GridMoveQueue.empty()) {
            if (!m_TheLastGridMove) countStep();
            OnReachNextPos(false);
            if (IsReachNextPos()) SetNextTargetPos();  // else the callback has begun another walk
            return;
        }
    }
    if (walks_) OnReachNextPos(true);
}
void VyPlayerActorGridMoveCtrl::OnMoveUpdate(bool bReachNextPos) {
    HOT(OnMoveUpdate, bReachNextPos);
    const bool isNewStep = std::exchange(isReachedNextTarget_, false);
    m_fMoveTime -= frameTime();
    const auto args = BehaviorParams::GetMe();
    args->bSwitchStep = bReachNextPos || isNewStep;
    args->moveType = TryGetMoveType();
    if (!DoBehavior(emBehavior::emMove, true, args)) glide();
    args->Dispose();
}
/// The body does something else than walk, but must move: the server has the player on the next cell already.
void VyPlayerActorGridMoveCtrl::glide() {
    const Vector3 way = bindData->curMoveDir * (bindData->mMoveSpeed * frameTime());
    actor->transform()->setPosition(actor->transform()->position() + way);
    actor->OnActorMove();
}
void VyPlayerActorGridMoveCtrl::OnReachNextPos(bool isEnd) {
    HOT(OnReachNextPos, isEnd);
    actor->WarpToPos(Vector3(), bindData->eFaceDir, false);
    if (!isEnd) return OnExecuteCallBack(false);
    if (bNeedFaceToTarget_) {
        const Vector3 there = moveEndTargetCache_ - actor->PosIgnorZ();
        const EFaceDir face = VyCommonHander::DirToEFace({there.x, there.y});
        if (face != EFaceDir::None) bindData->eFaceDir = face;
    }
    stand();
    tellEnd();
}
void VyPlayerActorGridMoveCtrl::OnExecuteCallBack(bool isEnd) {
    HOT(OnExecuteCallBack, isEnd);
    const OnStep next = onNextFinishCallBack_;
    if (isEnd) onNextFinishCallBack_ = nullptr;
    if (next) next(isEnd);
}

// ---- Ending it ----

/// Every walk ends here, whether it has arrived, found no way, or was stopped, refused, pushed or put elsewhere:
/// nobody needs to say so, for update() finds no step under way.
void VyPlayerActorGridMoveCtrl::stand() {
    clear();
    walks_ = false;
    DoBehavior(emBehavior::emIdle, true, nullptr);
}
/// Told some frames later. Another route may have begun by then: its callbacks must not hear this one's end.
void VyPlayerActorGridMoveCtrl::tellEnd() {
    const OnStep broken = std::exchange(onBreakCallBack_, nullptr);
    theSchedule().after(3 * theClock().delta(), this, [this, route = routes_, broken, wasBroken = bBreakGridMoveFlag] {
        if (wasBroken) bBreakGridMoveFlag = false;  // the callbacks may begin another move
        if (routes_ == route) OnExecuteCallBack(true);
        if (broken) broken(true);
    });
}
void VyPlayerActorGridMoveCtrl::BreakAndCallBack(const OnStep& onBreak, bool boNeedClearCallBack) {
    HOT(BreakAndCallBack, onBreak, boNeedClearCallBack);
    if (boNeedClearCallBack) onNextFinishCallBack_ = nullptr;
    if (!walks_) {
        giveRouteUp();  // the route may be waiting for a free way
        if (onBreak) onBreak(true);
        return;
    }
    ClearETCRoadPathData();
    onBreakCallBack_ = onBreak;
    bBreakGridMoveFlag = true;
}
/// The step under way ends on its cell in any case, for the server has the player there.
void VyPlayerActorGridMoveCtrl::ClearMoveData(bool bDeepClear, bool boNeedClearCallBack) {
    HOT(ClearMoveData, bDeepClear, boNeedClearCallBack);
    if (boNeedClearCallBack) onNextFinishCallBack_ = onBreakCallBack_ = nullptr;
    else if (!walks_) tellEnd();  // the route may be waiting for a free way
    if (bDeepClear) m_CurOperMode = OperateMode::emNone;
    ClearETCRoadPathData();
}
void VyPlayerActorGridMoveCtrl::clear() {
    m_CurOperMode = OperateMode::emNone;
    if (bindData) bindData->nextTargetPos.reset();
    isForceMoveType_ = false;
    ClearETCRoadPathData();
}
void VyPlayerActorGridMoveCtrl::ClearRoadPathData() {
    HOT(ClearRoadPathData);
    m_TheLastGridMove.reset();
    bNeedFaceToTarget_ = false;
    moveEndTargetCache_ = {};
    offsetRatio_ = 0;
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::MiniMapEventTypeForLua, emMinMapType::CleanPath);
}
void VyPlayerActorGridMoveCtrl::ClearETCRoadPathData() {
    HOT(ClearETCRoadPathData);
    ClearRoadPathData();
    m_GridMoveQueue.clear();
}
void VyPlayerActorGridMoveCtrl::SetMoveLocker(bool bLocker) {
    HOT(SetMoveLocker, bLocker);
    lockRefCount = std::max(0, lockRefCount + (bLocker ? 1 : -1));
    moveLocker = lockRefCount > 0;
}

// ---- Questions ----

bool VyPlayerActorGridMoveCtrl::IsLock() const {
    HOT(IsLock);
    return moveLocker || UserInfo::Instance()->WaitClientIsReady;  // the server itself puts the player on the new map
}
bool VyPlayerActorGridMoveCtrl::IsMoveState() const {
    HOT(IsMoveState);
    return m_CurOperMode != OperateMode::emNone;
}
bool VyPlayerActorGridMoveCtrl::IsFinishPathFind() const {
    HOT(IsFinishPathFind);
    return m_CurOperMode != OperateMode::emRouteMoveType;
}
bool VyPlayerActorGridMoveCtrl::IsReachNextPos() const {
    HOT(IsReachNextPos);
    return !bindData->nextTargetPos || m_fMoveTime <= 0;
}
bool VyPlayerActorGridMoveCtrl::IsReachNextPosOneFrame() const {
    HOT(IsReachNextPosOneFrame);
    return !bindData->nextTargetPos || m_fMoveTime <= frameTime();
}
emMoveType VyPlayerActorGridMoveCtrl::TryGetMoveType() const {
    HOT(TryGetMoveType);
    if (m_CurOperMode != OperateMode::emRouteMoveType || isForceMoveType_) return m_CurMoveType;
    return m_GridMoveQueue.size() < 2 ? emMoveType::emMove : emMoveType::emMove_Run;
}
bool VyPlayerActorGridMoveCtrl::MoveBehaviorCheck() {
    HOT(MoveBehaviorCheck);
    return actor->CheckBehavior(emBehavior::emMove, nullptr);
}
bool VyPlayerActorGridMoveCtrl::TargertGridChecker(GridIndex grid) {
    HOT(TargertGridChecker, grid);
    return VyGameMapMgr::Instance()->Check(grid, VyMapData::emMapGridType::_CanWalk_);
}
bool VyPlayerActorGridMoveCtrl::GridDataChecker(GridIndex moveGrid) const {
    HOT(GridDataChecker, moveGrid);
    return VyCommonHander::IsAdjacentMatch(moveGrid, announced());
}
GridIndex VyPlayerActorGridMoveCtrl::GetGridNearFaceCanWalk(GridIndex grid, EFaceDir eFaceDir, int length) {
    HOT(GetGridNearFaceCanWalk, grid, eFaceDir, length);
    for (; length < 9 && !TargertGridChecker(grid); ++length) grid = VyCommonHander::GetNextMoveGrid(grid, eFaceDir, 1);
    return grid;
}
float VyPlayerActorGridMoveCtrl::GetBuffMoveRatio() {
    HOT(GetBuffMoveRatio);
    const auto buffs = actor->BuffCtrl();
    return buffs && buffs->CheckBuff(FeatureType::STATE_SpeedSlow) ? GameConst::_Instance()->MOVESPEED_RATIO : 1;
}
void VyPlayerActorGridMoveCtrl::DoTurnTo(EFaceDir eFaceDir) {
    HOT(DoTurnTo, eFaceDir);
    actor->DoTurnTo(eFaceDir);
}
bool VyPlayerActorGridMoveCtrl::DoBehavior(emBehavior behavior, bool bCheck, const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, bCheck, args);
    return actor->DoBehavior(behavior, false, bCheck, args);
}
