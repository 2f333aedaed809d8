/*
 * Passes the guild store records to DESCRIBE_ALL, among them stBeginDonateEquip and
 * stGuildAddItem, which share id 0x012B.
 */
#include "guild_package.hpp"

namespace msg {

DESCRIBE_ALL(stDonateLog, stBeginDonateEquip, stGuildAddItem, stBeginDonateEquipRet, stViewGuildPackage,
             stViewGuildPackageRet, stWantGetGuildPackageItem, stWantGetGuildPackageItemToPlayer,
             stSucessGetGuildPackageItem, stGuidMasterDestroyItem, stGuidMasterDestroyItemRet, stGuildDonateItemLog,
             stGuildDonateItemLogRet, stGuildAddGold)

}  // namespace msg
