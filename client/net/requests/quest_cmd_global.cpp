#include "quest_cmd_global.hpp"
#include "client/data/player/item.hpp"
#include "client/protocol/messages/records/consignment.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/quests/runtime/npc_task.hpp"

DESCRIBE(ClientQuestCmdGlobal) {
    METHODS(stClientIsReady, CreatePlayer, stMapMoveObj, stCretAttack, stPickItem, stToNpcVisit, stQuestSubmit,
            SetPKModel, SendChatCmd, stCretGetChatItemMsg, BackGuildHouse, stGuildStartJindi, stGuildMoveCity,
            DestoryPackageItem, DiscardPackageItem, UsePackageItem, ResortPackageItem, ResortStorageItem,
            ChangePackageItemPos, SplitPackageItem, EquipPackageItem, UnLoadEquipPackageItem, PutWareHousePackageItem,
            TakeOffWareHousePackageItem, SetShortCuts, DelShortCuts, isLRPosition, RelationGetList, stRelationOperate,
            RelationAddAnswerQuery, RelationDelete, RelationSearchFriend, CretViewEquip, stCreatTeam, stLeaveTeam,
            stKickTeam, stTeamJionTeam, sendMasterAgreeRefuse, sendGetTeamInfo, stInviteTeam, stDissolveTeam,
            stChangeMaster, stChangeMasterRet, SetGroupState, stCreatGuild, stGetGuildList, stAskJionGuild,
            stGuildMasterDealAskJion, stGetCurGuildInfo, stGetGuildMember, stChangeGuildAliaName, stChangeGuildPowerLvl,
            stCancelAskJionGuild, stGetApplyGuildList, stChangeGuildNotice, stGuildMemberLeave, stGetGuildAlia,
            stAddGulidDiplomacy, stGetGulidDiplomacyList, stDelGuildDiplomacy, stSendGuildFightList,
            stGetGuildAskJionUser, stGetGuildDiplomacyTypeNum, stChangeGuildExp, stChangeGuildDediction,
            stChangeGuildFlag, stChangeGuildKillBoss, stGetGuildSelfInfo, GlobalGuildLevelUp, stGuildBanMaster,
            stGuildVoteBanMaster, stGuildInviteInter, stGlobalGuildInviteInterRet, stGlobalGuildEventView,
            stDonateEquip, stViewGuildPackage, stWantGetGuildPackageItem, stWantGetGuildPackageItemToPlayer,
            stGuidMasterDestroyItem, stGuildDonateItemLog, stGuildAddGold, CreatMinGlobalGuild,
            GlobalMinGuildGetAskJoinList, GlobalMinGuildInviteInter, GlobalMinGuildInviteInterRet, GlobalMinGuildReady,
            MailQuery, MailQueryDetail, MailGetItem, DeleteMail, GetRankingListTopTen, GetConsignSearchCmdForLua,
            SendConsignSearchCmd, stConsignSearch, findConsignSearch, ConsignChangePage, stConsignRecord,
            ConsignBuyItem, ConsignTakeMyItem, ActionCenterChangePage, AuctionCenterViewMySales,
            AuctionCenterDiscontinueSells, AuctionCenterBuy, AuctionCenterDonate, AuctionCenterViewDonate,
            AuctionCenterCancelDonate, AuctionCenterViewSyntheticGoods, AuctionBidding, TradeRequestEnDecoder,
            TradeResponseEncoder, AddTradeItem, AddTradeGold, RemoveTradeItem, LockTrade, CommitTrade, CancelTrade,
            MallGetAllItem, MallBuyItem, sendFCMmsg);
}
