/*
 * Applies the server's item messages to a bag of fixed cells and to the lists of worn and stored
 * items. AddItem sorts an item by its location; UpdateItem changes a bag item in place or hands it
 * to AddItem. The bag's cells are filled and emptied through putIntoCell and leaveCell, which keep
 * the free count, while the counts by kind are adjusted beside them. An item that loses its place
 * to another waits in displaced_ until a message names it again. Observers are told once the lists
 * have changed.
 */
#include "user_package_data.hpp"
#include "client/combat/skill_info_data.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/show_dialog.hpp"
#include "client/data/player/strong_eq_manager.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/common_func.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(VyUserPackageData) {
    READONLY(dataType, dataType);
    ENUMS(DataNotifyType);
    // The parameter types are needed here, since the name alone would not say which AddItem is
    // meant.
    OVERLOAD(AddItem, const Ref<msg::stItem>&, bool);
    OVERLOAD(AddItem, const Ref<VyItem>&, bool);
}

VyDataType VyUserPackageData::dataType() const {
    HOT(dataType);
    return VyDataType::emPackageData;
}
// The bag gets its cells here, from the configured size. Before that the list is empty and hasCell
// refuses any index, so the configuration must be loaded first.
void VyUserPackageData::InitData() {
    HOT(InitData);
    VyBaseData::InitData();
    readAutoPushKinds();
    ClearAllPackageItemList();
    m_dengjidanDic = GameDBConfig::Instance()->m_dengjidanDic;
}
// Ends with InitData, so the bag is usable again at once, with empty cells. The kinds for
// shortcuts are emptied before that and read afresh; the ids of gift packs stay, as they don't
// depend on the character.
void VyUserPackageData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    ClearEquipItem();
    ClearWareHouseItemList();
    ClearAllItemCountHash();
    ClearLibaoItems();
    ClearUnLoadEquipFlag();
    m_dengjidanItem = nullptr;
    m_PackageShopItemIdList.clear();
    lstAutoPushQuickUseArea.clear();
    InitData();
}
// The text holds kinds separated by "-": "11-12-11" adds 11 and 12 once each. Skipping known kinds
// lets this run repeatedly without the list growing.
void VyUserPackageData::readAutoPushKinds() {
    const std::string kinds = LoadAllMessageXML::Instance()->GetAllMessageText(10001);
    for (const u32 kind : CommonFunc::StrToUintList(kinds, '-'))
        if (lstAutoPushQuickUseArea.indexOf(kind) < 0) lstAutoPushQuickUseArea.add(kind);
}
void VyUserPackageData::tell(DataNotifyType what, const Value& payload) {
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(what), payload);
}

// ---- Items arrive ----

