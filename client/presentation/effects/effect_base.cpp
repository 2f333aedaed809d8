/*
 * Gives the parts of an effect their common run and implements those drawn as animated sprites.
 * Play resets a part from the cast's record, then DoPlay shows it at once or after the delay, and
 * OnDispose ends it. A sprite's Reset hides it and finds the points of caster and target before it
 * places, sorts and times it, because those steps read what was just stored. Caster and target are
 * weak references, so either may be missing.
 */
#include "effect_base.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE(VyEffectBase) { ABSTRACT(SetStartPoint, SetEnable); }

Ref<VyActorTrmBindData> VyEffectBase::placesOf(const Ref<Transform>& actor) {  // C++ only
    const auto found = actor->object()->getInChildren<VyActorTrmBindData>(true);
    return found.empty() ? nullptr : found[0];
}
// Falls back step by step: the bottom point if it is asked for and bound, else the attack point,
// else the actor's own transform.
Ref<Transform> VyEffectBase::pointOf(const Ref<Transform>& master) const {  // C++ only
    const auto places = placesOf(master);
    if (!places) return master;
    if (IsBttomTrmBind && places->m_AttackBttomTrm) return places->m_AttackBttomTrm.get();
    return places->m_AttackTrm ? places->m_AttackTrm.get() : master;
}

// Doesn't store the record; the derived classes do that in their overrides.
void VyEffectBase::Reset(const Ref<VyEffectCastInfo>& info) { HOT(Reset, info); }
void VyEffectBase::Play(const Ref<VyEffectCastInfo>& info) {
    HOT(Play, info);
    // Comes before the delay, so a sprite is already placed, and hidden, while it waits.
    Reset(info);
    if (m_fDelayStart <= 0) return DoPlay();
    object()->startRoutine(
        FrameEvent::Instance()->WaitForSecondsCallBack(m_fDelayStart, on<&VyEffectBase::DoPlay>(this)));
}
void VyEffectBase::DoPlay() {
    HOT(DoPlay);
    SetEnable(true);
}
void VyEffectBase::FollowTarget() {
    HOT(FollowTarget);
    if (!bFllowTarget) return;
    Ref<Transform> followed = trmTarget.get();
    // Only the charge skill lets a part follow its caster, and only while there is no target.
    if (!followed && castInfo && castInfo->skillID == SkillId::charge) followed = trmCaster.get();
    if (followed) transform()->setPosition(followed->position() + m_OffsetEnd);
}
/// The first part to end gives the cast's record back to its pool; the others let go of it when they end.
void VyEffectBase::OnDispose() {
    HOT(OnDispose);
    VyEffectCastInfo::Dispose(castInfo);
    castInfo = nullptr;
}

// ---- Animated sprites ----

DESCRIBE(VyEffectMode2DBase) {}

void VyEffectMode2DBase::Reset(const Ref<VyEffectCastInfo>& info) {
    HOT(Reset, info);
    VyEffectBase::Reset(info);
    castInfo = info;
    SetEnable(false);
    if (animator) sr = animator->object()->get<SpriteRenderer>();
    if (const auto caster = info->casterTrm.get()) {
        const auto places = placesOf(caster);
        trmCaster = places && places->m_AttackTrm ? places->m_AttackTrm.get() : caster;
    }
    if (const auto master = info->masterTrm.get()) trmTarget = pointOf(master);
    SetStartPoint();
    SetSpeed();
}
void VyEffectMode2DBase::SetStartPoint() {
    HOT(SetStartPoint);
    const auto caster = trmCaster.get(), target = trmTarget.get();
    int base = castInfo->nBaseLayer;
    if (referMode == ReFerMode::Master && target) {
        // The z comes from the caster if there is one, else from the target.
        fUseZ = (caster ? caster : target)->position().z;
        transform()->setPosition(VyCommonHander::GetPosForceZ(target, fUseZ) + m_OffsetEnd);
        base = castInfo->nMasterBaseLayer;
    } else if (referMode == ReFerMode::Master) {
        if (!castInfo->targetPos) return;
        transform()->setPosition(*castInfo->targetPos + m_OffsetEnd);
    } else if (caster) {
        fUseZ = caster->position().z;
        transform()->setPosition(caster->position() + m_OffsetStart);
        base = castInfo->nCasterBaseLayer;
    }
    // Taken after the placing, since VyFlyEffectBase::Reset aims from here.
    startPos = transform()->position();
    constexpr int inFront = 99;
    // With a layerOffset of 2 and a base of 100 the order is 2 + 100 + 99 = 201.
    if (sr) sr->sortingOrder = layerOffset + base + inFront;
}
void VyEffectMode2DBase::SetSpeed() {
    HOT(SetSpeed);
    if (!b_LinetoAttackSpeed || !animator) return;
    const int interval = VyCommonHander::GetAttackSpeed(castInfo->nAtkSpeed, false);
    // A ratio of 1 and an interval of 500 give 1 * 1000 / 500 = 2, twice the speed. The check
    // keeps zero out of the division.
    if (interval > 0) animator->speed = f_SpeedRatio * 1000 / static_cast<float>(interval);
}
void VyEffectMode2DBase::SetEnable(bool value) {
    HOT(SetEnable, value);
    if (animator) animator->object()->setActive(value);
}
void VyEffectMode2DBase::playFromStart() {  // C++ only
    if (animator) animator->play(Animator::hash("start"), 0);
}
void VyEffectMode2DBase::OnDispose() {
    HOT(OnDispose);
    playFromStart();
    trmTarget = trmCaster = nullptr;
    VyEffectBase::OnDispose();
}
