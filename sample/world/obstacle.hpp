// What figures walk around: a box with round corners; without a core it's a circle.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/scene/listed.hpp"
#include "engine/scene/vector.hpp"

class Obstacle : public Component, public Listed<Obstacle> {
    CLASS(Obstacle, Component);

public:
    FIELD(Vector2, core);  // from its middle to the edges; `radius` comes around that
    FIELD(float, radius) = 0.2f;

    /// The place itself, or where something in the way pushes whoever wants to stand there.
    static Vector2 clear(Vector2 place);

    void enabled() override { list(); }
    void disabled() override { unlist(); }

private:
    Vector2 push(Vector2 place) const;
};
