/*
 * Keeps a rectangle's localPosition in step with its anchors and its parent's size. `anchored_`
 * holds the distance from the anchor point, and `put_` the position last written or accepted, by
 * which settleIn() tells a move from outside from a change of the layout. Sizes are worked out
 * when asked for, going up through the parents as long as the anchors are apart.
 */
#include "rect_transform.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(RectTransform) {
    METHODS(setSize, fillParent, worldCorners, hasPoint);
    READONLY(size, size);
    PROPERTY(anchoredPosition, anchoredPosition, setAnchoredPosition);
    PROPERTY(offsetMin, offsetMin, setOffsetMin);
    PROPERTY(offsetMax, offsetMax, setOffsetMax);
}

Ref<RectTransform> RectTransform::above() const {
    const Ref<SceneObject> on = object();
    const Ref<SceneObject> parent = on ? on->parent() : nullptr;
    return parent ? parent->transform().as<RectTransform>() : nullptr;
}

// ---- Place ----

/// The point it hangs on, in its parent's coordinates.
Vector2 RectTransform::hook(Vector2 parentSize, Vector2 parentPivot) const {
    // In a parent 200 wide with its pivot in the middle, anchors at 1 give 200 * (1 - 0.5) = 100,
    // its right edge.
    return parentSize * (anchorMin + (anchorMax - anchorMin) * pivot - parentPivot);
}

void RectTransform::settleIn(Vector2 parentSize, Vector2 parentPivot) {
    const Vector2 at = hook(parentSize, parentPivot);
    // Somebody has set localPosition directly: the new place is kept and the anchored position
    // worked out from it, not the other way round.
    if (!(localPosition.xy() == put_)) {
        anchored_ = localPosition.xy() - at;
        put_ = localPosition.xy();
        return;
    }
    put_ = at + anchored_;
    localPosition.x = put_.x;
    localPosition.y = put_.y;
}
void RectTransform::settle() const {
    const Ref<RectTransform> parent = above();
    // Settling only brings stored values up to date, so getters that are const may do it.
    auto& self = const_cast<RectTransform&>(*this);
    if (parent) self.settleIn(parent->size(), parent->pivot);
    else self.settleIn({}, {});
}
void RectTransform::moved() {
    const Ref<RectTransform> parent = above();
    put_ = localPosition.xy();
    anchored_ = put_ - (parent ? hook(parent->size(), parent->pivot) : Vector2());
}

Vector2 RectTransform::anchoredPosition() const {
    settle();
    return anchored_;
}
void RectTransform::setAnchoredPosition(Vector2 position) {
    // Takes in a move from outside first. Otherwise the second settle() would find it and
    // overwrite the position just given.
    settle();
    anchored_ = position;
    settle();
}

// ---- Size ----

Vector2 RectTransform::size() const {
    if (anchorMin == anchorMax) return sizeDelta;
    const Ref<RectTransform> parent = above();
    return sizeIn(parent ? parent->size() : Vector2());
}
// Only the difference is added, so the stretched part stays: with 200 from the parent and a
// sizeDelta of -20, asking for 150 makes it -50.
void RectTransform::setSize(Vector2 wanted) { sizeDelta = sizeDelta + wanted - size(); }

Vector2 RectTransform::offsetMin() const { return anchoredPosition() - sizeDelta * pivot; }
Vector2 RectTransform::offsetMax() const { return anchoredPosition() + sizeDelta * (Vector2(1, 1) - pivot); }
void RectTransform::setOffsetMin(Vector2 offset) {
    // Both are read before sizeDelta changes, as they depend on it. The opposite corner stays put:
    // with a width of 100 and a centred pivot, moving the left edge by 10 leaves 90 and moves the
    // pivot by 5.
    const Vector2 by = offset - offsetMin(), at = anchoredPosition();
    sizeDelta = sizeDelta - by;
    setAnchoredPosition(at + by * (Vector2(1, 1) - pivot));
}
void RectTransform::setOffsetMax(Vector2 offset) {
    const Vector2 by = offset - offsetMax(), at = anchoredPosition();
    sizeDelta = sizeDelta + by;
    setAnchoredPosition(at + by * pivot);
}
void RectTransform::fillParent() {
    anchorMin = {0, 0};
    anchorMax = {1, 1};
    sizeDelta = {0, 0};
    setAnchoredPosition({0, 0});
}

void RectTransform::hang(bool vertically, float from, float length) {
    const auto set = [&](float Vector2::*part, float anchor, float at) {
        anchorMin.*part = anchorMax.*part = anchor;
        sizeDelta.*part = length;
        anchored_.*part = at;
    };
    // localPosition itself changes only at the next settling.
    put_ = localPosition.xy();  // a move by localPosition doesn't count any more
    // The y axis points up, so distances from the upper edge become negative: 40 units long, 10
    // from the edge and with a centred pivot, it gets 30 across or -30 down.
    if (vertically) set(&Vector2::y, 1, -from - length * (1 - pivot.y));
    else set(&Vector2::x, 0, from + length * pivot.x);
}

List<Vector3> RectTransform::worldCorners() const {
    const Area a = area();
    return {toWorld({a.left, a.bottom}), toWorld({a.left, a.top}), toWorld({a.right, a.top}),
            toWorld({a.right, a.bottom})};
}
bool RectTransform::hasPoint(Vector3 world) const { return area().has(toLocal(world).xy()); }
