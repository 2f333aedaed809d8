/*
 * Turns colours into vertex bytes and reads them from text. Both hex digits and names become one
 * number with red in the highest byte, which is then split into four parts.
 */
#include "color.hpp"
#include <algorithm>
#include <charconv>
#include "engine/core/saturated.hpp"
#include "engine/core/text.hpp"

DESCRIBE(Color) {
    OVERLOAD(construct, float, float, float, float);
    OVERLOAD(construct, float, float, float);
    OVERLOAD(construct);
    METHODS(parse);
}

u32 Color::packed() const {
    // Adding a half rounds to the nearest: 0.5 becomes 128.
    const auto byte = [](float x) { return u32{saturated<u8>(x * 255 + 0.5f)}; };
    // Red is lowest here, the reverse of the numbers in parse().
    return byte(r) | byte(g) << 8 | byte(b) << 16 | byte(a) << 24;
}

std::optional<Color> Color::parse(const std::string& text) {
    static constexpr std::pair<std::string_view, u32> names[] = {
        {"red", 0xFF0000FF},       {"cyan", 0x00FFFFFF},    {"blue", 0x0000FFFF},   {"darkblue", 0x0000A0FF},
        {"lightblue", 0xADD8E6FF}, {"purple", 0x800080FF},  {"yellow", 0xFFFF00FF}, {"lime", 0x00FF00FF},
        {"fuchsia", 0xFF00FFFF},   {"magenta", 0xFF00FFFF}, {"white", 0xFFFFFFFF},  {"silver", 0xC0C0C0FF},
        {"grey", 0x808080FF},      {"gray", 0x808080FF},    {"black", 0x000000FF},  {"orange", 0xFFA500FF},
        {"brown", 0xA52A2AFF},     {"maroon", 0x800000FF},  {"green", 0x008000FF},  {"olive", 0x808000FF},
        {"navy", 0x000080FF},      {"teal", 0x008080FF},    {"aqua", 0x00FFFFFF},
    };
    u32 rgba = 0;
    // With any other length, a text with # is looked up as a name and not found.
    if (text.starts_with('#') && (text.size() == 7 || text.size() == 9)) {
        const char* end = text.data() + text.size();
        // Every digit must be used up: "#12345g" stops at the g and gives nothing.
        if (std::from_chars(text.data() + 1, end, rgba, 16).ptr != end) return {};
        // Without opacity it is opaque: 0xFF0000 becomes 0xFF0000FF.
        if (text.size() == 7) rgba = rgba << 8 | 0xFF;
    } else {
        const auto* named = std::ranges::find(names, lowerCase(text), &std::pair<std::string_view, u32>::first);
        if (named == std::end(names)) return {};
        rgba = named->second;
    }
    const auto part = [&](int shift) { return static_cast<float>(rgba >> shift & 0xFF) / 255; };
    return Color(part(24), part(16), part(8), part(0));
}
