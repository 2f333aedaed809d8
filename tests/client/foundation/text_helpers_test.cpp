/*
 * Pins down the text helpers by exact results at their edges: number formatting, string functions
 * that count characters, a JSON check, bit arrays, checksums, base64 and zlib packing. The tests
 * share no state. The last one repeats some of the calls from Lua, where values that C++ gives
 * back through reference arguments arrive as further results.
 */
#include <gtest/gtest.h>
#include "client/foundation/base64_helper.hpp"
#include "client/foundation/bit_array.hpp"
#include "client/foundation/crc32.hpp"
#include "client/foundation/json_split.hpp"
#include "client/foundation/string_builder_extensions.hpp"
#include "client/foundation/string_tool.hpp"
#include "client/foundation/zlip_tool.hpp"
#include "engine/script/environment.hpp"

namespace {

TEST(NumberTexts, Concat) {
    const auto text = [](const Value& number, const Value& a = {}, const Value& b = {}, const Value& c = {}) {
        // Concat has to append: if it overwrote the buffer, substr(1) would cut off a wanted
        // character.
        std::string buffer = "x";
        StringBuilderExtensions::Concat(buffer, number, a, b, c);
        return buffer.substr(1);
    };
    EXPECT_EQ(text(0u), "0");
    EXPECT_EQ(text(5u, 3), "005");
    EXPECT_EQ(text(-5, 3), "-005");
    EXPECT_EQ(text(7, 3, ' '), "  7");
    EXPECT_EQ(text(7, 3, "　"), "　　7");
    EXPECT_EQ(text(INT64_MIN), "-9223372036854775808");
    EXPECT_EQ(text(255u, 0, '0', 16), "FF");
    EXPECT_THROW(text(255u, 0, '0', 17), Error);
    EXPECT_EQ(text(1.05f, 2), "1.05");
    // Halves are rounded away from zero, and a result of zero loses its minus sign, as with -0.2
    // below.
    EXPECT_EQ(text(-0.25f, 1), "-0.3");
    EXPECT_EQ(text(2.5f, 0), "3");
    EXPECT_EQ(text(-2.5f, 0), "-3");
    EXPECT_EQ(text(-0.2f, 0), "0");
    EXPECT_EQ(text(1.5f), "1.50000");
    // The width counts the digits before the point.
    EXPECT_EQ(text(1.5f, 1, 3), "001.5");
    EXPECT_EQ(text(1e30f, 0).size(), 31u);
}

TEST(NumberTexts, Templates) {
    EXPECT_EQ(StrExt::Format("{0}/{1} {2}{3}", 5, 7u, "中"), "5/7 中0");
    EXPECT_EQ(StrExt::Format("{0:000} {1:X4} {2:.00} {1:X}", 7, 255, 3.14159f), "007 00FF 3.14 FF");
    // "{{" is a literal brace and what follows it stays plain text, while {7} and {} print
    // nothing. {3} above, just behind the last argument given, printed 0.
    EXPECT_EQ(StrExt::Format("{{0}{7}{}", 1), "{0}");
    EXPECT_EQ(StrExt::Format("{0}", true), "");
    EXPECT_THROW(StrExt::Format("a{0", 1), Error);
    EXPECT_EQ(StrExt::Format("{0}", std::string(800, 'a')).size(), 800u);
    EXPECT_THROW(StrExt::Format("{0}", std::string(801, 'a')), Error);
}

TEST(StringToolTest, CountsCharacters) {
    EXPECT_EQ(StringTool::GetLength("中文a"), 3);
    EXPECT_EQ(StringTool::Substring("中文a字", 1, 2), "文a");
    EXPECT_THROW(StringTool::Substring("中文", 1, 2), IndexError);
    EXPECT_THROW(StringTool::Substring("中文", 0, -1), IndexError);
    // The second argument is a set of separators, not one long separator, and a separator at the
    // end leaves an empty last piece.
    const auto pieces = StringTool::Split("a，b，", "，x");
    EXPECT_EQ(pieces.size(), 3);
    EXPECT_EQ(pieces[1], "b");
    // The search goes on behind the inserted text, so the "aa" within "baa" isn't replaced again.
    EXPECT_EQ(StringTool::ReplaceString("aaa", "aa", "baa"), "baaa");
    EXPECT_TRUE(StringTool::CustomEndsWith("abc", "bc"));
    // The comparison runs back from both ends until the shorter text is used up, so either one may
    // be the longer.
    EXPECT_TRUE(StringTool::CustomEndsWith("bc", "abc"));
    EXPECT_FALSE(StringTool::CustomEndsWith("abc", "ab"));
    EXPECT_EQ(StringTool::ToString(1.1f), "1.1");
}

TEST(StringToolTest, Unescape) {
    // The octal 101 is 65, the letter A, and the two halves of a surrogate pair join into one
    // character.
    EXPECT_EQ(StringTool::Unescape(R"(a\tb\\n\u4E2D\x41\{\101\uD83D\uDE00)"), "a\tb\\n中A{A😀");
    for (const char* broken : {"\\", "\\q", "\\u12", "\\x4"}) EXPECT_THROW(StringTool::Unescape(broken), Error);
}

TEST(JsonCheck, TellsObjectsAndArraysFromOtherTexts) {
    // Nesting of 150 passes and 250 doesn't; 100,000 levels must end in a refusal and not in a
    // stack overflow.
    const auto deep = [](int depth) {
        std::string text;
        for (int i = 0; i < depth; ++i) text += "{\"a\":";
        return text + "1" + std::string(static_cast<std::size_t>(depth), '}');
    };
    // errIndex counts characters from the start of the whole text: in the nested case the
    // unexpected quote is at 10, where bytes would give 12. An unclosed text is refused with index
    // 0, and brackets inside strings don't count.
    const struct {
        std::string text;
        bool isJson;
        int errIndex = 0;
    } cases[] = {
        {R"({"a":1})", true},
        {"\r\n [\"x\", {\"a\": 1}] ", true},
        {R"({"a":{"b":[1,2]},"c":"}"})", true},
        {R"({"a":"\"}"})", true},
        {R"({"chat":"[系统] a]","b[":["c["]})", true},
        {R"({"a":1)", false},
        {R"({"a" "b"})", false, 5},
        {R"({"中":{"b" "c"}})", false, 10},
        {R"({"a":{"b":1})", false},
        {"plain", false},
        {"", false},
        {deep(150), true},
        {deep(250), false},
        {deep(100'000), false},
    };
    for (const auto& c : cases) {
        int errIndex;
        EXPECT_EQ(JsonSplit::IsJson(c.text, errIndex), c.isJson) << c.text.substr(0, 50);
        EXPECT_EQ(errIndex, c.errIndex) << c.text.substr(0, 50);
    }
    int errIndex;
    EXPECT_EQ(JsonSplit::GetValueLength("{a:{b:1}}, rest", true, errIndex), 9);
}

TEST(BitArray, KeepsItsBitsInBytes) {
    const auto bits = make<VyBitArray>(10, false), others = make<VyBitArray>(10, false);
    // Ten bits need two bytes. With true as second argument the size is given in bytes, so 3 means
    // 24 bits.
    EXPECT_EQ(bits->Chunks, 2);
    EXPECT_EQ(make<VyBitArray>(3, true)->Length, 24);
    bits->Set(9, true);
    // Written from the highest bit down, so bit 9 is the second lowest of the first group.
    EXPECT_EQ(bits->ToString(), "00000010 00000000 ");
    EXPECT_EQ(StringTool::ToString(bits), "00000010 00000000 ");
    EXPECT_FALSE(bits->Get(1000));
    EXPECT_FALSE(bits->Get(-1));
    EXPECT_THROW(bits->Set(16, true), IndexError);
    EXPECT_THROW(bits->Set(-1, true), IndexError);
    others->FillAll(true);
    others->Set(9, false);
    bits->Set(3, true);
    // An array of another length, 16 against 10, is ignored though both take two bytes. The next
    // merge keeps the bits that are set in both: 3 stays and 9 goes.
    bits->MergeBitArray(make<VyBitArray>(16, false));
    EXPECT_TRUE(bits->Get(9));
    bits->MergeBitArray(others);
    EXPECT_EQ(bits->ToString(), "00000000 00001000 ");
}

TEST(Checksums, OfTextsInTheEncodingOfTheOtherSide) {
    EXPECT_EQ(CRC32::GetCRC32("123456789"), 0xCBF43926u);
    EXPECT_EQ(CRC32::GetCRC32(""), 0u);
    // CRC32 works on the GB2312 bytes of a text, NewCRC32 on UTF-16 with the low byte first. The
    // explicit length of 4 below keeps the final zero byte.
    EXPECT_EQ(CRC32::GetCRC32("中"), CRC32::GetCRC32OfBytes("\xD6\xD0"));
    EXPECT_EQ(NewCRC32::GetCRC32("中a"), NewCRC32::GetCRC32OfBytes(std::string("\x2D\x4E\x61\0", 4)));
}

TEST(Base64, DecodesOnlyWhatIsBase64) {
    for (const std::string text : {"", "a", "ab", "abc", "中文"})
        EXPECT_EQ(Base64Helper::Base64Decode(Base64Helper::Base64Encode(text)), text);
    EXPECT_EQ(Base64Helper::Base64Encode("中文"), "5Lit5paH");
    EXPECT_EQ(Base64Helper::Base64Encode(TextEncoding::GB2312(), "中文"), "1tDOxA==");
    EXPECT_EQ(Base64Helper::Base64Decode(TextEncoding::GB2312(), "1tDO\r\nxA=="), "中文");
    EXPECT_EQ(
        Base64Helper::Base64Decode(TextEncoding::Unicode(), Base64Helper::Base64Encode(TextEncoding::Unicode(), "中😀")),
        "中😀");
    // What isn't base64 comes back unchanged and without an error.
    for (const char* other : {"abc", "ab-_", "a=bc", "a===", "=", "中文字符", "abcd----"})
        EXPECT_EQ(Base64Helper::Base64Decode(other), other);
}

TEST(Zlib, RefusesDamagedDataAndWrongLengths) {
    const std::string text(100'000, 'a');
    std::string packed = ZlipTool::ByteToZip(text);
    EXPECT_LT(packed.size(), 500u);
    u64 length = text.size();
    EXPECT_EQ(ZlipTool::ZipToByte(packed, length), text);
    // A huge length must be refused too, rather than lead to an allocation of that size.
    for (u64 wrong : {u64(99'999), u64(100'001), u64(1) << 40, UINT64_MAX})
        EXPECT_THROW(ZlipTool::ZipToByte(packed, wrong), Error) << wrong;
    packed[packed.size() / 2] ^= 0x55;
    EXPECT_THROW(ZlipTool::ZipToByte(packed, length), Error);
    length = 0;
    EXPECT_EQ(ZlipTool::ZipToByte(ZlipTool::ByteToZip(""), length), "");
}

TEST(TextHelpers, WorkFromScripts) {
    const auto scripts = make<ScriptEnvironment>();
    // 7 at width 3 gives 007 and 0.5 with one decimal follows directly, hence 'hp 0070.5'. Lists
    // count from zero here, so [1] is the second piece.
    scripts->run(R"(
        local text = StringBuilderExtensions.Concat('hp ', 7, 3)
        text = StringBuilderExtensions.Concat(text, 0.5, 1)
        assert(text == 'hp 0070.5', text)
        assert(StrExt.Format('{0}-{1}', 1, 'x') == '1-x')
        assert(JsonSplit.IsJson('{"a":1}') and not JsonSplit.IsJson('a'))
        local ok, at = JsonSplit.IsJson('{"a" "b"}', 0)
        assert(not ok and at == 5)
        assert(Base64Helper.Base64Encode(TextEncoding.GB2312, '中文') == '1tDOxA==')
        local back, length = ZlipTool.ZipToByte(ZlipTool.ByteToZip('abc'), 3)
        assert(back == 'abc' and length == 3)
        assert(StringTool.Split('a|b', '|')[1] == 'b')
    )",
                 "test");
    scripts->close();
}

}  // namespace
