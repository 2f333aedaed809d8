/*
 * Holds at most one run of fighting in m_AutoBattle and drives it frame by frame. Switching on,
 * tapping on somebody or a new drop puts a fresh run in its place, and Clear drops it and tells
 * the listeners. On one frame in four, update lets the run either act or choose what to do next;
 * if an automatic run then finds nothing, the server is asked for monsters. The answer arrives in
 * AttackMonsterOnMoveToTarget, which walks there and starts a new run. The magic shield hangs on
 * its own timer, apart from all this.
 */
#include "auto_battle_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/runtime/task_auto_battle.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/scene/schedule.hpp"

// An overloaded name alone doesn't say which function is meant, so these entries carry the
// parameter types. Whoever changes one of those signatures has to change its entry too.
DESCRIBE(VyAutoBattleManager) {
    READONLY(IsAutoBattleState, IsAutoBattleState);
    OVERLOAD(SetAutoBattleState, bool, bool);
    OVERLOAD(SetAutoBattleState, emAutoBattleType);
    OVERLOAD(AttackMonsterOnMoveToTarget, u32, int, int);
    OVERLOAD(AttackMonsterOnMoveToTarget, u32, GridIndex);
}

// The state and the button are two separate events because they can differ: Clear(true, ...)
// reports fighting as off while the button stays on.
static void tellState(bool isOn) {
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTOSTATE_UPDATE, isOn);
}
static void tellButton(bool isOn) {
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTOUISTATE_UPDATE, isOn);
}
static void tellStart() {
    tellState(true);
    tellButton(true);
}
static void tellNavigationEnds() {
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, false, nullptr);
}

void VyAutoBattleManager::Init(bool bDeepLoadScene) {
    HOT(Init, bDeepLoadScene);
    m_PlayerSettingData = VyBaseData::GetData<VyPlayerSettingData>();
    skillData = VyBaseData::GetData<VySkillInfoData>();
    // Has to come before the rest: it takes off the two messenger listeners that are added again
    // below, so they aren't there twice, and on a deep load it resets playerIsReady, which the
    // check of the main city dialog may set again at once.
    ClearData(bDeepLoadScene);
    // The world's screen may be there before the stage is.
    if (VyUGUI::VyUGUIHelper::Instance()->IsDialogVisible("DialogMainCity")) OnPlayerIsReady();
    const auto events = Messenger::Instance();
    events->AddEventListener(MessageEventType::OnSceneAllReady, on<&VyAutoBattleManager::OnPlayerIsReady>(this));
    events->AddEventListener(MessageEventType::STR_DROPITEM_UPDATE, on<&VyAutoBattleManager::ForceToPick>(this));
    m_Timer->removeEventListener(on<&VyAutoBattleManager::AutoChecker>(this));  // still there after a plain map change
    m_Timer->addEventListener(on<&VyAutoBattleManager::AutoChecker>(this));
    m_Timer->Start();
}
// A plain map change ends the run but keeps playerIsReady, isColletState and the timer's listener.
// Only a deep load drops these, and then no shield is cast until OnPlayerIsReady has been called
// again.
void VyAutoBattleManager::ClearData(bool bDeepLoadScene) {
    HOT(ClearData, bDeepLoadScene);
    Clear(false, true);
    if (bDeepLoadScene) {
        playerIsReady = isColletState = false;
        m_Timer->removeEventListener(on<&VyAutoBattleManager::AutoChecker>(this));
    }
    const auto events = Messenger::Instance();
    events->RemoveEventListener(MessageEventType::OnSceneAllReady, on<&VyAutoBattleManager::OnPlayerIsReady>(this));
    events->RemoveEventListener(MessageEventType::STR_DROPITEM_UPDATE, on<&VyAutoBattleManager::ForceToPick>(this));
}

// ---- On and off ----

