// Somebody to talk to.
#pragma once
#include "client/world/actors/actor_base.hpp"

// Specialises VyActorBase for NPCs: besides the overridden type questions and skill filter it adds
// a talk method that the base's other kinds, such as monsters and pets, don't declare.
class VyNPCBaseActor : public VyActorBase {
    CLASS(VyNPCBaseActor, VyActorBase);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
    void ProcessNPCTalk();
};
