/*
 * Draws small canvases into a window and checks them by the colours on the screen, by counts of
 * mesh fillings, canvas drawings and draw calls, and by the resulting vertices and hits. A change
 * shows after the next frame, so tests run one before they read pixel(), which takes a new picture
 * of the screen at each call. Diamond and Doubler supply a mesh with known corners and an effect
 * that alters it. Pixels are counted with y growing upwards.
 */
#include <cmath>
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"
#include "tests/support/ui_test.hpp"

namespace {

// Counts how often its mesh is filled. The corners go left, top, right, bottom, so vertices[2] is
// the right one, at x = 10.
struct Diamond : Graphic {
    CLASS(Diamond, Graphic);
    int fillings = 0;
    void fillMesh(Mesh& mesh) override {
        ++fillings;
        const u32 c = color.packed();
        mesh.addQuad({-10, 0, 0, 0, c}, {0, 10, 0, 0, c}, {10, 0, 0, 0, c}, {0, -10, 0, 0, c});
    }
};
DESCRIBE(Diamond) {}

struct Doubler : MeshEffect {
    CLASS(Doubler, MeshEffect);
    // Works in place, so the mesh has to be filled afresh before this runs again, or 10 would
    // become 20 and then 40.
    void change(Mesh& mesh) override {
        for (Vertex& v : mesh.vertices) v.x *= 2;
    }
};
DESCRIBE(Doubler) {}

class GraphicTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        theWindow().open("test", 512, 160, true);
    }
    /// What the player sees there.
    std::string pixel(int x, int y) {
        picture_ = theScreen().picture();
        return at(x, y);
    }
    static Ref<Texture> textureOf(Picture pixels) {
        const auto texture = make<Texture>();
        texture->setPicture(std::move(pixels));
        return texture;
    }
};

TEST_F(GraphicTest, MeshesAreBuiltOncePerChangeAndUnchangedCanvasesArentDrawn) {
    const auto diamond = add<Diamond>("diamond", {100, 100}, {20, 20});
    frames(3);
    EXPECT_EQ(diamond->fillings, 1);
    EXPECT_EQ(canvas->drawings(), 1);
    // Two marks and a new colour before the same frame cost a single filling and a single drawing.
    diamond->setDirty();
    diamond->setDirty();
    diamond->color = {1, 0, 0};
    frames(3);
    EXPECT_EQ(diamond->fillings, 2);
    EXPECT_EQ(canvas->drawings(), 2);
    const auto effect = diamond->object()->add<Doubler>();
    frames(1);
    EXPECT_EQ(diamond->mesh().vertices[2].x, 20);
    effect->setEnabled(false);
    frames(1);
    EXPECT_EQ(diamond->mesh().vertices[2].x, 10);
    diamond->transform()->localPosition.x += 5;  // moving needs no new mesh
    const int fillings = diamond->fillings, drawings = canvas->drawings();
    frames(1);
    EXPECT_EQ(diamond->fillings, fillings);
    EXPECT_EQ(canvas->drawings(), drawings + 1);
}

TEST_F(GraphicTest, LaterSiblingsAndLargerOrdersAreInFrontAndGroupsFade) {
    const auto back = add<Image>("back", {100, 100}, {50, 50}), front = add<Image>("front", {100, 100}, {50, 50});
    back->color = {1, 0, 0};
    front->color = {0, 1, 0};
    frames(1);
    EXPECT_EQ(pixel(100, 100), "00ff00");
    // Among siblings the later one is in front. A canvas of its own with order 1 lifts this one,
    // for hits() as well as on the screen.
    back->object()->add<Canvas>()->sortingOrder = 1;
    frames(1);
    EXPECT_EQ(pixel(100, 100), "ff0000");
    EXPECT_EQ(EventSystem::hits({100, 100})[0], back->object());
    back->object()->add<CanvasGroup>()->alpha = 0.5f;
    frames(1);
    // Half of 255 is rounded up to 80 for the red, and 7f of the green behind it remains.
    EXPECT_EQ(pixel(100, 100), "807f00");
    back->object()->setActive(false);
    frames(1);
    EXPECT_EQ(pixel(100, 100), "00ff00");
}

