/*
 * Works out how long objects wish to be and places them, one direction at a time. A LayoutItem
 * gathers what an object's components ask for, a group's findWish() combines its children's
 * wishes, and arrange() shares out the real room and hangs the children in it. Widths have to be
 * settled before heights, because a graphic's preferred height and a grid's number of rows are
 * worked out from the current width.
 */
#include "layout.hpp"
#include <cmath>
#include "engine/core/saturated.hpp"
#include "engine/scene/scene_object.hpp"
#include "engine/text/text_lines.hpp"

DESCRIBE(LayoutElement) {}
DESCRIBE(SizeFitter) {}
DESCRIBE(LayoutGroup) { METHODS(preferredSize); }
DESCRIBE(LineLayout) {}
DESCRIBE(GridLayout) {}

static float part(Vector2 v, bool height) { return height ? v.y : v.x; }
static void setPart(Vector2& v, bool height, float to) {
    if (height) v.y = to;
    else v.x = to;
}

LayoutItem LayoutItem::of(const SceneObject& object) {
    LayoutItem item;
    item.rect = object.transform().as<RectTransform>();
    for (const Ref<Component>& c : object.components()) {
        // Components that aren't running have no say. Of several of one kind the last one counts.
        if (!c->isRunning()) continue;
        if (const auto graphic = c.as<Graphic>()) item.graphic = graphic;
        else if (const auto group = c.as<LayoutGroup>()) item.group = group;
        else if (const auto element = c.as<LayoutElement>()) item.element = element;
    }
    return item;
}

Wish LayoutItem::wish(bool height) const {
    Wish all;
    if (group) all = group->wish(height);
    // A graphic can only raise what the group prefers, while an element replaces it. With a group
    // at 80, a graphic at 120 and an element that prefers 50 but needs 60, the wish goes from 120
    // to 50 and ends at 60.
    if (graphic) {
        const float width = height ? rect->size().x : TextLines::unlimited;
        all.preferred = std::max(all.preferred, part(graphic->preferredSize(width), height));
    }
    if (element) {
        const auto overrule = [&](float& wish, Vector2 by) {
            if (part(by, height) >= 0) wish = part(by, height);
        };
        overrule(all.smallest, element->smallest);
        overrule(all.preferred, element->preferred);
        overrule(all.flexible, element->flexible);
    }
    all.preferred = std::max(all.preferred, all.smallest);
    return all;
}

void SizeFitter::fit(bool height) {
    if (!(height ? fitsHeight : fitsWidth)) return;
    // The components are looked up again only after the tree's version has changed.
    if (treeVersion_ != object()->treeVersion()) self_ = LayoutItem::of(*object());
    treeVersion_ = object()->treeVersion();
    if (!self_.rect) return;
    Vector2 size = self_.rect->size();
    setPart(size, height, self_.wish(height).preferred);
    self_.rect->setSize(size);
}

// ---- Groups ----

const LayoutGroup::Items& LayoutGroup::children() const {
    // The list is kept until the tree's version changes. A reference to it shows the new children
    // after that, so don't hold on to its elements.
    if (treeVersion_ == object()->treeVersion()) return children_;
    treeVersion_ = object()->treeVersion();
    children_.clear();
    for (const Ref<SceneObject>& child : object()->children()) {
        if (!child->isActiveInScene()) continue;
        LayoutItem item = LayoutItem::of(*child);
        if (item.rect && !(item.element && item.element->ignoresLayout)) children_.push_back(std::move(item));
    }
    return children_;
}
Wish LayoutGroup::wish(bool height) const {
    // Outside a round nothing is kept, as sizes may have changed since. Within one the first
    // answer stands, and it doesn't record its direction: a round must ask for widths or for
    // heights, not both.
    if (!Round::now_) return findWish(height);
    if (round_ != Round::now_) wish_ = findWish(height);
    round_ = Round::now_;
    return wish_;
}
float LayoutGroup::room(bool height) const {
    return part(transform().as<RectTransform>()->size(), height) - padding(height);
}
float LayoutGroup::begin(bool height, float needed) const {
    // The alignments count row by row in threes. MiddleRight is 5, so column 2 and row 1: 40 units
    // in a room of 100 begin 60 from the left padding, or 30 from the upper one.
    const int place = height ? static_cast<int>(alignment) / 3 : static_cast<int>(alignment) % 3;
    return (height ? paddingTop : paddingLeft) + (room(height) - needed) * static_cast<float>(place) / 2;
}

// ---- A row or a column ----

Wish LineLayout::wishOf(const LayoutItem& child, bool height) const {
    if (height ? setsHeights : setsWidths) return child.wish(height);
    // A child that keeps its size has equal smallest and preferred lengths, so it can't be shrunk.
    const float own = part(child.rect->sizeDelta, height);
    return {own, own, 0};
}

