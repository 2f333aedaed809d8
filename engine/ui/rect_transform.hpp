// The transform of everything on a canvas: a rectangle that hangs on its parent's.
#pragma once
#include "placement.hpp"

class RectTransform : public Transform {
    CLASS(RectTransform, Transform);

public:
    // The part of the parent's rectangle that it hangs on: 0 is its left or lower edge, 1 the right or upper one.
    // Apart from each other they stretch it with the parent.
    FIELD(Vector2, anchorMin) = Vector2(0.5f, 0.5f);
    FIELD(Vector2, anchorMax) = Vector2(0.5f, 0.5f);
    /// The point of its own rectangle that stands at its place, and about which it turns.
    FIELD(Vector2, pivot) = Vector2(0.5f, 0.5f);
    /// How much larger it is than what it hangs on: its size, unless it stretches.
    FIELD(Vector2, sizeDelta) = Vector2(100, 100);

    /// From the point it hangs on to its pivot.
    Vector2 anchoredPosition() const;
    void setAnchoredPosition(Vector2 position);
    /// As laid out, stretching included.
    Vector2 size() const;
    void setSize(Vector2 size);
    // From its anchors to its lower left and upper right corner.
    Vector2 offsetMin() const;
    void setOffsetMin(Vector2 offset);
    Vector2 offsetMax() const;
    void setOffsetMax(Vector2 offset);
    /// Fills its parent.
    void fillParent();

    /// Hangs on the parent's upper left corner, in one direction: this far from it, and this long.
    void hang(bool vertically, float from, float length);

    /// Its rectangle in its own coordinates, which begin at the pivot.
    Area area() const { return areaOf(size()); }
    Area areaOf(Vector2 size) const {
        return {-pivot.x * size.x, -pivot.y * size.y, (1 - pivot.x) * size.x, (1 - pivot.y) * size.y};
    }
    /// Lower left, upper left, upper right, lower right.
    List<Vector3> worldCorners() const;
    bool hasPoint(Vector3 world) const;

    /// False while a canvas group around it lets nobody use it.
    bool isUsable() const { return usable_; }

    void settle() const override;
    /// Brings localPosition up to date, as settle() does, for a parent whose size and pivot are known.
    void settleIn(Vector2 parentSize, Vector2 parentPivot);
    Vector2 sizeIn(Vector2 parentSize) const { return sizeDelta + parentSize * (anchorMax - anchorMin); }

protected:
    void moved() override;

private:
    friend class Canvas;
    Ref<RectTransform> above() const;
    Vector2 hook(Vector2 parentSize, Vector2 parentPivot) const;

    // `put_` is the localPosition that the layout has set: another one means that somebody has moved the rectangle.
    FIELD(Vector2, anchored_);
    FIELD(Vector2, put_);
    bool usable_ = true;
};
