// Somebody to talk to.
#pragma once
#include "client/world/actors/actor_base.hpp"

// A forward declaration is enough here, because the class is only named inside a Ref parameter.
class VyNPCActorCreater;

class VyNPCBaseActor : public VyActorBase {
    CLASS(VyNPCBaseActor, VyActorBase);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    void Init(const Ref<VyActorDataBase>& actorData) override;
    void InitCom() override;
    void OnLoadOKInitCom() override;
    void InitActorState() override;
    void InitActorDispatcher() override;
    void DoTurnTo(EFaceDir face) override;
    void SortRenderLayer(GridIndex oldGrid, bool boLossLayer, bool reCalcLayer) override;
    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
    void ProcessNPCTalk();
    void ProcessVisitNpcDo(const Ref<VyNPCActorCreater>& creator);  // as soon as the player can
    // Needs no actor, and its result always differs from dir.
    static EFaceDir RandomEFace(EFaceDir dir);
    // True from a spoken line until npcTalkCD has run out; Init clears it.
    FIELD(bool, isNpcTalkCD);
};
