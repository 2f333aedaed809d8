/*
 * Makes NPC actors and joins up three things that may come in any order: the NPC, its quest mark
 * and the player's wish to talk to it. A mark waits in a buffer until CreateOKInit uses it up. The
 * wish is a single id that waits until ProcessRecordVisitNpc finds the NPC active and sends it a
 * press. The actors and marks are static, while the wish belongs to the creater object.
 */
#include "npc_actor_creater.hpp"
#include "client/world/actors/kinds/npc_base_actor.hpp"

DESCRIBE(VyNPCActorCreater) {
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
}

emMapObjType VyNPCActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NPC;
}
std::string VyNPCActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    return "NPCBase";
}
EmMapLoadObjType VyNPCActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NPC;
}
u32 VyNPCActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    return feature ? feature->dwMonsterFeatureId : 0;
}
void VyNPCActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    const auto actor = enter<VyNPCBaseActor>(go, dwTempID);
    if (!actor) return;
    const auto cmd = messageOf(dwTempID);
    // Entered before Init, so that the NPC can already be found by its id while it starts.
    if (cmd->feature) mNPCActorDic.set(cmd->feature->crettypeid, actor);
    const auto data = VyActorDataCreaterManager::Instance()->ActorDataCreater(actorType(), cmd).as<VyNPCData>();
    // The mark must be in the data before Init, so that the actor starts with the right state.
    ProcessRecordTaskNpc(data, actor);
    actor->Init(data);
}
Ref<VyActorBase> VyNPCActorCreater::GetNpcActorByNpcID(u32 npcID) {
    HOT(GetNpcActorByNpcID, npcID);
    return mNPCActorDic.get(npcID);
}

// ---- Quest marks that came before their NPC ----

void VyNPCActorCreater::RecordTaskState(const Ref<msg::stQuestTips>& tips) {
    HOT(RecordTaskState, tips);
    // One mark is kept for each NPC, so a newer one takes the place of the older.
    m_buffedTaskStates.set(tips->npcid, tips);
}
void VyNPCActorCreater::ProcessRecordTaskNpc(const Ref<VyNPCData>& data, const Ref<VyActorBase>& actor) {
    HOT(ProcessRecordTaskNpc, data, actor);
    const auto tips = m_buffedTaskStates.get(data->baseID);
    if (!tips) return;
    data->npcState = tips->npcshowstatus();
    // Used only once: an NPC that is made again later mustn't start with this old mark.
    m_buffedTaskStates.remove(data->baseID);
}

// ---- An NPC that the player wants to talk to ----

void VyNPCActorCreater::RecordNpcClickBaseID(u32 npcID) {
    HOT(RecordNpcClickBaseID, npcID);
    // There is one wish at a time: a new one replaces the last, and 0 stands for none.
    recordNpcClickBaseID = npcID;
}
void VyNPCActorCreater::ProcessRecordVisitNpc() {
    HOT(ProcessRecordVisitNpc);
    const u32 wanted = recordNpcClickBaseID;
    const auto npc = wanted ? GetNpcActorByNpcID(wanted) : nullptr;
    // The wish is kept when the NPC is missing or inactive, so a later step can try again.
    if (!npc || !npc->object()->isActive()) return;
    // Forgotten before the event goes out, so that a new wish recorded by its handlers isn't
    // wiped.
    recordNpcClickBaseID = 0;
    // The return ends the loop at the first dispatcher, so the NPC gets one press even if it has
    // several.
    for (const auto& dispatcher : npc->object()->getInChildren<VyClickActorDispatcher>(true))
        return dispatcher->DispatchEvent(VyEventDispatchType::EventInputPressDown, List<Value>{Vector3(), wanted});
}
void VyNPCActorCreater::ProcessRecordVisitNpcStepNpc() {
    HOT(ProcessRecordVisitNpcStepNpc);
    if (recordNpcClickBaseID) ProcessRecordVisitNpc();
}
void VyNPCActorCreater::ProcessRecordVisitNpcStepPlayer() {
    HOT(ProcessRecordVisitNpcStepPlayer);
    if (recordNpcClickBaseID) ProcessRecordVisitNpc();
}

// Expects the id of the NPC table, under which CreateOKInit entered the actor, and not the
// temporary id.
void VyNPCActorCreater::OnDeleteActor(u32 crettypeid) {
    HOT(OnDeleteActor, crettypeid);
    mNPCActorDic.remove(crettypeid);
}
// Being static, it can't touch recordNpcClickBaseID: a wish to talk to an NPC outlives the
// clearing.
void VyNPCActorCreater::ClearAllNPC() {
    HOT_STATIC(ClearAllNPC);
    mNPCActorDic.clear();
    m_buffedTaskStates.clear();
}
