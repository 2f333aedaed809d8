// Makes monsters.
#pragma once
#include "client/world/actors/registry/actor_creater_base.hpp"

// Fills in what VyActorCreaterBase leaves open for monsters: their type, base object, looks and
// start. It adds no state of its own.
class VyMonsterActorCreater : public VyActorCreaterBase {
    CLASS(VyMonsterActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    std::string GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) override;
    EmMapLoadObjType MapLoadObjType() const override;
    u32 GetFeatureID(const Ref<msg::stCretFeature>& feature) override;
    void CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) override;
};
