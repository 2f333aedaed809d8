/*
 * Hands the record types of the protocol to Names, one call of Names::add for each group of
 * related types. The types go in as template arguments, so the work is chosen when this is
 * compiled and the function takes no input and returns nothing. The record headers are included
 * because every type named below has to be declared first. A new record needs three things: its
 * struct in a header, its description in the matching source file, and its name in a list here.
 */
#include "client/classes.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/records/auction.hpp"
#include "client/protocol/messages/records/consignment.hpp"
#include "client/protocol/messages/records/guild.hpp"
#include "client/protocol/messages/records/guild_affairs.hpp"
#include "client/protocol/messages/records/guild_package.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/mail.hpp"
#include "client/protocol/messages/records/mini_guild.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/ranking.hpp"
#include "client/protocol/messages/records/relation.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/team.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/names.hpp"

// Stands outside namespace msg, so the using directive lets the lists name the types without a
// prefix and ends with the function. A global type with the same name as a record would make that
// name ambiguous and stop the build. Misspelling a type also stops the build, but nothing here
// notices a record that was left out of the lists.
void addRecordClasses() {
    using namespace msg;
    // The twelve records of shared.hpp. They are declared with CLASS and have no message number of
    // their own, as other records carry them. Eight are described by DESCRIBE_ALL in shared.cpp
    // and four by a DESCRIBE of their own.
    Names::add<stItemLocation, stNonpareil, stSimpleFeature, stCretLocation, stFeatureExtension, stMagicData,
               stSaveBuff, stSelectPlayerInfo, stItem, stCretFeature, stAbility, stChatItemMsgStr>();
    // stChangePlayerDelStateCmdRet and stChangePlayerDeleteStateRet are two types, not two
    // spellings of one. stChangePlayerDeleteState, without Ret, is in the list that starts with
    // CretClientSettingInfo, so look there before adding it here.
    Names::add<stUserLogin, stDBSelectPlayerFeature, stUserPreLogin, stUserPreLoginRet, stNormalUserLogin,
               stTradeUserLogin, stUserLoginRet, stUserReLoginGameSvr, stUserReLoginRet, stUserSelPlayer,
               stUserSelPlayerRet, stUserUpdateToken, stForceLoginKick, stClientPingCmd, stCreatePlayerCmd,
               stCreatePlayerCmdRet, stChangePlayerDelStateCmd, stChangePlayerDelStateCmdRet,
               stChangePlayerDeleteStateRet, stUpdateUserList, stClientInvitCode, stClientInvitCodeRet,
               stCheckSignalCmd>();
    // Take care with names that are close: stCretFeatureEx and stCreatureExtensionFeature here are
    // different types from stCretFeature and stFeatureExtension in the first list. The word order
    // also varies, as in stMagicMapEventAdd beside stMapMagicEventDel, so copy a name from its
    // declaration.
    Names::add<stAttackTarget, stCretAttackHurt, stShortCuts, stTmpItemInfo, stMainPlayerChangeMap, stMapCreateCret,
               stMapRemoveCret, stCretFeatureEx, stClientIsReady, stChangeGameSvrCmd, stBossOwner, stSeverIsReady,
               stCretMove, stCretMoveRet, stCretBeforeSpaceMove, stCretAfterSpaceMove, stCretChangeFeature,
               stCretChangeName, stCretAttack, stCretAttackRet, stCreatureChangeHealth, stCretLevelUp,
               stCreatureExtensionFeature, stCretLifestateChange, stReCallShowPetCmd, stCretNeiGongChange,
               stCretActionRet, stCretOnStruck, stCretStruck, stCretBuffState, stAddMagicCmd, stSetShortCuts,
               stDelShortCuts, stMapItemEventDel, stMagicMapEventAdd, stMapMagicEventDel, stMapItemEventPick,
               stSendAllMagicCmd, stCretSpellChange, stMagicCDTime, stCretPkModel, stSkillSetCmd, stCretSafeZoneType,
               stCretPetDie, stSkillDeleteCmd, stSkillLevelUpCmd, stMapItemEventAdd>();
    // Not every record starts with st, as the first two here show, so a search for that prefix
    // does not find all the types that have to be listed.
    Names::add<CretClientSettingInfo, LoginBanPlayer, stPlayerRecovery, stChangePlayerDeleteState, stCretGoldChanged,
               stCretExpChanged, stCretChat, stRefreshAbility, stCretCharBase, stPlayerBaseInfo, stCretFightNumChange,
               stForceOffline, stCretRmbGoldChanged, stCretGiftRmbGoldChanged, stCretJiFenChanged,
               stCretBindRmbGoldChanged, stCretUseItem, stTipMsg, stCretChuanNeiGongAddExp, stCretClientSet,
               stCretBindGoldChangeCmd, stCretGetChatItemMsg, stCretGetChatItemMsgRet, stCretIsAutiAddictedRet,
               stCretIsAutiAddicted>();
    // Two types are enough for a call of their own, which keeps the list equal to ranking.hpp. One
    // is declared with CLASS and the other with MESSAGE; add takes both kinds in one list.
    Names::add<stHumanRankInfo, stGetRankTopTen>();
    // stMapAddMagic and stMapDelMagic are separate from stMagicMapEventAdd and stMapMagicEventDel
    // in the list that starts with stAttackTarget. stCretDestoryItem has to be written with the
    // letters of its declaration.
    Names::add<stChangeLoadMapData, stCretDeleteItem, stCretUpdateItem, stCretItems, stResortBag, stMapNotifySafeZone,
               stResortStorage, stCretProcessingItem, stMapDelCreature, stCretItemCountChanged, stCretDestoryItem,
               stCretSplitItem, stCretViewEquip, stCretViewEquipRet, stMapAddMagic, stCretUseItemRet, stMapDelMagic,
               stMagicAction, stCretTipMessage, stCretForsakeItem>();
    // The order inside a list does not follow request and answer: stMallGetAllItemRet stands
    // before stMallGetAllItem. To see whether a type is already listed, search for the whole name,
    // since one is often the beginning of another.
    Names::add<stToClientItemAndCount, stMallItemBase, stStartTrade, stAnswerTrade, stBeginTrade, stAddTradeItem,
               stCommitTrade, stCancelTrade, stAddBuff, stFinishTrade, stLockTrade, stRemoveBuff, stRemoveTradeItem,
               stClearItem, stBreakTrade, stToNpcVisit, stToNpcCancel, stToNpcVisitDel, stMallGetAllItemRet,
               stMallBuyItem, stMallGetAllItem>();
    // Here too a short name begins longer ones: stMailQuery, stMailQueryRet, stMailQueryDetail and
    // stMailQueryDetailRet are four types, and each needs its own entry.
    Names::add<stMailSummary, stMailDetail, stMailQuery, stMailQueryRet, stMailQueryDetail, stMailGetNewMail,
               stMailGetItem, stMailDeleteMail, stMailQueryDetailRet, stMailGetItemRet>();
    // All 22 types of quest.hpp. The last, stQuestNameLenDefine, derives from Object and not from
    // Record and holds only constants, so a type needs neither fields nor a message number to
    // stand in these lists.
    Names::add<stQuestInfo, stQuestAchieveMent, stQuestSubmit, stQuestCreate, stQuestDoing, stQuestFinish,
               stQuestDialog, stQuestDelete, stQuestLogin, stQuestRefresh, stQuestTips, stQuestScriptData,
               stQuestClientData, stQuestSendQuestInfo, stQuestFilmDialogugData, stQuestClientFinish,
               stQuestClientGetByType, stAllQuestAchieveMent, stAllQuestAchieveMentRet, stEveryDayQuestRefresh,
               stWstQuestRefresh, stQuestNameLenDefine>();
    // The same 18 types that relation.cpp describes, ten through DESCRIBE_ALL and eight one by
    // one. A record added to relation.hpp belongs in both places.
    Names::add<stRelation, stRelationInfo, stFindResult, stRelationPlayerName, stRelationGetList, stRelationGetListRet,
               stRelationAdd, stRelationAddRet, stRelationAddQuery, stRelationAddAnswerQuery,
               stRelationAddAnswerQueryRet, stRelationListAddorChange, stRelationListDelete, stRelationDelete,
               stRelationDeleteRet, stRelationSearchFriend, stRelationSearchFriendRet, stRelatioPvpOnline>();
    // None of these names has the st prefix, so they are the likeliest to meet a global type of
    // the same name under the using directive. Two begin with Action instead of Auction, and
    // AuctionCenterDiscontinueSells has an s that AuctionCenterDiscontinueSellRet lacks.
    Names::add<ActionSellInfo, DonateItemInfo, SyntheticGood, AuctionCenterSearch, AuctionCenterSearchRet,
               ActionCenterChangePage, AuctionCenterSellItem, AuctionCenterSellItemRet, AuctionCenterViewMySales,
               AuctionCenterViewMySalesRet, AuctionCenterDiscontinueSells, AuctionCenterDiscontinueSellRet,
               AuctionCenterBuy, AuctionCenterBuyRet, AuctionCenterDonate, AuctionCenterDonateRet,
               AuctionCenterViewDonate, AuctionCenterViewDonateRet, AuctionCenterCancelDonate,
               AuctionCenterCancelDonateRet, AuctionCenterViewSyntheticGoods, AuctionCenterViewSyntheticGoodsRet,
               AuctionBidding, AuctionBiddingRet>();
    // Only some names have a partner in Ret: stConsignSearch and stConsignRecord do, while
    // stConsignChangePage, stConsignSellItem, stConsignBuyItem and stConsignTakeMyItem have none
    // in this list.
    Names::add<stConsignItem, stConsignRecordEvent, stARpgConsignItemProperty, stConsignSearch, stConsignChangePage,
               stConsignSearchRet, stConsignSellItem, stConsignBuyItem, stConsignTakeMyItem, stConsignRecord,
               stConsignRecordRet>();
    // stGmemberInfo and stGMember differ in the case of the m, which C++ tells apart.
    // stGlobalInviteJoinGroupRet and stGlobalInviteJoinGroupRetToMaster are two types as well, and
    // both have to stay.
    Names::add<stGmemberInfo, stGSGroupInfo, stGMember, stGlobalCreateGroup, stGlobalCreateGroupRet, stGlobalLeaveGroup,
               stGlobalLeaveGroupRet, stGlobalMasterKickOut, stGlobalMasterKickOutRet, stGlobalAskForJoinGroup,
               stGlobalAskForJoinGroupRet, stGlobalGroupUserInfo, stGlobalInviteJoinGroup, stGlobalInviteJoinGroupRet,
               stGlobalMasterDissolveGroup, stGlobalMasterDissolveGroupRet, stGroupMemberPosition,
               stGlobalGroupMemberInfoChange, stGlobalGroupChangeMaster, stGlobalGroupChangeMasterRet,
               stGlobalPlayerGroupChange, stGlobalInviteJoinGroupRetToMaster, stGlobalAskForJoinGroupRetToPlayer,
               stGlobalSetGroupState, stGlobalSetGroupStateRet, stGroupMemberAllPosition>();
    // The guild types are spread over this list and the two after it, so check all three before
    // adding one. szAskJoinUserInfo is a type too, although its prefix is elsewhere used for text
    // fields.
    Names::add<stGuildBase, stSingleGuildinfo, stSingleGuildMemberInfo, stGSGuildInfo, AliaMemberInfo,
               szAskJoinUserInfo, stGuildDB, stCreatGlobalGuild, stCreatGlobalGuildRet, stGlobalGuildChangeGuild,
               stGlobalGuildGetList, stCreatGameGuild, stGlobalGuildGetListRet, stGlobalGuildAskJoinGuild,
               stGlobalGuildAskJoinGuildRet, stGlobalGuildMasterRetAskJoin, stGlobalGuildCurGuildInfo,
               stGlobalGuildCurGuildInfoRet, stGlobalGuildMemberList, stGlobalGuildMemberListRet,
               stGlobalGuildChangeAliaName, stGlobalGuildChangeAliaNameRet, stGlobalGuildChangePowerLvl,
               stGlobalGuildChangePowerLvlRet, stGlobalGuildCancelAskJoin, stGlobalGuildGetAskJoinList,
               stGlobalGuildGetAskJoinListRet, stGlobalGuildChangeNotice, stGlobalGuildChangeNoticeRet,
               stGlobalGuildMemberLeave, stGlobalGuildGetAlia, stGlobalGuildGetAliaRet, stGlobalGuildGetAliaMember,
               stGlobalGuildGetAliaMemberRet, stGlobalGuildAskJoinGuildUser, stGlobalGuildAskJoinGuildUserRet,
               stGlobalGuildSelfInfo, stGlobalGuildSelfInfoRet, stGlobalGuildInviteInter,
               stGlobalGuildInviteInterRet>();
    // strGlobalGuildSendFightList and strGlobalGuildSendAllianceList start with str, the others
    // here with st, apart from DiplomacyGuild. stGuildMember is not the stSingleGuildMemberInfo of
    // the list before.
    Names::add<stGuildMember, stGuildMemberExten, DiplomacyGuild, stGSALLGuild, stGuildTopRankInfo, stVoter,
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
               stGlobalGuildEventView, stGlobalGuildEventViewRet>();
    // stGuidMasterDestroyItem and its Ret are written without the l of Guild, so a search for
    // Guild passes over them.
    Names::add<stDonateLog, stBeginDonateEquip, stGuildAddItem, stBeginDonateEquipRet, stViewGuildPackage,
               stViewGuildPackageRet, stWantGetGuildPackageItem, stWantGetGuildPackageItemToPlayer,
               stSucessGetGuildPackageItem, stGuidMasterDestroyItem, stGuidMasterDestroyItemRet, stGuildDonateItemLog,
               stGuildDonateItemLogRet, stGuildAddGold>();
    // Many names repeat those of the guild list with Min or Mini-like changes in the middle, but
    // the two sets are not equal: stGlobalMinGuildReady and stGlobalMinGuildMasterRetAskJoinRet
    // have no counterpart there. Changing a guild record therefore does not change the one that
    // resembles it here.
    Names::add<stMinGuildBase, stSingleMinGuildinfo, stSingleMinGuildMemberInfo, szAskJoinMinUserInfo,
               stCreatMinGlobalGuild, stCreatMinGlobalGuildRet, stGlobalMinGuildGetList, stGlobalMinGuildGetListRet,
               stGlobalMinGuildAskJoinGuild, stGlobalMinGuildAskJoinGuildRet, stGlobalMinGuildMasterRetAskJoin,
               stGlobalMinGuildCurGuildInfo, stGlobalMinGuildCurGuildInfoRet, stGlobalMinGuildCancelAskJoin,
               stGlobalMinGuildGetAskJoinList, stGlobalMinGuildGetAskJoinListRet, stGlobalMinGuildMemberLeave,
               stGlobalMinGuildAskJoinGuildUser, stGlobalMinGuildAskJoinGuildUserRet, stGlobalMinGuildCancelAskJoinRet,
               stGlobalMinGuildMasterRetAskJoinRet, stGlobalMinGuildMemberLeaveupdate, stGlobalMinGuildInviteInter,
               stGlobalMinGuildInviteInterRet, stGlobalMinGuildReady>();
}
