/*
 * Checks both directions of the frame format: cutting a byte stream into messages, and writing
 * frames. A frame is a four-byte little-endian length, two bytes of which the second is nonzero
 * for a packed body, then the body, with zeros up to a multiple of 8 bytes. A packed body is its
 * four-byte unpacked size and a zlib stream.
 */
#include "client/net/socket/frames.hpp"
#include <gmock/gmock.h>
#include "engine/core/errors.hpp"
#include "tests/support/peer.hpp"

namespace {

/// The messages of a stream that arrives in pieces of this size, and "broken" when it ends so.
std::vector<std::string> split(const std::string& stream, std::size_t piece) {
    FrameSplitter splitter;
    std::vector<std::string> messages;
    try {
        for (std::size_t i = 0; i < stream.size(); i += piece) {
            // Emptying the splitter after each piece keeps the messages found before an error;
            // after a throw the rest of the stream is not offered.
            splitter.put(std::string_view(stream).substr(i, piece));
            while (auto message = splitter.next()) messages.push_back(*message);
        }
    } catch (const Error&) {
        messages.push_back("broken");
    }
    return messages;
}

TEST(Frames, AreCutFromAnyStreamHoweverItArrives) {
    // A plain message keeps its filling: length 3 makes 9 bytes with the header, filled to 16, so
    // seven has 16 - 6 = 10 bytes.
    const std::string plain = "02 00 00 00 00 00 02 1E ", filled = "03 00 00 00 00 00 02 1E 07 00 00 00 00 00 00 00 ";
    const std::string stream = "78 9c e3 94 cc 48 cd c9 c9 07 00 07 03 02 37 ";  // of a message of 7 bytes
    const std::string packed = "0F 00 00 00 00 01 07 00 00 00 " + stream + "00 00 00 00 00 00 00 ";
    const std::string start = bytesOf("02 1E"), seven = bytesOf("02 1E 07 00 00 00 00 00 00 00"), hello = "\t\x19hello";
    // The limit includes the header: 0x013FFFFA + 6 is exactly 20 MiB and waits for more data,
    // while one byte more is refused on the header alone. Length -6 would give a frame of 0 bytes,
    // on which a splitter could never advance.
    const struct {
        const char* what;
        std::string bytes;
        std::vector<std::string> messages;
    } cases[] = {
        {"three glued", plain + packed + filled, {start, hello, seven}},
        {"ends in the middle", plain + "02 00 00 00 00", {start}},
        {"no data", "00 00 00 00 00 00 00 00", {bytesOf("00 00")}},
        {"the longest", plain + "FA FF 3F 01 00 00", {start}},
        {"one too long", plain + "FB FF 3F 01 00 00", {start, "broken"}},
        {"negative", plain + "FF FF FF FF 00 00", {start, "broken"}},
        {"a header of length -6", "FA FF FF FF 00 00", {"broken"}},
        {"packed: negative", "0F 00 00 00 00 80 FF FF FF FF " + stream + "00 00 00 00 00 00 00", {"broken"}},
        {"packed: too long", "0F 00 00 00 00 80 FB FF 3F 01 " + stream + "00 00 00 00 00 00 00", {"broken"}},
        {"packed: longer than its stream",
         "0F 00 00 00 00 80 08 00 00 00 " + stream + "00 00 00 00 00 00 00",
         {"broken"}},
        {"packed: shorter than its stream",
         "0F 00 00 00 00 80 06 00 00 00 " + stream + "00 00 00 00 00 00 00",
         {"broken"}},
        {"packed: no stream", "02 00 00 00 00 80 07 00 00 00 01 02 00 00 00 00", {"broken"}},
        {"packed: less than an id",
         "09 00 00 00 00 80 01 00 00 00 78 9c e3 04 00 00 0a 00 0a 00 00 00 00 00",
         {"broken"}},
    };
    // Pieces of 1 and 5 bytes cut even the 6-byte header; 1000 delivers each stream whole.
    for (const auto& c : cases)
        for (const std::size_t piece : {1u, 5u, 1000u}) {
            SCOPED_TRACE(c.what);
            EXPECT_EQ(split(bytesOf(c.bytes), piece), c.messages);
        }
}

TEST(Frames, AreWrittenAsTheServersReadThem) {
    EXPECT_EQ(plainFrame("0123456789"), bytesOf("0A 00 00 00 00 00") + "0123456789");
    // plainFrame counts its filling in the length: 15 + 3 = 0x12, and 6 + 18 = 24 bytes in all.
    EXPECT_EQ(plainFrame("0123456789abcde"), bytesOf("12 00 00 00 00 00") + "0123456789abcde" + bytesOf("00 00 00"));
    EXPECT_EQ(packedFrame("\t\x19hello"),
              bytesOf("0F 00 00 00 00 80 07 00 00 00 78 9c e3 94 cc 48 cd c9 c9 07 00 07 03 "
                      "02 37 00 00 00 00 00 00 00"));
}

}  // namespace
