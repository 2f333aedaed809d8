/*
 * Gives the fixed answers that mark an actor as another player: its map object type, its load
 * type, and a feature name and number. None of them depends on the arguments or on the object's
 * state. VyNetworkPlayerActor returns the same two types from its own constants, so a change to
 * either one has to be made in both classes if they are to agree.
 */
#include "network_actor_creater.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

// Static methods such as OnVisible and ClearData stand in the same list as those that need an
// object.
DESCRIBE(VyNetWorkActorCreater) {
    METHODS(GetDefaultFeatureID, GetFeatureID, CreateOKInit, OnVisible, OnDisVisible, OnForceShow, ClearData);
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyNetWorkActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NETWORKPLAYER;
}
std::string VyNetWorkActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "NetWorkPlayerBase";
}
EmMapLoadObjType VyNetWorkActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
// The number isn't taken from the record: two players with different features both get 1001.
u32 VyNetWorkActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    return 1001;
}
void VyNetWorkActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    logOnce("VyNetWorkActorCreater::CreateOKInit isn't built yet");
}
void VyNetWorkActorCreater::OnVisible(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnVisible, actor);
    logOnce("VyNetWorkActorCreater::OnVisible isn't built yet");
}
void VyNetWorkActorCreater::OnDisVisible() {
    HOT_STATIC(OnDisVisible);
    logOnce("VyNetWorkActorCreater::OnDisVisible isn't built yet");
}
void VyNetWorkActorCreater::OnForceShow(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnForceShow, actor);
    logOnce("VyNetWorkActorCreater::OnForceShow isn't built yet");
}
void VyNetWorkActorCreater::ClearData() {
    HOT_STATIC(ClearData);
    logOnce("VyNetWorkActorCreater::ClearData isn't built yet");
}
