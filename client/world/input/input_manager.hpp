// What the player taps on in the world.
#pragma once
#include "client/foundation/event_dispatcher.hpp"
#include "engine/input/input.hpp"

class VyClickDispatcherBase;

/// TWOTOUCH: two fingers or the other mouse button, a deep press.
ENUM(TouchState, int, NULL_, NONE, ONETOUCH, TWOTOUCH)

/// Where the pointer is, and what it does.
class InputInfo : public Object {
    CLASS(InputInfo, Object);

public:
    void Init(const Ref<Object>& owner);
    TouchState GetCurrTouch(const Ref<Object>& owner);
    void SetCurrTouch(TouchState value);
    Vector3 GetTouchPoint();  // in the world; far away without a camera
    void SetTouchPoint(Vector3 value);
    Vector3 GetTouchDir() const;
    void SetTouchDir(Vector3 value);

    FIELD(TouchState, currTouch) = TouchState::NONE;
    FIELD(Vector3, touchPoint);
    FIELD(Vector3, touchDir);
    FIELD(Vector3, vv);  // on the screen
};

class VyInputManager : public VyEventDispatcherFrameBehaviour {
    CLASS(VyInputManager, VyEventDispatcherFrameBehaviour);

public:
    static Ref<VyInputManager> Instance();
    FIELD(bool, EnableTouch);

    void ProcessTouch();
    void OnPressTrigger(VyEventDispatchType dispatchType, Vector3 v);
    bool IsTouchOnUI(Vector3 mousePosition);
    bool IsTouchDragArea(Vector3 mousePosition);
    void OnActorClick();  // the press began on somebody
    bool beganOn(const VyClickDispatcherBase& dispatcher) const;
    Ref<InputInfo> inputInfo() const;

    FIELD(bool, IsPressDown);
    FIELD(bool, IsPressed);
    FIELD(bool, IsPressUp);
    FIELD(bool, IsClick);  // the press was a short one
    FIELD(bool, IsTouchOn);

    void created() override;
    void destroyed() override;
    void update() override;

private:
    void hear(const InputEvent& event);
    bool isMeantForUi(Vector2 onScreen);
    Ref<Object> pressedAt(VyEventDispatchType dispatchType, Vector2 point) const;
    void setState(bool isDown, bool isHeld, bool isUp);

    static inline Weak<VyInputManager> instance_;
    TouchState m_lastTouch = TouchState::NONE;
    Ref<InputInfo> m_inputInfo = make<InputInfo>();
    Weak<VyClickDispatcherBase> pressed_;  // where the press began
    double m_fPressedTime = 0;
    double f_Time = -1;  // when the last press began
    bool onClickActorFlag = false;
    int presses_ = 0;           // since the last frame
    Vector2 landing_, before_;  // of the last two, on the screen

    /// The newest press that the interface took. What was pressed may be gone when the world looks.
    struct UiPress {
        double time;
        Vector2 place;  // on the screen
    };
    std::optional<UiPress> uiPress_;
    bool isForUi_ = false;  // the press that lasts

    /// A finger that came down where a stick may come to it. The world hears of it only when it was a tap, or rests.
    struct Thumb {
        Vector2 landing;       // on the screen
        Callback<void()> tap;  // none once it steers
    };
    std::optional<Thumb> thumb_;
};
