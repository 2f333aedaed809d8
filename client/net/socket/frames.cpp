/*
 * Turns messages into frames for the wire and cuts incoming bytes back into messages. A frame is a
 * header of six bytes (a four-byte length, a zero, a flag byte), then the data, padded with zeros
 * to a multiple of eight. Packed data starts with its unpacked length, followed by a zlib stream.
 * FrameSplitter collects bytes through put(), and next() is called until it returns nothing;
 * broken input throws an Error.
 */
#include "frames.hpp"
#include <zlib.h>
#include <bit>
#include <cstring>
#include <utility>
#include "engine/core/errors.hpp"

namespace {

constexpr std::size_t plainHeader = 6, lengthSize = 4, alignment = 8;
constexpr std::int32_t longest = 20'971'514;  // of a frame's data and of an unpacked message
constexpr char packedFlag = '\x80';

// Lengths are copied between memory and wire without swapping bytes, which is right only on a
// little-endian machine.
static_assert(std::endian::native == std::endian::little);
// Copied with memcpy because place needn't be aligned for an int. The caller makes sure that four
// bytes are there.
std::int32_t numberAt(std::string_view bytes, std::size_t place) {
    std::int32_t x;
    std::memcpy(&x, bytes.data() + place, sizeof x);
    return x;
}
std::string bytesOf(std::size_t number) {
    const auto x = static_cast<std::int32_t>(number);
    return {reinterpret_cast<const char*>(&x), sizeof x};
}

// Rounds up to a multiple of 8: 11 becomes 16, and 16 stays 16.
std::size_t aligned(std::size_t size) { return (size + alignment - 1) / alignment * alignment; }
std::string frame(std::size_t length, char flags, std::string_view data) {
    std::string bytes;
    bytes.reserve(aligned(plainHeader + data.size()));
    bytes.append(bytesOf(length)).append({'\0', flags}).append(data);
    bytes.resize(aligned(bytes.size()));
    return bytes;
}

}  // namespace

std::string plainFrame(std::string_view message) {
    // The length counts the padding: 5 bytes of message make a frame of 16 with length 10, and the
    // reader gets the 5 bytes followed by 5 zeros.
    return frame(aligned(plainHeader + message.size()) - plainHeader, 0, message);
}
std::string packedFrame(std::string_view message) {
    const std::string block = packBlock(message);
    // Here the length counts the zlib stream alone, without the four bytes before it or the
    // padding; next() adds those four back.
    return frame(block.size() - lengthSize, packedFlag, block);
}

void FrameSplitter::put(std::string_view bytes) {
    constexpr std::size_t usual = 1 << 18;
    // Bytes already read are dropped here, once for many calls of next(). This has to come before
    // the test for empty, or memory from a giant message would stay.
    bytes_.erase(0, std::exchange(start_, 0));
    if (bytes_.capacity() > usual && bytes_.empty()) bytes_.shrink_to_fit();  // after a giant message
    bytes_.append(bytes);
}

std::optional<std::string> FrameSplitter::next() {
    const std::string_view bytes = rest();
    if (bytes.size() < plainHeader) return {};
    const std::int32_t length = numberAt(bytes, 0);
    // Nothing has been consumed yet, so another call would meet the same length and throw again.
    if (length < 0 || length > longest) throw Error("a frame of length " + std::to_string(length));
    const bool packed = bytes[plainHeader - 1] != 0;
    const std::size_t end = plainHeader + (packed ? lengthSize : 0) + static_cast<std::size_t>(length);
    // Waits for the padding too; otherwise its late bytes would be read as the next header.
    if (bytes.size() < aligned(end)) return {};
    // Moved on before unpacking, so a packed frame that throws is already behind and the next call
    // starts at the one after it.
    start_ += aligned(end);
    if (!packed) return std::string(bytes.substr(plainHeader, aligned(end) - plainHeader));
    std::string message = unpackBlock(bytes.substr(plainHeader, end - plainHeader));
    // Only packed messages can be this short: a plain frame has at least 8 bytes, which leaves 2
    // after the header.
    if (message.size() < 2) throw Error("a message without an id");
    return message;
}

std::string pack(std::string_view bytes) {
    // Starts as the most that compress may need and comes back as what it used, to which the
    // string is then cut.
    uLongf size = compressBound(bytes.size());
    std::string stream(size, '\0');
    if (compress(reinterpret_cast<Bytef*>(stream.data()), &size, reinterpret_cast<const Bytef*>(bytes.data()),
                 bytes.size()) != Z_OK)
        throw Error("bytes that can't be packed");
    stream.resize(size);
    return stream;
}

std::string unpack(std::string_view stream, std::uint64_t length) {
    constexpr std::size_t bestRatio = 1032;  // what zlib can reach: a greater length is a lie that costs memory
    // Tested before the memory is taken: 10 packed bytes may announce at most 10320.
    if (length > stream.size() * bestRatio)
        throw Error(std::to_string(stream.size()) + " packed bytes can't become " + std::to_string(length));
    std::string bytes(length, '\0');
    uLongf size = bytes.size();
    // A stream that ends early leaves size below length, which counts as broken just like a zlib
    // error.
    if (uncompress(reinterpret_cast<Bytef*>(bytes.data()), &size, reinterpret_cast<const Bytef*>(stream.data()),
                   stream.size()) != Z_OK ||
        size != bytes.size())
        throw Error("packed bytes that are broken");
    return bytes;
}

// The unpacked length goes in front because unpack needs it to size its buffer before it starts.
std::string packBlock(std::string_view message) { return bytesOf(message.size()) + pack(message); }
std::string unpackBlock(std::string_view block) {
    if (block.size() < lengthSize) throw Error("a packed message without its length");
    const std::int32_t length = numberAt(block, 0);
    if (length < 0 || length > longest) throw Error("a packed message of length " + std::to_string(length));
    return unpack(block.substr(lengthSize), static_cast<std::uint64_t>(length));
}
