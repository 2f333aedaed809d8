/*
 * Turns a press on an actor into what suits it: a visit for an NPC, gathering for a monster entry
 * of the gatherable type, an attack if a skill came with the press. Each of these acts at once
 * when the player is near enough, and otherwise starts a walk whose callbacks continue the work.
 * Time passes in between, so the callbacks hold the actor or this dispatcher weakly or by number
 * and check again before they act. An attack keeps its state in skillData and in the two cells of
 * the last approach.
 */
#include "click_actor_dispatcher.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_const.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/presentation/displays/cai_ji_hud_ctrl.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/world/actors/kinds/npc_base_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/input/input_manager.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE(VyClickActorDispatcher) { PROPERTY(IsActiveDispatcher, IsActiveDispatcher, SetDispatcherIsActive); }

void VyClickActorDispatcher::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    actor = value;
}
void VyClickActorDispatcher::SetDispatcherIsActive(bool active) {
    HOT(SetDispatcherIsActive, active);
    isActiveDispatcher = active;
}
bool VyClickActorDispatcher::IsActiveDispatcher() const {
    HOT(IsActiveDispatcher);
    return isActiveDispatcher;
}
Ref<VyActorBase> VyClickActorDispatcher::GetActor() const {
    HOT(GetActor);
    return actor.get();
}
// The event for scripts goes out even when there is no player to take the selection.
void VyClickActorDispatcher::OnSelected() {
    HOT(OnSelected);
    const auto player = VyPlayerActor::Instance();
    if (player) player->OnRefreshSelect(GetActor());
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::ClickActorEventForLua, GetActor());
}
// Without an actor the kind is CRET_NONE, so the answer is false.
bool VyClickActorDispatcher::IsMonsterType() const {
    HOT(IsMonsterType);
    const auto kind = actor ? actor->actorType() : emMapObjType::CRET_NONE;
    return kind == emMapObjType::CRET_MONSTER || kind == emMapObjType::CRET_NETWORKPLAYER ||
           kind == emMapObjType::CRET_PET;
}
bool VyClickActorDispatcher::IsStaticActor() const {
    HOT(IsStaticActor);
    static constexpr int gatherable = 99;
    const auto data = actor ? actor->GetActorData<VyMonsterData>() : nullptr;
    return data && data->monsterInfo && data->monsterInfo->type == gatherable;
}
void VyClickActorDispatcher::DoTurnTo() {
    HOT(DoTurnTo);
    const auto player = VyPlayerActor::Instance();
    if (!player || !actor) return;
    // Points from the actor to the player; the other way round the actor would turn its back.
    const Vector3 way = player->transform()->position() - actor->transform()->position();
    actor->DoTurnTo(VyCommonHander::DirToEFace(way.xy()));
}

void VyClickActorDispatcher::OnPressDownEvent(const Args& args) {
    HOT(OnPressDownEvent, args);
    VyClickDispatcherBase::OnPressDownEvent(args);
    const auto player = VyPlayerActor::Instance();
    if (!player || !actor) return;
    // A tap brings a place here, not an object, so it yields no skill.
    const auto skill = args && args->size() > 0 ? Ref((*args)[0].object()).as<SkillBaseData>() : nullptr;
    const u32 id = actor->actorData()->tempID;  // the actor may be gone when the walk has begun
    // The actor's kind goes before the skill: an NPC is visited and a gatherable thing gathered
    // even if a skill was passed. For others the assignment also clears the skill of an earlier
    // press, so a plain tap on a monster starts no attack and just marks it as the player's target
    // below.
    if (actor->actorType() == emMapObjType::CRET_NPC) visit();
    else if (IsStaticActor()) gather();
    else if ((skillData = skill)) attack();
    player->OnRefreshAttackActor(id);
}

static bool isPlayerWithin(int cells, GridIndex of) {
    const auto player = VyPlayerActor::Instance();
    return player && player->isWithin(cells, of);
}

// ---- Gathering ----

