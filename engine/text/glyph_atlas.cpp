#include "glyph_atlas.hpp"

GlyphAtlas::GlyphAtlas() { startAnew(); }

/// Begins a new, empty texture. It takes room on the graphics card only with the first glyph: one byte a pixel.
void GlyphAtlas::startAnew() {
    ++generation_;
    shelves_.clear();
    last_ = texture_;
    texture_ = make<Texture>();
    texture_->setSize(size, size, 1);
}

GlyphAtlas::Spot GlyphAtlas::add(int width, int height, const u8* coverage, int bytesPerRow) {
    Spot spot;
    while (!findSpot(width, height, spot)) startAnew();
    // With an empty edge, since a stretched glyph blends with what is beside it.
    Picture picture{width + 2, height + 2, {}, 1};
    picture.pixels.resize(static_cast<std::size_t>((width + 2) * (height + 2)));
    for (int y = 0; y < height; ++y)
        std::copy_n(coverage + y * bytesPerRow, width, picture.pixels.data() + (y + 1) * picture.width + 1);
    texture_->update(spot.x - 1, spot.y - 1, picture);
    return spot;
}

/// Finds room for a glyph. Glyphs stand on shelves as high as the first glyph on them, and share their empty edges.
bool GlyphAtlas::findSpot(int width, int height, Spot& spot) {
    int top = 1;
    for (Shelf& shelf : shelves_) {
        top = shelf.top + shelf.height + 1;
        const bool suits = height <= shelf.height && height * 4 >= shelf.height * 3;
        if (!suits || shelf.used + width >= size) continue;
        spot = {static_cast<u16>(shelf.used), static_cast<u16>(shelf.top)};
        shelf.used += width + 1;
        return true;
    }
    if (top + height >= size) return false;
    shelves_.push_back({top, height, width + 2});
    spot = {1, static_cast<u16>(top)};
    return true;
}

GlyphAtlas& theGlyphAtlas() {
    static GlyphAtlas& atlas = *new GlyphAtlas;
    return atlas;
}
