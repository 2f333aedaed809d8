#include "world.hpp"
#include "engine/core/random.hpp"

namespace msg {

DESCRIBE_ALL(stAttackTarget, stShortCuts, stTmpItemInfo, stMainPlayerChangeMap, stMapRemoveCret, stCretFeatureEx,
             stClientIsReady, stChangeGameSvrCmd, stBossOwner, stSeverIsReady, stCretBeforeSpaceMove,
             stCretAfterSpaceMove, stCretChangeFeature, stCretChangeName, stCretAttack, stCretAttackRet,
             stCreatureChangeHealth, stCretLevelUp, stCreatureExtensionFeature, stReCallShowPetCmd, stCretActionRet,
             stCretOnStruck, stCretStruck, stAddMagicCmd, stSetShortCuts, stDelShortCuts, stMapItemEventDel,
             stMagicMapEventAdd, stMapMagicEventDel, stMapItemEventPick, stSendAllMagicCmd, stCretSpellChange,
             stMagicCDTime, stCretPkModel, stSkillSetCmd, stCretSafeZoneType, stCretPetDie, stSkillDeleteCmd,
             stSkillLevelUpCmd, stMapItemEventAdd)

DESCRIBE(stCretAttackHurt) {
    METHODS(SetDamage);
    READONLY(damageValue, damageValue);
}
void stCretAttackHurt::SetDamage() {
    HOT(SetDamage);
    shown_[0] = (hurtValue >> 1) + (hurtValue >= 20 ? theRandom().below(-2, 2) : 0);
    shown_[1] = hurtValue - shown_[0];
}
List<int> stCretAttackHurt::damageValue() const {
    HOT(damageValue);
    return {shown_[0], shown_[1]};
}

DESCRIBE(stMapCreateCret) { READONLY(nNeigongnum, nNeigongnum); }
int stMapCreateCret::nNeigongnum() const {
    HOT(nNeigongnum);
    return nNeigongmax - nneigongnum;
}
DESCRIBE(stCretNeiGongChange) { READONLY(nowneigong, nowneigong); }
int stCretNeiGongChange::nowneigong() const {
    HOT(nowneigong);
    return maxneigong - Nowneigong;
}

DESCRIBE(stCretMove) { METHODS(checkValue); }
u32 stCretMove::checkValue() const {
    HOT(checkValue);
    return static_cast<u32>(ncurx * dir) << 16;
}
DESCRIBE(stCretMoveRet) { READONLY(EmMoveType, EmMoveType); }
emMoveType stCretMoveRet::EmMoveType() const {
    HOT(EmMoveType);
    return static_cast<emMoveType>(btMoveType);
}

DESCRIBE(stCretLifestateChange) {
    READONLY(curLifeState, curLifeState);
    READONLY(eType, eType);
}
eLifeState stCretLifestateChange::curLifeState() const {
    HOT(curLifeState);
    return static_cast<eLifeState>(bytecurLifeState);
}
EmHealthChangeType stCretLifestateChange::eType() const {
    HOT(eType);
    return static_cast<EmHealthChangeType>(btIsInFight);
}

DESCRIBE(stCretBuffState) { MEMBERS(nBuffStartTime); }

}  // namespace msg
