/*
 * Lists the operations on a store of actors and hands out its dictionary. GetAllActorDic is the
 * one call that reads mVyActorDic; the others log a message under their own name. Those that
 * return something give false, 0 or an empty list without looking into the dictionary, so such an
 * answer says nothing about what it holds. StoreActor and RemoveActor leave the dictionary as it
 * was.
 */
#include "grid_actor_store.hpp"

DESCRIBE(VyGridActorStore) {
    METHODS(StoreActor, RemoveActor, CheckActor, CheckGrid, GetAllActorDic, GetNetworkActor, GetAllActor,
            GetActorNumber);
}

void VyGridActorStore::StoreActor(const Ref<VyActorBase>& actor) {
    HOT(StoreActor, actor);
    logOnce("VyGridActorStore::StoreActor isn't built yet");
}
void VyGridActorStore::RemoveActor(const Ref<VyActorBase>& actor) {
    HOT(RemoveActor, actor);
    logOnce("VyGridActorStore::RemoveActor isn't built yet");
}
bool VyGridActorStore::CheckActor(u32 tempID) {
    HOT(CheckActor, tempID);
    logOnce("VyGridActorStore::CheckActor isn't built yet");
    return {};
}
bool VyGridActorStore::CheckGrid() {
    HOT(CheckGrid);
    logOnce("VyGridActorStore::CheckGrid isn't built yet");
    return {};
}
VyGridActorStore::Actors VyGridActorStore::GetAllActorDic() {
    HOT(GetAllActorDic);
    return mVyActorDic;
}
List<Ref<VyActorBase>> VyGridActorStore::GetNetworkActor() {
    HOT(GetNetworkActor);
    logOnce("VyGridActorStore::GetNetworkActor isn't built yet");
    return {};
}
List<Ref<VyActorBase>> VyGridActorStore::GetAllActor() {
    HOT(GetAllActor);
    logOnce("VyGridActorStore::GetAllActor isn't built yet");
    return {};
}
int VyGridActorStore::GetActorNumber() {
    HOT(GetActorNumber);
    logOnce("VyGridActorStore::GetActorNumber isn't built yet");
    return {};
}
