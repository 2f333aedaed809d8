#include "sound_size.hpp"
#include <algorithm>
#include <string>
#include "engine/core/errors.hpp"

namespace {

[[noreturn]] void refuse(const std::string& why) { throw Error("can't play the sound: " + why); }

std::size_t byteAt(std::string_view bytes, std::size_t at) {
    return at < bytes.size() ? static_cast<unsigned char>(bytes[at]) : 0;
}
std::size_t numberAt(std::string_view bytes, std::size_t at, int size) {
    std::size_t x = 0;
    while (size-- > 0) x = x << 8 | byteAt(bytes, at + static_cast<std::size_t>(size));
    return x;
}

void refuseAbsurd(std::size_t rate, std::size_t channels) {
    if (rate < 4000 || rate > 192'000) refuse("it has " + std::to_string(rate) + " values a second");
    if (channels < 1 || channels > 8) refuse("it has " + std::to_string(channels) + " channels");
}
/// Of so many values for each channel.
std::size_t sizeOf(std::size_t values, std::size_t rate) { return values * soundRate / rate * bytesOfMoment; }

std::size_t sizeOfWav(std::string_view wav) {
    constexpr std::size_t head = 8;  // kind and length of a chunk
    std::size_t size = 0;
    for (std::size_t at = 12, length; at + head <= wav.size(); at += head + length + length % 2) {
        length = numberAt(wav, at + 4, 4);
        if (length > 2 * wav.size()) refuse("a part of it says it is longer");  // some are a bit too short
        if (size || wav.substr(at, 4) != "fmt ") continue;
        const std::size_t channels = numberAt(wav, at + 10, 2), rate = numberAt(wav, at + 12, 4);
        refuseAbsurd(rate, channels);
        // A moment's bits, for all channels: said twice, but not always the same.
        const std::size_t bits = std::min(numberAt(wav, at + 22, 2) * channels, numberAt(wav, at + 20, 2) * 8);
        size = sizeOf(wav.size() * 8 / std::max(bits, 4 * channels), rate);
    }
    if (!size) refuse("it doesn't say what it has");
    return size;
}

template<class F> void eachPlace(std::string_view bytes, std::string_view what, F&& use) {
    for (std::size_t at = bytes.find(what); at != bytes.npos; at = bytes.find(what, at + 1)) use(at);
}

/// A file may have several streams and be damaged, so this looks everywhere.
std::size_t sizeOfOgg(std::string_view ogg) {
    std::size_t slowest = 0, longest = 0, packets = 0;
    eachPlace(ogg, "\1vorbis", [&](std::size_t at) {
        const std::size_t rate = numberAt(ogg, at + 12, 4);
        refuseAbsurd(rate, byteAt(ogg, at + 11));
        slowest = slowest ? std::min(slowest, rate) : rate;
        longest = std::max(longest, std::size_t(1) << (byteAt(ogg, at + 28) >> 4));
    });
    if (!slowest) refuse("it isn't Vorbis");
    eachPlace(ogg, "OggS", [&](std::size_t at) {
        constexpr std::size_t head = 27;
        const std::string_view lengths = ogg.substr(std::min(at + head, ogg.size()), byteAt(ogg, at + head - 1));
        packets += static_cast<std::size_t>(std::ranges::count_if(lengths, [](char c) { return c != '\xff'; }));
    });
    return sizeOf(packets * longest / 2, slowest);
}

/// Every place that could be a frame's beginning counts.
std::size_t sizeOfMp3(std::string_view mp3) {
    constexpr std::size_t rates[] = {44100, 48000, 32000, 0}, longestFrame = 1152;
    std::size_t size = 0;
    eachPlace(mp3, "\xff", [&](std::size_t at) {
        const std::size_t kind = byteAt(mp3, at + 1), speed = byteAt(mp3, at + 2);
        const std::size_t version = kind >> 3 & 3, layer = kind >> 1 & 3, rate = rates[speed >> 2 & 3];
        if (kind < 0xE0 || !layer || !rate || speed >= 0xF0) return;
        size += sizeOf(longestFrame, version == 3 ? rate : version == 2 ? rate / 2 : rate / 4);
    });
    return size;
}

}  // namespace

std::size_t decodedSize(std::string_view sound) {
    if (sound.starts_with("RIFF")) return sizeOfWav(sound);
    if (sound.starts_with("OggS")) return sizeOfOgg(sound);
    if (sound.starts_with("ID3") || (byteAt(sound, 0) == 0xFF && byteAt(sound, 1) >= 0xE0)) return sizeOfMp3(sound);
    refuse("it is none that is known here");
}
