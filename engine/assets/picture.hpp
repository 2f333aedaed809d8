// Decoded pictures. Plain data: any thread may hold them.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

/// Rows from top to bottom, four bytes a pixel: red, green, blue, opacity.
struct Picture {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;
};

/// Reads a PNG file. Throws Error for everything else, for broken ones, and for more pixels than a texture may have.
Picture decodePicture(std::string_view png);
