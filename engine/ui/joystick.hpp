// A stick on the screen: pushed with a finger, it says where to, each frame.
#pragma once
#include "events.hpp"
#include "rect_transform.hpp"

class Joystick : public Component, public EventHandler {
    CLASS(Joystick, Component);

public:
    FIELD(Ref<RectTransform>, thumb);
    FIELD(float, reach) = 0.5f;  // how far the thumb goes, in parts of the stick's width
    FIELD(float, travel) = 1;    // how far the finger goes for each unit of the thumb
    FIELD(float, deadZone) = 0;  // what counts as centred, from 0 to 1
    FIELD(bool, horizontal) = true;
    FIELD(bool, vertical) = true;
    FIELD(bool, activated) = true;  // whether it takes fingers
    FIELD(Event<>, touched);
    FIELD(Event<>, moveStarted);   // it leaves the centre
    FIELD(Event<Vector2>, moved);  // every frame outside the centre; 1 is fully pushed
    FIELD(Event<>, moveEnded);     // it is back, or let go
    FIELD(Event<>, released);

    bool isDragged() const { return static_cast<bool>(finger_); }
    Vector2 value() const { return value_; }
    /// Moves the stick to where the finger came down, and gives it the finger, which may have moved on since.
    void comeTo(const Ref<PointerEvent>& finger);
    void letGo();

    void update() override;
    void disabled() override { letGo(); }
    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

protected:
    Ref<PointerEvent> finger_;  // none while nobody holds it

private:
    void show(Vector2 offset, float radius);
    Vector2 value_;
};
