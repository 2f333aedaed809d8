// A monster.
#pragma once
#include "client/foundation/safe_timer.hpp"
#include "client/world/actors/kinds/server_moved_actor.hpp"

// clang-format off
/// Kinds in the monsters' table, which has more of them.
ENUM(emMonsterType, int,
    _MON_TYPE_CHARGEDART_ = 8,   // a cart that is escorted
    _MON_TYPE_TRAIN_      = 15)  // a target to practise on
// clang-format on

class VyNormalMonsterActor : public ServerMovedActor {
    CLASS(VyNormalMonsterActor, ServerMovedActor);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    void Init(const Ref<VyActorDataBase>& actorData) override;
    void OnRemoveFromMap() override;
    void OnDespawn(bool isDisposeData) override;
    void Loader() override;
    void ReLoad() override;
    // Can run twice for one load, first with the placeholder and then with the body or null, so
    // whatever is added here has to bear repetition.
    void OnLoadOKInit(const Ref<SceneObject>& g) override;
    void OnLoadOKInitCom() override;
    bool LoadHUDCheck() override;
    void InitBiaoCheGuangQuan();  // the ring of the own cart

    bool DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) override;
    bool BehaviorStateChecker(emBehavior behavior) override;
    void OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                     const Ref<VyEffectCastInfo>& info) override;
    void OnCastSkill(const Ref<VyEffectCastInfo>& info, bool playEffect, bool isSplitDo) override;
    void OnCastSkillDo(const Ref<VyEffectCastInfo>& info) override;
    void AddMove(const Ref<msg::stCretMoveRet>& move) override;
    // Leaves the queued moves finished instead of walked; AddMove uses it before a reverse.
    void WarpToServerTarget();
    void OnActorMove() override;
    float MoveSpeedRatio() const override;
    void OnActorDeadthDo() override;
    void update() override;

    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
    // The part of ActorFilter that looks at the monster's own condition and not at the kind asked
    // for.
    bool CheckKillFilter(bool bIsNormalBattle);
    // Only asks and changes nothing; a caller that plays the sound has to start the wait itself.
    bool MonsterAttackAudioCDChecker();
    void StartMonsterAttackAudioCDChecker();

    void OnLayerGroupUpdate() override;
    void SortRenderLayer(GridIndex oldGrid, bool boLossLayer, bool reCalcLayer) override;
    void OnActorDataUpdate(SimpFeatureEventType type) override;
    void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) override;
    void SetArrowOrNot(bool arrow) override;
    void SetHUDVisible(bool visible) override;  // the dead have none
    void SetHitParticelEffect();                // for scripts
    std::string GetClouthFeatureRoot() override;

    // Null until Init has been given monster data.
    FIELD(Ref<VyGameData::MonsterInfo>, monsterInfo);
    // Kept from the latest OnCastSkill, so that a cast put off by walking still knows whether to
    // play its effect.
    FIELD(bool, nPlaySkillEffect);

private:
    // Made when the first wait starts and dropped on removal from the map; null counts as ready.
    Ref<VySafeTimer> m_AttackPlayAudioSafeTimer;
    int m_AttackPlayAudioIdx = 1;  // of its two attack sounds
};