bool VyAutoBattleManager::IsAutoBattleState() const {
    HOT(IsAutoBattleState);
    return m_AutoBattle && m_AutoBattle->IsNormalAutoBattleMode;
}
Ref<VyAutoBattleBase> VyAutoBattleManager::GetAutoBattle() {
    HOT(GetAutoBattle);
    return GetAutoBattleInfo(VyTaskAutoBattle::OpenChecker() ? emAutoBattleType::emTask : emAutoBattleType::emNormal);
}
// emNone yields null, so a caller that passes on a type from elsewhere must check the result.
// GetAutoBattle asks only for the other two and needs no check.
Ref<VyAutoBattleBase> VyAutoBattleManager::GetAutoBattleInfo(emAutoBattleType type) {
    HOT(GetAutoBattleInfo, type);
    if (type == emAutoBattleType::emTask) return make<VyTaskAutoBattle>();
    if (type == emAutoBattleType::emNormal) return make<VyNormalAutoBattleBase>();
    return nullptr;
}
void VyAutoBattleManager::SetAutoBattleState(bool value, bool boShowXFX) {
    HOT_OVERLOAD(SetAutoBattleState, value, boShowXFX);
    if (!value) return Clear(false, boShowXFX);
    const auto player = VyPlayerActor::Instance();
    // Only a real switch from off to on drops the player's wish. When a run is merely begun anew,
    // as ForceToPick does, the wish survives.
    if (player && !IsAutoBattleState()) player->forgetWish();
    // Replaces a run that is already going, along with its target, its skill and the targets it
    // had given up.
    m_AutoBattle = GetAutoBattle();
    m_AutoBattle->actorType = emMapObjType::CRET_MONSTER;
    tellStart();
}
void VyAutoBattleManager::SetAutoBattleState(emAutoBattleType autoBattleType) {
    HOT_OVERLOAD(SetAutoBattleState, autoBattleType);
    m_AutoBattle = GetAutoBattleInfo(autoBattleType);
    if (!m_AutoBattle) return;
    m_AutoBattle->Init(0, false, false, nullptr, emMapObjType::CRET_MONSTER, false, false);
    tellStart();
    tellNavigationEnds();
}
// Dropping the run also ends isAutoNavState, so a drop that appears later can't start fighting
// again through ForceToPick. The end of navigation is told only when boShowXFX is false.
void VyAutoBattleManager::Clear(bool boShowUIState, bool boShowXFX) {
    HOT(Clear, boShowUIState, boShowXFX);
    m_AutoBattle = nullptr;
    isAutoNavState = false;
    tellButton(boShowUIState);
    tellState(false);
    if (!boShowXFX) tellNavigationEnds();
}
void VyAutoBattleManager::ClearAndDisposeTarget() {
    HOT(ClearAndDisposeTarget);
    Clear(false, false);
    const auto player = VyPlayerActor::Instance();
    if (!player) return;
    player->OnRefreshAttackActor(0);
    player->ClearMoveData(true, true);
}
void VyAutoBattleManager::SetAttackTarget(u32 skillID, const Ref<VyActorBase>& actor, emMapObjType actorType,
                                          bool bForceTarget, bool bSwitchNewActor) {
    HOT(SetAttackTarget, skillID, actor, actorType, bForceTarget, bSwitchNewActor);
    if (const auto player = VyPlayerActor::Instance()) player->forgetWish();
    // The old run is kept until its modes are copied. A tap during automatic fighting gives a run
    // that goes on afterwards; with no run before, IsNormalAutoBattleMode becomes false and the
    // new one is a mere chase. It has to be set in either case, since a new run starts out with
    // true.
    const auto before = m_AutoBattle;
    m_AutoBattle = make<VyNormalAutoBattleBase>();
    m_AutoBattle->IsNormalAutoBattleMode = before && before->IsNormalAutoBattleMode;
    m_AutoBattle->Init(skillID, true, bForceTarget, actor, actorType, bSwitchNewActor,
                       before && before->isKeepAttackState);
    tellNavigationEnds();
}

// ---- Each frame ----

bool VyAutoBattleManager::Checker() {
    HOT(Checker);
    // With m_NFrequentCheckTime at 3, calls that find counter at 0, 1 and 2 return false; the one
    // that finds 3 resets it and returns true, which makes one call in four.
    if (counter++ < m_NFrequentCheckTime) return false;
    counter = 0;
    return true;
}
void VyAutoBattleManager::update() {
    HOT(update);
    const auto player = VyPlayerActor::Instance();
    // Checker stands last because it counts: frames without a run or a player, or while the player
    // wantsSomething, don't move the counter on.
    if (!m_AutoBattle || !player || player->wantsSomething() || !Checker()) return;
    // The local reference keeps the run alive until Do returns, even if something in it replaces
    // or clears m_AutoBattle.
    if (const auto battle = m_AutoBattle; battle->Checker()) return battle->Do();
    ReadyToRun();
    if (lacksTarget()) askForMonsters("GuaJi_ZhaoGuai");
}
void VyAutoBattleManager::ReadyToRun() {
    HOT(ReadyToRun);
    if (const auto battle = m_AutoBattle) battle->ReadyToRun();
}
bool VyAutoBattleManager::lacksTarget() {
    const auto player = VyPlayerActor::Instance();
    // IsAutoBattleState comes first, as it also makes sure that m_AutoBattle isn't null for the
    // two checks behind it. It rules out a chase as well, so losing a tapped target never sends a
    // request.
    return IsAutoBattleState() && !m_AutoBattle->DropItemChecker(false) && !m_AutoBattle->ActorChecker(false) &&
           VyMapManager::Instance()->CurMapInfo() && player && player->IsState(emStateType::emIdle);
}

