/*
 * Builds columns, rows and grids, lets a frame lay them out and compares where the children end
 * up. A change has to be followed by a frame before placeOf() shows it, while preferredSize()
 * answers earlier. placeOf() measures downwards from the parent's upper edge, although the rects
 * themselves have y growing upwards.
 */
#include "engine/ui/layout.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"
#include "tests/support/ui_test.hpp"

namespace {

/// Counts how often layouts ask for its size.
class Asked : public Graphic {
    CLASS(Asked, Graphic);

public:
    Vector2 preferredSize(float) const override {
        ++times;
        return {30, 20};
    }
    static inline int times = 0;

protected:
    void fillMesh(Mesh&) override {}
};
DESCRIBE(Asked) {}

class LayoutTest : public UiTest {
protected:
    /// Left, upper edge (from the parent's upper left corner), width and height.
    static std::vector<int> placeOf(const Ref<Component>& c) {
        const auto rect = rectOf(c), parent = rect->parent().as<RectTransform>();
        // Areas are relative to the rect's own pivot, so the position is needed to bring both
        // together. The parent must have a RectTransform.
        const Area own = rect->area(), outer = parent->area();
        // A cast alone cuts towards zero, so 39.99 would become 39; with half a unit added it
        // gives 40.
        const auto whole = [](float x) { return static_cast<int>(x + (x < 0 ? -0.5f : 0.5f)); };
        return {whole(rect->localPosition.x + own.left - outer.left),
                whole(outer.top - rect->localPosition.y - own.top), whole(own.width()), whole(own.height())};
    }
    using Place = std::vector<int>;
};

TEST_F(LayoutTest, AColumnGrowsWithItsTexts) {
    const auto column = add<LineLayout>("column", {300, 300}, {200, 10});
    column->isColumn = column->setsWidths = column->setsHeights = true;
    column->spacing = 5;
    column->paddingTop = column->paddingLeft = 10;
    column->object()->add<SizeFitter>()->fitsHeight = true;
    rectOf(column)->pivot = {0.5f, 1};
    const auto text = add<Label>(column->object(), "text", {0, 0}, {0, 0});
    text->fontSize = 20;
    text->text = "一行";
    const auto line = add<Image>(column->object(), "line", {0, 0}, {0, 0});
    const auto element = line->object()->add<LayoutElement>();
    element->preferred = {60, 7};
    const auto ignored = add<Image>(column->object(), "ignored", {1, 2}, {3, 4});
    ignored->object()->add<LayoutElement>()->ignoresLayout = true;
    frames(1);
    const int high = placeOf(text)[3];
    EXPECT_EQ(placeOf(text), (Place{10, 10, 40, high}));
    EXPECT_EQ(placeOf(line), (Place{10, 15 + high, 60, 7}));
    EXPECT_EQ(placeOf(ignored)[2], 3);
    // Padding 10, the text, spacing 5 and the line's 7 make 22 + high; the ignored child adds
    // neither height nor spacing.
    EXPECT_EQ(rectOf(column)->size().y, static_cast<float>(22 + high));
    text->text = "这是很长的一段文字，一行放不下，所以要换行。";
    EXPECT_GT(column->preferredSize().x, 300);  // asked before the frame's layout
    frames(1);
    EXPECT_GE(placeOf(text)[3], 2 * high);
    EXPECT_EQ(placeOf(line)[1], 15 + placeOf(text)[3]);
    element->preferred.y = 27;  // a tween opens a section
    line->object()->setActive(true);
    frames(1);
    EXPECT_EQ(rectOf(column)->size().y, static_cast<float>(42 + placeOf(text)[3]));
    // An inactive child takes its spacing along, so the padding of 10 and the text remain.
    line->object()->setActive(false);
    frames(1);
    EXPECT_EQ(rectOf(column)->size().y, static_cast<float>(10 + placeOf(text)[3]));
}

TEST_F(LayoutTest, ARowSharesWhatIsLeftAndShrinksToTheSmallest) {
    const auto row = add<LineLayout>("row", {300, 300}, {300, 50});
    row->setsWidths = true;
    std::vector<Ref<LayoutElement>> cells;
    for (int i = 0; i < 3; ++i) {
        cells.push_back(add<LayoutElement>(row->object(), "cell", {0, 0}, {10, 20}));
        cells.back()->preferred = {50, -1};
        cells.back()->smallest = {20, -1};
    }
    cells[1]->flexible = {1, -1};
    cells[2]->flexible = {2, -1};
    frames(1);
    // The cells want 150 of 300. The rest is shared 1 to 2 by the flexible ones: 50 + 50 = 100 and
    // 50 + 100 = 150.
    EXPECT_EQ(placeOf(cells[0]), (Place{0, 0, 50, 20}));
    EXPECT_EQ(placeOf(cells[1]), (Place{50, 0, 100, 20}));
    EXPECT_EQ(placeOf(cells[2]), (Place{150, 0, 150, 20}));
    // 45 units are missing, and the cells can give up 30 each, 90 in all. Each loses half of its
    // 30 and is 35 wide.
    rectOf(row)->sizeDelta.x = 105;
    frames(1);
    EXPECT_EQ(placeOf(cells[2]), (Place{70, 0, 35, 20}));
    rectOf(row)->sizeDelta.x = 300;
    cells[1]->flexible = cells[2]->flexible = {-1, -1};
    // With no flexible cell 150 units stay free at the left, and 50 - 20 = 30 above.
    row->alignment = ChildAlignment::LowerRight;
    frames(1);
    EXPECT_EQ(placeOf(cells[0]), (Place{150, 30, 50, 20}));
}

TEST_F(LayoutTest, AGridFillsItsRows) {
    // Four columns just fit: 4 * 50 + 3 * 10 = 230. Cell 5 is then the second in the second row,
    // at 60 and 45.
    const auto grid = add<GridLayout>("grid", {300, 300}, {230, 300});
    grid->cellSize = {50, 40};
    grid->spacing = {10, 5};
    std::vector<Ref<Image>> cells;
    for (int i = 0; i < 6; ++i) cells.push_back(add<Image>(grid->object(), "cell", {0, 0}, {1, 1}));
    frames(1);
    EXPECT_EQ(placeOf(cells[3]), (Place{180, 0, 50, 40}));
    EXPECT_EQ(placeOf(cells[5]), (Place{60, 45, 50, 40}));
    // Replaces the count taken from the width. Cell 5 moves to the third row, at 2 * 45 = 90.
    grid->columns = 2;
    frames(1);
    EXPECT_EQ(placeOf(cells[5]), (Place{60, 90, 50, 40}));
    EXPECT_EQ(grid->preferredSize(), Vector2(110, 130));
}

TEST_F(LayoutTest, NestedColumnsAskWhatIsInThemOnce) {
    Ref<SceneObject> inner = canvas->object();
    Ref<LineLayout> outermost;
    for (int i = 0; i < 50; ++i) {
        const auto column = add<LineLayout>(inner, "column", {300, 300}, {100, 100});
        column->isColumn = column->setsWidths = column->setsHeights = true;
        column->paddingTop = 1;
        column->object()->add<SizeFitter>()->fitsHeight = true;
        if (!outermost) outermost = column;
        inner = column->object();
    }
    const auto leaf = add<Asked>(inner, "leaf", {0, 0}, {0, 0});
    Asked::times = 0;
    frames(1);
    // If every column asked its child twice and kept no answer, 50 levels would come to 2^50
    // questions.
    EXPECT_LE(Asked::times, 10);
    // The 50 columns add a padding of 1 each to the leaf's height of 20.
    EXPECT_EQ(rectOf(outermost)->size().y, 70);
    EXPECT_EQ(placeOf(leaf), (Place{0, 1, 30, 20}));
}

}  // namespace
