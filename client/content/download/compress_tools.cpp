#include "compress_tools.hpp"

DESCRIBE(CompressTools) { METHODS(deCompressBytes, Compress, Decompress, Descompress, Descompress7Z); }

Bytes CompressTools::deCompressBytes(const Bytes& bytes) {
    HOT_STATIC(deCompressBytes, bytes);
    logOnce("CompressTools::deCompressBytes isn't built yet");
    return {};
}
Bytes CompressTools::Compress(const Bytes& bytes) {
    HOT_STATIC(Compress, bytes);
    logOnce("CompressTools::Compress isn't built yet");
    return {};
}
Bytes CompressTools::Decompress(const Bytes& bytes) {
    HOT_STATIC(Decompress, bytes);
    logOnce("CompressTools::Decompress isn't built yet");
    return {};
}
void CompressTools::Descompress(const std::string& zipFile, const std::string& outputFolder) {
    HOT_STATIC(Descompress, zipFile, outputFolder);
    logOnce("CompressTools::Descompress isn't built yet");
}
void CompressTools::Descompress7Z(const Bytes& bytes, const std::string& path, const std::string& outputPath) {
    HOT_STATIC(Descompress7Z, bytes, path, outputPath);
}
