/*
 * Holds the values of each creature on the map and reuses the objects that hold them.
 * ActorDataCreater picks a class by kind, takes an object through its GetTemp, lets Init copy the
 * server's message into it and returns it; Release later puts it into that class's pool. Objects
 * are cleared on leaving a pool, not on entering it. The own player is the exception: it has no
 * pool, and its values come from several sources besides the message.
 */
#include "actor_data.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_base_data.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE(VyActorDataBase) {
    ABSTRACT(Release, Init);
    READONLY(IsInPool, IsInPool);
}

bool VyActorDataBase::IsInPool() const {
    HOT(IsInPool);
    return isInPool_;
}
/// Nothing of the last creature may be left: not all of it comes with the next one's message.
void VyActorDataBase::Reset() {
    HOT(Reset);
    // Several of these aren't set by each Init: faceID stays 0 for other players, and level and
    // health stay 0 for NPCs. Without the reset they would show the last creature's values.
    tempID = baseID = faceID = 0;
    strName = szMasterName = "";
    level = nowHP = maxHP = nowMp = maxMp = nNeigongMax = nNeigongnum = 0;
    feature = nullptr;
    newFeature = nullptr;
    // Being shown normally is the starting state, so this flag goes back to true and not to false.
    isNormalShow = true;
    actorGrid = {};
    eFaceDir = EFaceDir::None;
}
/// The looks hold the level, too, and are applied again at each revival, so both must agree.
void VyActorDataBase::takeLevel(int now) {  // C++ only
    level = now;
    // The looks may be missing, as after Reset; then the level alone is kept. With looks, a change
    // to 30 sets both to 30.
    if (feature) feature->nLevel = now;
}
void VyActorDataBase::fill(const msg::stMapCreateCret& cmd) {  // C++ only
    tempID = cmd.dwTmpId;
    // A message without looks gives base ID 0, and lookups by baseID then run with 0.
    baseID = cmd.feature ? cmd.feature->crettypeid : 0;
    feature = cmd.feature;
    strName = cmd.szShowName;
    szMasterName = cmd.szMasterName;
    // Without a location the grid stays as it was: the empty one after Reset, or the old place if
    // Init runs again on the same object.
    if (cmd.location) actorGrid = {cmd.location->ncurx, cmd.location->ncury};
    eFaceDir = VyCommonHander::FaceServerToLocalDir(cmd.btDir);
}
void VyActorDataBase::fillValues(const msg::stMapCreateCret& cmd) {  // C++ only
    level = static_cast<int>(cmd.dwLevel);
    nowHP = cmd.nNowHp;
    maxHP = cmd.nMaxHp;
    nowMp = cmd.nNowMp;
    maxMp = cmd.nMaxMp;
}
void VyActorDataBase::fillFace() {  // C++ only
    // The face is nested two levels deep and either may be missing; faceID then keeps its value, 0
    // after Reset.
    if (feature && feature->siFeature) faceID = feature->siFeature->dwFaceId;
}

// Reuses the object that has waited longest, or makes a new one if none waits. Reset is called
// through the derived type T, so the fields of the subclass are cleared too. A new object skips
// Reset and relies on its own initial values.
template<class T> Ref<T> VyActorDataBase::fromPool(std::deque<Ref<T>>& pool) {  // C++ only
    if (pool.empty()) return make<T>();
    const Ref<T> oldest = pool.front();
    pool.pop_front();
    oldest->Reset();
    // The mark has to be taken off here, or the next Release would be refused as a second one.
    oldest->isInPool_ = false;
    return oldest;
}
template<class T> void VyActorDataBase::toPool(std::deque<Ref<T>>& pool, std::size_t most) {  // C++ only
    // A full pool doesn't take the object, which then goes away with its last Ref. With a limit of
    // 50 and 50 waiting, the next one is not kept.
    if (pool.size() >= most) return;
    // An object queued twice would be given to two actors, and each would overwrite the other's
    // values, so the second return is logged and dropped.
    if (isInPool_) return logError("对象已经在池中，回收多次！");
    isInPool_ = true;
    // The pool holds a Ref of its own, which keeps the object alive after the actor lets go. The
    // cast is right as long as each class passes the pool of its own type.
    pool.push_back(Ref<T>(static_cast<T*>(this)));
}

// ---- The own player ----

DESCRIBE(VyPlayerActorData) {}

