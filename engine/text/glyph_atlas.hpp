// The one texture that all glyphs share, so that neighbouring texts are drawn in one go. It fills on demand.
#pragma once
#include "engine/render/texture.hpp"

class GlyphAtlas {
public:
    static constexpr unsigned largestGlyph = 1000;  // in width or height
    struct Spot {
        u16 x, y;  // upper left corner, in pixels
    };

    /// A fuller atlas is another texture: texts laid out before keep theirs, which stays as it was.
    const Ref<Texture>& texture() const { return texture_; }
    /// Spots are good for as long as this number stays. It is never 0.
    u32 generation() const { return generation_; }
    /// Stores a glyph: one byte a pixel, 0 for nothing to 255 for covered. May change texture and generation.
    Spot add(int width, int height, const u8* coverage, int bytesPerRow);

    /// All pixels, row by row.
    const std::vector<u8>& coverage() const { return coverage_; }

private:
    struct Shelf {
        int top, height, used;
    };
    bool findSpot(int width, int height, Spot& spot);
    void makeRoom();

    int size_ = 0;  // of each side
    u32 generation_ = 1;
    Ref<Texture> texture_;
    std::vector<u8> coverage_;
    std::vector<Shelf> shelves_;
};

GlyphAtlas& theGlyphAtlas();
