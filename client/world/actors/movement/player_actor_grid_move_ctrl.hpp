// The player's own steps: taken at once, announced to the server, corrected by it.
#pragma once
#include <deque>
#include "client/protocol/messages/game_values.hpp"
#include "client/world/actors/actor_enums.hpp"
#include "client/world/actors/movement/actor_bind_data.hpp"
#include "client/world/map/routes/a_star_path.hpp"

class BehaviorParams;
class VyPlayerActor;

ENUM(MoveFailType, int, emNone, emMoveStateCanNot, emMoveTargetCanNot, emMoveLockCanNot)
/// Where a step comes from.
ENUM(OperateMode, int, emNone, emETCMoveType, emRouteMoveType)

/// A planned step.
class MoveData : public Object {
    CLASS(MoveData, Object);

public:
    void Init(OperateMode mode, emMoveType type, GridIndex to);
    bool GridChecker() const;  // false for cells where the map can be left
    FIELD(OperateMode, operMode);
    FIELD(emMoveType, moveType);
    FIELD(Vector3, nextTargetPos);
    FIELD(GridIndex, grid);
};

class VyPlayerActorGridMoveCtrl : public Component {
    CLASS(VyPlayerActorGridMoveCtrl, Component);

public:
    /// Called with false behind each cell on the way, with true when the walk has ended: the player's cell says where.
    using OnStep = Callback<void(bool)>;
    using OnFailed = Callback<void(MoveFailType)>;
    void Init(const Ref<VyPlayerActor>& player, const Ref<VyActorBindData>& data);

    /// A route. It may end `offset` cells before the goal.
    void AddMove(GridIndex gridTarget, int offset, const OnStep& onNextFinish, const OnFailed& onMoveFailed,
                 bool needFaceToTarget, bool bRevise, emMoveType moveType);
    /// One step.
    void AddMove(OperateMode operMode, emMoveType moveType, GridIndex grid, bool isOverride);
    void BreakAndCallBack(const OnStep& onBreak, bool boNeedClearCallBack);  // at the next cell
    /// Nothing follows the step under way. After a deep clear that one isn't counted as walking: a skill may be shown.
    void ClearMoveData(bool bDeepClear, bool boNeedClearCallBack);
    void ClearRoadPathData();
    void ClearETCRoadPathData();
    void ReFindPath();
    void SetRoadPath(emMoveType moveType);
    void DoTurnTo(EFaceDir eFaceDir);
    bool DoBehavior(emBehavior behavior, bool bCheck, const Ref<BehaviorParams>& args);

    void SetMoveLocker(bool bLocker);  // counted; nobody is held longer than 2.5 s
    bool IsLock() const;
    bool IsMoveState() const;
    bool IsFinishPathFind() const;
    bool IsReachNextPos() const;
    bool IsReachNextPosOneFrame() const;  // the step ends in this frame
    emMoveType TryGetMoveType() const;
    bool MoveBehaviorCheck();
    bool TargertGridChecker(GridIndex grid);
    bool GridDataChecker(GridIndex moveGrid) const;  // whether it is beside the cell where the server has the player
    GridIndex GetGridNearFaceCanWalk(GridIndex grid, EFaceDir eFaceDir, int length);
    float GetBuffMoveRatio();
    /// The cell that the server was told last: from there the next step leads.
    GridIndex announced() const { return bindData->mTheLastGrid.value_or(bindData->grid); }
    void SendMoveMsg(GridIndex grid, emMoveType moveType, EFaceDir eFaceDir, u8 step);
    void update() override;

    FIELD(Link<VyPlayerActor>, actor);
    FIELD(Ref<VyActorBindData>, bindData);
    FIELD(float, m_fMoveTime);  // seconds left of this step
    FIELD(OperateMode, m_CurOperMode);
    FIELD(emMoveType, m_CurMoveType);
    FIELD(std::optional<GridIndex>, m_TheLastGridMove);       // the goal of a route not yet planned
    FIELD(std::optional<GridIndex>, M_TheLastGridMoveCache);  // the last goal; stays after the arrival
    FIELD(bool, moveLocker);
    FIELD(bool, bBreakGridMoveFlag);  // the player is stopping: no new moves until the callbacks have heard of it
    FIELD(int, lockRefCount);
    bool wasPushed = false;  // the player was pushed or put elsewhere, and has announced no step since

private:
    bool isHeldUp(const List<Ref<stARoadPoint>>& path) const;
    void setOut(const List<Ref<stARoadPoint>>& path, emMoveType moveType);
    void waitForWay(GridIndex goal);
    void beginCount();
    void countStep();
    void giveRouteUp();
    void start(const MoveData& step);
    void glide();
    void clear();
    void stand();
    void tellEnd();
    void SetNextTargetPos();
    void OnMoveUpdate(bool bReachNextPos);
    void OnReachNextPos(bool isEnd);
    void OnExecuteCallBack(bool isEnd);
    void keepTime(float seconds);

    std::deque<Ref<MoveData>> m_GridMoveQueue;
    int offsetRatio_ = 0;
    bool bNeedFaceToTarget_ = false;
    Vector3 moveEndTargetCache_;
    Ref<AStarPath> mNARoad_ = make<AStarPath>();
    OnStep onNextFinishCallBack_, onBreakCallBack_;
    int routes_ = 0;  // how many were asked for: an older route's end is told to nobody
    bool isReachedNextTarget_ = false;
    bool walks_ = false;  // since the first step, until the body stands again
    int leastLeft_ = 0;   // steps to the goal, when it was nearest
    int vain_ = 0;        // steps, and looks for a free way, since then
    bool isForceMoveType_ = false;
    float lockedFor_ = 0, breakingFor_ = 0;
};
