// The player's own character: its life, and how it fights.
#include "player_actor.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "engine/core/clock.hpp"

// Runs the player's own character through its life, its casts and its choice of targets, and lists
// the members that are open to scripts. Init gathers the components and InitCom connects them to
// input and skill events; OnRemoveFromMap undoes those connections and OnDespawn clears what is
// left. A cast asked for by skill ID passes the checks here and goes to the cast manager, while
// OnPlaySkill turns the skill component's event into an attack behavior. The attacked and the
// selected actor are remembered by ID and looked up again when needed, as they may have left the
// map.
DESCRIBE(VyPlayerActor) {
    OVERLOAD(OnCastSkill, const Ref<VyEffectCastInfo>&, bool, bool);
    OVERLOAD(OnCastSkill, u32, bool, const Ref<VyActorBase>&);
    OVERLOAD(RefreshFeature, const Ref<msg::stCretFeature>&, bool);
    OVERLOAD(WarpToPos, GridIndex, EFaceDir, bool);
    OVERLOAD(WarpToPos, Vector3, EFaceDir, bool);
    READONLY(Instance, Instance);
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
    OVERLOAD(MoveToTarget, GridIndex, int, const OnStep&, bool, const OnFailed&, bool, bool, bool);
    OVERLOAD(MoveToTarget, Vector3, int, const OnStep&, const OnFailed&, bool, bool, bool);
    PROPERTY(M_TheLastGridMoveCache, M_TheLastGridMoveCache, setM_TheLastGridMoveCache);
    READONLY(IsLock, IsLock);
    READONLY(IsMoveState, IsMoveState);
    READONLY(IsMoveETCUpdate, IsMoveETCUpdate);
    READONLY(BIsDeadState, BIsDeadState);
}

static void later(double seconds, const Ref<VyPlayerActor>& player, auto&& act) {
    theSchedule().after(seconds, player, std::forward<decltype(act)>(act));
}

// The static link is weak and doesn't keep the character alive. The result is empty before Init
// and after OnRemoveFromMap, so callers have to test it.
Ref<VyPlayerActor> VyPlayerActor::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
emMapObjType VyPlayerActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PLAYER;
}
EmMapLoadObjType VyPlayerActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
Ref<VyPlayerActorData> VyPlayerActor::getActorDataForLua() const {
    HOT(getActorDataForLua);
    return GetActorData<VyPlayerActorData>();
}
void VyPlayerActor::UpdateGoldData() {
    HOT(UpdateGoldData);
    if (const auto own = getActorDataForLua())
        own->RefGoldData(VyBaseData::GetData<VySimpFeatureData>()->playerBaseInfo);
}

// ---- Its life ----

