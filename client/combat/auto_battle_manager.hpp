// Fights by itself when the player wants it to, and goes after whom the player tapped.
#pragma once
#include "client/combat/auto_battle_base.hpp"
#include "client/foundation/singleton.hpp"
#include "client/foundation/timer.hpp"

class VyPlayerSettingData;
class VySkillInfoData;

class VyAutoBattleManager : public Singleton<VyAutoBattleManager> {
    CLASS(VyAutoBattleManager, Singleton<VyAutoBattleManager>);

public:
    void Init(bool bDeepLoadScene);
    void ClearData(bool bDeepLoadScene);
    void update() override;

    // ---- On and off ----
    bool IsAutoBattleState() const;  // false during a mere chase
    void SetAutoBattleState(bool value, bool boShowXFX);
    void SetAutoBattleState(emAutoBattleType autoBattleType);
    void Clear(bool boShowUIState, bool boShowXFX);
    void ClearAndDisposeTarget();
    void SetAttackTarget(u32 skillID, const Ref<VyActorBase>& actor, emMapObjType actorType, bool bForceTarget,
                         bool bSwitchNewActor);
    Ref<VyAutoBattleBase> GetAutoBattle();  // a new one
    Ref<VyAutoBattleBase> GetAutoBattleInfo(emAutoBattleType type);

    // ---- What happens in the world ----
    void OnActorDispatched(const Ref<VyActorBase>& actor);  // the player tapped on it
    void ActorMissDo(const Ref<VyActorBase>& actor);        // it has left
    void SetColletState(bool value);
    void OnPlayerIsReady();
    void ForceToPick();                                                         // something new lies on the ground
    void AutoChecker(const Ref<Object>& sender, const Ref<VyEventArgs>& args);  // keeps the magic shield up
    void OnSkillReady(u32 skillID);                                             // does nothing: there to be patched

    // ---- Where monsters are: the server knows ----
    void AttackMonsterOnMoveToTarget(u32 mapid, int gridX, int gridY);
    void AttackMonsterOnMoveToTarget(u32 mapid, GridIndex grid);

    bool Checker();  // one frame in four
    void ReadyToRun();
    bool IsHaveAttackTarget();
    bool IsValidTarget();  // anybody to attack around the player
    Ref<VyActorBase> ActorFilter(const VyGridActorStore::Actors& actors);

    FIELD(Ref<VyAutoBattleBase>, m_AutoBattle);
    FIELD(bool, playerIsReady);
    FIELD(Ref<Timer>, m_Timer) = make<Timer>(1000, Timer::endless);
    FIELD(int, m_NFrequentCheckTime) = 3;
    FIELD(int, counter);
    FIELD(i64, lastDropItemItemID);
    FIELD(Ref<VyPlayerSettingData>, m_PlayerSettingData);
    FIELD(bool, isColletState);      // gathers: nobody is attacked
    FIELD(bool, isAutoNavState);     // on the way to where the server said
    FIELD(bool, isForcetoPickLock);  // has begun anew for a drop just now
    FIELD(bool, sendMsgFlag) = true;
    FIELD(int, sendMsgNum);  // questions without an answer
    FIELD(Ref<VySkillInfoData>, skillData);

private:
    bool lacksTarget();
    void askForMonsters(const std::string& text);
    void walkTo(GridIndex grid);
    bool needsShield();
};
