/*
 * add() copies a mesh to the end of one shared vertex list, shifts its indices to match, and
 * either opens a batch or lengthens the last one. clear() has to empty both lists together, since
 * batches point into the indices.
 */
#include "draw_list.hpp"

void DrawList::clear() {
    mesh_.clear();
    batches_.clear();
}

void DrawList::add(const Mesh& mesh, float x, float y, const Ref<Texture>& texture, const Ref<Material>& material,
                   const std::optional<Area>& clip) {
    if (mesh.indices.empty()) return;
    const auto first = static_cast<u32>(mesh_.vertices.size());
    const auto count = static_cast<u32>(mesh.indices.size());
    Area bounds = Area::nothing();
    mesh_.vertices.resize(first + mesh.vertices.size());
    auto next = mesh_.vertices.begin() + first;
    for (Vertex v : mesh.vertices) {
        v.x += x;
        v.y += y;
        bounds.include(v.x, v.y);
        *next++ = v;
    }
    const Batch batch{texture, material, clip, nullptr, static_cast<u32>(mesh_.indices.size()), count, bounds};
    // Indices count from the mesh's own first vertex: with 8 vertices already stored, its index 2
    // becomes 10.
    for (const u32 i : mesh.indices) mesh_.indices.push_back(first + i);
    if (batches_.empty() || !batches_.back().looksLike(batch)) return batches_.push_back(batch);
    batches_.back().indexCount += count;
    batches_.back().bounds.include(bounds.left, bounds.bottom);
    batches_.back().bounds.include(bounds.right, bounds.top);
}
