// Command group 44: mini guilds.
#pragma once
#include "client/protocol/messages/record.hpp"

namespace msg {

// The basic data of a guild. It has no message id and is sent only as part of
// stSingleMinGuildinfo.
struct stMinGuildBase : Record {
    CLASS(stMinGuildBase, Record);
    FIELD(u32, dwID);
    FIELD(Text<48>, szName);
    FIELD(u32, dwLevel);
    FIELD(i64, i64MasterOnlyId);
    FIELD(u32, dwCreateTime);
    FIELD(u32, dwMaxPlayerCount);
    FIELD(Text<48>, szAliaNames);
};

// One guild as the answers show it: in the pages of stGlobalMinGuildGetListRet, in
// stGlobalMinGuildCurGuildInfoRet and in stGlobalMinGuildGetAskJoinListRet. A change here
// therefore touches all three.
struct stSingleMinGuildinfo : Record {
    CLASS(stSingleMinGuildinfo, Record);
    // Made together with the record, so its fields can be reached without first testing the
    // reference.
    FIELD(Ref<stMinGuildBase>, minGuidBase) = make<stMinGuildBase>();
    FIELD(u32, dwCurGuildPlayerCount);
    FIELD(u32, dwCurGuildOnlineCount);
    FIELD(u32, dwGuildPlayerTotalLvl);
    FIELD(Text<48>, szAllMasters);
    FIELD(u32, dwRank);
    FIELD(u8, btMasterSex);
    FIELD(u8, btMasterJob);
    FIELD(u32, dwWinRecord);
    FIELD(u32, dwLoseRecord);
    FIELD(u32, dwallfight);
};

// One row of membersArr in stGlobalMinGuildCurGuildInfoRet.
struct stSingleMinGuildMemberInfo : Record {
    CLASS(stSingleMinGuildMemberInfo, Record);
    FIELD(Text<48>, szName);
    FIELD(u8, btJob);
    FIELD(u8, btSex);
    FIELD(u32, dwLevel);
    FIELD(u32, dwGuildPowerLvl);
    FIELD(Text<48>, szAliaName);
    FIELD(u32, dwFightNum);
    FIELD(u32, dwRank);
    // Read it through boOnline(), which accepts only 1.
    FIELD(u8, btOnline);
    FIELD(u8, btReadyStatus);

    bool boOnline() const;
};

// One applicant in stGlobalMinGuildAskJoinGuildUserRet.
struct szAskJoinMinUserInfo : Record {
    CLASS(szAskJoinMinUserInfo, Record);
    FIELD(Text<48>, szName);
    FIELD(u8, btSex);
    FIELD(u8, btJob);
    FIELD(u32, dwLevel);
    // Already a bool, unlike btOnline in the member and application records, so this one needs no
    // method.
    FIELD(bool, boOnline);
    FIELD(u32, dwLastLoginOutTime);
    FIELD(u32, dwPlayFight);
};

// The low byte 0x2C is group 44, the high byte the command: 0x012C is command 1.
struct stCreatMinGlobalGuild : Record {
    MESSAGE(stCreatMinGlobalGuild, 0x012C);  // sent
    FIELD(u8, btOPType);
    FIELD(Text<48>, szGuildName);
};

struct stCreatMinGlobalGuildRet : Record {
    MESSAGE(stCreatMinGlobalGuildRet, 0x022C);  // received
    // The request has a field of the same name, which tells the reader which operation the result
    // belongs to.
    FIELD(u8, btOPType);
    FIELD(u32, dwGuildId);
    FIELD(u8, errorcode);  // emMinGuildErrorCode
};

// Asks for one page; the answer is the next id, 0x042C.
struct stGlobalMinGuildGetList : Record {
    MESSAGE(stGlobalMinGuildGetList, 0x032C);  // for scripts
    FIELD(u8, btType);
    FIELD(u32, dwPageNum);
};

struct stGlobalMinGuildGetListRet : Record {
    MESSAGE(stGlobalMinGuildGetListRet, 0x042C);  // received
    FIELD(u8, btType);
    FIELD(u32, dwMaxPage);
    FIELD(u32, nowPage);
    // A plain field that may be empty. In the two records where stGuildInfosArr is a method, an
    // empty list comes out as no value instead.
    FIELD(List<Ref<stSingleMinGuildinfo>>, stGuildInfosArr);
};

// Carries the applicant's own data along with the name of the guild.
struct stGlobalMinGuildAskJoinGuild : Record {
    MESSAGE(stGlobalMinGuildAskJoinGuild, 0x062C);  // for scripts
    FIELD(Text<48>, szName);
    FIELD(u8, btSex);
    FIELD(u8, btJob);
    FIELD(u32, dwLevel);
    FIELD(u8, btOnline);
    FIELD(Text<48>, szGuildName);

