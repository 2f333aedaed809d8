// Command group 32: rankings.
#pragma once
#include "client/protocol/messages/record.hpp"

namespace msg {

// One entry of stGetRankTopTen::stHumanInfo. That list has this single element type whatever
// nRankType says, so scores, kills and levels of different kinds stand side by side in one record.
struct stHumanRankInfo : Record {
    CLASS(stHumanRankInfo, Record);
    FIELD(Text<48>, szName);
    FIELD(u32, dwLevel);
    FIELD(u8, btJob);
    FIELD(u8, dwsex);
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szGuildName);
    FIELD(Text<48>, szGuildPositionLvl);
    FIELD(int, nAllFightScore);
    FIELD(u32, dwGold);
    FIELD(int, nCountryid);
    FIELD(int, nNowRankNum);
    FIELD(int, nLastRankNum);
    FIELD(i64, i64Exp);
    FIELD(u32, dwLvlUpTime);
    FIELD(u32, dwFengshenRank);
    FIELD(u32, dwFengshenChallengeTimes);
    FIELD(u32, dwFengshenWinningStreakTimes);
    FIELD(int, nArenaWinNum);
    FIELD(int, nDC);
    FIELD(int, nMC);
    FIELD(int, nSC);
    FIELD(int, MinnDC);
    FIELD(int, MinnMC);
    FIELD(int, MinnSC);
    FIELD(u8, btIsOnline);
    FIELD(int, nKills);
    FIELD(int, nFinish);
    FIELD(int, nPreKills);
    FIELD(int, nPreFinish);
    FIELD(u8, btPlatForm);
    FIELD(u8, btMarkAType);
    FIELD(u8, btMarkALevel);
    FIELD(u8, btMarkBLevel);
    FIELD(u8, btMarkCType);
    FIELD(u8, btMarkCLevel);
    FIELD(u8, btMarkDType);
    FIELD(u8, btMarkDLevel);
    FIELD(u8, btShengZhuang);
    FIELD(u8, btShenZhuang);
    FIELD(u8, btShenYiLevel);
    FIELD(u8, btRuYiLevel);
    FIELD(int, btRuYiWeiWang);
    FIELD(u8, btGuanZhiLevel);
    FIELD(int, nGongXunNum);
    FIELD(int, nPrestigeScore);
    FIELD(int, nZhuanShengLv);
};

/// A page of a ranking; without entries it asks for one.
struct stGetRankTopTen : Record {
    // The low byte is the command group, 0x20 = 32; the high byte, 0x16 = 22, tells the message
    // from others of the group.
    MESSAGE(stGetRankTopTen, 0x1620);  // both ways
    FIELD(u8, btErrorCode);
    FIELD(int, nRankType);  // emRankType
    // This and nNowPage are u8 and hold 0 to 255; a page counter kept as int wraps when it is
    // stored here, 256 to 0.
    FIELD(u8, nPage);
    FIELD(u8, nNowPage);
    FIELD(Text<48>, szSearchName);
    // Empty in a request. An answer with no entries has the same empty list, so the list alone
    // does not tell the two apart.
    FIELD(List<Ref<stHumanRankInfo>>, stHumanInfo);
};

}  // namespace msg
