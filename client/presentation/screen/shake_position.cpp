/*
 * Moves transforms to and fro along a direction in timed steps. A call records where the transform
 * stood and how to shake it, and update() then takes each record forward until its last step, a
 * break or the loss of its target. Every step is measured from the recorded start, so offsets
 * don't add up.
 */
#include "shake_position.hpp"
#include "engine/core/clock.hpp"

DESCRIBE_ALL(VyShakeInfo)
DESCRIBE(VyShakePosition) {}

void VyShakePosition::ShakePosition(const Ref<Transform>& t, u32 unShakeCount, float fRange, Vector3 direct,
                                    float fPerTime) {
    HOT(ShakePosition, t, unShakeCount, fRange, direct, fPerTime);
    Ref<VyShakeInfo> shake = m_shakesDic.get(t);
    if (shake && shake->target) {
        // Put back first, since it may be in the middle of a step; the old startPos stays valid.
        t->localPosition = shake->startPos;
    } else {  // the transform didn't tremble, or only before it was reused
        m_shakes.removeLast(shake);
        shake = make<VyShakeInfo>();
        shake->startPos = t->localPosition;
        shake->target = t;
        m_shakes.add(shake);
        m_shakesDic.set(t, shake);
    }
    shake->shakeCount = unShakeCount;
    shake->range = fRange;
    shake->normalDir = direct.normalized();
    shake->perTime = fPerTime;
    shake->curCount = 0;
    // Zero makes the next update take the first step without waiting for perTime.
    shake->curTime = 0;
    shake->bBreak = false;
}
void VyShakePosition::Break(const Ref<Transform>& t) {
    HOT(Break, t);
    if (const auto shake = m_shakesDic.get(t)) shake->bBreak = true;
}

void VyShakePosition::update() {
    HOT(update);
    for (const auto& [target, shake] : m_shakesDic) {
        // The order matters: a lost target or a break ends the shake before step() could move
        // anything.
        if (shake->target && !shake->bBreak && step(*shake)) continue;
        m_shakes.removeLast(shake);
        m_shakesDic.remove(target);
    }
}
/// False when that was the last step.
bool VyShakePosition::step(VyShakeInfo& shake) {
    shake.curTime -= static_cast<float>(theClock().delta());
    if (shake.curTime > 0) return true;
    shake.curTime = shake.perTime;
    const u32 count = ++shake.curCount;
    float offset = 0;
    if (count < shake.shakeCount) {
        shake.bMinus = !shake.bMinus;
        // With range 12 and shakeCount 6, the offsets are 6, 2, 1.71, 1.5 and 2 with changing
        // sign, then 0. A count of 0 or 1 goes straight to 0.
        offset = shake.range / static_cast<float>(count >= 2 && count <= 4 ? count + 4 : count + 1);
        if (shake.bMinus) offset = -offset;
    }
    shake.target->localPosition = shake.startPos + shake.normalDir * offset;
    return count < shake.shakeCount;
}
