/*
 * Offers the packages of items to callers and hands nearly all the work to manager, which holds
 * the items. What is decided here is which container a removal concerns and how an item moves from
 * one container to another. A move looks the item up, checks the target, removes the item, changes
 * its location and adds it again, in that order. The other methods only forward, some of them
 * after converting a number to the type that manager takes.
 */
#include "package_controller.hpp"
#include "client/protocol/messages/records/item.hpp"

DESCRIBE(PackageController) {
    // Names with several forms are listed by their parameter types, and their bodies use
    // HOT_OVERLOAD in place of HOT. A further form has to follow both habits.
    OVERLOAD(AddItem, const Ref<msg::stItem>&, bool);
    OVERLOAD(AddItem, const Ref<VyItem>&);
    OVERLOAD(RemovePackageItem, i64, emPackageType);
    OVERLOAD(RemovePackageItem, emPackageType);
}

PackageController::Items PackageController::GetAllPackageItemList() {
    HOT(GetAllPackageItemList);
    return manager->GetAllPackageItemList();
}
PackageController::Items PackageController::GetEquipPackageItemList() {
    HOT(GetEquipPackageItemList);
    return manager->GetEquipPackageItemList();
}
PackageController::Items PackageController::GetWareHousePackageItemList() {
    HOT(GetWareHousePackageItemList);
    return manager->GetWareHousePackageItemList();
}
PackageController::Items PackageController::GetAllEquipRecovery() {
    HOT(GetAllEquipRecovery);
    return manager->GetAllEquipRecovery();
}
PackageController::Items PackageController::getPackageEquipList() {
    HOT(getPackageEquipList);
    return manager->getPackageEquipList();
}
PackageController::Items PackageController::GetChatSysytemSendItem() {
    HOT(GetChatSysytemSendItem);
    return manager->GetChatSysytemSendItem();
}
// The method of manager starts with a small letter, which matters when searching for its callers.
PackageController::Items PackageController::GetPackageImprList() {
    HOT(GetPackageImprList);
    return manager->getPackageImprList();
}
PackageController::Items PackageController::GetConsginmentItem() {
    HOT(GetConsginmentItem);
    return manager->GetConsginmentItem();
}
// An onlyId picks out one particular item, and the lookup covers the bag alone. Equipment and
// warehouse have lookups of their own, so the caller must know where the item lies.
Ref<VyItem> PackageController::GetBagItemByOnlyId(i64 onlyId) {
    HOT(GetBagItemByOnlyId, onlyId);
    return manager->GetBagItemByOnlyId(onlyId);
}
Ref<VyItem> PackageController::GetEquipItemByOnlyId(i64 onlyId) {
    HOT(GetEquipItemByOnlyId, onlyId);
    return manager->GetEquipItemByOnlyId(onlyId);
}
Ref<VyItem> PackageController::GetWareHouseItemByOnlyId(i64 onlyId) {
    HOT(GetWareHouseItemByOnlyId, onlyId);
    return manager->GetWareHouseItemByOnlyId(onlyId);
}
Ref<VyItem> PackageController::GetBagItemByBaseId(int baseId) {
    HOT(GetBagItemByBaseId, baseId);
    // The cast keeps the bits, so a negative number turns into a very large id: -1 becomes
    // 4294967295.
    return manager->GetBagItemByBaseId(static_cast<u32>(baseId));
}
Ref<VyItem> PackageController::GetEquipItemByBaseId(int baseId) {
    HOT(GetEquipItemByBaseId, baseId);
    return manager->GetEquipItemByBaseId(static_cast<u32>(baseId));
}
// Several items can share a base id; this gives them as a list, where GetBagItemByBaseId gives a
// single item.
PackageController::Items PackageController::getBagItemListBybaseID(int baseId) {
    HOT(getBagItemListBybaseID, baseId);
    return manager->GetBagItemListByBaseId(static_cast<u32>(baseId));
}
Ref<VyItem> PackageController::GetEquipItemByEquipPosition(emEquipPosition position) {
    HOT(GetEquipItemByEquipPosition, position);
    return manager->GetEquipItemByEquipPosition(position);
}
Ref<VyItem> PackageController::GetBagItemByEquipPosition(emEquipPosition position) {
    HOT(GetBagItemByEquipPosition, position);
    return manager->GetBagItemByEquipPosition(position);
}
Ref<VyItem> PackageController::GetEquipItemByEquipPositionForLua(u8 position) {
    HOT(GetEquipItemByEquipPositionForLua, position);
    // The number is cast as it stands, so the caller passes the numeric value of an
    // emEquipPosition.
    return manager->GetEquipItemByEquipPosition(static_cast<emEquipPosition>(position));
}
Ref<VyItem> PackageController::GetBagItemByEquipPositionForLua(u8 position) {
    HOT(GetBagItemByEquipPositionForLua, position);
    return manager->GetBagItemByEquipPosition(static_cast<emEquipPosition>(position));
}
Ref<VyItem> PackageController::getItemFormPos(u8 position) {
    HOT(getItemFormPos, position);
    // Unlike in the two methods above, the position goes on as a plain number, without becoming an
    // emEquipPosition.
    return manager->getItemFormPos(position);
}
int PackageController::GetBagPackageSurplusCount() {
    HOT(GetBagPackageSurplusCount);
    return manager->GetBagPackageSurplusCount();
}
bool PackageController::IsBagPackageFull() {
    HOT(IsBagPackageFull);
    return manager->IsBagPackageFull();
}
int PackageController::GetBagPackageUseCount() {
    HOT(GetBagPackageUseCount);
    return manager->GetBagPackageUseCount();
}
u32 PackageController::GetItemCountHash(u32 baseId) {
    HOT(GetItemCountHash, baseId);
    return manager->GetItemCountHash(baseId);
}
void PackageController::ChangeItemCountHash(u32 baseId, u32 delta) {
    HOT(ChangeItemCountHash, baseId, delta);
    manager->ChangeItemCountHash(baseId, delta);
}
void PackageController::AddItem(const Ref<msg::stItem>& item, bool bSendFinish) {
    HOT_OVERLOAD(AddItem, item, bSendFinish);
    manager->AddItem(item, bSendFinish);
}
void PackageController::AddItem(const Ref<VyItem>& item) {
    HOT_OVERLOAD(AddItem, item);
    // This form leaves the caller no choice about bSendFinish: it is always true, also for an item
    // that ProcessingItem moves.
    manager->AddItem(item, true);
}
void PackageController::UpdateItem(const Ref<msg::stItem>& item) {
    HOT(UpdateItem, item);
    manager->UpdateItem(item);
}
void PackageController::ChangeItemCountByOnlyId(i64 onlyId, u32 count) {
    HOT(ChangeItemCountByOnlyId, onlyId, count);
    manager->ChangeItemCountByOnlyId(onlyId, count);
}
void PackageController::ChangeWareHouseItemCountByOnlyId(i64 onlyId, u32 count) {
    HOT(ChangeWareHouseItemCountByOnlyId, onlyId, count);
    manager->ChangeWareHouseItemCountByOnlyId(onlyId, count);
}
void PackageController::RemovePackageItem(i64 onlyId, emPackageType container) {
    HOT_OVERLOAD(RemovePackageItem, onlyId, container);
    // The id is looked for only in the container named by the caller. Any other container type
    // removes nothing and gives no sign of it.
    if (container == emPackageType::ITEMCELLTYPE_EQUIP) manager->RemoveEquipItemByOnlyId(onlyId);
    else if (container == emPackageType::ITEMCELLTYPE_STORE) manager->RemoveWareHouseItemByOnlyId(onlyId);
    else if (container == emPackageType::ITEMCELLTYPE_PACKAGE) manager->RemoveBagItemByOnlyId(onlyId);
}
void PackageController::RemovePackageItem(emPackageType container) {
    HOT_OVERLOAD(RemovePackageItem, container);
    if (container == emPackageType::ITEMCELLTYPE_EQUIP) manager->ClearEquipItem();
    else if (container == emPackageType::ITEMCELLTYPE_STORE) manager->ClearWareHouseItemList();
    else if (container == emPackageType::ITEMCELLTYPE_PACKAGE) {
        // The counts by base id are kept apart from the items, so they are cleared along with the
        // bag; otherwise GetItemCountHash would go on reporting items that are gone. Clearing the
        // equipment or the warehouse leaves these counts alone.
        manager->ClearAllPackageItemList();
        manager->ClearAllItemCountHash();
    }
}
// Empties the bag, its counts and the equipment; the warehouse keeps its items.
void PackageController::RemoveAllItem() {
    HOT(RemoveAllItem);
    RemovePackageItem(emPackageType::ITEMCELLTYPE_PACKAGE);
    RemovePackageItem(emPackageType::ITEMCELLTYPE_EQUIP);
}
void PackageController::ProcessingItem(const Ref<msg::stCretProcessingItem>& move) {
    HOT(ProcessingItem, move);
    // The message names the source container, and only there is the item looked up. An unknown
    // container leaves item null for the fallback below.
    const auto from = static_cast<emPackageType>(move->srcLocation->btLocation);
    Ref<VyItem> item;
    if (from == emPackageType::ITEMCELLTYPE_EQUIP) item = GetEquipItemByOnlyId(move->i64Id);
    else if (from == emPackageType::ITEMCELLTYPE_STORE) item = GetWareHouseItemByOnlyId(move->i64Id);
    else if (from == emPackageType::ITEMCELLTYPE_PACKAGE) item = GetBagItemByOnlyId(move->i64Id);
    // Asked only when the ordinary lookup found nothing, with the same container and id.
    if (!item) item = manager->displacedFrom(from, move->i64Id);
    const auto& to = *move->destLocation;
    const bool isForBag = to.btLocation == static_cast<u8>(emPackageType::ITEMCELLTYPE_PACKAGE);
    // Both tests come before the removal, so a refused move changes nothing. Only a move into the
    // bag has its cell checked; equipment and warehouse are accepted without this test.
    if (!item || (isForBag && !manager->hasCell(move->i64Id, to.btIndex))) return;  // it stays where it is
    // The local reference keeps the item alive once its container has let go of it.
    RemovePackageItem(move->i64Id, from);
    // AddItem is told no container, so the new place must be in the record before the call. For a
    // move from the warehouse to bag cell 5, the item leaves the warehouse, gets the bag location
    // with index 5, and is then added.
    item->m_Item->Location = move->destLocation;
    AddItem(item);
}
void PackageController::UpdateRankingListInfo(const Ref<msg::stCretViewEquipRet>& reply) {
    HOT(UpdateRankingListInfo, reply);
    // Takes the same kind of reply as UpdateOtherEquipInfo but hands it to a different method of
    // manager, so the caller must know which request was answered.
    manager->UpdateRankingListInfo(reply);
}
void PackageController::UpdateOtherEquipInfo(const Ref<msg::stCretViewEquipRet>& reply) {
    HOT(UpdateOtherEquipInfo, reply);
    manager->UpdateOtherPlayerEquipInfo(reply);
}
void PackageController::AddUnLoadEquipIdFlag(i64 onlyId) {
    HOT(AddUnLoadEquipIdFlag, onlyId);
    manager->AddUnLoadEquipIdFlag(onlyId);
}
bool PackageController::GetUnLoadEquipFlag(i64 onlyId) {
    HOT(GetUnLoadEquipFlag, onlyId);
    return manager->GetUnLoadEquipFlag(onlyId);
}
void PackageController::ClearUnLoadEquipFlag() {
    HOT(ClearUnLoadEquipFlag);
    // Takes no id: flags are set one by one but cleared together.
    manager->ClearUnLoadEquipFlag();
}
