/*
 * Brings the player to a quest's target, or starts what is to be done there. The Execute() methods
 * weigh the quest's state and type against the current map, then hand over to the auto state,
 * request a map transfer, go to an NPC or ask the server by script. Several of them also switch
 * auto battle, so the order of their early returns decides whether fighting starts or stops.
 * Classes without an Execute() of their own share their parent's route and differ in
 * CommandType().
 */
#include "navigate_commands.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(KillMonsterNavigate) {}
DESCRIBE(ItemUseNavigate) {}
DESCRIBE(CaiJiNavigate) {}
DESCRIBE(NpcVisitNavigate) {}
DESCRIBE(RecycleNavigate) {}
DESCRIBE(MiningNavigate) {}
DESCRIBE(ParallelNavigate) {}
DESCRIBE(ReviceNavigate) {}

static Ref<VyAutoBattleManager> battle() { return VyAutoBattleManager::Instance(); }
static u32 here() { return VyMapManager::Instance()->CurMapID(); }
static Ref<VydailyTaskData> daily() { return VyBaseData::GetData<VydailyTaskData>(); }
static void flyTo(u32 map, GridIndex cell, u32 quest) {
    UGUICommFunc::MapTransfer(map, cell.xIndex, cell.yIndex, quest, false, true);
}

// ---- Monsters, things to use and to gather ----

void KillMonsterNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    const auto goal = quest->TargetEvent();
    // 0 stands for a target without a map; toMine() and toRing() don't fly then.
    const u32 map = goal->mapidList.empty() ? 0 : goal->mapidList[0];
    const auto constants = GameConst::_Instance();
    if (quest->id == constants->m_wakuangQuestID) return toMine(quest, map);
    if (quest->questType() == emTaskType::RUNRING) return toRing(quest, map);
    // The boss quest is left alone while it is being done; in its other states it is led like any
    // hunt.
    const bool isBoss = quest->id == static_cast<u32>(constants->m_JYBossTaskID);
    if (!isBoss || quest->nState() != emTaskState::QUESTDOING) SetState(quest, 0);
}
void KillMonsterNavigate::toMine(const Quest& quest, u32 map) {
    using enum emTaskState;
    static constexpr u32 ore = 101;
    const auto state = quest->nState();
    // These states go to the auto state before the map is looked at, so they work without one too.
    if (state == QUESTNO || state == QUESTDEFAULT || state == QUESTCOMPLETED) return SetState(quest, 0);
    if ((state != QUESTNEW && state != QUESTDOING) || !map) return;
    if (here() == map) {
        // Already there: the arrival command of the same target type takes over.
        VyTaskMain::Instance()->NavMain()->ArriveComHander()->Execute(quest);
    } else {
        // The number before the first plus is the ore count that makes the trip needless: with
        // "20+5", 20 pieces in the bag are enough. If the text is empty or can't be read, isFull
        // stays false and the flight goes ahead.
        const auto enough = textParts(10238, '+');
        u32 wanted = 0;
        const bool isFull = !enough.empty() && parseText(enough[0], wanted) &&
                            PackageController::Instance()->GetItemCountHash(ore) >= wanted;
        // Returns before the last line, so auto battle isn't touched when no trip is made.
        if (isFull || daily()->isQuickWakuang == 1) return;
        flyTo(map, quest->TargetEvent()->grid, quest->id);
    }
    battle()->SetAutoBattleState(emAutoBattleType::emTask);
}
void KillMonsterNavigate::toRing(const Quest& quest, u32 map) {
    // The order matters: being on the map comes first, then quick mode, which goes to the ring's
    // NPC and needs no map, and last the flight, which does.
    if (here() == map) return SetState(quest, 0);
    if (daily()->isQuickChumo) return static_cast<void>(VyTaskMain::Instance()->NavMain()->TapNpc(ringNpc));
    if (!map) return;
    flyTo(map, quest->TargetEvent()->grid, quest->id);
    FrameEvent::Instance()->EngineTimer(1, [quest] {  // the first request may have been refused
        const auto goal = quest->TargetEvent();
        // The lambda holds its own reference to the quest, which may have ended meanwhile.
        // Comparing the objects also stops the retry if the store now has another object under the
        // same ID, and the list is tested again before its first entry is read.
        if (VyTaskMain::Instance()->Data()->FindTask(quest->id) != quest || goal->mapidList.empty()) return;
        // Flies again if the player still isn't on the target's map and quick mode hasn't been
        // switched on since; a current map of 0 prevents it.
        if (here() && here() != goal->mapidList[0] && !daily()->isQuickChumo)
            flyTo(goal->mapidList[0], goal->grid, quest->id);
    });
}
TaskTargrType KillMonsterNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::KILLMONSTER;
}
TaskTargrType ItemUseNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::ITEMUSE;
}
TaskTargrType CaiJiNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::CAIJI;
}

