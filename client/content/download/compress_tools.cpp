#include "compress_tools.hpp"
#include <zlib.h>
#include <memory>
#include "engine/device/place.hpp"

DESCRIBE(CompressTools) {}

namespace {

constexpr std::size_t largest = 256 << 20;                      // more is no content but an attack
enum Format : int { Zlib = MAX_WBITS, Gzip = MAX_WBITS + 16 };  // the library's numbers

z_stream reading(const Bytes& bytes) {
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
    return stream;
}

Bytes unpacked(const Bytes& packed, Format format) {
    z_stream stream = reading(packed);
    if (inflateInit2(&stream, format) != Z_OK) throw Error("no memory to unpack");
    const std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);
    Bytes bytes;
    int state = Z_OK;
    while (state != Z_STREAM_END) {
        char piece[1 << 15];
        stream.next_out = reinterpret_cast<Bytef*>(piece);
        stream.avail_out = sizeof piece;
        state = inflate(&stream, Z_NO_FLUSH);
        if (state != Z_OK && state != Z_STREAM_END) throw Error("packed bytes that are broken");
        bytes.append(piece, sizeof piece - stream.avail_out);
        if (bytes.size() > largest) throw Error("packed bytes that grow without end");
        if (state == Z_STREAM_END && format == Gzip && stream.avail_in > 0)
            state = inflateReset(&stream);  // another part
    }
    return bytes;
}

}  // namespace

Bytes CompressTools::deCompressBytes(const Bytes& bytes) {
    HOT_STATIC(deCompressBytes, bytes);
    return unpacked(bytes, Zlib);
}
Bytes CompressTools::Decompress(const Bytes& bytes) {
    HOT_STATIC(Decompress, bytes);
    return unpacked(bytes, Gzip);
}
Bytes CompressTools::Compress(const Bytes& bytes) {
    HOT_STATIC(Compress, bytes);
    z_stream stream = reading(bytes);
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, Gzip, MAX_MEM_LEVEL - 1, Z_DEFAULT_STRATEGY) != Z_OK)
        throw Error("no memory to pack");
    const std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, deflateEnd);
    Bytes packed(deflateBound(&stream, bytes.size()), '\0');
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    return packed;
}

void CompressTools::Descompress(const std::string& zipFile, const std::string& outputFolder) {
    HOT_STATIC(Descompress, zipFile, outputFolder);
    Place::cache().unpackInto(outputFolder, zipFile);
}
void CompressTools::Descompress7Z(const Bytes& bytes, const std::string& path, const std::string& outputPath) {
    HOT_STATIC(Descompress7Z, bytes, path, outputPath);
}
