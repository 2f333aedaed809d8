/*
 * Coordinates the actors of a map: it picks the creater for a creature's kind, finds actors by id,
 * keeps changes that arrive before their actor, and records who stands on which cell. Init needs
 * the current map, because the cell index is built from its width; ClearData sets the size to zero
 * again, and from then on cell queries find nothing. The creaters call back here when a body is
 * ready, to apply the kept looks and the last step. SetActorGrid updates a cell and then adjusts
 * how many players are visible on it.
 */
#include "actor_creater_manager.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/user_info.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/monster_actor_creater.hpp"
#include "client/world/actors/registry/network_actor_creater.hpp"
#include "client/world/actors/registry/npc_actor_creater.hpp"
#include "client/world/actors/registry/pet_actor_creater.hpp"
#include "client/world/actors/registry/player_actor_creater.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"

DESCRIBE(VyActorCreaterManager) {
    OVERLOAD(IsZhanShenType, const Ref<msg::stCretFeature>&);
    OVERLOAD(IsZhanShenType, const Ref<VyActorDataBase>&);
    OVERLOAD(GetActorBase, u32);
    OVERLOAD(GetActorBase, emMapObjType, u32);
}

void VyActorCreaterManager::Init() {
    HOT(Init);
    const auto map = VyGameMapMgr::Instance()->CurMapData;
    // Without a map the old size, cells and speeds stay as they are.
    if (!map) return;
    width_ = static_cast<int>(map->width);
    height_ = static_cast<int>(map->height);
    // Stores are numbered by the map's width, so those of an earlier map would turn up under the
    // wrong cells.
    cells_.clear();
    CalcSpeedAllDir();
    LoadDefaultSprite();
}
void VyActorCreaterManager::CreateActor(const Ref<msg::stMapCreateCret>& cmd) {
    // A null message means the player's own character; GetActorTypeByCmd turns it into
    // CRET_PLAYER.
    HOT(CreateActor, cmd);
    const emMapObjType kind = GetActorTypeByCmd(cmd);
    // The player is made without a message: whatever a message says, there is no second one.
    if (cmd && (kind == emMapObjType::CRET_PLAYER || cmd->dwTmpId == UserInfo::Instance()->m_uTempID)) return;
    // A kind without a creater is skipped.
    if (const auto creater = GetActorCreater(kind)) creater->CreateActor(cmd);
}
// The two conditions may be met in either order, in separate calls; an empty argument leaves its
// flag alone. A call with (true, empty) only notes the first, and a later (empty, true) creates
// the player. The flags stay set, so a further call comes to CreateActor again, where an existing
// player keeps its body and is set up anew.
void VyActorCreaterManager::CreatePlayerProcess(std::optional<bool> baseInfoIsReady, std::optional<bool> mapIsReady) {
    HOT(CreatePlayerProcess, baseInfoIsReady, mapIsReady);
    if (baseInfoIsReady) playerBaseInfoIsReady = *baseInfoIsReady;
    if (mapIsReady) mapInfoIsReady = *mapIsReady;
    if (playerBaseInfoIsReady && mapInfoIsReady) CreateActor(nullptr);
}
// With false the player stays, as on a change of map; with true it goes as well.
void VyActorCreaterManager::ClearData(bool isContainMyself) {
    HOT(ClearData, isContainMyself);
    VyActorCreaterBase::ClearActor(isContainMyself);
    // The server doesn't repeat the looks of a player who is sent to another map before it has a body.
    const auto forgetLooks = [isContainMyself, own = UserInfo::Instance()->m_uTempID](const auto& looks) {
        // Read before the clear, or there would be nothing left to put back.
        const auto kept = isContainMyself ? nullptr : looks.get(own);
        looks.clear();
        if (kept) looks.set(own, kept);
    };
    forgetLooks(mCreatureActorFeatureDic);
    forgetLooks(mNewCreatureActorFeatureDic);
    m_DicCretMoveRet.clear();
    cells_.clear();
    // With a size of zero GridRecorderFactor refuses each cell, so no store can be made with the
    // old map's width before Init runs again.
    width_ = height_ = 0;
    // After a full exit both conditions have to be met anew. On a change of map they remain met.
    if (isContainMyself) playerBaseInfoIsReady = mapInfoIsReady = false;
}

