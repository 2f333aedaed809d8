/*
 * Tracks items on the ground from the server's announcement until they vanish or fly to the
 * player. An announced item waits in coming_ while its object is spawned, then arrived() moves it
 * to m_DropItemDic; m_DropItemNameDic holds the config rows by item ID, and mPlayerDropItemList
 * the IDs the player is picking up, which decides how RemoveDropItem lets an item go. The
 * remaining methods search m_DropItemDic for the best item or ask the server for those in reach.
 */
#include "drop_item_creater_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/foundation/scene_object_extend.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyDropItemCreaterManager) {
    OVERLOAD(GetDropItemPos, int, bool, bool);
    OVERLOAD(GetDropItemPos, int, Ref<VyMapDropItemCtrl>&, bool, bool);
    OVERLOAD(GetDropItemPos, int, GridIndex, bool, bool, Ref<VyMapDropItemCtrl>&);
}

// ---- Coming ----

void VyDropItemCreaterManager::OnMapItemCreate(const Ref<msg::stMapItemEventAdd>& cmd) {
    HOT(OnMapItemCreate, cmd);
    const auto row = GameDBConfig::Instance()->GetItemBase(static_cast<int>(cmd->dwBaseID));
    // A repeated announcement refreshes the object that already stands there, so one ID never gets
    // a second one.
    if (const auto known = m_DropItemDic.get(cmd->i64ItemID)) {
        known->SetInfo(cmd);
        known->Loader();
        AddDropItemNameDic(cmd, row);
        return logInfo("这里服务器重复创建了一个掉落物品，这是不合理的");
    }
    if (!row) return;
    // Entered before Spawn, so that arrived() finds it even if the callback runs at once.
    coming_.set(cmd->i64ItemID, cmd);
    VyPoolManagerNew::Instance()->Spawn(
        EmMapLoadObjType::DropItem, "DropItemTemplate", false, false, LoadOptions::NormalPriority,
        [this, cmd](const Ref<SceneObject>& object, const List<Value>&) { arrived(object, cmd); }, {Value(cmd)});
}
void VyDropItemCreaterManager::arrived(const Ref<SceneObject>& object, const Ref<msg::stMapItemEventAdd>& cmd) {
    // Compares the announcement, not just the ID. If an item is removed and announced again while
    // its first object loads, coming_ holds the newer cmd; the first object is then unwanted and
    // the newer entry stays.
    const bool isWanted = coming_.get(cmd->i64ItemID) == cmd;
    if (isWanted) coming_.remove(cmd->i64ItemID);
    // The entry is already gone by now, so a spawn without an object leaves nothing waiting.
    if (!object) return;
    if (!isWanted) return VyPoolManagerNew::Instance()->Despawn(object, EmMapLoadObjType::DropItem, true);
    // A pooled object may still carry the component from an earlier use.
    const auto item = SceneObjectExtend::GetOrAddComponent<VyMapDropItemCtrl>(object);
    m_DropItemDic.set(cmd->i64ItemID, item);
    item->SetInfo(cmd);
    item->Loader();
    AddDropItemNameDic(cmd, item->itemBase);
    // Sent last, so that listeners find the item in both dictionaries.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_DROPITEM_UPDATE);
}
void VyDropItemCreaterManager::AddDropItemNameDic(const Ref<msg::stMapItemEventAdd>& cmd,
                                                  const Ref<ItemBase>& itemBase) {
    HOT(AddDropItemNameDic, cmd, itemBase);
    m_DropItemNameDic.set(cmd->i64ItemID, itemBase);
}
Ref<ItemBase> VyDropItemCreaterManager::GetMapDropItemBase(i64 itemID) {
    HOT(GetMapDropItemBase, itemID);
    return m_DropItemNameDic.get(itemID);
}
void VyDropItemCreaterManager::RemoveMapDropItemBase(i64 itemID) {
    HOT(RemoveMapDropItemBase, itemID);
    // OnDespawn leaves this row alone, so the config can still be looked up after the object is
    // gone.
    m_DropItemNameDic.remove(itemID);
}

