// The skill table: one row for each skill at each level.
#pragma once
#include "engine/core/describe.hpp"

class SkillBaseData : public Object {
    CLASS(SkillBaseData, Object);

public:
    FIELD(u32, nSkillID, "nSkillID");
    FIELD(int, ndeleted, "ndeleted");
    FIELD(std::string, strSkillName, "strSkillName");
    FIELD(int, nLevel, "nLevel");
    FIELD(bool, isAuto, "isAuto");
    FIELD(int, nSkillExp, "nSkillExp");
    FIELD(int, nSkillLvl, "nSkillLvl");
    FIELD(int, nUpLvlID, "nUpLvlID");
    FIELD(int, nUpItemId, "nUpItemId");
    FIELD(int, nUpItemNum, "nUpItemNum");
    FIELD(int, nPublicCD, "nPublicCD");  // which cooldown it shares
    FIELD(int, nJobSkill, "nJobSkill");  // emJobType
    FIELD(int, nInSelf, "nInSelf");
    FIELD(int, nInDie, "nInDie");
    FIELD(int, nAttackNum, "nAttackNum");
    FIELD(int, nAttackEq, "nAttackEq");
    FIELD(int, nHitEq, "nHitEq");
    FIELD(int, nAttackType, "nAttackType");
    FIELD(int, nCostMp, "nCostMp");
    FIELD(int, nCostMpEq, "nCostMpEq");
    FIELD(int, nCdTime, "nCdTime");
    FIELD(int, nTrueCdTime, "nTrueCdTime");  // its own cooldown, in milliseconds
    FIELD(int, nTargetNum, "nTargetNum");
    FIELD(int, nPoint, "nPoint");
    FIELD(int, nAttackRange, "nAttackRange");  // in cells; 0: needs no target
    FIELD(int, nDamageType, "nDamageType");
    FIELD(int, nMagicType, "nMagicType");
    FIELD(int, nPassiveSkill, "nPassiveSkill");
    FIELD(int, nSkillSuccessRate, "nSkillSuccessRate");
    FIELD(int, nSkillTargetType, "nSkillTargetType");
    FIELD(u32, nSelfBuffID, "nSelfBuffID");
    FIELD(int, nBUFFID, "nBUFFID");
    FIELD(int, nMathNumber, "nMathNumber");
    FIELD(int, nMutexSkill, "nMutexSkill");
    FIELD(int, nUseItemID, "nUseItemID");
    FIELD(int, nAutoLock, "nAutoLock");
    FIELD(int, nAutoLockAlter, "nAutoLockAlter");
    FIELD(int, nKeepUse, "nKeepUse");
    FIELD(int, nKeepUseAlter, "nKeepUseAlter");
    FIELD(std::string, strSkillIntroduce, "strSkillIntroduce");
    FIELD(int, nAttackInterval, "nAttackInterval");
    FIELD(int, nCloseSkill, "nCloseSkill");
    FIELD(int, nLogicID, "nLogicID");
    FIELD(int, nCoverTpye, "nCoverTpye");
    FIELD(int, nShake, "nShake");  // the camera shakes
    FIELD(u32, nEffectID, "nEffectID");
    FIELD(int, nActionID, "nActionID");
    FIELD(int, nSoundID, "nSoundID");
    FIELD(int, nLockSkill, "nLockSkill");  // may be chosen as the default skill
    FIELD(int, nHitSkill, "nHitSkill");    // only asks the server; nothing is played
    FIELD(int, nSkillIcon, "nSkillIcon");
    FIELD(u8, nRelyOnServer, "nRelyOnServer");  // the effect waits for the server's reply
    FIELD(int, nDamageDelay, "nDamageDelay");
    FIELD(bool, nForceDir, "nForceDir");
    FIELD(bool, isSplitDo, "isSplitDo");        // splits a normal attack into two steps
    FIELD(bool, istoSelf, "istoSelf");          // may target the caster
    FIELD(bool, isOnlytoSelf, "isOnlytoSelf");  // targets nobody else
    FIELD(std::string, strGetWayDescribe, "strGetWayDescribe");
    FIELD(int, nGetWayID, "nGetWayID");
};