void VyUserPackageData::AddItem(const Ref<msg::stItem>& item, bool bSendFinish) {
    HOT_OVERLOAD(AddItem, item, bSendFinish);
    AddItem(make<VyItem>(item), bSendFinish);
}
void VyUserPackageData::AddItem(const Ref<VyItem>& item, bool bSendFinish) {
    HOT_OVERLOAD(AddItem, item, bSendFinish);
    const auto place = static_cast<emPackageType>(item->m_Item->Location->btLocation);
    const bool isForBag = place == emPackageType::ITEMCELLTYPE_PACKAGE;
    // Checked before anything changes, because putIntoCell uses the index as it comes. If A
    // arrives with bSendFinish false and B ends the list with an impossible cell, B is dropped and
    // A is announced in its place.
    if (isForBag && !hasCell(item->m_Item->i64ItemID, item->m_Item->Location->btIndex)) {
        // This item may end a list, and observers hear of a list only at its end.
        if (bSendFinish && untold_) tell(DataNotifyType::AddItem, std::exchange(untold_, nullptr));
        return;
    }
    // The server has now said where this item is; a leftover entry would let displacedFrom still
    // report it at its old place. A location other than the three below stores nothing.
    displaced_.erase(item->m_Item->i64ItemID);
    if (place == emPackageType::ITEMCELLTYPE_EQUIP) wear(item);
    else if (place == emPackageType::ITEMCELLTYPE_STORE) store(item, bSendFinish);
    else if (isForBag) putIntoBag(item, bSendFinish);
}
void VyUserPackageData::wear(const Ref<VyItem>& item) {
    const auto position = static_cast<emEquipPosition>(item->m_Item->Location->btIndex);
    // The same id goes first. Otherwise an item sent again for its own position would be found
    // there below and recorded as displaced by itself.
    m_EquipPackageItemList.removeLast(GetEquipItemByOnlyId(item->m_Item->i64ItemID));
    if (const auto before = GetEquipItemByEquipPosition(position)) {
        m_EquipPackageItemList.removeLast(before);
        displaced_[before->m_Item->i64ItemID] = {emPackageType::ITEMCELLTYPE_EQUIP, before};
    }
    m_EquipPackageItemList.add(item);
    StrongEqManager::Instance()->RoleEqAddTest(item);
    tell(DataNotifyType::UpdateItem, item);
    tell(DataNotifyType::UpdateEquipItem, item);
}
// A known id is overwritten at its index, so the order of the list stays; an unknown one is
// appended. Without bSendFinish nothing is announced, and unlike the bag, the warehouse doesn't
// remember that.
void VyUserPackageData::store(const Ref<VyItem>& item, bool bSendFinish) {
    const int older = m_WareHouseList.indexOf(GetWareHouseItemByOnlyId(item->m_Item->i64ItemID));
    if (older < 0) m_WareHouseList.add(item);
    else m_WareHouseList[older] = item;
    if (bSendFinish) tell(DataNotifyType::UpdateWareHouseItem, item);
}
void VyUserPackageData::putIntoBag(const Ref<VyItem>& item, bool bSendFinish) {
    // Frees the old cell and takes back the old count, so an item sent again isn't held twice.
    // With 5 known and 8 arriving, the kind loses 5 here and gains 8 below. Observers hear
    // RemoveItem before AddItem in that case.
    RemoveBagItemByOnlyId(item->m_Item->i64ItemID);
    putIntoCell(item);
    ChangeItemCountHash(item->m_Item->dwBaseID, item->m_Item->dwCount);
    recommend(item);
    // A list of three items leads to one AddItem, which carries the third. Observers who need the
    // others have to read the bag.
    untold_ = bSendFinish ? nullptr : item;
    if (bSendFinish) tell(DataNotifyType::AddItem, item);
    offerPill(item);
}

/// Tells those who show the player what can be done with a new item.
void VyUserPackageData::recommend(const Ref<VyItem>& item) {
    static constexpr int skillBook = 7;  // m_nChildType
    // Without a row in the tables there is no type to judge by, so nothing is recommended.
    if (!item->m_ItemBase) return;
    if (item->m_ItemBase->isEquipment()) StrongEqManager::Instance()->AddNewitem(item);
    else if (item->m_ItemBase->m_nChildType == skillBook) GetData<VySkillInfoData>()->AddNewSkillBook(item);
    else if (IsLibaoItem(static_cast<int>(item->m_Item->dwBaseID))) AddNewLibao(item);
}
void VyUserPackageData::offerPill(const Ref<VyItem>& item) {
    const auto pill = m_dengjidanDic.get(static_cast<int>(item->m_Item->dwBaseID));
    const int level = UserInfo::Instance()->m_nLevel;
    // Both levels are included: with 10 and 20, a player of level 10 or 20 gets the offer, one of
    // level 9 or 21 doesn't.
    if (!pill || pill->autoUse != 1 || level < pill->minLevel || level > pill->maxLevel) return;
    // Noted even while the scene is changing, when the dialog is held back.
    m_dengjidanItem = item;
    if (!VySceneManager::Instance()->IsChanging()) showDialog("Dialogjingyandan");
}

// ---- Cells. The count of free ones always fits, whatever the server puts where ----

bool VyUserPackageData::hasCell(i64 onlyId, int cell) const {  // C++ only
    // The index starts at 0, so a bag of 100 cells takes 0 to 99.
    if (cell >= 0 && cell < m_AllPackageItemList.size()) return true;
    logError("the bag has no cell " + std::to_string(cell) + " for item " + std::to_string(onlyId));
    return false;
}
// Needs an index that hasCell accepted, and an item that has already left its former cell. An
// empty cell costs one free cell; an occupied one costs none, but the former item's count is taken
// back and the item goes to displaced_. The new item's own count is left to the caller.
void VyUserPackageData::putIntoCell(const Ref<VyItem>& item) {
    Ref<VyItem>& cell = m_AllPackageItemList[item->m_Item->Location->btIndex];
    const auto before = std::exchange(cell, item);
    if (!before) --nBagPackageSurplusCount;
    else {
        ChangeItemCountHash(before->m_Item->dwBaseID, 0 - before->m_Item->dwCount);
        displaced_[before->m_Item->i64ItemID] = {emPackageType::ITEMCELLTYPE_PACKAGE, before};
    }
}
// The item must be in the bag, or the search gives no usable index; callers look it up by its id
// first. The count by kind is theirs to adjust too.
void VyUserPackageData::leaveCell(const Ref<VyItem>& item) {
    m_AllPackageItemList[m_AllPackageItemList.indexOf(item)] = nullptr;
    ++nBagPackageSurplusCount;
}

