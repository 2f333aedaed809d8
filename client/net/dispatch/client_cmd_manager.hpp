// Which handler takes which group of messages.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"

// clang-format off
/// The groups, a message's first byte, each with the class that handles it.
ENUM(ECmdType, u8,
    CMD_LOGIN                     = 1   TEXT("doClientLoginCmd"),
    CMD_GAMESVR                   = 2   TEXT("doClientGameCmd"),
    CMD_GAMESVR_ITEM              = 3   TEXT("doClientItemCmd"),
    CMD_GAMESVR_TRADE             = 4   TEXT("doClientTradeCmd"),
    CMD_GAMESVR_MAIL              = 8   TEXT("doClientEmailCmd"),
    CMD_GAMESVR_QUEST             = 9   TEXT("doClientQuestCmd"),
    CMD_GAMESVR_FRIEND            = 10  TEXT("doClientRelationCmd"),
    CMD_AuctionCenter_CONSIGNMENT = 12  TEXT("doClientAuctionCenterCmd"),
    CMD_GAMESVR_CONSIGNMENT       = 31  TEXT("doClientConsignment"),
    CMD_GAMESVR_RANK              = 32  TEXT("doClientRankingCmd"),
    CMD_GLOBALSVR_GROUP           = 40  TEXT("doClientTeamCmd"),
    CMD_GLOBALSVR_GUILD           = 42  TEXT("doClientGuildCmd"),
    CMD_GLOBALSVR_GUILD_PACKAGE   = 43  TEXT("doClientGuildPackageCmd"),
    CMD_GLOBALSVR_MINGUILD        = 44  TEXT("doClientMinGuildCmd"),
    CMD_SIGNAL                    = 255 TEXT("doClientSignalCmd"))
// clang-format on

class ClientCmdManager : public SingletonUnSafeTemplate<ClientCmdManager> {
    CLASS(ClientCmdManager, SingletonUnSafeTemplate<ClientCmdManager>);

public:
    void construct();
    void InitAllCmd();
    Ref<ClientCmdBase> GetClientCmd(u8 cmd) const;  // none for a group that nobody handles

    FIELD(List<Ref<ClientCmdBase>>, m_ClientCmds);  // by group
};
