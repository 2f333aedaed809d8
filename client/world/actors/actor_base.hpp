// Everybody on the map: the player, others, monsters, NPCs, pets.
#pragma once
#include "client/combat/actor_buff_ctrl.hpp"
#include "client/content/pools/pool_template_register.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/foundation/event_dispatcher.hpp"
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "client/presentation/materials/character_sm_ctrl_base.hpp"
#include "client/world/actors/actor_data.hpp"
#include "client/world/actors/actor_enums.hpp"
#include "client/world/actors/animation/actor_animation_curve_com.hpp"
#include "client/world/actors/animation/actor_avatar_part.hpp"
#include "client/world/actors/animation/actor_layer_subscribe.hpp"
#include "client/world/actors/behaviors/actor_behavior_ctrl.hpp"
#include "client/world/actors/movement/actor_bind_data.hpp"
#include "client/world/actors/movement/actor_trm_bind_data.hpp"
#include "client/world/input/click_actor_dispatcher.hpp"

class SkillBaseData;
class VyEffectCastInfo;
namespace msg {
struct stCretMoveRet;
}

/// The root of actors.
class VyVisualBaseCom : public VyEventDispatcherFrameBehaviour {
    CLASS(VyVisualBaseCom, VyEventDispatcherFrameBehaviour);

public:
    // Shared code compares this with CRET_PLAYER and CRET_NPC to choose their special cases, and
    // broadcasts carry it along.
    virtual emMapObjType actorType() const = 0;
    // Handed to the body's part in ReLoad and used in OnDespawn to choose the pool, so it has to
    // stay the same for the whole life of an actor.
    virtual EmMapLoadObjType loadType() const = 0;
    virtual void InitCom() = 0;
    virtual void ResetAllComponent() = 0;
    virtual void OnRemoveFromMap() = 0;
    virtual bool DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) = 0;
    virtual bool CheckBehavior(emBehavior behavior, const Ref<BehaviorParams>& args) = 0;

    /// The object's own component, added when it has none.
    template<class T> Ref<T> GetOrAddCom() {
        const auto there = object()->get<T>();
        return there ? there : object()->add<T>();
    }
};

// Holds the life cycle, marks and looks that the kinds of actor share. It stays abstract: a kind
// must supply actorType, loadType and ActorFilter. An override of a life cycle step has to keep
// the order in which these steps call each other, since later ones use what earlier ones have set.
class VyActorBase : public VyVisualBaseCom {
    CLASS(VyActorBase, VyVisualBaseCom);

public:
    // ---- Its life: Init, the body's loading, OnDespawn ----
    virtual void Init(const Ref<VyActorDataBase>& actorData);
    void InitCom() override;
    void ResetAllComponent() override;
    virtual void Loader();
    virtual void UnLoader();
    virtual void ReLoad();
    virtual void OnLoadOKInit(const Ref<SceneObject>& g);  // g: the body, or none
    virtual void OnLoadOKInitCom();
    virtual void InitActorState();
    virtual void InitActorDispatcher();
    virtual void InitVisible();
    void OnRemoveFromMap() override;
    virtual void OnDespawn(bool isDisposeData);

