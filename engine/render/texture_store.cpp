#include "texture_store.hpp"
#include <GLES3/gl3.h>

static u32 create(int width, int height, const void* pixels) {
    u32 handle = 0;
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    return handle;
}

TextureStore::TextureStore() {
    const u32 white = 0xFFFFFFFF, empty = 0;
    white_ = create(1, 1, &white);
    empty_ = create(1, 1, &empty);
    glGenSamplers(2, samplers_);
    for (int i = 0; i < 2; ++i) {
        glSamplerParameteri(samplers_[i], GL_TEXTURE_MIN_FILTER, i == 0 ? GL_LINEAR : GL_NEAREST);
        glSamplerParameteri(samplers_[i], GL_TEXTURE_MAG_FILTER, i == 0 ? GL_LINEAR : GL_NEAREST);
        glSamplerParameteri(samplers_[i], GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glSamplerParameteri(samplers_[i], GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
}

static void multiplyByOpacity(std::vector<u8>& pixels) {
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        const int opacity = pixels[i + 3];
        if (opacity == 255) continue;
        u8* const p = &pixels[i];
        if (opacity == 0) p[0] = p[1] = p[2] = 0;  // most of a sheet
        else
            for (int c = 0; c < 3; ++c) p[c] = static_cast<u8>((p[c] * opacity + 127) / 255);
    }
}

u32 TextureStore::take(Texture& texture) {
    for (Texture::Change& change : std::exchange(texture.changes_, {})) {
        Picture& p = change.picture;
        multiplyByOpacity(p.pixels);
        const bool isWhole = p.width == texture.width_ && p.height == texture.height_;
        if (!texture.handle_) {
            texture.handle_ = create(p.width, p.height, p.pixels.data());
            continue;
        }
        glBindTexture(GL_TEXTURE_2D, texture.handle_);
        if (isWhole)
            glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, p.width, p.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, p.pixels.data());
        else
            glTexSubImage2D(GL_TEXTURE_2D, 0, change.x, change.y, p.width, p.height, GL_RGBA, GL_UNSIGNED_BYTE,
                            p.pixels.data());
    }
    return texture.handle_;
}

void TextureStore::bind(int unit, const Ref<Texture>& texture) {
    glActiveTexture(GL_TEXTURE0 + static_cast<u32>(unit));
    const u32 handle = texture ? take(*texture) : 0;
    glBindTexture(GL_TEXTURE_2D, handle ? handle : unit == 0 ? white_ : empty_);
    glBindSampler(static_cast<u32>(unit), samplers_[texture && !texture->smooth]);
}

void TextureStore::attach(const Ref<Texture>& texture) {
    glActiveTexture(GL_TEXTURE0);
    const u32 handle = take(*texture);
    if (!handle) throw Error("a texture without a size can't be drawn on");
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
}

void TextureStore::clean() {
    std::vector<u32>& dead = Texture::deadHandles();
    glDeleteTextures(static_cast<int>(dead.size()), dead.data());
    dead.clear();
}
