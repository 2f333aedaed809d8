#include "guild_cmd.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/protocol/messages/records/guild.hpp"
#include "client/protocol/messages/records/guild_affairs.hpp"
#include "client/protocol/messages/records/item.hpp"

DESCRIBE(doClientGuildCmd) {}

/// Tells the scripts who they are, and asks how they look.
static void showLeaders(const Ref<msg::stGlobalGuildMasterInfo>& leaders) {
    const auto all = leaders->MasterInfos;
    for (const auto& leader : all) {
        VyLuaEngine::Instance()->CallLuaBridgeFunction(
            "OnMsg", "GuildMemberInfo",
            formatText("{0}+{1}+{2}",
                       {std::to_string(all.size()), leader->szName, std::to_string(leader->dwGuildPowerLvl)}));
        const auto request = newRequest<msg::stCretViewEquip>();
        request->btViewType = static_cast<u8>(ViewEquipType::emSiegeInfo);
        request->szName = leader->szName;
        CMDFunc::Send(request, false);
    }
}

void doClientGuildCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    if (passToScriptsAsJson<
            stCreatGlobalGuildRet, stGlobalGuildChangeGuild, stGlobalGuildGetListRet, stGlobalGuildAskJoinGuildRet,
            stGlobalGuildMasterRetAskJoin, stGlobalGuildCurGuildInfoRet, stGlobalGuildMemberListRet,
            stGlobalGuildChangePowerLvlRet, stGlobalGuildGetAskJoinListRet, stGlobalGuildChangeNoticeRet,
            stGlobalGuildAddToDiplomacyRet, stGlobalGuildGetDiplomacyListRet, stGlobalGuildDelToDiplomacyRet,
            stGlobalGuildAskJoinGuildUserRet, stGlobalGuildGetDiplomacyTypeNumRet, stGlobalGuildGameSvrGetGuildRet,
            stGlobalGuildSelfInfoRet, stGlobalGuildBeginBanMasterRet, stGlobalGuildVoteBanMasterRet,
            stGlobalGuildVoteBanMasterNotice, stGlobalGuildInviteInterRet, stGlobalGuildEventViewRet>(idOf(payload),
                                                                                                      payload))
        return;
    if (idOf(payload) == stGlobalGuildMasterInfo::__value)
        showLeaders(CMDFunc::toCMD<stGlobalGuildMasterInfo>(payload));
}
