#include "email_cmd.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/records/mail.hpp"

DESCRIBE(doClientEmailCmd) {}

void doClientEmailCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    passToScripts<stMailQueryRet, stMailGetNewMail, stMailQueryDetailRet, stMailGetItemRet>(idOf(payload), payload);
}
