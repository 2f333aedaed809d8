/*
 * Shows tips for the outcome of adding, removing or answering a friend request. Incoming bytes go
 * from msgParse to the answers table, which also lists five records that have no handler here.
 */
#include "relation_cmd.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/relation.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientRelationCmd) {}

static void showError(u8 code) {
    // Code 0 is success and stays silent. The cast matters, since textOf finds its text by the
    // enum type.
    if (code != 0) TipManager::Instance()->ShowTip(textOf(static_cast<emFRIENDErrorCode>(code)));
}

static void added(const Ref<msg::stRelationAddRet>& reply) { showError(reply->btErrorCode); }
static void removed(const Ref<msg::stRelationDeleteRet>& reply) { showError(reply->btErrorCode); }
static void answered(const Ref<msg::stRelationAddAnswerQuery>& answer) {
    // Exactly 1 counts as consent; 0 or 2 would both show the refusal.
    TipManager::Instance()->ShowTip(answer->boAgree == 1 ? "已成为对方好友" : "对方拒绝您的请求");
}

static const Answers answers = {
    on(added, Scripts::First), on(removed, Scripts::First), on(answered, Scripts::First),
    forScripts<msg::stRelationGetListRet, msg::stRelationAddQuery, msg::stRelationListAddorChange,
               msg::stRelationListDelete, msg::stRelatioPvpOnline>()};

void doClientRelationCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