    bool boOnline() const;
};

struct stGlobalMinGuildAskJoinGuildRet : Record {
    MESSAGE(stGlobalMinGuildAskJoinGuildRet, 0x072C);  // received
    FIELD(u8, btErrorCode);
};

// The decision on an application, for one applicant and one guild; boAllow() reads btAllow.
struct stGlobalMinGuildMasterRetAskJoin : Record {
    MESSAGE(stGlobalMinGuildMasterRetAskJoin, 0x082C);  // for scripts
    FIELD(Text<48>, szJoinName);
    FIELD(Text<48>, szMasterName);
    FIELD(Text<48>, szGuildName);
    FIELD(u8, btAllow);
    // stGlobalMinGuildMasterRetAskJoinRet has a btIndex too, while it carries no name to tell the
    // applicant by.
    FIELD(u8, btIndex);

    bool boAllow() const;
};

struct stGlobalMinGuildCurGuildInfo : Record {
    MESSAGE(stGlobalMinGuildCurGuildInfo, 0x092C);  // for scripts
    FIELD(u8, btType);
    FIELD(u32, dwGuildId);
};

// The guild and its members in one message.
struct stGlobalMinGuildCurGuildInfoRet : Record {
    MESSAGE(stGlobalMinGuildCurGuildInfoRet, 0x0A2C);  // received
    FIELD(u8, btType);
    // Unlike minGuidBase it is not made in advance, so it must be tested before use.
    FIELD(Ref<stSingleMinGuildinfo>, guildinfo);
    FIELD(List<Ref<stSingleMinGuildMemberInfo>>, membersArr);
};

struct stGlobalMinGuildCancelAskJoin : Record {
    MESSAGE(stGlobalMinGuildCancelAskJoin, 0x0B2C);  // for scripts
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szGuildName);
};

// Has no fields, as the id says it all; the list comes with 0x0D2C.
struct stGlobalMinGuildGetAskJoinList : Record {
    MESSAGE(stGlobalMinGuildGetAskJoinList, 0x0C2C);  // sent
};

struct stGlobalMinGuildGetAskJoinListRet : Record {
    MESSAGE(stGlobalMinGuildGetAskJoinListRet, 0x0D2C);  // received
    // The raw list, which may be empty.
    FIELD(List<Ref<stSingleMinGuildinfo>>, stGuildInfos);

    /// The list, or nothing when it is empty.
    std::optional<List<Ref<stSingleMinGuildinfo>>> stGuildInfosArr() const;
};

struct stGlobalMinGuildMemberLeave : Record {
    MESSAGE(stGlobalMinGuildMemberLeave, 0x0E2C);  // for scripts
    FIELD(u8, btType);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szMasterName);
};

struct stGlobalMinGuildAskJoinGuildUser : Record {
    MESSAGE(stGlobalMinGuildAskJoinGuildUser, 0x0F2C);  // for scripts
    FIELD(int, nPage);
};

// One page of applicants, with the number of the page beside the totals.
struct stGlobalMinGuildAskJoinGuildUserRet : Record {
    MESSAGE(stGlobalMinGuildAskJoinGuildUserRet, 0x102C);  // received
    FIELD(int, nPage);
    FIELD(int, nMaxPage);
    FIELD(int, nMaxCount);
    FIELD(List<Ref<szAskJoinMinUserInfo>>, stGuildInfos);

    /// The list, or nothing when it is empty.
    std::optional<List<Ref<szAskJoinMinUserInfo>>> stGuildInfosArr() const;
};

struct stGlobalMinGuildCancelAskJoinRet : Record {
    MESSAGE(stGlobalMinGuildCancelAskJoinRet, 0x162C);  // received
    FIELD(u8, btErrorCode);
};

// Reports the outcome of a decision by code and index only.
struct stGlobalMinGuildMasterRetAskJoinRet : Record {
    MESSAGE(stGlobalMinGuildMasterRetAskJoinRet, 0x172C);  // received
    FIELD(u8, btErrorCode);
    FIELD(u8, btIndex);
};

struct stGlobalMinGuildMemberLeaveupdate : Record {
    MESSAGE(stGlobalMinGuildMemberLeaveupdate, 0x182C);  // received
    FIELD(u8, btErrorCode);
};

struct stGlobalMinGuildInviteInter : Record {
    MESSAGE(stGlobalMinGuildInviteInter, 0x192C);  // sent
    FIELD(Text<48>, szName);
};

// One record serves both directions, so a change to its fields affects receiving and sending
// alike.
struct stGlobalMinGuildInviteInterRet : Record {
    MESSAGE(stGlobalMinGuildInviteInterRet, 0x1A2C);  // both ways
    FIELD(u8, btAgree);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szGuildName);
};

// The member rows carry a ready state as well, in btReadyStatus.
struct stGlobalMinGuildReady : Record {
    MESSAGE(stGlobalMinGuildReady, 0x1B2C);  // sent
    FIELD(u8, isready);
};

}  // namespace msg
