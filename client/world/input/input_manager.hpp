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
    Vector3 GetTouchPoint();         // in the world; far away without a camera
    Vector3 pointAt(Vector2 place);  // the same for another place on the screen
    void SetTouchPoint(Vector3 value);
    Vector3 GetTouchDir() const;
    void SetTouchDir(Vector3 value);

    FIELD(TouchState, currTouch) = TouchState::NONE;
    FIELD(Vector3, touchPoint);
    FIELD(Vector3, touchDir);
    FIELD(Vector3, vv);  // on the screen

private:
    std::optional<Vector2> place_;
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
    /// The longest time between the two presses that end automatic fighting: enough to do it after reading the tip.
    static constexpr double slowDoublePress = 0.5;

    FIELD(bool, IsPressDown);
    FIELD(bool, IsPressed);
    FIELD(bool, IsPressUp);
    FIELD(bool, IsClick);  // the press was a short one
    FIELD(bool, IsTouchOn);

    void created() override;
    void destroyed() override;
    void update() override;

private:
    struct Landing {
        Vector2 place;  // on the screen
        bool isUsed;    // the interface took it; noted at once, as the control may be gone when the world looks
    };
    enum class Target { Ground, Somebody, Interface };
    /// Ignored: the press was meant for the interface, or for somebody who isn't there any more.
    enum class Meaning { Single, SecondOfTwo, Ignored };
    struct Press {
        double time = -1;
        Vector2 place;  // on the screen
        Target target = Target::Ground;
        Meaning meaning = Meaning::Single;
        bool wasHeard() const { return meaning != Meaning::Ignored || target == Target::Interface; }
    };
    void hear(const InputEvent& event);
    void land(TouchState touch, const Landing& landing);
    void hold(TouchState last);
    void lift(Vector2 place);
    void interpret(const Press& before, bool isDeep);
    void tellPress(bool isDeep, Vector3 point);
    Ref<Object> pressedAt(VyEventDispatchType dispatchType, Vector2 point) const;
    void setState(bool isDown, bool isHeld, bool isUp);

    static inline Weak<VyInputManager> instance_;
    TouchState m_lastTouch = TouchState::NONE;
    Ref<InputInfo> m_inputInfo = make<InputInfo>();
    Weak<VyClickDispatcherBase> pressed_;  // what the press began on
    bool onClickActorFlag = false;
    std::vector<Landing> landings_;  // since the last frame
    Press press_;                    // the newest one
    Press heard_;                    // the newest before it that somebody got

    /// A finger that came down where a stick may come to it. The world hears of it only when it was a tap, or rests.
    struct Thumb {
        Callback<void()> tap;  // tells the world of the press; none once the finger steers
    };
    std::optional<Thumb> thumb_;
};
