// Another player, or a summoned fighter who looks like one.
#pragma once
#include "client/world/actors/kinds/server_moved_actor.hpp"

// Moves come from the server and are played by the grid mover, while blows either strike at once,
// wait for the arrival or are held for ForceAttack(). Looks are worked out as names of resources,
// where an empty one draws nothing. Code that reads the feature has to test data first, since it
// can be missing.
class VyNetworkPlayerActor : public ServerMovedActor {
    CLASS(VyNetworkPlayerActor, ServerMovedActor);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    void InitCom() override;
    void OnLoadOKInitCom() override;
    void OnLoadOKInit(const Ref<SceneObject>& g) override;
    void InitActorDispatcher() override;
    void InitVisible() override;
    // Reports real changes to the network actor creater, so a repeated call with the same value
    // isn't counted twice.
    void setVisible(bool visible) override;
    void OnDespawn(bool isDisposeData) override;

    bool DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) override;
    bool BehaviorStateChecker(emBehavior behavior) override;
    void OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                     const Ref<VyEffectCastInfo>& info) override;
    void OnCastSkill(const Ref<VyEffectCastInfo>& info, bool nPlaySkillEffect, bool isSplitDo) override;
    void ForceAttack();  // casts what has waited for the end of the last blow
    void AddMove(const Ref<msg::stCretMoveRet>& move) override;
    // Finishes all the moves that are still to be walked.
    void WarpToServerTarget();
    void OnActorMove() override;
    void MoveFootGhost(GridIndex grid, EFaceDir face, int baseLayer, int effectID);
    float MoveSpeedRatio() const override;
    void OnActorDeadthDo() override;
    void OnAlive() override;

    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
    bool AttackFilter(bool bIsNormalBattle, u32 skillID);
    bool Skill3003Or3004Check();  // whether the player may heal this one

    using ServerMovedActor::RefreshFeature;
    // A null feature goes to the base only; the events and the booth are left alone.
    void RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) override;
    void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) override;
    bool IsRangeIn() override;
    void SetArrowOrNot(bool arrow) override;
    void OnSelected(bool selected) override;
    void OnAttackedOrNot(bool attacked) override;
    std::string GetClouthFeatureRoot() override;
    std::string GetWeaponFeatureRoot() override;
    std::string GetDouliFeatureRoot() override;
    std::string GetShadowFeatureRoot() override;
    std::string GetClouthFeatureRootDefault() override;
    std::string GetWeaponFeatureRootDefault() override;
    std::string GetDouliFeatureRootDefault() override;

    // When false, the next change of square leaves no footprint. OnActorMove then sets it back to
    // true, as OnDespawn does.
    FIELD(bool, footGhostFlag) = true;

private:
    // Also forgets the blow that waits in onForceAttack_.
    void dropMoves() override;
    bool isFighter() const;
    bool isOthersFighter() const;
    // True as well when the data or the looks are missing, so a false answer means they can be
    // read.
    bool isHiddenBySettings() const;
    bool isMale() const;
    bool canBeHit() const;
    // The blow ForceAttack() will strike, at most one at a time; a later one replaces it. Empty
    // when nothing waits.
    Callback<void()> onForceAttack_;
};
