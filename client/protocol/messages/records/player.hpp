// Command group 2, second half: the own player's values, chat, settings and notices about the account.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

/// Settings of the player. boBlock... hide something.
struct CretClientSettingInfo : Record {
    CLASS(CretClientSettingInfo, Record);
    FIELD(int, nSize);
    FIELD(u8, boAutoWroldspeak);
    FIELD(u8, boAutoGuildspeak);
    FIELD(u8, boAutoTeamspeak);
    FIELD(u8, boAutoNearspeak);
    FIELD(int, nProtect1ItemId);  // used when health falls
    FIELD(u8, nProtect1Value);    // below so many per cent
    FIELD(int, nProtect2ItemId);
    FIELD(u8, nProtect2Value);
    FIELD(u8, boAttID1001);
    FIELD(u8, boAttID1003);
    FIELD(u8, boAttID3001);
    FIELD(u8, boAttID1004);
    FIELD(u8, boAttID1005);
    FIELD(u8, boAttID2004);
    FIELD(u8, boShowPickExp);
    FIELD(u8, boPickExp);
    FIELD(int, boPickExplvl);  // a level
    FIELD(u8, boShowPickItem);
    FIELD(u8, boPickItem);
    FIELD(int, nPickItemLv);
    FIELD(u8, boShowPickYuanBao);
    FIELD(u8, boPickYuanBao);
    FIELD(int, nPickYuanBaoLv);
    FIELD(u8, boShowPickLongBi);
    FIELD(u8, boPickLongBi);
    FIELD(int, nPickLongBiLv);
    FIELD(u8, boShowPickYuanBaoDai);
    FIELD(u8, boPickYuanBaoDai);
    FIELD(int, nPickYuanBaoDaiLv);
    FIELD(u8, boShowPickZhuanShi);
    FIELD(u8, boPickZhuanShi);
    FIELD(int, nPickZhuanShiLv);
    FIELD(u8, boBlock4);  // summoned ones
    FIELD(u8, boBlock3);  // titles
    FIELD(u8, boBlock5);  // monsters
    FIELD(u8, boBlock9);  // costumes
    FIELD(u8, boBlock1);  // other players
    FIELD(u8, boBlock8);  // wings
    FIELD(u8, boBlockSkillEffect);
    FIELD(u8, boBlockMonsterModel);
    FIELD(u8, boBlock2);  // of the guild
    FIELD(u8, boBlock3001Effect);
    FIELD(u8, boBlock2004Effect);
    FIELD(u8, boBlockEffect);
    FIELD(u8, boBlockAll);
    FIELD(u8, boAutoFPS);
    FIELD(u8, boBGMusic);
    FIELD(u8, boEfMusic);
    FIELD(u8, boFps);  // saves power
    FIELD(u8, boNoTrade);
    FIELD(u8, nTeamGroupType) = 1;
    FIELD(u32, m_MainCityStone);
    FIELD(u8, bSelectPlayer);
    FIELD(Array<u8[100]>, puckupbyte);  // a switch for each row of the pick-up table
    FIELD(Array<u8[20]>, HuiShouByte);  // what is recycled
    FIELD(Array<u8[100]>, GameSettingByte);
};

struct LoginBanPlayer : Record {
    MESSAGE(LoginBanPlayer, 0x0502);  // received
    FIELD(u32, dwBanTime);            // until when, in seconds since 1970; 0: not banned
};

struct stPlayerRecovery : Record {
    MESSAGE(stPlayerRecovery, 0x0602);  // for scripts
    FIELD(u8, errorcold);
    FIELD(u32, dwCD);
};

struct stChangePlayerDeleteState : Record {
    MESSAGE(stChangePlayerDeleteState, 0x0702);  // sent
    FIELD(u8, btdelstate);
    FIELD(i64, i64OnlyId);
};

struct stCretGoldChanged : Record {
    MESSAGE(stCretGoldChanged, 0x3602);  // received
    FIELD(u32, dwGold);                  // what it is now
    FIELD(int, nChanged);
    FIELD(u8, boMax);
};

