/*
 * Registers the message handler classes with Names in a single call. Each one is a template
 * argument, so its header has to be included above; idle_cmds.hpp brings three of them.
 */
#include "client/classes.hpp"
#include "client/net/handlers/auction_center_cmd.hpp"
#include "client/net/handlers/consignment.hpp"
#include "client/net/handlers/email_cmd.hpp"
#include "client/net/handlers/game_cmd.hpp"
#include "client/net/handlers/guild_cmd.hpp"
#include "client/net/handlers/guild_package_cmd.hpp"
#include "client/net/handlers/idle_cmds.hpp"
#include "client/net/handlers/item_cmd.hpp"
#include "client/net/handlers/login_cmd.hpp"
#include "client/net/handlers/min_guild_cmd.hpp"
#include "client/net/handlers/quest_cmd.hpp"
#include "client/net/handlers/ranking_cmd.hpp"
#include "client/net/handlers/relation_cmd.hpp"
#include "client/net/handlers/signal_cmd.hpp"
#include "client/net/handlers/team_cmd.hpp"
#include "client/net/handlers/trade_cmd.hpp"
#include "engine/core/names.hpp"

// A new handler needs both its header and its entry here. The compiler doesn't notice a forgotten
// entry, and the alphabetical order makes one easier to spot.
void addHandlerClasses() {
    Names::add<doClientAuctionCenterCmd, doClientBattleCmd, doClientConsignment, doClientEmailCmd, doClientGameCmd,
               doClientGuildCmd, doClientGuildPackageCmd, doClientItemCmd, doClientLoginCmd, doClientMinGuildCmd,
               doClientQuestCmd, doClientRankingCmd, doClientRelationCmd, doClientScenesCmd, doClientShopCmd,
               doClientSignalCmd, doClientTeamCmd, doClientTradeCmd>();
}
