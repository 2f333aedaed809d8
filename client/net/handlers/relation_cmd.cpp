#include "relation_cmd.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/records/relation.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientRelationCmd) {}

static void showError(u8 code) {
    if (code != 0) TipManager::Instance()->ShowTip(textOf(static_cast<emFRIENDErrorCode>(code)));
}

void doClientRelationCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    const u16 id = idOf(payload);
    if (passToScripts<stRelationGetListRet, stRelationAddQuery, stRelationListAddorChange, stRelationListDelete,
                      stRelatioPvpOnline>(id, payload))
        return;
    if (id == stRelationAddRet::__value) {
        const auto reply = CMDFunc::toCMD<stRelationAddRet>(payload);
        toScripts(id, reply);
        showError(reply->btErrorCode);
    } else if (id == stRelationDeleteRet::__value) {
        const auto reply = CMDFunc::toCMD<stRelationDeleteRet>(payload);
        toScripts(id, reply);
        showError(reply->btErrorCode);
    } else if (id == stRelationAddAnswerQuery::__value) {
        const auto answer = CMDFunc::toCMD<stRelationAddAnswerQuery>(payload);
        toScripts(id, answer);
        TipManager::Instance()->ShowTip(answer->boAgree == 1 ? "已成为对方好友" : "对方拒绝您的请求");
    }
}
