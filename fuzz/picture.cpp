// Every file is a whole picture of the size that it was said to have, or an Error.
#include "engine/assets/picture.hpp"
#include <zlib.h>
#include "engine/core/errors.hpp"

/// With the right checksums: otherwise nothing but them is ever tried.
static std::string repaired(std::string png) {
    const auto number = [&](std::size_t at) {
        std::uint32_t x = 0;
        for (std::size_t i = 0; i < 4; ++i) x = x << 8 | static_cast<std::uint8_t>(png[at + i]);
        return x;
    };
    for (std::size_t at = 8; at + 12 <= png.size();) {
        const std::size_t length = std::min<std::size_t>(number(at), png.size() - at - 12);
        const auto sum = crc32(0, reinterpret_cast<const Bytef*>(png.data()) + at + 4, static_cast<uInt>(length + 4));
        for (std::size_t i = 0; i < 4; ++i) png[at + 8 + length + i] = static_cast<char>(sum >> (24 - 8 * i));
        at += length + 12;
    }
    return png;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    try {
        const std::string png = repaired({reinterpret_cast<const char*>(data), size});
        const std::size_t said = pictureSize(png);
        if (decodePicture(png).pixels.size() != said) std::abort();
    } catch (const Error&) {}
    return 0;
}
