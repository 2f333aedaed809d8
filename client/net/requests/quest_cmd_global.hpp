// What the client asks of the game server: one method for each request, all callable by scripts. Their bodies stand
// beside this file, one file for each concern.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "client/world/map/face_dir.hpp"
#include "client/world/map/grid_index.hpp"
#include "engine/core/describe.hpp"

// Declares the client's requests to the game server as static methods of one class, so game code
// and scripts need no instance. In the bodies for the world, friends and teams, a call takes a
// reset record from newRequest, fills it from the arguments and sometimes from UserInfo, and
// passes it to CMDFunc::Send. They return nothing, so a caller doesn't learn here whether a
// request went out. Item, task and record types are only named ahead because the signatures use
// them just through Ref; code that looks inside one needs its full header.
class NpcTask;
class VyItem;
namespace msg {
struct stConsignSearch;
struct stItem;
}  // namespace msg

// Declares no fields and only static methods. Scripts call them by name, so a rename can break a
// script without any complaint from the compiler.
class ClientQuestCmdGlobal : public Object {
    CLASS(ClientQuestCmdGlobal, Object);

public:
    // ---- The world, movement, fights, the chat ----
    static void stClientIsReady();
    // A name with '#' or '*' in it is refused with a tip and nothing is sent. The account isn't a
    // parameter: it comes from UserInfo.
    static void CreatePlayer(const std::string& strName, emJobType job, emSexType sex);
    // Dropped without notice while the network engine is reconnecting, as are stCretAttack and
    // stPickItem. A caller that already shows the step can't tell from the call that it wasn't
    // sent.
    static void stMapMoveObj(GridIndex grid, emMoveType moveType, EFaceDir eFaceDir, u8 step);
    // targetObjID and grid both travel, so the server gets the target's id together with a place.
    static void stCretAttack(u32 magicID, u32 hitMagicID, GridIndex grid, u32 targetObjID);
    static void stPickItem(i64 i64Id, u16 wX, u16 wY);
    // Isn't held back during a reconnection, unlike the three requests above.
    static void stToNpcVisit(u32 tempID, GridIndex grid);
    // npcTask mustn't be null: its type and its m_StrRet are read at once.
    static void stQuestSubmit(const Ref<NpcTask>& npcTask);
    static void SetPKModel(emPkModel pkModel);
    // An empty voiceID means plain text, and audioTime is then ignored. Otherwise msg, voiceID and
    // audioTime are packed together into one JSON text.
    static void SendChatCmd(emChatType chatType, const std::string& msg, const std::string& targetName,
                            const std::string& voiceID, int audioTime);
    static void stCretGetChatItemMsg(i64 i64OnlyID, i64 i64ItemId, u8 type);

    // ---- Calls of the server's scripts ----
    static void BackGuildHouse();
    // mapid becomes part of the text of a script call, which is why it is a string here and a
    // number in stGuildMoveCity.
    static void stGuildStartJindi(const std::string& mapid);
    static void stGuildMoveCity(u32 mapid, u8 israr, u8 type);

    // ---- Items ----
    static void DestoryPackageItem(i64 itemOnlyId);
    static void DiscardPackageItem(i64 itemOnlyId);
    static void UsePackageItem(i64 itemOnlyId);
    static void ResortPackageItem();
    static void ResortStorageItem();
    static void ChangePackageItemPos(i64 itemOnlyId, int srcLocation, int destLocation);
    // Takes the item's id and an int count, while the methods for wearing and storing below take
    // the whole VyItem.
    static void SplitPackageItem(i64 itemOnlyId, int count);
    static void EquipPackageItem(const Ref<VyItem>& _item);
    static void UnLoadEquipPackageItem(const Ref<VyItem>& _item);
    static void PutWareHousePackageItem(const Ref<VyItem>& _item);
    static void TakeOffWareHousePackageItem(const Ref<VyItem>& _item);
    static void SetShortCuts(i64 id, int type, u8 row);
    static void DelShortCuts(i64 id, int type, u8 row);
    /// Where an item is worn: of two equal places the empty one, or the one with the worse item.
    static int isLRPosition(const Ref<VyItem>& item);

