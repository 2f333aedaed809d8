/*
 * Registers the auction records with the core. Most have fields alone and share one list;
 * DonateItemInfo has its own block because it also offers a computed property.
 */
#include "auction.hpp"

namespace msg {

DESCRIBE_ALL(ActionSellInfo, SyntheticGood, AuctionCenterSearch, AuctionCenterSearchRet, ActionCenterChangePage,
             AuctionCenterSellItem, AuctionCenterSellItemRet, AuctionCenterViewMySales, AuctionCenterViewMySalesRet,
             AuctionCenterDiscontinueSells, AuctionCenterDiscontinueSellRet, AuctionCenterBuy, AuctionCenterBuyRet,
             AuctionCenterDonate, AuctionCenterDonateRet, AuctionCenterViewDonate, AuctionCenterViewDonateRet,
             AuctionCenterCancelDonate, AuctionCenterCancelDonateRet, AuctionCenterViewSyntheticGoods,
             AuctionCenterViewSyntheticGoodsRet, AuctionBidding, AuctionBiddingRet)

DESCRIBE(DonateItemInfo) { READONLY(IsLocked, IsLocked); }
bool DonateItemInfo::IsLocked() const {
    HOT(IsLocked);
    // Exactly 1 counts as locked: 0 doesn't, and neither does 2.
    return isLocked == 1;
}

}  // namespace msg
