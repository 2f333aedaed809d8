/*
 * Turns the server's creature messages into actors and ends them again. Two static dictionaries,
 * shared by the creaters of every kind and keyed by temporary id, hold the messages and the
 * actors. CreateActor stores the message and asks a pool for a body; OnCreateOK checks that this
 * message is still the current one, has the kind set the actor up, then applies what the manager
 * kept meanwhile. A message can thus exist before its actor, and leaving drops the message first,
 * which is how a late body is recognised. The player comes through the same path, but without a
 * message.
 */
#include "actor_creater_base.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/player/user_info.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/network_actor_creater.hpp"
#include "client/world/actors/registry/npc_actor_creater.hpp"
#include "client/world/actors/registry/pet_actor_creater.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"

DESCRIBE(VyActorCreaterBase) {
    ABSTRACT(actorType, GetDefaultFeatureID, MapLoadObjType, GetFeatureID, CreateOKInit);
    READONLY(Actor, Actor);
}

// Kinds other than NetWorkPlayerBase share one pool: an NPC and a NormalMonster both come from
// ActorMonsterBase. A body must go back to the pool it came from, so Spawn and Despawn both use
// this mapping.
static EmMapLoadObjType poolOf(EmMapLoadObjType kind) {
    return kind == EmMapLoadObjType::NetWorkPlayerBase ? kind : EmMapLoadObjType::ActorMonsterBase;
}

void VyActorCreaterBase::CreateActor(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(CreateActor, cmd);
    const auto pools = VyPoolManagerNew::Instance();
    const auto kind = MapLoadObjType();
    if (cmd) {
        // Clears what an earlier creature left under this id. It has to run before the new message
        // is stored, because it reads the kind from the old one.
        forgetMessage(cmd->dwTmpId);
        // Stored before Spawn, since OnCreateOK compares against this entry and would send the
        // body back if it weren't there.
        mMapAddActorCreatureDic.set(cmd->dwTmpId, cmd);
        VyActorCreaterManager::Instance()->CheckRefreshFeatureCache(cmd->dwTmpId);
        // The arguments come back to OnCreateOK in this order: id, name, message.
        pools->Spawn(poolOf(kind), GetDefaultFeatureID(cmd), true, kind == EmMapLoadObjType::NPC,
                     LoadOptions::LowPriority, on<&VyActorCreaterBase::OnCreateOK>(this),
                     {cmd->dwTmpId, std::string(cmd->szShowName), cmd});
        return;
    }
    // The player already has a body, so it is set up again in place. The single argument, its id,
    // keeps OnCreateOK out of both the check for a second player and the check of the message.
    if (const auto player = VyPlayerActor::Instance())
        return OnCreateOK(player->object(), {UserInfo::Instance()->m_uTempID});
    // No arguments go along: OnCreateOK takes an empty list as the sign of a newly loaded player
    // body.
    pools->Spawn(kind, GetDefaultFeatureID(cmd), false, true, LoadOptions::HightPriority,
                 on<&VyActorCreaterBase::OnCreateOK>(this));
}
/// The body belongs to the message that asked for it: another creature may have its id by now.
void VyActorCreaterBase::OnCreateOK(const Ref<SceneObject>& go, const List<Value>& args) {
    HOT(OnCreateOK, go, args);
    // A body that couldn't be had leaves the message stored, so IsDespawn still counts the
    // creature as present.
    if (!go) return;
    const auto player = VyPlayerActor::Instance();
    if (args.empty() && player && player->object() != go)  // the player was asked for twice while its template loaded
        return VyPoolManagerNew::Instance()->Despawn(go, MapLoadObjType(), false);
    // The player's id is read when the body arrives, not when it was asked for.
    const u32 tempID = args.empty() ? UserInfo::Instance()->m_uTempID : args[0].as<u32>();
    // Compares the message and not just the id. If creature 7 leaves and another 7 comes while the
    // first body loads, the stored message is the second one: the first body goes back to the pool
    // and the second is kept.
    if (args.size() > 2 && messageOf(tempID) != args[2].as<Ref<msg::stMapCreateCret>>())
        return VyPoolManagerNew::Instance()->Despawn(go, poolOf(MapLoadObjType()), false);
    CreateOKInit(go, tempID);
    const auto actor = GetActorBase(tempID);
    // Only an actor that is registered in mActorBaseDic by now goes on; there is nothing to
    // refresh when setting it up registered none.
    if (!actor) return;
    VyActorCreaterManager::Instance()->RefreshActorCreatureFeature(actor);
    VyActorCreaterManager::Instance()->ProcessCretMoveRet(actor);
}
Ref<msg::stMapCreateCret> VyActorCreaterBase::messageOf(u32 tempID) {  // C++ only
    return mMapAddActorCreatureDic.get(tempID);
}
// The kind's own cleanup needs the message, so the entry is removed last. Does nothing for an
// unknown id.
void VyActorCreaterBase::forgetMessage(u32 tempID) {  // C++ only
    const auto cmd = messageOf(tempID);
    if (!cmd) return;
    const auto manager = VyActorCreaterManager::Instance();
    // Without looks the kind counts as CRET_NONE, and the message is dropped with no further
    // cleanup.
    const auto type = cmd->feature ? static_cast<emMapObjType>(cmd->feature->btCretType) : emMapObjType::CRET_NONE;
    if (type == emMapObjType::CRET_PET) manager->GetActorCreater(type).as<VyPetActorCreater>()->OnDelPet(tempID);
    if (type == emMapObjType::CRET_NPC)
        manager->GetActorCreater(type).as<VyNPCActorCreater>()->OnDeleteActor(cmd->feature->crettypeid);
    mMapAddActorCreatureDic.remove(tempID);
}
// Works at any stage of loading: the message goes even when there is no actor yet, and a body that
// arrives later then finds no matching message.
void VyActorCreaterBase::DeleteActor(u32 tempID) {
    HOT_STATIC(DeleteActor, tempID);
    forgetMessage(tempID);
    const auto actor = GetActorBase(tempID);
    if (!actor) return;
    end(actor);
    mActorBaseDic.remove(tempID);
}
void VyActorCreaterBase::end(const Ref<VyActorBase>& actor) {  // C++ only
    VyNetWorkActorCreater::forget(actor);
    actor->OnDespawn(true);
}
void VyActorCreaterBase::OnActorNameChange(u32 tempID, const std::string& strName) {
    HOT_STATIC(OnActorNameChange, tempID, strName);
    // Changes the stored message only; an actor that already stands there isn't touched.
    if (const auto cmd = messageOf(tempID)) cmd->szShowName = strName;
}
bool VyActorCreaterBase::IsDespawn(u32 dwTempID) {
    HOT_STATIC(IsDespawn, dwTempID);
    // Asks for the message, not the actor, so a creature whose body is still loading hasn't
    // despawned.
    return !mMapAddActorCreatureDic.has(dwTempID);
}
// Ends actors until the frame's spare time is used up. With begin at 10.000 and 0.004 s to spare,
// it stops with false at the first check after 10.004. Reaching the end isn't enough for true: the
// call must also have taken under 1 ms, so the call that ends the last actors may still say false
// and the next one says true. The stored messages stay.
bool VyActorCreaterBase::letCrowdLeave() {  // C++ only
    const double begin = theClock().realTime(), latest = begin + theFrame().spareTime();
    for (const auto& [id, actor] : mActorBaseDic.copy()) {
        if (theClock().realTime() > latest) return false;
        // Taken out before it is ended, so an actor whose end fails isn't tried again on the next
        // frame.
        mActorBaseDic.remove(id);
        guarded("an actor's end", [&] { end(actor); });
    }
    return theClock().realTime() < begin + 0.001;
}
// Empties both dictionaries at once. The network creater's data is cleared as a whole first, so
// the actors get OnDespawn directly instead of going through end.
void VyActorCreaterBase::ClearActor(bool isContainMyself) {
    HOT_STATIC(ClearActor, isContainMyself);
    VyNetWorkActorCreater::ClearData();
    // Walks a copy, so that an actor which changes the dictionary while it leaves doesn't disturb
    // the loop.
    for (const auto& [id, actor] : mActorBaseDic.copy()) guarded("an actor's end", [&] { actor->OnDespawn(true); });
    mActorBaseDic.clear();
    VyNPCActorCreater::ClearAllNPC();
    mMapAddActorCreatureDic.clear();
    const auto player = isContainMyself ? VyPlayerActor::Instance() : nullptr;
    if (player) player->OnDespawn(true);
}

