#pragma once
#include <string>
#include <string_view>

enum class PackedAs { Bare, Zlib, Gzip };  // without a head, or with that of one of these

/// What was packed by "deflate". Throws Error for broken bytes, and for more than 256 MB or than `size`, if that is
/// known.
std::string inflated(std::string_view packed, PackedAs how, std::size_t size = 0);
