/*
 * Loads each atlas once and shares it among the frame infos that use it. OnGet finds or makes the
 * collect of an atlas, whose Load answers at once or queues the callback until arrive. Init picks
 * a memory limit from the device, and MemoryCheck calls OnDispose when the total reaches it, which
 * lets go of player atlases whose feature nobody wears. ClearRes forces out everything that isn't
 * still loading.
 */
#include "feature_res_manager.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/player/user_info.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_base.hpp"
#include "engine/core/text.hpp"

DESCRIBE(ActorFeatureResCollect) {
    OVERLOAD(Dispose, bool);
    OVERLOAD(Dispose);
    READONLY(FeatureID, FeatureID);
    READONLY(Memory, Memory);
}

static bool isPlayer(emMapObjType type) {
    return type == emMapObjType::CRET_PLAYER || type == emMapObjType::CRET_NETWORKPLAYER;
}

void ActorFeatureResCollect::construct(const std::string& atlas, const std::string& strFeatureID, emMapObjType type,
                                       LoadOptions loadOptions, bool mayGo) {
    HOT(construct, atlas, strFeatureID, type, loadOptions, mayGo);
    // Splits at the first plus: "a+b+c" gives bundle "a" and atlas "b+c". Without a plus both
    // names stay empty.
    if (const std::size_t plus = atlas.find('+'); plus != atlas.npos) {
        strBundleName = atlas.substr(0, plus);
        strAtlasName = atlas.substr(plus + 1);
    }
    u32 id;
    featureID = parseText(strFeatureID, id) ? id : 0;
    actorType = type;
    options = loadOptions;
    needDisposeRes = mayGo;
}
void ActorFeatureResCollect::Load(const Ref<VyAnimFrameInfo>& user, const OnAtlas& a) {
    HOT(Load, user, a);
    // Registered even when the atlas is already there, so that Dispose reaches this user as well.
    OnUse(user);
    if (sprites) {
        if (a) a(sprites);
        return;
    }
    // Queued before the loading test, so requests made during a load join the one under way.
    if (a) m_OnLoadOKQueue.add(a);
    if (isOnLoad) return;
    isOnLoad = true;
    const ResourceLoader::OnLoaded arrived = [self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
        self->arrive(res ? res->sprites : nullptr);
    };
    ResourceLoader::Get()->LoadResource(strBundleName, strAtlasName, arrived, options);
}
void ActorFeatureResCollect::arrive(const Ref<VySpriteAtlas>& atlas) {
    sprites = atlas;
    // Other actors' atlases keep a memory of 0 and so never count towards MemoryTotal.
    if (atlas && isPlayer(actorType)) memory = atlas->BytesThisAtlas();
    isOnLoad = false;
    // The queue is copied and emptied before the callbacks run, so one that calls Load again can't
    // change the list being walked. After a failed load they receive null, and since sprites stays
    // null a later Load tries again.
    const auto waiting = m_OnLoadOKQueue.copy();
    m_OnLoadOKQueue.clear();
    for (const OnAtlas& a : waiting) guarded("an atlas' user", [&] { a(atlas); });
}
void ActorFeatureResCollect::OnUse(const Ref<VyAnimFrameInfo>& user) {
    HOT(OnUse, user);
    if (user && m_FrameInfoList.indexOf(user) < 0) m_FrameInfoList.add(user);
}
bool ActorFeatureResCollect::Dispose(bool boForceDispose) {
    HOT_OVERLOAD(Dispose, boForceDispose);
    // Not even force removes an atlas that is loading. Without force, it must also belong to a
    // player and have been requested with needDisposeRes.
    if (isOnLoad || (!boForceDispose && (!needDisposeRes || !isPlayer(actorType)))) return false;
    Dispose();
    return true;
}
void ActorFeatureResCollect::Dispose() {
    HOT_OVERLOAD(Dispose);
    sprites = nullptr;
    memory = 0;
    for (const Ref<VyAnimFrameInfo>& user : m_FrameInfoList) user->Dispose();
    m_FrameInfoList.clear();
}
u32 ActorFeatureResCollect::FeatureID() const {
    HOT(FeatureID);
    return featureID;
}
i64 ActorFeatureResCollect::Memory() const {
    HOT(Memory);
    return memory;
}

