/*
 * Sends each connection check straight back to its server with one flag turned over.
 */
#include "signal_cmd.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/login.hpp"

DESCRIBE(doClientSignalCmd) {}

static void answer(const Ref<msg::stCheckSignalCmd>& check) {
    // A 1 becomes 0 and anything else becomes 1; the other fields return as received.
    check->isneedACK = check->isneedACK == 1 ? 0 : 1;
    CMDFunc::Send(check, true);
}
static const Answers answers = {on(answer)};

void doClientSignalCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
