/*
 * Converts between the world and a picture, and draws the scene. A Lens, made anew for each use
 * from the camera's current state, carries points to the plane before the camera and back; the
 * Camera scales that plane to pixels. Rendering collects what the lens sees, then has the painter
 * draw it and apply the effect last.
 */
#include "camera.hpp"
#include <cmath>
#include <numbers>
#include "engine/scene/scene_object.hpp"
#include "painter.hpp"
#include "scene_view.hpp"
#include "window.hpp"

DESCRIBE(Camera) {
    METHODS(toScreen, toWorld, render);
    READONLY(Main, main);
}

Ref<Camera> Camera::main() {
    const auto found = std::ranges::find_if(running(), [](const Ref<Camera>& c) { return c->isMain; });
    return found == running().end() ? nullptr : *found;
}

Vector2 Camera::pictureSize() const {
    if (target) return Vector2(static_cast<float>(target->width()), static_cast<float>(target->height()));
    return theWindow().size();
}

Vector3 Camera::toScreen(Vector3 world) const {
    const Vector2 size = pictureSize();
    const Lens lens(*this, size);
    const Vector3 seen = lens.see(world);
    // The plane's -width to width becomes 0 to size.x: with 800 pixels, a point in the middle
    // lands at 400.
    return {(seen.x / lens.width + 1) / 2 * size.x, (seen.y / lens.height + 1) / 2 * size.y, seen.z};
}
Vector3 Camera::toWorld(Vector3 screen) const {
    const Vector2 size = pictureSize();
    const Lens lens(*this, size);
    // With perspective, a z of 0 gives the camera's own position, whatever x and y are.
    return lens.unsee({(screen.x / size.x * 2 - 1) * lens.width, (screen.y / size.y * 2 - 1) * lens.height, screen.z});
}

void Camera::render() {
    static SceneView& view = *new SceneView;
    const Lens lens(*this, pictureSize());
    view.look(lens, cullingMask);
    Painter& painter = thePainter();
    painter.begin(target);
    if (clears) painter.clear(background);
    painter.draw(view.mesh(), view.batches(), {-lens.width, -lens.height, lens.width, lens.height});
    if (effect) painter.apply(effect);
}

// ---- Lens ----

Lens::Lens(const Camera& c, Vector2 pictureSize)
    : nearPlane(c.nearPlane),
      farPlane(c.farPlane),
      place_(c.transform()->position()),
      turn_(c.transform()->rotation()),
      turnBack_(turn_.inverse()),
      perspective_(c.perspective) {
    // Half the height seen, for perspective at distance 1: 60 degrees give tan(30°), about 0.577.
    height = perspective_ ? std::tan(c.fieldOfView / 2 * std::numbers::pi_v<float> / 180) : c.orthographicSize;
    width = pictureSize.y > 0 ? height * pictureSize.x / pictureSize.y : height;
}
Vector3 Lens::see(Vector3 world) const {
    const Vector3 from = world - place_, seen = turn_ == Quaternion() ? from : turnBack_ * from;
    // At distance 0 there is nothing to divide by, so the point stays undivided.
    if (!perspective_ || seen.z == 0) return seen;
    return {seen.x / seen.z, seen.y / seen.z, seen.z};
}
Vector3 Lens::unsee(Vector3 seen) const {
    if (perspective_) seen = {seen.x * seen.z, seen.y * seen.z, seen.z};
    return place_ + turn_ * seen;
}
