#include "sound_file.hpp"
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

/// How many values the decoder makes of all code books in a setup packet, however few bits say them. They begin at any
/// bit, so this looks at each.
std::size_t valuesIn(std::string_view setup) {
    constexpr std::uint64_t sign = 0x564342;     // 24 bits, then 16 for the dimensions and 24 for the entries
    constexpr std::uint64_t mostEntries = 8192;  // the decoder has a book's on its stack; encoders write up to 6561
    std::size_t sum = 0;
    std::uint64_t bits = 0;
    for (const char c : setup)
        for (int bit = 0; bit < 8; ++bit) {
            bits = bits >> 1 | std::uint64_t(c >> bit & 1) << 63;
            if ((bits & 0xFFFFFF) != sign) continue;
            const std::uint64_t dimensions = bits >> 24 & 0xFFFF, entries = bits >> 40;
            // The decoder takes no others, and chance makes hardly any like these.
            if (std::bit_width(dimensions) + std::bit_width(entries) > 24) continue;
            if (entries > mostEntries) refuse("a code book has " + std::to_string(entries) + " entries");
            sum += entries * std::max<std::uint64_t>(dimensions, 1);
        }
    return sum;
}

/// A file may have several streams and be damaged, so this looks everywhere.
void checkOgg(std::string_view ogg) {
    constexpr std::size_t mostValues = 1 << 20;  // encoders write up to 90'000
    std::size_t values = 0, endOfSetup = 0;
    eachPlace(ogg, "\1vorbis", [&](std::size_t at) { refuseAbsurd(numberAt(ogg, at + 12, 4), byteAt(ogg, at + 11)); });
    eachPlace(ogg, "OggS", [&](std::size_t at) {
        const std::string_view lengths = lengthsAt(ogg, at);
        if (ogg.compare(std::min(at + headOfPage + lengths.size(), ogg.size()), 7, "\1vorbis") != 0) return;
        if (at < endOfSetup) refuse("a stream begins within another's beginning");
        endOfSetup = at;
        values += valuesIn(setupOf(ogg, endOfSetup));
        if (values > mostValues) refuse("its code books have " + std::to_string(values) + " values");
    });
    if (!endOfSetup) refuse("it isn't Vorbis");
}

/// Where the sound begins. There may be several tags, and some have more zeros than they say.
std::size_t endOfTags(std::string_view file) {
    std::size_t at = 0;
    while (file.substr(std::min(at, file.size())).starts_with("ID3")) {
        constexpr std::size_t head = 10;
        std::size_t length = 0;  // 7 bits in each byte
        for (std::size_t i = at + 6; i < at + head; ++i) length = length << 7 | (byteAt(file, i) & 0x7F);
        const bool hasFoot = byteAt(file, at + 5) & 0x10;
        at = file.find_first_not_of('\0', at + head + length + (hasFoot ? head : 0));
    }
    return std::min(at, file.size());
}

}  // namespace

void refuseAbsurd(std::size_t rate, std::size_t channels) {
    if (rate < 4000 || rate > 192'000) refuse("it has " + std::to_string(rate) + " values a second");
    if (channels < 1 || channels > 8) refuse("it has " + std::to_string(channels) + " channels");
}

std::string soundIn(std::string file) {
    file.erase(0, endOfTags(file));
    if (file.starts_with("OggS")) checkOgg(file);
    else if (!file.starts_with("RIFF") && (byteAt(file, 0) != 0xFF || byteAt(file, 1) < 0xE0))
        refuse("it is none that is known here");
    return file;
}
