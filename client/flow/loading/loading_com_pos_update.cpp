/*
 * Hides the bar by scaling it to zero, so its object stays active and UpdateProgress() can restore
 * it.
 */
#include "loading_com_pos_update.hpp"

DESCRIBE(LoadingComPosUpdate) {}

void LoadingComPosUpdate::UpdateProgress(float value) {
    HOT(UpdateProgress, value);
    transform()->localScale = Vector3(1, 1, 1);
    if (fill) fill->fillAmount = value;
}
void LoadingComPosUpdate::ClosedMoe() {
    HOT(ClosedMoe);
    transform()->localScale = Vector3();
}
