// Makes NPCs.
#pragma once
#include "client/protocol/messages/records/quest.hpp"
#include "client/world/actors/registry/actor_creater_base.hpp"

class VyNPCActorCreater : public VyActorCreaterBase {
    CLASS(VyNPCActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    std::string GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) override;
    EmMapLoadObjType MapLoadObjType() const override;
    u32 GetFeatureID(const Ref<msg::stCretFeature>& feature) override;
    void CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) override;
    void RecordNpcClickBaseID(u32 npcID);  // tapped on as soon as it is there
    Ref<VyActorBase> GetNpcActorByNpcID(u32 npcID);
    void RecordTaskState(const Ref<msg::stQuestTips>& tips);
    void ProcessRecordVisitNpc();
    void ProcessRecordVisitNpcStepNpc();
    void ProcessRecordVisitNpcStepPlayer();
    void OnDeleteActor(u32 crettypeid);
    static void ClearAllNPC();
    void ProcessRecordTaskNpc(const Ref<VyNPCData>& data, const Ref<VyActorBase>& actor);
    FIELD(u32, recordNpcClickBaseID);

private:
    static inline Actors mNPCActorDic;                                  // by the row of the NPC table
    static inline Dict<u32, Ref<msg::stQuestTips>> m_buffedTaskStates;  // marks of NPCs that aren't there yet
};