void VyClickActorDispatcher::gather() {
    static constexpr int reach = 2;
    const GridIndex there = actor->ActorBindData()->grid;
    // Runs at the steps of the walk and after a silent stop, and does something only once that has
    // ended. By then the thing may be gone or the player may have halted elsewhere, so both are
    // looked up anew, by number and by cell.
    const auto begin = [id = actor->actorData()->tempID, there](bool hasEnded) {
        const auto battle = VyAutoBattleManager::Instance();
        const bool isThere = VyActorCreaterManager::Instance()->GetActorBase(id) != nullptr;
        if (!hasEnded || !isThere || !isPlayerWithin(reach, there) || battle->isColletState) return;
        // Set before the bar is loaded, so that another press in the meantime doesn't spawn a
        // second one. If no bar comes, the callback takes the state back; otherwise gathering
        // would stay blocked.
        battle->SetColletState(true);
        VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorHUD, "autoColletTemplate", true, false,
                                            LoadOptions::LowPriority,
                                            [id](const Ref<SceneObject>& bar, const List<Value>&) {
                                                if (bar) bar->getOrAdd<VyCaiJiHUDCtrl>()->gather(id);
                                                else VyAutoBattleManager::Instance()->SetColletState(false);
                                            });
    };
    const auto player = VyPlayerActor::Instance();
    // What is gathered gets pressed again and again on the way there: with a new walk each time the player would never
    // arrive. A player who still gathers something else leaves that first.
    if (player->isWithin(reach, there) && !VyAutoBattleManager::Instance()->isColletState)
        return player->stopWalkingSilently(begin);
    const auto stop = [](MoveFailType) {
        if (const auto still = VyPlayerActor::Instance()) still->stopWalking();
    };
    player->walk({.to = there, .within = reach, .stepped = begin, .failed = stop});
}

// ---- Attacking ----

void VyClickActorDispatcher::attack() {
    // In range, the cast follows at once. A player who is the target has nowhere to walk and goes
    // straight to what follows a walk.
    const auto player = VyPlayerActor::Instance();
    if (SkillCastChecker()) return breakAndCast();
    if (GetActor() == Ref<VyActorBase>(player)) return OnAStarCallBack(true);
    approach(actor->ActorBindData()->gridServer, on<&VyClickActorDispatcher::OnTrackTargetMissing>(this));
}
/// The actor may leave while the player walks up to it; another one that has its body by then isn't meant.
void VyClickActorDispatcher::approach(GridIndex goal, const Callback<void(MoveFailType)>& onFailed) {
    // If this dispatcher is gone during the walk, nobody is left to decide about the cast, so a
    // player who is still moving is stopped.
    const auto onStep = [self = Weak<VyClickActorDispatcher>(this)](bool hasEnded) {
        if (const auto still = self.get()) return still->OnAStarCallBack(hasEnded);
        const auto player = VyPlayerActor::Instance();
        if (player && player->IsMoveState()) player->stopWalkingSilently();
    };
    const auto player = VyPlayerActor::Instance();
    // Both cells are needed when the walk has ended: the start tells whether the player got
    // anywhere, the goal whether the walk was completed.
    approachedFrom_ = player->ActorBindData()->grid;
    approachedTo_ = goal;
    player->walk({.to = goal, .within = GetCurSkillAttackRange(), .stepped = onStep, .failed = onFailed});
}
void VyClickActorDispatcher::breakAndCast() {
    // The skill's number and a weak target are taken now, since skillData can change and the actor
    // can leave before the player has come to a stop. Without the target nothing is cast.
    const u32 skill = skillData->nSkillID;
    VyPlayerActor::Instance()->stopWalking([skill, aim = Weak<VyActorBase>(GetActor())](bool) {
        const auto player = VyPlayerActor::Instance();
        if (const auto target = aim.get(); player && target) player->OnCastSkill(skill, false, target);
    });
}
bool VyClickActorDispatcher::SkillCastChecker() {
    HOT(SkillCastChecker);
    const auto player = VyPlayerActor::Instance();
    if (!skillData || !player || !actor) return false;
    const int range = GetCurSkillAttackRange();
    // A range of 0 or less means that distance doesn't matter. Otherwise both cells are the
    // gridServer ones, not the grid that walks are measured by.
    return range <= 0 || VyCommonHander::IsInRange(actor->ActorBindData()->gridServer,
                                                   player->ActorBindData()->gridServer, range, skillData->nForceDir);
}
int VyClickActorDispatcher::GetCurSkillAttackRange() {
    HOT(GetCurSkillAttackRange);
    if (!skillData) return 0;
    // The common attack may strike with another magic, whose range then counts: if its own range
    // is 1 and that of HitMagicId() is 6, the result is 6. Without such a magic, or without data
    // for it, the skill's own range stays.
    const u32 with = skillData->nSkillID == SkillId::commonAttack ? VySkillHelper::Instance()->HitMagicId() : 0;
    const auto other = with ? SkillDataManager::Instance()->GetSkillBaseData(with) : nullptr;
    return (other ? other : skillData)->nAttackRange;
}
// Decides at each step whether to give up, cast or go on. The order matters: a target that has
// left or no longer passes the filter ends the walk before range is looked at, and a cast can
// interrupt a walk that hasn't ended. Only an ended walk gets to the checks after that.
void VyClickActorDispatcher::OnAStarCallBack(bool b) {
    HOT(OnAStarCallBack, b);
    const auto player = VyPlayerActor::Instance();
    if (!player) return;
    if (!actor || actor->isDespawn || !actor->ActorFilter(emMapObjType::CRET_NONE, skillData, false))
        return OnTrackTargetMissing(MoveFailType::emNone);
    if (SkillCastChecker()) return breakAndCast();
    if (!b) return;
    if (approachedFrom_ == player->ActorBindData()->grid) return OnTrackTargetMissing(MoveFailType::emNone);  // no way
    // A player who was stopped on the way doesn't set out again.
    if (!player->isWithin(GetCurSkillAttackRange(), approachedTo_)) return;
    // The player has reached the goal but the actor has moved on, so a new walk starts shortly.
    // With a range of 2 on a straight line: the player walks from cell 0 towards 10 and ends at 8,
    // the actor is at 14 by now; 8 is within 2 of 10, so the next goal is 14.
    FrameEvent::Instance()->EngineTimer(0.02f, [self = Weak<VyClickActorDispatcher>(this)] {
        const auto still = self.get();
        if (!still || !VyPlayerActor::Instance() || !still->actor || still->actor->isDespawn) return;
        still->approach(still->actor->ActorBindData()->grid, {});
    });
}
// The reason makes no difference here: whatever ended the approach, the player stands still.
void VyClickActorDispatcher::OnTrackTargetMissing(MoveFailType moveFailType) {
    HOT(OnTrackTargetMissing, moveFailType);
    if (const auto player = VyPlayerActor::Instance()) player->stopWalking();
}

