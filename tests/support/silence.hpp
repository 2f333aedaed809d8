/*
 * Builds a complete WAV file in memory, header and samples.
 */
#pragma once
#include <string>
#include "engine/core/value.hpp"

/// A WAV file without a sound: mono, 8 bits.
inline std::string silence(double seconds, u32 rate = 8000) {
    // Lowest byte first, as RIFF wants: number(16, 4) gives 10 00 00 00.
    const auto number = [](u32 x, int bytes) {
        std::string text;
        for (; bytes-- > 0; x >>= 8) text += static_cast<char>(x);
        return text;
    };
    const auto size = static_cast<u32>(seconds * rate);
    // The 36 counts the header after its first eight bytes. Samples of 8 bits are unsigned, so
    // silence is 0x80 and not 0.
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(rate, 4) +
           number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) + std::string(size, '\x80');
}
