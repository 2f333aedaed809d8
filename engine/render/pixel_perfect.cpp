/*
 * Sets the orthographic size of the camera on the same object, from the window's size and a whole
 * enlargement.
 */
#include "pixel_perfect.hpp"
#include <cmath>
#include "camera.hpp"
#include "engine/scene/scene_object.hpp"
#include "window.hpp"

DESCRIBE(PixelPerfect) {}

void PixelPerfect::lateUpdate() {
    const auto camera = object()->get<Camera>();
    if (!camera) return;
    const Vector2 screen = theWindow().size();
    const auto times = [](float room, float size) { return size >= 1 ? std::max(1.0f, std::floor(room / size)) : 1; };
    // The tighter side decides: 1920 x 1080 with reference 480 x 320 allows 4 and 3, so 3, and the
    // size becomes 1080 / 3 / 200 = 1.8.
    const float zoom = std::min(times(screen.x, referenceSize.x), times(screen.y, referenceSize.y));
    camera->orthographicSize = screen.y / zoom / 200;  // half of it, at 100 pixels a unit
}