TEST_F(GraphicTest, CanvasesCoverTheWorldAndThoseWithACameraStandBehindTheOthers) {
    placeSquare(Color(0, 0, 1), 0, 0, 1000)->sortingOrder = 1000;
    const auto cover = [&](const Ref<Canvas>& on, Color color) {
        const auto image = add<Image>(on->object(), "cover", {256, 80}, {50, 50});
        image->color = color;
        return image->object();
    };
    const auto front = cover(canvas, {1, 0, 0});
    const auto other = make<SceneObject>("Other")->add<Canvas>();
    other->sortingOrder = 5;
    // Its order of 5 doesn't bring a canvas with a camera before one without, nor does 1000 lift
    // the square above either. Taking away the layers shows red, green, then blue.
    other->camera = camera_;
    cover(other, {0, 1, 0});
    frames(1);
    EXPECT_EQ(pixel(256, 80), "ff0000");
    front->setActive(false);
    frames(1);
    EXPECT_EQ(pixel(256, 80), "00ff00");
    other->setEnabled(false);
    frames(1);
    EXPECT_EQ(pixel(256, 80), "0000ff");
}

TEST_F(GraphicTest, WhatLooksAlikeIsDrawnTogetherUnlessSomethingIsBetween) {
    const auto texture = textureOf({1, 1, {255, 255, 255, 255}});
    for (int i = 0; i < 10; ++i) {
        const auto icon = add<RawImage>("icon", {50 + 40 * static_cast<float>(i), 100}, {30, 30});
        icon->picture = texture;
        // The bar lies within its icon, and the icons are 40 apart but 30 wide, so no bar touches
        // another icon. The icons can therefore be drawn first and the bars after them: 2 calls
        // for 20 images.
        add<Image>(icon->object(), "bar", {15, 5}, {30, 10})->color = {1, 0, 0};
    }
    const auto calls = [] {
        // The counter runs on, so a frame's share is a difference. A canvas that hasn't changed
        // still costs its calls.
        const int before = thePainter().drawCalls;
        frames(1);
        return thePainter().drawCalls - before;
    };
    frames(1);
    EXPECT_EQ(pixel(410, 90), "ff0000");
    EXPECT_EQ(calls(), 2);
    // Has the texture of the icons but covers the first bar, so it can't join their call and needs
    // a third.
    const auto above = add<RawImage>("above", {50, 100}, {30, 30});
    above->picture = texture;
    above->color = {0, 0, 1};
    frames(1);
    EXPECT_EQ(calls(), 3);
    EXPECT_EQ(pixel(50, 90), "0000ff");
}

TEST_F(GraphicTest, MasksCutWhatIsBelowThem) {
    const auto mask = add<Image>("mask", {100, 100}, {40, 40});
    mask->color = {0, 0, 1};
    mask->object()->add<RectMask>();
    // Reaches from -100 to 300, while the mask ends at 120: pixel 119 shows it, 121 doesn't, and
    // at 150 it can't be hit either.
    add<Image>(mask->object(), "wide", {20, 20}, {400, 10})->color = {1, 0, 0};
    frames(1);
    EXPECT_EQ(pixel(119, 100), "ff0000");
    EXPECT_EQ(pixel(121, 100), "000000");
    EXPECT_EQ(EventSystem::hits({150, 100}).size(), 0);
    EXPECT_EQ(EventSystem::hits({110, 100}).size(), 2);
}

