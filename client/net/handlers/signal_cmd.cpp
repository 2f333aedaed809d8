#include "signal_cmd.hpp"
#include "client/protocol/messages/cmd_func.hpp"

DESCRIBE(stCheckSignalCmd) {}
DESCRIBE(doClientSignalCmd) { METHODS(msgParse); }

void stCheckSignalCmd::InitValue(const Ref<ICMD>&, int& offset, const Bytes& data) {
    if (data.size() < 4) throw Error("stCheckSignalCmd: too short");
    isneedACK = static_cast<u8>(data[2]);
    checknum = static_cast<u8>(data[3]);
    offset = 4;
}
Bytes stCheckSignalCmd::GetBytes() {
    return {'\xFF', '\xFE', static_cast<char>(isneedACK), static_cast<char>(checknum)};
}

void doClientSignalCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    if (idOf(payload) != stCheckSignalCmd::__value) return;
    const auto check = CMDFunc::GetCmd<stCheckSignalCmd>();
    int offset = 0;
    check->InitValue(check, offset, payload);
    check->isneedACK = check->isneedACK == 1 ? 0 : 1;
    CMDFunc::Send(check, true);
}
