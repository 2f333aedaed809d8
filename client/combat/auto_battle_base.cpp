/*
 * Runs automatic fighting in rounds: choose a skill and a target, check whether acting is
 * possible, then act. Init() settles the start, ReadyToRun() fills in what is missing, Checker()
 * tests it, and Do() picks up a drop, casts, or gives up a target out of reach. Some checks also
 * change state: they forget a drop whose cell can't be entered and a skill that can't be cast, so
 * the next round chooses anew. Do() uses the player untested and so needs a Checker() that has
 * passed.
 */
#include "auto_battle_base.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/player/main_city_data.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(VyAutoBattleBase) {
    READONLY(IsFullHpMonsterSetting, IsFullHpMonsterSetting);
    READONLY(MainCityData, MainCityData);
}
DESCRIBE(VyNormalAutoBattleBase) { READONLY(m_AutoBattleType, m_AutoBattleType); }

emAutoBattleType VyNormalAutoBattleBase::m_AutoBattleType() const {
    HOT(m_AutoBattleType);
    return emAutoBattleType::emNormal;
}

static Ref<SkillBaseData> rowOf(u32 skill) {
    const auto rows = SkillDataManager::Instance();
    return rows->GetSkillBaseData(skill);
}
static u32 nextSkill(const Ref<VyActorBase>& actor) {
    const auto helper = VySkillHelper::Instance();
    return helper->GetDefaultSkillIntel(actor);
}

void VyAutoBattleBase::SetTarget(const Ref<VyActorBase>& value) {
    HOT(SetTarget, value);
    actor = value;
}
void VyAutoBattleBase::Init(u32 skillID, bool isLocked, bool bForceTarget, const Ref<VyActorBase>& target,
                            emMapObjType type, bool isAnother, bool keepsAttacking) {
    HOT(Init, skillID, isLocked, bForceTarget, target, type, isAnother, keepsAttacking);
    skillData = skillID ? rowOf(skillID) : nullptr;
    isSkillChosen_ = skillID != 0;
    actorType = type;
    actor = target;
    bLockTarget = isLocked;
    isKeepAttackState = keepsAttacking;
    bSwitchNewActor = isAnother;

    // Asking for a certain type starts a search even if the given target is fit. A dead target is
    // kept only when it is forced.
    const bool isUnfit = actorType != emMapObjType::CRET_NONE || !target || !target->object()->isActiveInScene() ||
                         (target->IsDie() && !bForceTarget);
    if (!bLockTarget) {
        if (!ActorChecker(false)) DoFindActor();
    } else if (isUnfit && !DoFindActor() && !skillID) {
        // The filter for targets depends on the skill, so with no skill given the search is
        // repeated with a default one.
        skillID = nextSkill(actor.get());
        skillData = rowOf(skillID);
        DoFindActor();
    }
    if (!skillID) skillID = nextSkill(actor.get());
    skillData = rowOf(skillID);
    // Healing doesn't keep the target found so far unless it is forced; the search runs again now
    // that the healing row is set.
    if (skillID == SkillId::healing && !bForceTarget) {
        actor = nullptr;
        DoFindActor();
    }
    const auto player = VyPlayerActor::Instance();
    if (player && NeedTargetOrNot() && actor && actor->actorData())
        player->OnRefreshAttackActor(actor->actorData()->tempID);
}

// ---- Whether it can be done ----

bool VyAutoBattleBase::NeedTargetOrNot() {
    HOT(NeedTargetOrNot);
    return skillData && skillData->nAttackRange > 0;
}
bool VyAutoBattleBase::IsKeepUse() {
    HOT(IsKeepUse);
    return !skillData || (!skillData->istoSelf && !skillData->isOnlytoSelf);
}
bool VyAutoBattleBase::isTarget(const Ref<VyActorBase>& value, emMapObjType type) {
    return value && value->ActorFilter(type, skillData, IsNormalAutoBattleMode);
}
bool VyAutoBattleBase::ActorChecker(bool boForceBehavior) {
    HOT(ActorChecker, boForceBehavior);
    const auto player = VyPlayerActor::Instance();
    // When forced, the player must also be able to attack, or be moving.
    if (boForceBehavior && !(player && (player->BehaviorStateChecker(emBehavior::emAttack) || player->IsMoveState())))
        return false;
    // A skill without range passes with no target at all.
    return (skillData && skillData->nAttackRange <= 0) || isTarget(actor.get(), actorType);
}
bool VyAutoBattleBase::DropItemChecker(bool boForceBehavior) {
    HOT(DropItemChecker, boForceBehavior);
    // A spot that can't be entered any more is forgotten here, so asking may change the answer to
    // later questions.
    if (m_PickPos && !VyCommonHander::GridMoveChecker(VyGameMapMgr::Instance()->Pos2Grid(*m_PickPos))) {
        m_PickPos.reset();
        return false;
    }
    const auto player = VyPlayerActor::Instance();
    return m_PickPos && IsNormalAutoBattleMode &&
           (!boForceBehavior || (player && player->IsState(emStateType::emIdle)));
}
bool VyAutoBattleBase::AttackBoutChecker() {
    HOT(AttackBoutChecker);
    return VySkillHelper::Instance()->CheckeCDByAttackSpeed();
}
bool VyAutoBattleBase::SkillChecker() {
    HOT(SkillChecker);
    // Clearing the row makes chooseSkill() pick another one, even in place of a skill the player
    // chose.
    if (skillData && !VySkillHelper::Instance()->Checker(skillData->nSkillID)) skillData = nullptr;
    return static_cast<bool>(skillData);
}
bool VyAutoBattleBase::Checker() {
    HOT(Checker);
    if (!VyPlayerActor::Instance() || VySceneManager::Instance()->IsChanging()) return false;
    // The order matters: while attack speed still holds the blow back, SkillChecker() isn't
    // reached and can't drop the chosen skill. Picking up doesn't wait for that cooldown.
    return DropItemChecker(true) || (AttackBoutChecker() && SkillChecker() && ActorChecker(true) &&
                                     !VyAutoBattleManager::Instance()->isColletState);
}