// ---- Talking ----

void VyClickActorDispatcher::visit() {
    const int range = GameConst::_Instance()->N_VISITNPCRANGEIN;
    const auto player = VyPlayerActor::Instance();
    const GridIndex there = actor->ActorBindData()->grid;
    // Talking is allowed one cell farther away than the walk aims for. With a range of 3, the walk
    // heads for 3 cells and a player at 4 talks without walking.
    if (player->isWithin(range + 1, there)) return OnVisitNPC();
    // Measured against the cell the NPC had when pressed. A walk that ended too far from it leads
    // to no talk.
    const auto talk = [self = Weak<VyClickActorDispatcher>(this), range, there] {
        if (self && isPlayerWithin(range + 1, there)) self->OnVisitNPC();
    };
    const VyPlayerActor::Walk way{
        .to = there, .within = range, .ended = talk, .failed = on<&VyClickActorDispatcher::OnVisitFail>(this)};
    if (VyInputManager::Instance()->beganOn(*this)) player->wantToWalk(way);
    else player->walk(way);  // nobody tapped: a quest leads there
}
// The actor's own talk comes first, then the message to the server.
void VyClickActorDispatcher::OnVisitNPC() {
    HOT(OnVisitNPC);
    ProcessNPCTalk();
    VisitNPC();
}
void VyClickActorDispatcher::ProcessNPCTalk() {
    HOT(ProcessNPCTalk);
    // The cast gives nothing for an actor of another class, or for none, and the talk is left out.
    if (const auto npc = GetActor().as<VyNPCBaseActor>()) npc->ProcessNPCTalk();
}
void VyClickActorDispatcher::VisitNPC() {
    HOT(VisitNPC);
    if (!actor) return;
    ClientQuestCmdGlobal::stToNpcVisit(actor->actorData()->tempID, actor->actorData()->actorGrid);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, false, nullptr);
}
void VyClickActorDispatcher::OnVisitFail(MoveFailType moveFailType) {
    HOT(OnVisitFail, moveFailType);
    // Only a player whose movement is locked tries again; other failures end the visit.
    if (moveFailType != MoveFailType::emMoveLockCanNot) return;
    // The press is repeated through the timer, not from within the failing walk. Its arguments are
    // empty, which is enough for a visit: an NPC is recognised by its kind, and the place is read
    // from the actor again.
    FrameEvent::Instance()->EngineTimer(0, [self = Weak<VyClickActorDispatcher>(this)] {
        if (const auto still = self.get()) still->OnPressDownEvent({});
    });
}