// ---- Where monsters are ----

/// Asks the server for monsters, but not again before a pause, which grows when no answer comes.
void VyAutoBattleManager::askForMonsters(const std::string& text) {
    // A request made during the pause is dropped, not queued; update simply asks again later if
    // there is still no target.
    if (!sendMsgFlag) return;
    ClientQuestCmdScript::Instance()->SendQuestClientData(text);
    sendMsgFlag = false;
    isAutoNavState = true;
    // Requests 1 to 10 are each followed by a pause of 0.2, from the 11th on it is 3.
    // AttackMonsterOnMoveToTarget sets the count back to 0, so after an answer the short pauses
    // return.
    theSchedule().after(++sendMsgNum <= 10 ? 0.2 : 3, this, [this] { sendMsgFlag = true; });
}
void VyAutoBattleManager::AttackMonsterOnMoveToTarget(u32 mapid, int gridX, int gridY) {
    HOT_OVERLOAD(AttackMonsterOnMoveToTarget, mapid, gridX, gridY);
    AttackMonsterOnMoveToTarget(mapid, GridIndex(gridX, gridY));
}
void VyAutoBattleManager::AttackMonsterOnMoveToTarget(u32 mapid, GridIndex grid) {
    HOT_OVERLOAD(AttackMonsterOnMoveToTarget, mapid, grid);
    sendMsgNum = 0;
    isAutoNavState = false;
    const auto player = VyPlayerActor::Instance();
    // Fighting may have been switched off while the request was under way; then the answer moves
    // nobody.
    if (!m_AutoBattle || !player) return;
    // On the same map the old walk has to stop first, and the new one begins in its callback. For
    // another map VyAutoGotoManager does the travelling, and fighting is switched on in the
    // callback given to it.
    if (mapid == VyMapManager::Instance()->CurMapID())
        return player->stopWalkingSilently([this, grid](bool) { walkTo(grid); });
    VyAutoGotoManager::Instance()->Go(
        make<VyAutoParam>(mapid, grid, 0, 0u, 0u), [this] { SetAutoBattleState(true, false); }, true);
}
/// Fights where the walk ends, unless the player has switched fighting off on the way.
void VyAutoBattleManager::walkTo(GridIndex grid) {
    const auto player = VyPlayerActor::Instance();
    if (!player || !m_AutoBattle) return;
    // Looks up the player and the run afresh on each call, since both may have gone since the walk
    // began. Fighting starts on the wanted cell, or earlier if somebody to attack is already
    // around.
    const auto look = [this, grid](bool) {
        const auto still = VyPlayerActor::Instance();
        if (still && m_AutoBattle && (still->ActorBindData()->grid == grid || IsValidTarget()))
            SetAutoBattleState(true, false);
    };
    // A walk that fails leads to a new request, which is subject to the same pause as the others.
    player->walk({.to = grid,
                  .stepped = look,
                  .failed = [this](MoveFailType) { askForMonsters("GuaJi_ZhaoGuai()"); },
                  .facesIt = true});
}

// ---- Who could be attacked ----

