/*
 * Registers two managers of things on the ground, one general and one for bread, with their
 * methods and their Instance property. Neither keeps state in these methods: a call passes through
 * its HOT line and then logs a notice, so the order of calls makes no difference.
 */
#include "drop_item_creater_manager.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyDropItemCreaterManager) {
    METHODS(OnMapItemCreate, RemoveDropItem, RemoveMapDropItemBase, OnClearAll);
    READONLY(Instance, Instance);
}

void VyDropItemCreaterManager::OnMapItemCreate(const Ref<msg::stMapItemEventAdd>& drop) {
    HOT(OnMapItemCreate, drop);
    logOnce("VyDropItemCreaterManager::OnMapItemCreate isn't built yet");
}
void VyDropItemCreaterManager::RemoveDropItem(i64 itemID) {
    HOT(RemoveDropItem, itemID);
    logOnce("VyDropItemCreaterManager::RemoveDropItem isn't built yet");
}
void VyDropItemCreaterManager::RemoveMapDropItemBase(i64 itemID) {
    HOT(RemoveMapDropItemBase, itemID);
    logOnce("VyDropItemCreaterManager::RemoveMapDropItemBase isn't built yet");
}
void VyDropItemCreaterManager::OnClearAll() {
    HOT(OnClearAll);
    logOnce("VyDropItemCreaterManager::OnClearAll isn't built yet");
}

// Clearing is the one method listed, as bread has no calls for single items.
DESCRIBE(VyDropItemMianBaoManager) {
    METHODS(OnClearAll);
    READONLY(Instance, Instance);
}

void VyDropItemMianBaoManager::OnClearAll() {
    HOT(OnClearAll);
    logOnce("VyDropItemMianBaoManager::OnClearAll isn't built yet");
}
