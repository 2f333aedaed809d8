/*
 * Makes the player's actor or brings an existing one up to date, then announces it. Unlike the
 * other creaters it takes the data from the role that was chosen and not from a creature's
 * message. Without a role it stops before the announcement.
 */
#include "player_actor_creater.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(VyPlayerActorCreater) {
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyPlayerActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PLAYER;
}
std::string VyPlayerActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "PlayerBase";
}
EmMapLoadObjType VyPlayerActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
u32 VyPlayerActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    return 1000;
}
void VyPlayerActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    // Has to be asked before the component is added, because afterwards there is an instance in
    // either case.
    const bool isNew = !VyPlayerActor::Instance();
    const auto there = go->get<VyPlayerActor>();
    const auto actor = there ? there : go->add<VyPlayerActor>();
    const auto role = VyBaseData::GetData<VyUserRoleData>()->m_CurSelectPlayerInfo;
    if (!role) return;
    const auto makes = VyActorDataCreaterManager::Instance();
    auto data = actor->GetActorData<VyPlayerActorData>();
    // Data that exists is updated in place, so whoever holds on to it sees the new values.
    if (data) makes->UpdatePlayerData(role, data);
    else data = makes->ActorDataCreater(actorType(), role).as<VyPlayerActorData>();
    // Whatever scripts do meanwhile, the server hears that the player is there.
    guarded("the player's start", [&] { actor->Init(data); });
    // Guarded apart from Init, so that a failure there doesn't cost the player its looks. It comes
    // second because it needs an actor that has its data.
    guarded("the player's looks", [&] { VyActorCreaterManager::Instance()->RefreshActorCreatureFeature(actor); });
    VyMapManager::announcePlayer();
    // A player who was sent to another map before it had a body is ready only there.
    if (isNew && !VyMapManager::Instance()->isLoading()) ClientQuestCmdGlobal::stClientIsReady();
}