// ---- Two items change places: the server tells of one after the other, and the first takes the second's place ----

Ref<VyItem> VyUserPackageData::displacedFrom(emPackageType container, i64 onlyId) const {  // C++ only
    // The container has to match as well: an item that lost its place on the body isn't reported
    // as one from the bag.
    const auto found = displaced_.find(onlyId);
    return found != displaced_.end() && found->second.from == container ? found->second.item : nullptr;
}
void VyUserPackageData::forgetDisplaced(emPackageType container) {
    std::erase_if(displaced_, [=](const auto& entry) { return entry.second.from == container; });
}

// ---- Items change ----

void VyUserPackageData::UpdateItem(const Ref<msg::stItem>& item) {
    // Say A moves from cell 2 to cell 5, where B lies. A leaves 2, takes 5, and B goes to
    // displaced_ with its count taken back. The message for B then finds no B in the bag, so
    // AddItem puts it into cell 2 and counts it again. In between, the bag has one more free cell.
    HOT(UpdateItem, item);
    const auto known = GetBagItemByOnlyId(item->i64ItemID);
    const auto place = static_cast<emPackageType>(item->Location->btLocation);
    const bool hasLeft = place == emPackageType::ITEMCELLTYPE_EQUIP || place == emPackageType::ITEMCELLTYPE_STORE;
    if (!known || hasLeft) {
        // wear and store change only their own lists, so the bag has to let go of the item here.
        if (known) RemoveBagItemByOnlyId(item->i64ItemID);
        AddItem(item, true);
        // Reached for the bag only by items it didn't know; a change in place doesn't touch the
        // shortcuts.
        if (place == emPackageType::ITEMCELLTYPE_PACKAGE) pushToShortCut(*item);
        return;
    }
    // Comes before leaveCell, so a refused index leaves the known item in its cell, unchanged.
    if (!hasCell(item->i64ItemID, item->Location->btIndex)) return;
    // Read now, because UpdateItem below overwrites both and the differences need the old values.
    const u32 kind = known->m_Item->dwBaseID, count = known->m_Item->dwCount;
    displaced_.erase(item->i64ItemID);
    // Needed even if the cell stays the same: putIntoCell would otherwise take the item for its
    // own predecessor, record it as displaced and subtract its count.
    leaveCell(known);
    // The same object lives on, so whoever holds it sees the new values. It must have its new
    // location before putIntoCell reads it.
    known->UpdateItem(item);
    putIntoCell(known);
    if (kind != item->dwBaseID) {  // it became something else
        ChangeItemCountHash(kind, 0 - count);
        ChangeItemCountHash(item->dwBaseID, item->dwCount);
    } else ChangeItemCountHash(kind, item->dwCount - count);
    tell(DataNotifyType::UpdateItem, known);
}

