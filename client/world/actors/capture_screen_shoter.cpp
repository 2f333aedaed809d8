/*
 * Freezes what a camera sees into a sprite. created() looks up the camera and the first sprite
 * renderer among the children; CaptureCamera() then draws the view into a new texture and shows it
 * there, until OnDispose() takes the sprite away.
 */
#include "capture_screen_shoter.hpp"
#include "engine/core/saturated.hpp"
#include "engine/render/render_target.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(CaptureScreenShoter) {
    OVERLOAD(CaptureCamera);
    OVERLOAD(CaptureCamera, const Ref<Camera>&, int, int);
    METHODS(OnDispose, created);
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
    // The orthographic size is half the height of the view, so this makes 100 pixels per unit. A
    // size of 5 gives 1000 pixels, and a window of 1600 by 800 then makes the picture 2000 wide.
    const float height = camera->orthographicSize * 200;
    picture->sprite =
        Sprite::whole(CaptureCamera(camera, saturated<int>(height * screen.x / screen.y), saturated<int>(height)));
}
Ref<Texture> CaptureScreenShoter::CaptureCamera(const Ref<Camera>& camera, int width, int height) {
    HOT_OVERLOAD(CaptureCamera, camera, width, height);
    const auto texture = make<Texture>();
    clearForDrawing(*texture, width, height);
    texture->smooth = false;
    // The former target is put back after the drawing, or the camera would go on drawing into this
    // texture.
    const Ref<Texture> before = std::exchange(camera->target, texture);
    guarded("a picture of the view", [&] { camera->render(); });
    camera->target = before;
    return texture;
}
void CaptureScreenShoter::OnDispose() {
    HOT(OnDispose);
    if (const auto picture = sr.get()) picture->sprite = nullptr;
}
