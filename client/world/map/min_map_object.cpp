/*
 * Sizes, colours and moves one mark on the small map, and returns it to its pool when its actor is
 * gone. Init ties the mark to an actor; update then looks for that actor about every five seconds,
 * so a mark can outlive it by that long.
 */
#include "min_map_object.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/clock.hpp"
#include "engine/ui/image.hpp"

DESCRIBE(MinMapObject) {}

void MinMapObject::Init(Color color, float size, u32 actor) {
    HOT(Init, color, size, actor);
    tmpid = actor;
    const auto icon = object()->get<Image>();
    if (!icon) return;
    icon->rect()->sizeDelta = {size, size};
    icon->color = color;
}
void MinMapObject::SetPosition(float x, float y, float d) {
    HOT(SetPosition, x, y, d);
    const auto rect = object()->get<RectTransform>();
    if (!rect) return;
    // A move still running would go on writing its own positions. The new one starts from wherever
    // the mark is now.
    theTweens().kill(this);
    const Vector2 from = rect->anchoredPosition();
    if (d > 0.00001f)
        theTweens().start(this, Vector3(from.x, from.y, 0), Vector3(x, y, 0), d, [rect](Vector3 at) {
            rect->setAnchoredPosition({at.x, at.y});
        });
    else rect->setAnchoredPosition({x, y});
}
void MinMapObject::Despawn() {
    HOT(Despawn);
    // With 0 here, update doesn't despawn the mark again.
    tmpid = 0;
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::MinMapTemplate, true);
}
void MinMapObject::update() {
    HOT(update);
    time += static_cast<float>(theClock().delta());
    if (time < 5) return;
    time = 0;
    if (tmpid && !VyActorCreaterManager::Instance()->GetActorBase(tmpid)) Despawn();
}
