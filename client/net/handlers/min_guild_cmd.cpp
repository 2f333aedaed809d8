/*
 * Passes the small guilds' messages on to the scripts as JSON; msgParse only hands the payload to
 * the table, and no code here acts on the content.
 */
#include "min_guild_cmd.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/mini_guild.hpp"

DESCRIBE(doClientMinGuildCmd) {}

// A further message type reaches the scripts only when it is added to this list.
static const Answers answers = {
    forScriptsAsJson<msg::stCreatMinGlobalGuildRet, msg::stGlobalMinGuildGetListRet,
                     msg::stGlobalMinGuildAskJoinGuildRet, msg::stGlobalMinGuildCurGuildInfoRet,
                     msg::stGlobalMinGuildGetAskJoinListRet, msg::stGlobalMinGuildAskJoinGuildUserRet,
                     msg::stGlobalMinGuildCancelAskJoinRet, msg::stGlobalMinGuildMasterRetAskJoinRet,
                     msg::stGlobalMinGuildMemberLeaveupdate, msg::stGlobalMinGuildInviteInterRet>()};

void doClientMinGuildCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
