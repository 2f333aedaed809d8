/*
 * Makes pet actors and keeps the messages they came with, so that IsOwnPet can tell whether one of
 * them belongs to the player. CreateActor adds to that record and OnDelPet takes away from it.
 */
#include "pet_actor_creater.hpp"
#include "client/data/player/user_info.hpp"
#include "client/world/actors/kinds/pet_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"

DESCRIBE(VyPetActorCreater) {
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyPetActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PET;
}
std::string VyPetActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "PetBase";
}
EmMapLoadObjType VyPetActorCreater::MapLoadObjType() const {
    // The load type of monsters; only actorType sets the two apart.
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NormalMonster;
}
u32 VyPetActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    return feature && feature->siFeature ? feature->siFeature->dress : 0;
}
void VyPetActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    const auto actor = enter<VyPetActor>(go, dwTempID);
    if (!actor) return;
    actor->Init(VyActorDataCreaterManager::Instance()->ActorDataCreater(actorType(), messageOf(dwTempID)));
}
void VyPetActorCreater::OnDelPet(u32 tempID) {
    HOT(OnDelPet, tempID);
    mMapAddPetCreatureDic.remove(tempID);
}
bool VyPetActorCreater::IsOwnPet() {
    HOT(IsOwnPet);
    // An entry counts only if the base still has the very same message under that id. If the id
    // has since gone to another creature the messages differ, and the old entry is passed over.
    for (const auto& [id, cmd] : mMapAddPetCreatureDic)
        if (messageOf(id) == cmd && cmd->feature && cmd->feature->dwMasterTmpID == UserInfo::Instance()->m_uTempID)
            return true;  // else the pet stayed behind on another map
    return false;
}
void VyPetActorCreater::CreateActor(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(CreateActor, cmd);
    VyActorCreaterBase::CreateActor(cmd);
    // Noted here and not in CreateOKInit, so the answer of IsOwnPet follows the messages and
    // doesn't wait for the pet's actor.
    if (cmd) mMapAddPetCreatureDic.set(cmd->dwTmpId, cmd);
}
