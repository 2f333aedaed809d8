/*
 * Tells the kind of an actor that can be talked to: an NPC both for the map and for loading. The
 * two answers come from different enums, so one can't stand in for the other in a comparison, even
 * though both are called after NPCs.
 */
#include "npc_base_actor.hpp"
#include "client/combat/skill_base_data.hpp"

DESCRIBE(VyNPCBaseActor) {
    METHODS(ActorFilter, ProcessNPCTalk);
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

emMapObjType VyNPCBaseActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NPC;
}
EmMapLoadObjType VyNPCBaseActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NPC;
}
bool VyNPCBaseActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    logOnce("VyNPCBaseActor::ActorFilter isn't built yet");
    return {};
}
void VyNPCBaseActor::ProcessNPCTalk() {
    HOT(ProcessNPCTalk);
    logOnce("VyNPCBaseActor::ProcessNPCTalk isn't built yet");
}
