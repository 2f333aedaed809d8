// Command group 42, second half: what guilds have to do with each other, votes and battles.
#pragma once
#include "client/protocol/messages/record.hpp"

namespace msg {

// Entry of the list in stGlobalGuildMasterInfo and also the inner part of stGuildMemberExten, so a
// change here reaches both.
struct stGuildMember : Record {
    CLASS(stGuildMember, Record);
    FIELD(i64, i64UserOnlyId);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szAliaName);
    FIELD(u32, dwGuildId);
    FIELD(u32, tInTime);
    FIELD(u32, dwGuildPowerLvl);  // emGuildMemberPowerLvl
    FIELD(u32, dwRank);
};

struct stGuildMemberExten : Record {
    CLASS(stGuildMemberExten, Record);
    // The member is held and not inherited, so its fields are reached through guidMenber. The
    // inner record is created along with the outer one.
    FIELD(Ref<stGuildMember>, guidMenber) = make<stGuildMember>();
    FIELD(u8, btJob);
    FIELD(u8, btSex);
};

// Does not say how the two guilds are related; only btType of the message carrying the list can
// tell.
struct DiplomacyGuild : Record {
    CLASS(DiplomacyGuild, Record);
    FIELD(u32, dwGuildId);
    FIELD(Text<48>, szGuildName);
    FIELD(u32, dwOnlinePlayerCount);
    FIELD(u32, dwGuildPlayerCount);
    FIELD(Text<48>, szMasterName);
    FIELD(u32, dwGuildLevel);
};

// A flat summary for stGlobalGuildGameSvrGetGuildRet, without the nested stGuildBase that
// stSingleGuildinfo has.
struct stGSALLGuild : Record {
    CLASS(stGSALLGuild, Record);
    FIELD(u32, dwGuildId);
    FIELD(Text<48>, szGuildName);
    FIELD(u32, dwGuildLevel);
    FIELD(u32, dwCurGuildPlayerCount);
    FIELD(u32, dwCurGuildOnlineCount);
};

struct stGuildTopRankInfo : Record {
    CLASS(stGuildTopRankInfo, Record);
    FIELD(u32, dwGuildId);
    FIELD(u32, dwGuildLevel);
    FIELD(Text<48>, szGuildName);
    FIELD(u32, dwFalgNum);
    FIELD(u32, dwCityNum);
    FIELD(u32, dwGuildFightNum);
    FIELD(u32, dwMemberNum);
    FIELD(int, nRankNum);
    FIELD(u8, bVirar);
};

// One voter's entry in stGlobalGuildVoteBanMasterNotice; btVote has the same type as the choice
// sent in stGlobalGuildVoteBanMaster.
struct stVoter : Record {
    CLASS(stVoter, Record);
    FIELD(Text<48>, szName);
    FIELD(u8, btVote);
};

// Entry of stGlobalCrossBattleMemberRet. i64OnlyId has the type that
// stGlobalSelectCrossBattleMember takes in its list of ids.
struct stCrossBattleGuildMember : Record {
    CLASS(stCrossBattleGuildMember, Record);
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szName);
    FIELD(u32, dwFightScore);
    FIELD(int, nLevel);
    FIELD(u8, btJob);
    FIELD(u8, btSex);
    FIELD(u8, btSelected);
};

struct stGuildEvent : Record {
    CLASS(stGuildEvent, Record);
    FIELD(u32, dwGuildId);
    FIELD(u32, dwEventTime);
    // Same type as szEvent in stGlobalGuildChangeExp, so a text from there fits here without being
    // cut.
    FIELD(Text<512>, szEventText);
};

// Keeps each of the four kinds of relation as one text. stGlobalGuildGetDiplomacyTypeNumRet gives
// counts for the same four kinds in the same order.
struct stGuildRelation : Record {
    CLASS(stGuildRelation, Record);
    FIELD(Text<8192>, szInterestGuild);
    FIELD(Text<8192>, szAllianceGuild);
    FIELD(Text<8192>, szHostilityGuild);
    FIELD(Text<8192>, szFightGuild);
};

// Not to be confused with stGlobalGuildLevelUp: this one has no command id and no guild id, only a
// level with its member count and experience.
struct stGuildLevelUp : Record {
    CLASS(stGuildLevelUp, Record);
    FIELD(u32, dwLevel);
    FIELD(u32, dwGuildMemberCount);
    FIELD(u32, dwLevelUpExp);
};

// Uses group 42 like guild.hpp (0x2A is 42) and continues after that header's 0x1A2A with 0x1B2A.
// Later ids alternate between the two headers, so look in both before taking a new one.
struct stGlobalGuildAddToDiplomacy : Record {
    MESSAGE(stGlobalGuildAddToDiplomacy, 0x1B2A);  // sent
    FIELD(u8, btType);
    FIELD(Text<48>, szGuildName);
};

// Repeats the type and guild name of the request, so an error code can be matched to the guild it
// concerns.
struct stGlobalGuildAddToDiplomacyRet : Record {
    MESSAGE(stGlobalGuildAddToDiplomacyRet, 0x1C2A);  // received
    FIELD(u8, btType);
    FIELD(Text<48>, szGuildName);
    FIELD(u8, btErrorCode);
};

