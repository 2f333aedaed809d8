// Ways through the world.
#include "client/data/config/game_const.hpp"
#include "client/foundation/common_func.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/runtime/task_event.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/json.hpp"
#include "engine/scene/schedule.hpp"
#include "ugui_comm_func.hpp"

/// Whether the player is so near that walking is as good.
static bool isNear(u32 mapId, GridIndex target) {
    const auto maps = VyMapManager::Instance();
    // Either test is enough, and the callers then leave the player to walk.
    return maps->IsNearMapTrans(mapId, 3) || maps->IsNearTarget(mapId, target, 2);
}
/// Stops the player, who then stands still for a moment: a step that arrives after the jump would be refused.
static void stopForTransfer(const Ref<VyPlayerActor>& player) {
    player->bClearMoveDataSpaceMove = true;
    // The automatic way is dropped before the walk is stopped, so that it has no further steps to
    // give the player.
    VyAutoGotoManager::Instance()->Clear();
    // The lock is set once the walk has stopped, so its time counts from there. The callers send
    // their request right after stopWalking returns and do not wait for the lock to end.
    const auto stopped = [player](bool) {
        player->SetMoveLocker(true);
        theSchedule().after(GameConst::_Instance()->SEND_MOVERUNCMD_INTERVAL, player,
                            [player] { player->SetMoveLocker(false); });
    };
    player->stopWalking(stopped);
}
/// The server's scripts accept the target only with a check value made from it.
static void askForTransfer(const std::string& target, const std::string& option = "") {
    // The check value covers the target alone. The option is appended behind it and must stay out
    // of the target, or the value would change.
    const std::string check = std::to_string(CommonFunc::GetMD5Key(target));
    ClientQuestCmdScript::Instance()->SendQuestClientData("xfxmove@" + check + "," + target + option);
}
static std::string placeText(i64 mapId, GridIndex cell) {
    // Map 12 and cell (30, 45) give "12~30~45". The wide type holds the unsigned map ids as well
    // as the signed ones of the callers.
    return std::to_string(mapId) + "~" + std::to_string(cell.xIndex) + "~" + std::to_string(cell.yIndex);
}

void UGUICommFunc::MapTransfer(u32 mapId, int x, int y, u32 questId, bool boUseStone, bool boForce) {
    HOT_STATIC(MapTransfer, mapId, x, y, questId, boUseStone, boForce);
    const auto player = VyPlayerActor::Instance();
    // Left before anything is stopped, so a player who is near keeps walking.
    if (!player || (!boForce && isNear(mapId, {x, y}))) return;
    stopForTransfer(player);
    // Quest 7 on that place gives "12~30~45~findnpc`7", and the use of a stone adds ",1" behind
    // it.
    askForTransfer(placeText(mapId, {x, y}) + "~findnpc`" + std::to_string(questId), boUseStone ? ",1" : "");
}
void UGUICommFunc::MapTransferNPC(u32 mapId, int x, int y, int npcId, bool boUseStone, bool boForce, bool boAnywhere) {
    HOT_STATIC(MapTransferNPC, mapId, x, y, npcId, boUseStone, boForce, boAnywhere);
    const auto player = VyPlayerActor::Instance();
    // boAnywhere has the same effect here as boForce: it skips the test for nearness.
    if (!player || (!boForce && !boAnywhere && isNear(mapId, {x, y}))) return;
    stopForTransfer(player);
    // Characters share the findnpc field with quests and are told apart by the minus sign: 501 is
    // sent as -501. Widening comes first, because the lowest int has no positive counterpart.
    askForTransfer(placeText(mapId, {x, y}) + "~findnpc`" + std::to_string(-i64(npcId)), boUseStone ? ",1" : "");
}
void UGUICommFunc::MapTransferFindpoint(int mapId, GridIndex grid, int returnMapId, GridIndex returnGrid) {
    HOT_STATIC(MapTransferFindpoint, mapId, grid, returnMapId, returnGrid);
    const auto player = VyPlayerActor::Instance();
    // This way has no test for nearness; it asks even when the player is at the target.
    if (!player) return;
    stopForTransfer(player);
    // The place to return to follows findpoint with plus signs between its parts, since "~"
    // already separates those of the target: map 3 and cell (10, 20) give "3+10+20".
    askForTransfer(placeText(mapId, grid) + "~findpoint`" + std::to_string(returnMapId) + "+" +
                   std::to_string(returnGrid.xIndex) + "+" + std::to_string(returnGrid.yIndex));
}

void UGUICommFunc::OnTaskVisitDialog(const std::string& json) {
    HOT_STATIC(OnTaskVisitDialog, json);
    if (json.empty()) return;
    const auto steps = gotoListForLua();
    // The steps are queued in the order of the JSON array, each as one walk through a dialog, and
    // handed over together at the end.
    for (const auto& step : parseJson(json).as<List<Ref<DialogParameter>>>()) {
        const auto walk = make<VyAutoUIGoto>(1, 1);
        walk->Init({step->dlgName, step->ctrlName, step->targetDlgName});
        steps.add(walk);
    }
    VyAutoGotoManager::Instance()->Go(steps, {});
}
List<Ref<VyAutoGotoBase>> UGUICommFunc::gotoListForLua() {
    HOT_STATIC(gotoListForLua);
    // A new list at each call, which the caller may fill without touching anyone else's.
    return {};
}
