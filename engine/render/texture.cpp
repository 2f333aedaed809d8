/*
 * Keeps a texture's size and its queue of new pixels, without calling the graphics card. setSize()
 * empties the queue, setPicture() and update() add to it, and TextureStore takes it over from the
 * front.
 */
#include "texture.hpp"

DESCRIBE(Texture) {
    READONLY(width, width);
    READONLY(height, height);
    READONLY(id, id);
}

static void refuseBroken(const Picture& p) {
    if (p.width <= 0 || p.height <= 0 ||
        p.pixels.size() != std::size_t(p.bytesPerPixel) * std::size_t(p.width) * std::size_t(p.height))
        throw Error("a picture without its pixels");
}

void Texture::setSize(int width, int height, int bytesPerPixel) {
    // Stays set until the renderer has made room, even if the old size returns meanwhile.
    isNew_ = isNew_ || width != width_ || height != height_ || bytesPerPixel != bytesPerPixel_;
    // The old size must be subtracted before the fields change.
    allBytes_ -= bytes();
    width_ = width;
    height_ = height;
    bytesPerPixel_ = bytesPerPixel;
    allBytes_ += bytes();
    changes_.clear();
}
void Texture::setPicture(Picture picture) {
    refuseBroken(picture);
    setSize(picture.width, picture.height, picture.bytesPerPixel);
    changes_.push_back({0, 0, std::move(picture)});
}

void Texture::update(int x, int y, const Picture& part) {
    refuseBroken(part);
    if (part.bytesPerPixel != bytesPerPixel_) throw Error("pixels of another kind");
    // Subtracts rather than adds, so that a huge x can't overflow.
    if (x < 0 || y < 0 || part.width > width_ - x || part.height > height_ - y)
        throw Error("beyond the texture's edge");
    changes_.push_back({x, y, part});
}

std::vector<u32>& Texture::deadHandles() {
    static auto& handles = *new std::vector<u32>;
    return handles;
}
Texture::~Texture() {
    allBytes_ -= bytes();
    if (handle_) deadHandles().push_back(handle_);  // the renderer frees them: destructors run at any time
}
