#include "painter.hpp"
#include <GLES3/gl3.h>
#include <cmath>
#include "engine/core/saturated.hpp"
#include "window.hpp"

// Textures have their first row at the top, the window at the bottom. So pictures on textures are drawn upside down.

Painter::Painter() {
    u32 buffers[2] = {};
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    const auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(0, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, u)));
    // Normalized: a byte of 255 reaches the shader as 1.0.
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), at(offsetof(Vertex, color)));
    for (u32 i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
    glGenFramebuffers(1, &framebuffer_);
    glGenFramebuffers(1, &copyBuffer_);
    glGenFramebuffers(1, &asideBuffer_);
    glGenRenderbuffers(1, &asidePixels_);
    // Expects colours already multiplied by their opacity, as clear() does too: white at half
    // opacity is 0.5 in all four channels.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void Painter::warmUp() {
    Mesh quad;
    quad.addQuad({0, 0, 0, 1, 0}, {0, 1, 0, 0, 0}, {1, 1, 1, 0, 0}, {1, 0, 1, 1, 0});
    DrawList list;
    list.add(quad, 0, 0, nullptr);
    begin(nullptr);
    draw(list, {0, 0, static_cast<float>(width_), static_cast<float>(height_)});
    // Waits for the driver to get it done, so that the cost falls here and not in a later frame.
    glFinish();
}

void Painter::begin(const Ref<Texture>& target) {
    textures_.clean();
    target_ = target;
    width_ = target ? target->width() : theWindow().width();
    height_ = target ? target->height() : theWindow().height();
    // Bound first, because fitAside() attaches its renderbuffer to the framebuffer that is bound.
    glBindFramebuffer(GL_FRAMEBUFFER, target ? framebuffer_ : drawsAside() ? asideBuffer_ : 0);
    if (target) textures_.attach(target);
    else if (drawsAside()) fitAside();
    glViewport(0, 0, width_, height_);
}

void Painter::clear(Color c) {
    // The scissor limits clearing as well, so a clip left on would keep part of the old picture.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::draw(const Mesh& mesh, const std::vector<DrawList::Batch>& batches, const Area& shown) {
    const float wide = shown.right - shown.left, high = shown.top - shown.bottom;
    if (wide <= 0 || high <= 0) return;
    // The last argument is the width of a pixel in the list's units: 10 units on 500 pixels make
    // 0.02.
    batcher_.join(mesh, batches, shown, wide / static_cast<float>(width_));
    if (batcher_.calls().empty()) return;
    upload(mesh.vertices, batcher_.indices());
    const float up = target_ ? -1 : 1;
    // Two scales, then two offsets, to bring `shown` to the range -1 to 1. For 0 to 200 across
    // they are 0.01 and -1, so 0 goes to -1 and 200 to 1. On a texture `up` turns the vertical
    // pair over.
    const float view[4] = {2 / wide, up * 2 / high, -(shown.left + shown.right) / wide,
                           -up * (shown.bottom + shown.top) / high};
    glEnable(GL_BLEND);
    for (const DrawList::Batch& batch : batcher_.calls()) {
        cut(batch.clip, shown);
        call(batch, view);
    }
    // Otherwise the last clip would also cut the blit in copy() and the quad of drawCopy().
    glDisable(GL_SCISSOR_TEST);
}

void Painter::upload(const std::vector<Vertex>& vertices, const std::vector<u32>& indices) {
    const auto bytes = [](const auto& all) { return static_cast<GLsizeiptr>(all.size() * sizeof all[0]); };
    // Replaces the whole storage each time, so the driver needn't wait for earlier calls that
    // still read the old one.
    glBufferData(GL_ARRAY_BUFFER, bytes(vertices), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, bytes(indices), indices.data(), GL_STREAM_DRAW);
}

void Painter::cut(const std::optional<Area>& clip, const Area& shown) {
    if (!clip) return glDisable(GL_SCISSOR_TEST);
    const auto pixel = [](float place, float from, float to, int pixels) {
        const float share = std::clamp((place - from) / (to - from), 0.0f, 1.0f);
        // Edges are rounded, not sizes, so clips that share an edge meet without a gap or overlap.
        return saturated<int>(std::round(share * static_cast<float>(pixels)));
    };
    const int left = pixel(clip->left, shown.left, shown.right, width_);
    const int right = pixel(clip->right, shown.left, shown.right, width_);
    const int bottom = pixel(clip->bottom, shown.bottom, shown.top, height_);
    const int top = pixel(clip->top, shown.bottom, shown.top, height_);
    glEnable(GL_SCISSOR_TEST);
    // The scissor counts from row 0, which holds the top of a texture's picture: with height 100
    // and `top` 80 it starts at 20. A negative size would be an error in OpenGL, hence the max.
    glScissor(left, target_ ? height_ - top : bottom, std::max(0, right - left), std::max(0, top - bottom));
}

