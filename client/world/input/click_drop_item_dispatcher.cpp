#include "click_drop_item_dispatcher.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"

DESCRIBE(VyClickDropItemDispatcher) {}

void VyClickDropItemDispatcher::OnPressDownEvent(const Args& args) {
    HOT(OnPressDownEvent, args);
    VyClickDispatcherBase::OnPressDownEvent(args);
    const auto player = VyPlayerActor::Instance();
    if (!player || player->IsDie() || !args || args->empty()) return;
    VyAutoBattleManager::Instance()->SetAutoBattleState(false, false);
    const auto pick = [self = Weak(this)](bool) {
        const auto dispatcher = self.get();
        const auto item = dispatcher ? dispatcher->object()->get<VyMapDropItemCtrl>() : nullptr;
        if (item) item->OnDropItem(static_cast<int>(emMapObjType::CRET_PLAYER), false);
    };
    player->walk({.to = (*args)[0].as<Vector3>(), .stepped = pick});
}