// ---- Doing it ----

/// A skill that the player chose while the last blow still took its time comes first, unless it can't be cast.
void VyAutoBattleBase::chooseSkill() {
    if (!isSkillChosen_ || !skillData) skillData = rowOf(nextSkill(actor.get()));
}
void VyAutoBattleBase::ReadyToRun() {
    HOT(ReadyToRun);
    chooseSkill();
    const bool isGathering = VyAutoBattleManager::Instance()->isColletState;
    if (!IsNormalAutoBattleMode) {
        if (skillData && skillData->nSkillID == SkillId::charm) bLockTarget = false;
        if (!bLockTarget && !isGathering && !DoFindDropItem() && !ActorChecker(false)) DoFindActor();
        return;
    }
    // Otherwise time spent gathering or without a target would count against the next one.
    if (isGathering || !isTarget(actor.get(), actorType)) withTarget_.renew();  // nobody is pursued meanwhile
    // Drops are looked for before a new target, but a target that is still fit comes before a new
    // drop.
    if (DropItemChecker(false) || ActorChecker(false) || isGathering || DoFindDropItem()) return;
    DoFindActor();
    // The default skill depends on the target, which may have just changed; a skill the player
    // chose stays.
    chooseSkill();
}
void VyAutoBattleBase::Do() {
    HOT(Do);
    const auto player = VyPlayerActor::Instance();
    const auto manager = VyAutoBattleManager::Instance();
    if (DropItemChecker(false)) {
        pickUp();
    } else if (IsNormalAutoBattleMode && isOutOfReach()) {
        player->OnRefreshAttackActor(0);  // else this target would be chosen again
        givenUp_.insert(actor->actorData()->tempID);
        actor = nullptr;
    } else if (skillData && !NeedTargetOrNot()) {
        // The choice is used up with this cast, so the next round takes a default skill again.
        isSkillChosen_ = false;
        player->OnCastSkill(skillData->nSkillID, false, player);
    } else if (ActorChecker(true) && !manager->isColletState) {
        isSkillChosen_ = false;
        // As a tap on it: the player walks up and casts.
        actor->actorDispathcer->DispatchEvent(VyEventDispatchType::EventInputPressDown, List<Value>{skillData});
    }
    // In this mode a skill that can be aimed at others turns into lasting attack, while one meant
    // for the player itself ends the fight after one cast.
    if (!IsNormalAutoBattleMode && !isKeepAttackState) {
        if (IsKeepUse()) isKeepAttackState = true;
        else manager->Clear(false, false);
    }
    if (player->IsMoveETCUpdate()) manager->Clear(false, false);
}

bool VyAutoBattleBase::Patience::isOver(const Ref<Object>& now) {
    static constexpr double seconds = 10;
    // Another object starts the time anew: chasing one from second 5 is over at 15, but a change
    // at 12 moves that to 22.
    if (wanted.get() != now) since = theClock().time();
    wanted = now;
    return theClock().time() - since >= seconds;
}
/// Whether the target couldn't be reached for some seconds, say because others stand in the way.
bool VyAutoBattleBase::isOutOfReach() {
    const auto player = VyPlayerActor::Instance();
    const bool isNear = !NeedTargetOrNot() || !actor ||
                        VyCommonHander::CalcGridDistance(player->ActorBindData()->grid, actor->ActorBindData()->grid) <=
                            skillData->nAttackRange;
    // Once a target is near, those given up before may be tried again.
    if (isNear && actor) givenUp_.clear();
    // Leaves the clock running. With a range of 1 and a distance of 3 the answer stays false until
    // the ten seconds are over.
    if (!isNear && !withTarget_.isOver(actor.get())) return false;
    withTarget_.renew();
    return !isNear;
}
void VyAutoBattleBase::forgetDrop() {
    m_PickPos.reset();
    dropCtrl = nullptr;
}
void VyAutoBattleBase::pickUp() {
    // It may be gone: somebody was faster, or it lay there for too long.
    if (!dropCtrl || dropCtrl->TryDropIt()) return forgetDrop();
    if (withDrop_.isOver(dropCtrl.get())) {  // whoever is in the way must be fought first
        // Must come before forgetDrop(), which lets go of the drop.
        dropCtrl->leaveForNow();
        withDrop_.renew();
        return forgetDrop();
    }
    const auto player = VyPlayerActor::Instance();
    const GridIndex there = VyGameMapMgr::Instance()->Pos2Grid(*m_PickPos);
    // The player stands there already. Another walk would keep it from standing still, which picking up waits for.
    if (there == player->ActorBindData()->grid) return;
    const auto forget = [self = Weak<VyAutoBattleBase>(this)](const auto&...) {
        if (self) self->forgetDrop();
    };
    // Both ends of the walk forget the drop, so the next round is free to look for another. The
    // walk may outlast this object, hence the weak reference.
    player->walk({.to = *m_PickPos, .ended = forget, .failed = forget});
}
