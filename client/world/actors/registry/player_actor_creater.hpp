// Makes the player.
#pragma once
#include "client/world/actors/registry/actor_creater_base.hpp"

// Makes the player's own actor. It shares the load type of other players but has its own base
// object, and its start also reports to the server.
class VyPlayerActorCreater : public VyActorCreaterBase {
    CLASS(VyPlayerActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    std::string GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) override;
    EmMapLoadObjType MapLoadObjType() const override;
    u32 GetFeatureID(const Ref<msg::stCretFeature>& feature) override;
    void CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) override;
};
