/*
 * Returns a hit effect's object to its pool a second after it was enabled, and gives its renderers
 * one common sorting order.
 */
#include "effect_bei_ji_play_ctrl.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyEffectBeiJiPlayCtrl) {}

void VyEffectBeiJiPlayCtrl::SetLayerOrder(int order) {
    HOT(SetLayerOrder, order);
    for (const Link<Renderer>& one : m_Particle)
        if (one) one->sortingOrder = order;
}
void VyEffectBeiJiPlayCtrl::enabled() {
    HOT(enabled);
    theSchedule().after(
        1, this, [this] { VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorBuff, false); });
}
