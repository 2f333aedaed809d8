/*
 * Runs a monster from the loading of its body to its death and removal: it plays back the server's
 * moves, casts and sounds and decides whether the monster may be aimed at. Init prepares the
 * avatar loader; Loader shows a placeholder first and then fetches the real body. Each of them
 * goes through OnLoadOKInit, which ties the state manager to the body it is given. That state
 * manager then decides when update may take the next queued move. The setting that blocks monsters
 * is read afresh at each step, and a change of it leads to ReLoad.
 */
#include "normal_monster_actor.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_params.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/effects/effect_bei_ji_play_ctrl.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/actors_tools.hpp"
#include "client/world/actors/animation/model_layer_mgr.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyNormalMonsterActor) {
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

static constexpr int cart = static_cast<int>(emMonsterType::_MON_TYPE_CHARGEDART_);
static constexpr int target = static_cast<int>(emMonsterType::_MON_TYPE_TRAIN_);

static bool areMonstersBlocked() { return isSettingOn(PlayerGameSettingType::BlockMonster); }
static void playFile(const std::string& name) { VySoundPlayerManager::Instance()->PlaySound(name); }

emMapObjType VyNormalMonsterActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_MONSTER;
}
EmMapLoadObjType VyNormalMonsterActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NormalMonster;
}

// ---- Its life and its body ----

void VyNormalMonsterActor::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    const auto about = actorData.as<VyMonsterData>();
    // Data of another kind leaves this null, so the methods below check it before they use it.
    monsterInfo = about ? about->monsterInfo : nullptr;
    part = VyActorAvatarPart::GetTempAvatarLoader();
    part->Init(loadType(), transform(), !areMonstersBlocked());
    ServerMovedActor::Init(actorData);
}
void VyNormalMonsterActor::Loader() {
    HOT(Loader);
    Ref<SceneObject> placeholder;
    // The search does not stop at a match, so with several children named base the last one is
    // taken.
    for (const Ref<SceneObject>& child : object()->children())
        if (child->name == "base") placeholder = child;
    if (placeholder) {
        placeholder->setActive(!areMonstersBlocked());  // a hidden monster gets no body that would take its place
        OnLoadOKInit(placeholder);
    }
    if (areMonstersBlocked() || !part || !data || !data->feature) {
        // No body will come, yet the steps that follow loading still have to run, so they get
        // null. They are put off through the schedule, and isDespawn is asked again because the
        // monster may be gone by then.
        theSchedule().after(0, this, [this] {
            if (!isDespawn) OnLoadOKInit(nullptr);
        });
        return;
    }
    // The placeholder is held weakly, so waiting for the body does not keep it alive. It is hidden
    // only after the new body is set up, and a body that arrives after the despawn is ignored.
    const auto arrived = [this, placeholder = Weak<SceneObject>(placeholder)](const Ref<SceneObject>& body) {
        if (!body || isDespawn) return;
        mVyActorBehaviorCtrl->InitCom(this);
        mVyActorBehaviorCtrl->Release();
        OnLoadOKInit(body);
        if (placeholder) placeholder->setActive(false);
    };
    part->Loader(data->tempID, GetFeatureID(), std::nullopt, arrived, 0);
}
void VyNormalMonsterActor::ReLoad() {
    HOT(ReLoad);
    mVyActorBehaviorCtrl->InitCom(this);
    mVyActorBehaviorCtrl->Release();
    // The old body is handed back before part is replaced and Loader asks for another one.
    giveBodyBack();
    part = VyActorAvatarPart::GetTempAvatarLoader();
    part->Init(loadType(), transform(), !areMonstersBlocked());
    Loader();
}
void VyNormalMonsterActor::OnLoadOKInit(const Ref<SceneObject>& g) {
    HOT(OnLoadOKInit, g);
    // A null body leaves the state manager as it is. When a body follows a placeholder this runs
    // twice, and the second call moves over to the manager of the body.
    if (g) mVyActorStateManager = g->getOrAdd<VyActorStateManager>();
    VyActorBase::OnLoadOKInit(g);
}
void VyNormalMonsterActor::OnLoadOKInitCom() {
    HOT(OnLoadOKInitCom);
    if (mVyActorStateManager) mVyActorStateManager->Init(this);
    InitBiaoCheGuangQuan();
    if (Is3DModel()) {
        // The model joins the group before the reform, so that the new order includes it.
        // OnDespawn takes it out again.
        Vy3DModelLayerMgr::OnAddGroup(this);
        Vy3DModelLayerMgr::OnReform();
    }
    VyActorBase::OnLoadOKInitCom();
}
bool VyNormalMonsterActor::LoadHUDCheck() {
    HOT(LoadHUDCheck);
    return data->baseID != 11273;
}
void VyNormalMonsterActor::InitBiaoCheGuangQuan() {
    HOT(InitBiaoCheGuangQuan);
    const auto about = GetActorData<VyMonsterData>();
    if (!trmBindData || !about || !about->monsterInfo) return;
    const auto arrow = trmBindData->m_ArrowTrm ? trmBindData->m_ArrowTrm->object()->get<Animator>() : nullptr;
    if (arrow) arrow->set(Animator::hash("bIsBoss"), 1);
    // Only carts have their ring switched: on for the player's own, off for somebody else's. Other
    // kinds keep it as their body brings it.
    if (about->monsterInfo->type == cart && trmBindData->m_GuangQuanBindTrm)
        trmBindData->m_GuangQuanBindTrm->object()->setActive(about->isMine);
}
void VyNormalMonsterActor::OnRemoveFromMap() {
    HOT(OnRemoveFromMap);
    ServerMovedActor::OnRemoveFromMap();
    // Without the timer the next attack sound is allowed at once, and it begins again with the
    // first of the two.
    m_AttackPlayAudioSafeTimer = nullptr;
    m_AttackPlayAudioIdx = 1;
}
void VyNormalMonsterActor::OnDespawn(bool isDisposeData) {
    HOT(OnDespawn, isDisposeData);
    if (Is3DModel()) Vy3DModelLayerMgr::OnRemoveGroup(this);
    ServerMovedActor::OnDespawn(isDisposeData);
    mVyActorStateManager = nullptr;  // it belongs to the body
}

