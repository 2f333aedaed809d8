// Command group 2, first half: maps, whoever is on them, movement, fights, skills and things on the ground.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/map/face_dir.hpp"

namespace msg {

struct stAttackTarget : Record {
    CLASS(stAttackTarget, Record);
    FIELD(u32, dwtmpid);
    FIELD(i16, xDes);  // cell
    FIELD(i16, yDes);
};

/// One target that was hit.
struct stCretAttackHurt : Record {
    CLASS(stCretAttackHurt, Record);
    FIELD(u32, dwtmpid);
    FIELD(u8, damageType);
    FIELD(int, hurtValue);

    /// Splits hurtValue into the two numbers that are shown.
    void SetDamage();
    List<int> damageValue() const;
    void decoded() override { shown_[0] = shown_[1] = 0; }

private:
    int shown_[2] = {};
};

struct stShortCuts : Record {
    CLASS(stShortCuts, Record);
    FIELD(i64, id);  // skill or item
    FIELD(int, type);
    FIELD(u8, btShortCuts);
    FIELD(u8, btRow);
    FIELD(u8, col);
    FIELD(u8, btPlan);
};

struct stTmpItemInfo : Record {
    CLASS(stTmpItemInfo, Record);
    FIELD(u32, dwBaseId);
    FIELD(u32, dwCount);
    FIELD(u32, dwTmpTime);
};

/// The own player enters a map; answered with stClientIsReady once that is loaded.
struct stMainPlayerChangeMap : Record {
    MESSAGE(stMainPlayerChangeMap, 0x0102);  // received
    FIELD(Ref<stCretLocation>, loc);
    FIELD(u32, dwTmpId);  // the own player's from now on
    FIELD(u32, dwMapFileID);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szMapFileName);
    FIELD(u8, dir);
    FIELD(u8, light);
    FIELD(u8, country);
    FIELD(u8, factionid);
    FIELD(int, minimapidx);
    FIELD(Text<48>, szMapName);
    FIELD(u8, mapsublineid);
    FIELD(u8, bFuBen);
    FIELD(u8, bSucc);
};

/// Somebody comes into view.
struct stMapCreateCret : Record {
    MESSAGE(stMapCreateCret, 0x0202);  // received
    FIELD(Ref<stCretLocation>, location);
    FIELD(u32, dwTmpId);
    FIELD(Text<48>, szMasterName);  // owner
    FIELD(Text<48>, szShowName);
    FIELD(u8, lifestate);
    FIELD(u32, dwLevel);
    FIELD(int, nNowHp);
    FIELD(int, nMaxHp);
    FIELD(int, nNowMp);
    FIELD(int, nMaxMp);
    FIELD(int, nNeigongmax);
    FIELD(int, nneigongnum);  // what is missing of nNeigongmax
    FIELD(u8, btDir);
    FIELD(Ref<stCretFeature>, feature);
    FIELD(u8, bCreate);

    /// What there is now.
    int nNeigongnum() const;
};

/// Somebody leaves the view.
struct stMapRemoveCret : Record {
    MESSAGE(stMapRemoveCret, 0x0302);  // received
    FIELD(u32, dwTmpId);
    FIELD(u8, removetype);
    FIELD(u8, btCretType);
};

struct stCretFeatureEx : Record {
    MESSAGE(stCretFeatureEx, 0x0402);  // received
    FIELD(u32, dwTmpId);
    FIELD(List<Ref<stTmpItemInfo>>, FeatureExArr);
};

struct stClientIsReady : Record {
    MESSAGE(stClientIsReady, 0x0902);  // sent
};

/// The player moves on to another game server.
struct stChangeGameSvrCmd : Record {
    MESSAGE(stChangeGameSvrCmd, 0x0A02);  // received
    FIELD(Array<u8[4]>, ip);
    FIELD(u16, port);
    FIELD(u32, mapid);
    FIELD(u32, gamesvr_id_type);
    FIELD(u8, changesvr_type);  // 1: of another map
    FIELD(u8, btmapsubline);
    FIELD(u32, dwTrueZoneid);
    FIELD(Text<260>, szGateIp);  // its address
    FIELD(Text<48>, szAccount);
    FIELD(Text<48>, szName);
};

