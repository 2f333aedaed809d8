/*
 * Answers the type and default feature questions for pets with constants. Pets have a map object
 * type and a feature name of their own but share their load type with the monsters, so the three
 * answers don't all lead to the same kind. VyPetActor returns the same pair of types.
 */
#include "pet_actor_creater.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyPetActorCreater) {
    METHODS(GetDefaultFeatureID, GetFeatureID, CreateOKInit, OnDelPet, IsOwnPet);
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyPetActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PET;
}
// The name stays PetBase although the load type is NormalMonster: whoever picks by this name gets
// pets apart from monsters, whoever picks by load type doesn't.
std::string VyPetActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "PetBase";
}
// Has to match VyPetActor::loadType. If only one of them were changed, the creater and its actor
// would name different load types for the same pet.
EmMapLoadObjType VyPetActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NormalMonster;
}
u32 VyPetActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    logOnce("VyPetActorCreater::GetFeatureID isn't built yet");
    return {};
}
void VyPetActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    logOnce("VyPetActorCreater::CreateOKInit isn't built yet");
}
void VyPetActorCreater::OnDelPet(u32 tempID) {
    HOT(OnDelPet, tempID);
    logOnce("VyPetActorCreater::OnDelPet isn't built yet");
}
bool VyPetActorCreater::IsOwnPet() {
    HOT(IsOwnPet);
    logOnce("VyPetActorCreater::IsOwnPet isn't built yet");
    return {};
}
