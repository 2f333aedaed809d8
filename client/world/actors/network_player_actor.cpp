/*
 * Tells the kind of an actor that is another player, by one constant for the map and one for
 * loading. Neither depends on what the actor is doing, so they can be asked for in whatever state
 * it is.
 */
#include "network_player_actor.hpp"
#include "client/combat/skill_base_data.hpp"

// Both types are listed as read-only: they come from the overrides below, with no field behind
// them to set.
DESCRIBE(VyNetworkPlayerActor) {
    METHODS(ActorFilter, WarpToServerTarget, ForceAttack);
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

emMapObjType VyNetworkPlayerActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NETWORKPLAYER;
}
EmMapLoadObjType VyNetworkPlayerActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
bool VyNetworkPlayerActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    logOnce("VyNetworkPlayerActor::ActorFilter isn't built yet");
    return {};
}
void VyNetworkPlayerActor::WarpToServerTarget() {
    HOT(WarpToServerTarget);
    logOnce("VyNetworkPlayerActor::WarpToServerTarget isn't built yet");
}
void VyNetworkPlayerActor::ForceAttack() {
    HOT(ForceAttack);
    logOnce("VyNetworkPlayerActor::ForceAttack isn't built yet");
}
