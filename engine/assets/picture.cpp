/*
 * Checks PNG data and unpacks it to RGBA pixels. Both public functions walk the file with
 * eachChunk(), which refuses lengths that don't fit. pictureSize() takes width and height from the
 * header and applies the limits without unpacking anything. decodePicture() has no limits of its
 * own, so pictureSize() has to come first; it hands libpng a copy with only the chunks that
 * matter.
 */
#include "picture.hpp"
#include <png.h>
#include "engine/core/errors.hpp"

namespace {

[[noreturn]] void refuse(const std::string& why) { throw Error("no readable picture: " + why); }

constexpr std::string_view signature = "\x89PNG\r\n\x1a\n";
constexpr std::size_t chunkFrame = 12;  // length, kind and checksum

u32 numberAt(std::string_view png, std::size_t at) {
    u32 x = 0;
    // The highest byte comes first: 0, 0, 1, 0 is 256. Without the cast a byte from 0x80 on could
    // be negative and spoil the bits above it.
    for (const char c : png.substr(at, 4)) x = x << 8 | static_cast<u8>(c);
    return x;
}

/// Calls use(kind, chunk) for each part of the file.
template<class F> void eachChunk(std::string_view png, F&& use) {
    if (!png.starts_with(signature)) refuse("it is no PNG file");
    std::string_view kind;
    // Ends with the IEND chunk, so whatever follows it is ignored.
    for (std::size_t at = signature.size(); kind != "IEND";) {
        const std::size_t left = png.size() - at;
        // The first test keeps the subtraction from wrapping around. With 20 bytes left, a chunk
        // may hold up to 8.
        if (left < chunkFrame || numberAt(png, at) > left - chunkFrame) refuse("it is cut off");
        const std::string_view chunk = png.substr(at, numberAt(png, at) + chunkFrame);
        kind = chunk.substr(4, 4);
        use(kind, chunk);
        at += chunk.size();
    }
}

/// Without comments and the like: the library would unpack them, too.
std::string withoutExtras(std::string_view png) {
    constexpr std::size_t largestProfile = 10'000;
    std::string bare(signature);
    eachChunk(png, [&](std::string_view kind, std::string_view chunk) {
        // A capital first letter marks chunks that a reader must understand, such as IHDR and
        // IDAT.
        const bool isCritical = kind[0] >= 'A' && kind[0] <= 'Z';
        const bool isColour = kind == "tRNS" || kind == "gAMA" || kind == "cHRM" || kind == "sRGB" || kind == "iCCP";
        if (isCritical || (isColour && chunk.size() < largestProfile)) bare += chunk;
    });
    return bare;
}

}  // namespace

std::size_t pictureSize(std::string_view png) {
    constexpr u32 longestSide = 8192, mostPixels = 4096 * 4096;
    u32 pixels = 0;
    eachChunk(png, [&](std::string_view kind, std::string_view chunk) {
        if (pixels || kind != "IHDR" || chunk.size() != 13 + chunkFrame) return;
        // Length and kind take the first 8 bytes of the chunk.
        const u32 width = numberAt(chunk, 8), height = numberAt(chunk, 12);
        // This may wrap around, 65536 x 65536 gives 0, but then the sides alone are refused.
        pixels = width * height;
        if (width > longestSide || height > longestSide || pixels > mostPixels)
            refuse("it has " + std::to_string(width) + " x " + std::to_string(height) + " pixels");
    });
    // A byte of the file holds 8 pixels, a thousand times shrunk at best.
    if (pixels / 8 / 1050 > png.size()) refuse("it is cut off");
    // Four bytes for each pixel, as decodePicture() makes them: 4096 x 4096 takes 64 MiB.
    return std::size_t(4) * pixels;
}

Picture decodePicture(std::string_view png) {
    const std::string bare = withoutExtras(png);
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    const auto refuseBroken = [&] {
        png_image_free(&image);
        // The message lies inside the struct itself, so it's still there after the call that frees
        // the library's part.
        refuse(image.message);
    };
    if (!png_image_begin_read_from_memory(&image, bare.data(), bare.size())) refuseBroken();
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;  // else 16 bits a channel count as light, not as colours, and become pale
    image.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(image.width), static_cast<int>(image.height), {}};
    picture.pixels.resize(PNG_IMAGE_SIZE(image));
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr)) refuseBroken();
    return picture;
}