void Painter::call(const DrawList::Batch& batch, const float (&view)[4]) {
    static const std::string usual = "default";
    shaders_.find(batch.material ? batch.material->shader : usual).use(textures_, batch, view);
    // With an index buffer bound, OpenGL takes this pointer as an offset in bytes: first index 6
    // gives 24.
    const auto offset = reinterpret_cast<const void*>(std::size_t(batch.firstIndex) * sizeof(u32));
    glDrawElements(GL_TRIANGLES, static_cast<int>(batch.indexCount), GL_UNSIGNED_INT, offset);
    ++drawCalls;
}

/// Copies the target's picture to `copy_`: the graphics card can't read the texture that it draws on.
void Painter::copy() {
    if (!copy_) copy_ = make<Texture>();
    if (copy_->width() != width_ || copy_->height() != height_) copy_->setPicture(Picture::empty(width_, height_));
    int target = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
    // Only the drawing side is rebound; the blit goes on reading from the target.
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, copyBuffer_);
    textures_.attach(copy_);
    // From a multisampled buffer this also merges the samples of each pixel, which requires both
    // rectangles to be equal.
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, static_cast<u32>(target));
}
void Painter::drawCopy(const Ref<Material>& material) {
    Mesh whole;
    // The corners are already in the range -1 to 1, so the view passed below changes nothing. The
    // copy has its rows in the target's order, so v grows with y.
    whole.addQuad({-1, -1, 0, 0, ~0u}, {-1, 1, 0, 1, ~0u}, {1, 1, 1, 1, ~0u}, {1, -1, 1, 0, ~0u});
    upload(whole.vertices, whole.indices);
    // The quad replaces the picture instead of mixing with it; draw() turns blending on again.
    glDisable(GL_BLEND);
    call({copy_, material, {}, nullptr, 0, 6, {}}, {1, 1, 0, 0});
}
void Painter::apply(const Ref<Material>& effect) {
    copy();
    drawCopy(effect);
}

void Painter::setSamples(int samples) {
    int most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    samples = std::clamp(samples, 0, most);
    if (samples == samples_) return;
    samples_ = samples;
    // Forgetting the size makes the next fitAside() allocate again, with the new number of
    // samples.
    asideSize_ = {};
}
bool Painter::drawsAside() const {
    return samples_ || theWindow().width() != theWindow().outerWidth() ||
           theWindow().height() != theWindow().outerHeight();
}
void Painter::fitAside() {
    const Vector2 size(static_cast<float>(width_), static_cast<float>(height_));
    if (size == asideSize_) return;
    asideSize_ = size;
    glBindRenderbuffer(GL_RENDERBUFFER, asidePixels_);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples_, GL_RGBA8, width_, height_);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, asidePixels_);
}
void Painter::finish() {
    // The last target may have been a texture; copy() needs the window's picture bound and its
    // size set.
    begin(nullptr);
    if (!drawsAside()) return;
    copy();
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // From here on the size is the window's outer one: the quad stretches the copy to it, and
    // picture() reads that many pixels.
    width_ = theWindow().outerWidth();
    height_ = theWindow().outerHeight();
    glViewport(0, 0, width_, height_);
    drawCopy(nullptr);
}

Picture Painter::picture() {
    Picture p = Picture::empty(width_, height_);
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, p.pixels.data());
    const auto row = p.pixels.size() / static_cast<std::size_t>(height_);
    // OpenGL returns the bottom row first, so the window's rows are swapped from both ends
    // inwards. Textures were drawn upside down and need no swap.
    if (!target_)
        for (std::size_t low = 0, high = p.pixels.size() - row; low < high; low += row, high -= row)
            std::swap_ranges(&p.pixels[low], &p.pixels[low] + row, &p.pixels[high]);
    for (std::size_t i = 0; i < p.pixels.size(); i += 4) {
        const int opacity = target_ ? p.pixels[i + 3] : 255;
        if (!target_) p.pixels[i + 3] = 255;  // a window's picture is opaque
        // Divides the opacity out again, rounding to nearest: 64 at opacity 128 becomes (64 * 255
        // + 64) / 128 = 128. Opacity 0 is left out, as it can't be divided by.
        if (opacity > 0 && opacity < 255)
            for (std::size_t c = i; c < i + 3; ++c)
                p.pixels[c] = static_cast<u8>(std::min(255, (p.pixels[c] * 255 + opacity / 2) / opacity));
    }
    return p;
}

Painter& thePainter() {
    // The constructor calls OpenGL, so this check must come before the first use creates the
    // painter.
    if (!theWindow().isOpen()) throw Error("there is no window to draw on");
    static Painter& painter = *new Painter;
    return painter;
}
