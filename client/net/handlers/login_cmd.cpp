#include "login_cmd.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/protocol/messages/records/player.hpp"

DESCRIBE(doClientLoginCmd) { METHODS(msgParse, PlayerDelState); }

void doClientLoginCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    logOnce("doClientLoginCmd doesn't handle message " + std::to_string(idOf(payload)) + " yet");
}
void doClientLoginCmd::PlayerDelState(u8 delstate, i64 i64OnlyId) {
    HOT(PlayerDelState, delstate, i64OnlyId);
    const auto request = newRequest<msg::stChangePlayerDeleteState>();
    request->btdelstate = delstate;
    request->i64OnlyId = i64OnlyId;
    CMDFunc::Send(request, false);
}
