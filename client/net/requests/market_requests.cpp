/*
 * Sends requests for mail, rankings, consignment, auctions, player trades and the mall. Each
 * sending method fills one record from newRequest and passes it to CMDFunc::Send with false,
 * without waiting for a reply. The consignment searches that send share newSearch, while
 * GetConsignSearchCmdForLua hands its record to the caller unsent. The trade methods read the
 * player's temporary id from UserInfo at the moment of the call, except when starting, answering
 * or cancelling, which rely on their arguments alone.
 */
#include "client/data/player/item.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/auction.hpp"
#include "client/protocol/messages/records/consignment.hpp"
#include "client/protocol/messages/records/mail.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/ranking.hpp"
#include "client/protocol/messages/records/trade.hpp"

// Starts a consignment search with the fields its three callers share. The type and name filters
// stay as newRequest made them until a caller sets its own.
static Ref<msg::stConsignSearch> newSearch(int firstOrder, emConsignSellType money) {
    const auto request = newRequest<msg::stConsignSearch>();
    // The list must have three entries from the start, because SendConsignSearchCmd writes to
    // positions 1 and 2 by index.
    request->sortType = List<u8>{static_cast<u8>(firstOrder), 0, 0};
    request->btBlur = 1;
    request->btConsignType = static_cast<u8>(money);
    return request;
}

