/*
 * Makes the actors of other players and shares out a limited number of places for those drawn in
 * full. CreateOKInit enters them in one static list, and the number of places depends on the
 * machine's memory. OnVisible and OnDisVisible fill places that are free, while OnForceShow gives
 * one actor a place and then looks for another to reduce. The state of each actor is the
 * isNormalShow flag in its data, which these methods change through RefreshNetWorkShowOrNot.
 */
#include "network_actor_creater.hpp"
#include "client/data/player/user_info.hpp"
#include "client/world/actors/kinds/network_player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"

DESCRIBE(VyNetWorkActorCreater) {
    READONLY(actorType, actorType);
    READONLY(MapLoadObjType, MapLoadObjType);
    READONLY(CurVisibleNetWorkCount, CurVisibleNetWorkCount);
    STATICS(isStatisticsZhanShen);
}

emMapObjType VyNetWorkActorCreater::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NETWORKPLAYER;
}
// Two things are needed for ZhanShenBase: the type and a master. A fighter whose dwMasterTmpID is
// 0 gets the same base object as a player.
std::string VyNetWorkActorCreater::GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetDefaultFeatureID, cmd);
    const bool isSummoned = VyActorCreaterManager::Instance()->IsZhanShenType(cmd->feature);
    return isSummoned && cmd->feature->dwMasterTmpID ? "ZhanShenBase" : "NetWorkPlayerBase";
}
EmMapLoadObjType VyNetWorkActorCreater::MapLoadObjType() const {
    HOT(MapLoadObjType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
u32 VyNetWorkActorCreater::GetFeatureID(const Ref<msg::stCretFeature>& feature) {
    HOT(GetFeatureID, feature);
    return 1001;
}
void VyNetWorkActorCreater::CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) {
    HOT(CreateOKInit, go, dwTempID);
    const auto actor = enter<VyNetworkPlayerActor>(go, dwTempID);
    if (!actor) return;
    const auto data = VyActorDataCreaterManager::Instance()->ActorDataCreater(actorType(), messageOf(dwTempID));
    actor->Init(data);
    // A summoned fighter normally stays off the list. It then takes up no place, and the two
    // searches below don't find it.
    if (isStatisticsZhanShen || !VyActorCreaterManager::Instance()->IsZhanShenType(data))
        m_NetWorkPlayerActorList.add(actor);
}
// Leaves out the messages whose feature has boishumanMaster set. Relies on each message having a
// feature. The result is a new list, so the base's own isn't shortened.
List<Ref<msg::stMapCreateCret>> VyNetWorkActorCreater::GetCreateCretList() {
    HOT(GetCreateCretList);
    List<Ref<msg::stMapCreateCret>> all;
    for (const Ref<msg::stMapCreateCret>& cmd : VyActorCreaterBase::GetCreateCretList())
        if (!cmd->feature->boishumanMaster) all.add(cmd);
    return all;
}

// ---- Who is drawn in full. Beyond a limit the rest appears in a reduced form ----

static bool isShown(const Ref<VyActorBase>& actor, bool inFull) {
    // An actor that is hidden or has no data is neither full nor reduced: the answer is false for
    // both values of inFull.
    const auto data = actor->actorData();
    return data && actor->Visible() && data->isNormalShow == inFull;
}
int VyNetWorkActorCreater::CurVisibleNetWorkCount() {
    HOT_STATIC(CurVisibleNetWorkCount);
    int count = 0;
    // Adds 1 or 0 for each actor. Counting anew on each call means that nothing has to be kept in
    // step when an actor is hidden or shown.
    for (const Ref<VyActorBase>& actor : m_NetWorkPlayerActorList) count += isShown(actor, true);
    return count;
}
bool VyNetWorkActorCreater::IsOutofMaxNum() {
    HOT_STATIC(IsOutofMaxNum);
    constexpr i64 low = 2048, normal = 4096;  // megabytes
    const auto user = UserInfo::Instance();
    // Both bounds belong to the lower class: 2048 still takes the low limit, 4096 the normal one,
    // and 4097 the high one.
    const int most = user->systemMemorySize <= low      ? user->m_MaxActorNumLimitLow
                     : user->systemMemorySize <= normal ? user->m_MaxActorNumLimitNormal
                                                        : user->m_MaxActorNumLimitHeigh;
    // Reaching the limit already counts as full: with a limit of 20 and 20 shown, nobody else is
    // added.
    return CurVisibleNetWorkCount() >= most;
}
// Without a free place the actor stays reduced until OnDisVisible finds room for it or OnForceShow
// picks it.
void VyNetWorkActorCreater::OnVisible(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnVisible, actor);
    const auto data = actor->actorData();
    if (data && !data->isNormalShow && !IsOutofMaxNum()) RefreshNetWorkShowOrNot(actor, true);
}
void VyNetWorkActorCreater::OnDisVisible() {
    HOT_STATIC(OnDisVisible);
    // The one who went may have been a reduced one, which frees no place, so the count is checked
    // first. One call raises one actor at most.
    if (!IsOutofMaxNum()) OneVisibleFromCache();
}
void VyNetWorkActorCreater::OnForceShow(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnForceShow, actor);
    // Somebody who is hidden or already drawn in full needs no place, and going on would reduce
    // another player for nothing.
    if (!isShown(actor, false)) return;
    RefreshNetWorkShowOrNot(actor, true);
    OneDisVisibleFromCache();
}
bool VyNetWorkActorCreater::OneVisibleFromCache() {
    HOT_STATIC(OneVisibleFromCache);
    // The test comes before the decrement: with three entries i runs 2, 1, 0, from the latest
    // arrival to the first. An empty list ends the loop at once.
    for (int i = m_NetWorkPlayerActorList.size(); i--;) {
        const Ref<VyActorBase> actor = m_NetWorkPlayerActorList[i];
        if (!isShown(actor, false)) continue;
        RefreshNetWorkShowOrNot(actor, true);
        return true;
    }
    return false;
}
/// Only somebody who stands or walks: a fighter isn't stripped of its clothes.
bool VyNetWorkActorCreater::OneDisVisibleFromCache() {
    HOT_STATIC(OneDisVisibleFromCache);
    for (int i = m_NetWorkPlayerActorList.size(); i--;) {
        const Ref<VyActorBase> actor = m_NetWorkPlayerActorList[i];
        if (!isShown(actor, true) || (!actor->IsState(emStateType::emIdle) && !actor->IsState(emStateType::emMove)))
            continue;
        RefreshNetWorkShowOrNot(actor, false);
        return true;
    }
    // When everybody drawn in full is busy with something else, nobody is reduced, and the number
    // shown can stay above the limit for a while.
    return false;
}
void VyNetWorkActorCreater::RefreshNetWorkShowOrNot(const Ref<VyActorBase>& actor, bool isNormalShow) {
    HOT_STATIC(RefreshNetWorkShowOrNot, actor, isNormalShow);
    const auto data = actor->actorData();
    if (!data) return;
    // The feature passed on is the one the actor already has. Only the flag differs, so it must be
    // set before the refresh.
    data->isNormalShow = isNormalShow;
    actor->RefreshFeature(data->feature, false);
}
void VyNetWorkActorCreater::ClearData() {
    HOT_STATIC(ClearData);
    m_NetWorkPlayerActorList.clear();
}
// The static list holds references, so an actor that leaves has to be taken out here, or with all
// the others in ClearData.
void VyNetWorkActorCreater::forget(const Ref<VyActorBase>& actor) {  // C++ only
    m_NetWorkPlayerActorList.removeLast(actor);
}