/// Who may loot a boss.
struct stBossOwner : Record {
    MESSAGE(stBossOwner, 0x0B02);  // received
    FIELD(u32, dwTmpId);
    FIELD(Text<48>, szOwnerName);
    FIELD(u32, m_dwOwnerShipchangetime);  // ms
};

/// Never received: that id is read as stBossOwner.
struct stSeverIsReady : Record {
    MESSAGE(stSeverIsReady, 0x0B02);  // for scripts
};

/// One step of the own player.
struct stCretMove : Record {
    MESSAGE(stCretMove, 0x1E02);  // sent
    FIELD(u8, dir);
    FIELD(u8, btsetp);  // how many cells
    FIELD(i16, ncurx);
    FIELD(i16, ncury);
    FIELD(i16, ncurz);
    FIELD(u32, ncura);      // checkValue()
    FIELD(u8, btMoveType);  // emMoveType

    /// What the server expects in ncura.
    u32 checkValue() const;
};

/// A step of anybody.
struct stCretMoveRet : Record {
    MESSAGE(stCretMoveRet, 0x1F02);  // received
    FIELD(Ref<stCretLocation>, location);
    FIELD(u32, dwTmpId);
    FIELD(u8, dir);
    FIELD(u8, light);
    FIELD(u8, moveerrorcode);  // not 0: the own player goes back to the location
    FIELD(u8, btmovesetp);
    FIELD(u8, btMoveType);

    emMoveType EmMoveType() const;
    Vector3 target() const;
    EFaceDir eFaceDir() const;
};

struct stCretBeforeSpaceMove : Record {
    MESSAGE(stCretBeforeSpaceMove, 0x2002);  // for scripts
    FIELD(u32, dwTmpId);
    FIELD(u8, spacemovetype);
    FIELD(u8, dir);
    FIELD(i16, ncurx);
    FIELD(i16, ncury);
    FIELD(i16, ncurz);
};

/// A jump to another cell.
struct stCretAfterSpaceMove : Record {
    MESSAGE(stCretAfterSpaceMove, 0x2102);  // received
    FIELD(u32, dwTmpId);
    FIELD(u8, spacemovetype);
    FIELD(u8, dir);
    FIELD(i16, ncurx);
    FIELD(i16, ncury);
    FIELD(i16, ncurz);

    Vector3 target() const;
    EFaceDir eFaceDir() const;
};

struct stCretChangeFeature : Record {
    MESSAGE(stCretChangeFeature, 0x2802);  // received
    FIELD(u32, dwTmpId);
    FIELD(u8, crettype);
    FIELD(Ref<stCretFeature>, feature);
};

struct stCretChangeName : Record {
    MESSAGE(stCretChangeName, 0x2902);  // received
    FIELD(u32, dwTmpId);
    FIELD(Text<48>, szShowName);
    FIELD(Text<48>, szMasterName);
};

/// The own player uses a skill.
struct stCretAttack : Record {
    MESSAGE(stCretAttack, 0x3202);  // sent
    FIELD(u32, dwTmpId);            // who is aimed at
    FIELD(u32, dwMagicID);
    FIELD(u32, dwHitMagicID);  // the skill that is added to the common attack
    FIELD(Ref<stAttackTarget>, stTarget);
};

/// Somebody used a skill.
struct stCretAttackRet : Record {
    MESSAGE(stCretAttackRet, 0x3302);  // received
    FIELD(u32, dwtmpid);
    FIELD(i16, ncurx);
    FIELD(i16, ncury);
    FIELD(i16, ncurz);
    FIELD(u8, btFightCmdType);
    FIELD(u8, btAtomType);
    FIELD(u8, btDirect);
    FIELD(u32, dwMagicid);
    FIELD(u8, btMagicLevel);
    FIELD(u8, btErrorCode);  // AttackRetErrorCode
    FIELD(List<Ref<stCretAttackHurt>>, AttackHurt);

    Vector3 vStartPos() const;
    EFaceDir eFaceDir() const;
};

