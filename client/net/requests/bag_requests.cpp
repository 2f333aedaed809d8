/*
 * Turns what the player does with the bag, equipment, warehouse and shortcuts into requests to the
 * servers. A method builds one record with newRequest, fills it and hands it to CMDFunc::Send; the
 * bag itself is not changed here. Moving, equipping, unloading and both warehouse transfers share
 * sendMove and differ only in the two locations they give it. isLRPosition sends nothing: it picks
 * the slot for EquipPackageItem.
 */
#include "client/data/player/item.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"

// Pairs a container with an index inside it, since an index alone does not tell a bag slot from an
// equipment slot.
static Ref<msg::stItemLocation> at(emPackageType container, int index) {
    const auto place = make<msg::stItemLocation>();
    place->btLocation = static_cast<u8>(container);
    place->btIndex = index;
    return place;
}
// One record type serves every kind of move; the containers in the two locations tell them apart.
static void sendMove(i64 item, const Ref<msg::stItemLocation>& from, const Ref<msg::stItemLocation>& to) {
    const auto request = newRequest<msg::stCretProcessingItem>();
    request->i64Id = item;
    request->srcLocation = from;
    request->destLocation = to;
    CMDFunc::Send(request, false);
}
static Ref<msg::stShortCuts> shortCut(i64 id, int type, u8 row) {
    const auto made = make<msg::stShortCuts>();
    made->id = id;
    made->type = type;
    // Both fields take the same row, so setting and deleting a shortcut name its place in the same
    // way.
    made->btShortCuts = made->btRow = row;
    return made;
}