struct stCretExpChanged : Record {
    MESSAGE(stCretExpChanged, 0x3702);  // received
    FIELD(i64, i64Exp);                 // what it is now
    FIELD(i64, nAdd);                   // the gain
    FIELD(u8, nType);
};

struct stCretChat : Record {
    MESSAGE(stCretChat, 0x3902);  // both ways
    FIELD(u32, dwZoneId);
    FIELD(u8, btChatType);  // emChatType
    FIELD(u8, btCountryInfoId);
    FIELD(Text<48>, szName);
    FIELD(i64, i64SrcOnlyId);
    FIELD(Text<48>, szTargetName);
    FIELD(i64, i64DestOnlyId);
    FIELD(u32, dwSendTime);
    FIELD(u8, boBanner);  // 1: a notice of the system, too
    FIELD(u32, dwVip);    // bits, see VipLevel
    FIELD(u32, dwGuildId);
    FIELD(u8, btPlatForm);
    FIELD(u8, btMarkAType);
    FIELD(u8, btMarkALevel);
    FIELD(u8, btMarkBLevel);
    FIELD(u8, btMarkCType);
    FIELD(u8, btMarkCLevel);
    FIELD(u8, btMarkDType);
    FIELD(u8, btMarkDLevel);
    FIELD(Blob, szZeroChatMsg);  // in the servers' code page; voice messages are JSON

    /// From dwVip: the lowest of its bits 7 to 18 decides.
    void InitVipLevel();
    u32 VipLevel();
    u32 vipLevel = 0;
};

struct stRefreshAbility : Record {
    MESSAGE(stRefreshAbility, 0x3B02);  // received
    FIELD(u32, objid);
    FIELD(Ref<stAbility>, ability);
    FIELD(Ref<stAbility>, FightAbility);
};

/// The values of stPlayerBaseInfo in another order. Never received: that id is read as stPlayerBaseInfo.
struct stCretCharBase : Record {
    MESSAGE(stCretCharBase, 0x4002);  // for scripts
    FIELD(u32, dwLevel);
    FIELD(i64, i64NowExp);
    FIELD(i64, i64MaxExp);
    FIELD(i64, i64NowSpirit);
    FIELD(int, nNowHp);
    FIELD(int, nNowMp);
    FIELD(u32, dwGold);
    FIELD(u32, dwSavedGold);
    FIELD(u32, dwBindGold);
    FIELD(u32, dwRmbGold);
    FIELD(u32, dwGiftsGold);
    FIELD(u32, dwJiFenGold);
    FIELD(u32, dwAchiPoint);
    FIELD(u32, dwHonorNum);
    FIELD(u16, wNowKilling);
    FIELD(u16, wNowSoulDevil);
    FIELD(u8, btPkModel);
    FIELD(u32, dwGuildDedication);
    FIELD(u32, dwExperience);
    FIELD(u8, btStorageCount);
    FIELD(u32, dwFightNum);
    FIELD(u32, dwBindRmb);
    FIELD(i64, i64Fame);
    FIELD(i64, i64TotalFame);
    FIELD(i64, i64Diamond);
    FIELD(int, nNeigongMax);
    FIELD(int, nNeigongnum);
};

/// The own player.
struct stPlayerBaseInfo : Record {
    MESSAGE(stPlayerBaseInfo, 0x4002);  // received
    FIELD(u32, dwLevel);
    FIELD(i64, i64NowExp);
    FIELD(i64, i64MaxExp);
    FIELD(int, nNowHp);
    FIELD(int, nNowMp);
    FIELD(u32, dwGold);
    FIELD(u32, dwSavedGold);
    FIELD(u32, dwBindGold);
    FIELD(u32, dwRmbGold);
    FIELD(u32, dwGiftsGold);
    FIELD(u32, dwJiFenGold);
    FIELD(u32, dwAchiPoint);
    FIELD(i64, i64NowSpirit);
    FIELD(u16, wNowSoulDevil);
    FIELD(u16, wNowKilling);
    FIELD(u8, btPkModel);  // emPkModel
    FIELD(u32, dwHonorNum);
    FIELD(u32, dwGuildDedication);
    FIELD(u32, dwExperience);
    FIELD(u8, btStorageCount);
    FIELD(i64, i64Fame);
    FIELD(i64, i64TotalFame);
    FIELD(i64, i64Diamond);
    FIELD(int, nNeigongMax);
    FIELD(int, nneigongnum);  // what is missing of nNeigongMax
    FIELD(u32, dwFightNum);
    FIELD(u32, dwBindRmb);