/// Potions and the like are at hand as soon as they arrive.
void VyUserPackageData::pushToShortCut(const msg::stItem& item) {
    static constexpr int firstRow = 201, rows = 4;
    if (lstAutoPushQuickUseArea.empty()) readAutoPushKinds();  // the texts may have come later than this bag
    if (lstAutoPushQuickUseArea.indexOf(item.dwBaseID) < 0 || PeekShortCutIsContainItem(item.dwBaseID)) return;
    const auto taken = GetData<VySkillInfoData>()->shortCutRecord;
    // The first four records stand for rows 201 to 204. If the first two are taken and the third
    // is free, row 203 is asked for; if none is free, nothing is sent.
    for (int i = 0; i < std::min(rows, taken.size()); ++i)
        if (!taken[i]) return ClientQuestCmdGlobal::SetShortCuts(item.i64ItemID, 0, static_cast<u8>(firstRow + i));
}
// A shortcut knows only an item's own id, so the kind is found through the bag. One whose item
// isn't in the bag doesn't count. The rows must match those of pushToShortCut.
bool VyUserPackageData::PeekShortCutIsContainItem(u32 baseId) {
    HOT(PeekShortCutIsContainItem, baseId);
    for (const auto& [id, shortCut] : GetData<VySkillInfoData>()->m_skillWearInforHash) {
        if (shortCut->btRow < 201 || shortCut->btRow > 204) continue;
        const auto item = GetBagItemByOnlyId(shortCut->id);
        if (item && item->m_Item->dwBaseID == baseId) return true;
    }
    return false;
}
// count is the new total, not a difference. A count of 0 leaves the item in its cell; only a
// removal empties it.
void VyUserPackageData::ChangeItemCountByOnlyId(i64 onlyId, u32 count) {
    HOT(ChangeItemCountByOnlyId, onlyId, count);
    const auto item = GetBagItemByOnlyId(onlyId);
    if (!item) return;
    const u32 before = item->m_Item->dwCount;
    item->UpdateItemCount(count);
    ChangeItemCountHash(item->m_Item->dwBaseID, count - before);
    tell(DataNotifyType::ChangeItemCount, item);
    // With the dialog already there, another offer would exchange m_dengjidanItem beneath it.
    if (!VyUGUI::VyUGUIHelper::Instance()->ContainsInstance("Dialogjingyandan")) offerPill(item);
}
void VyUserPackageData::ChangeWareHouseItemCountByOnlyId(i64 onlyId, u32 count) {
    HOT(ChangeWareHouseItemCountByOnlyId, onlyId, count);
    const auto item = GetWareHouseItemByOnlyId(onlyId);
    if (!item) return;
    // m_ItemCount covers the bag alone, so it isn't adjusted here.
    item->UpdateItemCount(count);
    tell(DataNotifyType::UpdateWareHouseItem, item);
}
void VyUserPackageData::ChangeItemCountHash(u32 baseId, u32 delta) {
    HOT(ChangeItemCountHash, baseId, delta);
    // Unsigned arithmetic does the subtraction: for 3 fewer, 0 - 3 is 4294967293, and added to 10
    // it gives 7. A difference of 0 writes nothing, but the message below goes out all the same.
    if (delta != 0) m_ItemCount.set(baseId, m_ItemCount.get(baseId) + delta);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_UPDATEITEMCOUNTCHANGE, baseId);
}

// ---- Items go ----

