/*
 * Does the arithmetic of placements: the way back from the screen, the nesting of a child, and the
 * box around an area.
 */
#include "placement.hpp"

Vector2 Placement::back(Vector2 p) const {
    // The determinant of the two axes. It is zero when they lie on one line, and then there is no
    // way back.
    const float stretch = xx * yy - xy * yx;
    if (stretch == 0) return {1e9f, 1e9f};
    const float dx = p.x - x, dy = p.y - y;
    return {(yy * dx - yx * dy) / stretch, (xx * dy - xy * dx) / stretch};
}

Placement Placement::of(const Transform& child) const {
    // The child's position and axes go through this placement: doubled by the parent and tripled
    // itself, a child is stretched 6 times.
    const Vector2 at = (*this)(child.localPosition.xy());
    Vector3 right(child.localScale.x, 0), up(0, child.localScale.y);
    if (!(child.localRotation == Quaternion())) {
        right = child.localRotation * right;
        up = child.localRotation * up;
    }
    return {xx * right.x + yx * right.y,
            xy * right.x + yy * right.y,
            xx * up.x + yx * up.y,
            xy * up.x + yy * up.y,
            at.x,
            at.y};
}

Area Placement::cover(const Area& area) const {
    const Vector2 a = (*this)({area.left, area.bottom}), b = (*this)({area.right, area.top});
    // Two opposite corners are enough here. A negative scale swaps them, hence min and max.
    if (isUpright()) return {std::min(a.x, b.x), std::min(a.y, b.y), std::max(a.x, b.x), std::max(a.y, b.y)};
    const Vector2 c = (*this)({area.left, area.top}), d = (*this)({area.right, area.bottom});
    return {std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y}), std::max({a.x, b.x, c.x, d.x}),
            std::max({a.y, b.y, c.y, d.y})};
}
