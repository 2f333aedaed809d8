#include "auction_center_cmd.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/records/auction.hpp"

DESCRIBE(doClientAuctionCenterCmd) {}

void doClientAuctionCenterCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    passToScripts<AuctionCenterSearchRet, AuctionCenterSellItemRet, AuctionCenterViewMySalesRet,
                  AuctionCenterDiscontinueSellRet, AuctionCenterBuyRet, AuctionCenterDonateRet,
                  AuctionCenterViewDonateRet, AuctionCenterCancelDonateRet, AuctionCenterViewSyntheticGoodsRet,
                  AuctionBiddingRet>(idOf(payload), payload);
}
