/*
 * Turns the market's search and record replies into records for the scripts, which own them from
 * then on.
 */
#include "consignment.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/consignment.hpp"

DESCRIBE(doClientConsignment) {}

static const Answers answers = {forScripts<msg::stConsignSearchRet, msg::stConsignRecordRet>()};

void doClientConsignment::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
