#include "min_guild_cmd.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/records/mini_guild.hpp"

DESCRIBE(doClientMinGuildCmd) {}

void doClientMinGuildCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    passToScriptsAsJson<stCreatMinGlobalGuildRet, stGlobalMinGuildGetListRet, stGlobalMinGuildAskJoinGuildRet,
                        stGlobalMinGuildCurGuildInfoRet, stGlobalMinGuildGetAskJoinListRet,
                        stGlobalMinGuildAskJoinGuildUserRet, stGlobalMinGuildCancelAskJoinRet,
                        stGlobalMinGuildMasterRetAskJoinRet, stGlobalMinGuildMemberLeaveupdate,
                        stGlobalMinGuildInviteInterRet>(idOf(payload), payload);
}