// ---- Going ----

void VyDropItemCreaterManager::RemoveDropItem(i64 i64Id) {
    HOT(RemoveDropItem, i64Id);
    // The list must be read before the ID is taken out of it: a picked item flies to its owner,
    // any other is disposed of at once.
    if (!IsPlayerPickItem(i64Id)) return OnDespawn(i64Id);
    OnDespawnPlayerDropItem(i64Id);
    RemovePlayerPickItem(i64Id);
}
void VyDropItemCreaterManager::OnDespawn(i64 i64Id) {
    HOT(OnDespawn, i64Id);
    // Cancels a spawn under way: arrived() then finds no entry and gives the object back to the
    // pool.
    coming_.remove(i64Id);
    const auto item = m_DropItemDic.get(i64Id);
    // Taken out before OnDispose, so that nothing it sets off finds the item here; the local Ref
    // keeps it alive.
    m_DropItemDic.remove(i64Id);
    if (item) item->OnDispose();
}
void VyDropItemCreaterManager::OnDespawnPlayerDropItem(i64 i64Id) {
    HOT(OnDespawnPlayerDropItem, i64Id);
    // Leaves the entry in m_DropItemDic, unlike OnDespawn. An item still loading has nothing to
    // fly, so its spawn is cancelled.
    if (const auto item = m_DropItemDic.get(i64Id)) item->FlyToOwner();
    else coming_.remove(i64Id);
}
void VyDropItemCreaterManager::OnClearAll() {
    HOT(OnClearAll);
    // Objects still loading count as unwanted from here on and go back to the pool when they
    // arrive.
    coming_.clear();
    for (const auto& [id, item] : m_DropItemDic) item->OnDispose();
    m_DropItemDic.clear();
    m_DropItemNameDic.clear();
    mPlayerDropItemList.clear();
}

// ---- Which one to pick up ----

bool VyDropItemCreaterManager::IsAutoPickItem() {
    HOT(IsAutoPickItem);
    static constexpr auto picksNothing = static_cast<PlayerGameSettingType>(76);
    // The setting only matters during auto battle; outside it the answer is true.
    return !VyAutoBattleManager::Instance()->IsAutoBattleState() || !isSettingOn(picksNothing);
}
bool VyDropItemCreaterManager::HaveDropItemPick(int actorType, bool isOnlySelf, bool isCheckNetWork) {
    HOT(HaveDropItemPick, actorType, isOnlySelf, isCheckNetWork);
    if (!IsAutoPickItem()) return false;
    for (const auto& [id, item] : m_DropItemDic)
        if (item->DropChecker(actorType, isOnlySelf)) return true;
    return false;
}
std::optional<Vector3> VyDropItemCreaterManager::GetDropItemPos(int actorType, bool isOnlySelf, bool isCheckNetWork) {
    HOT_OVERLOAD(GetDropItemPos, actorType, isOnlySelf, isCheckNetWork);
    Ref<VyMapDropItemCtrl> best;
    return GetDropItemPos(actorType, best, isOnlySelf, isCheckNetWork);
}
std::optional<Vector3> VyDropItemCreaterManager::GetDropItemPos(int actorType, Ref<VyMapDropItemCtrl>& control,
                                                                bool isOnlySelf, bool isCheckNetWork) {
    HOT_OVERLOAD(GetDropItemPos, actorType, control, isOnlySelf, isCheckNetWork);
    const auto player = VyPlayerActor::Instance();
    if (!player || !player->actorBindData) return {};
    // Weighs the items from the player's own cell.
    return GetDropItemPos(actorType, player->actorBindData->grid, isOnlySelf, isCheckNetWork, control);
}
std::optional<Vector3> VyDropItemCreaterManager::GetDropItemPos(int actorType, GridIndex grid, bool isOnlySelf,
                                                                bool isCheckNetWork, Ref<VyMapDropItemCtrl>& control) {
    HOT_OVERLOAD(GetDropItemPos, actorType, grid, isOnlySelf, isCheckNetWork, control);
    return GetDropItemPosWithFilter(actorType, grid, isOnlySelf, isCheckNetWork, control);
}
std::optional<Vector3> VyDropItemCreaterManager::GetDropItemPosWithFilter(int actorType, GridIndex grid,
                                                                          bool isOnlySelf, bool isCheckNetWork,
                                                                          Ref<VyMapDropItemCtrl>& control) {
    HOT(GetDropItemPosWithFilter, actorType, grid, isOnlySelf, isCheckNetWork, control);
    // Reset first, so that a caller who gets no position gets no item either.
    control = nullptr;
    if (!IsAutoPickItem()) return {};
    int most = -2147483647;
    for (const auto& [id, item] : m_DropItemDic) {
        if (!item->DropChecker(actorType, isOnlySelf)) continue;
        const int weight = item->WeightValue(grid, isCheckNetWork);
        // Only a smaller weight is passed over, so a tie goes to the later item: of 5, 9 and 9 the
        // third wins.
        if (weight < most) continue;
        most = weight;
        control = item;
    }
    return control ? std::optional(control->cmd->target()) : std::nullopt;
}

