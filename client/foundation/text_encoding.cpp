/*
 * Converts between UTF-8 texts and the bytes of other encodings. An encoding is a name with two
 * conversion functions, which GetBytes() and GetString() call. named() fills these in for three of
 * the encodings, while GB2312() relies on the defaults of the members. The factories make an
 * object for each call, so encodings are told apart by WebName(), not by identity.
 */
#include "text_encoding.hpp"

DESCRIBE(TextEncoding) {
    READONLY(WebName, WebName);
    READONLY(GB2312, GB2312);
    READONLY(UTF8, UTF8);
    READONLY(Unicode, Unicode);
    READONLY(ASCII, ASCII);
}
DESCRIBE(GB2312Encoding) {}

namespace {

std::string toUtf16(std::string_view text) {
    std::string bytes;
    const auto add = [&](char32_t unit) { bytes += {static_cast<char>(unit), static_cast<char>(unit >> 8)}; };
    while (!text.empty()) {
        const char32_t c = takeCharacter(text);
        if (c < 0x10000) {
            add(c);
        } else {
            // U+1F600 less 0x10000 is 0xF600; its upper bits give 0xD83D and its lower ten 0xDE00.
            add(0xD800 + ((c - 0x10000) >> 10));
            add(0xDC00 + (c & 0x3FF));
        }
    }
    return bytes;
}
std::string fromUtf16(std::string_view bytes) {
    std::string text;
    const auto unit = [&](std::size_t i) {
        // Bytes past the end read as 0. That completes an odd last byte and lets the loop look
        // ahead from the last unit.
        const auto byte = [&](std::size_t n) { return n < bytes.size() ? static_cast<unsigned char>(bytes[n]) : 0u; };
        return static_cast<char32_t>(byte(i) | byte(i + 1) << 8);
    };
    for (std::size_t i = 0; i < bytes.size(); i += 2) {
        char32_t c = unit(i);
        // Only a proper pair is joined, and `i += 2` then skips its second half. A half on its own
        // is passed on unchanged.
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
        // Serves as encoder and decoder alike, so bytes beyond ASCII come out as '?' when read,
        // too.
        bytes += c < 0x80 ? static_cast<char>(c) : '?';
    }
    return bytes;
}
std::string repaired(std::string_view text) {
    // Valid text is copied as it is; otherwise it is rebuilt character by character, so that the
    // result is well formed.
    if (isUtf8(text)) return std::string(text);
    std::string whole;
    while (!text.empty()) appendCharacter(whole, takeCharacter(text));
    return whole;
}

}  // namespace

Ref<TextEncoding> TextEncoding::named(const char* name, Conversion encode, Conversion decode) {
    const auto encoding = make<TextEncoding>();
    // Only the pointer is kept, so the name has to outlive the encoding, as a literal does.
    encoding->name_ = name;
    encoding->encode_ = encode;
    encoding->decode_ = decode;
    return encoding;
}
Ref<TextEncoding> TextEncoding::GB2312() {
    HOT_STATIC(GB2312);
    return make<GB2312Encoding>();
}
Ref<TextEncoding> TextEncoding::UTF8() {
    HOT_STATIC(UTF8);
    return named("utf-8", repaired, repaired);
}
Ref<TextEncoding> TextEncoding::Unicode() {
    HOT_STATIC(Unicode);
    return named("utf-16", toUtf16, fromUtf16);
}
Ref<TextEncoding> TextEncoding::ASCII() {
    HOT_STATIC(ASCII);
    return named("us-ascii", toAscii, toAscii);
}

Bytes TextEncoding::GetBytes(const std::string& text) const {
    HOT(GetBytes, text);
    return encode_(text);
}
std::string TextEncoding::GetString(const Bytes& bytes) const {
    HOT(GetString, bytes);
    return decode_(bytes);
}
std::string TextEncoding::WebName() const {
    HOT(WebName);
    return name_;
}