// ---- NPCs ----

/// Some quests of visits are fulfilled by fighting where the player is.
static bool isFoughtHere(const msg::stQuestInfo& quest) {
    const u32 map = here();
    // Quest 783 counts in every state but QUESTCOMPLETED, on four maps. Quest 727 needs QUESTDOING
    // and map 5011, so on map 1008 it is an ordinary visit.
    if (quest.id == 783)
        return quest.nState() != emTaskState::QUESTCOMPLETED &&
               (map == 1008 || map == 1081 || map == 1082 || map == 1083);
    return quest.id == 727 && quest.nState() == emTaskState::QUESTDOING && map == 5011;
}
void NpcVisitNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    // Must come before the NPC lookup: this way needs no NPC, and the end of the method would
    // switch auto battle off again.
    if (isFoughtHere(*quest)) return battle()->SetAutoBattleState(true, false);
    const u32 id = VyTaskMain::Instance()->AnalysisHander()->GetNpcIdCurMap(quest->TargetEvent()->npcList);
    const auto npc = GameDBConfig::Instance()->GetNpcInfo(id);
    // Without a row for the NPC there is no place to go, and auto battle stays as it was.
    if (!npc) return;
    // On the NPC's own map the auto state takes over with ratio 1; from another map the transfer
    // uses the visiting position in the NPC's row.
    if (npc->mapID == here()) SetState(quest->id, id, 1);
    else
        UGUICommFunc::MapTransferNPC(npc->mapID, npc->visitPosX, npc->visitPosY, static_cast<int>(npc->id), false,
                                     false, false);
    battle()->SetAutoBattleState(false, false);
}
TaskTargrType NpcVisitNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::NPCVISIT;
}
TaskTargrType RecycleNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::RECYCLE;
}

// ---- The mine, maps of the player's own ----

static void sceneReady(const Callback<void()>& listener) {
    // Removed before the callback runs, so a listener which that callback registers isn't taken
    // away with this one. The callback is copied first, so it may replace OnSceneLoadOK while it
    // runs; an empty one is skipped.
    Messenger::Instance()->RemoveEventListener(MessageEventType::OnSceneAllReady, listener);
    if (const auto then = VyTaskMain::Instance()->NavMain()->OnSceneLoadOK) then();
}

void MiningNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    using enum emTaskState;
    const auto state = quest->nState();
    const auto goal = quest->TargetEvent();
    // The first three states go to the mine's NPC, while a new or running quest flies to the first
    // map in its list. Unlike toMine(), the flight passes 0 as the quest and checks neither the
    // bag nor the current map.
    if (state == QUESTNO || state == QUESTDEFAULT || state == QUESTCOMPLETED)
        VyAutoGotoManager::Instance()->GotoVisitNPC(minesNpc, 1, 0, {}, {});
    else if ((state == QUESTNEW || state == QUESTDOING) && !goal->mapidList.empty())
        flyTo(goal->mapidList[0], goal->grid, 0);
}
TaskTargrType MiningNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::MINING;
}
void MiningNavigate::NavigateToNearMine(u32 mapid, const Quest& quest) { HOT(NavigateToNearMine, mapid, quest); }
void MiningNavigate::OnSceneNextAllReady() {
    HOT(OnSceneNextAllReady);
    sceneReady(on<&MiningNavigate::OnSceneNextAllReady>(this));
}

void ParallelNavigate::Execute(const Quest& quest) {
    HOT(Execute, quest);
    if (quest->nState() == emTaskState::QUESTCOMPLETED) return;
    const std::string maps = LoadGameConstMsg::Instance()->GetGameConstText(210008);
    // The plus signs around both texts make whole numbers match: with maps "12+345", map 34 isn't
    // found, since "+34+" doesn't occur in "+12+345+".
    if (("+" + maps + "+").find("+" + std::to_string(here()) + "+") != std::string::npos)
        return battle()->SetAutoBattleState(true, false);
    // The target's map isn't read here: the request names just the quest, for example
    // "quest_fb_jinru(12)", and the same ID is noted in NavMain.
    ClientQuestCmdScript::Instance()->SendQuestClientData("quest_fb_jinru(" + std::to_string(quest->id) + ")");
    VyTaskMain::Instance()->NavMain()->questCacheID = quest->id;
}
TaskTargrType ParallelNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::PARALLEL;
}
void ParallelNavigate::NavgiteToTarget(u32 npcid) { HOT(NavgiteToTarget, npcid); }
void ParallelNavigate::OnSceneNextAllReady() {
    HOT(OnSceneNextAllReady);
    sceneReady(on<&ParallelNavigate::OnSceneNextAllReady>(this));
}

void ReviceNavigate::Execute(const Quest& quest) { HOT(Execute, quest); }
TaskTargrType ReviceNavigate::CommandType() const {
    HOT(CommandType);
    return TaskTargrType::QUESTNORECIVED;
}
