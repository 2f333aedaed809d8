/*
 * Answers the type and default feature questions for NPCs with constants, and keeps one NPC id
 * that a caller hands in. The id is state of the object, while the constants are the same whether
 * or not an id was recorded. VyNPCBaseActor returns the same two types, so the pairs have to be
 * changed together to stay in agreement.
 */
#include "npc_actor_creater.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyNPCActorCreater) {
    METHODS(GetDefaultFeatureID, GetFeatureID, CreateOKInit, RecordNpcClickBaseID, GetNpcActorByNpcID, RecordTaskState,
            ProcessRecordVisitNpc, ProcessRecordVisitNpcStepNpc, ProcessRecordVisitNpcStepPlayer, OnDeleteActor,
            ClearAllNPC);
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyNPCActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NPC;
}
// The name is the same whatever cmd holds, so it can't be used to tell one NPC from another.
std::string VyNPCActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "NPCBase";
}
// Map type and load type both name NPCs here, unlike in VyPetActorCreater, where the load type is
// the one of the monsters.
EmMapLoadObjType VyNPCActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NPC;
}
u32 VyNPCActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    logOnce("VyNPCActorCreater::GetFeatureID isn't built yet");
    return {};
}
void VyNPCActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    logOnce("VyNPCActorCreater::CreateOKInit isn't built yet");
}
// Holds a single id, not a queue: after calls with 12 and then 15 only 15 is left. The id is
// stored as it comes, with no look at whether such an NPC exists, and 0 replaces an earlier id
// like any other value.
void VyNPCActorCreater::RecordNpcClickBaseID(u32 npcID) {
    HOT(RecordNpcClickBaseID, npcID);
    // The target is the field, whose name differs from the method's only in the case of its first
    // letter.
    recordNpcClickBaseID = npcID;
}
Ref<VyActorBase> VyNPCActorCreater::GetNpcActorByNpcID(u32 npcID) {
    HOT(GetNpcActorByNpcID, npcID);
    logOnce("VyNPCActorCreater::GetNpcActorByNpcID isn't built yet");
    return {};
}
void VyNPCActorCreater::RecordTaskState(const Ref<msg::stQuestTips>& tips) {
    HOT(RecordTaskState, tips);
    logOnce("VyNPCActorCreater::RecordTaskState isn't built yet");
}
void VyNPCActorCreater::ProcessRecordVisitNpc() {
    HOT(ProcessRecordVisitNpc);
    logOnce("VyNPCActorCreater::ProcessRecordVisitNpc isn't built yet");
}
void VyNPCActorCreater::ProcessRecordVisitNpcStepNpc() {
    HOT(ProcessRecordVisitNpcStepNpc);
    logOnce("VyNPCActorCreater::ProcessRecordVisitNpcStepNpc isn't built yet");
}
void VyNPCActorCreater::ProcessRecordVisitNpcStepPlayer() {
    HOT(ProcessRecordVisitNpcStepPlayer);
    logOnce("VyNPCActorCreater::ProcessRecordVisitNpcStepPlayer isn't built yet");
}
void VyNPCActorCreater::OnDeleteActor(u32 crettypeid) {
    HOT(OnDeleteActor, crettypeid);
    logOnce("VyNPCActorCreater::OnDeleteActor isn't built yet");
}
void VyNPCActorCreater::ClearAllNPC() {
    HOT_STATIC(ClearAllNPC);
    logOnce("VyNPCActorCreater::ClearAllNPC isn't built yet");
}
