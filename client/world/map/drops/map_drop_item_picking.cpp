/*
 * Decides whether an item may be picked up and asks the server for it. Each step of the player
 * leads to OnGridEnter, which either asks from afar, after a short delay, or, on the item's own
 * cell, waits until the player stands still. DropChecker holds the conditions for both ways, and
 * ask sends the request. The item isn't removed here: it stays until it is despawned elsewhere.
 */
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/saturated.hpp"
#include "engine/scene/schedule.hpp"

static constexpr int thePlayer = static_cast<int>(emMapObjType::CRET_PLAYER);

static std::optional<GridIndex> playersGrid() {
    const auto player = VyPlayerActor::Instance();
    // Empty without a player. An empty value equals no cell, so comparisons with grid then fail by
    // themselves.
    return player && player->actorBindData ? std::optional(player->actorBindData->grid) : std::nullopt;
}

// ---- May it be picked up? ----

bool VyMapDropItemCtrl::DropChecker(int actorType, bool isOnlySelf) {
    HOT(DropChecker, actorType, isOnlySelf);
    if (!isSettingPick || isServerRemoved || !cmd) return false;
    // An item asked for from afar is left alone for a second. After that the check itself clears
    // the mark, and the item may be asked for again.
    if (isMarkRangePick && !IsPickTimeOut()) return false;
    isMarkRangePick = false;
    const bool fights = VyAutoBattleManager::Instance()->IsAutoBattleState();
    // A player who acts by hand, with isOnlySelf false and no automatic fight, isn't held back by
    // the pause.
    if ((fights || isOnlySelf) && isLeftForNow()) return false;
    if (actorType == thePlayer && fights && VyDropItemCreaterManager::Instance()->IsCloseDropItemMySelf) return false;
    if (isOnlySelf && PackageController::Instance()->IsBagPackageFull()) return false;
    if (!CanWalkToGrid()) return false;
    if (isOnlySelf) return cmd->i64OwnerId == UserInfo::Instance()->m_dwUserOnlyId;
    // Items without an owner are free to all. One of a stranger passes while the player acts by
    // hand, but in an automatic fight the owner must be the player or a team member.
    return !cmd->i64OwnerId || !fights || CanPickDropItem(cmd->i64OwnerId);
}
bool VyMapDropItemCtrl::InPickRange() {
    HOT_OVERLOAD(InPickRange);
    const auto from = playersGrid();
    return from && VyCommonHander::IsInRange(*from, grid, GameConst::_Instance()->PickItemRange, false);
}
bool VyMapDropItemCtrl::InPickRange(u16 wX, u16 wY, int range) {
    HOT_OVERLOAD(InPickRange, wX, wY, range);
    return VyCommonHander::IsInRange(grid, {wX, wY}, range, false);
}
bool VyMapDropItemCtrl::CanWalkToGrid() {
    HOT(CanWalkToGrid);
    return VyCommonHander::GridMoveChecker(grid);
}
bool VyMapDropItemCtrl::IsPickTimeOut() {
    HOT(IsPickTimeOut);
    // Strictly more than a second: marked at 10, it is still waiting at 11 and timed out at 11.1.
    return theClock().time() - static_cast<double>(markSendPickCmdTime) > 1;
}
bool VyMapDropItemCtrl::CanPickDropItem(i64 ownerid) {
    HOT(CanPickDropItem, ownerid);
    return ownerid == UserInfo::Instance()->m_dwUserOnlyId || VyLuaHelper::IsTeamMember(ownerid);
}
/// The server has refused it, or somebody is in the way: whatever picks up by itself would ask again and again.
void VyMapDropItemCtrl::leaveForNow() {  // C++ only
    static constexpr double pause = 10;
    // Left at 50, the item is skipped until 60, unless SetInfo resets the pause sooner.
    leftUntil_ = theClock().time() + pause;
}
bool VyMapDropItemCtrl::isLeftForNow() const {  // C++ only
    return theClock().time() < leftUntil_;
}
int VyMapDropItemCtrl::WeightValue(GridIndex playerGrid, bool isCheckNetWork) {
    HOT(WeightValue, playerGrid, isCheckNetWork);
    static constexpr int most = 2147483647;
    if (playerGrid == grid) return most;
    const auto player = VyPlayerActor::Instance();
    const EFaceDir face = player && player->actorBindData ? player->actorBindData->eFaceDir : EFaceDir();
    bool isStraight = false;
    const int angle = saturated<int>(VyCommonHander::GetAngleGridAB(playerGrid, grid, face, isStraight));
    const int steps = VyCommonHander::CalcDisGridAB(playerGrid, grid);
    // With angles below 360, a step (720) outweighs angle and the 360 for not being straight
    // together, at most 719. So distance counts first, then the straight line, then the angle: 2
    // steps off the line at angle 0 cost 1800 and beat 3 steps on it at angle 90, which cost 2250.
    // Without a positive distance the value falls to the bottom of int, and the 359 keeps it from
    // overflowing.
    return steps > 0 ? most - 720 * steps - angle - (isStraight ? 0 : 360) : -most - 1 + 359 - angle;
}

