// What one camera or canvas shows, back to front. Neighbours with the same texture, material and clip are joined, so
// order is kept and calls are few.
#pragma once
#include "material.hpp"
#include "mesh.hpp"

/// In the list's own coordinates; nothing outside is shown.
struct Clip {
    float left, bottom, right, top;
    bool operator==(const Clip&) const = default;
};

class DrawList {
public:
    struct Batch {
        Ref<Texture> texture;    // none: plain colour
        Ref<Material> material;  // none: the default one
        std::optional<Clip> clip;
        u32 firstIndex;
        u32 indexCount;
    };

    /// Forgets everything but the memory.
    void clear();
    /// Each vertex is moved by (x, y).
    void add(const Mesh& mesh, float x, float y, const Ref<Texture>& texture, const Ref<Material>& material = nullptr,
             const std::optional<Clip>& clip = {});

    const Mesh& mesh() const { return mesh_; }
    const std::vector<Batch>& batches() const { return batches_; }

private:
    Mesh mesh_;
    std::vector<Batch> batches_;
};