void ClientQuestCmdGlobal::DestoryPackageItem(i64 itemOnlyId) {
    HOT_STATIC(DestoryPackageItem, itemOnlyId);
    const auto request = newRequest<msg::stCretDestoryItem>();
    request->i64id = itemOnlyId;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::DiscardPackageItem(i64 itemOnlyId) {
    HOT_STATIC(DiscardPackageItem, itemOnlyId);
    const auto request = newRequest<msg::stCretForsakeItem>();
    request->i64id = itemOnlyId;
    CMDFunc::Send(request, false);
    // Must stay after Send, because the record is given up here and may not be used again.
    CMDFunc::Despawn(request);
}
void ClientQuestCmdGlobal::UsePackageItem(i64 itemOnlyId) {
    HOT_STATIC(UsePackageItem, itemOnlyId);
    const auto request = newRequest<msg::stCretUseItem>();
    request->i64id = itemOnlyId;
    // Owner and user of the item are both the player, so the same temporary id goes into both
    // fields.
    request->dwCretOwnerTempId = static_cast<int>(UserInfo::Instance()->m_uTempID);
    request->dwCretTmpId = static_cast<int>(UserInfo::Instance()->m_uTempID);
    CMDFunc::Send(request, false);
    CMDFunc::Despawn(request);
}
void ClientQuestCmdGlobal::ResortPackageItem() {
    HOT_STATIC(ResortPackageItem);
    const auto request = newRequest<msg::stResortBag>();
    CMDFunc::Send(request, false);
    CMDFunc::Despawn(request);
}
void ClientQuestCmdGlobal::ResortStorageItem() {
    HOT_STATIC(ResortStorageItem);
    CMDFunc::Send(newRequest<msg::stResortStorage>(), false);
}
// Both places lie in the bag: 3 and 7 ask for the item in slot 3 to go to slot 7.
void ClientQuestCmdGlobal::ChangePackageItemPos(i64 itemOnlyId, int srcLocation, int destLocation) {
    HOT_STATIC(ChangePackageItemPos, itemOnlyId, srcLocation, destLocation);
    sendMove(itemOnlyId, at(emPackageType::ITEMCELLTYPE_PACKAGE, srcLocation),
             at(emPackageType::ITEMCELLTYPE_PACKAGE, destLocation));
}
void ClientQuestCmdGlobal::SplitPackageItem(i64 itemOnlyId, int count) {
    HOT_STATIC(SplitPackageItem, itemOnlyId, count);
    const auto request = newRequest<msg::stCretSplitItem>();
    request->i64Id = itemOnlyId;
    request->nCount = count;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::EquipPackageItem(const Ref<VyItem>& _item) {
    HOT_STATIC(EquipPackageItem, _item);
    sendMove(_item->m_Item->i64ItemID,
             at(emPackageType::ITEMCELLTYPE_PACKAGE, _item->m_ItemBase->m_btEquipStation),  // as the servers expect it
             at(emPackageType::ITEMCELLTYPE_EQUIP, isLRPosition(_item)));
}
void ClientQuestCmdGlobal::UnLoadEquipPackageItem(const Ref<VyItem>& _item) {
    HOT_STATIC(UnLoadEquipPackageItem, _item);
    // The source is the slot the item is really worn in, not its equip station, because
    // isLRPosition may have put a bracelet or ring on the other side.
    sendMove(_item->m_Item->i64ItemID, at(emPackageType::ITEMCELLTYPE_EQUIP, _item->m_Item->Location->btIndex),
             at(emPackageType::ITEMCELLTYPE_PACKAGE, _item->m_ItemBase->m_btEquipStation));
}
void ClientQuestCmdGlobal::PutWareHousePackageItem(const Ref<VyItem>& _item) {
    HOT_STATIC(PutWareHousePackageItem, _item);
    // The source is the location stored in the item, so that must be current. The target index is
    // always 0, whichever slots are taken.
    sendMove(_item->m_Item->i64ItemID, _item->m_Item->Location, at(emPackageType::ITEMCELLTYPE_STORE, 0));
}
void ClientQuestCmdGlobal::TakeOffWareHousePackageItem(const Ref<VyItem>& _item) {
    HOT_STATIC(TakeOffWareHousePackageItem, _item);
    sendMove(_item->m_Item->i64ItemID, _item->m_Item->Location, at(emPackageType::ITEMCELLTYPE_PACKAGE, 0));
}
void ClientQuestCmdGlobal::SetShortCuts(i64 id, int type, u8 row) {
    HOT_STATIC(SetShortCuts, id, type, row);
    const auto request = newRequest<msg::stSetShortCuts>();
    request->shortcuts = shortCut(id, type, row);
    // Both old coordinates are set to 255 on every call, so a shortcut's earlier place is not
    // passed on.
    request->old_row = request->old_col = 255;
    CMDFunc::Send(request, true);
}
void ClientQuestCmdGlobal::DelShortCuts(i64 id, int type, u8 row) {
    HOT_STATIC(DelShortCuts, id, type, row);
    const auto request = newRequest<msg::stDelShortCuts>();
    request->short_cuts = shortCut(id, type, row);
    CMDFunc::Send(request, true);
}
// Chooses the slot an item should be worn in. Stations outside the bracelet and ring range have
// one slot and come back unchanged; inside it the result is the left or right slot of the pair.
int ClientQuestCmdGlobal::isLRPosition(const Ref<VyItem>& item) {
    HOT_STATIC(isLRPosition, item);
    const int station = item->m_ItemBase->m_btEquipStation;
    if (station < static_cast<int>(emEquipPosition::EQUIP_BRACELET_LEFT) ||
        station > static_cast<int>(emEquipPosition::EQUIP_RING_RIGHT))
        return station;
    // Clearing or setting the lowest bit gives both slots of a pair: 6 and 7 each yield left 6 and
    // right 7. This needs every left position to be even, with its right one directly after it.
    const int left = station & ~1, right = station | 1;
    const auto worn = [](int position) {
        return PackageController::Instance()->GetEquipItemByEquipPosition(static_cast<emEquipPosition>(position));
    };
    const auto onLeft = worn(left), onRight = worn(right);
    // An empty slot wins, left before right. These tests also guard the score comparison below,
    // which uses both items.
    if (!onLeft) return left;
    if (!onRight) return right;
    const emJobType job = UserInfo::Instance()->job;
    // The weaker item gives way: scores of 120 left and 100 right choose the right slot. Equal
    // scores choose the left.
    return onLeft->getEquipScore(job) > onRight->getEquipScore(job) ? right : left;
}
