/*
 * Runs the parts below an effect's root as one. created collects them, SetInfo stores the cast's
 * record and the quality, Play passes that record to each part and starts the life timer, and
 * OnDispose ends them. SetInfo therefore has to come before Play. update is the fallback that
 * gives the object back once the timer has run out and nobody has ended the effect.
 */
#include "effect_component.hpp"
#include "client/content/pools/pool_manager_new.hpp"

DESCRIBE(VyEffectComponent) {}

void VyEffectComponent::created() {
    HOT(created);
    m_cLifeTimer = make<VySafeTimer>();
    // SetQuality switches only what differs from this level, so the first call counts from High.
    m_nQuality = VySkillEffectQuality::High;
    SkillEffects = {};
    for (const auto& part : object()->getInChildren<VyEffectBase>(true)) SkillEffects.add(part);
    const auto groups = object()->getInChildren<VyBaseModule::VyEffectQuality>(true);
    if (!groups.empty()) m_eFFectQuality = groups[0];
}
/// An effect that was loaded too late and never played goes back to its pool by itself.
void VyEffectComponent::update() {
    HOT(update);
    if (isDisposed || m_cLifeTimer->IsSafe()) return;
    OnDispose();
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorSkillAnimation, false);
}

void VyEffectComponent::SetInfo(const Ref<VyEffectCastInfo>& castInfo, VySkillEffectQuality qualityTarget) {
    HOT(SetInfo, castInfo, qualityTarget);
    skillCastInfo = castInfo;
    SetQuality(qualityTarget);
    isDisposed = false;
}
void VyEffectComponent::Play() {
    HOT(Play);
    for (const Link<VyEffectBase>& part : SkillEffects)
        if (part) part->Play(skillCastInfo);
    // A second longer than VyEffectItemBase allows: with the default of 3 the item's time is up
    // after 3 seconds, this one after 4.
    m_cLifeTimer->Start(m_fEffectSafeTime + 1);
}
void VyEffectComponent::OnDispose() {
    HOT(OnDispose);
    isDisposed = true;
    for (const Link<VyEffectBase>& part : SkillEffects)
        if (part) part->OnDispose();
    skillCastInfo = nullptr;
}

// ---- Levels of detail ----

void VyEffectComponent::SetQuality(VySkillEffectQuality qualityTarget) {
    HOT(SetQuality, qualityTarget);
    using enum VySkillEffectQuality;
    if (!m_eFFectQuality || qualityTarget == m_nQuality) return;
    const auto before = std::exchange(m_nQuality, qualityTarget);
    if (before == None || qualityTarget == None) return;
    if ((before == High) != (qualityTarget == High)) EnableHigh(qualityTarget == High);
    // From High to Low both conditions hold, so the high group is hidden and then the good one, as
    // before wasn't Low. From Low to Good only this one holds, and it shows the good group.
    if ((before == Low) != (qualityTarget == Low)) EnableGood(before == Low);
}
static void show(const VyBaseModule::VyEffectQuality::Objects& group, bool isShown) {
    for (const Link<SceneObject>& one : group)
        if (one) one->setActive(isShown);
}
void VyEffectComponent::EnableLow(bool bShow) {
    HOT(EnableLow, bShow);
    if (m_eFFectQuality) show(m_eFFectQuality->m_effectQualityListLow, bShow);
}
void VyEffectComponent::EnableGood(bool bShow) {
    HOT(EnableGood, bShow);
    if (m_eFFectQuality) show(m_eFFectQuality->m_effectQualityListGood, bShow);
}
void VyEffectComponent::EnableHigh(bool bShow) {
    HOT(EnableHigh, bShow);
    if (m_eFFectQuality) show(m_eFFectQuality->m_effectQualityListHigh, bShow);
}
