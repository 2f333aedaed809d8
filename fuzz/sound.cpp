// Every file is a whole sound or an Error.
#include <array>
#include <cstdlib>
#include "engine/audio/mixer.hpp"
#include "engine/audio/sound_file.hpp"
#include "engine/audio/sound_stream.hpp"
#include "engine/core/errors.hpp"

/// With the right checksums, also behind tags: otherwise nothing but them is ever tried.
static std::string repaired(std::string ogg) {
    constexpr std::size_t head = 27;
    // Starts at the first page, wherever it lies. Without one, find gives npos and the text comes
    // back unchanged.
    for (std::size_t at = ogg.find("OggS");
         at < ogg.size() && ogg.compare(at, 4, "OggS") == 0 && at + head <= ogg.size();) {
        std::size_t end = at + head + static_cast<std::uint8_t>(ogg[at + head - 1]);
        for (std::size_t i = at + head; i < end && i < ogg.size(); ++i) end += static_cast<std::uint8_t>(ogg[i]);
        end = std::min(end, ogg.size());
        // An Ogg checksum is taken with its own four bytes, 22 to 25 of the page, set to zero.
        std::fill_n(ogg.begin() + static_cast<long>(at) + 22, 4, '\0');
        std::uint32_t sum = 0;
        for (std::size_t i = at; i < end; ++i) {
            sum ^= std::uint32_t(static_cast<std::uint8_t>(ogg[i])) << 24;
            // Ogg's CRC takes the highest bit first and starts from zero, so zlib's crc32 would
            // give another sum.
            for (int bit = 0; bit < 8; ++bit) sum = sum << 1 ^ (sum >> 31 ? 0x04C11DB7 : 0);
        }
        // The lowest byte goes first: 0x11223344 is stored as 44 33 22 11.
        for (std::size_t i = 0; i < 4; ++i) ogg[at + 22 + i] = static_cast<char>(sum >> 8 * i);
        at = end;
    }
    return ogg;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const bool ready = [] {
        // Has to be set before theMixer() is first called, so that no real sound device is needed.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        theMixer();
        return true;
    }();
    try {
        const std::string sound = soundIn(repaired({reinterpret_cast<const char*>(data), size}));
        if (ready) decodeSound(sound);
        // One piece of 64 KiB is asked for, so a long sound is streamed only at its beginning.
        std::array<char, 1 << 16> piece;
        SoundStream(sound, true).read(piece.data(), piece.size());
    } catch (const Error&) {}
    return 0;
}
