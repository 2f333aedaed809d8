/*
 * Carries an actor through its life on the map, from its first data to its return to the pool.
 * Init finds the helper components, and InitCom places the actor, subscribes it and calls Loader.
 * Once a body is there, OnLoadOKInit collects the components found on it and OnLoadOKInitCom
 * starts them. OnDespawn undoes this, and isDespawn makes late callbacks drop out. Since
 * trmBindData, mSMCtrl, buffCtrl and curveCom come from the body, they can be null and are checked
 * before use.
 */
#include "actor_base.hpp"
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/animation/model_layer_mgr.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/input/box_collider.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyVisualBaseCom) {
    ABSTRACT(actorType, loadType, InitCom, ResetAllComponent, OnRemoveFromMap, DoBehavior, CheckBehavior);
}

DESCRIBE(VyActorBase) {
    ABSTRACT(ActorFilter);
    // Overloads are listed with their parameter types, since the name alone can't tell them apart;
    // an entry without types is the version that takes no arguments.
    OVERLOAD(RefreshFeature, const Ref<msg::stCretFeature>&, bool);
    OVERLOAD(RefreshFeature);
    OVERLOAD(RefreshFeature, emMapObjType);
    OVERLOAD(WarpToPos, GridIndex, EFaceDir, bool);
    OVERLOAD(WarpToPos, Vector3, EFaceDir, bool);
    READONLY(PosIgnorZ, PosIgnorZ);
    READONLY(InSafeZone, InSafeZone);
    PROPERTY(Visible, Visible, setVisible);
    OVERLOAD(SetActorTransColor);
    OVERLOAD(SetActorTransColor, GridIndex);
    PROPERTY(actorData, actorData, setActorData);
    READONLY(ActorBindData, ActorBindData);
    READONLY(TrmBindData, TrmBindData);
    READONLY(BuffCtrl, BuffCtrl);
    READONLY(smCtrl, smCtrl);
    READONLY(CurveCom, CurveCom);
    READONLY(IsDie, IsDie);
    READONLY(Is3DModel, Is3DModel);
    READONLY(Phase, Phase);
    STATICS(isSkill1002Storage);
}

/// Plays the animation from its first picture, even if it has played before.
static void replay(Animator& animation) {
    animation.object()->setActive(false);
    animation.object()->setActive(true);
}

// Adds or removes the three broadcasts an actor follows while it is in use. The handlers are built
// anew on each call, so removal relies on the same method and object giving an equal handler.
// STR_AVATAR_UPDATE is kept apart: OnLoadOKInit adds it and OnRemoveFromMap takes it off.
void VyActorBase::listen(bool begins) {
    const auto bus = Messenger::Instance();
    const auto groups = on<&VyActorBase::OnLayerGroupUpdate>(this);
    const auto storage = on<&VyActorBase::OnSkill1002StorageUpdate>(this);
    const auto setting = on<&VyActorBase::OnPlayerSettingValueChange>(this);
    if (begins) {
        bus->AddEventListener(MessageEventType::STR_LAYERGROUP_UPDATE, groups);
        bus->AddEventListener(MessageEventType::STR_SKILL1002STORAGE_UPDATE, storage);
        bus->AddEventListener(MessageEventType::PlayerSettingValueChange, setting);
    } else {
        bus->RemoveEventListener(MessageEventType::STR_LAYERGROUP_UPDATE, groups);
        bus->RemoveEventListener(MessageEventType::STR_SKILL1002STORAGE_UPDATE, storage);
        bus->RemoveEventListener(MessageEventType::PlayerSettingValueChange, setting);
    }
}