void VyPlayerActor::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    // Components that the object already has are taken over, so a second Init on the same object
    // doesn't add another set.
    mVyActorStateManager = GetOrAddCom<VyActorStateManager>();
    mVyActorGridMoveCtrl = GetOrAddCom<VyActorGridMoveCtrl>();
    mVyPlayerActorGridMoveCtrl = GetOrAddCom<VyPlayerActorGridMoveCtrl>();
    skillCom = GetOrAddCom<VySkillCompnent>();
    mVyActorSkillCastManager = GetOrAddCom<VyActorSkillCastManager>();
    trmBindData = object()->get<VyActorTrmBindData>();
    const auto indicators = object()->getInChildren<VyActorCastSkillIndicate>(true);
    // The first indicator found is the one used. Without any, this stays null, and the aiming
    // methods test for that.
    skillIndicate = indicators.empty() ? nullptr : indicators[0];
    // Set before the base class runs its Init, so that whatever this sets off can already find the
    // character through Instance().
    instance_ = this;
    VyActorBase::Init(actorData);
}
void VyPlayerActor::InitCom() {
    HOT(InitCom);
    mVyActorStateManager->Init(this);
    mVyActorGridMoveCtrl->Init(this);
    mVyPlayerActorGridMoveCtrl->Init(this, actorBindData);
    skillCom->Init(this);
    // Has its counterpart in OnRemoveFromMap, as has steer(true) below. A listener added here must
    // be taken off there, or it would still be called after the character has left.
    skillCom->RegistEvent(on<&VyPlayerActor::OnPlaySkill>(this));
    mVyActorSkillCastManager->Init(this);
    steer(true);
    VyCameraCtrl::Instance()->Init(transform());
    VyActorBase::InitCom();
}
/// The space key only shows a blow into the air: the server isn't asked.
void VyPlayerActor::hearKey(InputEvent& event) {
    // Only the first press counts: the repeats of a held key are dropped, so holding space gives
    // one blow.
    if (event.kind != InputKind::KeyDown || event.repeated || event.key != Key::Space) return;
    const auto args = BehaviorParams::GetMe();
    args->actionID = 1000;
    args->skillDir = 0;
    // The first true passes over BehaviorStateChecker, so the blow is tried whatever the state.
    // The arguments are given back with Dispose only after the call has used them.
    DoBehavior(emBehavior::emAttack, true, false, args);
    args->Dispose();
}
void VyPlayerActor::steer(bool begins) {
    if (begins) theInput().unused.addOnce(on<&VyPlayerActor::hearKey>(this));
    else theInput().unused.remove(on<&VyPlayerActor::hearKey>(this));
    const auto tools = VyUGUITools::Instance();
    // The key listener has been switched by now, so the space key works even when there is no
    // joystick to listen to.
    if (!tools) return;
    if (!begins) return tools->RemoveJoystickListener();
    tools->AddJoystickMoveListener(on<&VyPlayerActor::OnMoveStart>(this), on<&VyPlayerActor::OnMoveUpdate>(this),
                                   on<&VyPlayerActor::OnMoveStop>(this));
}
void VyPlayerActor::OnLoadOKInit(const Ref<SceneObject>& g) {
    HOT(OnLoadOKInit, g);
    VyActorBase::OnLoadOKInit(g);
    ghostShadow = g ? g->get<VyPlayerGhostShadow>() : nullptr;
}
/// A tap never means oneself.
void VyPlayerActor::InitActorDispatcher() {
    HOT(InitActorDispatcher);
    SetDispatcherIsActive(false);
}
void VyPlayerActor::InitVisible() {
    HOT(InitVisible);
    VyActorBase::InitVisible();
    SetHUDVisible(true);
}
void VyPlayerActor::ResetAllComponent() {
    HOT(ResetAllComponent);
    // A wish from before the reset would otherwise be tried again on the character's new state.
    forgetWish();
    mVyActorBehaviorCtrl->Init(this);
    bIsDeadState = false;
    // The locker is counted. This gives back one lock, as OnActorDeadthDo takes one; locks held
    // for other reasons stay.
    SetMoveLocker(false);
    // Forced, so that no leftover buff or state can refuse the return to idle.
    DoBehavior(emBehavior::emIdle, true, true, nullptr);
    if (const auto tools = VyUGUITools::Instance()) tools->EnableJoyStickSelf(true);
    // The character goes back to its last known cell, if there is one, before the camera is set up
    // below. The camera then jumps to the final place instead of the old one.
    if (const auto cell = actorBindData->mTheLastGrid) WarpToPos(*cell, actorBindData->eFaceDir, true);
    VyCameraCtrl::Instance()->Init(transform());
    VyCameraCtrl::Instance()->WarpPos();
    VyActorBase::ResetAllComponent();
}
void VyPlayerActor::OnRemoveFromMap() {
    HOT(OnRemoveFromMap);
    mVyActorGridMoveCtrl->FinishAll();
    VyActorBase::OnRemoveFromMap();
    mVyPlayerActorGridMoveCtrl->ClearMoveData(true, true);  // the character's next life hears nothing of this walk
    bIsMoveUpdate = boETCLocker = isWaitCollide = posLocker = false;
    forgetWish();
    steer(false);
    skillCom->UnRegistEvent(on<&VyPlayerActor::OnPlaySkill>(this));
    ClearFollowTarget();
    // Cleared last, so that whatever the calls above set off can still reach the character through
    // Instance().
    instance_ = nullptr;
}
void VyPlayerActor::OnDespawn(bool isDisposeData) {
    HOT(OnDespawn, isDisposeData);
    VyActorBase::OnDespawn(isDisposeData);
    // With both IDs at 0, the next selection or attack finds no earlier actor to unmark. An ID
    // kept from the last life could belong to somebody else by then.
    lastTmepID = lastSelectTempID = 0;
    bIsDeadState = hasRisen = false;
    if (mVyActorStateManager) mVyActorStateManager->UnLoadSprite();
}
void VyPlayerActor::ClearData() {
    HOT(ClearData);
    forgetWish();
    forgetGoal();
    VyAutoBattleManager::Instance()->Clear(false, false);
}

