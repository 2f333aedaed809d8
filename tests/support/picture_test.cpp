/*
 * Draws frames of a small scene offscreen and keeps the last picture, so that tests can compare
 * single pixels as hex text. One main camera is made for each test; sprites and squares are placed
 * as scene objects, with textures written as rows of characters. look() has to run before at(),
 * which reads the picture that look() kept.
 */
#include "picture_test.hpp"
#include "engine/core/text.hpp"
#include "engine/render/window.hpp"

void PictureTest::SetUp() {
    SceneTest::SetUp();
    theWindow().resize(200, 100);
    const auto object = make<SceneObject>("camera");
    object->transform()->localPosition = {0, 0, -10};
    camera_ = object->add<Camera>();
    camera_->isMain = true;
}

void PictureTest::look(const std::string& name, int width, int height, float zoom) {
    theWindow().open("test", width, height, true);  // or resizes it
    // This is half the visible height in units: 100 pixels at zoom 1 give 0.5, so the picture
    // shows one unit; zoom 2 gives 0.25 and doubles everything in size.
    camera_->orthographicSize = static_cast<float>(height) / 200 / zoom;
    frames(1);
    picture_ = theScreen().picture();
    if (const char* folder = std::getenv("PICTURES")) savePng(picture_, std::string(folder) + "/" + name + ".png");
}

std::string PictureTest::at(int x, int y) const {
    // Rows are stored from the top while y counts from the bottom: in a picture 100 high, y = 0
    // reads row 99. Both x and y must lie inside the picture.
    const u8* pixel = &picture_.pixels[static_cast<std::size_t>(4 * ((picture_.height - 1 - y) * picture_.width + x))];
    char text[7];
    std::snprintf(text, sizeof text, "%02x%02x%02x", pixel[0], pixel[1], pixel[2]);
    return text;
}

Ref<Texture> drawTexture(const std::vector<std::string>& rows) {
    // The first row sets the width, so there must be one, and the others must be as long.
    Picture p = Picture::empty(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
    std::size_t i = 0;
    for (const std::string& row : rows)
        for (const char c : row) {
            const Color color = c == 'r'   ? Color(1, 0, 0)
                                : c == 'g' ? Color(0, 1, 0)
                                : c == 'b' ? Color(0, 0, 1)
                                : c == 'w' ? Color()
                                           : Color(0, 0, 0, c == 'k' ? 1.0f : 0.0f);
            for (int byte = 0; byte < 4; ++byte) p.pixels[i++] = static_cast<u8>(color.packed() >> (8 * byte));
        }
    const auto texture = make<Texture>();
    texture->setPicture(std::move(p));
    texture->smooth = false;
    return texture;
}

Ref<SpriteRenderer> place(const Ref<Sprite>& sprite, float x, float y) {
    const auto object = make<SceneObject>("sprite");
    object->transform()->localPosition = {x, y};
    const auto renderer = object->add<SpriteRenderer>();
    renderer->sprite = sprite;
    return renderer;
}

Ref<SpriteRenderer> placeSquare(Color color, float x, float y, float pixels) {
    // All squares share this one white pixel; color tints it and the scale stretches it.
    static const auto& white = *new Ref<Sprite>(Sprite::whole(drawTexture({"w"})));
    const auto renderer = place(white, x, y);
    renderer->color = color;
    renderer->transform()->localScale = {pixels, pixels, 1};
    return renderer;
}
