// What a player owns and wears, and what that makes of it.
#pragma once
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "world.hpp"

namespace standin {

/// An item as messages have it.
Ref<msg::stItem> recordOf(const KeptItem& item);
void sendItems(const Player& player);
Ref<KeptItem> findItem(const Player& player, i64 id);
/// Nothing is given when it doesn't all fit.
bool give(World& world, Player& player, u32 row, u32 count);
/// Puts an item that came from somewhere into the bag; false when that is full.
bool putIntoBag(World& world, Player& player, const Ref<KeptItem>& item);
/// From the stack of that item, which goes when nothing is left.
void take(World& world, Player& player, const KeptItem& item, u32 count);
int freeCells(const Player& player);  // of the bag
void changeMoney(Player& player, int by);

void useItem(World& world, Player& player, const msg::stCretUseItem& request);
void moveItem(World& world, Player& player, const msg::stCretProcessingItem& request);
void splitItem(World& world, Player& player, const msg::stCretSplitItem& request);
void sortBag(World& world, Player& player);
void dropItem(World& world, Player& player, const msg::stCretForsakeItem& request);
void destroyItem(World& world, Player& player, const msg::stCretDestoryItem& request);
void pickUp(World& world, Player& player, const msg::stMapItemEventPick& request);
void showEquipment(World& world, Player& player, const msg::stCretViewEquip& request);

// ---- What follows from level and clothes ----
Ref<msg::stCretFeature> featureOf(const Player& player, const Tables& tables);
Ref<msg::stAbility> abilitiesOf(const Player& player, const Tables& tables);
void sendLooks(const Player& player, const Tables& tables);
/// To all that see the player.
void showLooks(const World& world, const Player& player);
void sendAbilities(Player& player, const Tables& tables);
void sendHealth(const World& world, const Player& player);

}  // namespace standin
