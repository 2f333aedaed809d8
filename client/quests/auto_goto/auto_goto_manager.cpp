/*
 * Turns a destination into a list of steps and works through them, one look at the current step at
 * a time. Go finds a route, Init lists a gate step for each map on the way and a last walk to the
 * cell, and run starts the routine that keeps calling step. The list, idex and the callback belong
 * to one walk at a time, so a new walk goes through Clear first. GotoVisitNPC builds on this and
 * adds the tap on arrival.
 */
#include "auto_goto_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/foundation/character_left.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(VyAutoParam) {}
DESCRIBE(VyAutoGotoManager) {
    OVERLOAD(GetWantGotoRoute, const List<Ref<MapTransRoute>>&);
    OVERLOAD(GetWantGotoRoute, const Ref<MapTransRoute>&, const Ref<MapTransRoute>&);
    OVERLOAD(Go, const Ref<VyAutoParam>&, const OnFinishedCallBack&, bool);
    OVERLOAD(Go, const Steps&, const OnFinishedCallBack&);
    OVERLOAD(Go, const Ref<VyAutoGotoBase>&, const OnFinishedCallBack&);
    PROPERTY(route, route, setRoute);
}

void VyAutoParam::construct(u32 map, GridIndex cell, int offset, u32 quest, u32 npc,
                            std::optional<bool> showFlyButton) {
    HOT(construct, map, cell, offset, quest, npc, showFlyButton);
    targetMapID = map;
    grid = cell;
    offsetRatio = offset;
    questID = quest;
    npcID = npc;
    bisShowXiaofeixie = showFlyButton;
}

// ---- To a place ----

static bool isOtherGround(u32 mapID) {
    // Maps are compared by their files, so two map IDs that share one file count as the same
    // ground. An unknown map on either side gives false.
    const auto here = VyMapManager::Instance()->CurMapInfo(), there = VyMapManager::Instance()->GetMapInfoByID(mapID);
    return here && there && here->mapFileID != there->mapFileID;
}
bool VyAutoGotoManager::Go(const Ref<VyAutoParam>& param, const OnFinishedCallBack& callBack, bool bMapTrans) {
    HOT_OVERLOAD(Go, param, callBack, bMapTrans);
    if (!param->targetMapID) return false;
    const auto route = CalcAutoGotoRoute(param->targetMapID);
    // No route may mean the same ground, where the walk to the cell is enough: Init then gets no
    // gates. On other ground, bMapTrans turns the walk into a request to the server, and callBack
    // isn't kept.
    if (!route) {
        if (!VyMapManager::Instance()->CurMapInfo()) return false;
        if (bMapTrans && isOtherGround(param->targetMapID)) {
            const auto [map, x, y] = std::tuple(param->targetMapID, param->grid.xIndex, param->grid.yIndex);
            if (!param->questID && param->npcID)
                UGUICommFunc::MapTransferNPC(map, x, y, static_cast<int>(param->npcID), false, false, false);
            else UGUICommFunc::MapTransfer(map, x, y, param->questID, false, false);
            return false;
        }
    }
    Init(route ? route->m_MapPointList : Gates(), param, callBack);
    run();
    return true;
}
// Fills the list but starts nothing; run must follow. Two gates give three steps, and safeTime
// holds for each of them, not for the whole walk.
void VyAutoGotoManager::Init(const Gates& infoList, const Ref<VyAutoParam>& param, const OnFinishedCallBack& callBack) {
    HOT(Init, infoList, param, callBack);
    static constexpr int patience = 3;
    const int safeTime = GameConst::_Instance()->N_MAPGOTOSAFETIME;
    Clear();
    for (const auto& gate : infoList) {
        const auto way = make<VyAutoMapGoto>(safeTime, patience);
        way->Init({gate, param});
        m_AutoGotoBaseList.add(way);
    }
    const auto walk = make<VyMoveGoto>(safeTime, patience);
    walk->Init({param});
    m_AutoGotoBaseList.add(walk);
    onFinishCallBack = callBack;
}

// ---- To an NPC ----