// ---- Kinds ----

emMapObjType VyActorCreaterManager::GetActorTypeByCmd(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetActorTypeByCmd, cmd);
    if (!cmd) return emMapObjType::CRET_PLAYER;
    // Tested before btCretType, so that a summoned fighter gets the network player's creater
    // whatever type its message gives.
    if (IsZhanShenType(cmd->feature)) return emMapObjType::CRET_NETWORKPLAYER;
    // A message without looks becomes CRET_NONE, which GetActorCreater logs and refuses.
    return cmd->feature ? static_cast<emMapObjType>(cmd->feature->btCretType) : emMapObjType::CRET_NONE;
}
/// A summoned fighter, who looks and fights like a player.
bool VyActorCreaterManager::IsZhanShenType(const Ref<msg::stCretFeature>& feature) {
    HOT_OVERLOAD(IsZhanShenType, feature);
    return feature && feature->boishumanMaster == 1;
}
bool VyActorCreaterManager::IsZhanShenType(const Ref<VyActorDataBase>& data) {
    HOT_OVERLOAD(IsZhanShenType, data);
    return data && IsZhanShenType(data->feature);
}

// Null for a kind that has no creater of its own.
static Ref<VyActorCreaterBase> createrFor(emMapObjType type) {
    switch (type) {
        case emMapObjType::CRET_NETWORKPLAYER: return make<VyNetWorkActorCreater>();
        case emMapObjType::CRET_NPC: return make<VyNPCActorCreater>();
        case emMapObjType::CRET_MONSTER: return make<VyMonsterActorCreater>();
        case emMapObjType::CRET_PET: return make<VyPetActorCreater>();
        case emMapObjType::CRET_PLAYER: return make<VyPlayerActorCreater>();
        default: return nullptr;
    }
}
Ref<VyActorCreaterBase> VyActorCreaterManager::GetActorCreater(emMapObjType type) {
    HOT(GetActorCreater, type);
    // Refused before the dictionary is touched, so each such request is logged.
    if (type == emMapObjType::CRET_NONE) {
        logError("下发的地图类型为null，请服务器检查。");
        return nullptr;
    }
    // Creaters are made on first use and then kept. For a kind unknown to createrFor the entry is
    // null, so callers that pass on a type from the server must test the result.
    if (!mVyActorCreaterBaseDic.has(type)) mVyActorCreaterBaseDic.set(type, createrFor(type));
    return mVyActorCreaterBaseDic[type];
}

// ---- Finding actors ----