// The data is stored first because InitCom reads its cell and facing without a null check. The
// three components are looked up once and then kept, so an actor that gets new data later goes on
// with the same ones.
void VyActorBase::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    data = actorData;
    if (!actorBindData) actorBindData = GetOrAddCom<VyActorBindData>();
    if (!actorDispathcer) actorDispathcer = GetOrAddCom<VyClickActorDispatcher>();
    if (!mVyActorBehaviorCtrl) mVyActorBehaviorCtrl = GetOrAddCom<VyActorBehaviorCtrl>();
    InitCom();
}
void VyActorBase::InitCom() {
    HOT(InitCom);
    WarpToPos(data->actorGrid, data->eFaceDir, true);
    // WarpToPos brings grid up to date through OnActorMove, so this copy has to come after it;
    // client and server then start from the same cell.
    actorBindData->gridServer = actorBindData->grid;
    // Cleared before Loader is called, because its callbacks ignore the body while this flag is
    // set.
    isDespawn = false;
    mVyActorBehaviorCtrl->Init(this);
    actorDispathcer->Init(this);
    listen(false);  // a reused actor must not hear twice
    listen(true);
    InitActorDispatcher();
    Loader();
}
// Sets the actor up again where it stands, with the body it already has. Cell and facing come from
// actorBindData instead of data, and neither Loader nor listen is called.
void VyActorBase::ResetAllComponent() {
    HOT(ResetAllComponent);
    WarpToPos(actorBindData->grid, actorBindData->eFaceDir, true);
    isDespawn = false;
    OnLoadOKInitCom();
    InitActorDispatcher();
}
// Gets a body in one of two ways. With a part and feature data, the part is asked for the body
// that belongs to tempID and GetFeatureID. Otherwise the actor's own object serves as its body.
// Both ways end in OnLoadOKInit.
void VyActorBase::Loader() {
    HOT(Loader);
    if (part && data && data->feature) {
        // The flag is read when the body arrives, not when it is requested, since the actor may
        // have been despawned in between.
        const auto arrived = [this](const Ref<SceneObject>& body) {
            if (!isDespawn) OnLoadOKInit(body);
        };
        return part->Loader(data->tempID, GetFeatureID(), std::nullopt, arrived, 0);
    }
    // Even with a delay of 0 this goes through the scheduler instead of a direct call, so
    // isDespawn is asked again when it runs.
    theSchedule().after(0, this, [this] {
        if (!isDespawn) OnLoadOKInit(object());
    });
}
/// Also ends the effects of the actor's states, which are shown on the body: another actor may get it at once.
void VyActorBase::giveBodyBack() {  // C++ only
    // Ended even when there is no part, since the actor's own object can serve as the body and
    // carry states too.
    if (buffCtrl) buffCtrl->OnDestroy();
    buffCtrl = nullptr;
    // Without a part there is nothing to give back: trmBindData, mSMCtrl and curveCom belong to
    // the actor's own object and stay set.
    if (!part) return;
    part->Despawn();
    part = nullptr;
    mSMCtrl = nullptr;
    trmBindData = nullptr;
    curveCom = nullptr;
}
// Clears root as well as giving the body back. ReLoad calls giveBodyBack directly and leaves root
// to be replaced in OnLoadOKInit.
void VyActorBase::UnLoader() {
    HOT(UnLoader);
    root = nullptr;
    giveBodyBack();
}
// Swaps the body while the actor stays on the map. The old body goes back before the new part is
// made, and the part learns its load type and parent in Init before Loader uses it. Data, cell,
// display and listeners are not touched here.
void VyActorBase::ReLoad() {
    HOT(ReLoad);
    if (mVyActorBehaviorCtrl) {
        mVyActorBehaviorCtrl->Init(this);
        mVyActorBehaviorCtrl->Release();
    }
    giveBodyBack();
    part = VyActorAvatarPart::GetTempAvatarLoader();
    part->Init(loadType(), transform(), true);
    Loader();
}
// Takes in a body that has arrived. With a null g each lookup yields null or an empty list, and
// the remaining steps still run, so the code after this must accept missing components.
void VyActorBase::OnLoadOKInit(const Ref<SceneObject>& g) {
    HOT(OnLoadOKInit, g);
    root = g;
    isLoadOKInit = true;
    mVyActorBehaviorCtrl->Release();  // its parts may have looked for animators before this body was there
    curveCom = g ? g->get<VyActorAnimationCurveCom>() : nullptr;
    // Searched from the actor's object and not from g, so subscribers that sit outside the body
    // are found as well.
    mVyActorLayerSubscribeArray =
        g ? object()->getInChildren<VyActorLayerSubscribe>(true) : List<Ref<VyActorLayerSubscribe>>();
    // A body without a state controller gets one, whereas the other components are merely looked
    // up and may stay null.
    const auto states = g ? g->getOrAdd<VyActorBuffCtrl>() : nullptr;
    if (buffCtrl && buffCtrl != states) buffCtrl->OnDestroy();  // the states' effects were shown on a placeholder
    buffCtrl = states;
    mSMCtrl = g ? g->get<VyCharacterSMCtrlBase>() : nullptr;
    trmBindData = g ? g->get<VyActorTrmBindData>() : nullptr;
    LoadHUD();
    // The cast picks the overload that takes a map object type, as the bare name would be
    // ambiguous. Removing before adding keeps a single subscription when a second body arrives,
    // for example after ReLoad.
    const auto avatars = on<static_cast<void (VyActorBase::*)(emMapObjType)>(&VyActorBase::RefreshFeature)>(this);
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_AVATAR_UPDATE, avatars);
    Messenger::Instance()->AddEventListener(MessageEventType::STR_AVATAR_UPDATE, avatars);
    OnLoadOKInitCom();
}
// Starts the components that OnLoadOKInit has just collected. ResetAllComponent calls it again on
// the same body, so each step here has to bear being repeated.
void VyActorBase::OnLoadOKInitCom() {
    HOT(OnLoadOKInitCom);
    if (!data) return;
    for (const Ref<VyActorLayerSubscribe>& subscriber : mVyActorLayerSubscribeArray) subscriber->Init(data->tempID);
    if (buffCtrl) buffCtrl->Init(this);
    mVyActorBehaviorCtrl->InitCom(this);
    InitActorState();
    InitVisible();
    // Comes last, when the states are initialised and visibility is set. The true travels on to
    // RefreshBuff to mark a first refresh, while RefreshFeature without arguments passes false.
    RefreshFeature(data->feature, true);
}
void VyActorBase::InitActorState() {
    HOT(InitActorState);
    if (!data) return;
    // Nonzero health means alive, as in IsDie, and the idle behaviour starts at once.
    if (data->nowHP) {
        DoBehavior(emBehavior::emIdle, false, true, nullptr);
        return;
    }
    theSchedule().after(0.04, this, [this] {  // an actor that was dead when it came already lies there
        // Asked again after the delay: meanwhile the actor may have left or come back to life, and
        // then it must not lie down.
        if (isDespawn || !IsDie()) return;
        const auto args = BehaviorParams::GetMe();
        args->doDeadth = false;
        DoBehavior(emBehavior::emDeadth, false, true, args);
    });
}
// A dead actor takes no taps. An actor without data counts as dead too, so its colliders are
// switched off as well.
void VyActorBase::InitActorDispatcher() {
    HOT(InitActorDispatcher);
    SetDispatcherIsActive(!IsDie());
}
void VyActorBase::InitVisible() {
    HOT(InitVisible);
    setVisible(true);
}
// Takes the actor out of what others keep about it: the player's selection, the layers, the cell
// index, the attack mark and the mini map. It still reads data and the cell, so OnDespawn calls it
// before the data is released.
void VyActorBase::OnRemoveFromMap() {
    HOT(OnRemoveFromMap);
    const auto player = VyPlayerActor::Instance();
    if (isSelected && player) player->OnRefreshSelect(nullptr);
    OnSelected(false);
    if (actorBindData) {
        // This and the next call need the cell and layer base the actor still holds, so both come
        // before ReSet.
        Vy3DModelLayerMgr::RecoverLayer(actorBindData->grid.yIndex, actorBindData->sortLayerBase);
        VyActorCreaterManager::Instance()->SetActorGrid(actorBindData->grid, this, false);
        OnAttackedOrNot(false);
        actorBindData->ReSet();
        Messenger::Instance()->RemoveEventListener(
            MessageEventType::STR_AVATAR_UPDATE,
            on<static_cast<void (VyActorBase::*)(emMapObjType)>(&VyActorBase::RefreshFeature)>(this));
    }
    UpdateMinMap(emMinMapType::RemoveObject, actorType(), data);
    ClearEvent();
}
// Returns the actor to its pool. The order counts: OnRemoveFromMap needs data and cell, UnLoader
// then gives the body back, the data is released after that, and the pool gets the object at the
// very end.
void VyActorBase::OnDespawn(bool isDisposeData) {
    HOT(OnDespawn, isDisposeData);
    // Both conditions are needed: a despawn with isDisposeData false leaves the data in place, and
    // a second call can then still go through and release it.
    if (isDespawn && !data) return;  // it is back in its pool
    phase = 0;
    OnRemoveFromMap();
    if (mVyActorBehaviorCtrl) {
        mVyActorBehaviorCtrl->Init(this);
        mVyActorBehaviorCtrl->Release();
    }
    UnLoader();
    // From here on a late body is ignored, and a late display is handed back to its loader.
    isDespawn = true;
    isLoadOKInit = false;
    if (data && isDisposeData) {
        data->Release();
        setActorData(nullptr);
    }
    UnLoadHUD();
    // UnLoader has already dropped mSMCtrl if there was a part, so this and the Clear below reach
    // only a body that is the actor's own object.
    SetMaterialLightColor(false);
    listen(false);
    if (mSMCtrl) mSMCtrl->Clear();
    // Network players have a pool of their own; every other load type goes back to the
    // ActorMonsterBase pool.
    const auto pool = loadType() == EmMapLoadObjType::NetWorkPlayerBase ? EmMapLoadObjType::NetWorkPlayerBase
                                                                        : EmMapLoadObjType::ActorMonsterBase;
    VyPoolManagerNew::Instance()->Despawn(object(), pool, false);
}
bool VyActorBase::DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, inAnyCase, bCheck, args);
    if (mVyActorBehaviorCtrl) return mVyActorBehaviorCtrl->DoBehavior(behavior, bCheck, actorBindData, args);
    // The message says that there is no class to drive behaviours.
    logError("没有行为驱动类，请检查。");
    return false;
}
// Asks without acting. A behaviour that has no checker is allowed, and so is every behaviour while
// the controller is missing, although DoBehavior would answer false then.
bool VyActorBase::CheckBehavior(emBehavior behavior, const Ref<BehaviorParams>& args) {
    HOT(CheckBehavior, behavior, args);
    const auto checker = mVyActorBehaviorCtrl ? mVyActorBehaviorCtrl->GetBehaviorChecker(behavior, true) : nullptr;
    return !checker || checker->Checker(actorBindData, args);
}
bool VyActorBase::BehaviorStateChecker(emBehavior behavior) {
    HOT(BehaviorStateChecker, behavior);
    return true;
}
bool VyActorBase::IsState(emStateType state) const {
    HOT(IsState, state);
    return false;
}
void VyActorBase::DoTurnTo(EFaceDir face) { HOT(DoTurnTo, face); }
void VyActorBase::ProcessClickDispatcher() {
    HOT(ProcessClickDispatcher);
    // The event carries a default Vector3, so a listener can't learn a tapped position from it.
    if (actorDispathcer)
        actorDispathcer->DispatchEvent(VyEventDispatchType::EventInputPressDown, List<Value>{Vector3()});
}
// Passes the cast on to the struck manager under the caster's id, and does so only if the cast is
// marked as hurting. castInfo must not be null.
void VyActorBase::OnCastSkill(const Ref<VyEffectCastInfo>& castInfo, bool nPlaySkillEffect, bool isSplitDo) {
    HOT(OnCastSkill, castInfo, nPlaySkillEffect, isSplitDo);
    if (!castInfo->isNeedDoHurt) return;
    const auto row = SkillDataManager::Instance()->GetSkillBaseData(castInfo->skillID);
    VyActorStruckCtrlManager::Instance()->OnCastSkillDamageDelay(castInfo->casterID, row, isSplitDo ? 0 : -1);
}
void VyActorBase::SetEffectOnHit(bool isShakeDo, bool isPlayHitEffect) {
    HOT(SetEffectOnHit, isShakeDo, isPlayHitEffect);
}
// Records the server's cell and moves nothing. For the player even that has no effect, because
// SetGridServer leaves him out. The message and its location must both be there.
void VyActorBase::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    SetGridServer(move->location->ncurx, move->location->ncury);
}
void VyActorBase::BreakMoveRet(Vector3 target, EFaceDir face) {
    HOT(BreakMoveRet, target, face);
    WarpToPos(target, face, true);
}
void VyActorBase::OnAlive() {
    HOT(OnAlive);
    if (mSMCtrl) mSMCtrl->resetShadowAlpha();  // its death took the shadow away
    if (!trmBindData || !trmBindData->alive_Root) return;
    replay(*trmBindData->alive_Root.get());
}
void VyActorBase::OnActorDeadthDo() {
    HOT(OnActorDeadthDo);
    DoBehavior(emBehavior::emDeadth, true, true, nullptr);
    // The old cell is the current one, as a death is no move; the call is made to recalculate the
    // layer for a corpse.
    SortRenderLayer(actorBindData->grid, true, true);
    SetArrowOrNot(false);
    SetDispatcherIsActive(false);
    OnAttackedOrNot(false);
    const auto player = VyPlayerActor::Instance();
    // Forgotten only after OnAttackedOrNot(false), which sends its broadcast while lastTmepID
    // still names this actor. Clearing it earlier would swallow that message.
    if (player && data && player->lastTmepID == data->tempID) player->lastTmepID = 0;
    VyAutoBattleManager::Instance()->ActorMissDo(this);
    if (data) VyActorStruckCtrlManager::Instance()->OnDeath(data->tempID);
    if (mSMCtrl) mSMCtrl->setShadowAlpha(0);
    // With the setting on, the corpse and its display vanish. Otherwise setVisible sorts the actor
    // again and keeps its colliders off as long as IsDie holds.
    setVisible(!isSettingOn(PlayerGameSettingType::HidePlayerBody));
}
void VyActorBase::OnActorDataUpdate(SimpFeatureEventType type) {
    HOT(OnActorDataUpdate, type);
    const bool isHealth =
        type == SimpFeatureEventType::emActorHealthData || type == SimpFeatureEventType::emActorNeiGongData;
    // Lua hears of a health change only for the selected actor, while the display below is told
    // about each type of change.
    if (isHealth && isSelected)
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::SelectPlayerEventForLua, {}, 1);
    if (mHUDCtrl) mHUDCtrl->UpdateHUDInfo(type);
}
float VyActorBase::MoveSpeedRatio() const {
    HOT(MoveSpeedRatio);
    return 1;
}
bool VyActorBase::Visible() const {
    HOT(Visible);
    return m_bIsVisible;
}
bool VyActorBase::IsRangeIn() {
    HOT(IsRangeIn);
    return false;
}
void VyActorBase::ReFindShader() { HOT(ReFindShader); }
void VyActorBase::SetShadowOrNot(bool value) { HOT(SetShadowOrNot, value); }
bool VyActorBase::LoadHUDCheck() {
    HOT(LoadHUDCheck);
    return true;
}
// Asks for a display only while there is none, so an actor whose body is loaded again keeps the
// one it has.
void VyActorBase::LoadHUD() {
    HOT(LoadHUD);
    if (!data || mHUDCtrl || !LoadHUDCheck()) return;
    // Weak: an actor back in its pool gets no display. An id won't do: the player has another one on the next map.
    const auto arrived = [actor = Weak<VyActorBase>(this)](u32, u32, const Ref<VyHUDCtrlBase>& hud) {
        const auto self = actor.get();
        if (!hud) return;
        if (!self || self->isDespawn) return VyActorHUDLoader::HUDUnLoader(hud);
        // mHUDCtrl stays null until an answer comes, so two requests can be under way at once; the
        // later arrival replaces the earlier one.
        self->UnLoadHUD();
        self->mHUDCtrl = hud;
        hud->Init(self);
        // The actor may have been hidden while its display was loading.
        self->SetHUDVisible(self->Visible());
    };
    VyActorHUDLoader::HUDLoader(actorType(), VyMapManager::Instance()->CurMapID(), data->tempID, arrived);
}
void VyActorBase::UnLoadHUD() {
    HOT(UnLoadHUD);
    if (!mHUDCtrl) return;
    // The display is disposed of before the loader gets it back, and clearing the field makes a
    // second call harmless.
    mHUDCtrl->OnDispose();
    VyActorHUDLoader::HUDUnLoader(mHUDCtrl);
    mHUDCtrl = nullptr;
}
void VyActorBase::SetHUDVisible(bool visible) {
    HOT(SetHUDVisible, visible);
    if (mHUDCtrl) mHUDCtrl->SetVisible(visible);
}
void VyActorBase::SetHudHpVisible(bool visible) {
    HOT(SetHudHpVisible, visible);
    if (mHUDCtrl) mHUDCtrl->SetHpVisible(visible);
}
void VyActorBase::SetDispatcherIsActive(bool active) {
    HOT(SetDispatcherIsActive, active);
    // Taps are switched at the colliders and not at the dispatcher, so ProcessClickDispatcher
    // still sends its event when they are off.
    for (const Ref<BoxCollider>& shape : object()->getInChildren<BoxCollider>(true)) shape->setEnabled(active);
}
void VyActorBase::SetArrowOrNot(bool arrow) {
    HOT(SetArrowOrNot, arrow);
    isArrowState = arrow;
}
void VyActorBase::OnSelected(bool selected) {
    HOT(OnSelected, selected);
    isSelected = selected;
}
void VyActorBase::OnAttackedOrNot(bool attacked) {
    HOT(OnAttackedOrNot, attacked);
    if (!data) return;
    SetArrowOrNot(attacked);
    const auto player = VyPlayerActor::Instance();
    // Switching the mark on is announced for any actor with data, switching it off only for the
    // player's last target. If lastTmepID is 7, a call with false on actor 9 clears its arrow and
    // sends nothing.
    if (!attacked && (!player || player->lastTmepID != data->tempID)) return;
    const auto bus = Messenger::Instance();
    bus->BroadCastEventMsg(MessageEventType::STR_STRUCK_UPDATE, attacked, actorType(), data);
    // The Lua message carries the actor type as a plain int, unlike the one above.
    bus->BroadCastEventMsg(MessageEventType::STR_STRUCK_UPDATEForLua, attacked, static_cast<int>(actorType()), data);
}
void VyActorBase::UpdateMinMap(emMinMapType type, emMapObjType actType, const Ref<VyActorDataBase>& info) {
    HOT(UpdateMinMap, type, actType, info);
    if (info) Messenger::Instance()->BroadCastEventMsg(MessageEventType::MiniMapEventTypeForLua, type, actType, info);
}
void VyActorBase::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
}
// "0" stands for having no feature. Otherwise the creater for this actor type works out the
// number, so one must be registered for actorType().
std::string VyActorBase::GetFeatureID() {
    HOT(GetFeatureID);
    if (!data || !data->feature) return "0";
    const auto creater = VyActorCreaterManager::Instance()->GetActorCreater(actorType());
    return std::to_string(creater->GetFeatureID(data->feature));
}
std::string VyActorBase::GetClouthFeatureRoot() {
    HOT(GetClouthFeatureRoot);
    return {};
}
std::string VyActorBase::GetWeaponFeatureRoot() {
    HOT(GetWeaponFeatureRoot);
    return {};
}
std::string VyActorBase::GetDouliFeatureRoot() {
    HOT(GetDouliFeatureRoot);
    return {};
}
std::string VyActorBase::GetClouthFeatureRootDefault() {
    HOT(GetClouthFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetDouliFeatureRootDefault() {
    HOT(GetDouliFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetWeaponFeatureRootDefault() {
    HOT(GetWeaponFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetWingFeatureRootDefault() {
    HOT(GetWingFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetShadowFeatureRootDefault() {
    HOT(GetShadowFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetWingFeatureRoot() {
    HOT(GetWingFeatureRoot);
    return {};
}
std::string VyActorBase::GetShadowFeatureRoot() {
    HOT(GetShadowFeatureRoot);
    return {};
}
Ref<VyActorDataBase> VyActorBase::actorData() const {
    HOT(actorData);
    return data;
}
// Swaps the reference and nothing more: the old data isn't released and the looks aren't
// refreshed. OnDespawn therefore calls Release before it passes null here.
void VyActorBase::setActorData(const Ref<VyActorDataBase>& value) {
    HOT(setActorData, value);
    data = value;
}
Ref<VyActorBindData> VyActorBase::ActorBindData() const {
    HOT(ActorBindData);
    return actorBindData;
}
Ref<VyActorTrmBindData> VyActorBase::TrmBindData() const {
    HOT(TrmBindData);
    return trmBindData;
}
Ref<VyActorBuffCtrl> VyActorBase::BuffCtrl() const {
    HOT(BuffCtrl);
    return buffCtrl;
}
Ref<VyCharacterSMCtrlBase> VyActorBase::smCtrl() const {
    HOT(smCtrl);
    return mSMCtrl;
}
Ref<VyActorAnimationCurveCom> VyActorBase::CurveCom() const {
    HOT(CurveCom);
    return curveCom;
}
// No data counts as dead, so a caller that needs to tell a corpse from an empty actor has to check
// data as well.
bool VyActorBase::IsDie() const {
    HOT(IsDie);
    return !data || data->nowHP == 0;
}
bool VyActorBase::Is3DModel() const {
    HOT(Is3DModel);
    return trmBindData && trmBindData->body3d;
}
int VyActorBase::Phase() const {
    HOT(Phase);
    return phase;
}
void VyActorBase::Process() {
    HOT(Process);
    // Flips between the two values: 1 - 0 is 1 and 1 - 1 is 0. This holds only while phase starts
    // from 0 or 1, which the resets to 0 in OnDespawn and ClearPhase keep up.
    phase = 1 - phase;
}
void VyActorBase::ClearPhase() {
    HOT(ClearPhase);
    phase = 0;
}
