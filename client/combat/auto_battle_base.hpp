// One run of automatic fighting, or one chase of whom the player tapped: the skill, the target, what to pick up.
#pragma once
#include <set>
#include "client/protocol/messages/game_values.hpp"
#include "client/world/actors/registry/grid_actor_store.hpp"

class SkillBaseData;
class VyMainCityData;
class VyMapDropItemCtrl;

ENUM(emAutoBattleType, int, emNone, emNormal, emTask)

class VyAutoBattleBase : public Object {
    CLASS(VyAutoBattleBase, Object);

public:
    virtual emAutoBattleType m_AutoBattleType() const = 0;
    virtual void Init(u32 skillID, bool bLockTarget, bool bForceTarget, const Ref<VyActorBase>& actor,
                      emMapObjType actorType, bool bSwitchNewActor, bool isKeepAttackState);
    void SetTarget(const Ref<VyActorBase>& value);

    // ---- In each step either Do, when Checker allows it, or ReadyToRun ----
    virtual bool Checker();
    virtual void ReadyToRun();  // chooses the skill and whom or what it is for
    virtual void Do();

    // ---- What to do it to (auto_battle_search.cpp) ----
    virtual bool DoFindActor();
    bool DoFindDropItem();
    Ref<VyActorBase> ActorFilter(const VyGridActorStore::Actors& actors);  // the first one of a cell
    void LossAttackFlag();
    u8 ActorMonsterType(const Ref<VyActorBase>& value);  // 1 a monster, 2 an elite, 3 a boss; 0 nothing of that
    bool IsMonsterSelf(u32 dwTmpID);                     // the player's own boss
    bool IsFullHpMonsterSetting();

    // ---- Whether it can be done. boForceBehavior: the player, too, must be ready for it ----
    bool ActorChecker(bool boForceBehavior);
    bool DropItemChecker(bool boForceBehavior);
    bool AttackBoutChecker();
    bool SkillChecker();  // forgets a skill that isn't ready
    bool NeedTargetOrNot();
    bool IsKeepUse();
    Ref<VyMainCityData> MainCityData();

    FIELD(Ref<SkillBaseData>, skillData);
    FIELD(bool, bLockTarget);        // the player chose it
    FIELD(emMapObjType, actorType);  // CRET_NONE: whoever can be attacked
    FIELD(Weak<VyActorBase>, actor);
    FIELD(bool, bSwitchNewActor);  // another one than the last
    FIELD(std::optional<Vector3>, m_PickPos);
    FIELD(bool, IsNormalAutoBattleMode) = true;  // goes on and on; false: a chase
    FIELD(bool, isKeepAttackState);              // a chase that goes on, too
    FIELD(Weak<VyMapDropItemCtrl>, dropCtrl);

protected:
    bool isGivenUp(const Ref<VyActorBase>& value) const;

private:
    /// How long one and the same thing has been wanted.
    struct Patience {
        bool isOver(const Ref<Object>& now);  // with another thing it begins anew
        void renew() { wanted = nullptr; }
        Weak<Object> wanted;
        double since = 0;
    };

    bool isTarget(const Ref<VyActorBase>& value, emMapObjType type);
    Ref<VyActorBase> lastAttacked();
    Ref<VyActorBase> bestAround(Ref<VyActorBase>& first);
    bool isOutOfReach();
    void chooseSkill();
    void pickUp();
    void forgetDrop();

    bool isSkillChosen_ = false;  // by the player, and not yet done
    Patience withTarget_, withDrop_;
    std::set<u32> givenUp_;  // targets that couldn't be reached; forgotten once nobody else is left
};

class VyNormalAutoBattleBase : public VyAutoBattleBase {
    CLASS(VyNormalAutoBattleBase, VyAutoBattleBase);

public:
    emAutoBattleType m_AutoBattleType() const override;
};
