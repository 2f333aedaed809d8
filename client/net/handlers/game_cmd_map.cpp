/*
 * Answers the server's news about the map: entering it, changing servers, actors that appear,
 * change, die or move, and drops and effects on the ground. mapAnswers pairs each message with a
 * small function, which mostly finds its actor by the temporary id and passes the news on. Several
 * messages may come before their actor is made; then the news goes to the creator manager or into
 * the actor's waiting message. Refused steps and forced moves hold the player still through
 * lockMoves. getUp is also called when the player's base values show that it lives again.
 */
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/main_city_data.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/handlers/map_news.hpp"
#include "client/presentation/effects/effect_gun.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/quests/task_main.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/npc_actor_creater.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "game_cmd.hpp"

namespace {

Ref<VyActorCreaterManager> actors() { return VyActorCreaterManager::Instance(); }
// Null when there is no actor with this id, so the result has to be tested.
Ref<VyActorBase> actorOf(u32 id) { return actors()->GetActorBase(id); }

/// Keeps the player from walking until the server has surely heard where it stands, then calls `then`.
void lockMoves(const Callback<void(Ref<VyPlayerActor>)>& then = {}) {
    // Not tested here: takeStep has already made sure that there is a player, and beMoved has it
    // in hand.
    const auto player = VyPlayerActor::Instance();
    player->SetMoveLocker(true);
    FrameEvent::Instance()->EngineTimer(GameConst::_Instance()->SEND_MOVERUNCMD_INTERVAL,
                                        [locked = Weak<VyPlayerActor>(player), then] {
                                            // The timer holds the player only weakly. If the
                                            // player is gone by then, neither the unlocking nor
                                            // `then` happens.
                                            const auto still = locked.get();
                                            if (!still) return;
                                            still->SetMoveLocker(false);
                                            if (then) then(still);
                                        });
}

// ---- The map and its server ----

void enterMap(const Ref<msg::stMainPlayerChangeMap>& order) {
    const auto user = UserInfo::Instance();
    const auto engine = VyNetworkEngine::Instance();
    if (engine->station() == Station::Entry) engine->admit();  // some servers say so only by opening a map
    // While this is set, beMoved also corrects the grid on which the player will start.
    user->WaitClientIsReady = true;
    MapNews::forget();
    // From now on the player is known by this id: takeStep, beMoved, levelUp and takeAbilities
    // compare with it to tell the player from other actors.
    user->m_uTempID = order->dwTmpId;
    // A stored 0 counts as nothing stored. A stored 3 is used as it is, while with 0 the direction
    // comes from the order and has to be translated from the server's numbering.
    const int stored = PlayerPreference::Instance()->curPlayerDir();
    user->eFaceDir = stored ? static_cast<EFaceDir>(stored) : VyCommonHander::FaceServerToLocalDir(order->dir);
    user->playerGrid = GridIndex(order->loc->ncurx, order->loc->ncury);
    VyMapManager::Instance()->MapChange(order->loc->mapid);
    // Read before the engine enters the map station, so the notice below goes by how things stood
    // on arrival, whatever enter() changes.
    const bool isBack = user->m_bReConGameSetrver;
    engine->enter(Station::Map);
    // Listeners hear OnReconnect only after a lost connection, and only once the id, grid and map
    // above are set.
    if (!isBack) return;
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataEvent>(),
                                             static_cast<int>(DataEvent::EventType::OnReconnect), {});
}
void changeServer(const Ref<msg::stChangeGameSvrCmd>& order) {
    // Thrown before the first field is written, so UserInfo still holds the old server's address.
    if (order->szGateIp.empty() || !order->port) throw Error("the order names no game server");  // better stay here
    const auto user = UserInfo::Instance();
    // ConnectGameServer takes no arguments, so the whole target has to stand in UserInfo before it
    // is called.
    user->m_strServerIp = order->szGateIp;
    user->m_nGamePort = order->port;
    user->m_gamesvr_id_type = order->gamesvr_id_type;
    user->m_strName = order->szName;
    user->m_nTrueServerId = static_cast<int>(order->dwTrueZoneid);
    // The order's type 1 becomes 2, type 0 becomes 1, and whatever else becomes 0.
    user->m_btReloginType = order->changesvr_type == 1 ? 2 : order->changesvr_type == 0 ? 1 : 0;
    VyConnecter::Instance()->ConnectGameServer();
}
void changeZone(const Ref<msg::stCretSafeZoneType>& zone) {
    VyBaseData::GetData<VySimpFeatureData>()->OnSafeZoneTypeUpdate(zone->safeZoneType);
}

