#include "ugui_tools.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "engine/render/camera.hpp"
#include "engine/scene/scenes.hpp"
#include "engine/ui/events.hpp"
#include "engine/ui/image.hpp"

DESCRIBE(VyUGUITools) {
    METHODS(SetGameIconImage, IsTouchHUD, OnChangeScene, OnMapLoadOK, EnableJoyStick, EnableJoyStickSelf,
            SetJoystickAlpha, SetJoystickActive, IsJoysticeOnDrag, AddJoystickMoveListener, RemoveJoystickListener,
            WaitOneFrame, WaitForSeconds);
    READONLY(Instance, Instance);
    PROPERTY(JoystickMode, JoystickMode, setJoystickMode);
}

Ref<VyUGUITools> VyUGUITools::Instance() {
    HOT_STATIC(Instance);
    if (!instance_) instance_ = theScenes().find<VyUGUITools>();
    return instance_;
}
Steps VyUGUITools::SetGameIconImage(const Ref<SceneObject>& imgObj, const std::string& imgName) {
    HOT(SetGameIconImage, imgObj, imgName);
    logOnce("VyUGUITools::SetGameIconImage isn't built yet");
    return {};
}
bool VyUGUITools::IsTouchHUD() const {
    HOT(IsTouchHUD);
    return theEvents().isPointerOverUi();
}
void VyUGUITools::OnChangeScene() {
    HOT(OnChangeScene);
    logOnce("VyUGUITools::OnChangeScene isn't built yet");
}
void VyUGUITools::OnMapLoadOK() {
    HOT(OnMapLoadOK);
    logOnce("VyUGUITools::OnMapLoadOK isn't built yet");
}
emJoyStickMode VyUGUITools::JoystickMode() const {
    HOT(JoystickMode);
    return _joyStickMode;
}
void VyUGUITools::setJoystickMode(emJoyStickMode mode) {
    HOT(setJoystickMode, mode);
    _joyStickMode = mode;
    logOnce("VyUGUITools has no joysticks yet");
}
void VyUGUITools::EnableJoyStick(bool value) {
    HOT(EnableJoyStick, value);
    logOnce("VyUGUITools::EnableJoyStick isn't built yet");
}
void VyUGUITools::EnableJoyStickSelf(bool value) {
    HOT(EnableJoyStickSelf, value);
    logOnce("VyUGUITools::EnableJoyStickSelf isn't built yet");
}
void VyUGUITools::SetJoystickAlpha(bool bShow) {
    HOT(SetJoystickAlpha, bShow);
    logOnce("VyUGUITools::SetJoystickAlpha isn't built yet");
}
void VyUGUITools::SetJoystickActive(bool bShow) {
    HOT(SetJoystickActive, bShow);
    logOnce("VyUGUITools::SetJoystickActive isn't built yet");
}
bool VyUGUITools::IsJoysticeOnDrag() const {
    HOT(IsJoysticeOnDrag);
    logOnce("VyUGUITools::IsJoysticeOnDrag isn't built yet");
    return false;
}
void VyUGUITools::AddJoystickMoveListener(const Callback<void()>& onMoveStart,
                                          const Callback<void(Vector2, emMoveType)>& onMoveUpdate,
                                          const Callback<void()>& onMoveStop) {
    HOT(AddJoystickMoveListener, onMoveStart, onMoveUpdate, onMoveStop);
    logOnce("VyUGUITools::AddJoystickMoveListener isn't built yet");
}
void VyUGUITools::RemoveJoystickListener() {
    HOT(RemoveJoystickListener);
    logOnce("VyUGUITools::RemoveJoystickListener isn't built yet");
}
void VyUGUITools::WaitOneFrame(const Callback<void()>& callBack) {
    HOT(WaitOneFrame, callBack);
    logOnce("VyUGUITools::WaitOneFrame isn't built yet");
}
void VyUGUITools::WaitForSeconds(float time, const Callback<void()>& callBack) {
    HOT(WaitForSeconds, time, callBack);
    if (callBack) theSchedule().after(time, this, callBack);
}
