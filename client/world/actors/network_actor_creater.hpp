// Makes other players.
#pragma once
#include "client/world/actors/actor_creater_base.hpp"

// Overrides the type and feature questions of VyActorCreaterBase with answers for other players.
// The methods for showing, hiding and clearing are static, so they are called without an object
// and can't reach the fields of one.
class VyNetWorkActorCreater : public VyActorCreaterBase {
    CLASS(VyNetWorkActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    std::string GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) override;
    EmMapLoadObjType MapLoadObjType() const override;
    u32 GetFeatureID(const Ref<msg::stCretFeature>& feature) override;
    void CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) override;
    static void OnVisible(const Ref<VyActorBase>& actor);
    static void OnDisVisible();
    static void OnForceShow(const Ref<VyActorBase>& actor);  // draws it in full, and another one no more
    static void ClearData();
};
