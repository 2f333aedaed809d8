// A test that looks at pixels: draws offscreen, with one camera that sees a unit for every 100 pixels.
// PICTURES=FOLDER build/dev/tests --gtest_filter=... also saves what the tests look at, for people.
#pragma once
#include "engine/render/camera.hpp"
#include "engine/render/screen.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "scene_test.hpp"

class PictureTest : public SceneTest {
protected:
    void SetUp() override;
    /// Draws the frame and keeps its picture; the name is that of the file.
    void look(const std::string& name, int width = 200, int height = 100, float zoom = 1);
    /// Red, green and blue at that place of the picture, from the lower left corner: "ff8000".
    std::string at(int x, int y) const;

    Ref<Camera> camera_;
    Picture picture_;
};

/// A picture in which every character is a pixel: r, g, b, w(hite), k (black), '.' (empty).
Ref<Texture> drawTexture(const std::vector<std::string>& rows);
/// A sprite in the world; its texture is a single pixel when no sprite is given, stretched to `pixels`.
Ref<SpriteRenderer> place(const Ref<Sprite>& sprite, float x, float y);
/// A square of one color.
Ref<SpriteRenderer> placeSquare(Color color, float x, float y, float pixels);
