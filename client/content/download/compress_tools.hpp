// Packed data. Broken input throws Error.
#pragma once
#include "engine/core/describe.hpp"

class CompressTools : public Object {
    CLASS(CompressTools, Object);

public:
    static Bytes deCompressBytes(const Bytes& bytes);  // zlib
    static Bytes Compress(const Bytes& bytes);         // gzip
    static Bytes Decompress(const Bytes& bytes);
    /// Unpacks a zip archive; leaves out entries that would lie outside of the folder.
    static void Descompress(const std::string& zipFile, const std::string& outputFolder);
    static void Descompress7Z(const Bytes& bytes, const std::string& path, const std::string& outputPath);
};