TEST_F(GraphicTest, ImagesAreFilledFromWhereTheySay) {
    struct Case {
        FillMethod method;
        FillOrigin origin;
        bool clockwise;
        const char* seen;  // upper left, upper right, lower right, lower left
    };
    const auto image = add<Image>("image", {100, 100}, {40, 40});
    image->type = ImageType::Filled;
    for (const Case& c : {Case{FillMethod::Horizontal, FillOrigin::Left, true, "x..x"},
                          Case{FillMethod::Horizontal, FillOrigin::Right, true, ".xx."},
                          Case{FillMethod::Vertical, FillOrigin::Bottom, true, "..xx"},
                          Case{FillMethod::Vertical, FillOrigin::Top, true, "xx.."},
                          Case{FillMethod::Radial, FillOrigin::Top, true, ".xx."},
                          Case{FillMethod::Radial, FillOrigin::Top, false, "x..x"},
                          Case{FillMethod::Radial, FillOrigin::Left, true, "xx.."}}) {
        image->fillMethod = c.method;
        image->fillOrigin = c.origin;
        image->clockwise = c.clockwise;
        image->fillAmount = 0.5f;
        frames(1);
        std::string seen;
        // One point in each quarter of the image, so half a filling covers two of them. Radial
        // from the top, clockwise, fills the right half: ".xx.".
        for (const auto& [x, y] : {std::pair(90, 115), {110, 115}, {110, 85}, {90, 85}})
            seen += pixel(x, y) != "000000" ? 'x' : '.';
        EXPECT_EQ(seen, c.seen);
    }
    image->fillAmount = 0;
    frames(1);
    EXPECT_EQ(pixel(101, 101), "000000");
}

TEST_F(GraphicTest, SlicedBordersKeepTheirSize) {
    Picture pixels{8, 8, std::vector<u8>(8 * 8 * 4, 255)};
    // Columns 2 to 5 lose red and green; two white ones remain at either side, as wide as the
    // borders set below.
    for (std::size_t i = 0; i < 64; ++i)
        if (i % 8 >= 2 && i % 8 < 6) pixels.pixels[4 * i] = pixels.pixels[4 * i + 1] = 0;  // blue inside
    const auto image = add<Image>("image", {100, 100}, {80, 20});
    image->sprite = make<Sprite>();
    image->sprite->texture = textureOf(pixels);
    image->sprite->width = image->sprite->height = 8;
    image->sprite->borderLeft = image->sprite->borderRight = 2;
    image->type = ImageType::Sliced;
    frames(1);
    EXPECT_EQ(pixel(60, 100), "ffffff");
    EXPECT_EQ(pixel(100, 100), "0000ff");
    EXPECT_EQ(pixel(139, 100), "ffffff");
    image->setNativeSize();
    EXPECT_EQ(image->rect()->sizeDelta, Vector2(8, 8));
}

TEST_F(GraphicTest, TextsStandOnWholePixelsAndLinksAreFound) {
    // Before any scaling the left edge is at 200.3 - 301 / 2 = 49.8, between two pixels.
    const auto label = add<Label>("label", {200.3f, 100.7f}, {301, 33});
    label->text = "前往<link=42>比奇城</link>";
    canvas->referenceSize = {1000, 600};
    const Vector2 asked = label->preferredSize(300);
    frames(1);
    EXPECT_EQ(label->preferredSize(300), asked);  // the same before it was laid out
    const Mesh& mesh = canvas->drawList().mesh();
    // With an empty mesh the loop below would pass without checking a vertex.
    ASSERT_FALSE(mesh.vertices.empty());
    for (const Vertex& v : mesh.vertices) {
        EXPECT_LT(std::abs(v.x - std::round(v.x)), 0.01f);
        EXPECT_LT(std::abs(v.y - std::round(v.y)), 0.01f);
    }
    const Area area = label->rect()->area();
    // Two characters stand before the link: 20 units from the left is on them, 60 is on the link.
    const auto* link = label->linkAt({area.left + 60, area.top - 12});
    ASSERT_TRUE(link);
    EXPECT_EQ(link->id, "42");
    EXPECT_FALSE(label->linkAt({area.left + 20, area.top - 12}));
}

}  // namespace
