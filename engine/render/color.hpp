// Colours: red, green, blue and opacity from 0 to 1.
#pragma once
#include "engine/core/describe.hpp"

struct Color {
    STRUCT(Color);
    Color() = default;
    constexpr Color(float ar, float ag, float ab, float aa = 1) : r(ar), g(ag), b(ab), a(aa) {}
    // For scripts.
    void construct(float ar, float ag, float ab, float aa) { *this = {ar, ag, ab, aa}; }
    void construct(float ar, float ag, float ab) { *this = {ar, ag, ab}; }
    void construct() {}
    FIELD(float, r) = 1;
    FIELD(float, g) = 1;
    FIELD(float, b) = 1;
    FIELD(float, a) = 1;

    friend constexpr bool operator==(Color x, Color y) { return x.r == y.r && x.g == y.g && x.b == y.b && x.a == y.a; }
    friend constexpr Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    /// The four bytes of a vertex or pixel, red first.
    u32 packed() const;
    /// "#rrggbb", "#rrggbbaa" or a name such as "red"; nothing for anything else.
    static std::optional<Color> parse(const std::string& text);
};