// ---- Picking up ----

void VyMapDropItemCtrl::ask() {
    VySoundPlayerManager::Instance()->PlaySound("soundlist_2027");
    ClientQuestCmdGlobal::stPickItem(cmd->i64ItemID, cmd->wX, cmd->wY);
}
bool VyMapDropItemCtrl::isPickedFromAfar() {
    // Passing true limits this to the player's own items and requires room in the bag. The scripts
    // are asked last, only when all else agrees.
    return InPickRange() && DropChecker(thePlayer, true) && VyLuaHelper::CanRangePick();
}
void VyMapDropItemCtrl::pickFromAfar(float delay) {
    // Marked before the delay, so another step of the player meanwhile doesn't ask twice. The
    // second of waiting runs from here: with a delay of 0.5, half of it is left after the request.
    isMarkRangePick = true;
    markSendPickCmdTime = static_cast<float>(theClock().time());
    theSchedule().after(delay, this, [this, drop = cmd] {
        if (cmd != drop) return;
        ask();
        VyDropItemCreaterManager::Instance()->AddPlayerPickItem(drop->i64ItemID);
    });
}
void VyMapDropItemCtrl::OnGridEnter(const Ref<Object>& sender, const Ref<VyEventArgs>& data) {
    HOT(OnGridEnter, sender, data);
    // The first value of the event is the cell entered, so an empty list is turned away before it
    // is read.
    if (!cmd || !data || data->eventType != VyEventDispatchType::ActorMove || !data->data || data->data->empty())
        return;
    if (isPickedFromAfar()) pickFromAfar(0.01f);
    else if ((*data->data)[0].as<GridIndex>() == grid) OnDropItem(thePlayer, false);
}
void VyMapDropItemCtrl::OnDropItem(int actorType, bool isOnlySelf) {
    HOT(OnDropItem, actorType, isOnlySelf);
    if (!itemBase) return;
    // Started even if DropChecker then refuses; TryDropIt looks at this timer before it tries
    // again.
    m_DropTimer->Start(1);
    // One wait at a time, or standing still would send several requests.
    if (DropChecker(actorType, isOnlySelf) && !(waiting_ && waiting_->isRunning())) pickWhenStill();
}
void VyMapDropItemCtrl::pickWhenStill() {
    waiting_ = theSchedule().after(0.1, this, [this, drop = cmd] {
        // Ends the wait when the player leaves the cell or the object holds another drop. Past
        // this line there is a player, as the next one needs.
        if (cmd != drop || playersGrid() != grid) return;
        // Still moving on this cell: look again in 0.1 seconds.
        if (VyPlayerActor::Instance()->IsMoveState()) return pickWhenStill();
        OnDropItemAnyCase();
    });
}
bool VyMapDropItemCtrl::TryDropIt() {
    HOT(TryDropIt);
    if (playersGrid() != grid || m_DropTimer->IsSafe()) return false;
    OnDropItem(thePlayer, false);
    // Means that a try was made; DropChecker may still have refused it.
    return true;
}
void VyMapDropItemCtrl::OnDropItemAnyCase() {
    HOT(OnDropItemAnyCase);
    const auto player = VyPlayerActor::Instance();
    // DropChecker isn't asked here, only whether there is an item and a player standing still.
    if (!cmd || !player || player->IsMoveState()) return;
    VyAutoBattleManager::Instance()->lastDropItemItemID = cmd->i64ItemID;
    ask();
}
