/*
 * Converts texts through two arrays of 65536 entries, one looked up by code and one by UTF-16
 * unit. ICU fills both on first use, and they stay for the rest of the run. Reading bytes depends
 * on the lead byte marks in the first array, which tell whether a character takes one byte or two.
 */
#include "code_page.hpp"
#include <unicode/ucnv.h>
#include <algorithm>
#include <array>
#include <memory>
#include "errors.hpp"
#include "text.hpp"

namespace {

constexpr char16_t leadByte = 0xFFFE;  // marks the first of two bytes

/// Both are 0 where the code page has no character, or a character no code.
struct Tables {
    std::array<char16_t, 0x10000> character{};  // by code: one byte, or two with the first one above
    std::array<std::uint16_t, 0x10000> code{};  // by character
    Tables();
};

Tables::Tables() {
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<UConverter, void (*)(UConverter*)> icu(ucnv_open("windows-936-2000", &error), ucnv_close);
    // With the STOP callbacks an unmappable character ends in an error instead of a substitute, so
    // its entry keeps the 0 that means "none".
    ucnv_setToUCallBack(icu.get(), UCNV_TO_U_CALLBACK_STOP, nullptr, nullptr, nullptr, &error);
    ucnv_setFromUCallBack(icu.get(), UCNV_FROM_U_CALLBACK_STOP, nullptr, nullptr, nullptr, &error);
    ucnv_setFallback(icu.get(), true);
    if (U_FAILURE(error)) throw Error("the code page of the servers' texts is missing");

    for (unsigned i = 0; i < 0x10000; ++i) {
        // Codes up to 0xFF pass only the second byte: 0x41 is sent as 41, 0xB0A1 as B0 A1.
        const char bytes[] = {static_cast<char>(i >> 8), static_cast<char>(i)};
        const int length = i > 0xFF ? 2 : 1;
        UChar decoded[4];
        // ICU functions return at once when the error variable already holds a failure, so it is
        // reset before each conversion.
        error = U_ZERO_ERROR;
        if (ucnv_toUChars(icu.get(), decoded, 4, bytes + 2 - length, length, &error) == 1 && U_SUCCESS(error))
            character[i] = decoded[0];

        // The converter gives the arrows and the circle of half width a similar character, but the servers don't.
        if ((i >= 0xFFE9 && i <= 0xFFEC) || i == 0xFFEE) continue;
        const UChar unit = static_cast<UChar>(i);
        char encoded[4];
        error = U_ZERO_ERROR;
        const int size = ucnv_fromUChars(icu.get(), encoded, 4, &unit, 1, &error);
        const auto byte = [&](int n) { return static_cast<unsigned char>(encoded[n]); };
        if (U_SUCCESS(error) && size > 0 && size <= 2)
            code[i] = static_cast<std::uint16_t>(size == 1 ? byte(0) : byte(0) << 8 | byte(1));
    }
    // Marks 0x81 to 0xFE. This comes after the loop, which may have stored something under these
    // single bytes.
    std::fill(character.begin() + 0x81, character.begin() + 0xFF, leadByte);
}

const Tables& tables() {
    static const Tables& tables = *new Tables;
    return tables;
}
bool isLead(char byte) { return tables().character[static_cast<unsigned char>(byte)] == leadByte; }

}  // namespace

std::string toCodePage(std::string_view utf8) {
    if (isAscii(utf8)) return std::string(utf8);
    std::string bytes;
    while (!utf8.empty()) {
        const char32_t c = takeCharacter(utf8);
        // Characters above U+FFFF have no entry and become two question marks, one for each UTF-16
        // unit.
        const unsigned code = c < 0x10000 ? tables().code[c] : 0;
        if (code > 0xFF) bytes += static_cast<char>(code >> 8);
        // A code of 0 means "missing", except for the zero character itself, which is kept as a
        // zero byte.
        if (code || !c) bytes += static_cast<char>(code);
        else bytes += c < 0x10000 ? "?" : "??";  // the servers count in UTF-16
    }
    return bytes;
}

std::string fromCodePage(std::string_view bytes) {
    if (isAscii(bytes)) return std::string(bytes);
    std::string text;
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        unsigned code = static_cast<unsigned char>(bytes[i]);
        char16_t c = tables().character[code];
        if (c == leadByte) {
            // A lead byte at the very end has no partner: c becomes 0 while code is not 0, so a
            // '?' is written.
            if (++i < bytes.size()) code = code << 8 | static_cast<unsigned char>(bytes[i]);
            c = i < bytes.size() ? tables().character[code] : 0;
        }
        appendCharacter(text, c || !code ? c : '?');
    }
    return text;
}

std::string_view untilZero(std::string_view bytes) {
    std::size_t end = 0;
    while (end < bytes.size() && bytes[end]) end += isLead(bytes[end]) ? 2 : 1;
    // A lead byte at the end can push `end` one past the size; substr() cuts that back.
    return bytes.substr(0, end);
}
