// The character that the player moves.
#pragma once
#include "client/combat/actor_cast_skill_indicate.hpp"
#include "client/combat/actor_skill_cast_manager.hpp"
#include "client/combat/skill_compnent.hpp"
#include "client/presentation/effects/player_ghost_shadow.hpp"
#include "client/world/actors/animation/actor_state_manager.hpp"
#include "client/world/actors/movement/actor_grid_move_ctrl.hpp"
#include "client/world/actors/movement/player_actor_grid_move_ctrl.hpp"
#include "engine/input/input.hpp"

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

    void Init(const Ref<VyActorDataBase>& actorData) override;
    void InitCom() override;
    void ResetAllComponent() override;
    void OnLoadOKInit(const Ref<SceneObject>& g) override;
    void InitActorDispatcher() override;
    void InitVisible() override;
    void OnRemoveFromMap() override;
    void OnDespawn(bool isDisposeData) override;
    void update() override;

    // ---- Walking ----
    using OnStep = VyPlayerActorGridMoveCtrl::OnStep;
    using OnFailed = VyPlayerActorGridMoveCtrl::OnFailed;
    /// A walk, as C++ code asks for it. It has ended when the player stands again, arrived or not: isWithin() tells.
    struct Walk {
        std::variant<GridIndex, Vector3> to;
        int within = 0;               // the walk may stop so many cells before the goal
        OnStep stepped = {};          // hears false on the way, and true when it has ended
        Callback<void()> ended = {};  // instead of `stepped`: called once, at the end
        OnFailed failed = {};
        bool facesIt = false;   // turns to the goal at its end
        bool evenBusy = false;  // also when the player may not move
        bool orNear = false;    // to the last free cell before the goal
    };
    void walk(const Walk& walk);
    // Ending a walk. The step under way always ends on its cell: the server has the player there already.
    /// The player stops behind that step, and an automatic way ends, too. Until then other walks are refused. The
    /// callbacks of the walk hear its end.
    void stopWalking(const OnStep& stopped = {});
    /// The same, but the callbacks of the walk hear nothing more.
    void stopWalkingSilently(const OnStep& stopped = {});
    /// For what comes at once, such as a skill, which is seen while the step ends. The callbacks hear the end.
    void interruptWalk();
    /// Another walk may follow the step; until it has ended no skill is seen. The callbacks hear nothing more.
    void dropWalk();
    // The same for scripts.
    void MoveToTarget(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishdCallBack = {},
                      bool shouldShowClick = false, const OnFailed& onMoveFailed = {}, bool bNeedFaceToTarget = false,
                      bool boForceMove = false, bool bRevise = false);
    void MoveToTarget(Vector3 v, int offsetRatio, const OnStep& onNextFinishCallBack,
                      const OnFailed& onMoveFailCallBack, bool shouldShowClick, bool boForceMove, bool bRevise);
    void AddPathRoadGridMove(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishCallBack,
                             const OnFailed& onMoveFailed, bool bNeedFaceToTarget, bool boForceeMove, bool bRevise,
                             emMoveType moveType);
    void BreakToTarget(const OnStep& onBreakCallBack, bool boNeedClearCallBack);  // at the next cell
    void ClearMoveData(bool bDeepClearData, bool boNeedClearCallBack);
    void ClearRecordVisitCache();
    void ForceFindPath();
    std::optional<GridIndex> M_TheLastGridMoveCache() const;  // where the last walk leads
    void setM_TheLastGridMoveCache(std::optional<GridIndex> grid);
    void SetMoveLocker(bool bLocker);  // counted: as often locked, as often to be released
    bool IsLock() const;
    bool IsMoveState() const;
    bool IsReachTargetPos() const;
    bool isWithin(int cells, GridIndex of) const;  // whether a walk that has ended got there
    bool ShouShowClickEffect() const;
    void StartCollideLocker();
    void DoTurnTo(EFaceDir face) override;

    // ---- What the player wants ----
    /// Calls `wish` as soon as the step, blow, cast or push under way has ended, and again until it gives true. A newer
    /// wish takes its place.
    void want(const Callback<bool()>& wish);
    void wantToWalk(const Walk& way);  // a fight ends when the player really leaves it
    bool wantsSomething() const;       // fights wait
    void forgetWish();

    // ---- Steering, by stick or held finger ----
    void OnMoveStart();
    void OnMoveStartImmediately();
    void MoveStart();
    void OnMoveUpdate(Vector2 v, emMoveType moveType);
    void OnMoveStop();
    bool IsMoveETCUpdate() const;
    void SetNextTarget(Vector2 dir, emMoveType moveType);
    emMoveType CalcETCJoyStickRadius(Vector2 v);
    /// The nearest direction that isn't blocked; none when only ways back are left.
    std::optional<Vector2> DirAmend(emMoveType moveType, Vector2 dir, float angleDelta, GridIndex& grid);
    void AddETCGridMove(emMoveType moveType, GridIndex gridTarget, bool isOverride);

    // ---- Following somebody ----
    void CheckFollowTarget(u32 targertID, float safeTime, bool isForce, int distance);
    void AttachFollowTarget(const Ref<VyActorBase>& target, bool isForce, int distance, float safeTime);
    void TargetFollowCheck(GridIndex grid);
    void OnFollowToTarget(const Ref<Object>& sender, const Ref<VyEventArgs>& data);
    void ClearFollowTarget();

    // ---- What the server says ----
    void AddMove(const Ref<msg::stCretMoveRet>& move) override;
    void BreakMoveRet(Vector3 target, EFaceDir face) override;
    void WarpToPos(GridIndex grid, EFaceDir face, bool bNeedWarpPos) override;
    void WarpToPos(Vector3 pos, EFaceDir face, bool bNeedWarpPos) override;
    void OnActorMove() override;
    void UpdateGridPos(GridIndex grid) override;
    using VyActorBase::RefreshFeature;
    void RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) override;
    void OnActorDataUpdate(SimpFeatureEventType type) override;
    void OnActorDeadthDo() override;
    void OnAlive() override;
    bool BIsDeadState() const;

    // ---- Fighting ----
    bool BehaviorStateChecker(emBehavior behavior) override;
    bool DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) override;
    bool IsState(emStateType state) const override;
    void OnCastSkill(const Ref<VyEffectCastInfo>& castInfo, bool nPlaySkillEffect, bool isSplitDo) override;
    void OnCastSkill(u32 skillID, bool isMoveSkill, const Ref<VyActorBase>& actor);
    void OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType, const Ref<VyEffectCastInfo>& castInfo);
    bool CustomSkillChecker(u32 skillID) const;
    void CastSkillEffect(const Ref<VyEffectCastInfo>& castInfo);
    void OnRefreshSelect(const Ref<VyActorBase>& actor);
    void OnRefreshAttackActor(u32 tempID);
    void OnSelected(bool selected) override;
    void SetArrowOrNot(bool arrow) override;

    // ---- Aiming, for scripts ----
    void ShowSkillIndicate(int nRange);
    void HiddenSkillIndicate();
    GridIndex ShowMagicHuoQiang(float fAppendRatio, int nBound_X, int nBound_Y);
    GridIndex UpdateMagicHuoQiangGrid(Vector2 vPos);
    void HiddenMagicHuoQiang();

    // ---- To be seen ----
    void OnConvey();  // shows that the player was sent somewhere
    void ShowPickEffect();
    void DoGhostShadow(bool bStart);
    void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) override;
    std::string GetClouthFeatureRoot() override;
    std::string GetWeaponFeatureRoot() override;
    std::string GetDouliFeatureRoot() override;
    std::string GetClouthFeatureRootDefault() override;
    std::string GetWeaponFeatureRootDefault() override;
    std::string GetDouliFeatureRootDefault() override;
    std::string GetShadowFeatureRoot() override;

    FIELD(Ref<VySkillCompnent>, skillCom);
    FIELD(Ref<VyActorStateManager>, mVyActorStateManager);
    FIELD(Ref<VyActorGridMoveCtrl>, mVyActorGridMoveCtrl);  // pushed and charging
    FIELD(Ref<VyActorSkillCastManager>, mVyActorSkillCastManager);
    FIELD(Ref<VyActorCastSkillIndicate>, skillIndicate);                // may be missing
    FIELD(Ref<VyPlayerActorGridMoveCtrl>, mVyPlayerActorGridMoveCtrl);  // its own steps
    FIELD(Link<VyPlayerGhostShadow>, ghostShadow);                      // may be missing
    FIELD(u32, lastTmepID);                                             // whom the player attacked last; 0: nobody
    FIELD(u32, lastSelectTempID);
    FIELD(bool, bClearMoveDataSpaceMove) = true;  // being sent somewhere ends the walk
    FIELD(bool, shouldShowClickEffect);           // the scripts' own
    FIELD(bool, bIsDeadState);
    FIELD(bool, bIsMoveUpdate);                // steered now
    FIELD(bool, boETCLocker);                  // steering makes no steps
    FIELD(bool, posLocker);                    // was put somewhere just now: its next step waits a moment
    FIELD(bool, isWaitCollide);                // a charge was asked for
    FIELD(bool, isMoveCompensateFlag) = true;  // the next steered step is the first one
    FIELD(Weak<VyActorBase>, followTarget);
    FIELD(bool, isForceFollow);
    FIELD(int, gridOut);  // how far from followTarget the player may stay, in cells

    bool hasRisen = false;  // since it died

private:
    void hearKey(InputEvent& event);
    void steer(bool begins);
    bool usesSimpleModel();

    void startLater(float seconds);
    bool isStarting() const;
    bool mayStep();
    void forgetGoal();
    void tryWish();

    Ref<Routine> start_;  // of steering
    Callback<bool()> wish_;
    float pinnedFor_ = 0;
    GridIndex pinnedTo_;
    static inline Weak<VyPlayerActor> instance_;
};
