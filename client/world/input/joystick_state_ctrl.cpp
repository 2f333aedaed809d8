/*
 * Keeps the last move type and sets one image to match: hidden, running or walking.
 */
#include "joystick_state_ctrl.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(VyJoystickStateCtrl) {}

void VyJoystickStateCtrl::Show(emMoveType movetype) {
    HOT(Show, movetype);
    // A repeated type returns early, so an image assigned later stays untouched until the type
    // changes.
    const bool isShown = curtype == movetype;
    curtype = movetype;
    if (isShown || !moveStateImg) return;
    moveStateImg->object()->setActive(true);
    moveStateImg->sprite = movetype == emMoveType::emMove_Run ? runsp : walksp;
}
void VyJoystickStateCtrl::Hide() {
    HOT(Hide);
    curtype = emMoveType::emNone;
    if (moveStateImg) moveStateImg->object()->setActive(false);
}
