// A rectangle by its lower left corner and its size, as scripts give it.
#pragma once
#include "engine/core/describe.hpp"

struct Rect {
    STRUCT(Rect);
    Rect() = default;
    Rect(float left, float bottom, float wide, float high) : x(left), y(bottom), width(wide), height(high) {}
    void construct(float left, float bottom, float wide, float high) { *this = {left, bottom, wide, high}; }

    FIELD(float, x) = 0;
    FIELD(float, y) = 0;
    FIELD(float, width) = 0;
    FIELD(float, height) = 0;
};