struct stGlobalGuildGetDiplomacyList : Record {
    MESSAGE(stGlobalGuildGetDiplomacyList, 0x1D2A);  // sent
    FIELD(u8, btType);
};

struct stGlobalGuildGetDiplomacyListRet : Record {
    MESSAGE(stGlobalGuildGetDiplomacyListRet, 0x1E2A);  // received
    FIELD(u8, btType);
    FIELD(List<Ref<DiplomacyGuild>>, guilds);
};

// Mirrors stGlobalGuildAddToDiplomacy field for field; only the id tells adding from removing.
struct stGlobalGuildDelToDiplomacy : Record {
    MESSAGE(stGlobalGuildDelToDiplomacy, 0x1F2A);  // sent
    FIELD(u8, btType);
    FIELD(Text<48>, szGuildName);
};

struct stGlobalGuildDelToDiplomacyRet : Record {
    MESSAGE(stGlobalGuildDelToDiplomacyRet, 0x202A);  // received
    FIELD(u8, btType);
    FIELD(Text<48>, szGuildName);
    FIELD(u8, btErrorCode);
};

// Carries bare u32 values and not DiplomacyGuild records, so names and player counts have to come
// from elsewhere.
struct strGlobalGuildSendFightList : Record {
    MESSAGE(strGlobalGuildSendFightList, 0x212A);  // sent
    FIELD(List<u32>, guilds);
};

struct stGlobalGuildGetDiplomacyTypeNum : Record {
    MESSAGE(stGlobalGuildGetDiplomacyTypeNum, 0x242A);  // for scripts
};

struct stGlobalGuildGetDiplomacyTypeNumRet : Record {
    MESSAGE(stGlobalGuildGetDiplomacyTypeNumRet, 0x252A);  // received
    FIELD(u32, dwInterestGuildCount);
    FIELD(u32, dwAllianceGuildCount);
    FIELD(u32, dwHostilityGuildCount);
    FIELD(u32, dwFightGuildCount);
    // A number of its own; nothing here ties it to the sum of the four counts above.
    FIELD(u32, dwGuildCount);
};

struct stGlobalGuildChangeExp : Record {
    MESSAGE(stGlobalGuildChangeExp, 0x262A);  // sent
    FIELD(u8, btType);
    // One byte wide despite the dw prefix, as is dwAdd below: 255 is the largest value, and 300
    // would be stored as 44.
    FIELD(u8, dwGuild);
    FIELD(u8, dwAdd);
    FIELD(Text<512>, szEvent);
};

// Names neither a guild nor a member; the two amounts have the same names and types as in
// stSingleGuildMemberInfo.
struct stGlobalGuildDediction : Record {
    MESSAGE(stGlobalGuildDediction, 0x272A);  // sent
    FIELD(u32, dwDayGuildDedication);
    FIELD(u32, dwGuildDedication);
};

struct stGlobalGuildChangeFlag : Record {
    MESSAGE(stGlobalGuildChangeFlag, 0x282A);  // sent
    FIELD(u32, dwGuildId);
    // Unsigned, so a decrease cannot be written as a negative number: -1 would become 4294967295.
    FIELD(u32, dwAdd);
};

struct stGlobalGuildChangeWeekBoss : Record {
    MESSAGE(stGlobalGuildChangeWeekBoss, 0x292A);  // sent
    FIELD(u8, btType);
    FIELD(u32, dwGuildId);
    FIELD(u32, dwAdd);
};

struct stGlobalGuildGameSvrGetGuildRet : Record {
    MESSAGE(stGlobalGuildGameSvrGetGuildRet, 0x2B2A);  // received
    FIELD(u8, btType);
    FIELD(List<Ref<stGSALLGuild>>, guilds);
};

struct strGlobalGuildSendAllianceList : Record {
    MESSAGE(strGlobalGuildSendAllianceList, 0x2C2A);  // for scripts
    FIELD(List<u32>, guilds);
};

struct stVirarMasterBlanUser : Record {
    MESSAGE(stVirarMasterBlanUser, 0x2D2A);  // for scripts
    FIELD(u8, btChatType);
};

struct stGlobalGuildTopRank : Record {
    MESSAGE(stGlobalGuildTopRank, 0x302A);  // for scripts
    FIELD(u8, btErrorCode);
    FIELD(u8, btType);
    // Page numbers end at 255 here because both page fields are one byte; nRank is a full int.
    FIELD(u8, nPage);
    FIELD(u8, nNowPage);
    FIELD(Text<1>, szGuildName);
    FIELD(int, nRank);
};

/// Never received: that id is read as stGlobalGuildMasterInfo.
struct stGlobalGuildLevelUp : Record {
    MESSAGE(stGlobalGuildLevelUp, 0x312A);  // sent
    FIELD(i64, i64Onlyid);
    FIELD(u32, dwGuildId);
    // Signed, unlike dwAdd in stGlobalGuildChangeFlag, so a negative amount keeps its sign.
    FIELD(int, nAdd);
};

