/*
 * Turns the lines that TextLines lays out into meshes for glyphs, their shade and images. update()
 * compares its input with the last one, takes a share of the common byte budget, sets the lines,
 * fetches the glyphs and fills the meshes from them. The atlas generation ties glyphs and texture
 * coordinates to one state of the atlas, so it is compared on each call and noted again after
 * fetching.
 */
#include "text_layout.hpp"
#include <cmath>

static constexpr float belowBaseLine = 0.12f;  // where Chinese characters stand, in parts of their size

std::size_t TextLayout::Share::taken = 0;

std::size_t TextLayout::Share::take(std::size_t wanted) {
    constexpr std::size_t all = 500'000, always = 200;
    // Its own share goes back first, so that a layout doesn't compete with itself. If the others
    // hold 450,000 and it wants 80,000, it gets 50,000; if they hold 500,000, it still gets 200.
    // That minimum can push the sum above the limit, so the inner min() keeps the unsigned
    // subtraction from wrapping.
    taken -= bytes_;
    bytes_ = std::min(wanted, std::max(always, all - std::min(all, taken)));
    taken += bytes_;
    return bytes_;
}

bool TextLayout::update(std::string_view text, const TextStyle& style, float width, float height) {
    if (text == source_ && width == width_ && height == height_ && generation_ == theGlyphAtlas().generation() &&
        style == style_)
        return false;
    // The whole text is kept, not the part that fits the share: otherwise a shortened text would
    // differ from its source on each call and be laid out again.
    source_ = text;
    width_ = width;
    height_ = height;
    set(beginningOf(text, share_.take(std::min(text.size(), longest))), style, width, height);

    generation_ = theGlyphAtlas().generation();
    prepareGlyphs();
    // Glyphs fetched before the restart belong to the old generation, so all are fetched again.
    // Should it restart once more, drawLetters() leaves out those that don't have the final
    // generation.
    if (theGlyphAtlas().generation() != generation_) prepareGlyphs();  // the atlas started anew in between
    generation_ = theGlyphAtlas().generation();
    drawLetters(mesh_, glyphs_);
    if (style_.shaded) drawLetters(shade_, shadeGlyphs_);
    drawImages();
    return true;
}

void TextLayout::prepareGlyphs() {
    prepareGlyphs(glyphs_, Font::Upright);
    if (style_.shaded) prepareGlyphs(shadeGlyphs_, Font::Shade);
}
void TextLayout::prepareGlyphs(Glyphs& glyphs, u8 slant) {
    glyphs.assign(shown_, nullptr);
    u32 look = ~0u;
    int size = 0;
    for (u32 i = 0; i < shown_; ++i) {
        const Font::Character* character = places_[i].character;
        if (!character || !character->font) continue;
        // The size is worked out once for each run of letters with the same look; ~0u is no index,
        // so the first letter starts a run.
        if (text_.letters[i].look != look) size = pixels(look = text_.letters[i].look);
        glyphs[i] = &character->font->glyph(character->glyph, size, text_.looks[look].slant | slant);
    }
}

void TextLayout::drawLetters(Mesh& mesh, const Glyphs& glyphs) const {
    mesh.clear();
    const float unit = 1 / style_.scale;
    constexpr float texel = 1.0f / GlyphAtlas::size;
    const auto quad = [&](float left, float top, float width, float height, float u, float v, u32 color) {
        // From pixels with y downwards to units with y upwards: at scale 2, a bottom edge at pixel
        // 10 becomes -5.
        const float right = (left + width) * unit, bottom = -(top + height) * unit;
        const float u2 = (u + width) * texel, v2 = (v + height) * texel;
        left *= unit;
        top *= -unit;
        u *= texel;
        v *= texel;
        mesh.addQuad({left, bottom, u, v2, color}, {left, top, u, v, color}, {right, top, u2, v, color},
                     {right, bottom, u2, v2, color});
    };
    for (const Line& line : lines_) {
        for (u32 i = line.begin; i < line.end; ++i) {
            const float x = line.left + places_[i].x;
            const u32 color = text_.looks[text_.letters[i].look].color;
            const Font::Glyph* g = glyphs[i];
            // A text with more different characters than the largest atlas holds shows the last ones.
            if (g && g->width && g->generation == generation_)
                quad(x + g->left, line.baseLine - g->top, g->width, g->height, g->x, g->y, color);
            else quad(x, line.baseLine, places_[i].advance, 0, 0, 0, color);
        }
    }
    // The four closing vertices stand at the end of the last line, so even an empty text gives a
    // mesh with a position.
    const Line& last = lines_.back();
    quad(last.left + last.width, last.baseLine, 0, 0, 0, 0, 0);
}

void TextLayout::drawImages() {
    images_.clear();
    for (const RichText::Image& image : text_.images) {
        const Sprite& sprite = *image.sprite;
        if (image.letter >= shown_ || !sprite.texture) continue;
        // Neighbours with the same texture share a mesh. Another texture starts a new one, even if
        // it came up earlier, which keeps the text order.
        if (images_.empty() || images_.back().texture != sprite.texture) images_.push_back({sprite.texture, {}});
        const Line& line = lines_[lineOf(image.letter)];
        const u32 look = text_.letters[image.letter].look;
        const auto size = static_cast<float>(pixels(look));
        const float unit = 1 / style_.scale;
        const float left = (line.left + places_[image.letter].x) * unit;
        const float right = left + places_[image.letter].advance * unit;
        // At 24 pixels the image reaches 2.88, rounded to 3, pixels below the base line.
        const float bottom = -(line.baseLine + std::round(size * belowBaseLine)) * unit;
        const float top = bottom + size * unit;
        const float width = static_cast<float>(sprite.texture->width());
        const float height = static_cast<float>(sprite.texture->height());
        const float u = sprite.x / width, u2 = (sprite.x + sprite.width) / width;
        const float v = sprite.y / height, v2 = (sprite.y + sprite.height) / height;
        const u32 color = text_.looks[look].color | 0xFFFFFF;  // its own colours, as opaque as the text
        images_.back().mesh.addQuad({left, bottom, u, v2, color}, {left, top, u, v, color}, {right, top, u2, v, color},
                                    {right, bottom, u2, v2, color});
    }
}
