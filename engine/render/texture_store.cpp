/*
 * Brings textures' pixels to the graphics card and binds them for drawing. bind() and attach()
 * first take over all changes that still wait; calling takeSome() earlier with few rows spreads
 * that work. Everything here needs a current OpenGL context, so destroyed textures only leave
 * their handles in a list for clean().
 */
#include "texture_store.hpp"
#include <GLES3/gl3.h>
#include <algorithm>
#include "engine/core/memory.hpp"

/// Room for a texture's pixels. Its size is final, so drivers needn't prepare smaller copies or move it later.
static u32 create(int width, int height, int bytesPerPixel) {
    u32 handle = 0;
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexStorage2D(GL_TEXTURE_2D, 1, bytesPerPixel == 1 ? GL_R8 : GL_RGBA8, width, height);
    if (bytesPerPixel == 1)  // white, multiplied by its opacity
        for (const GLenum part :
             std::initializer_list<GLenum>{GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, part, GL_RED);
    return handle;
}
static u32 createPixel(u32 color) {
    const u32 handle = create(1, 1, 4);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &color);
    return handle;
}

TextureStore::TextureStore() {
    // Rows lie close together in a Picture. By default OpenGL takes them to begin at multiples of
    // 4 bytes, which is wrong for one-byte pixels 5 wide.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    white_ = createPixel(0xFFFFFFFF);
    empty_ = createPixel(0);
    glGenSamplers(2, samplers_);
    for (int i = 0; i < 2; ++i) {
        glSamplerParameteri(samplers_[i], GL_TEXTURE_MIN_FILTER, i == 0 ? GL_LINEAR : GL_NEAREST);
        glSamplerParameteri(samplers_[i], GL_TEXTURE_MAG_FILTER, i == 0 ? GL_LINEAR : GL_NEAREST);
        glSamplerParameteri(samplers_[i], GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glSamplerParameteri(samplers_[i], GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
}

// Works in place, so a row may pass through only once. Adding 127 rounds to the nearest: 100 at
// opacity 129 becomes 51, not 50.
static void multiplyByOpacity(u8* pixels, std::size_t bytes) {
    for (u8* p = pixels; p != pixels + bytes; p += 4) {
        const int opacity = p[3];
        if (opacity == 255) continue;
        if (opacity == 0) p[0] = p[1] = p[2] = 0;  // most of a sheet
        else
            for (int c = 0; c < 3; ++c) p[c] = static_cast<u8>((p[c] * opacity + 127) / 255);
    }
}

bool TextureStore::takeSome(Texture& texture, int rows) {
    if (texture.changes_.empty()) return true;
    Texture::Change& change = texture.changes_.front();
    Picture& p = change.picture;
    // Storage can't change its size, so a new size needs a new handle.
    if (texture.isNew_) {
        if (texture.handle_) glDeleteTextures(1, &texture.handle_);
        texture.handle_ = create(texture.width_, texture.height_, p.bytesPerPixel);
        texture.isNew_ = false;
    } else {
        glBindTexture(GL_TEXTURE_2D, texture.handle_);
    }
    rows = std::min(rows, p.height - change.taken);
    const std::size_t row = static_cast<std::size_t>(p.bytesPerPixel * p.width);
    // Goes on where the last call stopped: 100 rows at 30 a call take four calls, the last with
    // 10.
    u8* const first = p.pixels.data() + row * static_cast<std::size_t>(change.taken);
    if (p.bytesPerPixel == 4) multiplyByOpacity(first, row * static_cast<std::size_t>(rows));
    glTexSubImage2D(GL_TEXTURE_2D, 0, change.x, change.y + change.taken, p.width, rows,
                    p.bytesPerPixel == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, first);
    change.taken += rows;
    if (change.taken == p.height) {
        giveBack(p.pixels.data(), p.pixels.size());
        // Strictly from the front, as a later change may cover an earlier one.
        texture.changes_.erase(texture.changes_.begin());
    }
    return texture.changes_.empty();
}

u32 TextureStore::take(Texture& texture) {
    // Ends because changes only wait when the height is at least 1: update() refuses parts beyond
    // the edge.
    while (!takeSome(texture, texture.height_)) {}
    return texture.handle_;
}

void TextureStore::bind(int unit, const Ref<Texture>& texture) {
    // Must come before take(), which binds the texture at whatever unit is active.
    glActiveTexture(GL_TEXTURE0 + static_cast<u32>(unit));
    const u32 handle = texture ? take(*texture) : 0;
    glBindTexture(GL_TEXTURE_2D, handle ? handle : unit == 0 ? white_ : empty_);
    // A sampler overrules the texture's own settings, so `smooth` may change at any time. Without
    // a texture it's the blending one.
    glBindSampler(static_cast<u32>(unit), samplers_[texture && !texture->smooth]);
}

void TextureStore::attach(const Ref<Texture>& texture) {
    glActiveTexture(GL_TEXTURE0);
    const u32 handle = take(*texture);
    if (!handle) throw Error("a texture without a size can't be drawn on");
    // Acts on the framebuffer that the caller has bound.
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
}

void TextureStore::clean() {
    std::vector<u32>& dead = Texture::deadHandles();
    glDeleteTextures(static_cast<int>(dead.size()), dead.data());
    dead.clear();
}
