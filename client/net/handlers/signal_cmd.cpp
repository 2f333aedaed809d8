#include "signal_cmd.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/login.hpp"

DESCRIBE(doClientSignalCmd) {}

void doClientSignalCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    if (idOf(payload) != msg::stCheckSignalCmd::__value) return unknown(payload);
    const auto check = CMDFunc::toCMD<msg::stCheckSignalCmd>(payload);
    check->isneedACK = check->isneedACK == 1 ? 0 : 1;
    CMDFunc::Send(check, true);
}
