// Command group 42, first half: guilds and their members.
#pragma once
#include "client/protocol/messages/record.hpp"

namespace msg {

// Basic data of a guild. It has no command id because it is carried inside stSingleGuildinfo.
struct stGuildBase : Record {
    CLASS(stGuildBase, Record);
    FIELD(u32, dwID);
    FIELD(Text<48>, szName);
    FIELD(u32, dwLevel);
    FIELD(u32, dwCurExp);
    FIELD(u32, dwLevelUpExp);
    // Wider than dwCurExp and dwLevelUpExp: a stored amount above 4294967295 would lose its upper
    // bits if copied into either of them.
    FIELD(i64, i64StoreExp);
    FIELD(u32, dwShenTaLevel);
    FIELD(u32, dwShenTaCurExp);
    FIELD(u32, dwShenTaMaxExp);
    FIELD(u32, dwMaxPlayerCount);
    FIELD(Text<512>, szNotice);
    FIELD(i64, i64MasterOnlyId);
    FIELD(u32, dwCreateTime);
    FIELD(u32, dwWeekFieldBoss);
    FIELD(u32, dwWeekGuildBoss);
    FIELD(u32, dwJoinNeedLvl);
    FIELD(u32, dwAutoJoinNeedLvl);
    FIELD(Text<512>, szJoinNotice);
    // Titles are kept together in one text, not in a List. stGlobalGuildGetAliaRet declares its
    // field of this name as Text<1280>, which is a different type.
    FIELD(Text<1024>, szAliaNames);
    FIELD(Text<48>, CreateszName);
    FIELD(i64, Createi64MasterOnlyId);
};

// Adds head counts, rank and details of the master to the basic data. The guild list, the current
// guild's answer and the join request list share this type, so a change here reaches those three
// messages.
struct stSingleGuildinfo : Record {
    CLASS(stSingleGuildinfo, Record);
    // Exists from the start, so the basic fields can be filled in without creating the inner
    // record first.
    FIELD(Ref<stGuildBase>, guildBase) = make<stGuildBase>();
    FIELD(u32, dwCurGuildPlayerCount);
    FIELD(u32, dwCurGuildOnlineCount);
    FIELD(u32, dwGuildPlayerTotalLvl);
    FIELD(Text<288>, szAllMasters);
    FIELD(u32, dwRank);
    FIELD(u8, btMasterSex);
    FIELD(u8, btMasterJob);
};

// Serves both as the entry of the member list and as the player's own data in
// stGlobalGuildSelfInfoRet; a change here affects both answers.
struct stSingleGuildMemberInfo : Record {
    CLASS(stSingleGuildMemberInfo, Record);
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szName);
    FIELD(u8, btJob);
    FIELD(u8, btSex);
    FIELD(u32, dwLevel);
    FIELD(u32, dwGuildPowerLvl);  // emGuildMemberPowerLvl
    FIELD(Text<48>, szAliaName);  // title in the guild
    FIELD(u32, dwDayGuildDedication);
    FIELD(u32, dwGuildDedication);
    FIELD(u32, dwFightNum);
    FIELD(u32, dwRank);
    FIELD(u8, boOnline);
    FIELD(u8, btPlatForm);
    FIELD(u8, btMarkAType);
    FIELD(u8, btMarkALevel);
    FIELD(u8, btMarkBLevel);
    FIELD(u8, btMarkCType);
    FIELD(u8, btMarkCLevel);
    FIELD(u8, btMarkDType);
    FIELD(u8, btMarkDLevel);
};

// Overlaps with stGuildBase but is a separate type with partly different names, such as dwGuildId
// for dwID and szGuildName for szName. Copying between the two has to go field by field.
struct stGSGuildInfo : Record {
    CLASS(stGSGuildInfo, Record);
    FIELD(u32, dwGuildId);
    FIELD(u32, dwGuildLevel);
    FIELD(u32, dwPowerLevel);
    FIELD(Text<48>, szGuildName);
    FIELD(u32, dwCurExp);
    FIELD(u32, dwLevelUpExp);
    FIELD(i64, i64StoreExp);
    FIELD(u32, dwFalgNum);
    FIELD(u32, dwShenTaLevel);
    FIELD(u32, dwShenTaCurExp);
    FIELD(u32, dwShenTaMaxExp);
    FIELD(Text<512>, szNotice);
};

