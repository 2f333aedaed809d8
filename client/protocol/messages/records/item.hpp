// Command group 3: bag, warehouse and equipment.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

/// Never received: that id is read as stCretDeleteItem.
struct stChangeLoadMapData : Record {
    MESSAGE(stChangeLoadMapData, 0x0103);  // for scripts
    FIELD(u16, word_Null);
    FIELD(u16, mapid);
    FIELD(u16, clonemapid);
    FIELD(u16, svridx);
    FIELD(int, x);
    FIELD(int, y);
    FIELD(int, z);
};

struct stCretDeleteItem : Record {
    MESSAGE(stCretDeleteItem, 0x0103);  // received
    FIELD(u8, btPosition);              // emPackageType
    FIELD(i64, i64Id);
};

/// An item is new or has changed.
struct stCretUpdateItem : Record {
    MESSAGE(stCretUpdateItem, 0x0203);  // received
    FIELD(u8, btPosition);
    FIELD(Ref<stItem>, item);
};

struct stCretItems : Record {
    MESSAGE(stCretItems, 0x0303);  // received
    FIELD(u8, btType);             // 0 or 3: replaces what was there; 2 or 3: the list's last part
    FIELD(u8, btPosition);         // emPackageType
    FIELD(u8, btOpenCount);
    FIELD(u32, dwSortCD);
    FIELD(List<Ref<stItem>>, items);
};

struct stResortBag : Record {
    MESSAGE(stResortBag, 0x0503);  // sent
};

/// Sent as stResortStorage.
struct stMapNotifySafeZone : Record {
    MESSAGE(stMapNotifySafeZone, 0x0603);  // for scripts
    FIELD(u32, safezonetype);
};

struct stResortStorage : Record {
    MESSAGE(stResortStorage, 0x0603);  // sent
    FIELD(u8, btTabId);
};

/// Moves an item.
struct stCretProcessingItem : Record {
    MESSAGE(stCretProcessingItem, 0x0703);  // both ways
    FIELD(int, nErrorCode);                 // emItemErrorCode; -1: it has left its place
    FIELD(u32, dwtmpid);
    FIELD(i64, i64Id);
    FIELD(Ref<stItemLocation>, srcLocation);
    FIELD(Ref<stItemLocation>, destLocation);
};

struct stMapDelCreature : Record {
    MESSAGE(stMapDelCreature, 0x0803);  // for scripts
    FIELD(u32, objid);
    FIELD(u8, creauretype);
};

struct stCretItemCountChanged : Record {
    MESSAGE(stCretItemCountChanged, 0x0A03);  // received
    FIELD(u8, btPosition);
    FIELD(i64, itemid);
    FIELD(u32, dwCount);
};

struct stCretDestoryItem : Record {
    MESSAGE(stCretDestoryItem, 0x0D03);  // sent
    FIELD(int, btErrorCode);
    FIELD(i64, i64id);
};

struct stCretSplitItem : Record {
    MESSAGE(stCretSplitItem, 0x0F03);  // sent
    FIELD(int, nErrorCode);
    FIELD(i64, i64Id);
    FIELD(int, nCount);
};

/// Asks for somebody's equipment.
struct stCretViewEquip : Record {
    MESSAGE(stCretViewEquip, 0x1203);  // sent
    FIELD(u8, btType);
    FIELD(Text<48>, szName);
    FIELD(u8, btViewType);  // ViewEquipType, comes back in the answer
};

struct stCretViewEquipRet : Record {
    MESSAGE(stCretViewEquipRet, 0x1303);  // received
    FIELD(u8, btErrorCode);
    FIELD(u8, btType);
    FIELD(u32, dwLevel);
    FIELD(u8, btSex);
    FIELD(u8, btJob);
    FIELD(u32, nFightScore);
    FIELD(Text<512>, AbiString);
    FIELD(u8, btPlatForm);
    FIELD(Text<256>, skillInfo);
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szClanName);
    FIELD(u8, btViewType);
    FIELD(List<Ref<stItem>>, itemArr);
};

struct stMapAddMagic : Record {
    MESSAGE(stMapAddMagic, 0x1403);  // for scripts
};

struct stCretUseItemRet : Record {
    MESSAGE(stCretUseItemRet, 0x1503);  // received
    FIELD(u8, btErrorCode);             // emItemErrorCode; 1: used up
    FIELD(i64, i64id);
};

/// Never received: that id is read as stCretUseItemRet.
struct stMapDelMagic : Record {
    MESSAGE(stMapDelMagic, 0x1503);  // for scripts
};

struct stMagicAction : Record {
    MESSAGE(stMagicAction, 0x1603);  // for scripts
    FIELD(u32, objId);
    FIELD(u32, targetId);
    FIELD(u8, dir);
    FIELD(int, x);
    FIELD(int, y);
    FIELD(int, magicId);
};

struct stCretTipMessage : Record {
    MESSAGE(stCretTipMessage, 0x1A03);  // for scripts
    FIELD(Blob, tipmsg);
};

/// Drops an item.
struct stCretForsakeItem : Record {
    MESSAGE(stCretForsakeItem, 0x3D03);  // both ways
    FIELD(u8, btErrorCode);              // emItemErrorCode
    FIELD(i64, i64id);
    FIELD(int, nGoldNum);
};

}  // namespace msg
