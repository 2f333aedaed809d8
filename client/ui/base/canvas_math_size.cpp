/*
 * Runs small components of the interface's scene. CanvasMathSize sets its canvas's scaling on
 * creation and again when the window's size differs from the one it last saw.
 */
#include "canvas_math_size.hpp"
#include "client/foundation/frame_event.hpp"
#include "engine/render/window.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(CanvasMathSize) {}
DESCRIBE(CheckFonts) {}
DESCRIBE(UICompatibility) {}
DESCRIBE(UIRoutineCom) {}

// ---- CanvasMathSize ----

void CanvasMathSize::created() {
    HOT(created);
    choose();
}
void CanvasMathSize::update() {
    HOT(update);
    if (theWindow().size() != screen_) choose();
}
void CanvasMathSize::choose() {
    screen_ = theWindow().size();
    // 2400 x 1080 gives 2.22, above 1.78, so 1 matches the height; 1024 x 768 gives 1.33, so 0
    // matches the width.
    object()->get<Canvas>()->matchWidthOrHeight = screen_.x / screen_.y > 16.0f / 9 ? 1 : 0;
}

// ---- CheckFonts ----

void CheckFonts::created() {
    HOT(created);
    // The font is optional: with none set, nothing is added.
    if (SystemFont) SystemFont->addFallback(defaultFont());
}

// ---- UICompatibility ----

void UICompatibility::SetCompatibility(bool value) { HOT(SetCompatibility, value); }

// ---- UIRoutineCom ----

void UIRoutineCom::WaitForSeconds(float time, const Callback<void()>& action) {
    HOT(WaitForSeconds, time, action);
    object()->startRoutine(FrameEvent::Instance()->WaitForSecondsCallBack(time, action));
}
