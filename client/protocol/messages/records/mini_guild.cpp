/*
 * Registers the mini guild records and turns some of their raw values into handier ones. Records
 * of plain fields share one DESCRIBE_ALL; a record with a computed value has its own DESCRIBE,
 * followed by the method behind it. The methods work from the current field at each call and keep
 * no state.
 */
#include "mini_guild.hpp"

namespace msg {

DESCRIBE_ALL(stMinGuildBase, stSingleMinGuildinfo, szAskJoinMinUserInfo, stCreatMinGlobalGuild,
             stCreatMinGlobalGuildRet, stGlobalMinGuildGetList, stGlobalMinGuildGetListRet,
             stGlobalMinGuildAskJoinGuildRet, stGlobalMinGuildCurGuildInfo, stGlobalMinGuildCurGuildInfoRet,
             stGlobalMinGuildCancelAskJoin, stGlobalMinGuildGetAskJoinList, stGlobalMinGuildMemberLeave,
             stGlobalMinGuildAskJoinGuildUser, stGlobalMinGuildCancelAskJoinRet, stGlobalMinGuildMasterRetAskJoinRet,
             stGlobalMinGuildMemberLeaveupdate, stGlobalMinGuildInviteInter, stGlobalMinGuildInviteInterRet,
             stGlobalMinGuildReady)

DESCRIBE(stSingleMinGuildMemberInfo) { READONLY(boOnline, boOnline); }
// Only exactly 1 counts as online; 0 and, say, 2 both give false.
bool stSingleMinGuildMemberInfo::boOnline() const {
    HOT(boOnline);
    return btOnline == 1;
}

DESCRIBE(stGlobalMinGuildAskJoinGuild) { READONLY(boOnline, boOnline); }
bool stGlobalMinGuildAskJoinGuild::boOnline() const {
    HOT(boOnline);
    return btOnline == 1;
}

DESCRIBE(stGlobalMinGuildMasterRetAskJoin) { READONLY(boAllow, boAllow); }
// Strict as well: a btAllow other than 1 is a refusal.
bool stGlobalMinGuildMasterRetAskJoin::boAllow() const {
    HOT(boAllow);
    return btAllow == 1;
}

DESCRIBE(stGlobalMinGuildGetAskJoinListRet) { READONLY(stGuildInfosArr, stGuildInfosArr); }
// An empty list becomes an empty optional, so a caller must test the result before taking the list
// out of it.
std::optional<List<Ref<stSingleMinGuildinfo>>> stGlobalMinGuildGetAskJoinListRet::stGuildInfosArr() const {
    HOT(stGuildInfosArr);
    if (stGuildInfos.empty()) return {};
    return stGuildInfos;
}
DESCRIBE(stGlobalMinGuildAskJoinGuildUserRet) { READONLY(stGuildInfosArr, stGuildInfosArr); }
std::optional<List<Ref<szAskJoinMinUserInfo>>> stGlobalMinGuildAskJoinGuildUserRet::stGuildInfosArr() const {
    HOT(stGuildInfosArr);
    if (stGuildInfos.empty()) return {};
    return stGuildInfos;
}

}  // namespace msg
