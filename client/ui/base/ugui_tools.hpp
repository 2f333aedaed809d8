// The fixed points of the interface: its layers from back to front, its joysticks, and what all controls share.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "engine/scene/schedule.hpp"
#include "engine/ui/rect_transform.hpp"

class Camera;
class ETCJoystick;
class Material;
class UIAnimation;
class VyCustomJoyStickCtrl;
namespace VyUGUI {
class VyUGUIRoot;
}

ENUM(emJoyStickMode, int, Single, Multi)  // one stick; or one to walk and one to run

/// One stands in the interface's scene; code never makes another.
class VyUGUITools : public Component {
    CLASS(VyUGUITools, Component);

public:
    static Ref<VyUGUITools> Instance();

    FIELD(Ref<Camera>, cam2D);  // none: the canvases need no camera
    FIELD(Ref<RectTransform>, rectMain);
    FIELD(Ref<RectTransform>, tempLayerRoot);
    FIELD(Ref<RectTransform>, rectDialog);
    FIELD(Ref<RectTransform>, webViewLayer);
    FIELD(Ref<RectTransform>, rectTipsParent);
    FIELD(Ref<RectTransform>, rectTopLayer);
    FIELD(Ref<Material>, grayMa);  // draws what can't be used
    FIELD(Ref<VyUGUI::VyUGUIRoot>, uguiRoot);
    FIELD(Ref<SceneObject>, ReLineTemplate);   // shown while a lost connection is replaced
    FIELD(Ref<UIAnimation>, clickEffectAnim);  // replayed where something is tapped
    FIELD(Ref<VyCustomJoyStickCtrl>, MainJoyStick);
    FIELD(Ref<VyCustomJoyStickCtrl>, MultiJoyStickWalk);
    FIELD(Ref<VyCustomJoyStickCtrl>, MultiJoyStickRun);
    FIELD(Ref<ETCJoystick>, ETCJoyStick);  // these two are there for scripts
    FIELD(Ref<Component>, SkillJoyStick);
    FIELD(Ref<SceneObject>, imgGameIcon);
    FIELD(Ref<SceneObject>, imgJoystickGameIcon);

    /// Shows a packaged picture; without one the image stays invisible.
    Steps SetGameIconImage(const Ref<SceneObject>& imgObj, const std::string& imgName);
    bool IsTouchHUD() const;

    void OnChangeScene();
    void OnMapLoadOK();

    // ---- Joysticks ----
    emJoyStickMode JoystickMode() const;
    void setJoystickMode(emJoyStickMode mode);
    // The joysticks of the current mode.
    void EnableJoyStick(bool value);
    void EnableJoyStickSelf(bool value);
    void SetJoystickAlpha(bool bShow);
    void SetJoystickActive(bool bShow);
    bool IsJoysticeOnDrag() const;
    // All joysticks.
    void AddJoystickMoveListener(const Callback<void()>& onMoveStart,
                                 const Callback<void(Vector2, emMoveType)>& onMoveUpdate,
                                 const Callback<void()>& onMoveStop);
    void RemoveJoystickListener();

    // ---- Later calls, which end with this object ----
    void WaitOneFrame(const Callback<void()>& callBack);
    void WaitForSeconds(float time, const Callback<void()>& callBack);

    void started() override;

private:
    using Sticks = std::vector<Ref<VyCustomJoyStickCtrl>>;  // without those that the scene lacks
    Sticks sticks() const;                                  // of the current mode
    Sticks allSticks() const;

    FIELD(emJoyStickMode, _joyStickMode) = emJoyStickMode::Single;
    static inline Ref<VyUGUITools> instance_;
};
