/*
 * Sends the player towards a quest's goal and carries on once they have arrived. AutoHandTask
 * remembers the quest and gives it to the navigation commands; Arrive gives it to the arrival
 * commands. One quest can wait in m_buffedQuestInfo until ExecuteBuffedTask runs, while
 * questCacheID and strAutoGotoMapInfo keep work across a map load for ExecuteOnArriveOfCache. The
 * Tap methods click an NPC, or note the click until it appears.
 */
#include "task_nav_hander.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/task_main.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/npc_actor_creater.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/names.hpp"

DESCRIBE(TaskNavHander) {
    OVERLOAD(ExecuteOnArrive, u32);
    OVERLOAD(ExecuteOnArrive, u32, int, int);
    READONLY(NavComHander, NavComHander);
    READONLY(ArriveComHander, ArriveComHander);
}

// ---- The commands ----

/// One of each class that derives from T: it enters itself.
template<class T> static void addCommands() {
    // T itself is left out, as only the classes below it are commands.
    for (const Class* c : Names::allClasses())
        if (c->isA(T::classInfo()) && c != &T::classInfo()) c->make();
}

Ref<NavCommandHander> TaskNavHander::NavComHander() {
    HOT(NavComHander);
    if (m_NavCommandHander) return m_NavCommandHander;
    // Stored before the commands are made. A command that enters itself through this method then
    // meets the early return above; otherwise the two would call each other without end.
    m_NavCommandHander = make<NavCommandHander>();
    addCommands<NavCommand>();
    return m_NavCommandHander;
}
Ref<ArriveCommandHander> TaskNavHander::ArriveComHander() {
    HOT(ArriveComHander);
    if (m_ArriveCommandHander) return m_ArriveCommandHander;
    m_ArriveCommandHander = make<ArriveCommandHander>();
    addCommands<ArriveCommand>();
    return m_ArriveCommandHander;
}

// ---- On the way ----

void TaskNavHander::AutoHandTask(const Quest& quest) {
    HOT(AutoHandTask, quest);
    m_stQuestInfo = quest;
    // A quest that is started directly takes the place of one that waits.
    m_buffedQuestInfo = nullptr;
    // A quest that isn't accepted yet gets a target kind of its own, so its own goal doesn't
    // decide which command runs. This overwrites the kind in the quest's event; Arrive changes it
    // again.
    if (quest->nState() == emTaskState::QUESTNO) quest->TargetEvent()->m_enTarget = TaskTargrType::QUESTNORECIVED;
    NavComHander()->Execute(quest);
}
void TaskNavHander::BuffAutoHandTask(const Quest& quest) {
    HOT(BuffAutoHandTask, quest);
    m_buffedQuestInfo = quest;
}
void TaskNavHander::ExecuteBuffedTask() {
    HOT(ExecuteBuffedTask);
    // The local copy keeps the quest alive, because AutoHandTask clears the member. The member is
    // cleared once more afterwards, so a quest that was buffered during the call is dropped as
    // well.
    if (const auto quest = m_buffedQuestInfo) AutoHandTask(quest);
    m_buffedQuestInfo = nullptr;
}
// Compares IDs and not references, so another record of the same quest counts too. The quest may
// be null only while none is buffered.
bool TaskNavHander::IsBuffedParallelQuest(const Quest& quest) const {
    HOT(IsBuffedParallelQuest, quest);
    return m_buffedQuestInfo && quest->TargetEvent()->m_enTarget == TaskTargrType::PARALLEL &&
           quest->id == m_buffedQuestInfo->id;
}
void TaskNavHander::ExecuteFirstTask() {
    HOT(ExecuteFirstTask);
    static constexpr u32 first = 1000;
    if (const auto quest = VyTaskMain::Instance()->Data()->FindTask(first)) AutoHandTask(quest);
}
bool TaskNavHander::AutoTaskChecker() const {
    HOT(AutoTaskChecker);
    // A running guide holds quests back just as the flag from TaskFuncDo::OnFuncDo does.
    return !VyTaskMain::Instance()->Func()->m_bStopAutoTask && !VyGuideManager::Instance()->isbGuiding();
}

// ---- There ----

