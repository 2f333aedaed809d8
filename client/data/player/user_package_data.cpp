#include "user_package_data.hpp"
#include "client/data/config/rows/crafting.hpp"
#include "client/protocol/messages/records/item.hpp"

DESCRIBE(VyUserPackageData) {
    METHODS(InitData, ClearData, GetAllPackageItemList, GetEquipPackageItemList, GetWareHousePackageItemList,
            getPackageEquipList, GetChatSysytemSendItem, getPackageImprList, GetAllEquipRecovery, GetConsginmentItem,
            GetItemsBySpaceType, GetBagItemByOnlyId, GetBagItemByBaseId, GetBagItemListByBaseId, GetEquipItemByOnlyId,
            GetEquipItemByBaseId, GetWareHouseItemByOnlyId, GetEquipItemByEquipPosition, getItemFormPos,
            GetBagItemByEquipPosition, GetItemCountHash, GetBagPackageSurplusCount, IsBagPackageFull,
            GetBagPackageUseCount, UpdateItem, RemoveBagItemByOnlyId, RemoveEquipItemByOnlyId,
            RemoveWareHouseItemByOnlyId, ChangeItemCountByOnlyId, ChangeWareHouseItemCountByOnlyId, ChangeItemCountHash,
            ClearAllPackageItemList, ClearAllItemCountHash, ClearEquipItem, ClearWareHouseItemList, IsLibaoItem,
            AddNewLibao, GetNextLiBao, ClearLibaoItems, AddUnLoadEquipIdFlag, GetUnLoadEquipFlag, ClearUnLoadEquipFlag,
            UpdateRankingListInfo, UpdateOtherPlayerEquipInfo, AddPackageShopItem, UpdateWareHouseInfo,
            UpdateEquipRecoveryInfo, OpenEquipRecoveryDlg, OpenWarehouseDlg, PeekShortCutIsContainItem);
    READONLY(dataType, dataType);
    ENUMS(DataNotifyType);
    OVERLOAD(AddItem, const Ref<msg::stItem>&, bool);
    OVERLOAD(AddItem, const Ref<VyItem>&, bool);
}