struct AliaMemberInfo : Record {
    CLASS(AliaMemberInfo, Record);
    FIELD(Text<48>, szName);
    FIELD(u32, dwLevel);
    FIELD(u8, btJob);
    FIELD(u8, btSex);
};

// A record and not a text, despite the sz prefix. It is the entry type of
// stGlobalGuildAskJoinGuildUserRet.
struct szAskJoinUserInfo : Record {
    CLASS(szAskJoinUserInfo, Record);
    FIELD(Text<48>, szName);
    FIELD(u8, btSex);
    FIELD(u8, btJob);
    FIELD(u32, dwLevel);
    FIELD(u8, boOnline);
    FIELD(u32, dwLastLoginOutTime);
};

// Holds the applicants as one text, whereas stGlobalGuildAskJoinGuildUserRet carries them as a
// list of szAskJoinUserInfo.
struct stGuildDB : Record {
    CLASS(stGuildDB, Record);
    FIELD(Text<8192>, szAskJoinUserList);
};

// In the id 0x012A the low byte 0x2A is command group 42 and the high byte 0x01 the command.
// guild_affairs.hpp uses the same group, so a new id has to be free in both headers.
struct stCreatGlobalGuild : Record {
    MESSAGE(stCreatGlobalGuild, 0x012A);  // sent
    FIELD(u8, btOPType);
    FIELD(Text<48>, szGuildName);
    FIELD(Text<512>, szGuildNotice);
};

// Look at errorcode before using dwGuildId. btOPType is also in the request, so the answer can be
// matched to the operation.
struct stCreatGlobalGuildRet : Record {
    MESSAGE(stCreatGlobalGuildRet, 0x022A);  // received
    FIELD(u8, btOPType);
    FIELD(u32, dwGuildId);
    FIELD(u8, errorcode);  // emGuildErrorCode
};

struct stGlobalGuildChangeGuild : Record {
    MESSAGE(stGlobalGuildChangeGuild, 0x032A);  // received
    FIELD(i64, i64OnlyId);
    // Has no initializer here, unlike stSingleGuildinfo::guildBase, so check that it is set before
    // reading through it.
    FIELD(Ref<stGSGuildInfo>, guildinfo);
    // A real bool; the other bo fields of this header are u8.
    FIELD(bool, boCreateGuild);
};

struct stGlobalGuildGetList : Record {
    MESSAGE(stGlobalGuildGetList, 0x042A);  // sent
    FIELD(u8, btType);
    FIELD(u32, dwPageNum);
};

/// Sent as stGlobalGuildGetList.
struct stCreatGameGuild : Record {
    MESSAGE(stCreatGameGuild, 0x042A);  // for scripts
    FIELD(u8, btOPType);
    FIELD(Text<48>, szGuildName);
    FIELD(Text<512>, szGuildNotice);
    FIELD(i64, i64OnlyId);
};

// dwMaxPage bounds the dwPageNum of further requests. The page number itself is not repeated, so
// the caller has to remember which page it asked for.
struct stGlobalGuildGetListRet : Record {
    MESSAGE(stGlobalGuildGetListRet, 0x052A);  // received
    FIELD(u8, btType);
    FIELD(u32, dwMaxPage);
    FIELD(List<Ref<stSingleGuildinfo>>, stGuildInfos);
};

// Sends the applicant's own details along, the same five fields that begin szAskJoinUserInfo, and
// names the guild by its name and not by an id.
struct stGlobalGuildAskJoinGuild : Record {
    MESSAGE(stGlobalGuildAskJoinGuild, 0x062A);  // sent
    FIELD(Text<48>, szName);
    FIELD(u8, btSex);
    FIELD(u8, btJob);
    FIELD(u32, dwLevel);
    FIELD(u8, boOnline);
    FIELD(Text<48>, szGuildName);
};

