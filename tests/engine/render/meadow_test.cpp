/*
 * Draws a meadow of tiles with figures on it at several sizes and zooms, and looks for places
 * where the background shows through. The background is a magenta that stands out from the scene,
 * so each pixel close to it counts as a gap.
 */
#include "tests/support/meadow.hpp"
#include "engine/scene/layers.hpp"
#include "tests/support/picture_test.hpp"

namespace {

using MeadowPicture = PictureTest;

/// Look at it: every feature of sprites is there.
TEST_F(MeadowPicture, HasNoGapsBetweenItsTiles) {
    // Sorting layers are shared by all tests and go from back to front; the end of the test sets
    // them back.
    sortingLayers().set({"map_bg", "", "Actor"});
    Meadow meadow(24, 20, 30);
    const auto show = [&](const char* property, float x, bool sword, bool wings) {
        const auto hero = meadow.addHero(x, -3.6f, sword, wings);
        hero->sortingOrder = 0;
        // Toggles are switched on with 1, while alpha gets 0.5 so that the hero is half
        // transparent.
        if (*property) meadow.dress(hero, property, std::string(property) == "_Alpha" ? 0.5f : 1);
        return hero;
    };
    float x = 3;
    for (const char* tint : {"", "_HitColorToggle", "_PoisonColorToggle", "_GrayColorToggle", "_BurnColorToggle",
                             "_FlipXToggle", "_Alpha"})
        show(tint, x++, true, true);
    const auto turned = meadow.add("monster0", 10.5f, -3.4f, "Actor", 1);
    turned->transform()->localRotation = Quaternion::euler({0, 0, 45});
    const auto flipped = meadow.add("monster1", 11.5f, -3.4f, "Actor", 1);
    flipped->flipY = true;
    flipped->color = Color(1, 1, 0.4f, 0.7f);
    const auto bubble = meadow.add("bubble", 6, -2.4f, "Actor", 2);
    bubble->sliced = true;
    bubble->size = {4, 0.5f};

    camera_->transform()->localPosition = {7, -3.7f, -10};
    camera_->background = Color(1, 0, 1);
    for (const auto& [name, width, height, zoom] : {std::tuple("meadow", 1280, 720, 1.412f),
                                                    {"meadow_close", 1280, 720, 3.3f},
                                                    {"meadow_wide", 2340, 1080, 2.12f}}) {
        // The odd step and the uneven zooms put tile edges between whole pixels, where gaps would
        // appear through rounding.
        camera_->transform()->localPosition.x += 0.0037f;
        look(name, width, height, zoom);
        // Strong red and blue with little green is the background; the limits of 180 and 60 also
        // catch pixels where it is partly blended.
        int gaps = 0;
        for (std::size_t i = 0; i < picture_.pixels.size(); i += 4)
            gaps += picture_.pixels[i] > 180 && picture_.pixels[i + 1] < 60 && picture_.pixels[i + 2] > 180;
        EXPECT_EQ(gaps, 0) << name;
    }
    sortingLayers().set({""});
}

}  // namespace
