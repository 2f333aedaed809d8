/*
 * Asks the running renderers on the wanted layers for their shapes, moves these onto the lens's
 * plane, and leaves one mesh with batches in drawing order. add() stores each visible batch in
 * unsorted_ and a small record for it in seen_; look() sorts the records and then moves the
 * batches over. Indices stay where they were added, as each batch knows its own range.
 */
#include "scene_view.hpp"
#include <tuple>
#include "engine/scene/scene_object.hpp"
#include "renderer.hpp"

namespace {
/// Where the point (x, y) of something is in the world: origin + right * x + up * y.
struct Plane {
    Vector3 origin, right, up;
};
/// Computes all three in one walk up to the root: there are thousands of renderers.
Plane planeOf(Ref<Transform> at) {
    Plane plane{{}, {1, 0, 0}, {0, 1, 0}};
    for (; at; at = at->parent()) {
        const Transform& t = *at.get();
        t.settle();
        const bool isTurned = !(t.localRotation == Quaternion());
        const auto lift = [&](Vector3 v) { return isTurned ? t.localRotation * (t.localScale * v) : t.localScale * v; };
        // Each step goes from an object's space to its parent's. The position is added to the
        // origin alone, since directions only turn and scale. A child at x = 1 under a parent at x
        // = 5 with scale 2 ends at 5 + 2 * 1 = 7.
        plane = {t.localPosition + lift(plane.origin), lift(plane.right), lift(plane.up)};
    }
    return plane;
}
}  // namespace

void SceneView::look(const Lens& lens, int mask) {
    mesh_.clear();
    seen_.clear();
    unsorted_.clear();
    batches_.clear();
    // Loops over a copy, so that the list may change while shapes are made; isRunning() then skips
    // what was switched off meanwhile. A mask of 5 lets layers 0 and 2 through.
    for (const Ref<Renderer>& r : std::vector(Renderer::running()))
        if (r->isRunning() && mask >> (r->object()->layer & 31) & 1) guarded("drawing", [&] { add(*r, lens); });

    std::ranges::sort(seen_, [](const Seen& a, const Seen& b) {  // what was switched on later comes later in the list
        // Distances are negated to put the farthest first. The batch number settles ties, which
        // also keeps one renderer's batches in their own order.
        return std::tuple(a.key, -a.distance, a.batch) < std::tuple(b.key, -b.distance, b.batch);
    });
    for (const Seen& s : seen_) batches_.push_back(std::move(unsorted_[s.batch]));
}

void SceneView::add(Renderer& r, const Lens& lens) {
    shape_.clear();
    r.shape(shape_);
    if (shape_.batches().empty()) return;
    const auto [origin, x, y] = planeOf(r.transform());
    const float distance = lens.see(origin).z;
    // Only the object's origin is tested, so a shape is kept or dropped as a whole.
    if (distance < lens.nearPlane || distance > lens.farPlane) return;

    const auto onPlane = [&, origin = origin, x = x, y = y](float localX, float localY) {
        return lens.see(origin + x * localX + y * localY);
    };
    const auto firstVertex = static_cast<u32>(mesh_.vertices.size());
    for (Vertex v : shape_.mesh().vertices) {
        const Vector3 seen = onPlane(v.x, v.y);
        v.x = seen.x;
        v.y = seen.y;
        mesh_.vertices.push_back(v);
    }

    const Area picture{-lens.width, -lens.height, lens.width, lens.height};
    for (DrawList::Batch batch : shape_.batches()) {
        const auto firstIndex = static_cast<u32>(mesh_.indices.size());
        // The bounds from the list are in the object's units, so they are measured anew on the
        // lens's plane.
        batch.bounds = Area::nothing();
        for (u32 i = batch.firstIndex; i < batch.firstIndex + batch.indexCount; ++i) {
            const u32 index = firstVertex + shape_.mesh().indices[i];
            mesh_.indices.push_back(index);
            batch.bounds.include(mesh_.vertices[index].x, mesh_.vertices[index].y);
        }
        if (!batch.bounds.overlaps(picture)) {
            // Takes back this batch's indices. The vertices stay, because other batches of the
            // shape may use them.
            mesh_.indices.resize(firstIndex);
            continue;
        }
        if (batch.clip) {
            const Vector3 a = onPlane(batch.clip->left, batch.clip->bottom);
            const Vector3 b = onPlane(batch.clip->right, batch.clip->top);
            // A mirrored object swaps the corners, so the box is built up again from nothing.
            batch.clip = Area::nothing();
            batch.clip->include(a.x, a.y);
            batch.clip->include(b.x, b.y);
        }
        if (!batch.material) batch.material = r.material;
        if (r.properties_ && !r.properties_->isEmpty()) {
            // Shared, not copied: a setProperties() before drawing still changes this batch.
            batch.properties = r.properties_;
            if (const Ref<Texture> other = r.properties_->texture(mainTexture())) batch.texture = other;
        }
        batch.firstIndex = firstIndex;
        // size() is the place that the push_back below fills, so the record has to come first.
        seen_.push_back({r.sortingKey(), distance, unsorted_.size()});
        unsorted_.push_back(std::move(batch));
    }
}
