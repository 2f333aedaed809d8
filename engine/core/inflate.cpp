/*
 * Unpacks a whole deflate stream from memory through a 32 KB buffer, and gives up with an Error
 * once the result passes its limit.
 */
#include "inflate.hpp"
#include <zlib.h>
#include <memory>
#include "errors.hpp"

std::string inflated(std::string_view packed, PackedAs how, std::size_t size) {
    // Indexed by PackedAs, so both must keep the same order.
    constexpr int formats[] = {-MAX_WBITS, MAX_WBITS, MAX_WBITS + 16};  // the library's numbers
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = static_cast<uInt>(packed.size());
    if (inflateInit2(&stream, formats[static_cast<int>(how)]) != Z_OK) throw Error("no memory to unpack");
    const std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);
    const std::size_t most = size ? size : 256 << 20;
    std::string bytes;
    bytes.reserve(size);
    int state = Z_OK;
    while (state != Z_STREAM_END) {
        char piece[1 << 15];
        stream.next_out = reinterpret_cast<Bytef*>(piece);
        stream.avail_out = sizeof piece;
        state = inflate(&stream, Z_NO_FLUSH);
        // Input that ends too early lands here too: without progress inflate() returns
        // Z_BUF_ERROR, so the loop can't spin.
        if (state != Z_OK && state != Z_STREAM_END) throw Error("packed bytes that are broken");
        bytes.append(piece, sizeof piece - stream.avail_out);
        if (bytes.size() > most) throw Error("packed bytes that grow without end");
        // Gzip data may hold several parts in a row. The reset returns Z_OK and keeps the input
        // position, so the loop goes on behind the part that ended.
        if (state == Z_STREAM_END && how == PackedAs::Gzip && stream.avail_in > 0)
            state = inflateReset(&stream);  // another part
    }
    return bytes;
}
