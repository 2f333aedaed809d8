// Questions about the player's items. None of them changes anything.
#include "client/data/config/rows/crafting.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "user_package_data.hpp"

using ItemList = VyUserPackageData::Items;

// Skips empty cells, so fits gets an item that exists, but not necessarily one with a row in the
// tables. The earliest match wins; without one the result is null.
template<class F> static Ref<VyItem> first(const ItemList& items, F fits) {
    for (const auto& item : items)
        if (item && fits(*item)) return item;
    return nullptr;
}
static Ref<VyItem> byOnlyId(const ItemList& items, i64 onlyId) {
    return first(items, [=](const VyItem& item) { return item.m_Item->i64ItemID == onlyId; });
}
static Ref<VyItem> byBaseId(const ItemList& items, u32 baseId) {
    return first(items, [=](const VyItem& item) { return item.m_Item->dwBaseID == baseId; });
}
// Goes by the station in the tables, not by where the item lies, and so has to check for the row
// itself.
static Ref<VyItem> byStation(const ItemList& items, int station) {
    return first(items,
                 [=](const VyItem& item) { return item.m_ItemBase && item.m_ItemBase->m_btEquipStation == station; });
}

/// Adds what fits, in the order of the cells. What the tables don't know fits nowhere.
template<class F> static ItemList collect(const ItemList& from, F fits, ItemList to = {}) {
    // Matches are appended to the list passed in, behind what it already holds; callers that reuse
    // one clear it first.
    for (const auto& item : from)
        if (item && item->m_ItemBase && fits(*item, *item->m_ItemBase)) to.add(item);
    return to;
}
static bool isEquipment(const VyItem&, const ItemBase& row) { return row.isEquipment(); }

ItemList VyUserPackageData::GetAllPackageItemList() {
    HOT(GetAllPackageItemList);
    return m_AllPackageItemList;
}
ItemList VyUserPackageData::GetEquipPackageItemList() {
    HOT(GetEquipPackageItemList);
    return m_EquipPackageItemList;
}
ItemList VyUserPackageData::GetWareHousePackageItemList() {
    HOT(GetWareHousePackageItemList);
    return m_WareHouseList;
}
// Refills m_packageEquipList, which GetChatSysytemSendItem uses too. Copy the result if it has to
// outlast the next call of either.
ItemList VyUserPackageData::getPackageEquipList() {
    HOT(getPackageEquipList);
    m_packageEquipList.clear();
    return collect(m_AllPackageItemList, isEquipment, m_packageEquipList);
}
ItemList VyUserPackageData::GetChatSysytemSendItem() {
    HOT(GetChatSysytemSendItem);
    m_packageEquipList.clear();
    return collect(m_AllPackageItemList, isEquipment, m_packageEquipList);
}
// Both ends count: stations 43 and 62 are in, 42 and 63 are out.
ItemList VyUserPackageData::getPackageImprList() {
    HOT(getPackageImprList);
    return collect(m_AllPackageItemList, [](const VyItem& item, const ItemBase& row) {
        return isEquipment(item, row) && row.m_btEquipStation >= 43 && row.m_btEquipStation <= 62;
    });
}
// Same test as above for stations 0 to 9, again with both ends.
ItemList VyUserPackageData::GetAllEquipRecovery() {
    HOT(GetAllEquipRecovery);
    return collect(m_AllPackageItemList, [](const VyItem& item, const ItemBase& row) {
        return isEquipment(item, row) && row.m_btEquipStation >= 0 && row.m_btEquipStation <= 9;
    });
}
// The type comes from the tables and the binding from the single item, so of two items of one
// kind, one may be listed and the other not.
ItemList VyUserPackageData::GetConsginmentItem() {
    HOT(GetConsginmentItem);
    return collect(m_AllPackageItemList, [](const VyItem& item, const ItemBase& row) {
        return row.m_transactionsType > 0 && item.m_Item->dwBinding == 0;
    });
}
// Empty cells stay in the result as empty entries, unlike with collect, so callers must check for
// null.
ItemList VyUserPackageData::GetItemsBySpaceType(emPackageCellType type) {
    HOT(GetItemsBySpaceType, type);
    ItemList cells;
    for (const auto& item : m_AllPackageItemList)
        if (!item || item->m_Item->Location->btLocation == static_cast<u8>(emPackageType::ITEMCELLTYPE_PACKAGE))
            cells.add(item);
    return cells;
}

