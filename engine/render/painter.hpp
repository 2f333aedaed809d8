// Draws lists of triangles, on the window or on a texture.
#pragma once
#include <algorithm>
#include "batcher.hpp"
#include "shaders.hpp"
#include "texture_store.hpp"

class Painter {
public:
    Painter();
    /// Draws something nobody sees: drivers translate their shaders at the first use, which would hold a frame.
    void warmUp();
    /// How often each pixel of the window is measured from now on; 0 is once.
    void setSamples(int samples);
    /// What follows is drawn on this texture, or on the window when there is none.
    void begin(const Ref<Texture>& target);
    void clear(Color color);
    /// `shown` is the part of the list's plane that fills the target: {0, 0, width, height} for a canvas in its units.
    void draw(const DrawList& list, const Area& shown) { draw(list.mesh(), list.batches(), shown); }
    void draw(const Mesh& mesh, const std::vector<DrawList::Batch>& batches, const Area& shown);
    /// Gives the graphics card a part of a texture's new pixels ahead of drawing; true when that was the last one.
    bool prepare(Texture& texture) {
        return textures_.takeSome(texture, (256 << 10) / (4 * std::max(1, texture.width())) + 1);
    }
    /// Changes the target's whole picture with a shader.
    void apply(const Ref<Material>& effect);
    /// Hands the window what was drawn for it; the last thing in a frame.
    void finish();
    /// What the target shows. For the window after finish().
    Picture picture();

    int drawCalls = 0;  // in this frame so far

private:
    void upload(const std::vector<Vertex>& vertices, const std::vector<u32>& indices);
    void cut(const std::optional<Area>& clip, const Area& shown);
    void call(const DrawList::Batch& batch, const float (&view)[4]);
    bool drawsAside() const;
    void fitAside();
    void copy();
    void drawCopy(const Ref<Material>& material);

    TextureStore textures_;
    Shaders shaders_;
    Batcher batcher_;
    u32 framebuffer_ = 0, copyBuffer_ = 0;   // for drawing on target_ and copy_
    u32 asideBuffer_ = 0, asidePixels_ = 0;  // the picture drawn instead of the window, to be smoothed or stretched
    Vector2 asideSize_;
    int samples_ = 0;
    Ref<Texture> target_;
    Ref<Texture> copy_;  // of the target's picture
    int width_ = 0;
    int height_ = 0;
};

/// Throws Error when no window is open.
Painter& thePainter();
