#include "actor_creater_manager.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyActorCreaterBase) {
    ABSTRACT(actorType);
    METHODS(DeleteActor, OnActorNameChange);
}

void VyActorCreaterBase::DeleteActor(u32 tempID) {
    HOT_STATIC(DeleteActor, tempID);
    logOnce("VyActorCreaterBase::DeleteActor isn't built yet");
}
void VyActorCreaterBase::OnActorNameChange(u32 tempID, const std::string& strName) {
    HOT_STATIC(OnActorNameChange, tempID, strName);
    logOnce("VyActorCreaterBase::OnActorNameChange isn't built yet");
}

DESCRIBE(VyNetWorkActorCreater) {
    METHODS(OnForceShow);
    READONLY(actorType, actorType);
}

emMapObjType VyNetWorkActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NETWORKPLAYER;
}
void VyNetWorkActorCreater::OnForceShow(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnForceShow, actor);
    logOnce("VyNetWorkActorCreater::OnForceShow isn't built yet");
}

DESCRIBE(VyNPCActorCreater) {
    METHODS(RecordNpcClickBaseID, ProcessRecordVisitNpcStepPlayer);
    READONLY(actorType, actorType);
}

emMapObjType VyNPCActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NPC;
}
void VyNPCActorCreater::RecordNpcClickBaseID(u32 npcID) {
    HOT(RecordNpcClickBaseID, npcID);
    recordNpcClickBaseID = npcID;
}
void VyNPCActorCreater::ProcessRecordVisitNpcStepPlayer() {
    HOT(ProcessRecordVisitNpcStepPlayer);
    logOnce("VyNPCActorCreater::ProcessRecordVisitNpcStepPlayer isn't built yet");
}

DESCRIBE(VyActorCreaterManager) {
    METHODS(Init, CreateActor, CreatePlayerProcess, ClearData, GetActorBase, GetNPCActorByBaseID, GetActorCreater,
            SetCreatureFeature, SetNewCreatureFeature, RecordCretMoveRet, RecordNpcTaskState);
    READONLY(Instance, Instance);
}

void VyActorCreaterManager::Init() {
    HOT(Init);
    logOnce("VyActorCreaterManager::Init isn't built yet");
}
void VyActorCreaterManager::CreateActor(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(CreateActor, cmd);
    logOnce("VyActorCreaterManager::CreateActor isn't built yet");
}
void VyActorCreaterManager::CreatePlayerProcess(std::optional<bool> baseInfoIsReady, std::optional<bool> mapIsReady) {
    HOT(CreatePlayerProcess, baseInfoIsReady, mapIsReady);
    logOnce("VyActorCreaterManager::CreatePlayerProcess isn't built yet");
}
void VyActorCreaterManager::ClearData(bool isContainMyself) {
    HOT(ClearData, isContainMyself);
    logOnce("VyActorCreaterManager::ClearData isn't built yet");
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBase(u32 tempID) {
    HOT(GetActorBase, tempID);
    logOnce("VyActorCreaterManager::GetActorBase isn't built yet");
    return {};
}
Ref<VyActorBase> VyActorCreaterManager::GetNPCActorByBaseID(u32 baseID) {
    HOT(GetNPCActorByBaseID, baseID);
    logOnce("VyActorCreaterManager::GetNPCActorByBaseID isn't built yet");
    return {};
}
Ref<VyActorCreaterBase> VyActorCreaterManager::GetActorCreater(emMapObjType type) {
    HOT(GetActorCreater, type);
    logOnce("VyActorCreaterManager::GetActorCreater isn't built yet");
    return {};
}
void VyActorCreaterManager::SetCreatureFeature(u32 objId, const Ref<msg::stCretFeature>& feature) {
    HOT(SetCreatureFeature, objId, feature);
    logOnce("VyActorCreaterManager::SetCreatureFeature isn't built yet");
}
void VyActorCreaterManager::SetNewCreatureFeature(u32 objId, const Ref<msg::stFeatureExtension>& feature) {
    HOT(SetNewCreatureFeature, objId, feature);
    logOnce("VyActorCreaterManager::SetNewCreatureFeature isn't built yet");
}
void VyActorCreaterManager::RecordCretMoveRet(const Ref<msg::stCretMoveRet>& move) {
    HOT(RecordCretMoveRet, move);
    logOnce("VyActorCreaterManager::RecordCretMoveRet isn't built yet");
}
void VyActorCreaterManager::RecordNpcTaskState(const Ref<msg::stQuestTips>& tips) {
    HOT(RecordNpcTaskState, tips);
    logOnce("VyActorCreaterManager::RecordNpcTaskState isn't built yet");
}
