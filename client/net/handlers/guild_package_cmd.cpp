#include "guild_package_cmd.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/records/guild_package.hpp"

DESCRIBE(doClientGuildPackageCmd) {}

void doClientGuildPackageCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    passToScriptsAsJson<stBeginDonateEquipRet, stViewGuildPackageRet, stSucessGetGuildPackageItem,
                        stGuidMasterDestroyItemRet, stGuildDonateItemLogRet>(idOf(payload), payload);
}