struct stCreatureChangeHealth : Record {
    MESSAGE(stCreatureChangeHealth, 0x3402);  // received
    FIELD(u32, dwtmpid);
    FIELD(int, nNowHP);
    FIELD(int, nMaxHp);
    FIELD(int, nNowMP);
    FIELD(int, nMaxMp);
    FIELD(EmHealthChangeType, eType);
    FIELD(int, nChangeHP);
    FIELD(int, nChangeMP);
};

struct stCretLevelUp : Record {
    MESSAGE(stCretLevelUp, 0x3802);  // received
    FIELD(u32, objid);
    FIELD(i64, leftexp);  // what it has now
    FIELD(i64, maxexp);   // what the next level takes
    FIELD(u32, level);
    FIELD(u8, btsShow);
};

struct stCreatureExtensionFeature : Record {
    MESSAGE(stCreatureExtensionFeature, 0x3F02);  // received
    FIELD(u32, dwTmpId);
    FIELD(u8, crettype);
    FIELD(Ref<stFeatureExtension>, feature);
};

struct stCretLifestateChange : Record {
    MESSAGE(stCretLifestateChange, 0x4602);  // received
    FIELD(u32, dwTmpId);
    FIELD(u8, change_type);
    FIELD(u8, bytecurLifeState);  // eLifeState
    FIELD(u8, btIsInFight);       // EmHealthChangeType

    eLifeState curLifeState() const;
    EmHealthChangeType eType() const;
};

struct stReCallShowPetCmd : Record {
    MESSAGE(stReCallShowPetCmd, 0x5A02);  // for scripts
    FIELD(u8, reCallType);
    FIELD(i64, i64PetId);
};

struct stCretNeiGongChange : Record {
    MESSAGE(stCretNeiGongChange, 0x8F02);  // received
    FIELD(u32, objid);
    FIELD(int, maxneigong);
    FIELD(int, Nowneigong);  // what is missing of maxneigong

    int nowneigong() const;
};

/// Somebody begins a skill.
struct stCretActionRet : Record {
    MESSAGE(stCretActionRet, 0x9602);  // received
    FIELD(u32, dwTempId);
    FIELD(u32, dwTargetId);
    FIELD(u8, btDir);
    FIELD(int, nX);  // cell
    FIELD(int, nY);
    FIELD(u32, dwMagicId);
    FIELD(u32, dwActionTick);

    EFaceDir eFaceDir{};  // btDir, or towards the target: the handler says
    Vector3 vTargetPos() const;
    void decoded() override { eFaceDir = {}; }
};

/// Somebody was hit.
struct stCretOnStruck : Record {
    MESSAGE(stCretOnStruck, 0x9702);  // received
    FIELD(u32, dwTempId);
    FIELD(u32, dwAcTmpID);  // by whom
    FIELD(int, nAcSumScore);
    FIELD(int, npower);  // damage
    FIELD(int, nDamageType);
    FIELD(int, nHp);
    FIELD(int, nMaxhp);
    FIELD(u8, btFightCmdType);
    FIELD(u8, btAtomType);
    FIELD(u32, dwMagicID);
};

/// Never received: that id is read as stCretOnStruck.
struct stCretStruck : Record {
    MESSAGE(stCretStruck, 0x9702);  // for scripts
    FIELD(u32, dwTempId);
    FIELD(int, npower);
    FIELD(int, nDamageType);
    FIELD(int, nHp);
    FIELD(int, nMaxhp);
    FIELD(u8, btFightCmdType);
    FIELD(u8, btAtomType);
    FIELD(u32, dwMagicID);
    FIELD(u32, dwAttackerId);
    FIELD(u8, btCrtType);
};

struct stCretBuffState : Record {
    MESSAGE(stCretBuffState, 0x9802);  // received
    FIELD(u32, dwMagicID);
    FIELD(u8, btBuffOrAction);  // 1 or 3: there is one, 2: it ended
    FIELD(u32, dwTick);
    FIELD(u8, btLevel);
    FIELD(int, nValue);

    float nBuffStartTime = 0;
};

struct stAddMagicCmd : Record {
    MESSAGE(stAddMagicCmd, 0x9902);  // received
    FIELD(Ref<stMagicData>, magicdata);
};

struct stSetShortCuts : Record {
    MESSAGE(stSetShortCuts, 0x9A02);  // both ways
    FIELD(u8, error_code);
    FIELD(Ref<stShortCuts>, shortcuts);
    FIELD(u8, old_row);  // 255: none
    FIELD(u8, old_col);
};

