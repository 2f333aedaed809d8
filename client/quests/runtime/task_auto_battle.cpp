/*
 * Picks the target of automatic fighting from the quest being followed. GetQuestInfo is asked anew
 * by both OpenChecker and DoFindActor, so a change of quest counts from the next call, and the
 * search falls back on the base class when the quest yields no usable monster.
 */
#include "task_auto_battle.hpp"
#include "client/quests/task_main.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"

DESCRIBE(VyTaskAutoBattle) { READONLY(m_AutoBattleType, m_AutoBattleType); }

emAutoBattleType VyTaskAutoBattle::m_AutoBattleType() const {
    HOT(m_AutoBattleType);
    return emAutoBattleType::emTask;
}
Ref<msg::stQuestInfo> VyTaskAutoBattle::GetQuestInfo() {
    HOT_STATIC(GetQuestInfo);
    const auto quests = VyTaskMain::Instance();
    const auto followed = quests->NavMain()->m_stQuestInfo;
    return followed ? followed : quests->Data()->GetTask(emTaskType::SYSTEM);
}
bool VyTaskAutoBattle::OpenChecker() {
    HOT_STATIC(OpenChecker);
    const auto quest = GetQuestInfo();
    return quest && quest->TargetEvent()->m_enTarget == TaskTargrType::KILLMONSTER;
}
bool VyTaskAutoBattle::DoFindActor() {
    HOT(DoFindActor);
    const auto suits = [this] { return actor && actor->ActorFilter(emMapObjType::CRET_NONE, nullptr, false); };
    const auto quest = GetQuestInfo();
    if (const u32 monster = quest ? quest->nTaskTargetID() : 0) {
        // An actor that still passes the filter is kept, so the target doesn't change with every
        // search.
        if (suits()) return true;
        actor = VyActorCreaterManager::Instance()->GetActorBaseAndFilter(emMapObjType::CRET_MONSTER, monster);
        if (isGivenUp(actor.get())) actor = nullptr;  // the nearest one instead
    }
    return suits() || VyAutoBattleBase::DoFindActor();
}