// ---- Picking up ----

void VyDropItemCreaterManager::PickUpItemsInRange(int actorType, i64 i64Id, u16 wX, u16 wY, bool isOnlySelf) {
    HOT(PickUpItemsInRange, actorType, i64Id, wX, wY, isOnlySelf);
    // Sends one request for each item that is in range and passes DropChecker. Nothing is removed
    // here, and IsAutoPickItem isn't asked.
    const int range = GameConst::_Instance()->PickItemRange;
    for (const auto& [id, item] : m_DropItemDic)
        if (item->InPickRange(wX, wY, range) && item->DropChecker(actorType, isOnlySelf))
            ClientQuestCmdGlobal::stPickItem(id, item->cmd->wX, item->cmd->wY);
}
void VyDropItemCreaterManager::OnDropThisItem() {
    HOT(OnDropThisItem);
    const auto player = VyPlayerActor::Instance();
    if (!player || !player->actorBindData) return;
    // Stops at the first match, so one call drops one item even if several share the cell.
    for (const auto& [id, item] : m_DropItemDic)
        if (!item->isServerRemoved && item->grid == player->actorBindData->grid) return item->OnDropItemAnyCase();
}
void VyDropItemCreaterManager::PickUpWantItem() {
    HOT(PickUpWantItem);
    // A new call restarts the delay, so a quick series of calls ends in a single event.
    if (wish_) wish_->stop();
    wish_ = theSchedule().after(GameConst::_Instance()->f_AutoPickItemDelta, this, [] {
        // The player is looked up when the delay ends, since they may be gone by then. The event
        // carries their present cell, so listeners for ActorMove run without a step being taken.
        if (const auto player = VyPlayerActor::Instance(); player && player->actorBindData)
            player->DispatchEvent(VyEventDispatchType::ActorMove, List<Value>{player->actorBindData->grid});
    });
}
void VyDropItemCreaterManager::AddPlayerPickItem(i64 id) {
    HOT(AddPlayerPickItem, id);
    // Keeps each ID single, so that one removeLast is enough to forget it.
    if (!IsPlayerPickItem(id)) mPlayerDropItemList.add(id);
}
void VyDropItemCreaterManager::RemovePlayerPickItem(i64 id) {
    HOT(RemovePlayerPickItem, id);
    mPlayerDropItemList.removeLast(id);
}
bool VyDropItemCreaterManager::IsPlayerPickItem(i64 id) {
    HOT(IsPlayerPickItem, id);
    return mPlayerDropItemList.indexOf(id) >= 0;
}
