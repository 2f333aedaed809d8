/*
 * Keeps the actors of one cell in a dictionary under their temporary ids. The getters either hand
 * out that dictionary or pour it into a list that belongs to the store.
 */
#include "grid_actor_store.hpp"

DESCRIBE(VyGridActorStore) {}

/// Of two actors with one id the first one stays.
void VyGridActorStore::StoreActor(const Ref<VyActorBase>& actor) {
    HOT(StoreActor, actor);
    if (const auto data = actor->actorData(); data && !mVyActorDic.has(data->tempID))
        mVyActorDic.set(data->tempID, actor);
}
// Goes by the id that the actor has now, so it must be taken off the cell before its id changes or
// its data goes.
void VyGridActorStore::RemoveActor(const Ref<VyActorBase>& actor) {
    HOT(RemoveActor, actor);
    if (const auto data = actor->actorData()) mVyActorDic.remove(data->tempID);
}
bool VyGridActorStore::CheckActor(u32 tempID) {
    HOT(CheckActor, tempID);
    return mVyActorDic.has(tempID);
}
bool VyGridActorStore::CheckGrid() {
    HOT(CheckGrid);
    return !mVyActorDic.empty();
}
VyGridActorStore::Actors VyGridActorStore::GetAllActorDic() {
    HOT(GetAllActorDic);
    return mVyActorDic;
}
List<Ref<VyActorBase>> VyGridActorStore::GetNetworkActor() {
    HOT(GetNetworkActor);
    // The list is emptied and filled again in place, and GetAllActor uses the same one. Finish
    // with one result before asking for the next.
    actorList_.clear();
    for (const auto& [id, actor] : mVyActorDic) {
        const auto type = actor->actorType();
        if (type == emMapObjType::CRET_NETWORKPLAYER || type == emMapObjType::CRET_PLAYER) actorList_.add(actor);
    }
    return actorList_;
}
List<Ref<VyActorBase>> VyGridActorStore::GetAllActor() {
    HOT(GetAllActor);
    actorList_.clear();
    for (const auto& [id, actor] : mVyActorDic) actorList_.add(actor);
    return actorList_;
}
int VyGridActorStore::GetActorNumber() {
    HOT(GetActorNumber);
    return mVyActorDic.size();
}
