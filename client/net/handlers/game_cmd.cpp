/*
 * Runs game server messages through one table merged from the map, fight and player answers, and
 * then gives their records back to the pool. It also turns error codes into tips.
 */
#include "game_cmd.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientGameCmd) {}

void doClientGameCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    // Built with the first message; an id in two of the groups would throw here.
    static const Answers answers = {mapAnswers(), fightAnswers(), playerAnswers()};
    // Hundreds come in a frame. The pool hands out again only what nobody has kept.
    if (const auto record = answers.hear(payload)) CMDFunc::Despawn(record);
}
void doClientGameCmd::ShowErrMsg(u8 code) {
    HOT(ShowErrMsg, code);
    const auto error = static_cast<emPickType>(code);
    // PICK_NOITEM alone passes without a tip.
    if (error != emPickType::PICK_NOITEM) TipManager::Instance()->ShowTip(textOf(error));
}
void doClientGameCmd::AttackRetError(int nError) {
    HOT(AttackRetError, nError);
    TipManager::Instance()->ShowTip(textOf(static_cast<AttackRetErrorCode>(nError)));
}