void VyPlayerActor::OnActorDeadthDo() {
    HOT(OnActorDeadthDo);
    mVyActorGridMoveCtrl->FinishAll();  // the dead aren't moved any more
    VyActorBase::OnActorDeadthDo();
    bIsDeadState = true;
    hasRisen = false;
    // Takes one count of the lock, which ResetAllComponent gives back. The walk is interrupted as
    // well, because the lock alone doesn't end a walk that has begun.
    SetMoveLocker(true);
    interruptWalk();
    SetHudHpVisible(false);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_SCNENE_SHADS, true);
    VySoundPlayerManager::Instance()->PlaySound(UserInfo::Instance()->sex == emSexType::Male ? 20012 : 20016);
    VyAutoBattleManager::Instance()->SetAutoBattleState(false, false);
    DispatchEvent(VyEventDispatchType::ActorDeath, {});
}
bool VyPlayerActor::BIsDeadState() const {
    HOT(BIsDeadState);
    return bIsDeadState;
}
// Brings back the health display only. bIsDeadState and the move lock taken at death are undone in
// ResetAllComponent.
void VyPlayerActor::OnAlive() {
    HOT(OnAlive);
    VyActorBase::OnAlive();
    SetHudHpVisible(true);
}

// ---- What it may do ----

bool VyPlayerActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    // Neither the type nor the kind of battle matters here: only a skill marked istoSelf may mean
    // the player, and without skill data the answer is no.
    return skillData && skillData->istoSelf;
}
bool VyPlayerActor::BehaviorStateChecker(emBehavior behavior) {
    HOT(BehaviorStateChecker, behavior);
    // Comes first because it overrules all the rest: under either buff only idling and dying are
    // possible, even if the state manager would allow more.
    if (buffCtrl &&
        (buffCtrl->CheckBuff(FeatureType::STATE_Petrifaction) || buffCtrl->CheckBuff(FeatureType::STATE_YUANSHEN1)))
        return behavior == emBehavior::emIdle || behavior == emBehavior::emDeadth;
    if (behavior == emBehavior::emMove && mVyActorGridMoveCtrl->bIsMoveLockState) return false;  // is being pushed
    // During a blow, the next one is judged by progress alone and the state manager isn't asked.
    // With m_AttackPreCheck at 80 the limit is 80 * 0.01 = 0.8, so a new blow is let in from
    // Progress() 0.8 on, before the old one has ended.
    if (behavior == emBehavior::emAttack && IsState(emStateType::emAttack))
        return mVyActorStateManager->Progress() >= static_cast<float>(GameConst::_Instance()->m_AttackPreCheck) * 0.01f;
    return !mVyActorStateManager || mVyActorStateManager->BehaviorCheck(behavior);
}
bool VyPlayerActor::DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, inAnyCase, bCheck, args);
    // inAnyCase skips only the state check; the behavior controller can still refuse. bCheck isn't
    // looked at here but handed on to that controller.
    return (inAnyCase || BehaviorStateChecker(behavior)) &&
           mVyActorBehaviorCtrl->DoBehavior(behavior, bCheck, actorBindData, args);
}
bool VyPlayerActor::IsState(emStateType state) const {
    HOT(IsState, state);
    return mVyActorStateManager && mVyActorStateManager->IsState(state);
}