void TaskNavHander::ExecuteOnArriveOfCache() {
    HOT(ExecuteOnArriveOfCache);
    // Both members are emptied before they are used, so each is acted on once, even if the call
    // leads back here or stores something new. The quest goes first, and the place may follow in
    // the same call.
    if (const u32 quest = std::exchange(questCacheID, 0)) ExecuteOnArrive(quest);
    const std::string place = std::exchange(strAutoGotoMapInfo, "");
    const auto parts = split(place, '+');
    // "3+40+25" means map 3, x 40 and y 25. A shorter text is dropped, and it has already been
    // removed from the member.
    if (parts.size() < 3) return;
    u32 map = 0;
    int x = 0, y = 0;
    parseText(parts[0], map);
    parseText(parts[1], x);
    parseText(parts[2], y);
    ExecuteOnArrive(map, x, y);
}
void TaskNavHander::ExecuteOnArrive(u32 questID) {
    HOT_OVERLOAD(ExecuteOnArrive, questID);
    if (const auto quest = VyTaskMain::Instance()->Data()->FindTask(questID)) Arrive(quest);
}
void TaskNavHander::Arrive(const Quest& quest) {  // C++ only
    const auto goal = quest->TargetEvent();
    // At the giver, a quest that isn't accepted goes on as a visit to an NPC. The kind that it had
    // before AutoHandTask isn't restored here.
    if (goal->m_enTarget == TaskTargrType::QUESTNORECIVED) goal->m_enTarget = TaskTargrType::NPCVISIT;
    ArriveComHander()->Execute(quest);
}
void TaskNavHander::ExecuteOnArrive(u32 mapId, int x, int y) {
    HOT_OVERLOAD(ExecuteOnArrive, mapId, x, y);
    // Tested first, so that a map without a row doesn't interrupt an automatic fight.
    if (!GameDBConfig::Instance()->GetChatTranslateData(mapId)) return;
    VyAutoBattleManager::Instance()->Clear(false, false);
    if (!VyMapManager::Instance()->CurMapInfo()) return;
    // Captures by value, as the timer below may call it after this method has returned.
    const auto walk = [=] {
        const auto there = [] {
            Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, false, nullptr);
        };
        VyAutoGotoManager::Instance()->Go(make<VyAutoParam>(mapId, GridIndex(x, y), 1, 0u, 0u, false), there, false);
    };
    const auto player = VyPlayerActor::Instance();
    if (!player || !player->IsLock()) return walk();
    // A locked player walks one interval later. The lock isn't tested again then, only whether the
    // player still exists. Without a player at the start, the walk is ordered at once.
    FrameEvent::Instance()->EngineTimer(GameConst::_Instance()->SEND_MOVERUNCMD_INTERVAL, [walk] {
        if (VyPlayerActor::Instance()) walk();
    });
}

bool TaskNavHander::TapNpc(u32 npcID) {  // C++ only
    const auto npc = VyActorCreaterManager::Instance()->GetNPCActorByBaseID(npcID);
    if (!npc || !npc->object()->isActive()) return false;
    npc->ProcessClickDispatcher();
    return true;
}
void TaskNavHander::TapNpcSoon(u32 npcID) {  // C++ only
    if (TapNpc(npcID)) return;
    const auto npcs = VyActorCreaterManager::Instance()->GetActorCreater(emMapObjType::CRET_NPC);
    // The NPC isn't in view yet, so its creator keeps the ID for a later click.
    if (const auto creator = npcs.as<VyNPCActorCreater>()) creator->RecordNpcClickBaseID(npcID);
}
void TaskNavHander::TapNpcOf(const Quest& quest) {  // C++ only
    TapNpcSoon(VyTaskMain::Instance()->AnalysisHander()->GetNpcIdCurMap(quest->TargetEvent()->npcList));
}

// ---- Over ----

void TaskNavHander::clearQuestInfo(const Ref<msg::stQuestFinish>& finished) {
    HOT(clearQuestInfo, finished);
    // Another quest's end, or another status of this one, changes nothing. A buffered quest stays
    // in either case.
    if (m_stQuestInfo && m_stQuestInfo->id == finished->id &&
        finished->queststatus == static_cast<u8>(emTaskState::QUESTFINISH))
        m_stQuestInfo = nullptr;
}
void TaskNavHander::Clear() {
    HOT(Clear);
    questCacheID = 0;
    // The command handlers are kept for the next quest.
    m_stQuestInfo = m_buffedQuestInfo = nullptr;
}
