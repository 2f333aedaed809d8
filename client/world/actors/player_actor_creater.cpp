/*
 * Supplies the constants with which the base creater makes the player's character: its kind, its
 * pool and the name of its body. CreateActor in the base asks for the pool and the name, and
 * OnCreateOK calls CreateOKInit when the body has arrived.
 */
#include "player_actor_creater.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyPlayerActorCreater) {
    METHODS(GetDefaultFeatureID, GetFeatureID, CreateOKInit);
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyPlayerActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PLAYER;
}
// The message isn't read, and mustn't be: the player is made with a null one.
std::string VyPlayerActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "PlayerBase";
}
EmMapLoadObjType VyPlayerActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
// The looks passed in don't change the result, so null is fine too.
u32 VyPlayerActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    return 1000;
}
void VyPlayerActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    logOnce("VyPlayerActorCreater::CreateOKInit isn't built yet");
}
