/*
 * Packs bytes as gzip, unpacks gzip and zlib data, and unpacks zip archives in the device's cache.
 * Compress and Decompress belong together; deCompressBytes expects zlib's own wrapping, so the two
 * ways of unpacking are not interchangeable.
 */
#include "compress_tools.hpp"
#include <zlib.h>
#include <memory>
#include "engine/core/inflate.hpp"
#include "engine/device/place.hpp"

DESCRIBE(CompressTools) {}

Bytes CompressTools::deCompressBytes(const Bytes& bytes) {
    HOT_STATIC(deCompressBytes, bytes);
    return inflated(bytes, PackedAs::Zlib);
}
Bytes CompressTools::Decompress(const Bytes& bytes) {
    HOT_STATIC(Decompress, bytes);
    return inflated(bytes, PackedAs::Gzip);
}
Bytes CompressTools::Compress(const Bytes& bytes) {
    HOT_STATIC(Compress, bytes);
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
    // 15 + 16 = 31: the 16 makes deflate write a gzip header and trailer, which Decompress relies
    // on.
    constexpr int gzip = MAX_WBITS + 16;  // the library's number
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzip, MAX_MEM_LEVEL - 1, Z_DEFAULT_STRATEGY) != Z_OK)
        throw Error("no memory to pack");
    const std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, deflateEnd);
    // deflateBound gives the most that can come out, so one deflate call with Z_FINISH is enough;
    // total_out then cuts off the unused rest.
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