// ---- Finding them ----

void VyActorCreaterBase::SetNewActorInDic(u32 newTempID, const Ref<VyActorBase>& actor) {
    HOT_STATIC(SetNewActorInDic, newTempID, actor);
    // Neither ends an actor that held this id before nor removes the actor's entry under its
    // former id.
    mActorBaseDic.set(newTempID, actor);
}
Ref<VyActorBase> VyActorCreaterBase::GetActorBase(u32 tempID) {
    HOT_STATIC(GetActorBase, tempID);
    // Doesn't answer for the player; the manager's GetActorBase does.
    return mActorBaseDic.get(tempID);
}
Ref<VyActorDataBase> VyActorCreaterBase::GetActorDataByTmpID(u32 tempID) {
    HOT_STATIC(GetActorDataByTmpID, tempID);
    const auto actor = GetActorBase(tempID);
    return actor ? actor->actorData() : nullptr;
}
Ref<VyActorBase> VyActorCreaterBase::GetActorByBaseID(u32 baseID) {
    HOT(GetActorByBaseID, baseID);
    // The dictionary holds the actors of every kind, so the search isn't limited to the kind of
    // this creater. The first match wins.
    for (const auto& [id, actor] : mActorBaseDic)
        if (const auto data = actor->actorData(); data && data->baseID == baseID) return actor;
    return nullptr;
}
/// One near the player, or else the last one found.
Ref<VyActorBase> VyActorCreaterBase::GetActorByBaseIDAndFilter(u32 baseID) {
    HOT(GetActorByBaseIDAndFilter, baseID);
    const auto player = VyPlayerActor::Instance();
    Ref<VyActorBase> last;
    for (const auto& [id, actor] : mActorBaseDic) {
        const auto data = actor->actorData();
        if (!data || data->baseID != baseID || !actor->ActorFilter(emMapObjType::CRET_NONE, nullptr, false)) continue;
        last = actor;
        // Within 3 cells of the player the search ends at once. With no player in the world, the
        // last match is returned.
        if (player && VyCommonHander::IsInRange(actor->ActorBindData()->grid, player->ActorBindData()->grid, 3, false))
            return actor;
    }
    return last;
}
List<Ref<msg::stMapCreateCret>> VyActorCreaterBase::GetCreateCretList() {
    HOT(GetCreateCretList);
    List<Ref<msg::stMapCreateCret>> all;
    // Goes by the messages, so creatures whose body hasn't arrived are listed too. The raw
    // btCretType decides: a summoned fighter is listed under the type in its message, although the
    // manager creates it as a network player.
    for (const auto& [id, cmd] : mMapAddActorCreatureDic)
        if (cmd->feature && cmd->feature->btCretType == static_cast<u8>(actorType())) all.add(cmd);
    return all;
}
VyActorCreaterBase::Actors VyActorCreaterBase::Actor() {
    HOT_STATIC(Actor);
    return mActorBaseDic;
}