// The own player's data is made new and not taken from a pool, so there is nothing to give back.
void VyPlayerActorData::Release() { HOT(Release); }
// Fills from three sources that don't depend on each other: the chosen role, the abilities and the
// base info. If info is of another type or empty, the role part is skipped and the other two are
// still refreshed, which is what lets UpdateInfo simply call this again.
void VyPlayerActorData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    if (const auto role = info.as<msg::stSelectPlayerInfo>()) {
        const auto user = UserInfo::Instance();
        onlyID = role->i64UserOnlyId;
        // The temporary ID, the grid and the direction come from UserInfo, not from the role
        // message.
        tempID = user->m_uTempID;
        level = role->nlevel;
        mapID = role->dwmapid;
        strName = role->szName;
        szMasterName = "";
        sex = role->siFeature->sex();
        job = role->siFeature->job();
        actorGrid = user->playerGrid;
        eFaceDir = user->eFaceDir;
    }
    // Only the upper limits come from the abilities; the present health and mana follow from the
    // base info below. Either may not have arrived yet.
    if (const auto ability = VyBaseData::GetData<VyPlayerBaseData>()->m_stAbility) {
        maxHP = ability->nMaxHP;
        maxMp = ability->nMaxMP;
    }
    if (const auto base = VyBaseData::GetData<VySimpFeatureData>()->playerBaseInfo) UpdateBaseInfo(base);
}
void VyPlayerActorData::takeLevel(int now) {
    VyActorDataBase::takeLevel(now);
    // UserInfo keeps a level of its own, which would fall behind if just the actor's were changed.
    UserInfo::Instance()->m_nLevel = now;
}
void VyPlayerActorData::UpdateInfo(const Ref<ICMD>& info) {
    HOT(UpdateInfo, info);
    Init(info);
}
void VyPlayerActorData::UpdateBaseInfo(const Ref<msg::stPlayerBaseInfo>& info) {
    HOT(UpdateBaseInfo, info);
    if (!info) return;
    // Money has its own method so that it can be refreshed without touching the other values. It
    // checks for null again because it can be called by itself.
    RefGoldData(info);
    nowHP = info->nNowHp;
    nowMp = info->nNowMp;
    i64NowExp = info->i64NowExp;
    i64MaxExp = info->i64MaxExp;
    dwAchiPoint = info->dwAchiPoint;
    i64NowSpirit = info->i64NowSpirit;
    wNowSoulDevil = info->wNowSoulDevil;
    pkModel = static_cast<emPkModel>(info->btPkModel);
    dwHonorNum = info->dwHonorNum;
    dwGuildDedication = info->dwGuildDedication;
    dwExperience = info->dwExperience;
    btStorageCount = info->btStorageCount;
    i64Fame = info->i64Fame;
    i64TotalFame = info->i64TotalFame;
    i64Diamond = info->i64Diamond;
    nNeigongMax = info->nNeigongMax;
    nNeigongnum = info->nNeigongnum();
    dwFightNum = info->dwFightNum;
}
void VyPlayerActorData::RefGoldData(const Ref<msg::stPlayerBaseInfo>& info) {
    HOT(RefGoldData, info);
    if (!info) return;
    dwGold = info->dwGold;
    dwSavedGold = info->dwSavedGold;
    dwRmbGold = info->dwRmbGold;
    dwGiftsGold = info->dwGiftsGold;
    dwJiFenGold = info->dwJiFenGold;
    dwBindRmb = info->dwBindRmb;
}

// ---- Other players ----

DESCRIBE(VyNetWorkActorData) {}

// Shared by all data of other players. It holds those waiting for reuse, not the ones in use.
static std::deque<Ref<VyNetWorkActorData>> players;
Ref<VyNetWorkActorData> VyNetWorkActorData::GetTemp() {
    HOT_STATIC(GetTemp);
    return fromPool(players);
}
void VyNetWorkActorData::Reset() {
    HOT(Reset);
    VyActorDataBase::Reset();
    monsterInfo = nullptr;
}
void VyNetWorkActorData::Release() {
    HOT(Release);
    toPool(players, 50);
}
void VyNetWorkActorData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    const auto cmd = info.as<msg::stMapCreateCret>();
    // A message of another type casts to null and leaves the data as it was; ActorDataCreater
    // still returns the object.
    if (!cmd) return;
    fill(*cmd);
    fillValues(*cmd);
    nNeigongMax = cmd->nNeigongmax;
    nNeigongnum = cmd->nNeigongnum();
    // Has to come after fill, which sets baseID.
    monsterInfo = GameDBConfig::Instance()->GetMonsterInfo(baseID);
    OnRefreshFeature();
}
void VyNetWorkActorData::OnRefreshFeature() { HOT(OnRefreshFeature); }

// ---- Monsters ----

DESCRIBE(VyMonsterData) {}

