/*
 * Describes the controller of the player's own steps, so that Init, which takes the actor and its
 * bind data, can be reached by name.
 */
#include "player_actor_grid_move_ctrl.hpp"
#include "client/world/actors/player_actor.hpp"

DESCRIBE(VyPlayerActorGridMoveCtrl) { METHODS(Init); }

void VyPlayerActorGridMoveCtrl::Init(const Ref<VyPlayerActor>& actor, const Ref<VyActorBindData>& bindData) {
    HOT(Init, actor, bindData);
    logOnce("VyPlayerActorGridMoveCtrl::Init isn't built yet");
}
