#include "zlip_tool.hpp"
#include <zlib.h>

DESCRIBE(ZlipTool) { METHODS(ByteToZip, ZipToByte); }

static const Bytef* bytesOf(const std::string& s) { return reinterpret_cast<const Bytef*>(s.data()); }
static Bytef* bytesOf(std::string& s) { return reinterpret_cast<Bytef*>(s.data()); }

std::string ZlipTool::ByteToZip(const std::string& bytes) {
    HOT_STATIC(ByteToZip, bytes);
    uLongf size = compressBound(bytes.size());
    std::string packed(size, '\0');
    if (compress(bytesOf(packed), &size, bytesOf(bytes), bytes.size()) != Z_OK) throw Error("zlib can't compress");
    packed.resize(size);
    return packed;
}

std::string ZlipTool::ZipToByte(const std::string& bytes, u64& originLen) {
    HOT_STATIC(ZipToByte, bytes, originLen);
    constexpr u64 mostGrowth = 1032;  // no zlib stream unpacks to more: a wrong length needn't cost any memory
    const std::string damaged = "damaged compressed data: " + std::to_string(bytes.size()) + " bytes can't be " +
                                std::to_string(originLen) + " unpacked ones";
    if (originLen / mostGrowth > bytes.size()) throw Error(damaged);
    std::string unpacked(originLen, '\0');
    uLongf size = originLen;
    if (uncompress(bytesOf(unpacked), &size, bytesOf(bytes), bytes.size()) != Z_OK || size != originLen)
        throw Error(damaged);
    return unpacked;
}
