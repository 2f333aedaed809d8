// Where things stand on the screen and how they got there.
#pragma once
#include "engine/render/area.hpp"
#include "engine/scene/transform.hpp"

/// Takes a point of a rectangle's own coordinates to the screen: turned, stretched and moved.
struct Placement {
    float xx = 1, xy = 0;  // where the x axis points, and how long it is
    float yx = 0, yy = 1;
    float x = 0, y = 0;

    Vector2 operator()(Vector2 p) const { return {xx * p.x + yx * p.y + x, xy * p.x + yy * p.y + y}; }
    /// The point that operator() takes to `p`. A flattened rectangle has none: the result is then somewhere far away.
    Vector2 back(Vector2 p) const;
    /// The placement of a child of this rectangle.
    Placement of(const Transform& child) const;
    /// What an area covers on the screen; of a turned one the box around it.
    Area cover(const Area& area) const;
    bool isUpright() const { return xy == 0 && yx == 0; }
    bool operator==(const Placement&) const = default;
};
