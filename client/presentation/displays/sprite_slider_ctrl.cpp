/*
 * Sizes a sliced sprite as a share of its first size.
 */
#include "sprite_slider_ctrl.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(SpriteSliderCtrl) {}

void SpriteSliderCtrl::created() {
    HOT(created);
    sr = object()->get<SpriteRenderer>();
    // Kept as the base for each call, so shares don't add up: 0.5 twice still gives half.
    if (sr) v_sizeOld = sr->size;
}
void SpriteSliderCtrl::FillMount(float per_width, float per_height) {
    HOT(FillMount, per_width, per_height);
    if (!sr || !sr->sliced) return;
    sr->size = size = {v_sizeOld.x * per_width, v_sizeOld.y * per_height};
}
