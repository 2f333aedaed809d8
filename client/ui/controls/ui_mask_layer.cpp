/*
 * Lays a rectangle over the main one when the component starts, sized so that it fills a screen of
 * any shape.
 */
#include "ui_mask_layer.hpp"
#include "client/data/config/game_const.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/render/window.hpp"

DESCRIBE(UIMaskLayer) {}

/// The design's screen, made wider or higher until it has the shape of the real one.
static Vector2 wholeScreen() {
    const auto constants = GameConst::_Instance();
    const i64 width = constants->SCREENWIDTH, height = constants->SCREENHEIGHT;
    // At least 1, since both are divisors below.
    const i64 realWidth = std::max(1, theWindow().width()), realHeight = std::max(1, theWindow().height());
    // Only one side grows. With a design of 1280x720, a 2400x1080 window gives 1600x720, and a
    // 1024x768 window gives 1280x960.
    return {static_cast<float>(std::max(width, realWidth * height / realHeight)),
            static_cast<float>(std::max(height, width * realHeight / realWidth))};
}

void UIMaskLayer::started() {
    HOT(started);
    const auto rect = transform().as<RectTransform>();
    if (!rect) return;
    rect->setPosition(VyUGUITools::Instance()->rectMain->position());
    rect->setSize(wholeScreen());
}
