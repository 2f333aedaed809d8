/*
 * Passes the start, the moves and the end of a push on an ETCJoystick to one set of callbacks, and
 * keeps the look of the stick in step with it. created() hooks the three handlers to the stick's
 * events and derives moveType from controlType; the callbacks come separately, through
 * AddListener(). Walk and Run sticks stay on the screen and fade, while a Dynamic one shows
 * walking or running through stateCtrl.
 */
#include "custom_joy_stick_ctrl.hpp"
#include "client/data/config/game_const.hpp"

DESCRIBE(VyCustomJoyStickCtrl) {
    READONLY(isOnDrag, isOnDrag);
    ENUMS(EJoyStickCtrlType);
}

/// Others may ask for it before its object has ever been active.
ETCJoystick& VyCustomJoyStickCtrl::stick() const {
    if (!joyStick) joyStick = object()->getOrAdd<ETCJoystick>();
    return *joyStick;
}
void VyCustomJoyStickCtrl::created() {
    HOT(created);
    stateCtrl = object()->get<VyJoystickStateCtrl>();
    stick().moveStarted.add(on<&VyCustomJoyStickCtrl::OnMoveStart>(this));
    stick().moved.add(on<&VyCustomJoyStickCtrl::OnMoveUpdate>(this));
    stick().moveEnded.add(on<&VyCustomJoyStickCtrl::OnMoveStop>(this));
    // A Dynamic stick waits until the finger is drawn away, so a short tap in its area doesn't
    // bring it up.
    if (isAlwaysSeen()) stick().allowShowUnUse = true;
    else stick().operaType = ETCJoystick::DynamisOperaType::Drag;
    moveType = controlType == EJoyStickCtrlType::Walk  ? emMoveType::emMove
               : controlType == EJoyStickCtrlType::Run ? emMoveType::emMove_Run
                                                       : emMoveType::emMoveDynamic;
}

void VyCustomJoyStickCtrl::SetActive(bool bShow) {
    HOT(SetActive, bShow);
    // The stick is switched off while its object is still active, and on again only after the
    // object is.
    if (!bShow) stick().setEnabled(false);
    object()->setActive(bShow);
    if (bShow) {
        stick().setEnabled(true);
        SetAlpha(false);
    }
    if (ImgGameIcon) ImgGameIcon->setActive(bShow);
}
void VyCustomJoyStickCtrl::ActiveETC(bool value) {
    HOT(ActiveETC, value);
    stick().activated = value;
}
void VyCustomJoyStickCtrl::EnabledEtcSelf(bool value) {
    HOT(EnabledEtcSelf, value);
    stick().setEnabled(value);
}
void VyCustomJoyStickCtrl::SetAlpha(bool bShow) {
    HOT(SetAlpha, bShow);
    stick().SetAlpha(bShow);
}
bool VyCustomJoyStickCtrl::isOnDrag() const {
    HOT(isOnDrag);
    return stick().isDragged();
}
emMoveType VyCustomJoyStickCtrl::CalcETCJoyStickRadius(Vector2 v) {
    HOT(CalcETCJoyStickRadius, v);
    // The limit is compared with the squared length, so it has to be a square itself: with a limit
    // of 0.25, a push of (0.5, 0) gives 0.25 and already counts as running.
    return v.x * v.x + v.y * v.y >= GameConst::_Instance()->f_ETCJoyStickDisValue ? emMoveType::emMove_Run
                                                                                  : emMoveType::emMove;
}

void VyCustomJoyStickCtrl::AddListener(const Callback<void()>& onMoveStart, const OnMove& onMoveUpdate,
                                       const Callback<void()>& onMoveStop) {
    HOT(AddListener, onMoveStart, onMoveUpdate, onMoveStop);
    OnMoveStartAction = onMoveStart;
    OnMoveUpdateAction = onMoveUpdate;
    OnMoveStopAction = onMoveStop;
}
void VyCustomJoyStickCtrl::RemoveListener() {
    HOT(RemoveListener);
    OnMoveStartAction = OnMoveStopAction = {};
    OnMoveUpdateAction = {};
}

void VyCustomJoyStickCtrl::OnMoveStart() {
    HOT(OnMoveStart);
    if (OnMoveStartAction) OnMoveStartAction();
    if (isAlwaysSeen()) SetAlpha(true);
}
void VyCustomJoyStickCtrl::OnMoveUpdate(Vector2 v) {
    HOT(OnMoveUpdate, v);
    if (!OnMoveUpdateAction) return;
    // The listener gets moveType, which doesn't follow the length of the push; only the state
    // shown below does.
    OnMoveUpdateAction(v, moveType);
    if (!isAlwaysSeen() && stateCtrl) stateCtrl->Show(CalcETCJoyStickRadius(v));
}
void VyCustomJoyStickCtrl::OnMoveStop() {
    HOT(OnMoveStop);
    if (OnMoveStopAction) OnMoveStopAction();
    if (isAlwaysSeen()) SetAlpha(false);
    else if (stateCtrl) stateCtrl->Hide();
}
