/*
 * Lists the stick's methods and its isOnDrag property, and answers each call with a message logged
 * under that method's name. The switches for showing, input and transparency change no state here.
 * isOnDrag returns false, so code that polls it sees a stick at rest. AddListener takes its three
 * callbacks by reference and neither keeps nor calls them, and RemoveListener has nothing to undo.
 */
#include "custom_joy_stick_ctrl.hpp"

DESCRIBE(VyCustomJoyStickCtrl) {
    METHODS(SetActive, ActiveETC, EnabledEtcSelf, SetAlpha, AddListener, RemoveListener);
    READONLY(isOnDrag, isOnDrag);
}

void VyCustomJoyStickCtrl::SetActive(bool bShow) {
    HOT(SetActive, bShow);
    logOnce("VyCustomJoyStickCtrl::SetActive isn't built yet");
}
void VyCustomJoyStickCtrl::ActiveETC(bool value) {
    HOT(ActiveETC, value);
    logOnce("VyCustomJoyStickCtrl::ActiveETC isn't built yet");
}
void VyCustomJoyStickCtrl::EnabledEtcSelf(bool value) {
    HOT(EnabledEtcSelf, value);
    logOnce("VyCustomJoyStickCtrl::EnabledEtcSelf isn't built yet");
}
void VyCustomJoyStickCtrl::SetAlpha(bool bShow) {
    HOT(SetAlpha, bShow);
    logOnce("VyCustomJoyStickCtrl::SetAlpha isn't built yet");
}
bool VyCustomJoyStickCtrl::isOnDrag() const {
    HOT(isOnDrag);
    logOnce("VyCustomJoyStickCtrl::isOnDrag isn't built yet");
    return {};
}
void VyCustomJoyStickCtrl::AddListener(const Callback<void()>& onMoveStart, const OnMove& onMoveUpdate,
                                       const Callback<void()>& onMoveStop) {
    HOT(AddListener, onMoveStart, onMoveUpdate, onMoveStop);
    logOnce("VyCustomJoyStickCtrl::AddListener isn't built yet");
}
void VyCustomJoyStickCtrl::RemoveListener() {
    HOT(RemoveListener);
    logOnce("VyCustomJoyStickCtrl::RemoveListener isn't built yet");
}