void ClientQuestCmdGlobal::MailQuery() {
    HOT_STATIC(MailQuery);
    CMDFunc::Send(newRequest<msg::stMailQuery>(), false);
}
void ClientQuestCmdGlobal::MailQueryDetail(u32 MailId) {
    HOT_STATIC(MailQueryDetail, MailId);
    const auto request = newRequest<msg::stMailQueryDetail>();
    request->dwMailID = MailId;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::MailGetItem(u32 dwMailID, i64 i64itemid) {
    HOT_STATIC(MailGetItem, dwMailID, i64itemid);
    const auto request = newRequest<msg::stMailGetItem>();
    request->dwMailID = dwMailID;
    request->i64itemid = i64itemid;
    CMDFunc::Send(request, false);
}
// Deletes one mail or all of them; when deleting all, mailId is ignored and the list of ids is
// left alone.
void ClientQuestCmdGlobal::DeleteMail(bool bodeleteAll, u32 mailId) {
    HOT_STATIC(DeleteMail, bodeleteAll, mailId);
    const auto request = newRequest<msg::stMailDeleteMail>();
    request->bodeleteAll = bodeleteAll;
    // The list always has ten places, with the id in the first: mail 42 gives 42 followed by nine
    // zeros.
    if (!bodeleteAll) request->dwMailIDs = List<u32>{mailId, 0, 0, 0, 0, 0, 0, 0, 0, 0};
    CMDFunc::Send(request, false);
}
// The page is a u8, so it reaches 255 at most, and it is sent without an offset.
void ClientQuestCmdGlobal::GetRankingListTopTen(int _type, u8 page) {
    HOT_STATIC(GetRankingListTopTen, _type, page);
    const auto request = newRequest<msg::stGetRankTopTen>();
    request->nRankType = _type;
    request->nPage = page;
    CMDFunc::Send(request, false);
}
// Returns a search that has not been sent, so the caller must fill in the rest and send it. Only
// the sort order is set: unlike newSearch, this leaves btBlur and btConsignType as newRequest made
// them.
Ref<msg::stConsignSearch> ClientQuestCmdGlobal::GetConsignSearchCmdForLua() {
    HOT_STATIC(GetConsignSearchCmdForLua);
    const auto search = newRequest<msg::stConsignSearch>();
    search->sortType = List<u8>{1, 0, 0};
    return search;
}
void ClientQuestCmdGlobal::SendConsignSearchCmd(int sortType0, int sortType1, int sortType2, u16 itemType,
                                                u16 subItemType, const std::string& itemName,
                                                emConsignSellType ConsignSellType) {
    HOT_STATIC(SendConsignSearchCmd, sortType0, sortType1, sortType2, itemType, subItemType, itemName, ConsignSellType);
    // The first order goes through newSearch and the other two are written over its zeros, so
    // orders 2, 5, 1 end up as the list 2, 5, 1.
    const auto request = newSearch(sortType0, ConsignSellType);
    request->sortType[1] = static_cast<u8>(sortType1);
    request->sortType[2] = static_cast<u8>(sortType2);
    request->wType = itemType;
    request->wSubType = subItemType;
    request->szName = itemName;
    CMDFunc::Send(request, false);
}
// Filters by item type only, with a single sort order; the name is not set.
void ClientQuestCmdGlobal::stConsignSearch(emConsignSortType SortConsginType, u16 SearchItemType,
                                           emConsignSellType ConsignSellType) {
    HOT_STATIC(stConsignSearch, SortConsginType, SearchItemType, ConsignSellType);
    const auto request = newSearch(static_cast<int>(SortConsginType), ConsignSellType);
    request->wType = SearchItemType;
    CMDFunc::Send(request, false);
}
// Filters by name only, the counterpart of stConsignSearch, so the item type is not set.
void ClientQuestCmdGlobal::findConsignSearch(emConsignSortType SortConsginType, const std::string& itemName,
                                             emConsignSellType ConsignSellType) {
    HOT_STATIC(findConsignSearch, SortConsginType, itemName, ConsignSellType);
    const auto request = newSearch(static_cast<int>(SortConsginType), ConsignSellType);
    request->szName = itemName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::ConsignChangePage(int page, emSearchType type) {
    HOT_STATIC(ConsignChangePage, page, type);
    const auto request = newRequest<msg::stConsignChangePage>();
    // Callers count pages from 1 and the request from 0: page 1 is sent as 0, page 3 as 2. Pass 1
    // or more, as nothing here holds the value at zero.
    request->nPage = page - 1;
    request->btType = static_cast<u8>(type);
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stConsignRecord(const std::string& playername) {
    HOT_STATIC(stConsignRecord, playername);
    const auto request = newRequest<msg::stConsignRecord>();
    request->szName = playername;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::ConsignBuyItem(u32 DwIndex) {
    HOT_STATIC(ConsignBuyItem, DwIndex);
    const auto request = newRequest<msg::stConsignBuyItem>();
    request->dwIndex = DwIndex;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::ConsignTakeMyItem(u32 DwIndex) {
    HOT_STATIC(ConsignTakeMyItem, DwIndex);
    const auto request = newRequest<msg::stConsignTakeMyItem>();
    request->dwIndex = DwIndex;
    // Fixed for every call, so callers choose only the index.
    request->btType = 1;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::ActionCenterChangePage(int page) {
    HOT_STATIC(ActionCenterChangePage, page);
    const auto request = newRequest<msg::ActionCenterChangePage>();
    // The same step from 1-based to 0-based pages as in ConsignChangePage.
    request->pageIndex = page - 1;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::AuctionCenterViewMySales() {
    HOT_STATIC(AuctionCenterViewMySales);
    CMDFunc::Send(newRequest<msg::AuctionCenterViewMySales>(), false);
}
void ClientQuestCmdGlobal::AuctionCenterDiscontinueSells(u32 index) {
    HOT_STATIC(AuctionCenterDiscontinueSells, index);
    const auto request = newRequest<msg::AuctionCenterDiscontinueSells>();
    request->index = index;
    CMDFunc::Send(request, false);
}
// Names the goods by index, while donating and cancelling a donation use the item's own id; the
// two are not interchangeable.
void ClientQuestCmdGlobal::AuctionCenterBuy(u32 DwIndex, u32 count) {
    HOT_STATIC(AuctionCenterBuy, DwIndex, count);
    const auto request = newRequest<msg::AuctionCenterBuy>();
    request->Index = DwIndex;
    request->BuyCount = count;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::AuctionCenterDonate(i64 ItemOnlyId, u32 count) {
    HOT_STATIC(AuctionCenterDonate, ItemOnlyId, count);
    const auto request = newRequest<msg::AuctionCenterDonate>();
    request->itemOnlyId = ItemOnlyId;
    request->Count = count;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::AuctionCenterViewDonate() {
    HOT_STATIC(AuctionCenterViewDonate);
    CMDFunc::Send(newRequest<msg::AuctionCenterViewDonate>(), false);
}
void ClientQuestCmdGlobal::AuctionCenterCancelDonate(i64 ItemOnlyId) {
    HOT_STATIC(AuctionCenterCancelDonate, ItemOnlyId);
    const auto request = newRequest<msg::AuctionCenterCancelDonate>();
    request->itemOnlyId = ItemOnlyId;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::AuctionCenterViewSyntheticGoods(int page) {
    HOT_STATIC(AuctionCenterViewSyntheticGoods, page);
    const auto request = newRequest<msg::AuctionCenterViewSyntheticGoods>();
    // No offset here, unlike ActionCenterChangePage: page 1 is sent as 1.
    request->pageNum = page;
    CMDFunc::Send(request, false);
}
// Both arguments are plain ints, id first and price second, so a swap would compile.
void ClientQuestCmdGlobal::AuctionBidding(int Id, int Price) {
    HOT_STATIC(AuctionBidding, Id, Price);
    const auto request = newRequest<msg::AuctionBidding>();
    request->Id = Id;
    request->Price = Price;
    CMDFunc::Send(request, false);
}
// Both ids come from the caller, the player's own first; UserInfo is not consulted.
void ClientQuestCmdGlobal::TradeRequestEnDecoder(u32 SelfTempleId, u32 TargetTempleId) {
    HOT_STATIC(TradeRequestEnDecoder, SelfTempleId, TargetTempleId);
    const auto request = newRequest<msg::stStartTrade>();
    request->dwMeID = SelfTempleId;
    request->dwTargetID = TargetTempleId;
    request->btType = 0;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::TradeResponseEncoder(bool bAgree) {
    HOT_STATIC(TradeResponseEncoder, bAgree);
    const auto request = newRequest<msg::stAnswerTrade>();
    request->boAgree = bAgree;
    CMDFunc::Send(request, false);
}
// Offers the whole stack, since the number is taken from the item's own count. An item counting 20
// is offered as 20, so a part must be split off beforehand.
void ClientQuestCmdGlobal::AddTradeItem(const Ref<VyItem>& _item) {
    HOT_STATIC(AddTradeItem, _item);
    const auto request = newRequest<msg::stAddTradeItem>();
    request->dwAddPlayerId = UserInfo::Instance()->m_uTempID;
    request->dwGold = 0xFFFFFFFF;  // no money
    request->nNum = _item->m_Item->dwCount;
    request->Item = _item->m_Item;
    CMDFunc::Send(request, false);
}
// Uses the same record as AddTradeItem but sets only the two amounts and the player; Item and nNum
// are not filled in.
void ClientQuestCmdGlobal::AddTradeGold(u32 gold, u32 RMBGold) {
    HOT_STATIC(AddTradeGold, gold, RMBGold);
    const auto request = newRequest<msg::stAddTradeItem>();
    request->dwRmbGold = RMBGold;
    request->dwAddPlayerId = UserInfo::Instance()->m_uTempID;
    request->dwGold = gold;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::RemoveTradeItem(i64 i64ItemID) {
    HOT_STATIC(RemoveTradeItem, i64ItemID);
    const auto request = newRequest<msg::stRemoveTradeItem>();
    // The item's id is enough to take it back out, together with who is doing so.
    request->i64ItemID = i64ItemID;
    request->dwAddPlayerId = UserInfo::Instance()->m_uTempID;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::LockTrade(bool block) {
    HOT_STATIC(LockTrade, block);
    const auto request = newRequest<msg::stLockTrade>();
    request->dwTmpID = UserInfo::Instance()->m_uTempID;
    // The same request locks with true and unlocks with false.
    request->bLock = block;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::CommitTrade() {
    HOT_STATIC(CommitTrade);
    const auto request = newRequest<msg::stCommitTrade>();
    request->dwTmpId = UserInfo::Instance()->m_uTempID;
    // Unlike the other trade steps, committing sends the player's name next to the temporary id.
    request->szName = UserInfo::Instance()->m_strName;
    CMDFunc::Send(request, false);
}
// The name comes from the caller, where CommitTrade reads it from UserInfo. btType is 1 on every
// call.
void ClientQuestCmdGlobal::CancelTrade(const std::string& name) {
    HOT_STATIC(CancelTrade, name);
    const auto request = newRequest<msg::stCancelTrade>();
    request->btType = 1;
    request->szName = name;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::MallGetAllItem() {
    HOT_STATIC(MallGetAllItem);
    CMDFunc::Send(newRequest<msg::stMallGetAllItem>(), false);
}
// The count and cost type are sent unchecked; the price and the player's balance play no part
// here.
void ClientQuestCmdGlobal::MallBuyItem(u32 dwBaseID, int nCount, u8 btType, u8 btCostType) {
    HOT_STATIC(MallBuyItem, dwBaseID, nCount, btType, btCostType);
    const auto request = newRequest<msg::stMallBuyItem>();
    request->dwBaseID = dwBaseID;
    request->nCount = nCount;
    request->btType = btType;
    request->btCostType = btCostType;
    CMDFunc::Send(request, false);
    // Comes after Send, since the record is given up here and must not be used afterwards.
    CMDFunc::Despawn(request);
}
// Reports the given value only; the client's own behaviour does not change here.
void ClientQuestCmdGlobal::sendFCMmsg(bool value) {
    HOT_STATIC(sendFCMmsg, value);
    const auto request = newRequest<msg::stCretIsAutiAddicted>();
    request->boAutiAddicted = value;
    CMDFunc::Send(request, false);
}