static std::deque<Ref<VyMonsterData>> monsters;
Ref<VyMonsterData> VyMonsterData::GetTemp() {
    HOT_STATIC(GetTemp);
    return fromPool(monsters);
}
void VyMonsterData::Reset() {
    HOT(Reset);
    VyActorDataBase::Reset();
    monsterInfo = nullptr;
    // Init sets the first two just when it finds monster info and isMine just when there are
    // looks, so stale flags must be cleared here.
    isBoss = isEssence = isMine = false;
}
void VyMonsterData::Release() {
    HOT(Release);
    toPool(monsters, 50);
}
void VyMonsterData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    const auto cmd = info.as<msg::stMapCreateCret>();
    if (!cmd) return;
    fill(*cmd);
    fillValues(*cmd);
    fillFace();
    monsterInfo = GameDBConfig::Instance()->GetMonsterInfo(baseID);
    if (monsterInfo) {
        constexpr int elite = 12;
        // The table marks elites as bosses too, and type 12 splits them: a marked monster of type
        // 12 is an essence and no boss, one of type 3 is a boss and no essence. Without the mark
        // both are false.
        isBoss = monsterInfo->bIsBoss && monsterInfo->type != elite;
        isEssence = monsterInfo->bIsBoss && monsterInfo->type == elite;
    }
    // The own player's name may stand anywhere in the monster's shown name: with the player Ann, a
    // monster shown as Wolf(Ann) is mine.
    if (feature) isMine = strName.find(UserInfo::Instance()->m_strName) != std::string::npos;
}

// ---- Pets ----

DESCRIBE(VyPetData) {}

static std::deque<Ref<VyPetData>> pets;
Ref<VyPetData> VyPetData::GetTemp() {
    HOT_STATIC(GetTemp);
    return fromPool(pets);
}
void VyPetData::Release() {
    HOT(Release);
    // Pets have a smaller pool than players and monsters, 20 against 50.
    toPool(pets, 20);
}
void VyPetData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    const auto cmd = info.as<msg::stMapCreateCret>();
    if (!cmd) return;
    fill(*cmd);
    fillValues(*cmd);
    fillFace();
}

// ---- NPCs ----

DESCRIBE(VyNPCData) {}

static std::deque<Ref<VyNPCData>> npcs;
Ref<VyNPCData> VyNPCData::GetTemp() {
    HOT_STATIC(GetTemp);
    return fromPool(npcs);
}
void VyNPCData::Reset() {
    HOT(Reset);
    VyActorDataBase::Reset();
    // The server's creation message doesn't set the quest state in Init, so it has to start again
    // from no task here.
    npcState = NpcState::NOTASKALL;
}
void VyNPCData::Release() {
    HOT(Release);
    toPool(npcs, 10);
}
void VyNPCData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    // NPCs take no level, health or mana from the message; these stay at the zeros from Reset.
    if (const auto cmd = info.as<msg::stMapCreateCret>()) fill(*cmd);
}
Ref<VyGameData::NPCInfo> VyNPCData::GetNpcInfo() {
    HOT(GetNpcInfo);
    // Looked up by baseID at each call and not stored, so Init has to have run before.
    return GameDBConfig::Instance()->GetNpcInfo(baseID);
}

// ---- Making them ----

DESCRIBE(VyActorDataCreaterManager) {}

// Maps the kind to a pooled object, or to a new one for the own player. The object isn't filled
// yet; that is left to the caller's Init.
static Ref<VyActorDataBase> dataFor(emMapObjType kind) {
    switch (kind) {
        case emMapObjType::CRET_NETWORKPLAYER: return VyNetWorkActorData::GetTemp();
        case emMapObjType::CRET_NPC: return VyNPCData::GetTemp();
        case emMapObjType::CRET_MONSTER: return VyMonsterData::GetTemp();
        case emMapObjType::CRET_PET: return VyPetData::GetTemp();
        case emMapObjType::CRET_PLAYER: return make<VyPlayerActorData>();
        // Other kinds have no data class. The null passes through ActorDataCreater, so its callers
        // have to test the result.
        default: return nullptr;
    }
}
Ref<VyActorDataBase> VyActorDataCreaterManager::ActorDataCreater(emMapObjType actorType, const Ref<ICMD>& info) {
    HOT(ActorDataCreater, actorType, info);
    const auto data = dataFor(actorType);
    if (data) data->Init(info);
    return data;
}
void VyActorDataCreaterManager::UpdatePlayerData(const Ref<ICMD>& info, const Ref<VyPlayerActorData>& data) {
    HOT(UpdatePlayerData, info, data);
    // data must not be null, as it is used without a test; info may be of another type, since Init
    // copes with that.
    data->UpdateInfo(info);
}
