// Who stands on one cell.
#pragma once
#include "client/world/actors/actor_base.hpp"

class VyGridActorStore : public Object {
    CLASS(VyGridActorStore, Object);

public:
    using Actors = Dict<u32, Ref<VyActorBase>>;
    void StoreActor(const Ref<VyActorBase>& actor);
    void RemoveActor(const Ref<VyActorBase>& actor);
    bool CheckActor(u32 tempID);
    bool CheckGrid();
    Actors GetAllActorDic();
    // Both give the same list, which each call fills anew.
    List<Ref<VyActorBase>> GetNetworkActor();
    List<Ref<VyActorBase>> GetAllActor();
    int GetActorNumber();
    FIELD(Actors, mVyActorDic);

private:
    List<Ref<VyActorBase>> actorList_;
};
