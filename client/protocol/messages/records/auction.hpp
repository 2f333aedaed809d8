// Command group 12: the auction centre.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

/// An item on sale.
struct ActionSellInfo : Record {
    // Has no id, so it travels inside AuctionCenterSearchRet and AuctionCenterViewMySalesRet. A
    // change to its fields changes the layout of both.
    CLASS(ActionSellInfo, Record);
    FIELD(u32, index);
    FIELD(Text<48>, seller);
    FIELD(Ref<stItem>, itemInfo);
    FIELD(u32, remainTime);
    FIELD(int, sellPrice);
};

// One entry of AuctionCenterViewDonateRet.
struct DonateItemInfo : Record {
    CLASS(DonateItemInfo, Record);
    FIELD(Ref<stItem>, item);
    // The raw byte as it travels; IsLocked() turns it into a bool.
    FIELD(u8, isLocked);

    bool IsLocked() const;
};

/// Something to bid for.
struct SyntheticGood : Record {
    // Travels in the list of AuctionCenterViewSyntheticGoodsRet and has no id of its own.
    CLASS(SyntheticGood, Record);
    FIELD(int, Id);
    FIELD(u32, itemBaseId);
    FIELD(int, startingPrice);
    FIELD(int, currentPrice);
    FIELD(Text<48>, bidderName);
    FIELD(u32, leftTime);
};

struct AuctionCenterSearch : Record {
    // The low byte of 0x010C is 0x0C, the group 12; the high byte, 1, tells the messages of the
    // group apart.
    MESSAGE(AuctionCenterSearch, 0x010C);  // for scripts
    // Fields travel in this order, so moving or inserting one shifts all that follow it.
    FIELD(Text<48>, itemName);
    FIELD(u8, auctionType);
    FIELD(u8, auctionSubType);
    FIELD(u8, Job);
    FIELD(u8, FilterLevel);
    FIELD(u32, MinLevelRequired);
    FIELD(u32, MaxLevelRequired);
    FIELD(u8, FilterZhuanShenLevel);
    FIELD(u32, MinZhuanShenLevelRequired);
    FIELD(u32, MaxZhuanShenLevelRequired);
    // Three bytes, each with room for one order. AuctionSort starts at 1, so 0 names none of them.
    FIELD(Array<u8[3]>, sortType);  // AuctionSort
};

struct AuctionCenterSearchRet : Record {
    MESSAGE(AuctionCenterSearchRet, 0x020C);  // received
    FIELD(u8, error);                         // AuctionCenterError
    FIELD(int, page);
    FIELD(int, pageMax);
    FIELD(List<Ref<ActionSellInfo>>, sellInfos);
};

struct ActionCenterChangePage : Record {
    MESSAGE(ActionCenterChangePage, 0x030C);  // sent
    FIELD(int, pageIndex);                    // from 0
};

struct AuctionCenterSellItem : Record {
    MESSAGE(AuctionCenterSellItem, 0x040C);  // for scripts
    // A sale is started with the item's 64-bit id but withdrawn with a 32-bit index, see
    // AuctionCenterDiscontinueSells: the two can't stand in for each other.
    FIELD(i64, ItemOnlyId);
    FIELD(u32, Count);
    FIELD(int, SellPrice);
};

struct AuctionCenterSellItemRet : Record {
    MESSAGE(AuctionCenterSellItemRet, 0x050C);  // received
    FIELD(u8, error);
    FIELD(i64, itemId);
    FIELD(float, taxrate);
};

struct AuctionCenterViewMySales : Record {
    // Without fields the whole message is its two-byte id.
    MESSAGE(AuctionCenterViewMySales, 0x080C);  // sent
};

struct AuctionCenterViewMySalesRet : Record {
    MESSAGE(AuctionCenterViewMySalesRet, 0x090C);  // received
    FIELD(List<Ref<ActionSellInfo>>, sellInfos);
};

struct AuctionCenterDiscontinueSells : Record {
    // The request's name ends in Sells, the reply's in Sell. Code that looks classes up by name
    // needs the exact spelling.
    MESSAGE(AuctionCenterDiscontinueSells, 0x0A0C);  // sent
    FIELD(u32, index);
};

struct AuctionCenterDiscontinueSellRet : Record {
    MESSAGE(AuctionCenterDiscontinueSellRet, 0x0B0C);  // received
    // The error comes first here, as in the other replies that have one, and is followed by values
    // that the request carried, too.
    FIELD(u8, error);
    FIELD(u32, index);
};

struct AuctionCenterBuy : Record {
    MESSAGE(AuctionCenterBuy, 0x0E0C);  // sent
    FIELD(u32, Index);
    FIELD(u32, BuyCount);
};

struct AuctionCenterBuyRet : Record {
    MESSAGE(AuctionCenterBuyRet, 0x0F0C);  // received
    FIELD(u8, error);
    FIELD(u32, Index);
    FIELD(u32, BuyCount);
};

struct AuctionCenterDonate : Record {
    MESSAGE(AuctionCenterDonate, 0x120C);  // sent
    // Donations are named by the 64-bit item id throughout, also when they are cancelled.
    FIELD(i64, itemOnlyId);
    FIELD(u32, Count);
};

struct AuctionCenterDonateRet : Record {
    MESSAGE(AuctionCenterDonateRet, 0x130C);  // received
    FIELD(u8, error);
    FIELD(i64, itemOnlyId);
    FIELD(float, taxrate);
};

struct AuctionCenterViewDonate : Record {
    MESSAGE(AuctionCenterViewDonate, 0x160C);  // sent
};

struct AuctionCenterViewDonateRet : Record {
    MESSAGE(AuctionCenterViewDonateRet, 0x170C);  // received
    // The list alone: unlike the search reply, this one has neither an error nor page numbers.
    FIELD(List<Ref<DonateItemInfo>>, DonateItems);
};

struct AuctionCenterCancelDonate : Record {
    MESSAGE(AuctionCenterCancelDonate, 0x180C);  // sent
    FIELD(i64, itemOnlyId);
};

struct AuctionCenterCancelDonateRet : Record {
    MESSAGE(AuctionCenterCancelDonateRet, 0x190C);  // received
    FIELD(u8, error);
    FIELD(i64, itemOnlyId);
};

struct AuctionCenterViewSyntheticGoods : Record {
    MESSAGE(AuctionCenterViewSyntheticGoods, 0x1B0C);  // sent
    // Page numbers are signed here and in the reply, so a negative one can be expressed and has to
    // be kept out by the caller.
    FIELD(int, pageNum);
};

struct AuctionCenterViewSyntheticGoodsRet : Record {
    MESSAGE(AuctionCenterViewSyntheticGoodsRet, 0x1C0C);  // received
    FIELD(int, currPage);
    FIELD(int, maxPage);
    FIELD(List<Ref<SyntheticGood>>, items);
};

struct AuctionBidding : Record {
    MESSAGE(AuctionBidding, 0x1D0C);  // sent
    // Has the same type as SyntheticGood::Id, and not that of the u32 index used for sales.
    FIELD(int, Id);
    FIELD(int, Price);
};

struct AuctionBiddingRet : Record {
    MESSAGE(AuctionBiddingRet, 0x1E0C);  // received
    // Id and Price follow in the same order as in the request.
    FIELD(u8, error);
    FIELD(int, Id);
    FIELD(int, Price);
};

}  // namespace msg
