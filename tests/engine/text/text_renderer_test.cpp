/*
 * Draws text that stands in the scene and reads the pixels back to check its place, zoom, order
 * among sprites and shade. A call of look draws the picture and at reads from it, so a change to a
 * component shows only after another look.
 */
#include "engine/text/text_renderer.hpp"
#include "engine/scene/layers.hpp"
#include "tests/support/picture_test.hpp"

namespace {

using TextRenderers = PictureTest;

TEST_F(TextRenderers, StandAroundTheirPlaceAmongTheSprites) {
    const auto object = make<SceneObject>("name");
    const auto name = object->add<TextRenderer>();
    name->text = "■■\n<color=lime>■■■■</color>";
    name->fontSize = 20;
    const auto seen = [&](float zoom) {
        look("world_text", 200, 100, zoom);
        Area area = Area::nothing();
        // Gathers what isn't black, taking each pixel at its middle.
        for (int y = 0; y < 100; ++y)
            for (int x = 0; x < 200; ++x)
                if (at(x, y) != "000000") area.include(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f);
        return area;
    };
    for (const float zoom : {1.f, 1.7f}) {
        const Area area = seen(zoom);
        EXPECT_NEAR((area.left + area.right) / 2, 100, 2);
        EXPECT_NEAR((area.bottom + area.top) / 2, 50, 4);
        EXPECT_NEAR(area.width(), 78 * zoom, 4 * zoom);
        // This point is in the second line, right of the middle. It has a smaller y than the
        // middle, as rows count from the bottom.
        EXPECT_EQ(at(100 + static_cast<int>(30 * zoom), 50 - static_cast<int>(12 * zoom)), "00ff00");
    }
    name->horizontal = HorizontalAlignment::Left;
    EXPECT_GT(seen(1).left, 99);
    placeSquare(Color(1, 0, 0), 0.3f, 0, 100)->sortingOrder = 1;
    // The square covers the text by its higher order, until the text gets a higher one still.
    seen(1);
    EXPECT_EQ(at(110, 38), "ff0000");
    name->sortingOrder = 2;
    seen(1);
    EXPECT_EQ(at(110, 38), "00ff00");
}

TEST_F(TextRenderers, AreShadedAllRound) {
    const auto name = make<SceneObject>("name")->add<TextRenderer>();
    name->text = "■";
    name->shade = Color(1, 0, 0);
    look("shaded_text", 100, 100);
    const auto edge = [&](int stepX, int stepY) {  // what lies just outside of the white
        int x = 50, y = 47;
        while (at(x, y) == "ffffff") x += stepX, y += stepY;
        // The first pixel that isn't fully white still has full red, and the one beyond has
        // neither green nor blue.
        return at(x + stepX, y + stepY).substr(2) + (at(x, y).starts_with("ff") ? " red" : " none");
    };
    for (const auto& [x, y] : {std::pair(1, 0), std::pair(-1, 0), std::pair(0, 1), std::pair(0, -1)})
        EXPECT_EQ(edge(x, y), "0000 red") << x << ", " << y;
}

}  // namespace
