// Picture files. Any thread may read them.
#pragma once
#include <string_view>
#include "engine/render/texture.hpp"

/// How much memory the pixels of a PNG file will take. Throws Error for more than a texture may have, and for what such
/// a file can't hold.
std::size_t pictureSize(std::string_view png);
/// Reads a PNG file that pictureSize() knows. Throws Error for broken ones.
Picture decodePicture(std::string_view png);
