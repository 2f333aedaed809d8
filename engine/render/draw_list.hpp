// What one camera or canvas shows, back to front. Neighbours with the same texture, material and clip are joined, so
// order is kept and calls are few.
#pragma once
#include "material.hpp"
#include "mesh.hpp"
#include "property_block.hpp"

/// A rectangle in the list's own coordinates; nothing outside is shown.
struct Clip {
    float left, bottom, right, top;
    bool operator==(const Clip&) const = default;

    static constexpr Clip nothing() { return {1e30f, 1e30f, -1e30f, -1e30f}; }
    void include(float x, float y) {
        left = std::min(left, x), right = std::max(right, x);
        bottom = std::min(bottom, y), top = std::max(top, y);
    }
    /// The part that both have; turned inside out when there is none.
    Clip within(const Clip& other) const {
        return {std::max(left, other.left), std::max(bottom, other.bottom), std::min(right, other.right),
                std::min(top, other.top)};
    }
    bool overlaps(const Clip& other) const {
        return left < other.right && other.left < right && bottom < other.top && other.bottom < top;
    }
};

class DrawList {
public:
    struct Batch {
        Ref<Texture> texture;    // none: plain colour
        Ref<Material> material;  // none: the default one
        std::optional<Clip> clip;
        Ref<PropertyBlock> properties;  // over those of the material
        u32 firstIndex;
        u32 indexCount;
        Clip bounds;  // around its vertices

        bool looksLike(const Batch& other) const {
            return texture == other.texture && material == other.material && clip == other.clip &&
                   properties == other.properties;
        }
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