// ---- Who is there ----

void appear(const Ref<msg::stMapCreateCret>& cret) { actors()->CreateActor(cret); }
void disappear(const Ref<msg::stMapRemoveCret>& cret) {
    // Its id may soon be somebody else's, whom the player never meant.
    const auto player = VyPlayerActor::Instance();
    // Only a target with this very id is given up; if the player aims at another actor, that
    // stays.
    if (player && player->lastTmepID == cret->dwTmpId) player->OnRefreshAttackActor(0);
    VyActorCreaterBase::DeleteActor(cret->dwTmpId);
}
void showOwner(const Ref<msg::stBossOwner>& boss) {
    VyBaseData::GetData<VyMainCityData>()->UpdateBossOwnerData(boss->dwTmpId, boss->szOwnerName,
                                                               boss->m_dwOwnerShipchangetime);
}
void changeLook(const Ref<msg::stCretChangeFeature>& change) {
    // A living actor changes at once. Otherwise the look is left with the manager under the
    // actor's id.
    if (const auto actor = actorOf(change->dwTmpId)) actor->RefreshFeature(change->feature, false);
    else actors()->SetCreatureFeature(change->dwTmpId, change->feature);
}
void extendLook(const Ref<msg::stCreatureExtensionFeature>& change) {
    if (const auto actor = actorOf(change->dwTmpId)) actor->RefreshNewFeature(change->feature, false);
    else actors()->SetNewCreatureFeature(change->dwTmpId, change->feature);
}
void changeName(const Ref<msg::stCretChangeName>& change) {
    const auto actor = actorOf(change->dwTmpId);
    // Without an actor there are no data to write to, so only the shown name is handed on.
    if (!actor) return VyActorCreaterBase::OnActorNameChange(change->dwTmpId, change->szShowName);
    const std::string name = change->szShowName;
    actor->actorData()->strName = name;
    actor->actorData()->szMasterName = change->szMasterName;
    const auto monster = actor.as<VyNormalMonsterActor>();
    // What follows concerns monsters only; other actors are done once their names are stored.
    if (!monster) return;
    // A monster belongs to the player when its name contains the player's: for a player called
    // Ann, "Ann's cart" is hers and "Bob's cart" isn't. This is settled before the two calls
    // below, so they find the new value.
    if (const auto data = monster->GetActorData<VyMonsterData>(); data && data->feature)
        data->isMine = name.find(UserInfo::Instance()->m_strName) != std::string::npos;
    monster->InitBiaoCheGuangQuan();
    monster->OnActorDataUpdate(SimpFeatureEventType::emNameUpdate);
}

/// Doesn't wait for the blow that killed the actor: the server may tell of that later, or never.
void kill(const Ref<VyActorBase>& actor) {
    // Health goes first, so that whatever the death sets off already finds the actor at 0.
    actor->actorData()->nowHP = 0;
    actor->OnActorDeadthDo();
}
void revive(const Ref<VyActorBase>& actor) {
    const auto player = actor.as<VyPlayerActor>();
    // takeOver may have called getUp already, which sets hasRisen. Going on would put the health
    // that came with the base values back to 1.
    if (player && player->hasRisen && !player->IsDie()) return;  // the player's other values have said so already
    // The least that counts as alive; it has to be set before getUp tells others.
    actor->actorData()->nowHP = 1;
    getUp(actor);
}
void dieOrRise(const Ref<msg::stCretLifestateChange>& change) {
    const bool isAlive = change->curLifeState() == eLifeState::NOTDIE;
    // Only the two states NOTDIE and ISDIE matter here; others change nothing.
    if (!isAlive && change->curLifeState() != eLifeState::ISDIE) return;
    const auto actor = actorOf(change->dwTmpId);
    const auto coming = VyActorCreaterBase::messageOf(change->dwTmpId);
    // An actor that is still to be made gets its health corrected in its waiting message. When it
    // is alive, 0 becomes 1 and 350 stays 350; when it is dead, both become 0.
    if (actor) isAlive ? revive(actor) : kill(actor);
    else if (coming) coming->nNowHp = isAlive ? std::max(coming->nNowHp, 1) : 0;
}

