// Records that several command groups carry inside their messages.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/record.hpp"
#include "engine/scene/vector.hpp"

namespace msg {

/// Where an item lies.
struct stItemLocation : Record {
    CLASS(stItemLocation, Record);
    FIELD(u8, btLocation);  // emPackageType
    FIELD(u8, btTableID);   // 0 in requests
    FIELD(int, btIndex);    // the cell, or the place on the body
};

/// One extra property of an item.
struct stNonpareil : Record {
    CLASS(stNonpareil, Record);
    FIELD(u8, ntNpFrom);  // what gave it
    FIELD(u8, btNpType);  // which
    FIELD(int, dwNpNum);  // how much
};

/// How a character looks.
struct stSimpleFeature : Record {
    CLASS(stSimpleFeature, Record);
    FIELD(u8, bytesex);  // emSexType
    FIELD(u8, bytejob);  // emJobType
    FIELD(u8, hair);
    FIELD(u32, dwFaceId);
    FIELD(u32, weapon);
    FIELD(u32, dress);
    FIELD(u32, douli);
    FIELD(u32, hudun);
    FIELD(u32, maozi);
    FIELD(u32, shizhuang);  // a costume instead of the dress; 0: none
    FIELD(u32, beishi);     // an ornament on the back

    emSexType sex() const;
    void setSex(emSexType value);
    emJobType job() const;
    void setJob(emJobType value);
    bool IsFashion() const;
};

/// A cell of a map.
struct stCretLocation : Record {
    CLASS(stCretLocation, Record);
    FIELD(u32, mapid);
    FIELD(i16, ncurx);  // column
    FIELD(i16, ncury);  // row, growing downward
    FIELD(i16, ncurz);

    Vector3 vTarget() const;  // the cell's middle in the world
};

struct stFeatureExtension : Record {
    CLASS(stFeatureExtension, Record);
    FIELD(Text<48>, szFamliyName);
    FIELD(Array<u8[200]>, szEx);
};

/// A learned skill.
struct stMagicData : Record {
    CLASS(stMagicData, Record);
    FIELD(u32, id);  // 1000 is the common attack
    FIELD(u32, level);
    FIELD(u32, exp);
    FIELD(u8, locked);
    FIELD(u8, lockchange);
    FIELD(u8, continuscast);
    FIELD(u8, continuscastchange);
    FIELD(u8, isnew);
};

struct stSaveBuff : Record {
    CLASS(stSaveBuff, Record);
    FIELD(u32, dwBuffID);
    FIELD(u8, btLevel);
    FIELD(i64, dwCurTime);
    FIELD(i64, dwRemainTime);
    FIELD(Array<u32[1]>, dwSaveData);
};

/// A character of the account.
struct stSelectPlayerInfo : Record {
    CLASS(stSelectPlayerInfo, Record);
    FIELD(Text<48>, szName);
    FIELD(int, nlevel);
    FIELD(u32, dwmapid);
    FIELD(u16, wCloneMapId);
    FIELD(u16, wHomeMapId);
    FIELD(u8, btCountryID);
    FIELD(u8, btgmlvl);
    FIELD(Ref<stSimpleFeature>, siFeature) = make<stSimpleFeature>();
    FIELD(i64, i64UserOnlyId);  // the character's id, everywhere and for ever
    FIELD(u8, btisdel);
    FIELD(u32, posdeltime);
    FIELD(u32, lastlogintime);
    FIELD(u32, remaindeltime);
    FIELD(u32, dwPlayerCreateTimeClient);
    FIELD(Array<u8[4]>, dwlastloginip);
};

/// An item with everything about it.
struct stItem : Record {
    CLASS(stItem, Record);
    FIELD(i64, i64ItemID);  // this one item
    FIELD(u32, dwBaseID);   // its row in the item table
    FIELD(Ref<stItemLocation>, Location);
    FIELD(u32, dwLevel);
    FIELD(int, nValue);
    FIELD(int, nMaxValue);
    FIELD(u8, boIdent);
    FIELD(int, nDura);
    FIELD(int, nMaxDura);
    FIELD(u32, dwCount);    // in the stack
    FIELD(u32, dwBinding);  // 1: bound
    FIELD(u8, btBornFrom);
    FIELD(u32, dwMakerOnlyId);
    FIELD(Text<144>, szMaker);
    FIELD(Text<144>, KillerFrom);
    FIELD(u32, dwEffId);
    FIELD(u8, btQuality);
    FIELD(u8, btStrengCount);  // this and btStrengCount2 are the levels that the item was forged to
    FIELD(Array<u32[8]>, dwLuaData);
    FIELD(u32, dwExpireTime);
    FIELD(int, nPreventDropCount);
    FIELD(u8, btStrengCount2);
    FIELD(Array<int[4]>, baoshi);
    FIELD(int, MaxUsenum);
    FIELD(int, NowmUsenum);
    FIELD(int, Lingqi);
    FIELD(Array<u8[223]>, ExtensionProperty);
    FIELD(u8, btNpPropertyCount);  // how many entries of stNpProperty count
    FIELD(Array<Ref<stNonpareil>[40]>, stNpProperty);
};

/// How anything that lives on the map looks, and whose it is.
struct stCretFeature : Record {
    CLASS(stCretFeature, Record);
    FIELD(u8, btCretType);  // emMapObjType
    FIELD(u8, queststate);
    FIELD(u32, namecolorstate);  // RGB
    FIELD(u32, dwpkSword);
    FIELD(u32, crettypeid);  // its row in the table of monsters or NPCs
    FIELD(u32, dwMonsterFeatureId);
    FIELD(u32, dwMonsterAudioId);
    FIELD(u8, btMonsterCamp);
    FIELD(u32, dwGroupId);     // team
    FIELD(u8, btGroupMaster);  // leads it
    FIELD(u32, dwClanId);      // guild
    FIELD(u8, btClanMaster);
    FIELD(Ref<stSimpleFeature>, siFeature);
    FIELD(Array<int[8]>, nTitleId);
    FIELD(u8, btBattleCamp);  // 0: none
    FIELD(u32, dwLightEffect);
    FIELD(u32, n_bo_AllFeature);  // a bit for each buff shown
    FIELD(u8, btColorType);
    FIELD(u8, btGmLv);
    FIELD(u32, dwVip);  // bits, see m_nVipLevel
    FIELD(u8, btIsFriend);
    FIELD(u32, dwMasterTmpID);  // owner of a pet
    FIELD(u32, dwWeaponShineID);
    FIELD(int, nLevel);
    FIELD(int, nAtkSpeed);
    FIELD(u8, boishumanMaster);  // 1: a summoned fighter
    FIELD(u8, zhuansheng);       // rebirths
    FIELD(u8, xiantianzhiti);
    FIELD(u8, xuelongzhiti);
    FIELD(u8, bufftitle);         // footprints
    FIELD(u8, isBaitanStatus);    // 1: keeps a stall
    FIELD(Text<24>, BaitanName);  // the stall's name

