/*
 * Describes the world records and computes the values that are not stored in the form their users
 * need. Cells become positions through the map manager, server directions become local ones, and
 * raw bytes become enums. These accessors work the result out anew on each call, so position
 * lookups need the map manager to be ready. Damage numbers are the exception: SetDamage() stores
 * them and damageValue() only reads them back.
 */
#include "world.hpp"
#include "client/data/config/game_params.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/random.hpp"

namespace msg {

DESCRIBE_ALL(stAttackTarget, stShortCuts, stTmpItemInfo, stMainPlayerChangeMap, stMapRemoveCret, stCretFeatureEx,
             stClientIsReady, stChangeGameSvrCmd, stBossOwner, stSeverIsReady, stCretBeforeSpaceMove,
             stCretChangeFeature, stCretChangeName, stCretAttack, stCreatureChangeHealth, stCretLevelUp,
             stCreatureExtensionFeature, stReCallShowPetCmd, stCretOnStruck, stCretStruck, stAddMagicCmd,
             stSetShortCuts, stDelShortCuts, stMapItemEventDel, stMapMagicEventDel, stMapItemEventPick,
             stSendAllMagicCmd, stCretSpellChange, stMagicCDTime, stCretPkModel, stSkillSetCmd, stCretSafeZoneType,
             stCretPetDie, stSkillDeleteCmd, stSkillLevelUpCmd)

DESCRIBE(stCretAttackHurt) { READONLY(damageValue, damageValue); }
// Halves the damage and, from 20 up, shifts the split by a small random amount. The second part is
// the remainder, so both always add up to hurtValue: 7 gives 3 and 4, and 25 with a shift of -1
// gives 11 and 14. Another call may split the same hit differently.
void stCretAttackHurt::SetDamage() {
    HOT(SetDamage);
    shown_[0] = (hurtValue >> 1) + (hurtValue >= 20 ? theRandom().below(-2, 2) : 0);
    shown_[1] = hurtValue - shown_[0];
}
// Gives two zeros until SetDamage() has run, since decoded() clears both parts.
List<int> stCretAttackHurt::damageValue() const {
    HOT(damageValue);
    return {shown_[0], shown_[1]};
}

DESCRIBE(stMapCreateCret) { READONLY(nNeigongnum, nNeigongnum); }
// Turns the missing amount into the present one: a maximum of 100 with 30 missing gives 70.
int stMapCreateCret::nNeigongnum() const {
    HOT(nNeigongnum);
    return nNeigongmax - nneigongnum;
}
DESCRIBE(stCretNeiGongChange) { READONLY(nowneigong, nowneigong); }
int stCretNeiGongChange::nowneigong() const {
    HOT(nowneigong);
    return maxneigong - Nowneigong;
}

DESCRIBE(stCretMove) {}
// Puts the low 16 bits of the product into the upper half: ncurx 300 and dir 3 give 900, hence
// 0x03840000. The cast comes before the shift so that a negative product is shifted as unsigned.
// ncury plays no part.
u32 stCretMove::checkValue() const {
    HOT(checkValue);
    return static_cast<u32>(ncurx * dir) << 16;
}
DESCRIBE(stCretMoveRet) {
    READONLY(EmMoveType, EmMoveType);
    READONLY(target, target);
    READONLY(eFaceDir, eFaceDir);
}
// Needs location to be set, as the position comes from there and not from cell fields of this
// record.
Vector3 stCretMoveRet::target() const {
    HOT(target);
    return location->vTarget();
}
EFaceDir stCretMoveRet::eFaceDir() const {
    HOT(eFaceDir);
    return VyCommonHander::FaceServerToLocalDir(dir);
}
emMoveType stCretMoveRet::EmMoveType() const {
    HOT(EmMoveType);
    return static_cast<emMoveType>(btMoveType);
}

DESCRIBE(stCretAfterSpaceMove) {
    READONLY(target, target);
    READONLY(eFaceDir, eFaceDir);
}
Vector3 stCretAfterSpaceMove::target() const {
    HOT(target);
    return VyGameMapMgr::Instance()->Grid2Pos(ncurx, ncury, 0);
}
EFaceDir stCretAfterSpaceMove::eFaceDir() const {
    HOT(eFaceDir);
    return VyCommonHander::FaceServerToLocalDir(dir);
}
DESCRIBE(stCretAttackRet) {
    READONLY(vStartPos, vStartPos);
    READONLY(eFaceDir, eFaceDir);
}
Vector3 stCretAttackRet::vStartPos() const {
    HOT(vStartPos);
    return VyGameMapMgr::Instance()->Grid2Pos(ncurx, ncury, 0);
}
EFaceDir stCretAttackRet::eFaceDir() const {
    HOT(eFaceDir);
    return VyCommonHander::FaceServerToLocalDir(btDirect);
}
DESCRIBE(stCretActionRet) {
    READONLY(vTargetPos, vTargetPos);
    // A stored member, not a computed one, because btDir alone does not decide it.
    MEMBERS(eFaceDir);
}
Vector3 stCretActionRet::vTargetPos() const {
    HOT(vTargetPos);
    return VyGameMapMgr::Instance()->Grid2Pos(nX, nY, 0);
}
DESCRIBE(stMagicMapEventAdd) { READONLY(target, target); }
Vector3 stMagicMapEventAdd::target() const {
    HOT(target);
    return VyGameMapMgr::Instance()->Grid2Pos(wX, wY, 0);
}
DESCRIBE(stMapItemEventAdd) { READONLY(target, target); }
// Passes the layer for dropped items where the other lookups here pass 0.
Vector3 stMapItemEventAdd::target() const {
    HOT(target);
    return VyGameMapMgr::Instance()->Grid2Pos(wX, wY, GameParams::n_DropItemBaseLyaer);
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
