// Whom automatic fighting takes on next.
#include "client/combat/auto_battle_base.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/main_city_data.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"

using enum emMapObjType;

Ref<VyMainCityData> VyAutoBattleBase::MainCityData() {
    HOT(MainCityData);
    return VyBaseData::GetData<VyMainCityData>();
}
bool VyAutoBattleBase::IsFullHpMonsterSetting() {
    HOT(IsFullHpMonsterSetting);
    return isSettingOn(PlayerGameSettingType::KillFullHPMonster);
}
bool VyAutoBattleBase::IsMonsterSelf(u32 dwTmpID) {
    HOT(IsMonsterSelf, dwTmpID);
    const auto owner = MainCityData()->GetStrBossOwnerName(dwTmpID);
    // All three must hold: somebody is entered as the owner, the name is the player's, and time is
    // left. An entry whose OwnerTime has reached 0 no longer counts.
    return owner && owner->OwnerPlayerName == UserInfo::Instance()->m_strName && owner->OwnerTime > 0;
}
u8 VyAutoBattleBase::ActorMonsterType(const Ref<VyActorBase>& value) {
    HOT(ActorMonsterType, value);
    if (!value || value->actorType() != CRET_MONSTER) return 0;
    const auto about = value->GetActorData<VyMonsterData>();
    // Boss is tested before elite, so a monster marked as both gets 3. One without VyMonsterData
    // still counts as an ordinary monster and gets 1.
    return about && about->isBoss ? 3 : about && about->isEssence ? 2 : 1;
}

bool VyAutoBattleBase::DoFindDropItem() {
    HOT(DoFindDropItem);
    // With no room in the bag the search ends here, before m_PickPos and dropCtrl are touched.
    if (!PackageController::Instance()->GetBagPackageSurplusCount()) return false;
    Ref<VyMapDropItemCtrl> drop;
    m_PickPos = VyDropItemCreaterManager::Instance()->GetDropItemPos(static_cast<int>(CRET_PLAYER), drop, true, true);
    dropCtrl = drop;
    return m_PickPos.has_value();
}

Ref<VyActorBase> VyAutoBattleBase::lastAttacked() {
    const auto player = VyPlayerActor::Instance();
    // A lastTmepID of 0 means that nobody was attacked, so it is never looked up.
    return player && player->lastTmepID ? VyActorCreaterManager::Instance()->GetActorBase(player->lastTmepID) : nullptr;
}
bool VyAutoBattleBase::isGivenUp(const Ref<VyActorBase>& value) const {  // C++ only
    return value && value->actorData() && givenUp_.contains(value->actorData()->tempID);
}
Ref<VyActorBase> VyAutoBattleBase::ActorFilter(const VyGridActorStore::Actors& actors) {
    HOT(ActorFilter, actors);
    // Without bSwitchNewActor this is null and holds nobody back. The kind isn't checked here but
    // in bestAround, which also needs the first target of any kind.
    const auto skipped = bSwitchNewActor ? lastAttacked() : nullptr;
    for (const auto& [id, candidate] : actors)
        if (isTarget(candidate, CRET_NONE) && candidate != skipped && !isGivenUp(candidate)) return candidate;
    return nullptr;
}

/// The nearest one of the wanted kind. Among monsters the first elite or boss counts more than the others, and one
/// without a scratch most, if the player wants that.
Ref<VyActorBase> VyAutoBattleBase::bestAround(Ref<VyActorBase>& first) {
    // Relies on the caller for a player: DoFindActor returns before this when there is none.
    const auto bind = VyPlayerActor::Instance()->ActorBindData();
    const auto actors = VyActorCreaterManager::Instance();
    const bool wantsUnhurt = actorType == CRET_MONSTER && IsFullHpMonsterSetting();
    Ref<VyActorBase> unhurt, normal;
    for (const GridIndex cell : VyCommonHander::GetAllTargetGridRange(bind->grid, bind->eFaceDir,
                                                                      GameConst::_Instance()->N_ATTACK_RANGE, true)) {
        // Each cell offers one candidate at most, the first that passes ActorFilter; others on the
        // same cell aren't weighed against it.
        const auto candidate = actors->CheckGrid(cell) ? ActorFilter(actors->GetGridAllActorDic(cell)) : nullptr;
        if (!candidate) continue;
        if (!first) first = candidate;
        // Any kind will do, so there is nothing to compare: the caller falls back on first if its
        // present target is no good.
        if (actorType == CRET_NONE) return nullptr;
        if (actorType != CRET_MONSTER) {
            if (candidate->actorType() == CRET_NETWORKPLAYER) return candidate;
            continue;
        }
        const auto data = candidate->actorData();
        if (wantsUnhurt && !unhurt && data->nowHP == data->maxHP) unhurt = candidate;
        const u8 rank = ActorMonsterType(candidate);
        if (rank == 1 && !normal) normal = candidate;
        // An elite or a boss ends the search, but an unhurt monster found before it wins. Take a
        // hurt ordinary one, an unhurt ordinary one and a hurt elite, in that order: with the
        // setting on the second is chosen, with it off the elite.
        if (rank > 1) return unhurt ? unhurt : candidate;
    }
    return unhurt ? unhurt : normal;
}
bool VyAutoBattleBase::DoFindActor() {
    HOT(DoFindActor);
    const auto player = VyPlayerActor::Instance();
    // A skill that works only on the player needs no target, so actor stays as it was.
    if (skillData && skillData->isOnlytoSelf) return true;
    if (!player) return false;
    const auto last = lastAttacked();
    // Staying with the last target comes before any search, so the run doesn't jump to a nearer
    // one in the middle of a fight.
    if (!bSwitchNewActor && isTarget(last, actorType)) {
        actor = last;
        return true;
    }
    Ref<VyActorBase> first;
    if (const auto best = bestAround(first)) actor = best;
    // From here the demands drop step by step: the wanted kind, then the last one attacked
    // whatever its kind, then the first one found around. Each step applies only if actor still
    // isn't good enough, so a target that was already set can survive.
    if (!isTarget(actor.get(), actorType) && isTarget(last, CRET_NONE)) actor = last;
    if (!isTarget(actor.get(), CRET_NONE)) actor = first;
    if (!isTarget(actor.get(), CRET_NONE)) {
        givenUp_.clear();  // nobody is left: perhaps they can be reached now
        if (!skillData || (skillData->nSkillID != SkillId::charm && skillData->nSkillID != SkillId::healing))
            return false;
        // Charm and healing can do without anybody else and are turned on the player; every other
        // skill has failed by now.
        actor = Ref<VyActorBase>(player);
    }
    LossAttackFlag();
    return true;
}
/// From now on the nearest target of any kind is good enough.
void VyAutoBattleBase::LossAttackFlag() {
    HOT(LossAttackFlag);
    actorType = CRET_NONE;
    const auto player = VyPlayerActor::Instance();
    if (!player || !actor || !actor->actorData() || actor->actorData()->tempID == player->lastTmepID) return;
    // Has to happen before the id is cleared, because lastAttacked finds the actor through
    // lastTmepID. If the new target is the old one, the return above leaves its mark alone.
    if (const auto last = lastAttacked()) last->OnAttackedOrNot(false);
    player->lastTmepID = 0;
}
