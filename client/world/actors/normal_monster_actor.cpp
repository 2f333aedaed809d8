/*
 * Tells a monster's kind by two constants. The load type alone doesn't settle it, since VyPetActor
 * returns NormalMonster as well: code that has to tell monsters from pets needs actorType.
 */
#include "normal_monster_actor.hpp"
#include "client/combat/skill_base_data.hpp"

DESCRIBE(VyNormalMonsterActor) {
    METHODS(ActorFilter);
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

emMapObjType VyNormalMonsterActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_MONSTER;
}
EmMapLoadObjType VyNormalMonsterActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NormalMonster;
}
bool VyNormalMonsterActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    logOnce("VyNormalMonsterActor::ActorFilter isn't built yet");
    return {};
}
