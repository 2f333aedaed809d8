// What a camera sees of the scene, back to front.
#pragma once
#include "camera.hpp"
#include "draw_list.hpp"

class Renderer;

class SceneView {
public:
    /// Replaces everything. The mask has a bit for each object layer.
    void look(const Lens& lens, int mask);

    /// On the lens's plane; one batch at least for each thing that is seen.
    const Mesh& mesh() const { return mesh_; }
    const std::vector<DrawList::Batch>& batches() const { return batches_; }

private:
    void add(Renderer& renderer, const Lens& lens);

    struct Seen {
        u64 key;
        float distance;
        std::size_t batch;
    };
    DrawList shape_;
    Mesh mesh_;
    std::vector<Seen> seen_;
    std::vector<DrawList::Batch> unsorted_, batches_;
};
