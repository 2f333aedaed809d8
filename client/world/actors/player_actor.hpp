// The character that the player moves.
#pragma once
#include "client/combat/skill_compnent.hpp"
#include "client/world/actors/actor_grid_move_ctrl.hpp"
#include "client/world/actors/actor_state_manager.hpp"
#include "client/world/actors/player_actor_grid_move_ctrl.hpp"

// There is one current player, reached through Instance() and not through the dictionary that
// holds the other actors: the manager's GetActorBase compares the id with the player's own and
// answers with Instance(). ClearActor likewise ends the player separately, and only when asked to,
// so that it can outlive the crowd around it.
class VyPlayerActor : public VyActorBase {
    CLASS(VyPlayerActor, VyActorBase);

public:
    static Ref<VyPlayerActor> Instance();  // none outside the world
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    Ref<VyPlayerActorData> getActorDataForLua() const;
    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
    void ClearData();
    void UpdateGoldData();

    // ---- Walking ----
    using OnStep = VyPlayerActorGridMoveCtrl::OnStep;
    using OnFailed = VyPlayerActorGridMoveCtrl::OnFailed;
    // Only the target and offsetRatio must be given. OnStep receives true on arrival, and OnFailed
    // receives the MoveFailType.
    void MoveToTarget(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishdCallBack = {},
                      bool shouldShowClick = false, const OnFailed& onMoveFailed = {}, bool bNeedFaceToTarget = false,
                      bool boForceMove = false, bool bRevise = false);
    // Has no default values, so a call names all seven arguments. The failure callback comes
    // before shouldShowClick here, the other way round from the grid form, and there is no
    // bNeedFaceToTarget.
    void MoveToTarget(Vector3 v, int offsetRatio, const OnStep& onNextFinishCallBack,
                      const OnFailed& onMoveFailCallBack, bool shouldShowClick, bool boForceMove, bool bRevise);
    void BreakToTarget(const OnStep& onBreakCallBack, bool boNeedClearCallBack);  // at the next cell
    void ClearMoveData(bool bDeepClearData, bool boNeedClearCallBack);
    void ClearRecordVisitCache();
    void ForceFindPath();
    // Empty when there is no such cell.
    std::optional<GridIndex> M_TheLastGridMoveCache() const;  // where the last walk leads
    void setM_TheLastGridMoveCache(std::optional<GridIndex> grid);
    void SetMoveLocker(bool bLocker);  // counted
    bool IsLock() const;
    bool IsMoveState() const;
    bool IsReachTargetPos() const;
    void StartCollideLocker();

    // ---- Steering, by stick or held finger ----
    void OnMoveStart();
    void OnMoveStartImmediately();
    void OnMoveUpdate(Vector2 v, emMoveType moveType);
    void OnMoveStop();
    bool IsMoveETCUpdate() const;

    // ---- Fighting ----
    using VyActorBase::OnCastSkill;
    // Declaring this name would hide the base's OnCastSkill overloads from callers; the
    // using-declaration above keeps them visible.
    void OnCastSkill(u32 skillID, bool isMoveSkill, const Ref<VyActorBase>& actor);
    void CastSkillEffect(const Ref<VyEffectCastInfo>& castInfo);
    void OnRefreshSelect(const Ref<VyActorBase>& actor);
    void OnRefreshAttackActor(u32 tempID);

    // ---- To be seen ----
    void OnConvey();  // shows that the player was sent somewhere
    void ShowPickEffect();
    void DoGhostShadow(bool bStart);

    FIELD(Ref<VySkillCompnent>, skillCom);
    FIELD(Ref<VyActorStateManager>, mVyActorStateManager);
    FIELD(Ref<VyActorGridMoveCtrl>, mVyActorGridMoveCtrl);              // pushed and charging
    FIELD(Ref<VyPlayerActorGridMoveCtrl>, mVyPlayerActorGridMoveCtrl);  // its own steps
    FIELD(u32, lastTmepID);                                             // whom the player attacked last; 0: nobody
    FIELD(u32, lastSelectTempID);
    FIELD(bool, bClearMoveDataSpaceMove) = true;  // being sent somewhere ends the walk
    FIELD(bool, bIsDeadState);

private:
    // Weak, so that this static doesn't keep the character alive after its scene object has gone.
    // Being inline, it is one variable for the whole program although it is defined in a header.
    static inline Weak<VyPlayerActor> instance_;
};