bool VyAutoBattleManager::IsHaveAttackTarget() {
    HOT(IsHaveAttackTarget);
    return m_AutoBattle && m_AutoBattle->ActorChecker(false);
}
// Knows nothing of the targets a run has given up or wants to skip; the run's own ActorFilter sees
// to that. A true from IsValidTarget therefore doesn't promise that the run will take that actor.
Ref<VyActorBase> VyAutoBattleManager::ActorFilter(const VyGridActorStore::Actors& actors) {
    HOT(ActorFilter, actors);
    for (const auto& [id, actor] : actors)
        if (actor->ActorFilter(emMapObjType::CRET_NONE, nullptr, false)) return actor;
    return nullptr;
}
bool VyAutoBattleManager::IsValidTarget() {
    HOT(IsValidTarget);
    const auto player = VyPlayerActor::Instance();
    if (!player) return false;
    const auto bind = player->ActorBindData();
    const auto actors = VyActorCreaterManager::Instance();
    for (const GridIndex cell : VyCommonHander::GetAllTargetGridRange(bind->grid, bind->eFaceDir,
                                                                      GameConst::_Instance()->N_ATTACK_RANGE, true))
        if (actors->CheckGrid(cell) && ActorFilter(actors->GetGridAllActorDic(cell))) return true;
    return false;
}

// ---- What happens in the world ----

void VyAutoBattleManager::OnActorDispatched(const Ref<VyActorBase>& actor) {
    HOT(OnActorDispatched, actor);
    if (!actor || !actor->actorData()) return;
    // Whoever isn't a network player gets a run of its own, with the target forced.
    if (actor->actorType() != emMapObjType::CRET_NETWORKPLAYER)
        return SetAttackTarget(0, actor, emMapObjType::CRET_NONE, true, false);
    const auto player = VyPlayerActor::Instance();
    if (!player) return;
    // A player who can't be attacked is only selected. One who can becomes the target of the
    // current run; without a run he is just marked as the one to attack, and none is started.
    if (!actor->ActorFilter(emMapObjType::CRET_NONE, nullptr, false)) return player->OnRefreshSelect(actor);
    if (m_AutoBattle) m_AutoBattle->SetTarget(actor);
    player->OnRefreshAttackActor(actor->actorData()->tempID);
}
void VyAutoBattleManager::ActorMissDo(const Ref<VyActorBase>& actor) {
    HOT(ActorMissDo, actor);
    // Only the target is taken away, the run stays and can look for another.
    if (m_AutoBattle && m_AutoBattle->actor.get() == actor) m_AutoBattle->SetTarget(nullptr);
}
void VyAutoBattleManager::SetColletState(bool value) {
    HOT(SetColletState, value);
    isColletState = value;
}
void VyAutoBattleManager::OnPlayerIsReady() {
    HOT(OnPlayerIsReady);
    playerIsReady = true;
}
void VyAutoBattleManager::ForceToPick() {
    HOT(ForceToPick);
    // Several drops at once would otherwise restart the run again and again. With drops at 0, 0.4
    // and 1.2, the run begins anew at 0 and 1.2, and the one at 0.4 falls under the lock.
    if ((!IsAutoBattleState() && !isAutoNavState) || isForcetoPickLock) return;
    isAutoNavState = false;
    SetAutoBattleState(true, false);  // a new run of fighting looks for drops first
    isForcetoPickLock = true;
    theSchedule().after(1, this, [this] { isForcetoPickLock = false; });
}
void VyAutoBattleManager::OnSkillReady(u32 skillID) { HOT(OnSkillReady, skillID); }

bool VyAutoBattleManager::needsShield() {
    const auto player = VyPlayerActor::Instance();
    const auto job = UserInfo::Instance()->job;
    if (!playerIsReady || !player || VySceneManager::Instance()->IsChanging() || player->IsDie() ||
        player->wantsSomething())
        return false;
    if (job != emJobType::WARRIOR_JOB && job != emJobType::MAGE_JOB) return false;
    const auto skills = VyBaseData::GetData<VySkillInfoData>();
    // The shield must be switched on in aiSkill, learnt, castable now and not already up. BuffCtrl
    // is tested for null before it is asked for the buff.
    return skills->aiSkill->IsOpen(SkillId::magicShield) && skills->IsStudyThisSkill(SkillId::magicShield) &&
           VySkillHelper::Instance()->Checker(SkillId::magicShield) && player->BuffCtrl() &&
           !player->BuffCtrl()->CheckBuff(FeatureType::STATE_Mofadun);
}
void VyAutoBattleManager::AutoChecker(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
    HOT(AutoChecker, sender, args);
    // Doesn't look at m_AutoBattle, so the shield is renewed with automatic fighting off, too.
    // needsShield has already made sure that there is a player.
    if (needsShield()) VyPlayerActor::Instance()->OnCastSkill(SkillId::magicShield, false, nullptr);
}
