/*
 * Tells which map object type, load type and template belong to monsters. The answers are
 * constants and no state is kept, so they are the same for each monster.
 */
#include "monster_actor_creater.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyMonsterActorCreater) {
    METHODS(GetDefaultFeatureID, GetFeatureID, CreateOKInit);
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyMonsterActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_MONSTER;
}
// The command isn't read: one template name serves all monsters, whatever it says.
std::string VyMonsterActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "MonsterBaseNew";
}
EmMapLoadObjType VyMonsterActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NormalMonster;
}
// Gives 0 for any feature, also for null, since the feature isn't looked at.
u32 VyMonsterActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    logOnce("VyMonsterActorCreater::GetFeatureID isn't built yet");
    return {};
}
void VyMonsterActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    logOnce("VyMonsterActorCreater::CreateOKInit isn't built yet");
}
