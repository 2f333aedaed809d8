/*
 * Describes the common base of the actor creaters and defines its methods. Nearly all of them pass
 * their name and arguments to HOT, log a message and return a default value where one is due.
 * Actor differs: it hands out mActorBaseDic, the table that all creaters share. The static methods
 * work without a creater, while CreateActor, the searches by base ID and GetCreateCretList need
 * one.
 */
#include "actor_creater_base.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

// The members under ABSTRACT are left to the derived creaters, so a new kind has to supply them
// before it can be made.
DESCRIBE(VyActorCreaterBase) {
    ABSTRACT(actorType, GetDefaultFeatureID, MapLoadObjType, GetFeatureID, CreateOKInit);
    METHODS(CreateActor, DeleteActor, OnActorNameChange, IsDespawn, ClearActor, SetNewActorInDic, GetActorBase,
            GetActorDataByTmpID, GetActorByBaseID, GetActorByBaseIDAndFilter, GetCreateCretList);
    READONLY(Actor, Actor);
}

void VyActorCreaterBase::CreateActor(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(CreateActor, cmd);
    logOnce("VyActorCreaterBase::CreateActor isn't built yet");
}
void VyActorCreaterBase::DeleteActor(u32 tempID) {
    // A static method has no object to pass on, so it uses HOT_STATIC; the instance methods use
    // HOT. The macro has to be changed if a method gains or loses static.
    HOT_STATIC(DeleteActor, tempID);
    logOnce("VyActorCreaterBase::DeleteActor isn't built yet");
}
void VyActorCreaterBase::OnActorNameChange(u32 tempID, const std::string& strName) {
    HOT_STATIC(OnActorNameChange, tempID, strName);
    logOnce("VyActorCreaterBase::OnActorNameChange isn't built yet");
}
bool VyActorCreaterBase::IsDespawn(u32 dwTempID) {
    HOT_STATIC(IsDespawn, dwTempID);
    logOnce("VyActorCreaterBase::IsDespawn isn't built yet");
    return {};
}
void VyActorCreaterBase::ClearActor(bool isContainMyself) {
    HOT_STATIC(ClearActor, isContainMyself);
    logOnce("VyActorCreaterBase::ClearActor isn't built yet");
}
void VyActorCreaterBase::SetNewActorInDic(u32 newTempID, const Ref<VyActorBase>& actor) {
    HOT_STATIC(SetNewActorInDic, newTempID, actor);
    logOnce("VyActorCreaterBase::SetNewActorInDic isn't built yet");
}
Ref<VyActorBase> VyActorCreaterBase::GetActorBase(u32 tempID) {
    HOT_STATIC(GetActorBase, tempID);
    logOnce("VyActorCreaterBase::GetActorBase isn't built yet");
    // An empty Ref stands for no actor, so callers test the result first.
    return {};
}
Ref<VyActorDataBase> VyActorCreaterBase::GetActorDataByTmpID(u32 tempID) {
    HOT_STATIC(GetActorDataByTmpID, tempID);
    logOnce("VyActorCreaterBase::GetActorDataByTmpID isn't built yet");
    return {};
}
Ref<VyActorBase> VyActorCreaterBase::GetActorByBaseID(u32 baseID) {
    HOT(GetActorByBaseID, baseID);
    logOnce("VyActorCreaterBase::GetActorByBaseID isn't built yet");
    return {};
}
Ref<VyActorBase> VyActorCreaterBase::GetActorByBaseIDAndFilter(u32 baseID) {
    HOT(GetActorByBaseIDAndFilter, baseID);
    logOnce("VyActorCreaterBase::GetActorByBaseIDAndFilter isn't built yet");
    return {};
}
List<Ref<msg::stMapCreateCret>> VyActorCreaterBase::GetCreateCretList() {
    HOT(GetCreateCretList);
    logOnce("VyActorCreaterBase::GetCreateCretList isn't built yet");
    // An empty list lets a caller loop over the result without a check of its own.
    return {};
}
VyActorCreaterBase::Actors VyActorCreaterBase::Actor() {
    HOT_STATIC(Actor);
    // A static method can name this table without an object, so the table is static too: there is
    // one for the whole program and not one for each kind of actor.
    return mActorBaseDic;
}
