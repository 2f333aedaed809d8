/*
 * Finds the colliders under a point by testing the running ones on a layer, and sorts the hits
 * front first.
 */
#include "box_collider.hpp"
#include <cmath>
#include <tuple>
#include "engine/render/renderer.hpp"
#include "engine/scene/layers.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(BoxCollider) { METHODS(contains); }

bool BoxCollider::contains(Vector2 world) const {
    const Ref<Transform> t = transform();
    const Vector3 scale = t->worldScale();
    if (scale.x == 0 || scale.y == 0) return false;  // hidden by its scale
    // The point takes the object's own z; with another one, a turned object would mix the
    // difference in depth into x and y.
    const Vector2 from = t->toLocal(Vector3(world.x, world.y, t->position().z)).xy() - offset;
    return std::abs(from.x) <= size.x / 2 && std::abs(from.y) <= size.y / 2;
}

List<Ref<BoxCollider>> collidersAt(Vector2 world, const std::string& layer) {
    struct Hit {
        float z;
        u64 order;
        Ref<BoxCollider> collider;
    };
    std::vector<Hit> hits;
    const int number = objectLayers().find(layer);
    for (const Ref<BoxCollider>& c : BoxCollider::running()) {
        if (c->object()->layer != number || !c->contains(world)) continue;
        u64 order = 0;
        for (const Ref<Renderer>& r : c->object()->getInChildren<Renderer>(false))
            order = std::max(order, r->sortingKey());
        hits.push_back({c->transform()->position().z, order, c});
    }
    // Inverting the order lets one ascending sort do both: at the same z, keys 3 and 7 come out as
    // 7, 3. An object without renderers has 0 and comes last.
    std::ranges::stable_sort(hits, {}, [](const Hit& h) { return std::tuple(h.z, ~h.order); });
    List<Ref<BoxCollider>> found;
    for (const Hit& h : hits) found.add(h.collider);
    return found;
}
Ref<BoxCollider> colliderAt(Vector2 world, const std::string& layer) {
    const auto found = collidersAt(world, layer);
    return found.empty() ? nullptr : found[0];
}
