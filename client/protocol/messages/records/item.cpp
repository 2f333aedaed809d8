/*
 * Passes the item records to DESCRIBE_ALL; ids 0x0103, 0x0603 and 0x1503 each belong to two of
 * them.
 */
#include "item.hpp"

namespace msg {

DESCRIBE_ALL(stChangeLoadMapData, stCretDeleteItem, stCretUpdateItem, stCretItems, stResortBag, stMapNotifySafeZone,
             stResortStorage, stCretProcessingItem, stMapDelCreature, stCretItemCountChanged, stCretDestoryItem,
             stCretSplitItem, stCretViewEquip, stCretViewEquipRet, stMapAddMagic, stCretUseItemRet, stMapDelMagic,
             stMagicAction, stCretTipMessage, stCretForsakeItem)

}  // namespace msg
