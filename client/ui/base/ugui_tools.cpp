/*
 * Looks after the joysticks, the two game icons and delayed calls for the interface, as one shared
 * component found in the scene. started() prepares those optional parts that are set. The joystick
 * calls go through two lists, sticks() for the current mode and allSticks() for both modes; both
 * leave out missing sticks, so the loops need no null checks. A scene change hides the current
 * sticks and an icon, and OnMapLoadOK() shows them again.
 */
#include "ugui_tools.hpp"
#include "client/content/paths/packaged_picture.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "client/world/input/custom_joy_stick_ctrl.hpp"
#include "engine/render/camera.hpp"
#include "engine/scene/scenes.hpp"
#include "engine/ui/events.hpp"
#include "engine/ui/image.hpp"

DESCRIBE(VyUGUITools) {
    READONLY(Instance, Instance);
    PROPERTY(JoystickMode, JoystickMode, setJoystickMode);
}

Ref<VyUGUITools> VyUGUITools::Instance() {
    HOT_STATIC(Instance);
    // A failed search isn't remembered, so calls made before the scene has the object return null
    // and later ones search again.
    if (!instance_) instance_ = theScenes().find<VyUGUITools>();
    return instance_;
}

void VyUGUITools::started() {
    HOT(started);
    if (clickEffectAnim) clickEffectAnim->object()->setActive(false);
    if (ReLineTemplate) object()->add<VyReLineDialogCtrl>()->node = ReLineTemplate;
    if (imgGameIcon) object()->startRoutine(SetGameIconImage(imgGameIcon, "gameicon1"));
    if (imgJoystickGameIcon) object()->startRoutine(SetGameIconImage(imgJoystickGameIcon, "gameicon2"));
}
Steps VyUGUITools::SetGameIconImage(const Ref<SceneObject>& imgObj, const std::string& imgName) {
    HOT(SetGameIconImage, imgObj, imgName);
    // The Image is looked up when the routine is made, not when it runs, so imgObj must already
    // have one. With "gameicon1" the file asked for is gameicon1.png.
    return [image = imgObj->get<Image>(), imgName] {
        image->color.a = 0;
        loadPackagedPicture(imgName + ".png", [image](const Ref<Texture>& picture) {
            // The answer may come after the image has gone, and a failed load leaves the alpha at
            // 0.
            if (!picture || !image) return;
            image->sprite = Sprite::whole(picture);
            image->color.a = 1;
        });
        return Wait::done();
    };
}
bool VyUGUITools::IsTouchHUD() const {
    HOT(IsTouchHUD);
    return theEvents().isPointerOverUi();
}

void VyUGUITools::OnChangeScene() {
    HOT(OnChangeScene);
    SetJoystickActive(false);
    if (imgGameIcon) imgGameIcon->setActive(false);
}
void VyUGUITools::OnMapLoadOK() {
    HOT(OnMapLoadOK);
    SetJoystickActive(true);
    if (imgGameIcon) imgGameIcon->setActive(true);
}

// ---- Joysticks ----

static std::vector<Ref<VyCustomJoyStickCtrl>> present(std::initializer_list<Ref<VyCustomJoyStickCtrl>> sticks) {
    std::vector<Ref<VyCustomJoyStickCtrl>> present;
    for (const auto& stick : sticks)
        if (stick) present.push_back(stick);
    return present;
}
VyUGUITools::Sticks VyUGUITools::sticks() const {
    // Whatever isn't Single counts as Multi.
    if (_joyStickMode == emJoyStickMode::Single) return present({MainJoyStick});
    return present({MultiJoyStickWalk, MultiJoyStickRun});
}
VyUGUITools::Sticks VyUGUITools::allSticks() const {
    return present({MainJoyStick, MultiJoyStickWalk, MultiJoyStickRun});
}

emJoyStickMode VyUGUITools::JoystickMode() const {
    HOT(JoystickMode);
    return _joyStickMode;
}
void VyUGUITools::setJoystickMode(emJoyStickMode mode) {
    HOT(setJoystickMode, mode);
    // Stored first, because sticks() reads it. Going from Single to Multi turns MainJoyStick off
    // and the walk and run sticks on, even if the sticks were hidden before.
    _joyStickMode = mode;
    const Sticks shown = sticks();
    for (const auto& stick : allSticks()) stick->SetActive(std::find(shown.begin(), shown.end(), stick) != shown.end());
}
void VyUGUITools::EnableJoyStick(bool value) {
    HOT(EnableJoyStick, value);
    // setJoystickMode() doesn't repeat this call for the sticks it brings in, so it reaches only
    // those of the mode at this moment.
    for (const auto& stick : sticks()) stick->ActiveETC(value);
}
void VyUGUITools::EnableJoyStickSelf(bool value) {
    HOT(EnableJoyStickSelf, value);
    for (const auto& stick : sticks()) stick->EnabledEtcSelf(value);
}
void VyUGUITools::SetJoystickAlpha(bool bShow) {
    HOT(SetJoystickAlpha, bShow);
    for (const auto& stick : sticks()) stick->SetAlpha(bShow);
}
void VyUGUITools::SetJoystickActive(bool bShow) {
    HOT(SetJoystickActive, bShow);
    for (const auto& stick : sticks()) stick->SetActive(bShow);
}
bool VyUGUITools::IsJoysticeOnDrag() const {
    HOT(IsJoysticeOnDrag);
    for (const auto& stick : sticks())
        if (stick->isOnDrag()) return true;
    return false;
}
void VyUGUITools::AddJoystickMoveListener(const Callback<void()>& onMoveStart,
                                          const Callback<void(Vector2, emMoveType)>& onMoveUpdate,
                                          const Callback<void()>& onMoveStop) {
    HOT(AddJoystickMoveListener, onMoveStart, onMoveUpdate, onMoveStop);
    // The sticks of both modes get the listeners, so a change of mode needs no new registration.
    for (const auto& stick : allSticks()) stick->AddListener(onMoveStart, onMoveUpdate, onMoveStop);
}
void VyUGUITools::RemoveJoystickListener() {
    HOT(RemoveJoystickListener);
    for (const auto& stick : allSticks()) stick->RemoveListener();
}

// ---- Later calls ----

void VyUGUITools::WaitOneFrame(const Callback<void()>& callBack) {
    HOT(WaitOneFrame, callBack);
    WaitForSeconds(0, callBack);  // even a wait of no time ends in a later frame
}
void VyUGUITools::WaitForSeconds(float time, const Callback<void()>& callBack) {
    HOT(WaitForSeconds, time, callBack);
    // An empty callback schedules nothing.
    if (callBack) theSchedule().after(time, this, callBack);
}
