/*
 * Writes the same brown pixel into PNG files with 8 and 16 bits a channel, in memory through
 * libpng, and expects decodePicture to give the same four RGBA bytes for both.
 */
#include "engine/assets/picture.hpp"
#include <gtest/gtest.h>
#include <png.h>

namespace {

/// A file with one pixel, which doesn't say how bright its numbers are meant.
std::string pngOf(int bits, int colour, const std::string& pixel) {
    std::string png;
    png_struct* writer = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_info* info = png_create_info_struct(writer);
    const auto write = [](png_struct* to, png_byte* bytes, std::size_t size) {
        static_cast<std::string*>(png_get_io_ptr(to))->append(reinterpret_cast<const char*>(bytes), size);
    };
    png_set_write_fn(writer, &png, write, nullptr);
    png_set_IHDR(writer, info, 1, 1, bits, colour, PNG_INTERLACE_NONE, 0, 0);
    png_write_info(writer, info);
    // libpng takes the row as raw samples, so pixel must hold three bytes for 8-bit RGB and six
    // for 16-bit RGB.
    png_write_row(writer, reinterpret_cast<const png_byte*>(pixel.data()));
    png_write_end(writer, info);
    png_destroy_write_struct(&writer, &info);
    return png;
}

TEST(Picture, IsAsBrightWithSixteenBitsAChannel) {
    const std::string brown = "\x80\x40\x20\xFF";
    const auto pixelOf = [](const std::string& png) {
        const auto pixels = decodePicture(png).pixels;
        return std::string(pixels.begin(), pixels.end());
    };
    EXPECT_EQ(pixelOf(pngOf(8, PNG_COLOR_TYPE_RGB, "\x80\x40\x20")), brown);
    // 0x8080 is the same share of 0xFFFF as 0x80 is of 0xFF, since both are multiplied by 257.
    EXPECT_EQ(pixelOf(pngOf(16, PNG_COLOR_TYPE_RGB, "\x80\x80\x40\x40\x20\x20")), brown);
}

}  // namespace
