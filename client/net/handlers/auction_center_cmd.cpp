/*
 * Makes records of the listed auction replies and hands them to the scripts, without acting on
 * them itself. Other ids end in ClientCmdBase::unknown().
 */
#include "auction_center_cmd.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/auction.hpp"

DESCRIBE(doClientAuctionCenterCmd) {}

static const Answers answers = {
    forScripts<msg::AuctionCenterSearchRet, msg::AuctionCenterSellItemRet, msg::AuctionCenterViewMySalesRet,
               msg::AuctionCenterDiscontinueSellRet, msg::AuctionCenterBuyRet, msg::AuctionCenterDonateRet,
               msg::AuctionCenterViewDonateRet, msg::AuctionCenterCancelDonateRet,
               msg::AuctionCenterViewSyntheticGoodsRet, msg::AuctionBiddingRet>()};

void doClientAuctionCenterCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    // The result is null for these, so no record goes back to the pool here.
    answers.hear(payload);
}
