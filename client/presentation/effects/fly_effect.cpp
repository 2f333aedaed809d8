/*
 * Moves a sprite from its start towards a target, and in the tracking kind steers it and lets it
 * burst on arrival. Reset sets the first direction and DoPlay starts the flight; each update of
 * VyTrackingFlyEffect then takes a step, until the distances left by DoFly tell that it has
 * arrived. From then on bIsBomb is set and update only calls FollowTarget. OnDispose zeroes the
 * distances, so that the next flight doesn't begin with old ones.
 */
#include "fly_effect.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/scene_object.hpp"

static constexpr Vector3 up(0, 1, 0);

DESCRIBE(VyFlyEffectBase) {}

void VyFlyEffectBase::created() {
    HOT(created);
    // OnDispose goes back to this speed, so a change made for one flight doesn't last into the
    // next.
    m_OldFlySpeed = m_fFlySpeed;
}
void VyFlyEffectBase::Reset(const Ref<VyEffectCastInfo>& info) {
    HOT(Reset, info);
    // Must run first: it sets trmTarget and startPos, which the aiming below reads.
    VyEffectMode2DBase::Reset(info);
    m_bIsStart = false;
    if (trmTarget) target = (trmTarget->position() + m_OffsetEnd).xy();
    else if (info->targetPos) target = (*info->targetPos + m_OffsetEnd).xy();
    m_FlyDir = Vector3(target - startPos.xy()).normalized();
}
void VyFlyEffectBase::SetSpeed() {
    HOT(SetSpeed);
    VyEffectMode2DBase::SetSpeed();
}
void VyFlyEffectBase::UpdateFlyDir() { HOT(UpdateFlyDir); }
void VyFlyEffectBase::DoPlay() {
    HOT(DoPlay);
    VyEffectMode2DBase::DoPlay();
    m_bIsStart = true;
    playFromStart();
}
void VyFlyEffectBase::DoFly() {
    HOT(DoFly);
    // Kept so that IsReachToTarget can notice the distance growing again.
    f_Dis2TargetOld = f_Dis2Target;
    // Only x and y change in flight; z stays as it was.
    const Vector2 step = m_FlyDir.xy() * (static_cast<float>(theClock().delta()) * m_fFlySpeed);
    const Vector3 here = transform()->position() + step;
    transform()->setPosition(here);
    const Vector2 left = target - (here.xy() + step);
    f_Dis2Target = left.x * left.x + left.y * left.y;
}
void VyFlyEffectBase::UpdateSelfDir() {
    HOT(UpdateSelfDir);
    // A direction of length zero gives nothing to turn to.
    if (m_FlyDir.length() > 0) transform()->setRotation(Quaternion::between(up, m_FlyDir));
}
void VyFlyEffectBase::OnDispose() {
    HOT(OnDispose);
    VyEffectMode2DBase::OnDispose();
    m_bIsStart = false;
    f_Dis2Target = f_Dis2TargetOld = 0;
    m_fFlySpeed = m_OldFlySpeed;
}

// ---- The one that steers ----

DESCRIBE(VyTrackingFlyEffect) {}

static const int burst = Animator::hash("bombstart");

void VyTrackingFlyEffect::Reset(const Ref<VyEffectCastInfo>& info) {
    HOT(Reset, info);
    VyFlyEffectBase::Reset(info);
    bIsBomb = false;
}
void VyTrackingFlyEffect::DoPlay() {
    HOT(DoPlay);
    VyFlyEffectBase::DoPlay();
    object()->setActive(true);
    // Takes the first step at once. It needs m_bIsStart, set by the base's DoPlay, and comes
    // before the turn below, which uses the direction it has just worked out.
    update();
    if (boUpdateSelfDir) UpdateSelfDir();
}
void VyTrackingFlyEffect::update() {
    HOT(update);
    if (!m_bIsStart) return;
    if (bIsBomb) return FollowTarget();
    if (!IsReachToTarget()) {
        UpdateFlyDir();
        return DoFly();
    }
    FollowTarget();
    DoHitEffect();
    bIsBomb = true;
}
/// Whether it is near enough to the target or past it. Before the first step no distance is known yet.
bool VyTrackingFlyEffect::IsReachToTarget() {
    HOT(IsReachToTarget);
    // Compared with a squared distance, so 0.01 stands for 0.1 units.
    constexpr float near = 0.01f;
    // If the squared distance goes from 0.04 to 0.09, the sprite has passed the target, even if no
    // step ended near it.
    return (f_Dis2Target > 0 && f_Dis2Target <= near) || (f_Dis2TargetOld > 0 && f_Dis2Target > f_Dis2TargetOld);
}
void VyTrackingFlyEffect::UpdateFlyDir() {
    HOT(UpdateFlyDir);
    std::optional<Vector3> aim = castInfo ? castInfo->targetPos : std::nullopt;
    if (trmTarget) aim = trmTarget->position();
    // With neither a target nor a position the last direction is kept.
    if (aim) m_FlyDir = Vector3((*aim + m_OffsetEnd - transform()->position()).xy()).normalized();
}
void VyTrackingFlyEffect::DoHitEffect() {
    HOT(DoHitEffect);
    if (!animator) return;
    // Drops the rotation of the flight unless the burst is meant to keep it.
    if (!boUpdateSelfDirOnHit) transform()->setRotation({});
    animator->setTrigger(burst);
    if (trmTarget) {
        const Vector3 here = transform()->position();
        // Sets z to one less than the target's before the offset is added: a target at 5 gives 4.
        transform()->setPosition(Vector3(here.x, here.y, trmTarget->position().z - 1) + m_OffsetEnd);
    }
    constexpr int inFront = 99;
    // Sorted from the target's order now, even if the flight began with the caster's.
    if (sr && castInfo) sr->sortingOrder = castInfo->nMasterBaseLayer + inFront;
}
void VyTrackingFlyEffect::OnDispose() {
    HOT(OnDispose);
    VyFlyEffectBase::OnDispose();
    // A trigger still pending must not set off the burst in the next use.
    if (animator) animator->resetTrigger(burst);
    playFromStart();
    bIsBomb = false;
}
