// Cooldowns, and which skill comes next.
#pragma once
#include "client/combat/skill_info_data.hpp"
#include "client/combat/skill_timer.hpp"
#include "client/foundation/data_subject_manager.hpp"

class VyActorBase;

class VySkillHelper : public SingletonTemplate<VySkillHelper>, public VyIObserver {
    CLASS(VySkillHelper, SingletonTemplate<VySkillHelper>);

public:
    void construct();
    void InitNormalSkillID();  // does nothing: there to be patched
    void InitData();
    void ClearData();
    Ref<VySkillInfoData> Data();
    List<Ref<SkillBaseData>> GetCurAllSkillData();  // of the player's job

    // ---- Cooldowns, in milliseconds ----
    bool Checker(u32 skillID);  // whether it can be cast now
    void SetSkillTimer(u32 skillID, int skillCD, int skillPublicCD);
    Ref<SkillTimer> GetSkillTiemr(u32 skillID);
    bool CheckeCDByAttackSpeed();
    void SetCDByAttackSpeed();
    void SetMagicCDTime(const Ref<msg::stMagicCDTime>& cmd);
    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;

    // ---- Which skill; 0: none ----
    u32 HitMagicId();  // what goes with the next normal attack
    int BuffLevel(u32 magicID);
    u32 GetNextSkillID(const Ref<VyActorBase>& actor);  // the actor may be absent
    u32 GetDefaultSkill();
    u32 GetDefaultSkillIntel(const Ref<VyActorBase>& actor);
    void SetDefaultSkill(u32 skillID);
    u32 NextUseSkillID() const;  // the scripts' own
    void setNextUseSkillID(u32 skillID);
    int GetAttackGridDis();      // cells to the actor attacked last; -1 when it is in no straight line
    int GetActorNumCanAttack();  // around the player

    static constexpr u32 uKey_Special = 111111111;  // no skill: the time between two attacks
    using Timers = Dict<u32, Ref<SkillTimer>>;
    FIELD(Timers, m_SkillTimerDic);
    FIELD(u32, m_NextUseSkillID);
    FIELD(u32, defaultSkillID);  // 0: not read yet
    FIELD(bool, IsDragSkill2008);
    FIELD(u32, nextSkill);
    FIELD(bool, IsNextSkill2008);
    FIELD(bool, IsNextSkill3003);

private:
    bool isReadyToGo(u32 skillID);
    bool suitsPoisonCloud(const Ref<VyActorBase>& actor);
    u32 nextOfMage(const Ref<VyActorBase>& actor);
    u32 nextOfOthers(const Ref<VyActorBase>& actor);
};
