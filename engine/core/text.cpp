/*
 * Takes UTF-8 texts apart, builds them, and converts between numbers and texts. decode() alone
 * judges what a valid character is: takeCharacter() and isUtf8() rest on it, and appendCharacter()
 * is its reverse. split() and trimmed() return views into the caller's text, which must outlive
 * them. Numbers of all types are read by parseNumber(), which leaves 0 behind when it fails.
 */
#include "text.hpp"
#include <algorithm>
#include <charconv>
#include <cmath>
#include "errors.hpp"

std::string formatText(std::string_view pattern, const std::vector<std::string>& args) {
    std::string out;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (c != '{' && c != '}') {
            out += c;
            continue;
        }
        // A doubled brace: i++ here and the loop's own step pass both.
        if (i + 1 < pattern.size() && pattern[i + 1] == c) {
            out += pattern[i++];
            continue;
        }
        std::size_t number = args.size();
        const char* const end = pattern.data() + pattern.size();
        const auto [after, error] = std::from_chars(pattern.data() + i + 1, end, number);
        // A single closing brace is refused as well. For "{0}", `after` points at the closing
        // brace; i is set to it and the loop steps past.
        if (c == '}' || error != std::errc() || after == end || *after != '}' || number >= args.size())
            throw Error("can't format with " + std::to_string(args.size()) + " arguments: " + std::string(pattern));
        out += args[number];
        i = static_cast<std::size_t>(after - pattern.data());
    }
    return out;
}

std::vector<std::string_view> split(std::string_view text, char32_t separator) {
    std::string between;
    appendCharacter(between, separator);
    std::vector<std::string_view> pieces;
    // "a,,b" gives "a", "" and "b"; an empty text gives one empty piece.
    for (std::size_t end; (end = text.find(between)) != text.npos; text.remove_prefix(end + between.size()))
        pieces.push_back(text.substr(0, end));
    pieces.push_back(text);
    return pieces;
}
std::string_view trimmed(std::string_view text) {
    constexpr std::string_view space = " \t\r\n\v\f";
    const std::size_t begin = text.find_first_not_of(space);
    return begin == std::string_view::npos ? "" : text.substr(begin, text.find_last_not_of(space) - begin + 1);
}
std::string replaced(std::string_view text, std::string_view what, std::string_view by) {
    std::string all;
    // The search goes on behind each match, so a `what` inside `by` isn't replaced again. An empty
    // `what` would match at 0 forever.
    for (std::size_t at; (at = text.find(what)) != text.npos; text.remove_prefix(at + what.size()))
        all.append(text.substr(0, at)).append(by);
    return all.append(text);
}
std::string lowerCase(std::string text) {
    std::ranges::transform(text, text.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; });
    return text;
}

namespace {
/// The character at the front and its bytes; 0 bytes when it is broken.
std::pair<char32_t, std::size_t> decode(std::string_view text) {
    // The text must not be empty: its first byte is read unasked.
    const auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    const unsigned char first = byte(0);
    if (first < 0x80) return {first, 1};
    const std::size_t length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
    // 0x80 to 0xBF only continue a character, 0xC0 and 0xC1 could only begin overlong forms, and
    // above 0xF4 all would lie beyond U+10FFFF.
    if (first < 0xC2 || first > 0xF4 || text.size() < length) return {0, 0};
    // Keeps the payload of the first byte, then adds six bits for each further one: E2 82 AC gives
    // 2, 0x82, 0x20AC.
    char32_t c = first & (0x7Fu >> length);
    for (std::size_t i = 1; i < length; ++i) {
        if ((byte(i) & 0xC0) != 0x80) return {0, 0};
        c = c << 6 | (byte(i) & 0x3Fu);
    }
    // Indexed by length: a smaller character was written with more bytes than it needs. Surrogates
    // are no characters either.
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    if (c < smallest[length] || c > 0x10FFFF || (c >= 0xD800 && c < 0xE000)) return {0, 0};
    return {c, length};
}
}  // namespace

