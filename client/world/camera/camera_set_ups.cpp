/*
 * On creation the window's size goes into the PixelPerfect on the same object, if there is one; a
 * later change of the window isn't followed.
 */
#include "camera_set_ups.hpp"
#include "engine/render/pixel_perfect.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(PixelPerfectCameraMath) {}
void PixelPerfectCameraMath::created() {
    HOT(created);
    if (const auto pixels = object()->get<PixelPerfect>()) pixels->referenceSize = theWindow().size();
}

DESCRIBE(WinPlatformCameraSetting) {}
void WinPlatformCameraSetting::created() { HOT(created); }
