// Draws lists of triangles, on the window or on a texture.
#pragma once
#include "batcher.hpp"
#include "shaders.hpp"
#include "texture_store.hpp"

class Painter {
public:
    Painter();
    /// What follows is drawn on this texture, or on the window when there is none.
    void begin(const Ref<Texture>& target);
    void clear(Color color);
    /// `shown` is the part of the list's plane that fills the target: {0, 0, width, height} for a canvas in its units.
    void draw(const DrawList& list, const Area& shown) { draw(list.mesh(), list.batches(), shown); }
    void draw(const Mesh& mesh, const std::vector<DrawList::Batch>& batches, const Area& shown);
    /// Changes the target's whole picture with a shader.
    void apply(const Ref<Material>& effect);
    /// What the target shows.
    Picture picture();

    int drawCalls = 0;  // so far

private:
    void upload(const std::vector<Vertex>& vertices, const std::vector<u32>& indices);
    void cut(const std::optional<Area>& clip, const Area& shown);
    void call(const DrawList::Batch& batch, const float (&view)[4]);

    TextureStore textures_;
    Shaders shaders_;
    Batcher batcher_;
    u32 framebuffer_ = 0;
    Ref<Texture> target_;
    Ref<Texture> before_;  // the picture that apply() changes
    int width_ = 0;
    int height_ = 0;
};

/// Throws Error when no window is open.
Painter& thePainter();