// ---- How they move ----

void takeStep(const Ref<msg::stCretMoveRet>& move) {
    const auto actor = actorOf(move->dwTmpId);
    // Zero means that the server allowed the step. It goes to the actor, or is recorded until
    // there is one.
    if (!move->moveerrorcode) {
        if (actor) actor->AddMove(move);
        else actors()->RecordCretMoveRet(move);
        return;
    }
    const auto player = VyPlayerActor::Instance();
    // A refusal matters only to the player, since only its own steps are taken back here.
    if (!player || move->dwTmpId != UserInfo::Instance()->m_uTempID) return;
    // First back to the grid and direction the server names, then the rest of the walk is dropped;
    // otherwise the player would walk on from a place the server doesn't accept.
    player->BreakMoveRet(move->target(), move->eFaceDir());
    player->interruptWalk();
    lockMoves();
}
/// An actor that isn't made yet: the move is kept as if it were a step there.
void standLater(const msg::stCretAfterSpaceMove& move) {
    // The manager records only steps, so the id, direction and grid are copied into a new one.
    const auto step = make<msg::stCretMoveRet>();
    step->dwTmpId = move.dwTmpId;
    step->dir = move.dir;
    step->location = make<msg::stCretLocation>();
    step->location->ncurx = move.ncurx;
    step->location->ncury = move.ncury;
    actors()->RecordCretMoveRet(step);
}
void beMoved(const Ref<msg::stCretAfterSpaceMove>& move) {
    const auto user = UserInfo::Instance();
    // enterMap has set both the id and the flag. The player's actor may not exist yet, so the
    // starting grid is corrected before actorOf is asked.
    if (move->dwTmpId == user->m_uTempID && user->WaitClientIsReady)  // the player enters the map there
        user->playerGrid = {move->ncurx, move->ncury};
    const auto actor = actorOf(move->dwTmpId);
    if (!actor) return standLater(*move);
    // Other actors are simply put there. All that follows is for the player alone.
    if (actor->actorType() != emMapObjType::CRET_PLAYER) return actor->BreakMoveRet(move->target(), move->eFaceDir());
    const auto player = actor.as<VyPlayerActor>();
    // Taken before the move and the reset, either of which may clear it. The callback below puts
    // it back.
    const auto goal = player->M_TheLastGridMoveCache();
    player->BreakMoveRet(move->target(), move->eFaceDir());
    player->ResetAllComponent();
    player->OnConvey();
    // Runs when the lock ends: the player gets its old goal again and looks for a new way there
    // from where it now stands.
    lockMoves([goal](const Ref<VyPlayerActor>& there) {
        there->setM_TheLastGridMoveCache(goal);
        there->ForceFindPath();
    });
    // This and the visit to an NPC below aren't part of the callback, so they don't wait for the
    // lock to end.
    VyTaskMain::Instance()->NavMain()->ExecuteOnArriveOfCache();
    if (const auto npcs = actors()->GetActorCreater(emMapObjType::CRET_NPC).as<VyNPCActorCreater>())
        npcs->ProcessRecordVisitNpcStepPlayer();
}

// ---- What lies on the ground ----

