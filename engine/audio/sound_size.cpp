#include "sound_size.hpp"
#include <algorithm>
#include <bit>
#include <cstdint>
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

constexpr std::size_t headOfPage = 27;

/// How long the parts of a packet are in the page that begins there; only the last part of a packet has less than 255.
std::string_view lengthsAt(std::string_view ogg, std::size_t page) {
    return ogg.substr(std::min(page + headOfPage, ogg.size()), byteAt(ogg, page + headOfPage - 1));
}

std::uint32_t sumOfPage(std::string_view page) {
    std::uint32_t sum = 0;
    for (std::size_t i = 0; i < page.size(); ++i) {
        const bool isSum = i >= 22 && i < 26;
        sum ^= isSum ? 0 : static_cast<std::uint32_t>(byteAt(page, i)) << 24;
        for (int bit = 0; bit < 8; ++bit) sum = sum << 1 ^ (sum >> 31 ? 0x04C11DB7 : 0);
    }
    return sum;
}

/// The third packet of the stream that begins at `at`, which moves behind it. What the decoder might put together in
/// another way is refused.
std::string setupOf(std::string_view ogg, std::size_t& at) {
    const std::size_t stream = numberAt(ogg, at + 14, 4);
    std::string packet;
    for (int packets = 0; ogg.substr(at).starts_with(std::string_view("OggS\0", 5));) {
        const std::size_t page = at;
        const std::string_view lengths = lengthsAt(ogg, page);
        std::size_t part = page + headOfPage + lengths.size();
        at = part;
        for (const char length : lengths) at += static_cast<unsigned char>(length);
        if (at > ogg.size() || sumOfPage(ogg.substr(page, at - page)) != numberAt(ogg, page + 22, 4)) break;
        if (numberAt(ogg, page + 14, 4) != stream) continue;
        const bool goesOn = byteAt(ogg, page + 5) & 1;
        if (goesOn == packet.empty()) break;
        for (const char length : lengths) {
            packet += ogg.substr(part, static_cast<unsigned char>(length));
            part += static_cast<unsigned char>(length);
            if (length == '\xff') continue;
            if (++packets == 3) return packet;
            packet.clear();
        }
    }
    refuse("its beginning is damaged");
}

/// Of all code books in a setup packet. They begin at any bit, so this looks at each.
std::size_t entriesIn(std::string_view setup) {
    constexpr std::uint64_t sign = 0x564342;  // 24 bits, then 16 for the dimensions and 24 for the entries
    std::size_t sum = 0;
    std::uint64_t bits = 0;
    for (const char c : setup)
        for (int bit = 0; bit < 8; ++bit) {
            bits = bits >> 1 | std::uint64_t(c >> bit & 1) << 63;
            if ((bits & 0xFFFFFF) != sign) continue;
            const std::uint64_t dimensions = bits >> 24 & 0xFFFF, entries = bits >> 40;
            // The decoder takes no others, and chance makes hardly any like these.
            if (std::bit_width(dimensions) + std::bit_width(entries) <= 24) sum += entries;
        }
    return sum;
}

/// A file may have several streams and be damaged, so this looks everywhere.
std::size_t sizeOfOgg(std::string_view ogg) {
    constexpr std::size_t mostEntries = 1 << 18;  // the decoder has them on its stack; encoders write up to 20'000
    std::size_t slowest = 0, longest = 0, packets = 0, entries = 0, endOfSetup = 0;
    eachPlace(ogg, "\1vorbis", [&](std::size_t at) {
        const std::size_t rate = numberAt(ogg, at + 12, 4);
        refuseAbsurd(rate, byteAt(ogg, at + 11));
        slowest = slowest ? std::min(slowest, rate) : rate;
        longest = std::max(longest, std::size_t(1) << (byteAt(ogg, at + 28) >> 4));
    });
    if (!slowest) refuse("it isn't Vorbis");
    eachPlace(ogg, "OggS", [&](std::size_t at) {
        const std::string_view lengths = lengthsAt(ogg, at);
        packets += static_cast<std::size_t>(std::ranges::count_if(lengths, [](char c) { return c != '\xff'; }));
        if (ogg.compare(std::min(at + headOfPage + lengths.size(), ogg.size()), 7, "\1vorbis") != 0) return;
        if (at < endOfSetup) refuse("a stream begins within another's beginning");
        endOfSetup = at;
        entries += entriesIn(setupOf(ogg, endOfSetup));
        if (entries > mostEntries) refuse("its code books have " + std::to_string(entries) + " entries");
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

void refuseAbsurd(std::size_t rate, std::size_t channels) {
    if (rate < 4000 || rate > 192'000) refuse("it has " + std::to_string(rate) + " values a second");
    if (channels < 1 || channels > 8) refuse("it has " + std::to_string(channels) + " channels");
}
std::size_t decodedSize(std::string_view sound) {
    if (sound.starts_with("RIFF")) return sizeOfWav(sound);
    if (sound.starts_with("OggS")) return sizeOfOgg(sound);
    if (sound.starts_with("ID3") || (byteAt(sound, 0) == 0xFF && byteAt(sound, 1) >= 0xE0)) return sizeOfMp3(sound);
    refuse("it is none that is known here");
}