// ---- Casting ----

void VyPlayerActor::OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                                const Ref<VyEffectCastInfo>& castInfo) {
    HOT(OnPlaySkill, sender, eventType, castInfo);
    // An action ID of 0 means there is nothing to show, so neither the facing nor the steering
    // lock is touched.
    if (eventType != VyEventDispatchType::EVENT_PLAY_SKILL || !castInfo->nActionID) return;
    // A cast without a direction takes the present facing, and a cast with one turns the
    // character. Afterwards castInfo and the bind data agree, and the attack arguments below can
    // rely on a real direction.
    if (castInfo->skillDir == EFaceDir::None) castInfo->skillDir = actorBindData->eFaceDir;
    actorBindData->eFaceDir = castInfo->skillDir;
    // Steering makes no steps for 0.2 seconds. This stands before the return for the charge, so a
    // charge turns the character and holds back steering, too, but starts no attack behavior here.
    boETCLocker = true;
    later(0.2, this, [this] { boETCLocker = false; });
    constexpr u32 always = 1019;
    if (castInfo->skillID == SkillId::charge) return;
    const auto args = BehaviorParams::GetMe();
    args->actionID = castInfo->nActionID;
    args->skillDir = static_cast<int>(castInfo->skillDir);
    DoBehavior(emBehavior::emAttack, castInfo->skillID == always, false, args);
    args->Dispose();
}
void VyPlayerActor::OnCastSkill(const Ref<VyEffectCastInfo>& castInfo, bool nPlaySkillEffect, bool isSplitDo) {
    HOT_OVERLOAD(OnCastSkill, castInfo, nPlaySkillEffect, isSplitDo);
    VyActorBase::OnCastSkill(castInfo, nPlaySkillEffect, isSplitDo);
    // Without the effect the skill component is left out, but the message below still goes to its
    // listeners.
    if (nPlaySkillEffect) skillCom->CastSkill(castInfo);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_SKILL_CAST, castInfo->skillID);
}
void VyPlayerActor::CastSkillEffect(const Ref<VyEffectCastInfo>& castInfo) {
    HOT(CastSkillEffect, castInfo);
    skillCom->CastSkill(castInfo);
}
bool VyPlayerActor::CustomSkillChecker(u32 skillID) const {
    // Lists the skills that may be cast although the state refuses an attack, for instance in the
    // middle of another blow. OnCastSkill asks this only after BehaviorStateChecker has said no.
    HOT(CustomSkillChecker, skillID);
    constexpr u32 anyTime[] = {SkillId::thrust, SkillId::flame, 1004, 1005, 1019, SkillId::magicShield, 3005};
    return std::ranges::find(anyTime, skillID) != std::end(anyTime);
}
void VyPlayerActor::OnCastSkill(u32 skillID, bool isMoveSkill, const Ref<VyActorBase>& actor) {
    HOT_OVERLOAD(OnCastSkill, skillID, isMoveSkill, actor);
    constexpr u32 unchecked = 3005;
    // Skill 3005 passes over the helper's check. As it is also in CustomSkillChecker's list,
    // neither test holds it back when it isn't cast as a move skill.
    if (skillID != unchecked && !VySkillHelper::Instance()->Checker(skillID)) return;
    if (!isMoveSkill) {
        if (BehaviorStateChecker(emBehavior::emAttack) || CustomSkillChecker(skillID))
            mVyActorSkillCastManager->OnCastSkill(skillID, actor);
        return;
    }
    SetMoveLocker(true);
    // Each lock gets its own release. As the locker is counted, a second cast within the interval
    // keeps the player locked until its own release has come, too. The release is scheduled before
    // the charge is tested, so a refused charge leaves no lock behind.
    later(GameConst::_Instance()->SEND_MOVERUNCMD_INTERVAL, this, [this] { SetMoveLocker(false); });
    if (skillID == SkillId::charge && !BehaviorStateChecker(emBehavior::emDash)) return;
    VyAutoGotoManager::Instance()->clearUnlessDialog();
    // The automatic way and the walk have to end before the cast goes out, as the skill is seen
    // while the last step is still ending.
    interruptWalk();
    // A move skill without a given target falls back on the actor attacked last. The other skills
    // above pass on what they were given, even if it is nobody.
    mVyActorSkillCastManager->OnCastSkill(skillID,
                                          actor ? actor : VyActorCreaterManager::Instance()->GetActorBase(lastTmepID));
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, false, nullptr);
}