Ref<VyItem> VyUserPackageData::GetBagItemByOnlyId(i64 onlyId) {
    HOT(GetBagItemByOnlyId, onlyId);
    return byOnlyId(m_AllPackageItemList, onlyId);
}
// Gives the first cell's item only, even if the kind fills several; GetItemCountHash has the
// total.
Ref<VyItem> VyUserPackageData::GetBagItemByBaseId(u32 baseId) {
    HOT(GetBagItemByBaseId, baseId);
    return byBaseId(m_AllPackageItemList, baseId);
}
// Doesn't go through collect, so items without a row in the tables are found as well.
ItemList VyUserPackageData::GetBagItemListByBaseId(u32 baseId) {
    HOT(GetBagItemListByBaseId, baseId);
    ItemList found;
    for (const auto& item : m_AllPackageItemList)
        if (item && item->m_Item->dwBaseID == baseId) found.add(item);
    return found;
}
Ref<VyItem> VyUserPackageData::GetEquipItemByOnlyId(i64 onlyId) {
    HOT(GetEquipItemByOnlyId, onlyId);
    return byOnlyId(m_EquipPackageItemList, onlyId);
}
Ref<VyItem> VyUserPackageData::GetEquipItemByBaseId(u32 baseId) {
    HOT(GetEquipItemByBaseId, baseId);
    return byBaseId(m_EquipPackageItemList, baseId);
}
Ref<VyItem> VyUserPackageData::GetWareHouseItemByOnlyId(i64 onlyId) {
    HOT(GetWareHouseItemByOnlyId, onlyId);
    return byOnlyId(m_WareHouseList, onlyId);
}
// Compares the place where the item is worn. Two worn pieces with the same station in the tables
// can be told apart here, while getItemFormPos gives the first of them.
Ref<VyItem> VyUserPackageData::GetEquipItemByEquipPosition(emEquipPosition position) {
    HOT(GetEquipItemByEquipPosition, position);
    return first(m_EquipPackageItemList,
                 [=](const VyItem& item) { return item.m_Item->Location->btIndex == static_cast<int>(position); });
}
Ref<VyItem> VyUserPackageData::getItemFormPos(int position) {
    HOT(getItemFormPos, position);
    return byStation(m_EquipPackageItemList, position);
}
// In the bag, btIndex is the cell, so the position is compared with the station from the tables
// instead.
Ref<VyItem> VyUserPackageData::GetBagItemByEquipPosition(emEquipPosition position) {
    HOT(GetBagItemByEquipPosition, position);
    return byStation(m_AllPackageItemList, static_cast<int>(position));
}

// Read from the running total that ChangeItemCountHash keeps, without a walk through the cells.
u32 VyUserPackageData::GetItemCountHash(u32 baseId) {
    HOT(GetItemCountHash, baseId);
    return m_ItemCount.get(baseId);
}
int VyUserPackageData::GetBagPackageSurplusCount() {
    HOT(GetBagPackageSurplusCount);
    return nBagPackageSurplusCount;
}
// Looks at free cells only and says nothing about room on a stack that is already there.
bool VyUserPackageData::IsBagPackageFull() {
    HOT(IsBagPackageFull);
    return nBagPackageSurplusCount == 0;
}
// Counts occupied cells, not units: 100 cells with 30 free give 70, however large the stacks are.
int VyUserPackageData::GetBagPackageUseCount() {
    HOT(GetBagPackageUseCount);
    return m_AllPackageItemList.size() - nBagPackageSurplusCount;
}
// A flag stays until ClearUnLoadEquipFlag, even if the item has left the bag meanwhile.
bool VyUserPackageData::GetUnLoadEquipFlag(i64 onlyId) {
    HOT(GetUnLoadEquipFlag, onlyId);
    return m_UnEquipedItemId.indexOf(onlyId) >= 0;
}
