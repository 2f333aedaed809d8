// The character that the player moves.
#pragma once
#include "client/world/actors/actor_base.hpp"

ENUM(MoveFailType, int, emNone, emMoveStateCanNot, emMoveTargetCanNot, emMoveLockCanNot)

class VyPlayerActor : public VyActorBase {
    CLASS(VyPlayerActor, VyActorBase);

public:
    static Ref<VyPlayerActor> Instance();  // none outside the world
    emMapObjType actorType() const override;
    Ref<VyPlayerActorData> getActorDataForLua() const;

    // ---- Walking ----
    using OnStep = Callback<void(bool)>;  // true: there
    using OnFailed = Callback<void(MoveFailType)>;
    void MoveToTarget(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishdCallBack = {},
                      bool shouldShowClick = false, const OnFailed& onMoveFailed = {}, bool bNeedFaceToTarget = false,
                      bool boForceMove = false, bool bRevise = false);
    void BreakToTarget(const OnStep& onBreakCallBack, bool boNeedClearCallBack);  // at the next cell
    void ClearMoveData(bool bDeepClearData, bool boNeedClearCallBack);
    void ClearRecordVisitCache();
    void ForceFindPath();
    void SetMoveLocker(bool bLocker);  // counted
    bool IsLock() const;
    bool IsMoveState() const;
    void OnConvey();  // shows that the player was sent somewhere

    // ---- Fighting ----
    using VyActorBase::OnCastSkill;
    void OnCastSkill(u32 skillID, bool isMoveSkill, const Ref<VyActorBase>& actor);
    void OnRefreshAttackActor(u32 id);

    void UpdateGoldData();

    FIELD(u32, lastTmepID);                       // whom the player attacked last; 0: nobody
    FIELD(bool, bClearMoveDataSpaceMove) = true;  // being sent somewhere ends the walk
    FIELD(bool, bIsDeadState);
    FIELD(std::optional<GridIndex>, M_TheLastGridMoveCache);  // where the last walk leads

private:
    static inline Weak<VyPlayerActor> instance_;
};
