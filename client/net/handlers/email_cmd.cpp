/*
 * Makes records of the listed mail messages and leaves them to the scripts; an id that isn't
 * listed is only reported as unknown.
 */
#include "email_cmd.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/mail.hpp"

DESCRIBE(doClientEmailCmd) {}

static const Answers answers = {
    forScripts<msg::stMailQueryRet, msg::stMailGetNewMail, msg::stMailQueryDetailRet, msg::stMailGetItemRet>()};

void doClientEmailCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
