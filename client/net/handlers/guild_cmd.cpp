/*
 * Passes the guild's messages on to the Lua scripts, nearly all of them as JSON without a look at
 * their content. Only the list of leaders has a function here: showLeaders sends the scripts a
 * line for each and asks the server for that leader's equipment. The reply arrives as an item
 * message, and showGuildMember sends it to the scripts under the same name.
 */
#include "guild_cmd.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/protocol/messages/records/guild.hpp"
#include "client/protocol/messages/records/guild_affairs.hpp"
#include "client/protocol/messages/records/item.hpp"

DESCRIBE(doClientGuildCmd) {}

/// Tells the scripts who they are, and asks how they look.
static void showLeaders(const Ref<msg::stGlobalGuildMasterInfo>& leaders) {
    const auto all = leaders->MasterInfos;
    for (const auto& leader : all) {
        // With three leaders, Ann of power level 5 gives "3+Ann+5". The total is repeated in each
        // line.
        VyLuaEngine::Instance()->CallLuaBridgeFunction(
            "OnMsg", "GuildMemberInfo",
            formatText("{0}+{1}+{2}",
                       {std::to_string(all.size()), leader->szName, std::to_string(leader->dwGuildPowerLvl)}));
        const auto request = newRequest<msg::stCretViewEquip>();
        // The reply is sorted by this type: showEquipment sends emSiegeInfo to the scripts and not
        // to the bag.
        request->btViewType = static_cast<u8>(ViewEquipType::emSiegeInfo);
        request->szName = leader->szName;
        CMDFunc::Send(request, false);
    }
}

static const Answers answers = {
    on(showLeaders),
    forScriptsAsJson<
        msg::stCreatGlobalGuildRet, msg::stGlobalGuildChangeGuild, msg::stGlobalGuildGetListRet,
        msg::stGlobalGuildAskJoinGuildRet, msg::stGlobalGuildMasterRetAskJoin, msg::stGlobalGuildCurGuildInfoRet,
        msg::stGlobalGuildMemberListRet, msg::stGlobalGuildChangePowerLvlRet, msg::stGlobalGuildGetAskJoinListRet,
        msg::stGlobalGuildChangeNoticeRet, msg::stGlobalGuildAddToDiplomacyRet, msg::stGlobalGuildGetDiplomacyListRet,
        msg::stGlobalGuildDelToDiplomacyRet, msg::stGlobalGuildAskJoinGuildUserRet,
        msg::stGlobalGuildGetDiplomacyTypeNumRet, msg::stGlobalGuildGameSvrGetGuildRet, msg::stGlobalGuildSelfInfoRet,
        msg::stGlobalGuildBeginBanMasterRet, msg::stGlobalGuildVoteBanMasterRet, msg::stGlobalGuildVoteBanMasterNotice,
        msg::stGlobalGuildInviteInterRet, msg::stGlobalGuildEventViewRet>()};

void doClientGuildCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
