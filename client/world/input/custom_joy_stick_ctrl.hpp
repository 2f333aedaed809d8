// A stick on the screen that moves the player.
#pragma once
#include "client/world/input/etc_joystick.hpp"
#include "client/world/input/joystick_state_ctrl.hpp"

// Ties an ETCJoystick to the code that moves the player: controlType selects how the stick looks
// and which move type is reported with each move.
class VyCustomJoyStickCtrl : public Component {
    CLASS(VyCustomJoyStickCtrl, Component);

public:
    INNER_ENUM(EJoyStickCtrlType, int, Dynamic, Walk, Run)

    void SetActive(bool bShow);
    void ActiveETC(bool value);       // whether it takes input
    void EnabledEtcSelf(bool value);  // the stick itself
    void SetAlpha(bool bShow);
    bool isOnDrag() const;
    emMoveType CalcETCJoyStickRadius(Vector2 v);

    using OnMove = Callback<void(Vector2, emMoveType)>;
    // Replaces the callbacks given before, so there is one listener at a time.
    void AddListener(const Callback<void()>& onMoveStart, const OnMove& onMoveUpdate,
                     const Callback<void()>& onMoveStop);
    void RemoveListener();

    void OnMoveStart();
    void OnMoveUpdate(Vector2 v);
    void OnMoveStop();

    FIELD(EJoyStickCtrlType, controlType) = EJoyStickCtrlType::Dynamic;
    FIELD(Ref<SceneObject>, ImgGameIcon);  // comes and goes with it
    // Set from controlType in created(), which overwrites an earlier value.
    FIELD(emMoveType, moveType) = emMoveType::emMoveDynamic;

    void created() override;

private:
    bool isAlwaysSeen() const { return controlType != EJoyStickCtrlType::Dynamic; }

    ETCJoystick& stick() const;
    // Filled by the first call of stick(), even from a const method.
    mutable Ref<ETCJoystick> joyStick;
    // May be null; then no walk or run state is shown.
    Ref<VyJoystickStateCtrl> stateCtrl;
    Callback<void()> OnMoveStartAction;
    OnMove OnMoveUpdateAction;
    Callback<void()> OnMoveStopAction;
};
