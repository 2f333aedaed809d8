/*
 * Moves an object from a start point along three curves by the share of time passed; the effect
 * starts this when it is played.
 */
#include "do_path_effect.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(DoPathCom) {}

void DoPathCom::DoMove(Vector3 from) {
    HOT(DoMove, from);
    v0 = from;
    isDo = true;
    f_CurTime = theClock().time();
}
void DoPathCom::update() {
    HOT(update);
    if (!isDo) return;
    constexpr Vector3 up(0, 1, 0);
    v1old = v1;
    // After 0.5 of 2 seconds this is 0.25. A duration of 0 goes straight to the end.
    length = duration > 0 ? static_cast<float>(theClock().time() - f_CurTime) / duration : 1;
    v1 = {curveX.at(length) * fRatio_X, curveY.at(length) * fRatio_Y, curveZ.at(length) * fRatio_Z};
    transform()->setPosition(v0 + v1);
    // Points back to the previous place; without movement there is no direction, so the rotation
    // stays.
    const Vector3 back = v1old - v1;
    if (isKeepLocalRotate) transform()->setRotation({});
    else if (back.length() > 0) transform()->setRotation(Quaternion::between(up, back));
    if (length >= 1) isDo = false;
}

DESCRIBE(VyDoPathEffect) {}
void VyDoPathEffect::DoPlay() {
    HOT(DoPlay);
    VyEffectMode2DBase::DoPlay();
    playFromStart();
    if (doPath) doPath->DoMove(startPos);
}
