// A player's pet.
#pragma once
#include "client/world/actors/actor_base.hpp"

// Specialises VyActorBase for pets with the same three overrides as VyNormalMonsterActor; it
// doesn't derive from that class, so a cast to it won't find pets.
class VyPetActor : public VyActorBase {
    CLASS(VyPetActor, VyActorBase);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
};