// Shares its id with stGlobalGuildLevelUp, but the fields differ, so the direction has to be known
// before the id says which layout applies. MasterInfos is a list and can hold more than one
// member.
struct stGlobalGuildMasterInfo : Record {
    MESSAGE(stGlobalGuildMasterInfo, 0x312A);  // received
    FIELD(u32, dwGuildId);
    FIELD(List<Ref<stGuildMember>>, MasterInfos);
};

struct stGlobalGuildCallMemberScript : Record {
    MESSAGE(stGlobalGuildCallMemberScript, 0x322A);  // for scripts
    FIELD(u32, dwGuildId);
    // A Blob and not a Text<N>, so no maximum length is declared for the script.
    FIELD(Blob, szScript);
};

/// Begins a vote against the leader.
struct stGlobalGuildBeginBanMaster : Record {
    MESSAGE(stGlobalGuildBeginBanMaster, 0x332A);  // sent
    FIELD(u8, btType);
    FIELD(Text<512>, szDesc);
};

struct stGlobalGuildBeginBanMasterRet : Record {
    MESSAGE(stGlobalGuildBeginBanMasterRet, 0x342A);  // received
    FIELD(u8, btErrorCode);
    FIELD(u8, btType);
    // Shorter than the Text<512> in the request, so do not count on getting the full reason back
    // from here; stGlobalGuildVoteBanMasterNotice has room for it.
    FIELD(Text<48>, szDesc);
};

// Carries only the choice and no id of a vote, so the sender cannot say which vote is meant.
struct stGlobalGuildVoteBanMaster : Record {
    MESSAGE(stGlobalGuildVoteBanMaster, 0x352A);  // sent
    FIELD(u8, btVote);
};

struct stGlobalGuildVoteBanMasterRet : Record {
    MESSAGE(stGlobalGuildVoteBanMasterRet, 0x362A);  // received
    FIELD(u8, btError);
};

// Brings the state of the vote in one message: the reason, the tallies and the list of voters.
// Only the start time is included, so a deadline cannot be read from it.
struct stGlobalGuildVoteBanMasterNotice : Record {
    MESSAGE(stGlobalGuildVoteBanMasterNotice, 0x372A);  // received
    FIELD(u8, btErrorCode);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szMasterName);
    FIELD(Text<512>, szDesc);
    FIELD(u32, dwBeginTime);
    FIELD(int, nAgree);
    FIELD(int, nDisagree);
    FIELD(int, nNotVoted);
    FIELD(u8, btVoted);
    FIELD(List<Ref<stVoter>>, vVoter);
};

struct stGlobalGuildVoteBanMasterView : Record {
    MESSAGE(stGlobalGuildVoteBanMasterView, 0x382A);  // for scripts
};

// Its entries are stGuildMemberExten, so name and rank are one level deeper, inside guidMenber,
// while job and sex are direct fields.
struct stGlobalGuildVirarOverView : Record {
    MESSAGE(stGlobalGuildVirarOverView, 0x392A);  // for scripts
    FIELD(u32, dwGuildId);
    FIELD(Text<48>, szGuildName);
    FIELD(List<Ref<stGuildMemberExten>>, MemberInfos);
};

// Takes ids alone; the names and scores that go with them are in stCrossBattleGuildMember.
struct stGlobalSelectCrossBattleMember : Record {
    MESSAGE(stGlobalSelectCrossBattleMember, 0x3A2A);  // for scripts
    FIELD(List<i64>, vMemberOnlyId);
};

// The result is an int here, while the btErrorCode fields of this header are u8.
struct stGlobalSelectCrossBattleMemberRet : Record {
    MESSAGE(stGlobalSelectCrossBattleMemberRet, 0x3B2A);  // for scripts
    FIELD(int, nError);
};

struct stGlobalCrossBattleMember : Record {
    MESSAGE(stGlobalCrossBattleMember, 0x3C2A);  // for scripts
};

struct stGlobalCrossBattleMemberRet : Record {
    MESSAGE(stGlobalCrossBattleMemberRet, 0x3D2A);  // for scripts
    FIELD(int, nError);
    FIELD(List<Ref<stCrossBattleGuildMember>>, vCrossBattleGuildInfo);
};

struct stClientCrossBattleGuildInfo : Record {
    MESSAGE(stClientCrossBattleGuildInfo, 0x3E2A);  // for scripts
    FIELD(int, nType);
    FIELD(i64, i64OnlyId);
};

// Names the guild by id, so the request is not tied to the player's own guild by its layout.
struct stGlobalGuildEventView : Record {
    MESSAGE(stGlobalGuildEventView, 0x442A);  // sent
    FIELD(u32, dwGuildId);
};

struct stGlobalGuildEventViewRet : Record {
    MESSAGE(stGlobalGuildEventViewRet, 0x452A);  // received
    // A list of records despite the sz prefix. Each entry has its own dwGuildId and time.
    FIELD(List<Ref<stGuildEvent>>, szGuildEvent);
};

}  // namespace msg
