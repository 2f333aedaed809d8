/*
 * Pushes a place out of the running obstacles, one after the other, each starting from where the
 * last one left it.
 */
#include "obstacle.hpp"
#include "engine/scene/transform.hpp"

DESCRIBE(Obstacle) {}

Vector2 Obstacle::clear(Vector2 place) {
    for (const Ref<Obstacle>& o : running()) place = o->push(place);
    return place;
}

Vector2 Obstacle::push(Vector2 place) const {
    const Vector2 middle = transform()->position().xy(), from = place - middle;
    const Vector2 nearest(std::clamp(from.x, -core.x, core.x), std::clamp(from.y, -core.y, core.y));
    const Vector2 away = from - nearest;
    const float distance = away.length();
    if (distance >= radius) return place;
    if (distance > 0) return middle + nearest + away * (radius / distance);
    // Inside the core there is no direction to push in, so it leaves by the top or bottom.
    return middle + Vector2(from.x, from.y < 0 ? -core.y - radius : core.y + radius);  // out of the middle
}
