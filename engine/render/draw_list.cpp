#include "draw_list.hpp"

void DrawList::clear() {
    mesh_.clear();
    batches_.clear();
}

void DrawList::add(const Mesh& mesh, float x, float y, const Ref<Texture>& texture, const Ref<Material>& material,
                   const std::optional<Clip>& clip) {
    if (mesh.indices.empty()) return;
    const auto first = static_cast<u32>(mesh_.vertices.size());
    const auto count = static_cast<u32>(mesh.indices.size());
    if (batches_.empty() || batches_.back().texture != texture || batches_.back().material != material ||
        batches_.back().clip != clip)
        batches_.push_back({texture, material, clip, static_cast<u32>(mesh_.indices.size()), 0});
    batches_.back().indexCount += count;
    for (Vertex v : mesh.vertices) {
        v.x += x;
        v.y += y;
        mesh_.vertices.push_back(v);
    }
    for (const u32 i : mesh.indices) mesh_.indices.push_back(first + i);
}
