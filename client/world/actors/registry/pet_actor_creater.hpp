// Makes pets.
#pragma once
#include "client/world/actors/registry/actor_creater_base.hpp"

// Makes pets much as monsters are made, but overrides CreateActor as well, to keep its own record
// of their messages.
class VyPetActorCreater : public VyActorCreaterBase {
    CLASS(VyPetActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    std::string GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) override;
    EmMapLoadObjType MapLoadObjType() const override;
    u32 GetFeatureID(const Ref<msg::stCretFeature>& feature) override;
    void CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) override;
    void CreateActor(const Ref<msg::stMapCreateCret>& cmd) override;
    void OnDelPet(u32 tempID);
    bool IsOwnPet();  // whether the player has one here

private:
    // By temporary id. Entries may outlive their map, so one alone doesn't prove that the pet is
    // here.
    Dict<u32, Ref<msg::stMapCreateCret>> mMapAddPetCreatureDic;
};