    // ---- Friends, enemies, teams ----
    static void RelationGetList(emListType _type);
    static void stRelationOperate(emListType _type, const std::string& username);
    // A refusal is sent too, with boAgree false, rather than being dropped here.
    static void RelationAddAnswerQuery(const std::string& username, bool boAgree);
    static void RelationDelete(emListType _type, i64 i64OnlyId, const std::string& userName);
    static void RelationSearchFriend(const std::string& userName);
    // btType and viewEquipType are separate fields of the request; the second is narrowed to eight
    // bits.
    static void CretViewEquip(u8 btType, const std::string& username, ViewEquipType viewEquipType);
    static void stCreatTeam();
    static void stLeaveTeam(i64 i64OnlyId);
    static void stKickTeam(i64 kickid);
    // job and level come from the caller, not from UserInfo, so they have to be current when the
    // call is made.
    static void stTeamJionTeam(const std::string& name, u8 job, u32 level);
    // Only for the leader of a team: the team's id and the leader's name are taken from the
    // player's own UserInfo.
    static void sendMasterAgreeRefuse(const std::string& applyName, u8 bAllow);
    // Asks about the team with the given id, which needn't be the player's own.
    static void sendGetTeamInfo(u32 dwGroupId);
    /// Without a team of one's own, one is made first, and nobody invited yet.
    static void stInviteTeam(const std::string& name);
    static void stDissolveTeam();
    static void stChangeMaster(const std::string& name);
    // Can only accept: there is no parameter for a refusal.
    static void stChangeMasterRet(const std::string& name);
    static void SetGroupState(u8 groupState);

    // ---- Guilds, their storehouse, small guilds ----
    static void stCreatGuild(u8 btOPType, const std::string& szGuildName, const std::string& szGuildNotice);
    static void stGetGuildList(u8 btType, u32 dwPageNum);
    static void stAskJionGuild(const std::string& szName, u8 btSex, u8 btJob, u32 dwLevel, u8 boOnline,
                               const std::string& szGuildName);
    // Three strings stand side by side, so the compiler won't notice two that are swapped. The
    // order is szJoinName, szMasterName, szGuildName.
    static void stGuildMasterDealAskJion(const std::string& szJoinName, const std::string& szMasterName,
                                         const std::string& szGuildName, u32 dwGuildId, u8 boAllow, u8 btErrorCode);
    static void stGetCurGuildInfo(u8 btType, u32 dwGuildId);
    static void stGetGuildMember(u32 dwPageNum, u8 btType, u8 boShowOffLine);
    static void stChangeGuildAliaName(u8 btType, const std::string& szName, const std::string& szAliaName);
    static void stChangeGuildPowerLvl(const std::string& szName, u32 dwPowerLvl);
    static void stCancelAskJionGuild(const std::string& szName, const std::string& szGuildName);
    static void stGetApplyGuildList();
    static void stChangeGuildNotice(u8 btType, u32 dwLevel, const std::string& szGuildNotice, u32 autoJoinLevel);
    static void stGuildMemberLeave(u8 btType, const std::string& szName, const std::string& szMasterName);
    static void stGetGuildAlia();
    static void stAddGulidDiplomacy(u8 btType, const std::string& szGuildName);
    static void stGetGulidDiplomacyList(u8 btType);
    static void stDelGuildDiplomacy(u8 btType, const std::string& szGuildName);
    static void stSendGuildFightList(const List<u32>& guilds);
    static void stGetGuildAskJionUser(int nPage);
    static void stGetGuildDiplomacyTypeNum();
    // dwGuild and dwAdd are only eight bits wide here, in spite of their prefix: 300 would arrive
    // as 44.
    static void stChangeGuildExp(u8 btType, u8 dwGuild, u8 dwAdd, const std::string& szEvent);
    static void stChangeGuildDediction(u32 dwDayGuildDedication, u32 dwGuildDedication);
    // dwAdd is unsigned, so a decrease can't be passed as a negative number; GlobalGuildLevelUp
    // takes a signed nAdd.
    static void stChangeGuildFlag(u32 dwGuildId, u32 dwAdd);
    static void stChangeGuildKillBoss(u8 btType, u32 dwGuildId, u32 dwAdd);
    static void stGetGuildSelfInfo();
    static void GlobalGuildLevelUp(i64 i64Onlyid, u32 dwGuildId, int nAdd);
    static void stGuildBanMaster(u8 btType, const std::string& szDesc);
    static void stGuildVoteBanMaster(u8 btVote);
    static void stGuildInviteInter(int nError, const std::string& szName);
    static void stGlobalGuildInviteInterRet(const std::string& username, const std::string& szGuildName, bool boAgree);
    static void stGlobalGuildEventView(u32 guildID);
    static void stDonateEquip(i64 i64ItemId, u32 dwStoreId);
    static void stViewGuildPackage(u32 dwStoreId);
    static void stWantGetGuildPackageItem(i64 i64ItemId);
    // Takes the protocol's own stItem record, not the client's VyItem that the package methods
    // use.
    static void stWantGetGuildPackageItemToPlayer(const Ref<msg::stItem>& item);
    static void stGuidMasterDestroyItem(i64 i64ItemId);
    static void stGuildDonateItemLog();
    static void stGuildAddGold(int nAddGold, const std::string& szLuaFunc);
    static void CreatMinGlobalGuild(u8 opType, const std::string& guildName);
    static void GlobalMinGuildGetAskJoinList();
    static void GlobalMinGuildInviteInter(const std::string& UserName);
    static void GlobalMinGuildInviteInterRet(const std::string& Name, const std::string& TeameName, bool bAgree);
    static void GlobalMinGuildReady(bool bReady);

