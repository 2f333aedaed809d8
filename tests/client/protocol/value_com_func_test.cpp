/*
 * Tests the functions that messages are read and written with: numbers and texts taken from bytes
 * at an offset that moves along, text converted to numbers with a default for bad input, and bytes
 * appended to a list. Reading past either end throws and leaves the offset alone.
 */
#include "client/protocol/messages/value_com_func.hpp"
#include <gmock/gmock.h>
#include "client/protocol/messages/read_buffer.hpp"

namespace {

// Copies into a standard vector, which the matchers can compare and print.
template<class T> std::vector<T> itemsOf(const List<T>& list) {
    std::vector<T> items;
    for (const T x : list) items.push_back(x);
    return items;
}

TEST(ByteReaders, ReadAtTheOffsetOrLeaveIt) {
    // The length is given because the bytes contain zeros. The first two are -2 and the next four
    // the float 1, which leaves two: too few for an Int32, so the offset stays at 6 and they can
    // still be read as 0x0102.
    const Bytes bytes("\xFE\xFF\x00\x00\x80\x3F\x02\x01", 8);
    int at = 0;
    EXPECT_EQ(ValueComFunc::ReadInt16(bytes, at), -2);
    EXPECT_EQ(ValueComFunc::ReadFloat(bytes, at), 1);
    EXPECT_EQ(at, 6);
    EXPECT_THROW(ValueComFunc::ReadInt32(bytes, at), IndexError);
    EXPECT_EQ(at, 6);
    EXPECT_EQ(ValueComFunc::ReadUInt16(bytes, at), 0x0102);
    EXPECT_THROW(ValueComFunc::ReadByte(bytes, at), IndexError);
    EXPECT_THROW(ValueComFunc::ReadByte(bytes, at = -1), IndexError);
    EXPECT_EQ(ValueComFunc::ReadUInt64(bytes, at = 0), 0x01023F800000FFFEu);
    EXPECT_THAT(itemsOf(ValueComFunc::ReadArrInt16(bytes, at = 4, 2)), testing::ElementsAre(0x3F80, 0x0102));
    // Five numbers need 10 bytes and there are 8. Doubling the largest count overflows an int, so
    // the check must not rely on that product.
    for (const int count : {-1, 5, INT32_MAX})
        EXPECT_THROW(ValueComFunc::ReadArrInt16(bytes, at = 0, count), IndexError);
}

TEST(ByteReaders, CharactersOverlap) {
    int at = 0;
    // Each character is made of two bytes but moves the offset by only one: AB gives 0x4241, then
    // BC gives 0x4342. Five bytes therefore hold four characters, and at offset 4 a single byte is
    // left over.
    EXPECT_THAT(itemsOf(ValueComFunc::ReadCharArr("ABCDE", at, 4)),
                testing::ElementsAre(0x4241, 0x4342, 0x4443, 0x4544));
    EXPECT_EQ(at, 4);
    EXPECT_THROW(ValueComFunc::ReadChar("ABCDE", at), IndexError);
    for (const int count : {-1, 5, INT32_MAX})
        EXPECT_THROW(ValueComFunc::ReadCharArr("ABCDE", at = 0, count), IndexError);
    EXPECT_TRUE(ValueComFunc::ReadCharArr("", at = 0, 0).empty());
}

TEST(ByteReaders, TextsEndAtAZeroOnlyInTheStream) {
    const Bytes bytes("\xD6\xD0\0CDE\xE4\xB8\xAD", 9);
    int at = 0;
    // This function keeps the zero and what follows it: three bytes for the character in UTF-8,
    // the zero and CDE make 7. The stream cuts at the zero but still passes all six bytes, so its
    // next character starts at E4, and that one is read as UTF-8.
    EXPECT_EQ(ValueComFunc::ReadString(bytes, at, 6, TextEncoding::GB2312()), std::string("中\0CDE", 7));
    const auto stream = make<ReadBuffer>(bytes);
    EXPECT_EQ(stream->ReadString(6), "中");
    EXPECT_EQ(stream->ReadChar(), "中");
    EXPECT_THROW(stream->ReadChar(), IndexError);
    EXPECT_THROW(make<ReadBuffer>("ab")->ReadString(3), IndexError);
    EXPECT_EQ(make<ReadBuffer>("\xFF")->ReadSByte(), -1);
}

TEST(TextConversions, FallBackToTheDefault) {
    std::vector<std::string> log;
    const LogSinkHandle sink([&](LogLevel, const std::string& line) { log.push_back(line); });
    // An empty text gives the default without a line in the log, unlike the malformed ones below.
    EXPECT_EQ(ValueComFunc::ToSafeInt32("", 7), 7);
    EXPECT_EQ(ValueComFunc::ToSafeInt32("\t-12 ", 7), -12);
    EXPECT_EQ(ValueComFunc::ToSafeInt64("-9223372036854775808", 7), INT64_MIN);
    // Too small for a float is no error and becomes 0, while 1e60 below is too large and gives the
    // default.
    EXPECT_EQ(ValueComFunc::ToSafeFloat("1e-60", 7), 0);
    EXPECT_EQ(ValueComFunc::ToSafeFloat("-.5", 7), -0.5f);
    EXPECT_TRUE(log.empty());
    // Each of the eight is refused as a whole, with one line in the log. 12a does not pass as 12,
    // and 2147483648 is one more than an Int32 holds.
    for (const char* text : {"12a", "1 2", "2147483648", "+-1", "+", " ", "1.5", "0x1"})
        EXPECT_EQ(ValueComFunc::ToSafeInt32(text, 7), 7) << text;
    EXPECT_EQ(log.size(), 8u);
    EXPECT_EQ(log[0], "转换类型Int32出错，当前值：12a");
    EXPECT_EQ(ValueComFunc::ToSafeByte("300", 7), 7);
    EXPECT_EQ(log.back(), "转换类型byte出错，当前值：300");
    EXPECT_EQ(ValueComFunc::ToSafeUint32("-1", 7), 7u);
    for (const char* text : {"1e60", "nan", "inf", "1,5"}) EXPECT_EQ(ValueComFunc::ToSafeFloat(text, 7), 7) << text;
    for (const char* no : {"", "0", "false", "FaLsE"}) EXPECT_FALSE(ValueComFunc::ToSafeBool(no));
    // Any other text is true, even 00, because it is compared as text and not as a number.
    for (const char* yes : {"1", "yes", "2", "00"}) EXPECT_TRUE(ValueComFunc::ToSafeBool(yes));
}

TEST(ByteWriters, AppendToTheSameList) {
    const List<u8> bytes;
    EXPECT_EQ(ValueComFunc::AddByte(ValueComFunc::AddByte(bytes, u8(1)), Bytes("\2\3")), bytes);
    // The list is its own source here. Only the three bytes it had at the start may be added, or
    // it would grow while it is being read.
    ValueComFunc::AddByte(bytes, bytes);
    EXPECT_THAT(itemsOf(bytes), testing::ElementsAre(1, 2, 3, 1, 2, 3));
}

}  // namespace
