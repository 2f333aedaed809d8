/*
 * Moves a picked-up item towards the player in small steps until it arrives or its time runs out.
 * StartFly sets the item and the clock, update takes one step per call while m_bIsStart is set,
 * and StopFly reports the item to the manager for despawning. Clearing m_bIsStart from outside
 * breaks a flight off without that report.
 */
#include "drop_item_fly_ctrl.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(VyDropItemFlyCtrl) {}

void VyDropItemFlyCtrl::StartFly(const Ref<VyMapDropItemCtrl>& item) {
    HOT(StartFly, item);
    owner = item;
    m_flyTime = 0;
    m_bIsStart = true;
}
void VyDropItemFlyCtrl::update() {
    HOT(update);
    const auto player = VyPlayerActor::Instance();
    if (!m_bIsStart) return;
    const float seconds = static_cast<float>(theClock().delta());
    m_flyTime += seconds;
    // Without a player, or after m_fSafeFlyTime, the flight ends through StopFly too, so the item
    // still gets despawned.
    if (!player || m_flyTime >= m_fSafeFlyTime) return StopFly();
    const Vector3 at = transform()->position();
    const Vector2 way = (player->transform()->position() + m_OffsetEnd - at).xy();
    // At speed 3 a frame of 0.02 seconds moves it 0.06 units, and 0.12 once it has flown for half
    // a second.
    const float step = seconds * m_fFlySpeed * (m_flyTime > 0.5f ? 2.0f : 1.0f), far = way.length();
    // Returning at a tiny distance also keeps the division by far below from meeting zero.
    if (far <= 0.1f || step >= 2 * far) return StopFly();
    transform()->setPosition(at + Vector3(way * (step / far)));
}
void VyDropItemFlyCtrl::StopFly() {
    HOT(StopFly);
    m_bIsStart = false;
    const auto item = owner.get();
    // The item is held weakly and loses its cmd when it is disposed of, so both are checked before
    // its number is read.
    if (item && item->cmd) VyDropItemCreaterManager::Instance()->OnDespawn(item->cmd->i64ItemID);
    if (const auto player = VyPlayerActor::Instance()) player->ShowPickEffect();
}