VyDataType VyUserPackageData::dataType() const {
    HOT(dataType);
    return VyDataType::emPackageData;
}
void VyUserPackageData::InitData() {
    HOT(InitData);
    logOnce("VyUserPackageData::InitData isn't built yet");
}
void VyUserPackageData::ClearData() {
    HOT(ClearData);
    logOnce("VyUserPackageData::ClearData isn't built yet");
}
VyUserPackageData::Items VyUserPackageData::GetAllPackageItemList() {
    HOT(GetAllPackageItemList);
    return m_AllPackageItemList;
}
VyUserPackageData::Items VyUserPackageData::GetEquipPackageItemList() {
    HOT(GetEquipPackageItemList);
    return m_EquipPackageItemList;
}
VyUserPackageData::Items VyUserPackageData::GetWareHousePackageItemList() {
    HOT(GetWareHousePackageItemList);
    return m_WareHouseList;
}
VyUserPackageData::Items VyUserPackageData::getPackageEquipList() {
    HOT(getPackageEquipList);
    logOnce("VyUserPackageData::getPackageEquipList isn't built yet");
    return {};
}
VyUserPackageData::Items VyUserPackageData::GetChatSysytemSendItem() {
    HOT(GetChatSysytemSendItem);
    logOnce("VyUserPackageData::GetChatSysytemSendItem isn't built yet");
    return {};
}
VyUserPackageData::Items VyUserPackageData::getPackageImprList() {
    HOT(getPackageImprList);
    logOnce("VyUserPackageData::getPackageImprList isn't built yet");
    return {};
}
VyUserPackageData::Items VyUserPackageData::GetAllEquipRecovery() {
    HOT(GetAllEquipRecovery);
    logOnce("VyUserPackageData::GetAllEquipRecovery isn't built yet");
    return {};
}
VyUserPackageData::Items VyUserPackageData::GetConsginmentItem() {
    HOT(GetConsginmentItem);
    logOnce("VyUserPackageData::GetConsginmentItem isn't built yet");
    return {};
}
VyUserPackageData::Items VyUserPackageData::GetItemsBySpaceType(emPackageCellType type) {
    HOT(GetItemsBySpaceType, type);
    logOnce("VyUserPackageData::GetItemsBySpaceType isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::GetBagItemByOnlyId(i64 onlyId) {
    HOT(GetBagItemByOnlyId, onlyId);
    logOnce("VyUserPackageData::GetBagItemByOnlyId isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::GetBagItemByBaseId(u32 baseId) {
    HOT(GetBagItemByBaseId, baseId);
    logOnce("VyUserPackageData::GetBagItemByBaseId isn't built yet");
    return {};
}
VyUserPackageData::Items VyUserPackageData::GetBagItemListByBaseId(u32 baseId) {
    HOT(GetBagItemListByBaseId, baseId);
    logOnce("VyUserPackageData::GetBagItemListByBaseId isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::GetEquipItemByOnlyId(i64 onlyId) {
    HOT(GetEquipItemByOnlyId, onlyId);
    logOnce("VyUserPackageData::GetEquipItemByOnlyId isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::GetEquipItemByBaseId(u32 baseId) {
    HOT(GetEquipItemByBaseId, baseId);
    logOnce("VyUserPackageData::GetEquipItemByBaseId isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::GetWareHouseItemByOnlyId(i64 onlyId) {
    HOT(GetWareHouseItemByOnlyId, onlyId);
    logOnce("VyUserPackageData::GetWareHouseItemByOnlyId isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::GetEquipItemByEquipPosition(emEquipPosition position) {
    HOT(GetEquipItemByEquipPosition, position);
    logOnce("VyUserPackageData::GetEquipItemByEquipPosition isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::getItemFormPos(int position) {
    HOT(getItemFormPos, position);
    logOnce("VyUserPackageData::getItemFormPos isn't built yet");
    return {};
}
Ref<VyItem> VyUserPackageData::GetBagItemByEquipPosition(emEquipPosition position) {
    HOT(GetBagItemByEquipPosition, position);
    logOnce("VyUserPackageData::GetBagItemByEquipPosition isn't built yet");
    return {};
}
u32 VyUserPackageData::GetItemCountHash(u32 baseId) {
    HOT(GetItemCountHash, baseId);
    return m_ItemCount.get(baseId);
}
int VyUserPackageData::GetBagPackageSurplusCount() {
    HOT(GetBagPackageSurplusCount);
    return nBagPackageSurplusCount;
}
bool VyUserPackageData::IsBagPackageFull() {
    HOT(IsBagPackageFull);
    return nBagPackageSurplusCount == 0;
}
int VyUserPackageData::GetBagPackageUseCount() {
    HOT(GetBagPackageUseCount);
    logOnce("VyUserPackageData::GetBagPackageUseCount isn't built yet");
    return {};
}
void VyUserPackageData::AddItem(const Ref<msg::stItem>& item, bool bSendFinish) {
    HOT_OVERLOAD(AddItem, item, bSendFinish);
    logOnce("VyUserPackageData::AddItem isn't built yet");
}
void VyUserPackageData::AddItem(const Ref<VyItem>& item, bool bSendFinish) {
    HOT_OVERLOAD(AddItem, item, bSendFinish);
    logOnce("VyUserPackageData::AddItem isn't built yet");
}
void VyUserPackageData::UpdateItem(const Ref<msg::stItem>& item) {
    HOT(UpdateItem, item);
    logOnce("VyUserPackageData::UpdateItem isn't built yet");
}
void VyUserPackageData::RemoveBagItemByOnlyId(i64 onlyId) {
    HOT(RemoveBagItemByOnlyId, onlyId);
    logOnce("VyUserPackageData::RemoveBagItemByOnlyId isn't built yet");
}
void VyUserPackageData::RemoveEquipItemByOnlyId(i64 onlyId) {
    HOT(RemoveEquipItemByOnlyId, onlyId);
    logOnce("VyUserPackageData::RemoveEquipItemByOnlyId isn't built yet");
}
void VyUserPackageData::RemoveWareHouseItemByOnlyId(i64 onlyId) {
    HOT(RemoveWareHouseItemByOnlyId, onlyId);
    logOnce("VyUserPackageData::RemoveWareHouseItemByOnlyId isn't built yet");
}
void VyUserPackageData::ChangeItemCountByOnlyId(i64 onlyId, u32 count) {
    HOT(ChangeItemCountByOnlyId, onlyId, count);
    logOnce("VyUserPackageData::ChangeItemCountByOnlyId isn't built yet");
}
void VyUserPackageData::ChangeWareHouseItemCountByOnlyId(i64 onlyId, u32 count) {
    HOT(ChangeWareHouseItemCountByOnlyId, onlyId, count);
    logOnce("VyUserPackageData::ChangeWareHouseItemCountByOnlyId isn't built yet");
}
void VyUserPackageData::ChangeItemCountHash(u32 baseId, u32 delta) {
    HOT(ChangeItemCountHash, baseId, delta);
    logOnce("VyUserPackageData::ChangeItemCountHash isn't built yet");
}
void VyUserPackageData::ClearAllPackageItemList() {
    HOT(ClearAllPackageItemList);
    logOnce("VyUserPackageData::ClearAllPackageItemList isn't built yet");
}
void VyUserPackageData::ClearAllItemCountHash() {
    HOT(ClearAllItemCountHash);
    m_ItemCount.clear();
}
void VyUserPackageData::ClearEquipItem() {
    HOT(ClearEquipItem);
    m_EquipPackageItemList.clear();
}
void VyUserPackageData::ClearWareHouseItemList() {
    HOT(ClearWareHouseItemList);
    m_WareHouseList.clear();
}
bool VyUserPackageData::IsLibaoItem(int baseId) {
    HOT(IsLibaoItem, baseId);
    logOnce("VyUserPackageData::IsLibaoItem isn't built yet");
    return {};
}
void VyUserPackageData::AddNewLibao(const Ref<VyItem>& item) {
    HOT(AddNewLibao, item);
    logOnce("VyUserPackageData::AddNewLibao isn't built yet");
}
Ref<VyItem> VyUserPackageData::GetNextLiBao() {
    HOT(GetNextLiBao);
    logOnce("VyUserPackageData::GetNextLiBao isn't built yet");
    return {};
}
void VyUserPackageData::ClearLibaoItems() {
    HOT(ClearLibaoItems);
    m_LibaoItems.clear();
}
void VyUserPackageData::AddUnLoadEquipIdFlag(i64 onlyId) {
    HOT(AddUnLoadEquipIdFlag, onlyId);
    if (!GetUnLoadEquipFlag(onlyId)) m_UnEquipedItemId.add(onlyId);
}
bool VyUserPackageData::GetUnLoadEquipFlag(i64 onlyId) {
    HOT(GetUnLoadEquipFlag, onlyId);
    return m_UnEquipedItemId.indexOf(onlyId) >= 0;
}
void VyUserPackageData::ClearUnLoadEquipFlag() {
    HOT(ClearUnLoadEquipFlag);
    m_UnEquipedItemId.clear();
}
void VyUserPackageData::UpdateRankingListInfo(const Ref<msg::stCretViewEquipRet>& reply) {
    HOT(UpdateRankingListInfo, reply);
    logOnce("VyUserPackageData::UpdateRankingListInfo isn't built yet");
}
void VyUserPackageData::UpdateOtherPlayerEquipInfo(const Ref<msg::stCretViewEquipRet>& reply) {
    HOT(UpdateOtherPlayerEquipInfo, reply);
    logOnce("VyUserPackageData::UpdateOtherPlayerEquipInfo isn't built yet");
}
void VyUserPackageData::AddPackageShopItem(const std::string& text) {
    HOT(AddPackageShopItem, text);
    logOnce("VyUserPackageData::AddPackageShopItem isn't built yet");
}
void VyUserPackageData::UpdateWareHouseInfo(const std::string& text) {
    HOT(UpdateWareHouseInfo, text);
    logOnce("VyUserPackageData::UpdateWareHouseInfo isn't built yet");
}
void VyUserPackageData::UpdateEquipRecoveryInfo(const std::string& text) {
    HOT(UpdateEquipRecoveryInfo, text);
    logOnce("VyUserPackageData::UpdateEquipRecoveryInfo isn't built yet");
}
void VyUserPackageData::OpenEquipRecoveryDlg(const std::string& text) { HOT(OpenEquipRecoveryDlg, text); }
void VyUserPackageData::OpenWarehouseDlg(const std::string& text) { HOT(OpenWarehouseDlg, text); }
bool VyUserPackageData::PeekShortCutIsContainItem(u32 baseId) {
    HOT(PeekShortCutIsContainItem, baseId);
    logOnce("VyUserPackageData::PeekShortCutIsContainItem isn't built yet");
    return {};
}