// ---- Walking ----

void VyNormalMonsterActor::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    VyActorBase::AddMove(move);
    // Ordinary moves wait in the queue for update. A reverse does not: the waiting moves are
    // handed on and finished first, then it goes straight to the grid mover, so that it starts
    // from where the earlier moves end.
    if (move->EmMoveType() != emMoveType::emReverse) return moveRetQueue.push_back(move);
    WarpToServerTarget();
    mActorGridMoveCtrl->AddMove(move);
}
void VyNormalMonsterActor::WarpToServerTarget() {
    HOT(WarpToServerTarget);
    // The count is taken once, before the loop. Three waiting moves mean three calls even if the
    // queue does not shrink, where a loop until empty might not end.
    for (auto waiting = moveRetQueue.size(); waiting; --waiting) AddMoveInner();  // a script may hold them back
    mActorGridMoveCtrl->FinishAll();
}
void VyNormalMonsterActor::update() {
    HOT(update);
    // Takes at most one move per call, and leaves the rest in order while the state forbids
    // walking.
    if (!moveRetQueue.empty() && mActorGridMoveCtrl && BehaviorStateChecker(emBehavior::emMove)) AddMoveInner();
}
float VyNormalMonsterActor::MoveSpeedRatio() const {
    HOT(MoveSpeedRatio);
    return GameConst::_Instance()->MONSTER_MOVESPEED_RATIO;
}
void VyNormalMonsterActor::OnActorMove() {
    HOT(OnActorMove);
    // The old cell is copied before UpdateGridPos, so SortRenderLayer below still gets the cell
    // the monster came from.
    const GridIndex cell = VyGameMapMgr::Instance()->Pos2Grid(transform()->position()), old = actorBindData->grid;
    if (cell == old) return;
    UpdateGridPos(cell);
    // A step from (4,7) to (5,7) stays in its row and is only sorted anew; a step to (4,8) also
    // reforms the 3D models and updates the layer group.
    const bool isNewRow = cell.yIndex != old.yIndex;
    if (isNewRow && Is3DModel()) Vy3DModelLayerMgr::OnReform();
    if (isNewRow) OnLayerGroupUpdate();
    SortRenderLayer(old, false, isNewRow);
    SetActorTransColor();
}

// ---- Fighting ----