void showDrop(const Ref<msg::stMapItemEventAdd>& item) { VyDropItemCreaterManager::Instance()->OnMapItemCreate(item); }
void removeDrop(const Ref<msg::stMapItemEventDel>& item) {
    VyDropItemCreaterManager::Instance()->RemoveDropItem(item->i64Id);
}
void pickUp(const Ref<msg::stMapItemEventPick>& item) {
    const auto drops = VyDropItemCreaterManager::Instance();
    // Any code but zero means that the item stays on the ground and the player is told why.
    if (item->btErrorCode) {
        drops->RemovePlayerPickItem(item->i64Id);  // else it would fly to the player when somebody else takes it
        // The drop may have vanished in the meantime, so it is looked up and tested.
        if (const auto drop = drops->m_DropItemDic.get(item->i64Id)) drop->leaveForNow();
        return make<doClientGameCmd>()->ShowErrMsg(item->btErrorCode);
    }
    // The scripts hear only of a pick-up that worked, and before the drop is removed, so they can
    // still look at it.
    toScripts(item);
    drops->RemoveMapDropItemBase(item->i64Id);
}
void showEffect(const Ref<msg::stMagicMapEventAdd>& effect) {
    static constexpr u32 village = 1001;
    // A fire wall isn't shown on a safe grid of this one map. All three conditions must hold:
    // elsewhere, or with another effect, it is shown.
    if (effect->dwId == SkillId::fireWall && VyMapManager::Instance()->CurMapID() == village &&
        VyGameMapMgr::Instance()->Check(effect->target(), VyMapData::emMapGridType::_SafeZone_))
        return;
    const auto cast = VyEffectCastInfo::GetMe();
    // endEffect later stops the effect by this same id.
    cast->objId = effect->dwTmpId;
    cast->magicID = effect->dwId;
    cast->targetPos = effect->target();
    // Each row of the map gets a hundred layers: an effect in row 12 starts at 1200, one in row 13
    // at 1300.
    cast->nBaseLayer = effect->wY * 100;
    VyEffectGun::Instance()->ToTrigger(cast);
}
void endEffect(const Ref<msg::stMapMagicEventDel>& effect) { VyEffectGun::Instance()->BreakOffEffect(effect->dwTmpId); }

}  // namespace

void getUp(const Ref<VyActorBase>& actor) {
    // The components are reset before OnAlive, so that it starts from a clean state and not from
    // that of the dead actor.
    actor->ResetAllComponent();
    actor->OnAlive();
    const auto player = actor.as<VyPlayerActor>();
    if (!player) return;
    // revive reads this to see that the player is up already.
    player->hasRisen = true;
    // Stays set until the timer below fires. By then the actor or its bound data may be gone, so
    // both are tested again.
    actor->ActorBindData()->isOnReliveCD = true;
    FrameEvent::Instance()->EngineTimer(1, [revived = Weak<VyActorBase>(actor)] {
        const auto still = revived.get();
        if (still && still->ActorBindData()) still->ActorBindData()->isOnReliveCD = false;
    });
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_SCNENE_SHADS, false);
    VyBaseData::GetData<DataLua>()->Notify("WanjiaFuhuoMsg", {});
}

Answers mapAnswers() {
    using namespace msg;
    // Where a member is named after the function, it is the one that holds the actor's temporary
    // id. extendLook is the only entry that asks for Scripts::First, and the types under forNobody
    // have no function at all.
    return {on(enterMap),
            on(changeServer),
            on(changeZone),
            onMap(appear),
            onMap(disappear),
            on(showOwner),
            onMap(changeLook, &stCretChangeFeature::dwTmpId),
            onMap(extendLook, &stCreatureExtensionFeature::dwTmpId, Scripts::First),
            onMap(changeName, &stCretChangeName::dwTmpId),
            onMap(dieOrRise, &stCretLifestateChange::dwTmpId),
            onMap(takeStep, &stCretMoveRet::dwTmpId),
            onMap(beMoved, &stCretAfterSpaceMove::dwTmpId),
            onMap(showDrop),
            onMap(removeDrop),
            on(pickUp),
            onMap(showEffect),
            onMap(endEffect),
            forNobody<stCretFeatureEx, stCretPetDie>()};
}
