/*
 * Shows the player where a skill will go: a line for its range, drawn by a controller of its own,
 * and a sprite laid on the aimed cell. Showing the mark stores the ratio and the bounds, which
 * later drags reuse, so it has to come before any update. All fading ends in one method that
 * writes the alpha to the sprite and remembers it.
 */
#include "actor_cast_skill_indicate.hpp"
#include <cmath>
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(VyActorCastSkillIndicate) {}

void VyActorCastSkillIndicate::started() {
    HOT(started);
    if (fCurAlpha == 0) FadeOut(false);
}
/// An actor that leaves while aiming doesn't aim any more when its body is used again.
void VyActorCastSkillIndicate::recycled() {
    HOT(recycled);
    HiddenIndicate();
    FadeOut(false);
}
void VyActorCastSkillIndicate::ShowIndicate(int range) {
    HOT(ShowIndicate, range);
    if (ctrl) ctrl->ShowMe(range, fadeTime);
}
void VyActorCastSkillIndicate::HiddenIndicate() {
    HOT(HiddenIndicate);
    if (ctrl) ctrl->HiddenMe();
}

GridIndex VyActorCastSkillIndicate::ShowMagicHuoQiang(float ratio, int boundX, int boundY) {
    HOT(ShowMagicHuoQiang, ratio, boundX, boundY);
    fAppendRatio = ratio;
    nBound_X = boundX;
    nBound_Y = boundY;
    if (!srMagicHuoQiang) return result;
    FadeIn(true);
    return UpdateMagicHuoQiangGrid({});
}
// Limits the drag before it becomes a whole number: with a bound of 5, 6.8 gives 5 and -9 gives
// -5.
static int cellsOf(float drag, int bound) {
    const auto most = static_cast<float>(bound);
    return saturated<int>(std::fmax(-most, std::fmin(most, drag)));
}
GridIndex VyActorCastSkillIndicate::UpdateMagicHuoQiangGrid(Vector2 drag) {
    HOT(UpdateMagicHuoQiangGrid, drag);
    center = VyCameraCtrl::Instance()->grid();
    // Rows count against the drag's y: with a ratio of 4 and bounds of 5 and 3, a drag of (0.5, 1)
    // gives center + (2, -3).
    result = center + GridIndex(cellsOf(drag.x * fAppendRatio, nBound_X), -cellsOf(drag.y * fAppendRatio, nBound_Y));
    if (srMagicHuoQiang) {
        const Vector2 there = VyGameMapMgr::Instance()->Grid2Pos(result);
        srMagicHuoQiang->transform()->setPosition({there.x, there.y, srMagicHuoQiang->transform()->position().z});
    }
    return result;
}
void VyActorCastSkillIndicate::HiddenMagicHuoQiang() {
    HOT(HiddenMagicHuoQiang);
    FadeOut(true);
}

void VyActorCastSkillIndicate::fade(float to, bool slow) {
    // A running fade is stopped first, or two of them would write the alpha in turn.
    theTweens().kill(this);
    if (!slow) return OnVirtualUpdate(to);
    // Starts from the present alpha, so a fade that cuts another one short doesn't jump.
    theTweens().start(this, fCurAlpha, to, fadeTime, [this](float alpha) { OnVirtualUpdate(alpha); });
}
void VyActorCastSkillIndicate::FadeIn(bool slow) {
    HOT(FadeIn, slow);
    if (!srMagicHuoQiang) return;
    srMagicHuoQiang->setEnabled(true);
    fade(1, slow);
}
void VyActorCastSkillIndicate::FadeOut(bool slow) {
    HOT(FadeOut, slow);
    if (!srMagicHuoQiang) return;
    fade(0, slow);
    srMagicHuoQiang->setEnabled(false);
}
void VyActorCastSkillIndicate::OnVirtualUpdate(float alpha) {
    HOT(OnVirtualUpdate, alpha);
    if (!srMagicHuoQiang) return;
    fCurAlpha = alpha;
    cc = srMagicHuoQiang->color;
    cc.a = alpha;
    srMagicHuoQiang->color = cc;
}