    // ---- What it does ----
    bool DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) override;
    bool CheckBehavior(emBehavior behavior, const Ref<BehaviorParams>& args) override;
    virtual bool BehaviorStateChecker(emBehavior behavior);
    // False for each state unless a kind of actor overrides it.
    virtual bool IsState(emStateType state) const;
    virtual void DoTurnTo(EFaceDir face);
    virtual void ProcessClickDispatcher();  // as if the player had tapped on it
    virtual void OnCastSkill(const Ref<VyEffectCastInfo>& castInfo, bool nPlaySkillEffect, bool isSplitDo);
    virtual void SetEffectOnHit(bool isShakeDo, bool isPlayHitEffect);
    virtual bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) = 0;

    // ---- What the server says ----
    virtual void AddMove(const Ref<msg::stCretMoveRet>& move);
    virtual void BreakMoveRet(Vector3 target, EFaceDir face);  // the server refuses a step: the actor is here
    virtual void RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature);
    virtual void RefreshFeature();
    void RefreshFeature(emMapObjType objType);
    virtual void RefreshNewFeature(const Ref<msg::stFeatureExtension>& feature, bool boInitFeature);
    virtual void OnAlive();
    virtual void OnActorDeadthDo();
    virtual void OnActorDataUpdate(SimpFeatureEventType type);  // `type` says what has changed

    // ---- Where it is ----
    virtual void WarpToPos(GridIndex grid, EFaceDir face, bool bNeedWarpPos);
    // With bNeedWarpPos false the actor keeps its position, but its facing is set and its cell is
    // still worked out again.
    virtual void WarpToPos(Vector3 pos, EFaceDir face, bool bNeedWarpPos);
    virtual void OnActorMove();
    virtual void UpdateGridPos(GridIndex grid);
    void SetGridServer(int ncurX, int ncurY);
    Vector3 PosIgnorZ();
    bool InSafeZone();
    virtual float MoveSpeedRatio() const;

    // ---- How it looks ----
    virtual bool Visible() const;
    virtual void setVisible(bool visible);
    virtual void OnLayerGroupUpdate();
    virtual void SortRenderLayer(GridIndex oldGrid, bool boLossLayer, bool reCalcLayer);
    virtual void ShowShadowOrNot();
    // Decides whether the shadow shows in ShowShadowOrNot. The base answers false.
    virtual bool IsRangeIn();
    virtual void OnSkill1002StorageUpdate(bool b);
    void SetActorTransColor();
    void SetActorTransColor(GridIndex grid);
    void ShowColor(bool isTrans);
    void SetMaterialLightColor(bool value);
    void RefreshBodyEffect();
    void RefreshBeiShiEffect();
    void RefreshBeiShiToward(EFaceDir face);
    void ReFindShader();
    virtual void SetShadowOrNot(bool value);

    // ---- Marks and display above it ----
    virtual bool LoadHUDCheck();
    virtual void LoadHUD();
    void UnLoadHUD();
    virtual void SetHUDVisible(bool visible);
    void SetHudHpVisible(bool visible);
    void SetDispatcherIsActive(bool active);
    virtual void SetArrowOrNot(bool arrow);
    virtual void OnSelected(bool selected);
    virtual void OnAttackedOrNot(bool attacked);
    void UpdateMinMap(emMinMapType type, emMapObjType actType, const Ref<VyActorDataBase>& info);
    virtual void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3);

    // ---- The ids of what it wears; empty: nothing is drawn ----
    virtual std::string GetFeatureID();
    virtual std::string GetClouthFeatureRoot();
    virtual std::string GetWeaponFeatureRoot();
    virtual std::string GetDouliFeatureRoot();
    virtual std::string GetClouthFeatureRootDefault();
    virtual std::string GetDouliFeatureRootDefault();
    virtual std::string GetWeaponFeatureRootDefault();
    virtual std::string GetWingFeatureRootDefault();
    virtual std::string GetShadowFeatureRootDefault();
    virtual std::string GetWingFeatureRoot();
    virtual std::string GetShadowFeatureRoot();

    // ---- What it has ----
    template<class T> Ref<T> GetActorData() const { return data.as<T>(); }
    Ref<VyActorDataBase> actorData() const;
    void setActorData(const Ref<VyActorDataBase>& value);
    Ref<VyActorBindData> ActorBindData() const;
    Ref<VyActorTrmBindData> TrmBindData() const;
    Ref<VyActorBuffCtrl> BuffCtrl() const;
    Ref<VyCharacterSMCtrlBase> smCtrl() const;
    Ref<VyActorAnimationCurveCom> CurveCom() const;
    bool IsDie() const;
    bool Is3DModel() const;
    int Phase() const;
    void Process();
    void ClearPhase();

    // Sits on the actor's own object, like actorBindData and actorDispathcer, and so outlives a
    // change of body.
    FIELD(Ref<VyActorBehaviorCtrl>, mVyActorBehaviorCtrl);
    // Keeps the facing, the layer base and two cells: grid is where the actor stands here,
    // gridServer is where the server has it. For the player gridServer simply follows grid; for
    // others it comes from SetGridServer.
    FIELD(Ref<VyActorBindData>, actorBindData);
    FIELD(Ref<VyActorTrmBindData>, trmBindData);  // of the loaded body
    // Null until the loader answers. UnLoadHUD hands it back, so the field shouldn't be cleared in
    // any other way.
    FIELD(Ref<VyHUDCtrlBase>, mHUDCtrl);
    // Null after a despawn that disposes of it, which is why so many methods check it first.
    FIELD(Ref<VyActorDataBase>, data);
    // Collected anew whenever a body arrives; SortRenderLayer tells each of them the facing and
    // the layer base.
    FIELD(List<Ref<VyActorLayerSubscribe>>, mVyActorLayerSubscribeArray);
    // Found on or added to the body. It needs OnDestroy before the reference is dropped, or the
    // effects of its states would stay on a body that moves on to another actor.
    FIELD(Ref<VyActorBuffCtrl>, buffCtrl);
    FIELD(Ref<VyClickActorDispatcher>, actorDispathcer);
    // Null when the actor's own object is its body. Otherwise it needs Despawn before it is let
    // go, which giveBodyBack takes care of.
    FIELD(Ref<VyActorAvatarPart>, part);
    // Controls the body's alpha, shadow, hit colour and visibility. Null when the body has no such
    // component, and the methods for looks then skip their work.
    FIELD(Ref<VyCharacterSMCtrlBase>, mSMCtrl);
    FIELD(Ref<VyActorAnimationCurveCom>, curveCom);
    FIELD(Weak<SceneObject>, root);  // the body; the actor's own object when it has no other
    // Set when OnLoadOKInit runs, even with no body, and cleared in OnDespawn. ReLoad leaves it
    // alone, so it can be true while a new body is still on its way.
    FIELD(bool, isLoadOKInit);
    // What setVisible was last told, kept so that a display which arrives later can follow it.
    FIELD(bool, m_bIsVisible);
    FIELD(bool, isDespawn);  // back in the pool
    FIELD(bool, isArrowState);
    // Limits the health broadcast to Lua to the actor that is selected.
    FIELD(bool, isSelected);
    FIELD(int, phase);                              // 0 or 1: which half of a split attack is next
    static inline bool isSkill1002Storage = false;  // everybody but the player is half transparent

protected:
    void giveBodyBack();

private:
    // Calling this twice with true would subscribe the actor again, so InitCom calls it with false
    // first.
    void listen(bool begins);
};
