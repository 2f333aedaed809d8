/*
 * Defines the methods of the component and lists them by name for DESCRIBE. Each one hands its
 * name and arguments to HOT first and then calls logOnce; no position, event or field is changed
 * here.
 */
#include "actor_grid_move_ctrl.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyActorGridMoveCtrl) { METHODS(Init, AddMove, WarpToTarget, BreakMoveRet, OnMoveQuickSwitch, IsMove); }

void VyActorGridMoveCtrl::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    logOnce("VyActorGridMoveCtrl::Init isn't built yet");
}
void VyActorGridMoveCtrl::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    logOnce("VyActorGridMoveCtrl::AddMove isn't built yet");
}
void VyActorGridMoveCtrl::WarpToTarget() {
    HOT(WarpToTarget);
    logOnce("VyActorGridMoveCtrl::WarpToTarget isn't built yet");
}
void VyActorGridMoveCtrl::BreakMoveRet() {
    HOT(BreakMoveRet);
    logOnce("VyActorGridMoveCtrl::BreakMoveRet isn't built yet");
}
void VyActorGridMoveCtrl::OnMoveQuickSwitch(bool on) {
    HOT(OnMoveQuickSwitch, on);
    logOnce("VyActorGridMoveCtrl::OnMoveQuickSwitch isn't built yet");
}
bool VyActorGridMoveCtrl::IsMove() const {
    HOT(IsMove);
    logOnce("VyActorGridMoveCtrl::IsMove isn't built yet");
    // An empty value of bool is false, so the caller is told that no move is going on.
    return {};
}
