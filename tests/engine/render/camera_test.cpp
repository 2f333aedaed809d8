/*
 * Checks how cameras turn the world into pixels, by converting points and by drawing small scenes
 * and reading single pixels back. look() draws at 100 pixels per unit unless given a zoom, with a
 * picture of 200 x 100 by default, and at() gives a pixel as hexadecimal red, green and blue,
 * counted from the lower left corner. So a square at x = 0.5 appears around pixel 150. Screen and
 * window are shared, so overlays, smoothing and the picture height are set back after use.
 */
#include "engine/render/camera.hpp"
#include "engine/render/painter.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/layers.hpp"
#include "tests/support/picture_test.hpp"

namespace {

using Cameras = PictureTest;

TEST_F(Cameras, ConvertBetweenWorldAndScreen) {
    look("empty", 200, 100);  // 0.5 units up and down from the middle
    camera_->transform()->localPosition = {3, 4, -10};
    // The third number is the distance from the camera, here from z = -10 to 0.
    EXPECT_EQ(camera_->toScreen({3, 4, 0}), Vector3(100, 50, 10));
    EXPECT_EQ(camera_->toScreen({4, 4.5f, 0}), Vector3(200, 100, 10));
    // A point without a distance lies in the plane of the camera itself, hence z = -10; 100 pixels
    // left and 50 down of the middle are 1 and 0.5 units.
    EXPECT_EQ(camera_->toWorld(Vector2(0, 0)), Vector3(2, 3.5f, -10));

    camera_->transform()->localRotation = Quaternion::euler({10, 20, 30});
    for (const bool perspective : {false, true}) {
        camera_->perspective = perspective;
        // The distance that toScreen gives is what toWorld needs to find the way back, above all
        // in perspective.
        const Vector3 there = camera_->toScreen({5, 5, 7}), back = camera_->toWorld(there);
        EXPECT_LT((back - Vector3(5, 5, 7)).length(), 1e-4f);
    }
    EXPECT_EQ(Camera::main(), camera_);
    camera_->setEnabled(false);
    EXPECT_FALSE(Camera::main());
}

TEST_F(Cameras, SeeTheirLayersBetweenTheirPlanes) {
    objectLayers().name(10, "Actor");
    placeSquare(Color(1, 0, 0), -0.5f, 0, 20)->object()->layer = 10;
    placeSquare(Color(0, 1, 0), 0, 0, 20);
    // With the camera at z = -10 this one is 60 away, just behind the far plane of 59 set below.
    placeSquare(Color(0, 0, 1), 0.5f, 0, 20)->transform()->localPosition.z = 50;
    const auto seen = [&] {
        look("layers");
        return at(50, 50) + at(100, 50) + at(150, 50);
    };
    EXPECT_EQ(seen(), "ff000000ff000000ff");
    camera_->cullingMask = objectLayers().mask("Actor");
    EXPECT_EQ(seen(), "ff0000000000000000");
    // Now red is left out by its layer and blue by the far plane, and only green remains.
    camera_->cullingMask = ~camera_->cullingMask;
    camera_->farPlane = 59;
    EXPECT_EQ(seen(), "00000000ff00000000");
}

TEST_F(Cameras, DrawOnTexturesThatOthersShow) {
    placeSquare(Color(1, 0, 0, 0.5f), 100.1f, 0.1f, 20);
    const auto other = make<SceneObject>("other")->add<Camera>();
    other->transform()->localPosition = {100, 0, -10};
    // 0.2 units up and down on 40 pixels are again 100 pixels per unit, so the square covers the
    // upper right quarter of the texture.
    other->orthographicSize = 0.2f;
    other->background = Color(0, 0, 0, 0);
    other->target = make<Texture>();
    other->target->setPicture(Picture::empty(40, 40));
    place(Sprite::whole(other->target), 0.5f, 0);
    placeSquare(Color(0, 0, 1), 0.5f, 0, 100)->sortingOrder = -1;
    look("texture");
    // Half red over blue gives 80007f. If the alpha were applied a second time while showing the
    // texture, red would be only about 40.
    EXPECT_EQ(at(160, 60), "80007f");  // up and to the right, blended only once
    EXPECT_EQ(at(140, 40), "0000ff");

    thePainter().begin(other->target);
    const Picture p = thePainter().picture();
    // Rows of a picture start at the top, so row 10 is in the upper half. The red is stored in
    // full next to its alpha of 128, not multiplied by it.
    EXPECT_EQ(std::vector<u8>(&p.pixels[4 * (10 * 40 + 30)], &p.pixels[4 * (10 * 40 + 31)]),
              (std::vector<u8>{255, 0, 0, 128}));
}

TEST_F(Cameras, CanChangeTheirFinishedPicture) {
    // Lies above the middle, so that an effect which turns the picture upside down would be
    // noticed at (50, 80).
    placeSquare(Color(1, 0, 0), -0.5f, 0.3f, 20);
    camera_->effect = make<Material>();
    camera_->effect->shader = "adjusted";
    const auto with = [&](const std::string& name, float value) {
        // Leaves one setting at a time; those not set must not change the picture.
        camera_->effect->numbers.clear();
        camera_->effect->numbers.set(name, value);
        look("effect");
        return at(50, 80);
    };
    EXPECT_EQ(with("_Brightness", 1), "ff0000");
    // 0.2 * 255 = 51, which is 33 in hexadecimal. Without saturation, red becomes 0.299 * 255 = 76
    // or 4c.
    EXPECT_EQ(with("_Brightness", 0.2f), "330000");
    EXPECT_EQ(with("_Saturation", 0), "4c4c4c");
    EXPECT_EQ(with("_Contrast", 0), "808080");
}

TEST_F(Cameras, SmoothTheEdgesOfWhatIsTurnedWhenAsked) {
    placeSquare(Color(1, 0, 0), 0, 0, 40)->transform()->localRotation = Quaternion::euler({0, 0, 20});
    camera_->effect = make<Material>();
    camera_->effect->shader = "adjusted";
    const auto blended = [&](int samples, int width) {
        theScreen().antiAliasing = samples;
        look("smooth", width);
        int count = 0;
        // Counts pixels whose red is neither none nor full, which only smoothed edges have here.
        for (std::size_t i = 0; i < picture_.pixels.size(); i += 4)
            count += picture_.pixels[i] > 0 && picture_.pixels[i] < 255;
        EXPECT_EQ(at(width / 2, 50) + at(width / 2, 90) + at(5, 5), "ff0000000000000000");
        return count;
    };
    EXPECT_EQ(blended(0, 200), 0);
    EXPECT_GT(blended(4, 200), 40);
    EXPECT_GT(blended(8, 300), 40);
    // Going back to 0 shows that nothing of the smoothing stays, and restores the shared setting.
    EXPECT_EQ(blended(0, 200), 0);
}

TEST_F(Cameras, AreCoveredByCanvasesInTheirOwnUnits) {
    placeSquare(Color(1, 0, 0), 0, 0, 200);
    Mesh whole;
    const u32 green = Color(0, 1, 0).packed();
    whole.addQuad({0, 0, 0, 0, green}, {0, 50, 0, 0, green}, {100, 50, 0, 0, green}, {100, 0, 0, 0, green});
    DrawList list;
    // The cut-out is in canvas units. On 200 x 100 pixels each unit is 2 pixels, so it covers x
    // from 20 to 99 and y from 20 to 39; the pixels tested next lie just inside and just outside.
    list.add(whole, 0, 0, nullptr, nullptr, Area{10, 10, 50, 20});
    const Callback<void()> draw = [&] { thePainter().draw(list, {0, 0, 100, 50}); };
    theScreen().overlay.add(draw);
    look("canvas");
    EXPECT_EQ(at(20, 20) + at(99, 39), "00ff0000ff00");
    EXPECT_EQ(at(19, 20) + at(100, 39) + at(99, 40) + at(20, 19), "ff0000ff0000ff0000ff0000");
    // draw refers to local variables, so it must not stay in the shared screen.
    theScreen().overlay.remove(draw);

    const auto texture = make<Texture>();  // upside down inside, but not to the eye
    texture->setPicture(Picture::empty(100, 50));
    thePainter().begin(texture);
    thePainter().draw(list, {0, 0, 100, 50});
    const Picture p = thePainter().picture();
    // One unit is one pixel here. Height 10 from below is row 50 - 1 - 10 = 39 from the top, and +
    // 1 picks the green byte.
    EXPECT_EQ(p.pixels[4 * (39 * 100 + 10) + 1], 255);
    EXPECT_EQ(p.pixels[4 * (10 * 100 + 10) + 1], 0);
}

TEST_F(Cameras, GoOnWhenTheWindowChangesItsSize) {
    placeSquare(Color(1, 0, 0), 0.9f, 0, 10);
    look("small", 100, 100);
    // A width of 100 pixels shows half a unit to each side, and the square begins at 0.85.
    EXPECT_EQ(at(99, 50), "000000");
    look("large", 300, 120);
    EXPECT_EQ(at(240, 60), "ff0000");
    EXPECT_EQ(theWindow().width(), 300);
}

TEST_F(Cameras, MayDrawFewerPixelsThanTheWindowHas) {
    placeSquare(Color(1, 0, 0), 0.5f, 0, 50);
    theWindow().setPictureHeight(40);
    theWindow().resize(200, 100);
    // The width follows the shape of the window: 40 * 200 / 100 = 80.
    EXPECT_EQ(theWindow().size(), Vector2(80, 40));
    EXPECT_EQ(camera_->toScreen({0, 0, 0}).xy(), Vector2(40, 20));
    look("stretched");
    theWindow().setPictureHeight(0);
    EXPECT_EQ(picture_.width, 200);
    // One picture pixel covers 2.5 window pixels. The square's edges at 125 and 175 are picture
    // pixels 50 and 70, so they stay sharp.
    EXPECT_EQ(at(130, 50) + at(170, 50) + at(120, 50) + at(180, 50), "ff0000ff0000000000000000");
}

}  // namespace
