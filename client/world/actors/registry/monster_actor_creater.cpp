/*
 * Makes monster actors: the creature's message is turned into monster data, and the actor starts
 * from that.
 */
#include "monster_actor_creater.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"

DESCRIBE(VyMonsterActorCreater) {
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyMonsterActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_MONSTER;
}
std::string VyMonsterActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "MonsterBaseNew";
}
// Pets give the same load type, so it doesn't identify a monster; actorType does.
EmMapLoadObjType VyMonsterActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NormalMonster;
}
// The looks hang on the dress. A creature without a feature, or whose feature has no siFeature,
// gets 0.
u32 VyMonsterActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    return feature && feature->siFeature ? feature->siFeature->dress : 0;
}
void VyMonsterActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    const auto actor = enter<VyNormalMonsterActor>(go, dwTempID);
    // Without an actor the message isn't looked up and no data is made.
    if (!actor) return;
    actor->Init(VyActorDataCreaterManager::Instance()->ActorDataCreater(actorType(), messageOf(dwTempID)));
}
