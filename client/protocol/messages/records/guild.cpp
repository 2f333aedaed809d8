/*
 * Passes the records of guild.hpp to DESCRIBE_ALL in a single call; there is no other code here.
 */
#include "guild.hpp"

namespace msg {

// Names the same types as guild.hpp, in the same order, which makes a forgotten one easy to spot.
// stGlobalGuildGetList and stCreatGameGuild both appear although they share id 0x042A, so an id
// alone does not identify one type.
DESCRIBE_ALL(stGuildBase, stSingleGuildinfo, stSingleGuildMemberInfo, stGSGuildInfo, AliaMemberInfo, szAskJoinUserInfo,
             stGuildDB, stCreatGlobalGuild, stCreatGlobalGuildRet, stGlobalGuildChangeGuild, stGlobalGuildGetList,
             stCreatGameGuild, stGlobalGuildGetListRet, stGlobalGuildAskJoinGuild, stGlobalGuildAskJoinGuildRet,
             stGlobalGuildMasterRetAskJoin, stGlobalGuildCurGuildInfo, stGlobalGuildCurGuildInfoRet,
             stGlobalGuildMemberList, stGlobalGuildMemberListRet, stGlobalGuildChangeAliaName,
             stGlobalGuildChangeAliaNameRet, stGlobalGuildChangePowerLvl, stGlobalGuildChangePowerLvlRet,
             stGlobalGuildCancelAskJoin, stGlobalGuildGetAskJoinList, stGlobalGuildGetAskJoinListRet,
             stGlobalGuildChangeNotice, stGlobalGuildChangeNoticeRet, stGlobalGuildMemberLeave, stGlobalGuildGetAlia,
             stGlobalGuildGetAliaRet, stGlobalGuildGetAliaMember, stGlobalGuildGetAliaMemberRet,
             stGlobalGuildAskJoinGuildUser, stGlobalGuildAskJoinGuildUserRet, stGlobalGuildSelfInfo,
             stGlobalGuildSelfInfoRet, stGlobalGuildInviteInter, stGlobalGuildInviteInterRet)

}  // namespace msg