void VyUserPackageData::RemoveBagItemByOnlyId(i64 onlyId) {
    HOT(RemoveBagItemByOnlyId, onlyId);
    // Comes before the search, since an item that lost its cell is no longer in the bag and would
    // otherwise stay in displaced_ after its removal.
    displaced_.erase(onlyId);
    const auto item = GetBagItemByOnlyId(onlyId);
    if (!item) return;
    leaveCell(item);
    ChangeItemCountHash(item->m_Item->dwBaseID, 0 - item->m_Item->dwCount);
    tell(DataNotifyType::RemoveItem, item);
}
void VyUserPackageData::RemoveEquipItemByOnlyId(i64 onlyId) {
    HOT(RemoveEquipItemByOnlyId, onlyId);
    displaced_.erase(onlyId);
    const auto item = GetEquipItemByOnlyId(onlyId);
    if (item && m_EquipPackageItemList.removeLast(item)) tell(DataNotifyType::RemoveEquipItem, item);
}
void VyUserPackageData::RemoveWareHouseItemByOnlyId(i64 onlyId) {
    HOT(RemoveWareHouseItemByOnlyId, onlyId);
    const auto item = GetWareHouseItemByOnlyId(onlyId);
    if (item && m_WareHouseList.removeLast(item)) tell(DataNotifyType::UpdateWareHouseItem, item);
}
// Tells no observer and leaves m_ItemCount as it is; whoever empties the bag for good must call
// ClearAllItemCountHash too, as ClearData does.
void VyUserPackageData::ClearAllPackageItemList() {
    HOT(ClearAllPackageItemList);
    forgetDisplaced(emPackageType::ITEMCELLTYPE_PACKAGE);
    untold_ = nullptr;
    // The limits keep a negative or huge configured number from becoming the size of the list.
    nBagPackageSurplusCount = std::clamp(GameConst::_Instance()->m_Package_NumTotal, 0, 10'000);
    // resize alone would keep the items in the cells that remain.
    m_AllPackageItemList.clear();
    m_AllPackageItemList.resize(nBagPackageSurplusCount);
}
void VyUserPackageData::ClearAllItemCountHash() {
    HOT(ClearAllItemCountHash);
    m_ItemCount.clear();
}
void VyUserPackageData::ClearEquipItem() {
    HOT(ClearEquipItem);
    forgetDisplaced(emPackageType::ITEMCELLTYPE_EQUIP);
    m_EquipPackageItemList.clear();
}
void VyUserPackageData::ClearWareHouseItemList() {
    HOT(ClearWareHouseItemList);
    m_WareHouseList.clear();
}
void VyUserPackageData::AddUnLoadEquipIdFlag(i64 onlyId) {
    HOT(AddUnLoadEquipIdFlag, onlyId);
    if (!GetUnLoadEquipFlag(onlyId)) m_UnEquipedItemId.add(onlyId);
}
void VyUserPackageData::ClearUnLoadEquipFlag() {
    HOT(ClearUnLoadEquipFlag);
    m_UnEquipedItemId.clear();
}

// ---- Gift packs ----

bool VyUserPackageData::IsLibaoItem(int baseId) {
    // The ids are separated by "+" and parsed once; a list that isn't empty is kept from then on.
    HOT(IsLibaoItem, baseId);
    if (lstLibaoItemIds.empty())  // also when the texts weren't there the last time
        lstLibaoItemIds = CommonFunc::StrToUintList(LoadAllMessageXML::Instance()->GetAllMessageText(10268), '+');
    return lstLibaoItemIds.indexOf(static_cast<u32>(baseId)) >= 0;
}
// While the dialog is visible or loading, the pack joins the queue that GetNextLiBao empties from
// the front. Otherwise the dialog is opened and the pack reaches it through ShowUseLibao; the
// captured reference keeps this bag alive until then.
void VyUserPackageData::AddNewLibao(const Ref<VyItem>& item) {
    HOT(AddNewLibao, item);
    static constexpr const char* dialog = "Dialogshiyonglibao";  // takes the waiting gift packs by itself
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    if (dialogs->IsDialogVisible(dialog) || dialogs->isLoading(dialog)) return m_LibaoItems.add(item);
    showDialog(
        dialog, [=, this, self = Ref(this)] { tell(DataNotifyType::ShowUseLibao, item); }, false);
}
Ref<VyItem> VyUserPackageData::GetNextLiBao() {
    HOT(GetNextLiBao);
    if (m_LibaoItems.empty()) return nullptr;
    const auto next = m_LibaoItems[0];
    m_LibaoItems.removeAt(0);
    return next;
}
void VyUserPackageData::ClearLibaoItems() {
    HOT(ClearLibaoItems);
    m_LibaoItems.clear();
}

// ---- Other players' equipment, and news that the scripts pass on ----

void VyUserPackageData::UpdateRankingListInfo(const Ref<msg::stCretViewEquipRet>& reply) {
    HOT(UpdateRankingListInfo, reply);
    m_OtherBodyEquipItemList = reply->itemArr.copy();
    tell(DataNotifyType::UpdateRankingListPlayerEquip, reply);
}
void VyUserPackageData::UpdateOtherPlayerEquipInfo(const Ref<msg::stCretViewEquipRet>& reply) {
    HOT(UpdateOtherPlayerEquipInfo, reply);
    m_OtherBodyEquipItemList = reply->itemArr.copy();
    // Holds the reply and this bag until the timer fires, which is after this method has returned.
    const auto news = [=, this, self = Ref(this)] { tell(DataNotifyType::UpdateOtherPlayerEquip, reply); };
    // The dialog observes this bag only once it has begun to run.
    showDialog(
        "DialogOtherRoleMain", [news] { FrameEvent::Instance()->EngineTimer(0, news); }, true, "otherRoleInfo/");
}
// Replaces the former list in spite of its name. A part that is no number falls back to 0, so
// "12,x,15" gives 12, 0 and 15.
void VyUserPackageData::AddPackageShopItem(const std::string& text) {
    HOT(AddPackageShopItem, text);
    m_PackageShopItemIdList.clear();
    for (const auto id : split(text, ',')) m_PackageShopItemIdList.add(ValueComFunc::ToSafeInt32(std::string(id), 0));
    tell(DataNotifyType::UpdatePackageShopItem, m_PackageShopItemIdList);
}
void VyUserPackageData::UpdateWareHouseInfo(const std::string& text) {
    HOT(UpdateWareHouseInfo, text);
    tell(DataNotifyType::UpdateWareHouseInfo, text);
}
void VyUserPackageData::UpdateEquipRecoveryInfo(const std::string& text) {
    HOT(UpdateEquipRecoveryInfo, text);
    tell(DataNotifyType::UpdateRecoveryInfo, text);
}
void VyUserPackageData::OpenEquipRecoveryDlg(const std::string& text) { HOT(OpenEquipRecoveryDlg, text); }
void VyUserPackageData::OpenWarehouseDlg(const std::string& text) { HOT(OpenWarehouseDlg, text); }