bool VyNormalMonsterActor::BehaviorStateChecker(emBehavior behavior) {
    HOT(BehaviorStateChecker, behavior);
    // Without a state manager walking stays allowed, so that update can go on following the
    // server, and other behaviours are refused.
    return mVyActorStateManager ? mVyActorStateManager->BehaviorCheck(behavior) : behavior == emBehavior::emMove;
}
bool VyNormalMonsterActor::DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck,
                                      const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, inAnyCase, bCheck, args);
    if (behavior != emBehavior::emBeaten || !monsterInfo || !monsterInfo->beatenAudioType)
        return VyActorBase::DoBehavior(behavior, inAnyCase, bCheck, args);
    // The caller's params are reused and their audioFile is overwritten; new ones are made only if
    // none came. A row with id 52 gives attackedSound_52_01.
    const auto heard = args ? args : make<BehaviorParams>();
    heard->audioFile = "attackedSound_" + std::to_string(monsterInfo->id) + "_01";
    return VyActorBase::DoBehavior(behavior, inAnyCase, bCheck, heard);
}
void VyNormalMonsterActor::OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                                       const Ref<VyEffectCastInfo>& info) {
    HOT(OnPlaySkill, sender, eventType, info);
    if (eventType != VyEventDispatchType::EVENT_PLAY_SKILL || IsDie()) return;
    // A skill without an action skips the strike but can still be heard.
    if (info->nActionID) attack(*this, *info, false);
    if (!monsterInfo) return;
    // The last digit is added below: audioID 300 with index 2 gives appearSound_300_02.
    const std::string sound = "appearSound_" + std::to_string(monsterInfo->audioID) + "_0";
    if (monsterInfo->attackAudioType == 1) {
        playFile(sound + "1");
    } else if (monsterInfo->attackAudioType == 2 && MonsterAttackAudioCDChecker()) {
        playFile(sound + std::to_string(m_AttackPlayAudioIdx));
        StartMonsterAttackAudioCDChecker();
    } else {
        return;
    }
    // Swaps the two sounds, as 3 - 1 = 2 and 3 - 2 = 1. An attack kept silent by the wait has
    // returned already, so it does not use up a turn.
    m_AttackPlayAudioIdx = 3 - m_AttackPlayAudioIdx;
}
bool VyNormalMonsterActor::MonsterAttackAudioCDChecker() {
    HOT(MonsterAttackAudioCDChecker);
    return !m_AttackPlayAudioSafeTimer || !m_AttackPlayAudioSafeTimer->IsSafe();
}
void VyNormalMonsterActor::StartMonsterAttackAudioCDChecker() {
    HOT(StartMonsterAttackAudioCDChecker);
    if (!m_AttackPlayAudioSafeTimer) m_AttackPlayAudioSafeTimer = make<VySafeTimer>();
    m_AttackPlayAudioSafeTimer->Start(GameConst::_Instance()->m_CD_MonsterAttack_PlayAudio);
}
void VyNormalMonsterActor::OnCastSkill(const Ref<VyEffectCastInfo>& info, bool playEffect, bool isSplitDo) {
    HOT(OnCastSkill, info, playEffect, isSplitDo);
    nPlaySkillEffect = playEffect;
    if (isWalking()) return castOnArrival(info);
    VyActorBase::OnCastSkill(info, playEffect, isSplitDo);
    // Names the parent's version on purpose: the override below would run VyActorBase::OnCastSkill
    // a second time.
    ServerMovedActor::OnCastSkillDo(info);
}
void VyNormalMonsterActor::OnCastSkillDo(const Ref<VyEffectCastInfo>& info) {
    HOT(OnCastSkillDo, info);
    // Completes a cast that was put off because the monster was walking. OnCastSkill returned
    // before it reached the base, so that call is made here with the flag it stored.
    VyActorBase::OnCastSkill(info, nPlaySkillEffect, false);
    ServerMovedActor::OnCastSkillDo(info);
}
void VyNormalMonsterActor::OnActorDeadthDo() {
    HOT(OnActorDeadthDo);
    // The direction is taken before the base handles the death, so nothing done there can change
    // which way the body slides.
    const EFaceDir away = awayFromPlayer(*this);
    VyActorBase::OnActorDeadthDo();
    slideAway(*this, away, 1, GameParams::n_LossBaseLayer);
    SetHUDVisible(false);
    OnAttackedOrNot(false);
    if (monsterInfo && monsterInfo->dieAudioType)
        playFile("deathSound_" + std::to_string(monsterInfo->audioID) + "_01");
}

void VyNormalMonsterActor::SetHUDVisible(bool visible) {
    HOT(SetHUDVisible, visible);
    ServerMovedActor::SetHUDVisible(visible && !IsDie());
}

// ---- Whether it may be aimed at ----

bool VyNormalMonsterActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    if (!data || !Visible()) return false;
    const auto player = VyPlayerActor::Instance();
    const bool isLast = player && player->lastTmepID == data->tempID;
    // A practice target is passed over unless it is already the one the player last had.
    if (data->feature && monsterInfo && monsterInfo->type == target && !isLast) return false;
    return (type == emMapObjType::CRET_NONE || type == actorType()) && CheckKillFilter(bIsNormalBattle);
}
bool VyNormalMonsterActor::CheckKillFilter(bool bIsNormalBattle) {
    HOT(CheckKillFilter, bIsNormalBattle);
    const auto about = GetActorData<VyMonsterData>();
    const bool isOwnCart = monsterInfo && monsterInfo->type == cart && about && about->isMine;
    // A normal battle waives visibility, but only for direct callers, since ActorFilter has turned
    // the invisible away before it asks here. The player's own cart is refused either way.
    return !IsDie() && object()->isActiveInScene() && isEnabled() && (bIsNormalBattle || Visible()) && !isOwnCart;
}

