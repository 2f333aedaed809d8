/*
 * Passes the five replies about donating, viewing, taking, destroying and logging the guild's
 * stored items to the scripts as JSON; nothing is kept here.
 */
#include "guild_package_cmd.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/protocol/messages/records/guild_package.hpp"

DESCRIBE(doClientGuildPackageCmd) {}

static const Answers answers = {
    forScriptsAsJson<msg::stBeginDonateEquipRet, msg::stViewGuildPackageRet, msg::stSucessGetGuildPackageItem,
                     msg::stGuidMasterDestroyItemRet, msg::stGuildDonateItemLogRet>()};

void doClientGuildPackageCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    answers.hear(payload);
}