Ref<VyActorBase> VyActorCreaterManager::GetActorBase(u32 tempID) {
    HOT_OVERLOAD(GetActorBase, tempID);
    // The player isn't kept among the other actors, so its id is answered here; null while there
    // is no player in the world.
    if (tempID == UserInfo::Instance()->m_uTempID) return VyPlayerActor::Instance();
    return VyActorCreaterBase::GetActorBase(tempID);
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBase(emMapObjType type, u32 tempID) {
    HOT_OVERLOAD(GetActorBase, type, tempID);
    // The type makes no difference: temporary ids share one dictionary across the kinds.
    return GetActorBase(tempID);
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBaseByBaseID(emMapObjType type, u32 baseID) {
    HOT(GetActorBaseByBaseID, type, baseID);
    // Looks the creater up without making one, so a kind that was never needed gives null. The
    // type decides no more than that: the creater then searches the actors of every kind.
    const auto creater = mVyActorCreaterBaseDic.get(type);
    return creater ? creater->GetActorByBaseID(baseID) : nullptr;
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBaseAndFilter(emMapObjType type, u32 baseID) {
    HOT(GetActorBaseAndFilter, type, baseID);
    // As above, no creater is made just for a question.
    const auto creater = mVyActorCreaterBaseDic.get(type);
    return creater ? creater->GetActorByBaseIDAndFilter(baseID) : nullptr;
}
Ref<VyActorBase> VyActorCreaterManager::GetNPCActorByBaseID(u32 baseID) {
    HOT(GetNPCActorByBaseID, baseID);
    // May make the creater. CRET_NPC has one in createrFor, so the result needs no test before the
    // cast.
    return GetActorCreater(emMapObjType::CRET_NPC).as<VyNPCActorCreater>()->GetNpcActorByNpcID(baseID);
}
List<Ref<msg::stMapCreateCret>> VyActorCreaterManager::GetCreateCretListByType(emMapObjType type) {
    HOT(GetCreateCretListByType, type);
    const auto creater = mVyActorCreaterBaseDic.get(type);
    // A kind that never came gives an empty list, not null.
    return creater ? creater->GetCreateCretList() : List<Ref<msg::stMapCreateCret>>();
}
void VyActorCreaterManager::SetNewActorInDic(u32 newTempID, const Ref<VyActorBase>& actor) {
    HOT(SetNewActorInDic, newTempID, actor);
    // Ignored unless the actor's kind already has a creater. The actor itself mustn't be null.
    if (mVyActorCreaterBaseDic.get(actor->actorType())) VyActorCreaterBase::SetNewActorInDic(newTempID, actor);
}

// ---- Messages that came before their actor ----

void VyActorCreaterManager::SetCreatureFeature(u32 objId, const Ref<msg::stCretFeature>& feature) {
    HOT(SetCreatureFeature, objId, feature);
    // A later message replaces the earlier one, so a new actor is given only the latest looks.
    mCreatureActorFeatureDic.set(objId, feature);
}
void VyActorCreaterManager::SetNewCreatureFeature(u32 objId, const Ref<msg::stFeatureExtension>& feature) {
    HOT(SetNewCreatureFeature, objId, feature);
    mNewCreatureActorFeatureDic.set(objId, feature);
}
void VyActorCreaterManager::RecordCretMoveRet(const Ref<msg::stCretMoveRet>& move) {
    HOT(RecordCretMoveRet, move);
    // One step is kept for each creature: the newest says where it belongs, and the ones before it
    // needn't be replayed.
    m_DicCretMoveRet.set(move->dwTmpId, move);
}
void VyActorCreaterManager::RecordNpcTaskState(const Ref<msg::stQuestTips>& tips) {
    HOT(RecordNpcTaskState, tips);
    GetActorCreater(emMapObjType::CRET_NPC).as<VyNPCActorCreater>()->RecordTaskState(tips);
}
/// A new creature has that id: what was kept for the last one is old, its steps included.
void VyActorCreaterManager::CheckRefreshFeatureCache(u32 tempID) {
    HOT(CheckRefreshFeatureCache, tempID);
    mCreatureActorFeatureDic.remove(tempID);
    mNewCreatureActorFeatureDic.remove(tempID);
    m_DicCretMoveRet.remove(tempID);
}
// Called from OnCreateOK once the actor is registered; its data must be there, as the id is taken
// from it. The entries aren't removed here, unlike the step in ProcessCretMoveRet: they last until
// a new creature takes the id or the map is cleared.
void VyActorCreaterManager::RefreshActorCreatureFeature(const Ref<VyActorBase>& actor) {
    HOT(RefreshActorCreatureFeature, actor);
    const u32 id = actor->actorData()->tempID;
    if (const auto feature = mCreatureActorFeatureDic.get(id)) actor->RefreshFeature(feature, false);
    if (const auto feature = mNewCreatureActorFeatureDic.get(id)) actor->RefreshNewFeature(feature, false);
}
void VyActorCreaterManager::ProcessCretMoveRet(const Ref<VyActorBase>& actor) {
    HOT(ProcessCretMoveRet, actor);
    const u32 id = actor->actorData()->tempID;
    const auto move = m_DicCretMoveRet.get(id);
    if (!move) return;
    // The body is put on the step's target, while the server's cell is set from ncurx and ncury.
    actor->WarpToPos(move->location->vTarget(), move->eFaceDir(), true);
    actor->SetGridServer(move->location->ncurx, move->location->ncury);
    // Used once: kept any longer, it would pull the actor back to an old place if this ran again.
    m_DicCretMoveRet.remove(id);
}

// ---- Who stands where ----

void VyActorCreaterManager::SetActorGrid(GridIndex grid, const Ref<VyActorBase>& actor, bool isAdd) {
    HOT(SetActorGrid, grid, actor, isAdd);
    const auto store = GridRecorderFactor(grid);
    // A grid outside the map is ignored, for arrivals and departures alike.
    if (!store) return;
    if (isAdd) store->StoreActor(actor);
    else store->RemoveActor(actor);
    // Comes after the change, so that the count includes a newcomer and leaves out whoever went.
    OnVisibleLimit(grid);
}
Ref<VyGridActorStore> VyActorCreaterManager::GridRecorderFactor(GridIndex grid) {
    HOT(GridRecorderFactor, grid);
    // Both axes are tested, because an index alone wouldn't show the mistake: at a width of 100,
    // the invalid cell (100, 1) gives 1 * 100 + 100 = 200, the same as the valid cell (0, 2).
    if (grid.xIndex < 0 || grid.yIndex < 0 || grid.xIndex >= width_ || grid.yIndex >= height_) return nullptr;
    // Row by row: at a width of 100, cell (5, 2) is 205. A store is made the first time its cell
    // is asked for, even by a mere query.
    auto& store = cells_[grid.yIndex * width_ + grid.xIndex];
    if (!store) store = make<VyGridActorStore>();
    return store;
}
bool VyActorCreaterManager::CheckGrid(GridIndex grid) {
    HOT(CheckGrid, grid);
    const auto store = GridRecorderFactor(grid);
    // Outside the map the answer is false.
    return store && store->CheckGrid();
}
VyGridActorStore::Actors VyActorCreaterManager::GetGridAllActorDic(GridIndex grid) {
    HOT(GetGridAllActorDic, grid);
    const auto store = GridRecorderFactor(grid);
    return store ? store->GetAllActorDic() : VyGridActorStore::Actors();
}
List<Ref<VyActorBase>> VyActorCreaterManager::GetGridNetWorkActorList(GridIndex grid) {
    HOT(GetGridNetWorkActorList, grid);
    const auto store = GridRecorderFactor(grid);
    return store ? store->GetNetworkActor() : List<Ref<VyActorBase>>();
}
List<Ref<VyActorBase>> VyActorCreaterManager::GetGridAllActor(GridIndex grid) {
    HOT(GetGridAllActor, grid);
    const auto store = GridRecorderFactor(grid);
    return store ? store->GetAllActor() : List<Ref<VyActorBase>>();
}
int VyActorCreaterManager::GetGridActorNumber(GridIndex grid) {
    HOT(GetGridActorNumber, grid);
    const auto store = GridRecorderFactor(grid);
    // Outside the map counts as empty.
    return store ? store->GetActorNumber() : 0;
}

/// A few living players on one cell are enough to see: one is hidden or shown each time somebody comes or goes.
void VyActorCreaterManager::OnVisibleLimit(GridIndex grid) {
    HOT(OnVisibleLimit, grid);
    const auto players = GetGridNetWorkActorList(grid).copy();
    int visible = 0;
    Ref<VyActorBase> lastVisible;
    std::vector<Ref<VyActorBase>> hidden;
    for (const Ref<VyActorBase>& player : players) {
        // The dead neither count towards the limit nor are hidden or shown here.
        if (player->IsDie()) continue;
        if (!player->Visible()) {
            // Keeps at most three candidates: the first two and the last one met. Of A, B, C, D
            // and E, it ends with A, B and E.
            if (hidden.size() < 3) hidden.push_back(player);
            else hidden.back() = player;
            continue;
        }
        ++visible;
        // The player counts as visible but is never the one to hide.
        if (player->actorType() != emMapObjType::CRET_PLAYER) lastVisible = player;
    }
    const int most = GameConst::_Instance()->N_GridNetWorkNumMax;
    // At a limit of 3 with 4 visible, the last one found is hidden. The count stays 4, so the next
    // test returns and nobody is shown in exchange. With exactly 3, nothing changes.
    if (visible > most && lastVisible) {
        lastVisible->setVisible(false);
        lastVisible->SetShadowOrNot(false);
    }
    if (visible >= most) return;
    for (const Ref<VyActorBase>& player : hidden) {
        player->InitVisible();
        // InitVisible may leave a player hidden; then the next candidate is tried. One success is
        // enough for this call.
        if (player->Visible()) return;
    }
}

// ---- Speeds and stand-in pictures ----

void VyActorCreaterManager::CalcSpeedAllDir() {
    HOT(CalcSpeedAllDir);
    const auto constants = GameConst::_Instance();
    const auto speed = [](EFaceDir dir, float time) { return VyCommonHander::CalcMoveSpeedByDir(dir, time); };
    const float run = constants->SEND_MOVERUNCMD_INTERVAL, walk = constants->SEND_MOVEWALKCMD_INTERVAL;
    speedRunUp = speed(EFaceDir::Up, run);
    speedRunRightUp = speed(EFaceDir::RightUp, run);
    speedRunRight = speed(EFaceDir::Right, run);
    speedWalkUp = speed(EFaceDir::Up, walk);
    speedWalkRightUp = speed(EFaceDir::RightUp, walk);
    speedWalkRight = speed(EFaceDir::Right, walk);
}
float VyActorCreaterManager::GetSpeedByFaceDir(EFaceDir dir, emMoveType moveType) {
    HOT(GetSpeedByFaceDir, dir, moveType);
    // Only emMove walks; any other move type gets the running speed.
    const bool walks = moveType == emMoveType::emMove;
    switch (dir) {
        case EFaceDir::Left:
        case EFaceDir::Right: return walks ? speedWalkRight : speedRunRight;
        case EFaceDir::Up:
        case EFaceDir::Down: return walks ? speedWalkUp : speedRunUp;
        // The directions not named above land here, the diagonals among them.
        default: return walks ? speedWalkRightUp : speedRunRightUp;
    }
}
void VyActorCreaterManager::LoadDefaultSprite() {
    HOT(LoadDefaultSprite);
    // Init runs for each map, but once the pictures are there they aren't loaded again.
    if (defaultSprites_) return;
    // The callback holds a plain this, so the manager must still exist when the answer comes.
    const ResourceLoader::OnLoaded keep = [this](const Ref<LoadedRes>& res, const Value&) {
        // A failed load leaves defaultSprites_ null, and the next Init asks again.
        if (res) defaultSprites_ = res->sprites;
    };
    ResourceLoader::Get()->LoadResource("resourcesab/default/default0.png", "default0", keep, LoadOptions::Sprites);
}
Ref<Sprite> VyActorCreaterManager::GetDefaultSpriteByActorType(EmMapLoadObjType type, emSexType sex) {
    HOT(GetDefaultSpriteByActorType, type, sex);
    // Null until the load has finished, and also for kinds without a picture below, so callers
    // must cope with having none.
    if (!defaultSprites_) return nullptr;
    switch (type) {
        case EmMapLoadObjType::NPC: return defaultSprites_->GetSprite("default_npc_1");
        case EmMapLoadObjType::NormalMonster: return defaultSprites_->GetSprite("default_mot_1");
        case EmMapLoadObjType::NetWorkPlayerBase:
            // Any sex other than Male gets the woman's picture.
            return defaultSprites_->GetSprite(sex == emSexType::Male ? "default_man_1" : "default_wom_1");
        default: return nullptr;
    }
}
