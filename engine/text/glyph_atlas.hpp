// The one texture that all glyphs share, so that neighbouring texts are drawn in one go. It fills on demand.
#pragma once
#include "engine/render/texture.hpp"

class GlyphAtlas {
public:
    GlyphAtlas();
    static constexpr int size = 4096;               // of each side: what every device can do
    static constexpr unsigned largestGlyph = 1000;  // in width or height
    struct Spot {
        u16 x, y;  // upper left corner, in pixels
    };

    /// Spots are good for as long as this number stays. It is never 0.
    u32 generation() const { return generation_; }
    /// The texture of that generation. When one is full another takes its place; texts that were laid out before are
    /// drawn from the last one until they are laid out again.
    Ref<Texture> texture(u32 generation) const {
        return generation == generation_ ? texture_ : generation + 1 == generation_ ? last_ : nullptr;
    }
    /// Stores a glyph: one byte a pixel, 0 for nothing to 255 for covered. May change texture and generation.
    Spot add(int width, int height, const u8* coverage, int bytesPerRow);

private:
    struct Shelf {
        int top, height, used;
    };
    bool findSpot(int width, int height, Spot& spot);
    void startAnew();

    u32 generation_ = 0;
    Ref<Texture> texture_, last_;
    std::vector<Shelf> shelves_;
};

GlyphAtlas& theGlyphAtlas();
