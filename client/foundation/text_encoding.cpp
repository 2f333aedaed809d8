#include "text_encoding.hpp"
#include "engine/core/code_page.hpp"

namespace {

std::string toUtf16(std::string_view text) {
    std::string bytes;
    const auto add = [&](char32_t unit) { bytes += {static_cast<char>(unit), static_cast<char>(unit >> 8)}; };
    while (!text.empty()) {
        const char32_t c = takeCharacter(text);
        if (c < 0x10000) add(c);
        else add(0xD800 + ((c - 0x10000) >> 10)), add(0xDC00 + (c & 0x3FF));
    }
    return bytes;
}
std::string fromUtf16(const std::string& bytes) {
    std::string text;
    const auto unit = [&](std::size_t i) {
        const auto byte = [&](std::size_t n) { return n < bytes.size() ? static_cast<unsigned char>(bytes[n]) : 0u; };
        return static_cast<char32_t>(byte(i) | byte(i + 1) << 8);
    };
    for (std::size_t i = 0; i < bytes.size(); i += 2) {
        char32_t c = unit(i);
        if ((c & 0xFC00) == 0xD800 && (unit(i + 2) & 0xFC00) == 0xDC00)
            c = 0x10000 + ((c & 0x3FF) << 10 | (unit(i += 2) & 0x3FF));
        appendCharacter(text, c);
    }
    return text;
}

std::string toAscii(std::string_view text) {
    std::string bytes;
    while (!text.empty()) {
        const char32_t c = takeCharacter(text);
        bytes += c < 0x80 ? static_cast<char>(c) : '?';
    }
    return bytes;
}
std::string repaired(std::string_view text) {
    if (isUtf8(text)) return std::string(text);
    std::string whole;
    while (!text.empty()) appendCharacter(whole, takeCharacter(text));
    return whole;
}

}  // namespace

std::string encodeText(const std::string& text, TextEncoding encoding) {
    switch (encoding) {
        case TextEncoding::GB2312: return toCodePage(text);
        case TextEncoding::UTF8: return text;
        case TextEncoding::Unicode: return toUtf16(text);
        case TextEncoding::ASCII: return toAscii(text);
    }
    throw Error("unknown text encoding");
}
std::string decodeText(const std::string& bytes, TextEncoding encoding) {
    switch (encoding) {
        case TextEncoding::GB2312: return fromCodePage(bytes);
        case TextEncoding::UTF8: return repaired(bytes);
        case TextEncoding::Unicode: return fromUtf16(bytes);
        case TextEncoding::ASCII: return toAscii(bytes);
    }
    throw Error("unknown text encoding");
}
