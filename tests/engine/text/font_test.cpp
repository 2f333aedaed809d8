/*
 * Checks where a font gets a character it lacks or should draw bold, which data it refuses to
 * load, and how the glyph atlas goes on once it has no room. The tests load real fonts by absolute
 * path, so these must be installed there. A found glyph names the font it came from, and comparing
 * that pointer tells a fallback or bold face from the font itself.
 */
#include "engine/text/font.hpp"
#include <gtest/gtest.h>
#include "engine/core/files.hpp"
#include "engine/text/glyph_atlas.hpp"

using namespace std::string_literals;

namespace {

TEST(Font, AsksItsFallbacksForWhatItLacks) {
    const auto serif = Font::fromFile("/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc", 2);
    constexpr char32_t rare = 0x9FEB;
    EXPECT_TRUE(serif->has(U'国'));
    EXPECT_FALSE(serif->has(rare));
    EXPECT_GT(serif->find(rare).advance, 0);  // an empty box
    serif->addFallback(defaultFont());
    EXPECT_TRUE(serif->has(rare));
    EXPECT_EQ(serif->find(rare).font, defaultFont().get());
    EXPECT_FALSE(serif->has(0x10FFFD));
}

TEST(Font, DrawsBoldCharactersWithItsBoldFace) {
    const auto font = Font::fromFile("/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", 2);
    const float thin = font->find(U'm', true).advance;
    const auto bold = Font::fromFile("/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", 2);
    font->setBold(bold);
    EXPECT_GT(font->find(U'm', true).advance, thin);
    EXPECT_EQ(font->find(U'm', true).font, bold.get());
    EXPECT_EQ(font->find(U'm').font, font.get());
}

TEST(Font, RefusesWhatIsNone) {
    EXPECT_THROW(Font::fromFile("/nowhere.ttf"), Error);
    EXPECT_THROW(Font::fromBytes("not a font"), Error);
    EXPECT_THROW(Font::fromBytes(""), Error);
}

TEST(Font, RefusesThoseWhoseGlyphsArePrograms) {
    std::string font = readFile("/usr/share/fonts/truetype/dejavu/DejaVuSansMono.ttf");
    EXPECT_TRUE(Font::fromBytes(font)->has(U'A'));
    const std::string name = "\0D\0e\0j\0a"s, old = "\0c\0p\0o\0p"s;  // those are known by their names
    // Both names are eight bytes long, so each replacement leaves everything behind it at its old
    // offset. The new name doesn't contain the old one, so searching again from the same place
    // moves on.
    for (std::size_t at = 0; (at = font.find(name, at)) != font.npos;) font.replace(at, name.size(), old);
    EXPECT_THROW(Font::fromBytes(font), Error);
}

TEST(GlyphAtlas, StartsAnewWhenItIsFull) {
    GlyphAtlas atlas;
    const std::vector<u8> glyph(1000 * 1000, 255);
    const auto add = [&] { return atlas.add(1000, 1000, glyph.data(), 1000); };
    add();
    const u32 generation = atlas.generation();
    const Ref<Texture> first = atlas.texture(generation);
    // With the one above these make sixteen, which still fit. The seventeenth opens a new
    // generation and gets a spot at its very corner.
    for (int i = 1; i < 16; ++i) add();
    EXPECT_EQ(atlas.generation(), generation);
    const auto spot = add();
    EXPECT_NE(atlas.generation(), generation);
    EXPECT_EQ(spot.x + spot.y, 2);
    EXPECT_EQ(atlas.texture(generation), first);  // what was laid out before is still drawn
    EXPECT_NE(atlas.texture(atlas.generation()), first);
}

}  // namespace
