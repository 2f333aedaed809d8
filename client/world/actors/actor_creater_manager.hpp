// Makes actors from the server's messages, and finds them.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/actors/actor_base.hpp"

namespace msg {
struct stMapCreateCret;
struct stQuestTips;
}  // namespace msg

/// Makes one kind of actors.
class VyActorCreaterBase : public Object {
    CLASS(VyActorCreaterBase, Object);

public:
    virtual emMapObjType actorType() const = 0;
    static void DeleteActor(u32 tempID);
    static void OnActorNameChange(u32 tempID, const std::string& strName);  // of one not yet made
};

class VyNetWorkActorCreater : public VyActorCreaterBase {
    CLASS(VyNetWorkActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    static void OnForceShow(const Ref<VyActorBase>& actor);  // draws it in full, and another one no more
};

class VyNPCActorCreater : public VyActorCreaterBase {
    CLASS(VyNPCActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    void RecordNpcClickBaseID(u32 npcID);  // tapped on as soon as it is there
    void ProcessRecordVisitNpcStepPlayer();
    FIELD(u32, recordNpcClickBaseID);
};

class VyActorCreaterManager : public Singleton<VyActorCreaterManager> {
    CLASS(VyActorCreaterManager, Singleton<VyActorCreaterManager>);

public:
    void Init();  // after each map's loading
    void CreateActor(const Ref<msg::stMapCreateCret>& cmd);
    /// The own player is made once both are there.
    void CreatePlayerProcess(std::optional<bool> baseInfoIsReady, std::optional<bool> mapIsReady);
    void ClearData(bool isContainMyself);

    // ---- None when there is nobody ----
    Ref<VyActorBase> GetActorBase(u32 tempID);
    Ref<VyActorBase> GetNPCActorByBaseID(u32 baseID);
    Ref<VyActorCreaterBase> GetActorCreater(emMapObjType type);

    // ---- Messages that came before their actor ----
    void SetCreatureFeature(u32 objId, const Ref<msg::stCretFeature>& feature);
    void SetNewCreatureFeature(u32 objId, const Ref<msg::stFeatureExtension>& feature);
    void RecordCretMoveRet(const Ref<msg::stCretMoveRet>& move);
    void RecordNpcTaskState(const Ref<msg::stQuestTips>& tips);

    FIELD(bool, playerBaseInfoIsReady);
    FIELD(bool, mapInfoIsReady);
};
