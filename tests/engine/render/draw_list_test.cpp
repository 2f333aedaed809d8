/*
 * Checks how meshes are gathered into batches for drawing, and how colours are read from text and
 * packed into one number.
 */
#include "engine/render/draw_list.hpp"
#include <gtest/gtest.h>

namespace {

TEST(DrawList, JoinsNeighboursThatLookAlikeAndKeepsTheOrder) {
    const auto a = make<Texture>(), b = make<Texture>();
    Mesh quad;
    quad.addQuad({0, 0, 0, 1, 1}, {0, 1, 0, 0, 1}, {1, 1, 1, 0, 1}, {1, 0, 1, 1, 1});
    DrawList list;
    for (const auto& texture : {a, a, b, a}) list.add(quad, 10, 20, texture);
    list.add(quad, 0, 0, a, nullptr, Area{0, 0, 1, 1});
    // The first two join. The last plain one has their texture too but must stay behind b, and the
    // cut-out separates the fifth.
    ASSERT_EQ(list.batches().size(), 4u);
    EXPECT_EQ(list.batches()[0].indexCount, 12u);
    EXPECT_EQ(list.mesh().vertices[4].x, 10);
    // Indices of a joined mesh move on by the 4 vertices before it.
    EXPECT_EQ(list.mesh().indices[6], 4u);
}

TEST(Color, ReadsNamesAndHexadecimalNumbers) {
    // Red is the lowest byte and alpha the highest; without an alpha the colour is opaque.
    EXPECT_EQ(Color::parse("#ff000080")->packed(), 0x800000FFu);
    EXPECT_EQ(Color::parse("#00FF00")->packed(), 0xFF00FF00u);
    EXPECT_EQ(Color::parse("Red")->packed(), 0xFF0000FFu);
    // "#-12345" has the right length and would pass a reader that accepts signs.
    for (const char* bad : {"", "#", "#12345", "#gg0000", "#-12345", "reddish"}) EXPECT_FALSE(Color::parse(bad)) << bad;
}

}  // namespace