    // ---- Mail, rankings, markets, trade ----
    static void MailQuery();
    static void MailQueryDetail(u32 MailId);
    static void MailGetItem(u32 dwMailID, i64 i64itemid);
    // The flag comes first. With the arguments swapped the call still compiles, since numbers and
    // bools convert to each other.
    static void DeleteMail(bool bodeleteAll, u32 mailId);
    static void GetRankingListTopTen(int _type, u8 page);
    /// A search for scripts to fill and send.
    static Ref<msg::stConsignSearch> GetConsignSearchCmdForLua();
    static void SendConsignSearchCmd(int sortType0, int sortType1, int sortType2, u16 itemType, u16 subItemType,
                                     const std::string& itemName, emConsignSellType ConsignSellType);
    // Narrows by item type, where findConsignSearch narrows by item name; sorting and kind of sale
    // are chosen alike in both.
    static void stConsignSearch(emConsignSortType SortConsginType, u16 SearchItemType,
                                emConsignSellType ConsignSellType);
    static void findConsignSearch(emConsignSortType SortConsginType, const std::string& itemName,
                                  emConsignSellType ConsignSellType);
    static void ConsignChangePage(int page, emSearchType type);
    static void stConsignRecord(const std::string& playername);
    static void ConsignBuyItem(u32 DwIndex);
    static void ConsignTakeMyItem(u32 DwIndex);
    static void ActionCenterChangePage(int page);
    static void AuctionCenterViewMySales();
    static void AuctionCenterDiscontinueSells(u32 index);
    // Names a sale by its index, while AuctionCenterDonate and AuctionCenterCancelDonate name an
    // item by its 64-bit id. An index given to those would widen silently, so keep the two kinds
    // of number apart.
    static void AuctionCenterBuy(u32 DwIndex, u32 count);
    static void AuctionCenterDonate(i64 ItemOnlyId, u32 count);
    static void AuctionCenterViewDonate();
    static void AuctionCenterCancelDonate(i64 ItemOnlyId);
    static void AuctionCenterViewSyntheticGoods(int page);
    static void AuctionBidding(int Id, int Price);
    static void TradeRequestEnDecoder(u32 SelfTempleId, u32 TargetTempleId);
    static void TradeResponseEncoder(bool bAgree);
    static void AddTradeItem(const Ref<VyItem>& _item);
    // Both amounts are unsigned: a negative int would turn into a huge sum instead of being
    // refused.
    static void AddTradeGold(u32 gold, u32 RMBGold);
    static void RemoveTradeItem(i64 i64ItemID);
    static void LockTrade(bool block);
    static void CommitTrade();
    static void CancelTrade(const std::string& name);
    static void MallGetAllItem();
    static void MallBuyItem(u32 dwBaseID, int nCount, u8 btType, u8 btCostType);
    static void sendFCMmsg(bool value);
};