// ---- How it is seen ----

void VyNormalMonsterActor::OnLayerGroupUpdate() {
    HOT(OnLayerGroupUpdate);
    VyActorBase::OnLayerGroupUpdate();
    if (IsDie() || !Is3DModel()) return;
    const Vector3 here = transform()->position();
    // The 5 is added to the depth the base call leaves behind, so that call has to come first: a z
    // of 20 becomes 25.
    transform()->setPosition({here.x, here.y, here.z + 5});
}
void VyNormalMonsterActor::SortRenderLayer(GridIndex oldGrid, bool boLossLayer, bool reCalcLayer) {
    HOT(SortRenderLayer, oldGrid, boLossLayer, reCalcLayer);
    VyActorBase::SortRenderLayer(oldGrid, boLossLayer, reCalcLayer);
    if (!boLossLayer || !Is3DModel()) return;
    const Vector3 here = transform()->position();
    // Sets a fixed depth instead of adding to the present one, so repeated calls end at the same
    // place.
    transform()->setPosition({here.x, here.y, GameParams::n_LossBaseLayer});
}
void VyNormalMonsterActor::OnActorDataUpdate(SimpFeatureEventType type) {
    HOT(OnActorDataUpdate, type);
    VyActorBase::OnActorDataUpdate(type);
    const auto player = VyPlayerActor::Instance();
    if (!player || !data || player->lastTmepID != data->tempID) return;
    const auto bus = Messenger::Instance();
    bus->BroadCastEventMsg(MessageEventType::STR_STRUCK_UPDATE, true, actorType(), data);
    // Scripts get the same news under their own event, with the type as a plain number.
    bus->BroadCastEventMsg(MessageEventType::STR_STRUCK_UPDATEForLua, true, static_cast<int>(actorType()), data);
}
void VyNormalMonsterActor::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    const auto setting = o1.as<PlayerGameSettingType>();
    if (setting == PlayerGameSettingType::HidePlayerBody && IsDie()) InitVisible();
    // Applies the present arrow state again, because SetArrowOrNot reads the setting anew.
    if (setting == PlayerGameSettingType::LockPrompt) SetArrowOrNot(isArrowState);
    if (setting == PlayerGameSettingType::BlockMonster) ReLoad();
}
void VyNormalMonsterActor::SetArrowOrNot(bool arrow) {
    HOT(SetArrowOrNot, arrow);
    VyActorBase::SetArrowOrNot(arrow);
    // The base is told the wish itself; the setting only holds back what is drawn.
    showArrow(*this, arrow && isSettingOn(PlayerGameSettingType::LockPrompt));
}
void VyNormalMonsterActor::SetHitParticelEffect() {
    HOT(SetHitParticelEffect);
    VyPoolManagerNew::Instance()->Spawn(
        EmMapLoadObjType::ActorBuff, "effect_monster_beiji", false, false, LoadOptions::LowPriority,
        [self = Weak<VyNormalMonsterActor>(this)](const Ref<SceneObject>& effect, const List<Value>&) {
            // The monster may be gone when the effect arrives. The effect then goes back to the
            // pool under the load type it was spawned with.
            const auto monster = self.get();
            if (!effect) return;
            if (!monster) return VyPoolManagerNew::Instance()->Despawn(effect, EmMapLoadObjType::ActorBuff, false);
            const auto parts = monster->TrmBindData();
            const auto place = parts && parts->m_AttackTrm ? parts->m_AttackTrm.get() : monster->transform();
            effect->setActive(true);
            effect->transform()->setPosition(place->position() - Vector3(0, 0, 5));
            // One above the monster's own layer, so a base of 40 puts the effect at 41.
            if (const auto look = effect->get<VyEffectBeiJiPlayCtrl>())
                look->SetLayerOrder(monster->actorBindData->sortLayerBase + 1);
        });
}
std::string VyNormalMonsterActor::GetClouthFeatureRoot() {
    HOT(GetClouthFeatureRoot);
    // An empty name means there is no dress to show. A dress of 0 is another case and falls back
    // to the default one.
    if (areMonstersBlocked() || !data || !data->feature || !data->feature->siFeature || !Visible()) return "";
    const u32 dress = data->feature->siFeature->dress;
    return dress ? std::to_string(dress) : GetClouthFeatureRootDefault();
}
