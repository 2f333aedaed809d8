/*
 * A press on a dropped item sends the player to its cell and has the item picked up from the
 * walk's callback. An object without a VyMapDropItemCtrl just leads the player to the pressed
 * place.
 */
#include "click_drop_item_dispatcher.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"

DESCRIBE(VyClickDropItemDispatcher) {}

void VyClickDropItemDispatcher::OnPressDownEvent(const Args& args) {
    HOT(OnPressDownEvent, args);
    VyClickDispatcherBase::OnPressDownEvent(args);
    const auto player = VyPlayerActor::Instance();
    if (!player || player->IsDie() || !args || args->empty()) return;
    const auto item = object()->get<VyMapDropItemCtrl>();
    // Held weakly, since the item may be gone before the player gets there.
    const auto pick = [item = Weak(item)](bool) {
        if (const auto still = item.get()) still->OnDropItem(static_cast<int>(emMapObjType::CRET_PLAYER), false);
    };
    // To where it lies: what has just been dropped is still in the air.
    const GridIndex there = item ? item->grid : VyGameMapMgr::Instance()->Pos2Grid((*args)[0].as<Vector3>());
    // Zero cells means that the player already stands on the item's cell; only then does the press
    // switch automatic fighting off.
    if (player->isWithin(0, there)) VyAutoBattleManager::Instance()->SetAutoBattleState(false, false);
    player->wantToWalk({.to = there, .stepped = pick, .orNear = true});
}