static void tapWhenThere(u32 npcID, u32 questID) {
    // The NPC asked for goes first. When that tap fails, one from the quest's own list that stands
    // on this map takes its place; 0 means there is none.
    const auto navigator = VyTaskMain::Instance()->NavMain();
    if (navigator->TapNpc(npcID)) return;
    const auto quest = VyTaskMain::Instance()->Data()->FindTask(questID);
    if (!quest) return;
    const u32 here = VyTaskMain::Instance()->AnalysisHander()->GetNpcIdCurMap(quest->TargetEvent()->npcList);
    if (here) navigator->TapNpcSoon(here);
}
bool VyAutoGotoManager::GotoVisitNPC(u32 baseID, int offsetRatio, u32 questID,
                                     const OnFinishedCallBack& onFinisheCallBack, std::optional<bool> xiaofeixie) {
    HOT(GotoVisitNPC, baseID, offsetRatio, questID, onFinisheCallBack, xiaofeixie);
    const auto battle = VyAutoBattleManager::Instance();
    if (battle->IsAutoBattleState()) battle->SetAutoBattleState(false, false);
    const auto npc = GameDBConfig::Instance()->GetNpcInfo(baseID);
    if (!npc) return false;
    const GridIndex cell(npc->visitPosX, npc->visitPosY);
    const OnFinishedCallBack arrived = [onFinisheCallBack, baseID, questID] {
        if (onFinisheCallBack) onFinisheCallBack();
        tapWhenThere(baseID, questID);
    };
    const auto player = VyPlayerActor::Instance();
    if (player && player->ActorBindData() && !isOtherGround(npc->mapID)) {
        const int distance = VyCommonHander::CalcDisGridAB(player->ActorBindData()->grid, cell);
        // With an offsetRatio of 2, a player 2 cells away has arrived and no walk begins; at 3
        // cells Go takes over. A negative distance doesn't count as near.
        if (distance >= 0 && distance <= offsetRatio) {
            arrived();
            return true;
        }
    }
    return Go(make<VyAutoParam>(npc->mapID, cell, offsetRatio, questID, baseID, xiaofeixie), arrived, true);
}

// ---- Step by step ----

void VyAutoGotoManager::Go(const Steps& steps, const OnFinishedCallBack& callBack) {
    HOT_OVERLOAD(Go, steps, callBack);
    Clear();
    m_AutoGotoBaseList = steps;
    onFinishCallBack = callBack;
    run();
}
void VyAutoGotoManager::Go(const Ref<VyAutoGotoBase>& step, const OnFinishedCallBack& callBack) {
    HOT_OVERLOAD(Go, step, callBack);
    Go(Steps{step}, callBack);
}
// The first turn just waits a frame, so Go has returned before a step is looked at or the callback
// can run.
void VyAutoGotoManager::run() {
    if (running_) running_->stop();
    running_ = object()->startRoutine([this, isFirst = true]() mutable {
        if (!isFirst) return step();
        isFirst = false;
        return Wait::nextFrame();
    });
}
/// One look at the current step.
Wait VyAutoGotoManager::step() {
    if (Checker()) {
        // Clear empties onFinishCallBack, so it is copied first. If the call starts a new walk,
        // running_ belongs to that one, and this routine just ends.
        const auto finished = onFinishCallBack;
        Clear();  // before the call, which may begin something new
        if (finished) finished();
        return Wait::done();
    }
    if (idex < 0 || idex >= m_AutoGotoBaseList.size()) return Wait::done();
    const auto current = m_AutoGotoBaseList[idex];
    // The variable stays on the old step for the rest of this look, even after ++idex. If that
    // step was started, the next frame looks at its successor, or finds the end of the list and
    // finishes.
    if (current->Checker()) {
        current->Clear();  // what it still waits for is over
        ++idex;
    }
    // One step out of time gives up the whole walk, and the callback is dropped with it.
    if (!current->IsSafe()) {
        Clear();
        return Wait::done();
    }
    if (current->bLocked) return Wait::nextFrame();
    current->Go();
    run();  // a new routine, behind the step's own: so a step that is over already still acts
    return Wait::done();
}
void VyAutoGotoManager::clearUnlessDialog() {  // C++ only
    // After the last step idex equals the list's size, so a walk that is just done isn't cleared
    // here and its callback still comes.
    const bool isUnderWay = idex >= 0 && idex < m_AutoGotoBaseList.size();
    if (isUnderWay && m_AutoGotoBaseList[idex]->m_GotoType() != AutoGotoType::emDialogType) Clear();
}
// Also true with an empty list, where both sides are 0: a manager without a walk counts as done.
bool VyAutoGotoManager::Checker() const {
    HOT(Checker);
    return idex == m_AutoGotoBaseList.size();
}
void VyAutoGotoManager::created() {
    HOT(created);
    characterLeft().add(on<&VyAutoGotoManager::Clear>(this));
}
void VyAutoGotoManager::Clear() {
    HOT(Clear);
    for (const auto& step : m_AutoGotoBaseList) step->Clear();
    m_AutoGotoBaseList = {};  // the old list may be a script's
    idex = 0;
    targetMapID = 0;
    onFinishCallBack = nullptr;
    if (running_) running_->stop();
    running_ = nullptr;
}
