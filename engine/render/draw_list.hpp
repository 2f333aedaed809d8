// What one camera or canvas shows, back to front. Neighbours with the same texture, material and clip are joined, so
// order is kept and calls are few.
#pragma once
#include "area.hpp"
#include "material.hpp"
#include "mesh.hpp"
#include "property_block.hpp"

class DrawList {
public:
    struct Batch {
        Ref<Texture> texture;           // none: plain colour
        Ref<Material> material;         // none: the default one
        std::optional<Area> clip;       // in the list's own coordinates: nothing outside is shown
        Ref<PropertyBlock> properties;  // over those of the material
        u32 firstIndex;
        u32 indexCount;
        Area bounds;  // around its vertices

        bool looksLike(const Batch& other) const {
            return texture == other.texture && material == other.material && clip == other.clip &&
                   properties == other.properties;
        }
    };

    /// Forgets everything but the memory.
    void clear();
    /// Each vertex is moved by (x, y).
    void add(const Mesh& mesh, float x, float y, const Ref<Texture>& texture, const Ref<Material>& material = nullptr,
             const std::optional<Area>& clip = {});

    const Mesh& mesh() const { return mesh_; }
    const std::vector<Batch>& batches() const { return batches_; }

private:
    Mesh mesh_;
    std::vector<Batch> batches_;
};
