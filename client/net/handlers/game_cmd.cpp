#include "game_cmd.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientGameCmd) {}

void doClientGameCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    static const Answers answers = {mapAnswers(), fightAnswers(), playerAnswers()};
    answers.hear(payload);
}
void doClientGameCmd::ShowErrMsg(u8 code) {
    HOT(ShowErrMsg, code);
    const auto error = static_cast<emPickType>(code);
    if (error != emPickType::PICK_NOITEM) TipManager::Instance()->ShowTip(textOf(error));
}
void doClientGameCmd::AttackRetError(int nError) {
    HOT(AttackRetError, nError);
    TipManager::Instance()->ShowTip(textOf(static_cast<AttackRetErrorCode>(nError)));
}
