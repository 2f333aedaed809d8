/*
 * Passes trade and shop messages to the scripts and turns cancel codes into tips. The two paths
 * are separate: msgParse only feeds the answers table, while ShowErrorMsg has to be called with a
 * code by someone else.
 */
#include "trade_cmd.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientTradeCmd) {}

// No record here has a C++ handler, so a new trade message needs only its type added to this list.
static const Answers answers = {
    forScripts<msg::stStartTrade, msg::stAnswerTrade, msg::stBeginTrade, msg::stAddTradeItem, msg::stCommitTrade,
               msg::stCancelTrade, msg::stFinishTrade, msg::stLockTrade, msg::stRemoveTradeItem, msg::stBreakTrade,
               msg::stToNpcCancel, msg::stMallGetAllItemRet>()};

void doClientTradeCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}

void doClientTradeCmd::ShowErrorMsg(u8 btCancelType) {
    HOT(ShowErrorMsg, btCancelType);
    // The position in the table is the code, so entries must keep their order. Codes 11 and 12
    // share a text, yet both are needed to keep 13 and later in place.
    static constexpr const char* texts[] = {"",
                                            "NPC范围超出",
                                            "购买的物品不存在",
                                            "元宝不足",
                                            "执行类型不对",
                                            "该物品不能出售",
                                            "元宝超上限",
                                            "该物品不能修理",
                                            "该npc不让全部修理",
                                            "超过每次能购买的最大数量",
                                            "您的包裹已满，购买失败",
                                            "对不起,您的钻石不足,无法完成购买",
                                            "对不起,您的钻石不足,无法完成购买",
                                            "对不起,您的绑元不足,无法完成购买",
                                            "氏族声望不够",
                                            "氏族等级不够",
                                            "没有氏族",
                                            "战场声望不够",
                                            "卖物品数量超过最大限制",
                                            "交易中不能进行些操作",
                                            "超出神秘商城中该物品允许购买的最大数目",
                                            "商城维护中"};
    // Code 0 and codes past the table show nothing: 3 gives the fourth entry, 21 the last, and 22
    // is ignored.
    if (btCancelType > 0 && btCancelType < std::size(texts)) TipManager::Instance()->ShowTip(texts[btCancelType]);
}