Wish LineLayout::findWish(bool height) const {
    Wish all;
    const Items& those = children();
    for (const LayoutItem& child : those) {
        const Wish one = wishOf(child, height);
        // Along the line the wishes add up; across it the largest one counts.
        const auto join = [&](float& sum, float more) { sum = height == isColumn ? sum + more : std::max(sum, more); };
        join(all.smallest, one.smallest);
        join(all.preferred, one.preferred);
        join(all.flexible, one.flexible);
    }
    // The check for an empty list matters: size() - 1 is unsigned and would wrap around to a huge
    // number.
    const float between = height == isColumn && !those.empty() ? spacing * static_cast<float>(those.size() - 1) : 0;
    all.smallest += padding(height) + between;
    all.preferred += padding(height) + between;
    return all;
}

void LineLayout::arrange(bool height) const {
    const Items& those = children();
    const bool sets = height ? setsHeights : setsWidths;
    const float inside = room(height);
    // Across the line the children don't compete for room, so each is sized and aligned on its
    // own.
    if (height != isColumn) {
        for (const LayoutItem& child : those) {
            const Wish one = wishOf(child, height);
            const bool fills = sets && (stretches || one.flexible > 0);
            const float length = fills ? inside : sets ? std::min(one.preferred, inside) : one.preferred;
            child.rect->hang(height, begin(height, length), length);
        }
        return;
    }
    const Wish all = wish(height);
    // The preferred sum includes the padding, so the padding is added to the room as well. With
    // 180 inside, 20 of padding, 250 preferred and 150 smallest, the surplus is -50 and `lacking`
    // 0.5: a child that prefers 100 and needs 60 gets 80.
    const float outside = padding(height), surplus = inside + outside - all.preferred;
    const float lacking = all.preferred > all.smallest
                              ? std::clamp(-surplus / (all.preferred - all.smallest), 0.0f, 1.0f)
                              : 0;  // how far they shrink towards the smallest size
    // `shares` matters as a divisor only if no child is flexible; stretching then gives everyone
    // an equal part. Otherwise the surplus follows the flexible values, even when stretching: 90
    // units for 1 and 2 become 30 and 60.
    const float shares = stretches ? std::max(all.flexible, static_cast<float>(those.size())) : all.flexible;
    const bool grows = sets && surplus > 0 && shares > 0;
    // Growing children use up the whole room, so there is nothing left to align.
    float at = grows ? begin(height, inside) : begin(height, all.preferred - outside);
    // Too long a line begins at the padding and runs over at the far end; centring would push its
    // first children out as well.
    if (surplus < 0) at = height ? paddingTop : paddingLeft;
    for (const LayoutItem& child : those) {
        const Wish one = wishOf(child, height);
        float length = one.preferred;
        if (sets && surplus < 0) length -= (one.preferred - one.smallest) * lacking;
        if (grows) length += surplus * (all.flexible > 0 ? one.flexible / all.flexible : 1 / shares);
        child.rect->hang(height, at, length);
        at += length + spacing;
    }
}

// ---- A grid ----

int GridLayout::columnCount(int children) const {
    if (columns > 0) return columns;
    // The last column needs no spacing after it, so one is added to the room: 320 units hold three
    // cells of 100 with gaps of 10, as 330 / 110 is 3. The small extra keeps a rounding error from
    // losing that third column.
    const float fitting = (room(false) + spacing.x + 0.001f) / std::max(cellSize.x + spacing.x, 1.0f);
    return std::clamp(saturated<int>(fitting), 1, std::max(children, 1));
}
Wish GridLayout::findWish(bool height) const {
    const int count = static_cast<int>(children().size());
    const auto length = [&](int cells) {
        const auto n = static_cast<float>(cells);
        return padding(height) + n * part(cellSize, height) + std::max(n - 1, 0.0f) * part(spacing, height);
    };
    if (height) {
        // This reads the width the grid has now. The rows are rounded up: 7 children in 3 columns
        // take 3.
        const int wide = columnCount(count);
        const float needed = length((count + wide - 1) / wide);
        return {needed, needed, 0};
    }
    // With no fixed number of columns it prefers a nearly square grid, 3 columns for 7 children,
    // but can do with one.
    const int wide = columns > 0 ? columns : static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
    return {length(columns > 0 ? columns : std::min(count, 1)), length(wide), 0};
}
void GridLayout::arrange(bool height) const {
    const Items& those = children();
    const int count = static_cast<int>(those.size()), wide = columnCount(count);
    const int cells = height ? (count + wide - 1) / wide : std::min(wide, count);
    const float cell = part(cellSize, height), gap = part(spacing, height);
    // The gap after the last cell is taken off, so that the block of cells is aligned exactly.
    const float from = begin(height, static_cast<float>(cells) * (cell + gap) - gap);
    for (int i = 0; i < count; ++i)
        those[static_cast<std::size_t>(i)].rect->hang(
            height, from + static_cast<float>(height ? i / wide : i % wide) * (cell + gap), cell);
}
