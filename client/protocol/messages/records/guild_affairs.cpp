/*
 * Passes the records of guild_affairs.hpp to DESCRIBE_ALL in a single call; there is no other code
 * here.
 */
#include "guild_affairs.hpp"

namespace msg {

// Follows the order of guild_affairs.hpp, so the list and the header can be compared side by side
// when a type is added. stGlobalGuildLevelUp and stGlobalGuildMasterInfo are both named although
// they share id 0x312A: one is sent, the other received.
DESCRIBE_ALL(stGuildMember, stGuildMemberExten, DiplomacyGuild, stGSALLGuild, stGuildTopRankInfo, stVoter,
             stCrossBattleGuildMember, stGuildEvent, stGuildRelation, stGuildLevelUp, stGlobalGuildAddToDiplomacy,
             stGlobalGuildAddToDiplomacyRet, stGlobalGuildGetDiplomacyList, stGlobalGuildGetDiplomacyListRet,
             stGlobalGuildDelToDiplomacy, stGlobalGuildDelToDiplomacyRet, strGlobalGuildSendFightList,
             stGlobalGuildGetDiplomacyTypeNum, stGlobalGuildGetDiplomacyTypeNumRet, stGlobalGuildChangeExp,
             stGlobalGuildDediction, stGlobalGuildChangeFlag, stGlobalGuildChangeWeekBoss,
             stGlobalGuildGameSvrGetGuildRet, strGlobalGuildSendAllianceList, stVirarMasterBlanUser,
             stGlobalGuildTopRank, stGlobalGuildLevelUp, stGlobalGuildMasterInfo, stGlobalGuildCallMemberScript,
             stGlobalGuildBeginBanMaster, stGlobalGuildBeginBanMasterRet, stGlobalGuildVoteBanMaster,
             stGlobalGuildVoteBanMasterRet, stGlobalGuildVoteBanMasterNotice, stGlobalGuildVoteBanMasterView,
             stGlobalGuildVirarOverView, stGlobalSelectCrossBattleMember, stGlobalSelectCrossBattleMemberRet,
             stGlobalCrossBattleMember, stGlobalCrossBattleMemberRet, stClientCrossBattleGuildInfo,
             stGlobalGuildEventView, stGlobalGuildEventViewRet)

}  // namespace msg