// ---- Whom it means ----

void VyPlayerActor::OnRefreshSelect(const Ref<VyActorBase>& actor) {
    HOT(OnRefreshSelect, actor);
    const auto about = actor ? actor->actorData() : nullptr;
    const u32 id = about ? about->tempID : 0;
    // Clearing the selection always counts as a change. Going from 7 to 9 unmarks 7, marks 9 and
    // sends the message; choosing 9 again only repeats OnSelected(true), without a message.
    const bool isChanged = !id || id != lastSelectTempID;
    const auto before =
        lastSelectTempID && isChanged ? VyActorCreaterManager::Instance()->GetActorBase(lastSelectTempID) : nullptr;
    if (before) before->OnSelected(false);
    lastSelectTempID = id;
    if (actor) actor->OnSelected(true);
    if (isChanged) Messenger::Instance()->BroadCastEventMsg(MessageEventType::SelectPlayerEventForLua, actor);
}
void VyPlayerActor::OnRefreshAttackActor(u32 tempID) {
    HOT(OnRefreshAttackActor, tempID);
    const auto actors = VyActorCreaterManager::Instance();
    // The old target is unmarked only when the ID really changes, so repeated blows at one actor
    // don't switch its mark off and on.
    const auto before = tempID != lastTmepID ? actors->GetActorBase(lastTmepID) : nullptr;
    if (before) before->OnAttackedOrNot(false);
    // With ID 0, or an actor that isn't there, nobody is marked and the selection stays as it was.
    // The ID is still stored below.
    if (const auto actor = tempID ? actors->GetActorBase(tempID) : nullptr) {
        actor->OnAttackedOrNot(true);
        OnRefreshSelect(actor);
    }
    lastTmepID = tempID;
}
void VyPlayerActor::OnSelected(bool selected) {
    HOT(OnSelected, selected);
    if (mHUDCtrl) mHUDCtrl->OnSelected(selected);
    VyActorBase::OnSelected(selected);
}

// ---- Aiming ----

void VyPlayerActor::ShowSkillIndicate(int nRange) {
    HOT(ShowSkillIndicate, nRange);
    // Only this method reports a missing indicator. The others do nothing or return a default
    // GridIndex, which callers must be ready for.
    if (!skillIndicate) return logError("无法获取到 VyActorCastSkillIndicate 组件。");
    skillIndicate->ShowIndicate(nRange);
}
void VyPlayerActor::HiddenSkillIndicate() {
    HOT(HiddenSkillIndicate);
    if (skillIndicate) skillIndicate->HiddenIndicate();
}
GridIndex VyPlayerActor::ShowMagicHuoQiang(float fAppendRatio, int nBound_X, int nBound_Y) {
    HOT(ShowMagicHuoQiang, fAppendRatio, nBound_X, nBound_Y);
    return skillIndicate ? skillIndicate->ShowMagicHuoQiang(fAppendRatio, nBound_X, nBound_Y) : GridIndex();
}
GridIndex VyPlayerActor::UpdateMagicHuoQiangGrid(Vector2 vPos) {
    HOT(UpdateMagicHuoQiangGrid, vPos);
    return skillIndicate ? skillIndicate->UpdateMagicHuoQiangGrid(vPos) : GridIndex();
}
void VyPlayerActor::HiddenMagicHuoQiang() {
    HOT(HiddenMagicHuoQiang);
    if (skillIndicate) skillIndicate->HiddenMagicHuoQiang();
}
