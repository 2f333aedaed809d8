// Everybody on the map: the player, others, monsters, NPCs, pets.
#pragma once
#include "client/data/player/simp_feature_data.hpp"
#include "client/foundation/event_dispatcher.hpp"
#include "client/world/actors/actor_bind_data.hpp"
#include "client/world/actors/actor_data.hpp"

class SkillBaseData;
class VyEffectCastInfo;
namespace msg {
struct stCretMoveRet;
}

// clang-format off
/// What an actor is doing; the texts name the classes of its states.
ENUM(emStateType, int,
    emIdle       TEXT("VyActorIdleState"),
    emMove       TEXT("VyActorMoveState"),
    emAttack     TEXT("VyActorAttackState"),
    emBeaten     TEXT("VyActorBeatenState"),
    emDeath      TEXT("VyActorDeadthState"),
    emDash       TEXT("VyActorDashState"),
    emDashKeep   TEXT("VyActorDashKeepState"),
    emAttackKeep TEXT("VyActorAttackKeepState"),
    emSkill,
    emMaxNum)

/// What an actor is asked to do.
ENUM(emBehavior, int,
    emNone,
    emIdle    TEXT("Idle"),
    emMove    TEXT("Move"),
    emAttack  TEXT("Attack"),
    emDeadth  TEXT("Deadth"),
    emBeaten  TEXT("Beaten"))
// clang-format on

/// The root of actors.
class VyVisualBaseCom : public VyEventDispatcherFrameBehaviour {
    CLASS(VyVisualBaseCom, VyEventDispatcherFrameBehaviour);

public:
    virtual emMapObjType actorType() const = 0;
    virtual void ResetAllComponent() = 0;
};

class VyActorBase : public VyVisualBaseCom {
    CLASS(VyActorBase, VyVisualBaseCom);

public:
    void ResetAllComponent() override;
    virtual void Init(const Ref<VyActorDataBase>& actorData);
    bool IsDie() const;

    // ---- What the server says ----
    virtual void AddMove(const Ref<msg::stCretMoveRet>& move);
    virtual void BreakMoveRet(Vector3 target, EFaceDir face);  // no: here you are
    virtual void RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature);
    virtual void RefreshNewFeature(const Ref<msg::stFeatureExtension>& feature, bool boInitFeature);
    virtual void OnAlive();
    virtual void OnActorDeadthDo();
    virtual void OnCastSkill(const Ref<VyEffectCastInfo>& castInfo, bool nPlaySkillEffect, bool isSplitDo);
    virtual void OnActorDataUpdate(SimpFeatureEventType type);  // this has changed

    // ---- What others ask of it ----
    virtual void ProcessClickDispatcher();  // as if the player had tapped on it
    virtual bool IsState(emStateType state) const;
    virtual bool BehaviorStateChecker(emBehavior behavior);
    virtual bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle);
    virtual void WarpToPos(GridIndex grid, EFaceDir face, bool bNeedWarpPos);
    virtual void WarpToPos(Vector3 pos, EFaceDir face, bool bNeedWarpPos);
    virtual void OnSelected(bool selected);
    virtual void OnAttackedOrNot(bool attacked);
    virtual bool Visible() const;
    virtual void setVisible(bool visible);
    void SetHUDVisible(bool visible);

    FIELD(Ref<VyActorBindData>, actorBindData);
    FIELD(Ref<VyActorDataBase>, data);
    FIELD(bool, m_bIsVisible);
    FIELD(bool, isDespawn);  // back in the pool
};
