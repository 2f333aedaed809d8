// Command group 43: the stores of a guild.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

// An entry of the list in stGuildDonateItemLogRet; it holds the item as a record and not just its
// id.
struct stDonateLog : Record {
    CLASS(stDonateLog, Record);
    FIELD(Text<48>, szName);
    FIELD(u8, btAction);
    // Has no initializer here, unlike stConsignItem::item, so check that it is set before reading
    // through it.
    FIELD(Ref<stItem>, item);
    FIELD(u32, dwTime);
};

/// Puts an item into a store of the guild.
struct stBeginDonateEquip : Record {
    MESSAGE(stBeginDonateEquip, 0x012B);  // sent
    FIELD(i64, i64ItemId);
    FIELD(u32, dwStoreId);
};

/// Sent as stBeginDonateEquip.
struct stGuildAddItem : Record {
    MESSAGE(stGuildAddItem, 0x012B);  // for scripts
    FIELD(u8, btError);
    FIELD(Ref<stItem>, stEquip);
    FIELD(Text<256>, szRetFunc);
};

// Returns a whole stItem, whereas the request had only the item's id. Check btError before using
// it.
struct stBeginDonateEquipRet : Record {
    MESSAGE(stBeginDonateEquipRet, 0x022B);  // received
    FIELD(u8, btError);
    FIELD(Ref<stItem>, stEquip);
    FIELD(u32, dwStoreId);
};

struct stViewGuildPackage : Record {
    MESSAGE(stViewGuildPackage, 0x032B);  // sent
    FIELD(u32, dwStoreId);
};

// Repeats dwStoreId, so the items can be put into the store that was asked for.
struct stViewGuildPackageRet : Record {
    MESSAGE(stViewGuildPackageRet, 0x042B);  // received
    FIELD(u8, btAction);
    FIELD(u32, dwStoreId);
    FIELD(List<Ref<stItem>>, items);
};

// Sends no store id, unlike stBeginDonateEquip, so i64ItemId alone has to identify the item.
struct stWantGetGuildPackageItem : Record {
    MESSAGE(stWantGetGuildPackageItem, 0x052B);  // sent
    FIELD(i64, i64ItemId);
};

// Sends a whole stItem and not an id; the field starts without an initializer, so set it first.
struct stWantGetGuildPackageItemToPlayer : Record {
    MESSAGE(stWantGetGuildPackageItemToPlayer, 0x062B);  // sent
    FIELD(Ref<stItem>, item);
};

// Has an error code in spite of its name, so receiving it does not by itself mean that the item
// was obtained.
struct stSucessGetGuildPackageItem : Record {
    MESSAGE(stSucessGetGuildPackageItem, 0x072B);  // received
    FIELD(u8, btError);
    FIELD(u32, dwJiFen);
    FIELD(Ref<stItem>, item);
};

struct stGuidMasterDestroyItem : Record {
    MESSAGE(stGuidMasterDestroyItem, 0x082B);  // sent
    FIELD(i64, i64ItemId);
};

// Repeats the item's id, so the right entry can be found once btError has been checked.
struct stGuidMasterDestroyItemRet : Record {
    MESSAGE(stGuidMasterDestroyItemRet, 0x092B);  // received
    FIELD(u8, btError);
    FIELD(i64, i64ItemId);
};

struct stGuildDonateItemLog : Record {
    MESSAGE(stGuildDonateItemLog, 0x0A2B);  // sent
};

struct stGuildDonateItemLogRet : Record {
    MESSAGE(stGuildDonateItemLogRet, 0x0B2B);  // received
    FIELD(u8, btError);
    FIELD(List<Ref<stDonateLog>>, log);
};

struct stGuildAddGold : Record {
    MESSAGE(stGuildAddGold, 0x0C2B);  // sent
    // Signed, so the type also admits negative amounts.
    FIELD(int, nAddGold);
    FIELD(Text<256>, szLuaFunc);
};

}  // namespace msg