// Carries a code and no guild name, so the caller has to remember which request it belongs to.
struct stGlobalGuildAskJoinGuildRet : Record {
    MESSAGE(stGlobalGuildAskJoinGuildRet, 0x072A);  // received
    FIELD(u8, btErrorCode);
};

/// The leader's answer to somebody who wants to join.
struct stGlobalGuildMasterRetAskJoin : Record {
    MESSAGE(stGlobalGuildMasterRetAskJoin, 0x082A);  // both ways
    FIELD(Text<48>, szJoinName);
    FIELD(Text<48>, szMasterName);
    FIELD(Text<48>, szGuildName);
    FIELD(u32, dwGuildId);
    FIELD(u8, boAllow);
    FIELD(u8, btErrorCode);
};

// btType occurs again in stGlobalGuildCurGuildInfoRet, which lets answers to different kinds of
// request be told apart.
struct stGlobalGuildCurGuildInfo : Record {
    MESSAGE(stGlobalGuildCurGuildInfo, 0x092A);  // sent
    FIELD(u8, btType);
    FIELD(u32, dwGuildId);
};

struct stGlobalGuildCurGuildInfoRet : Record {
    MESSAGE(stGlobalGuildCurGuildInfoRet, 0x0A2A);  // received
    FIELD(u8, btType);
    FIELD(Ref<stSingleGuildinfo>, guildinfo);
};

// The answer repeats neither the page, the type nor boShowOffLine; the caller keeps them to know
// what the received members stand for.
struct stGlobalGuildMemberList : Record {
    MESSAGE(stGlobalGuildMemberList, 0x0B2A);  // sent
    FIELD(u32, dwPageNum);
    FIELD(u8, btType);
    FIELD(u8, boShowOffLine);
};

struct stGlobalGuildMemberListRet : Record {
    MESSAGE(stGlobalGuildMemberListRet, 0x0C2A);  // received
    FIELD(u32, dwMaxPage);
    FIELD(List<Ref<stSingleGuildMemberInfo>>, members);
};

// The member is named by szName; no numeric id is sent.
struct stGlobalGuildChangeAliaName : Record {
    MESSAGE(stGlobalGuildChangeAliaName, 0x0D2A);  // sent
    FIELD(u8, btType);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szAliaName);
};

// Has the request's three fields, plus szMasterName and the outcome in boChanged.
struct stGlobalGuildChangeAliaNameRet : Record {
    MESSAGE(stGlobalGuildChangeAliaNameRet, 0x0E2A);  // for scripts
    FIELD(u8, btType);
    FIELD(Text<48>, szMasterName);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szAliaName);
    FIELD(u8, boChanged);
};

struct stGlobalGuildChangePowerLvl : Record {
    MESSAGE(stGlobalGuildChangePowerLvl, 0x0F2A);  // sent
    FIELD(Text<48>, szName);
    FIELD(u32, dwPowerLvl);
};

// Reports its outcome through boChanged and not through an error code, unlike
// stGlobalGuildChangeNoticeRet.
struct stGlobalGuildChangePowerLvlRet : Record {
    MESSAGE(stGlobalGuildChangePowerLvlRet, 0x102A);  // received
    FIELD(Text<48>, szMasterName);
    FIELD(Text<48>, szName);
    FIELD(u32, dwPowerLvl);
    FIELD(u8, boChanged);
};

// Names the request to withdraw by the same pair that stGlobalGuildAskJoinGuild sent, applicant
// and guild name.
struct stGlobalGuildCancelAskJoin : Record {
    MESSAGE(stGlobalGuildCancelAskJoin, 0x112A);  // sent
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szGuildName);
};

