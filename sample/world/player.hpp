// The player's hand and eyes: its figure follows taps on the ground and the stick, the camera follows the figure.
#pragma once
#include "engine/input/input.hpp"
#include "engine/render/camera.hpp"
#include "engine/ui/joystick.hpp"
#include "figure.hpp"

class Player : public Component {
    CLASS(Player, Component);

public:
    FIELD(Ref<Figure>, figure);
    FIELD(Ref<Camera>, camera);
    FIELD(Ref<Joystick>, stick);
    FIELD(Vector2, world);          // from its middle to its edges, which the camera doesn't cross
    FIELD(Event<Vector2>, tapped);  // where on the ground

    void enabled() override;
    void disabled() override;
    void update() override;
    void lateUpdate() override;

private:
    void take(InputEvent& event);
};
