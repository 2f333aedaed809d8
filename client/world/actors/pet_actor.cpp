/*
 * Tells a pet's kind by two constants that point to different kinds: a pet of its own on the map,
 * but a monster for loading.
 */
#include "pet_actor.hpp"
#include "client/combat/skill_base_data.hpp"

DESCRIBE(VyPetActor) {
    METHODS(ActorFilter);
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

emMapObjType VyPetActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PET;
}
// Shared with VyNormalMonsterActor on purpose of loading only: a test for NormalMonster matches
// pets too, while actorType still gives CRET_PET.
EmMapLoadObjType VyPetActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NormalMonster;
}
bool VyPetActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    logOnce("VyPetActor::ActorFilter isn't built yet");
    return {};
}
