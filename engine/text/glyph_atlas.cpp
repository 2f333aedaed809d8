#include "glyph_atlas.hpp"

namespace {

constexpr int smallest = 1024;  // holds the largest glyph
constexpr int largest = 4096;   // what every device can do; far more than a screen full of different characters

/// White everywhere, so that no dark seam shows where a stretched glyph blends into its surroundings.
Picture white(int width, int height, const u8* coverage, int bytesPerRow) {
    Picture picture{width, height, std::vector<u8>(std::size_t(4) * std::size_t(width) * std::size_t(height), 255)};
    u8* alpha = picture.pixels.data() + 3;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x, alpha += 4) *alpha = coverage[y * bytesPerRow + x];
    return picture;
}

}  // namespace

GlyphAtlas::Spot GlyphAtlas::add(int width, int height, const u8* coverage, int bytesPerRow) {
    Spot spot;
    while (!findSpot(width, height, spot)) makeRoom();
    for (int y = 0; y < height; ++y)
        std::copy_n(coverage + y * bytesPerRow, width, coverage_.data() + (spot.y + y) * size_ + spot.x);
    texture_->update(spot.x, spot.y, white(width, height, coverage, bytesPerRow));
    return spot;
}

/// Glyphs stand on shelves as high as the first of them, one pixel apart.
bool GlyphAtlas::findSpot(int width, int height, Spot& spot) {
    int top = 0;
    for (Shelf& shelf : shelves_) {
        top = shelf.top + shelf.height + 1;
        const bool suits = height <= shelf.height && height * 4 >= shelf.height * 3;
        if (!suits || shelf.used + width > size_) continue;
        spot = {static_cast<u16>(shelf.used), static_cast<u16>(shelf.top)};
        shelf.used += width + 1;
        return true;
    }
    if (top + height > size_) return false;
    shelves_.push_back({top, height, width + 1});
    spot = {0, static_cast<u16>(top)};
    return true;
}

/// Twice the size with every glyph in its place; when it is as large as it may be, a new start.
void GlyphAtlas::makeRoom() {
    const int old = size_;
    std::vector<u8> before = std::move(coverage_);
    size_ = old ? std::min(old * 2, largest) : smallest;
    coverage_.assign(std::size_t(size_) * std::size_t(size_), 0);
    if (size_ > old) {
        for (int y = 0; y < old; ++y) std::copy_n(before.data() + y * old, old, coverage_.data() + y * size_);
    } else {
        shelves_.clear();
        ++generation_;
    }
    texture_ = make<Texture>();
    texture_->setPicture(white(size_, size_, coverage_.data(), size_));
}

GlyphAtlas& theGlyphAtlas() {
    static GlyphAtlas atlas;
    return atlas;
}
