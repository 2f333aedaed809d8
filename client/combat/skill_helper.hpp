// Cooldowns, and which skill comes next.
#pragma once
#include "client/combat/skill_info_data.hpp"
#include "client/foundation/data_subject_manager.hpp"

class VyActorBase;

class VySkillHelper : public SingletonTemplate<VySkillHelper>, public VyIObserver {
    CLASS(VySkillHelper, SingletonTemplate<VySkillHelper>);

public:
    void InitData();
    void ClearData();
    Ref<VySkillInfoData> Data();

    bool Checker(u32 skillID);                                        // whether it can be cast now
    void SetSkillTimer(u32 skillID, int skillCD, int skillPublicCD);  // milliseconds
    bool CheckeCDByAttackSpeed();
    void SetCDByAttackSpeed();

    u32 HitMagicId();  // what goes with the next normal attack; 0: nothing
    u32 GetNextSkillID(const Ref<VyActorBase>& actor);
    u32 GetDefaultSkill();
    void SetDefaultSkill(u32 skillID);

    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;

    FIELD(u32, m_NextUseSkillID);
    FIELD(u32, defaultSkillID);  // 0: not read yet
    FIELD(bool, IsDragSkill2008);
    FIELD(u32, nextSkill);
    FIELD(bool, IsNextSkill2008);
    FIELD(bool, IsNextSkill3003);
};
