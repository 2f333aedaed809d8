/*
 * Runs a frame from the cameras through the overlay to the window, and can read the result back or
 * write it as a PNG file.
 */
#include "screen.hpp"
#include <png.h>
#include <tuple>
#include "camera.hpp"
#include "painter.hpp"

void Screen::draw() {
    // A copy, so sorting leaves the list of running cameras alone; equal depths keep its order.
    std::vector<Ref<Camera>> cameras = Camera::running();
    // Pictures on textures come first: what shows them may be seen by the others.
    std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& c) { return std::tuple(!c->target, c->depth); });
    // Comes before begin(), which chooses and sizes its buffer by the number of samples.
    thePainter().setSamples(antiAliasing);
    thePainter().begin(nullptr);
    thePainter().clear(Color(0, 0, 0));
    for (const Ref<Camera>& camera : cameras) guarded("camera", [&] { camera->render(); });
    // A camera may have left its texture as the target; the overlay belongs on the window.
    thePainter().begin(nullptr);
    overlay.callGuarded("overlay");
    thePainter().finish();
}

Picture Screen::picture() {
    draw();  // once shown, the window's picture may be gone
    return thePainter().picture();
}

Screen& theScreen() {
    static Screen& screen = *new Screen;
    return screen;
}

void savePng(const Picture& picture, const std::string& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<u32>(picture.width);
    png.height = static_cast<u32>(picture.height);
    png.format = PNG_FORMAT_RGBA;
    // The first 0 asks for no conversion to 8 bits, the second for rows without gaps between them.
    if (!png_image_write_to_file(&png, path.c_str(), 0, picture.pixels.data(), 0, nullptr))
        throw Error("can't write " + path + ": " + png.message);
}
