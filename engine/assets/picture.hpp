// Picture files. Any thread may read them.
#pragma once
#include <string_view>
#include "engine/render/texture.hpp"

/// Reads a PNG file. Throws Error for everything else, for broken ones, and for more pixels than a texture may have.
Picture decodePicture(std::string_view png);