    /// From dwVip: the highest of its bits 4 to 18 decides.
    void InitVipLevel();
    int m_nVipLevel();
    int nVipLevel = 0;
    void decoded() override { nVipLevel = 0; }
};

/// What a character can do. DC is attack, MC magic, SC Taoist attack, AC defence, MAC defence against magic.
struct stAbility : Record {
    CLASS(stAbility, Record);
    FIELD(int, nMaxHP);
    FIELD(int, nMaxMP);
    FIELD(int, nMaxDC);
    FIELD(int, nMinDC);
    FIELD(int, nMaxMC);
    FIELD(int, nMinMC);
    FIELD(int, nMaxSC);
    FIELD(int, nMinSC);
    FIELD(int, nMaxAC);
    FIELD(int, nMinAC);
    FIELD(int, nMaxMAC);
    FIELD(int, nMinMAC);
    FIELD(int, nHit);
    FIELD(int, nJuck);
    FIELD(int, nRestoreHp);
    FIELD(int, nRestoreMp);
    FIELD(int, nLucky);
    FIELD(int, nCurse);
    FIELD(int, nAtkSpeed);
    FIELD(int, nAtkVampire);
    FIELD(int, nAtkVamMp);
    FIELD(int, nCrit);
    FIELD(int, nCritResi);
    FIELD(int, nAtkCrit);
    FIELD(int, nToughness);
    FIELD(int, nReduceInjuries);
    FIELD(int, nHpRate);
    FIELD(int, nMpRate);
    FIELD(int, nDcRate);
    FIELD(int, nMcRate);
    FIELD(int, nScRate);
    FIELD(int, nAcRate);
    FIELD(int, nMAcRate);
    FIELD(int, nNeiGong);
    FIELD(int, nRestoreNeiGong);
    FIELD(int, nPetrRate);
    FIELD(int, nReducePetrRate);
    FIELD(int, nBossDamage);
    FIELD(int, nIgnoreDefense);
    FIELD(int, pkshanghai);
    FIELD(int, pkmianshang);
    FIELD(int, shanghaijiacheng);
    FIELD(int, zhengshishanghai);
    FIELD(int, shenshengshanghai);
    FIELD(int, bingdongjilv);
    FIELD(int, bingdongkangxing);
    FIELD(int, guaiwujianshang);
    FIELD(int, xixuanjiacheng);
    FIELD(int, NMagicJuck);
    FIELD(int, AtcReduceInjuries);
    FIELD(int, MagicReduceInjuries);
    FIELD(int, AddSkillshanghai);
    FIELD(int, ReduceSkillshanghai);
    FIELD(int, Fantanshanghai);
    FIELD(int, killmondropjilv);
    FIELD(int, baoshangjiacheng);
    FIELD(int, skill1jiacheng);
    FIELD(int, skill2jiacheng);
    FIELD(int, skill3jiacheng);
    FIELD(int, skill5jiacheng);
    FIELD(int, skill4jiacheng);
    FIELD(int, addmubiaobaolv);

    /// The twelve main values; other entries stay.
    void CopyData(const Dict<emAbilityType, int>& to) const;
};

/// An item as it stands in chat texts: these bytes in Base64.
struct stChatItemMsgStr : Record {
    CLASS(stChatItemMsgStr, Record);
    FIELD(i64, i64ItemID);
    FIELD(u32, dwBaseID);
    FIELD(u32, dwLevel);
    FIELD(int, nValue);
    FIELD(int, nMaxValue);
    FIELD(int, nDura);
    FIELD(int, nMaxDura);
    FIELD(u32, dwCount);
    FIELD(u32, dwEffId);
    FIELD(u8, btQuality);
    FIELD(u8, btStrengCount);
    FIELD(Array<u32[8]>, dwLuaData);
    FIELD(u32, dwExpireTime);
    FIELD(int, MaxUsenum);
    FIELD(int, NowxUsenum);
    FIELD(int, Lingqi);
    FIELD(Text<144>, szMaker);
    FIELD(List<Ref<stNonpareil>>, npsArr);
};

}  // namespace msg