// Needs no fields, the id is the whole request. Its answer lists guilds and not applicants; those
// come through stGlobalGuildAskJoinGuildUser.
struct stGlobalGuildGetAskJoinList : Record {
    MESSAGE(stGlobalGuildGetAskJoinList, 0x122A);  // sent
};

struct stGlobalGuildGetAskJoinListRet : Record {
    MESSAGE(stGlobalGuildGetAskJoinListRet, 0x132A);  // received
    FIELD(List<Ref<stSingleGuildinfo>>, stGuildInfos);
};

// The notice and two level limits share this message. btType occurs again in the answer, next to
// the error code.
struct stGlobalGuildChangeNotice : Record {
    MESSAGE(stGlobalGuildChangeNotice, 0x142A);  // sent
    FIELD(u8, btType);
    FIELD(u32, dwLevel);
    FIELD(u32, dwAutoJoinLvl);
    FIELD(Text<512>, szGuildNotice);
};

struct stGlobalGuildChangeNoticeRet : Record {
    MESSAGE(stGlobalGuildChangeNoticeRet, 0x152A);  // received
    FIELD(u8, btType);
    FIELD(u8, btErrorCode);
};

struct stGlobalGuildMemberLeave : Record {
    MESSAGE(stGlobalGuildMemberLeave, 0x162A);  // sent
    FIELD(u8, btType);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szMasterName);
};

struct stGlobalGuildGetAlia : Record {
    MESSAGE(stGlobalGuildGetAlia, 0x172A);  // sent
};

struct stGlobalGuildGetAliaRet : Record {
    MESSAGE(stGlobalGuildGetAliaRet, 0x182A);  // for scripts
    // Larger than stGuildBase::szAliaNames, which is Text<1024>, so a text that fits here may not
    // fit there.
    FIELD(Text<1280>, szAliaNames);
};

struct stGlobalGuildGetAliaMember : Record {
    MESSAGE(stGlobalGuildGetAliaMember, 0x192A);  // for scripts
    FIELD(Text<48>, szAliaName);
};

// Repeats szAliaName, so answers for several titles can be kept apart.
struct stGlobalGuildGetAliaMemberRet : Record {
    MESSAGE(stGlobalGuildGetAliaMemberRet, 0x1A2A);  // for scripts
    FIELD(Text<48>, szAliaName);
    FIELD(List<Ref<AliaMemberInfo>>, members);
};

// Counts pages in a signed int, while stGlobalGuildGetList and stGlobalGuildMemberList use u32.
struct stGlobalGuildAskJoinGuildUser : Record {
    MESSAGE(stGlobalGuildAskJoinGuildUser, 0x222A);  // sent
    FIELD(int, nPage);
};

// Unlike the guild and member lists, this answer repeats its page number, so a late page can be
// recognised.
struct stGlobalGuildAskJoinGuildUserRet : Record {
    MESSAGE(stGlobalGuildAskJoinGuildUserRet, 0x232A);  // received
    FIELD(int, nPage);
    FIELD(int, nMaxPage);
    FIELD(int, nMaxCount);
    FIELD(List<Ref<szAskJoinUserInfo>>, info);
};

struct stGlobalGuildSelfInfo : Record {
    MESSAGE(stGlobalGuildSelfInfo, 0x2E2A);  // sent
};

struct stGlobalGuildSelfInfoRet : Record {
    MESSAGE(stGlobalGuildSelfInfoRet, 0x2F2A);  // received
    // Has no initializer here; check that it is set before reading the player's data through it.
    FIELD(Ref<stSingleGuildMemberInfo>, selfinfo);
};

struct stGlobalGuildInviteInter : Record {
    MESSAGE(stGlobalGuildInviteInter, 0x402A);  // sent
    FIELD(int, nError);
    FIELD(Text<48>, szName);
};

// One layout serves both directions, so a field added for one of them is there in the other as
// well.
struct stGlobalGuildInviteInterRet : Record {
    MESSAGE(stGlobalGuildInviteInterRet, 0x412A);  // both ways
    FIELD(u8, btAgree);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szGuildName);
};

}  // namespace msg
