#include "item_cmd.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientItemCmd) { METHODS(msgParse, ShowErrMsg); }

void doClientItemCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    const u16 id = idOf(payload);
    toScripts(id, payload);  // whatever it is: they see everything about items
    logOnce("doClientItemCmd doesn't handle message " + std::to_string(id) + " yet");
}
void doClientItemCmd::ShowErrMsg(u8 code) {
    HOT(ShowErrMsg, code);
    const auto error = static_cast<emItemErrorCode>(code);
    if (error != emItemErrorCode::ITEM_FAIL_NOITEM) TipManager::Instance()->ShowTip(textOf(error));
}