    int nNeigongnum() const;
};

struct stCretFightNumChange : Record {
    MESSAGE(stCretFightNumChange, 0x4802);  // received
    FIELD(u32, dwFightScore);
    FIELD(u32, dwAliveScore);
};

/// The account logs out.
struct stForceOffline : Record {
    MESSAGE(stForceOffline, 0x4B02);  // received
};

struct stCretRmbGoldChanged : Record {
    MESSAGE(stCretRmbGoldChanged, 0x5802);  // received
    FIELD(u32, dwRmbGold);
    FIELD(int, nChanged);
};

struct stCretGiftRmbGoldChanged : Record {
    MESSAGE(stCretGiftRmbGoldChanged, 0x5902);  // received
    FIELD(u32, dwGiftRmbGold);
    FIELD(int, nChanged);
};

struct stCretJiFenChanged : Record {
    MESSAGE(stCretJiFenChanged, 0x5B02);  // for scripts
    FIELD(u32, dwJiFen);
    FIELD(int, nChanged);
};

struct stCretBindRmbGoldChanged : Record {
    MESSAGE(stCretBindRmbGoldChanged, 0x5D02);  // received
    FIELD(u32, dwBindRmbGold);
    FIELD(int, nChanged);
};

struct stCretUseItem : Record {
    MESSAGE(stCretUseItem, 0x6C02);  // sent
    FIELD(i64, i64id);
    FIELD(int, dwCretOwnerTempId);  // the own player's, twice
    FIELD(int, dwCretTmpId);
};

struct stTipMsg : Record {
    MESSAGE(stTipMsg, 0x8802);  // received
    FIELD(Blob, tipMsgBytes);   // in the servers' code page

    std::string SzTipMsg() const;
};

struct stCretChuanNeiGongAddExp : Record {
    MESSAGE(stCretChuanNeiGongAddExp, 0x9002);  // received
    FIELD(u32, nNeiGongExp);
};

/// The server keeps the player's settings.
struct stCretClientSet : Record {
    MESSAGE(stCretClientSet, 0xAA02);  // both ways
    FIELD(u8, bNewHuman);
    FIELD(Blob, Data);  // the bytes of a CretClientSettingInfo

    bool boNewHuman() const;
    Ref<CretClientSettingInfo> m_CretClientSettingInfo = make<CretClientSettingInfo>();
};

struct stCretBindGoldChangeCmd : Record {
    MESSAGE(stCretBindGoldChangeCmd, 0xB602);  // received
    FIELD(u32, dwBindGold);
    FIELD(int, nChanged);
    FIELD(u8, boMax);
};

/// Asks for an item that somebody showed in the chat.
struct stCretGetChatItemMsg : Record {
    MESSAGE(stCretGetChatItemMsg, 0xC802);  // sent
    FIELD(i64, i64ItemId);
    FIELD(i64, i64OnlyID);  // of its owner
    FIELD(u8, btType);
};

struct stCretGetChatItemMsgRet : Record {
    MESSAGE(stCretGetChatItemMsgRet, 0xC902);  // received
    FIELD(i64, i64OnlyID);
    FIELD(Ref<stItem>, item);
};

struct stCretIsAutiAddictedRet : Record {
    MESSAGE(stCretIsAutiAddictedRet, 0xFD02);  // for scripts
    FIELD(int, nSec);
    FIELD(int, nRate);
    FIELD(u8, boLogin);

    bool _boLogin() const;
};

struct stCretIsAutiAddicted : Record {
    MESSAGE(stCretIsAutiAddicted, 0xFE02);  // sent
    FIELD(u8, boAutiAddicted);

    bool _boAutiAddicted() const;
    void setBoAutiAddicted(bool value);
};

}  // namespace msg