DESCRIBE(VyActorFeatureResManager) {
    READONLY(MemoryTotal, MemoryTotal);
    STATICS(N_ActorMemoryTotalLow, N_ActorMemoryTotalNormal, N_ActorMemoryTotalHigh, N_ActorMemoryTotal);
}

void VyActorFeatureResManager::OnGet(const std::string& atlas, const std::string& strFeatureID, emMapObjType actorType,
                                     const Ref<VyAnimFrameInfo>& user, bool needDisposeRes, LoadOptions options,
                                     const OnAtlas& a) {
    HOT_STATIC(OnGet, atlas, strFeatureID, actorType, user, needDisposeRes, options, a);
    // The first request fixes the feature, type, options and needDisposeRes of the entry; later
    // ones add only their user and callback.
    if (!m_ActorFeatureResCollectDic.has(atlas))
        m_ActorFeatureResCollectDic.set(
            atlas, make<ActorFeatureResCollect>(atlas, strFeatureID, actorType, options, needDisposeRes));
    m_ActorFeatureResCollectDic[atlas]->Load(user, a);
}
void VyActorFeatureResManager::OnUse(const std::string& atlas, const Ref<VyAnimFrameInfo>& user) {
    HOT_STATIC(OnUse, atlas, user);
    if (const auto collect = m_ActorFeatureResCollectDic.get(atlas)) collect->OnUse(user);
}
void VyActorFeatureResManager::ClearRes() {
    HOT_STATIC(ClearRes);
    // Collects that are still loading are put back, so a later OnGet joins their load instead of
    // starting a second one.
    const auto all = m_ActorFeatureResCollectDic.copy();
    m_ActorFeatureResCollectDic.clear();
    for (const auto& [atlas, collect] : all)
        if (!collect->Dispose(true)) m_ActorFeatureResCollectDic.set(atlas, collect);
}

void VyActorFeatureResManager::Init() {
    HOT_STATIC(Init);
    const i64 megabytes = UserInfo::Instance()->systemMemorySize;
    // 2048 gives the low limit, 2049 to 4096 the normal one and 4097 the high one.
    N_ActorMemoryTotal = megabytes <= 2048   ? N_ActorMemoryTotalLow
                         : megabytes <= 4096 ? N_ActorMemoryTotalNormal
                                             : N_ActorMemoryTotalHigh;
}
i64 VyActorFeatureResManager::MemoryTotal() {
    HOT_STATIC(MemoryTotal);
    i64 total = 0;
    for (const auto& [atlas, collect] : m_ActorFeatureResCollectDic) total += collect->Memory();
    return total;
}
void VyActorFeatureResManager::MemoryCheck() {
    HOT_STATIC(MemoryCheck);
    if (MemoryTotal() >= N_ActorMemoryTotal) OnDispose();
}
bool VyActorFeatureResManager::OnDispose() {
    HOT_STATIC(OnDispose);
    List<u32> worn;
    const auto add = [&](const Ref<VyActorBase>& actor) {
        const auto data = actor ? actor->actorData() : nullptr;
        if (!data || !data->feature || !data->feature->siFeature) return;
        worn.add(data->feature->siFeature->dress);
        // A weapon of 0 is left out, so it doesn't by itself keep collects whose featureID is 0.
        if (data->feature->siFeature->weapon) worn.add(data->feature->siFeature->weapon);
    };
    for (const auto& [id, actor] : VyActorCreaterBase::Actor())
        if (actor->actorType() == emMapObjType::CRET_NETWORKPLAYER) add(actor);
    add(VyPlayerActor::Instance());
    // With no known dress every feature would look unworn, so nothing is let go.
    if (worn.empty()) return false;
    bool isAnyGone = false;
    // Collects stay in the dictionary after Dispose, and the next OnGet reloads through them. The
    // |= doesn't short-circuit, so the sweep goes on after the first success.
    for (const auto& [atlas, collect] : m_ActorFeatureResCollectDic)
        if (!IsContains(worn, collect->FeatureID())) isAnyGone |= collect->Dispose(false);
    return isAnyGone;
}
bool VyActorFeatureResManager::IsContains(const List<u32>& worn, u32 featureID) {
    HOT_STATIC(IsContains, worn, featureID);
    return worn.indexOf(featureID) >= 0;
}
