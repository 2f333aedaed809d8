// Another player.
#pragma once
#include "client/world/actors/actor_base.hpp"

class VyNetworkPlayerActor : public VyActorBase {
    CLASS(VyNetworkPlayerActor, VyActorBase);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
    void WarpToServerTarget();
    void ForceAttack();  // the cast that waited for its end
};
