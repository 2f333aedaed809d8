// An upright rectangle.
#pragma once
#include <algorithm>
#include "engine/scene/vector.hpp"

struct Area {
    float left = 0, bottom = 0, right = 0, top = 0;

    /// What grows with each point that it includes.
    static constexpr Area nothing() { return {1e30f, 1e30f, -1e30f, -1e30f}; }
    void include(float x, float y) {
        left = std::min(left, x);
        right = std::max(right, x);
        bottom = std::min(bottom, y);
        top = std::max(top, y);
    }

    float width() const { return right - left; }
    float height() const { return top - bottom; }
    bool has(Vector2 p) const { return p.x >= left && p.x <= right && p.y >= bottom && p.y <= top; }
    /// Their edges may be the same.
    bool touches(const Area& o) const {
        return left <= o.right && o.left <= right && bottom <= o.top && o.bottom <= top;
    }
    bool overlaps(const Area& o) const { return left < o.right && o.left < right && bottom < o.top && o.bottom < top; }
    /// The part that both have; turned inside out when there is none.
    Area within(const Area& o) const {
        return {std::max(left, o.left), std::max(bottom, o.bottom), std::min(right, o.right), std::min(top, o.top)};
    }
    /// The smallest one around both.
    Area with(const Area& o) const {
        return {std::min(left, o.left), std::min(bottom, o.bottom), std::max(right, o.right), std::max(top, o.top)};
    }
    bool operator==(const Area&) const = default;
};
