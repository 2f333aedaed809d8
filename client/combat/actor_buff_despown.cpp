/*
 * Moves and sorts a one-shot effect every late update, using what Init collected, and returns it
 * to the pool by a timer that starts when the component is enabled.
 */
#include "actor_buff_despown.hpp"
#include "client/combat/actor_buff_base.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyActorBuffDespown) {}

void VyActorBuffDespown::Init(const Ref<VyActorBase>& value, Vector3 away) {
    HOT(Init, value, away);
    sr = {};
    layer = {};
    for (const auto& one : object()->getInChildren<SpriteRenderer>(true)) sr.add(one);
    for (const auto& one : object()->getInChildren<VyActorLayerSubscribe>(true)) layer.add(one);
    actor = value;
    offset = away;
    const auto places = value ? value->TrmBindData() : nullptr;
    // The actor's m_HudBindTrm is preferred, then its own transform; without an actor there is no
    // target.
    target = places && places->m_HudBindTrm ? places->m_HudBindTrm.get() : value ? value->transform() : nullptr;
}
void VyActorBuffDespown::enabled() {
    HOT(enabled);
    theSchedule().after(
        2, this, [this] { VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorBuff, false); });
}
void VyActorBuffDespown::lateUpdate() {
    HOT(lateUpdate);
    const Ref<VyActorBase> owner = actor.get();
    // Without a visible actor and a target the effect waits out of sight, but its timer runs on.
    if (!owner || !owner->Visible() || !target) return transform()->setPosition(VyActorBuffBase::vv10000);
    transform()->setPosition(target->position() + offset);
    constexpr int inFront = 99;
    sortEffect(sr, layer, owner->ActorBindData()->sortLayerBase, inFront);
}
