/*
 * Converts text to the bytes of a code page and back, first for chosen characters and broken
 * input, then by counting up to 0xFFFF how many characters come back as another one.
 */
#include "engine/core/code_page.hpp"
#include <gtest/gtest.h>
#include "engine/core/text.hpp"

namespace {

std::string utf8(char32_t c) {
    std::string text;
    appendCharacter(text, c);
    return text;
}

TEST(CodePage, ConvertsAsTheServersDo) {
    const std::pair<std::string, std::string> cases[] = {{"a中€", "a\xD6\xD0\x80"},
                                                         {utf8(0xE000), "\xAA\xA1"},
                                                         {utf8(0xF8F5), "\xFF"},
                                                         {std::string("a\0b", 3), std::string("a\0b", 3)}};
    for (const auto& [text, bytes] : cases) {
        EXPECT_EQ(toCodePage(text), bytes);
        EXPECT_EQ(fromCodePage(bytes), text);
    }
    // Characters without a place of their own become a similar one: ª turns into a, ² into 2. The
    // literal is split, since \xE9a would be read as a single escape.
    EXPECT_EQ(toCodePage("¢ª²ÀĀ"),
              "\xA1\xE9"
              "a2\xA8\xA4\xA8\xA1");
    // The emoji lies beyond 0xFFFF and counts as two, so three characters give four question
    // marks.
    EXPECT_EQ(toCodePage("😀￩￮"), "????");
    EXPECT_EQ(fromCodePage("\xD6"), "?");                                        // half a character
    EXPECT_EQ(fromCodePage(std::string("\xD6\0\0", 3)), std::string("?\0", 2));  // and with the padding behind it
    EXPECT_EQ(fromCodePage("\x81\x7F!"), "?!");
}

TEST(CodePage, HasAsManyRelativesAndPrivateCharactersAsTheServers) {
    int relatives = 0, privates = 0;
    for (char32_t c = 1; c < 0x10000; ++c) {
        if (c >= 0xD800 && c < 0xE000) continue;
        const std::string bytes = toCodePage(utf8(c));
        if (bytes != "?" && fromCodePage(bytes) != utf8(c)) ++relatives;
        if (c >= 0xE000 && c < 0xF900 && bytes.size() == 2) ++privates;
    }
    EXPECT_EQ(relatives, 412);
    EXPECT_EQ(privates, 2149);
}

}  // namespace
