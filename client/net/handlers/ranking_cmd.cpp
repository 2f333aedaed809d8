/*
 * Passes a ranking to the scripts as JSON behind the text in strExtends; other messages go to
 * unknown(), and a reply with an error code is dropped silently.
 */
#include "ranking_cmd.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/ranking.hpp"
#include "engine/core/json.hpp"

DESCRIBE(doClientRankingCmd) {}

void doClientRankingCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    if (idOf(payload) != msg::stGetRankTopTen::__value) return unknown(payload);
    const auto ranks = CMDFunc::toCMD<msg::stGetRankTopTen>(payload);
    if (ranks->btErrorCode == 0)
        VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsgProcessing", strExtends + toJson(ranks));
}
