/*
 * Renders a camera into a texture and hands it to the first sprite found under this object. The
 * call without arguments works out a size that fits the screen's shape and passes it to the other
 * one, which borrows the camera for a single render. OnDispose drops the picture.
 */
#include "capture_screen_shoter.hpp"
#include "engine/core/saturated.hpp"
#include "engine/render/render_target.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(CaptureScreenShoter) {
    OVERLOAD(CaptureCamera);
    OVERLOAD(CaptureCamera, const Ref<Camera>&, Rect);
}

void CaptureScreenShoter::created() {
    HOT(created);
    m_Camera = object()->get<Camera>();
    const auto pictures = object()->getInChildren<SpriteRenderer>(true);
    if (!pictures.empty()) sr = pictures[0];
}
void CaptureScreenShoter::CaptureCamera() {
    HOT_OVERLOAD(CaptureCamera);
    const auto camera = m_Camera.get();
    const auto picture = sr.get();
    if (!camera || !picture) return;
    const Vector2 screen = theWindow().size();
    // The size is half the view's height, so this makes 100 pixels for a unit: a size of 3.2 gives
    // 640 pixels in height and, on a 1280 by 720 screen, about 1138 in width.
    const float height = camera->orthographicSize * 200;
    picture->sprite = Sprite::whole(CaptureCamera(camera, {0, 0, height * screen.x / screen.y, height}));
}
Ref<Texture> CaptureScreenShoter::CaptureCamera(const Ref<Camera>& camera, Rect rectangle) {
    HOT_OVERLOAD(CaptureCamera, camera, rectangle);
    const auto pixels = [](float size) { return std::max(1, saturated<int>(size)); };
    const auto texture = make<Texture>();
    clearForDrawing(*texture, pixels(rectangle.width), pixels(rectangle.height));
    texture->smooth = false;
    const Ref<Texture> before = std::exchange(camera->target, texture);
    const auto eye = camera->transform();
    const Vector3 place = eye->localPosition;
    // A corner of (0, 0) gives a difference of zero and leaves the view alone. The local position
    // saved above is put back after the render, as is the former target, so the camera goes on as
    // before.
    eye->setPosition(eye->position() + (camera->toWorld({rectangle.x, rectangle.y, 0}) - camera->toWorld({})));
    guarded("a picture of the view", [&] { camera->render(); });
    eye->localPosition = place;
    camera->target = before;
    return texture;
}
void CaptureScreenShoter::OnDispose() {
    HOT(OnDispose);
    if (const auto picture = sr.get()) picture->sprite = nullptr;
}