struct stDelShortCuts : Record {
    MESSAGE(stDelShortCuts, 0x9B02);  // both ways
    FIELD(u8, error_code);
    FIELD(Ref<stShortCuts>, short_cuts);
};

struct stMapItemEventDel : Record {
    MESSAGE(stMapItemEventDel, 0x9D02);  // received
    FIELD(i64, i64Id);
    FIELD(u16, wX);
    FIELD(u16, wY);
};

/// A skill leaves its effect on a cell.
struct stMagicMapEventAdd : Record {
    MESSAGE(stMagicMapEventAdd, 0x9E02);  // received
    FIELD(u32, dwId);                     // effect
    FIELD(u32, dwTmpId);                  // the number of this very effect on the map
    FIELD(u16, wX);
    FIELD(u16, wY);
    FIELD(u32, dwTime);

    Vector3 target() const;
};

struct stMapMagicEventDel : Record {
    MESSAGE(stMapMagicEventDel, 0x9F02);  // received
    FIELD(u32, dwId);
    FIELD(u32, dwTmpId);
    FIELD(u16, wX);
    FIELD(u16, wY);
};

/// Picks an item up.
struct stMapItemEventPick : Record {
    MESSAGE(stMapItemEventPick, 0xA002);  // both ways
    FIELD(u8, btErrorCode);               // emPickType
    FIELD(i64, i64Id);
    FIELD(u16, wX);
    FIELD(u16, wY);
};

struct stSendAllMagicCmd : Record {
    MESSAGE(stSendAllMagicCmd, 0xA302);  // received
    FIELD(List<Ref<stMagicData>>, magic_list);
};

struct stCretSpellChange : Record {
    MESSAGE(stCretSpellChange, 0xA402);  // received
    FIELD(u32, dwTempId);
    FIELD(int, nChangeMp);
    FIELD(int, nMp);
    FIELD(int, nMaxMp);
    FIELD(u8, boShow);
};

/// Cooldowns in ms.
struct stMagicCDTime : Record {
    MESSAGE(stMagicCDTime, 0xA602);  // received
    FIELD(u32, dwMagicId);
    FIELD(u32, dwPublicTick);  // of all skills
    FIELD(u32, dwSelfTick);    // of this one
};

/// Whom the own player fights.
struct stCretPkModel : Record {
    MESSAGE(stCretPkModel, 0xA702);  // both ways
    FIELD(u8, btPkModel);            // emPkModel
};

struct stSkillSetCmd : Record {
    MESSAGE(stSkillSetCmd, 0xA902);  // for scripts
    FIELD(u32, dwMagicId);
    FIELD(bool, boLocked);
    FIELD(bool, boContinuousCasting);
};

struct stCretSafeZoneType : Record {
    MESSAGE(stCretSafeZoneType, 0xAB02);  // received
    FIELD(u32, safeZoneType);
};

struct stCretPetDie : Record {
    MESSAGE(stCretPetDie, 0xAD02);  // received
    FIELD(u8, btDieType);
    FIELD(u32, dwPetBaseId);
};

struct stSkillDeleteCmd : Record {
    MESSAGE(stSkillDeleteCmd, 0xB202);  // received
    FIELD(u32, dwMagicId);
};

struct stSkillLevelUpCmd : Record {
    MESSAGE(stSkillLevelUpCmd, 0xB302);  // for scripts
    FIELD(u32, dwMagicId);
};

/// An item lies on the ground.
struct stMapItemEventAdd : Record {
    MESSAGE(stMapItemEventAdd, 0xB802);  // received
    FIELD(u16, wX);
    FIELD(u16, wY);
    FIELD(i64, i64ItemID);
    FIELD(u32, dwBaseID);
    FIELD(u32, dwCount);
    FIELD(u32, dwEffId);
    FIELD(u8, btQuality);
    FIELD(i64, i64OwnerId);  // 0: anybody may take it
    FIELD(u8, btIntRef);
    FIELD(u8, isLock);  // a player dropped it
    FIELD(Text<48>, dropplayername);

    Vector3 target() const;
};

}  // namespace msg
