// A monster.
#pragma once
#include "client/world/actors/actor_base.hpp"

// Specialises VyActorBase for monsters by overriding the type questions and the skill filter, and
// declares no fields of its own.
class VyNormalMonsterActor : public VyActorBase {
    CLASS(VyNormalMonsterActor, VyActorBase);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
};
