#pragma once
#include <string>
#include "engine/core/value.hpp"

/// A WAV file without a sound: mono, 8 bits, 8,000 values a second.
inline std::string silence(double seconds) {
    const auto number = [](u32 x, int bytes) {
        std::string text;
        for (; bytes-- > 0; x >>= 8) text += static_cast<char>(x);
        return text;
    };
    const auto size = static_cast<u32>(seconds * 8000);
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(8000, 4) +
           number(8000, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) + std::string(size, '\x80');
}