char32_t takeCharacter(std::string_view& text) {
    const auto [c, length] = decode(text);
    // One byte is dropped even when broken, so loops always get on and find the next good
    // character.
    text.remove_prefix(length ? length : 1);
    return length ? c : U'\uFFFD';
}
bool isAscii(std::string_view text) {
    unsigned char all = 0;
    for (const char c : text) all |= static_cast<unsigned char>(c);
    return all < 0x80;
}
bool isUtf8(std::string_view text) {
    if (isAscii(text)) return true;  // nearly all names are, and this is far quicker
    while (!text.empty()) {
        const std::size_t length = decode(text).second;
        if (!length) return false;
        text.remove_prefix(length);
    }
    return true;
}
std::u32string charactersOf(std::string_view text) {
    std::u32string all;
    while (!text.empty()) all += takeCharacter(text);
    return all;
}
void appendCharacter(std::string& text, char32_t c) {
    const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
    // Replaced here, so that what is appended is always valid UTF-8.
    if (c > 0x10FFFF || (c >= 0xD800 && c < 0xE000)) c = U'\uFFFD';
    if (c < 0x80) return add(c);
    const int following = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;  // bytes of six bits each
    constexpr char32_t first[] = {0, 0xC0, 0xE0, 0xF0};
    // U+20AC has two following bytes: 0xE0 | 2 is E2, then come 82 and AC.
    add(first[following] | c >> 6 * following);
    for (int i = following; i-- > 0;) add(0x80 | (c >> 6 * i & 0x3F));
}

template<class... T> static std::string toChars(T... x) {
    char buffer[400];  // the largest double has 309 digits before its point
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, x...).ptr};
}
std::string numberText(double x) { return toChars(x); }
std::string numberText(float x) { return toChars(x); }
std::string fixedText(double x, int decimals) {
    // With 60 decimals at most, a sign, 309 digits and the point make 371 characters, which fit
    // the buffer.
    return toChars(x, std::chars_format::fixed, std::clamp(decimals, 0, 60));
}

template<class T> static bool parseNumber(std::string_view text, T& x) {
    x = 0;
    if (text.empty()) return true;
    if (text.back() <= ' ' || text.front() <= ' ') text = trimmed(text);
    // from_chars() takes no plus. "+-5" keeps its plus and so fails, instead of becoming -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    const char* const end = text.data() + text.size();
    const auto [after, error] = std::from_chars(text.data(), end, x);
    const auto isNoNumber = [&x] {
        x = 0;
        return false;
    };
    // Blanks alone or a lone plus leave an empty text here, which is no number, unlike a text that
    // was empty from the start.
    if (after != end || text.empty()) return isNoNumber();
    if (error == std::errc::result_out_of_range) x = 0;
    // Read again as a double, 1e-50 is below 1 and succeeds with x at 0, while 1e50 fails.
    if constexpr (std::is_same_v<T, float>)  // 1e-50 is out of its range, too, but close to 0
        if (double wide; error == std::errc::result_out_of_range) return parseNumber(text, wide) && std::abs(wide) < 1;
    if constexpr (std::is_floating_point_v<T>)
        if (!std::isfinite(x)) return isNoNumber();  // "inf" and "nan" are words, not numbers
    return error == std::errc();
}
bool parseText(std::string_view text, std::int64_t& x) { return parseNumber(text, x); }
bool parseText(std::string_view text, std::uint64_t& x) { return parseNumber(text, x); }
bool parseText(std::string_view text, float& x) { return parseNumber(text, x); }
bool parseText(std::string_view text, double& x) { return parseNumber(text, x); }
bool parseText(std::string_view text, bool& x) {
    // Asking for the length first spares most texts the copy that lowerCase() needs; "FALSE" is
    // false, too.
    x = !text.empty() && text != "0" && (text.size() != 5 || lowerCase(std::string(text)) != "false");
    return true;
}
