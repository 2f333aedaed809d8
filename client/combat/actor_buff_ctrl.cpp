/*
 * Keeps one display per state for an actor and creates it at the first lookup. Switching goes
 * through the display that GetBuffByFeatureType returns, while CheckBuff only reads its flag.
 */
#include "actor_buff_ctrl.hpp"
#include "client/combat/actor_buff_kinds.hpp"

DESCRIBE(VyActorBuffCtrl) {}

void VyActorBuffCtrl::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    actor = value;
}
Ref<VyActorBuffBase> VyActorBuffCtrl::GetBuffByFeatureType(FeatureType featureType) {
    HOT(GetBuffByFeatureType, featureType);
    // An empty result is stored as well, so a state without a display is not looked up in the
    // table again.
    if (!m_ActorBuffDic.has(featureType)) m_ActorBuffDic.set(featureType, displayOf(featureType));
    const auto display = m_ActorBuffDic[featureType];
    if (display) display->Init(actor.get());
    return display;
}
bool VyActorBuffCtrl::CheckBuff(FeatureType featureType) {
    HOT(CheckBuff, featureType);
    const auto display = m_ActorBuffDic.get(featureType);
    return display && display->boBuffState;
}
void VyActorBuffCtrl::OnDestroy() {
    HOT(OnDestroy);
    for (const auto& [state, display] : m_ActorBuffDic)
        if (display) display->OnDestroy();
}
void VyActorBuffCtrl::destroyed() {
    HOT(destroyed);
    OnDestroy();
}
