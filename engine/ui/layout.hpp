// Rectangles that place what is in them, or take their size from it. Each function does widths or heights.
#pragma once
#include "graphic.hpp"

/// Says how large its object wants to be, whatever is shown on it. Negative: it has no opinion.
class LayoutElement : public Component {
    CLASS(LayoutElement, Component);

public:
    FIELD(bool, ignoresLayout) = false;
    FIELD(Vector2, smallest) = Vector2(-1, -1);
    FIELD(Vector2, preferred) = Vector2(-1, -1);
    FIELD(Vector2, flexible) = Vector2(-1, -1);  // its share of the room that is left
};

struct Wish {
    float smallest = 0;
    float preferred = 0;
    float flexible = 0;
};

class LayoutGroup;

/// An object as layouts see it.
struct LayoutItem {
    Ref<RectTransform> rect;
    Ref<LayoutElement> element;  // may be none, like the next two
    Ref<Graphic> graphic;
    Ref<LayoutGroup> group;

    static LayoutItem of(const SceneObject& object);
    /// What they all ask for together.
    Wish wish(bool height) const;
};

/// Takes its size from what its object prefers.
class SizeFitter : public Component {
    CLASS(SizeFitter, Component);

public:
    FIELD(bool, fitsWidth) = false;
    FIELD(bool, fitsHeight) = false;
    void fit(bool height);

private:
    LayoutItem self_;
    unsigned treeVersion_ = 0;
};

ENUM(ChildAlignment, int, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
     LowerCenter, LowerRight)

class LayoutGroup : public Component {
    CLASS(LayoutGroup, Component);

public:
    FIELD(float, paddingLeft);
    FIELD(float, paddingRight);
    FIELD(float, paddingTop);
    FIELD(float, paddingBottom);
    FIELD(ChildAlignment, alignment) = ChildAlignment::UpperLeft;

    /// As large as it must be for its children to have what they prefer, now.
    Vector2 preferredSize() const { return {wish(false).preferred, wish(true).preferred}; }
    Wish wish(bool height) const;
    virtual void arrange(bool height) const = 0;

    /// While there is one, each group finds out only once what it wishes: whatever is around it asks, too. Nothing may
    /// change that meanwhile but what was asked before.
    class Round {
    public:
        Round() { now_ = ++last_; }
        ~Round() { now_ = 0; }
        Round(const Round&) = delete;
        Round& operator=(const Round&) = delete;

    private:
        friend class LayoutGroup;
        static inline unsigned now_ = 0, last_ = 0;
    };
    void disabled() override {
        children_.clear();
        treeVersion_ = 0;
    }

protected:
    virtual Wish findWish(bool height) const = 0;

    using Items = std::vector<LayoutItem>;
    const Items& children() const;
    float padding(bool height) const { return height ? paddingTop + paddingBottom : paddingLeft + paddingRight; }
    float room(bool height) const;  // inside the padding
    /// Where children that need this much of the room begin, from the left or upper edge.
    float begin(bool height, float needed) const;

private:
    mutable Items children_;
    mutable unsigned treeVersion_ = 0;
    mutable Wish wish_;
    mutable unsigned round_ = 0;  // in which it was found
};

/// One after another, in a row or a column.
class LineLayout : public LayoutGroup {
    CLASS(LineLayout, LayoutGroup);

public:
    FIELD(bool, isColumn) = false;
    FIELD(float, spacing);
    FIELD(bool, setsWidths) = false;  // gives children the size they prefer, else they keep theirs
    FIELD(bool, setsHeights) = false;
    FIELD(bool, stretches) = false;  // children also share the room that is left

    void arrange(bool height) const override;

private:
    Wish findWish(bool height) const override;
    Wish wishOf(const LayoutItem& child, bool height) const;
};

/// Equal cells, filled row by row.
class GridLayout : public LayoutGroup {
    CLASS(GridLayout, LayoutGroup);

public:
    FIELD(Vector2, cellSize) = Vector2(100, 100);
    FIELD(Vector2, spacing);
    FIELD(int, columns) = 0;  // 0: as many as there is room for

    void arrange(bool height) const override;

private:
    Wish findWish(bool height) const override;
    int columnCount(int children) const;
};
