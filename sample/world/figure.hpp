// Somebody who walks about, seen from eight sides.
#pragma once
#include "engine/animation/animator.hpp"
#include "engine/scene/vector.hpp"

/// Its animator hears how fast it walks, as the parameter "speed", and where it looks: "side", from 0 (right) on round
/// to the left.
class Figure : public Component {
    CLASS(Figure, Component);

public:
    FIELD(float, speed) = 1;  // units a second

    Vector2 place() const;
    /// Straight on, around what is in the way; it stops where that leads no nearer.
    void walkTo(Vector2 place);
    void turnTo(Vector2 place);

    void update() override;

private:
    void step(float length);

    Vector2 target_;
    bool walking_ = false;
    int side_ = 6;
};
