// A stick that waits at its rest place, and comes under the finger or fades while nobody uses it.
#pragma once
#include "engine/scene/listed.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/joystick.hpp"

class ETCJoystick : public Joystick, public Listed<ETCJoystick> {
    CLASS(ETCJoystick, Joystick);

public:
    INNER_ENUM(JoystickType, int, Dynamic, Static)
    INNER_ENUM(DynamisOperaType, int, Touch = 1, Drag)  // how a dynamic stick comes: at once, or when the finger moves

    FIELD(JoystickType, joystickType) = JoystickType::Dynamic;
    FIELD(DynamisOperaType, operaType) = DynamisOperaType::Touch;
    FIELD(Ref<RectTransform>, touchArea);  // where a dynamic stick comes
    FIELD(float, rangeMovement) = 0.6f;    // see Joystick::reach
    FIELD(float, rangeThumbMovement) = 0.7f;
    FIELD(Ref<CanvasGroup>, canvasGroup);
    FIELD(bool, allowShowUnUse);  // seen while nobody uses it, half transparent

    void SetAlpha(bool bShow);
    void ClearETCJoyStick();
    bool mayComeTo(Vector2 screen) const;       // whether the stick may come to a finger at this place
    static constexpr double longEnough = 0.05;  // a finger that moves and stays longer isn't tapping

    void created() override;
    void enabled() override;
    void started() override;
    void update() override;
    void disabled() override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

private:
    void setVisible(bool isVisible);
    void ResetJoystick();
    void onReleased();
    void comeToFinger();
    Ref<PointerEvent> newPress();

    Vector2 joyStickOldPos;     // at rest
    Ref<PointerEvent> heldBy_;  // the finger that held the stick when that was put away
    // A finger that has yet to move far enough.
    Ref<PointerEvent> waiting_;
    double lastTime = 0;
    Vector2 lastMousePosition;
    List<Ref<PointerEvent>> down_;  // the fingers that were down before this frame
};
