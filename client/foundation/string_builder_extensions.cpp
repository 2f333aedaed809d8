/*
 * Writes numbers, values and filled-in templates to the end of a text that the caller owns.
 * Concat() builds a Style from its loose arguments and ConcatFormat() from the options behind a
 * colon; both then go through append(), which picks a writer by the kind of the value.
 * StrExt::Format() runs ConcatFormat() on a new text and limits the result. Nothing is remembered
 * between calls, but what was appended before a throw stays in the buffer.
 */
#include "string_builder_extensions.hpp"
#include <charconv>
#include <cmath>

DESCRIBE(StringBuilderExtensions) { CONSTANTS(ms_default_decimal_places, ms_default_pad_char); }
DESCRIBE(StrExt) {}

namespace {

/// How the template wants a number.
struct Style {
    u32 pad = 0;
    char32_t padChar = StringBuilderExtensions::ms_default_pad_char;
    u32 base = 10;
    u32 decimals = StringBuilderExtensions::ms_default_decimal_places;
};

// `beforePoint` is how many of the digits stand before the point. "3.14" has one, so a pad of 3
// gives "003.14". A number that is already wider is never cut.
void appendPadded(std::string& buffer, std::string_view digits, std::size_t beforePoint, const Style& style) {
    constexpr u32 widest = 10'000;  // a script's -1 is 4 GB
    if (style.pad > widest) throw Error("no number is " + std::to_string(style.pad) + " characters wide");
    for (std::size_t i = beforePoint; i < style.pad; ++i) appendCharacter(buffer, style.padChar);
    buffer += digits;
}

void appendWhole(std::string& buffer, i64 x, const Style& style) {
    // std::to_chars is undefined for bases outside 2 to 36, so this has to come before the call.
    if (style.base < 2 || style.base > 16) throw Error("no digits for base " + std::to_string(style.base));
    // Base 2 is the longest case: a u64 takes up to 64 digits, and to_chars adds no terminator.
    char digits[64];
    // Negated as unsigned, because -x would overflow for the lowest i64.
    const u64 size = x < 0 ? -static_cast<u64>(x) : static_cast<u64>(x);
    char* const end = std::to_chars(digits, std::end(digits), size, static_cast<int>(style.base)).ptr;
    for (char* c = digits; c != end; ++c)
        if (*c >= 'a') *c = static_cast<char>(*c - 'a' + 'A');
    // The sign goes before the padding: -5 with a pad of 3 is "-005".
    if (x < 0) buffer += '-';
    appendPadded(buffer, {digits, end}, static_cast<std::size_t>(end - digits), style);
}

void appendFraction(std::string& buffer, double x, const Style& style) {
    // Without the cap a huge count of places would make the shift infinite and the quotient not a
    // number. As an example, 0.125 with 2 places becomes 12.5, then 13, then 0.13.
    const double shift = std::pow(10, std::min(style.decimals, 60u));
    const double rounded = std::round(x * shift) / shift;  // halves away from zero
    const std::string digits = fixedText(std::abs(rounded), static_cast<int>(std::min(style.decimals, 60u)));
    // The sign comes from x, since the digits are made without one. With 2 places -0.001 keeps its
    // minus, but with none -0.4 is a plain 0.
    if (x < 0 && (style.decimals || rounded != 0)) buffer += '-';
    // Without a point find() gives npos, and the minimum turns that into the whole length.
    appendPadded(buffer, digits, std::min(digits.find('.'), digits.size()), style);
}

// Nil counts as 0, which is how a missing argument shows up. Texts ignore the style, and bools and
// objects append nothing.
void append(std::string& buffer, const Value& x, const Style& style) {
    switch (x.kind()) {
        case Value::Kind::Nil: return appendWhole(buffer, 0, style);
        case Value::Kind::Integer:
            // A bool is of the Integer kind too and has to be told apart here.
            if (!x.is<bool>()) appendWhole(buffer, x.integer(), style);
            return;
        case Value::Kind::Number: return appendFraction(buffer, x.number(), style);
        case Value::Kind::Text: buffer += x.text(); return;
        case Value::Kind::Object: return;
    }
}

/// What stands behind the colon of "{0:...}": zeros, then X and perhaps a digit, or a point and zeros.
Style styleOf(std::string_view options) {
    Style style;
    // Takes one character off the front if it is the wanted one. "000" gives a pad of 3, "X4" base
    // 16 with a pad of 4, and "00.0" a pad of 2 with one decimal. Whatever follows is ignored.
    const auto take = [&](char c) {
        if (!options.starts_with(c)) return false;
        options.remove_prefix(1);
        return true;
    };
    while (take('0')) ++style.pad;
    if (take('X')) {
        style.base = 16;
        // Only one digit is read, and it replaces the count of zeros before the X.
        if (!options.empty() && options[0] >= '0' && options[0] <= '9') style.pad = static_cast<u32>(options[0] - '0');
    } else if (take('.')) {
        // Counting starts at 0 rather than at the default, so a point alone means no decimals.
        for (style.decimals = 0; take('0');) ++style.decimals;
    }
    return style;
}

}  // namespace

void StringBuilderExtensions::Concat(std::string& buffer, const Value& number, const Value& a, const Value& b,
                                     const Value& c) {
    HOT_STATIC(Concat, buffer, number, a, b, c);
    Style style;
    // A nil argument leaves the default in place; any other is converted to the type of the field.
    const auto set = [](auto& to, const Value& v) {
        if (!v.isNil()) to = v.as<std::decay_t<decltype(to)>>();
    };
    // The kind decides what the arguments mean: 1.5 with 2 and 4 is two decimals and a pad of 4,
    // "0001.50".
    const bool whole = number.kind() != Value::Kind::Number;
    if (!whole) set(style.decimals, a);
    set(style.pad, whole ? a : b);
    set(style.padChar, whole ? b : c);
    if (whole) set(style.base, c);
    append(buffer, number, style);
}

void StringBuilderExtensions::ConcatFormat(std::string& buffer, const std::string& format_string, const Value& a,
                                           const Value& b, const Value& c, const Value& d) {
    HOT_STATIC(ConcatFormat, buffer, format_string, a, b, c, d);
    const Value* const args[] = {&a, &b, &c, &d};
    std::string_view rest = format_string;
    for (std::size_t brace; (brace = rest.find('{')) != std::string_view::npos;) {
        buffer += rest.substr(0, brace);
        rest.remove_prefix(brace + 1);
        if (rest.starts_with('{')) {
            buffer += '{';
            rest.remove_prefix(1);
            continue;
        }
        const std::size_t end = rest.find('}');
        if (end == std::string_view::npos) throw IndexError("the template ends inside a brace: " + format_string);
        const std::string_view inside = rest.substr(0, end);
        rest.remove_prefix(end + 1);
        // Braces around anything but 0 to 3 vanish from the result. The check also keeps the index
        // within `args`.
        if (inside.empty() || inside[0] < '0' || inside[0] > '3') continue;
        // For "{1:X4}" and b = 255, `inside` is "1:X4", the options are "X4" and "00FF" is
        // appended. Without a colon right behind the digit the plain style is used.
        append(buffer, *args[inside[0] - '0'], inside.substr(1).starts_with(':') ? styleOf(inside.substr(2)) : Style());
    }
    buffer += rest;
}

void StringBuilderExtensions::Empty(std::string& buffer) {
    HOT_STATIC(Empty, buffer);
    buffer.clear();
}
void StringBuilderExtensions::GarbageFreeClear(std::string& buffer) {
    HOT_STATIC(GarbageFreeClear, buffer);
    buffer.clear();
}
std::string StringBuilderExtensions::GetGarbageFreeString(const std::string& buffer) {
    HOT_STATIC(GetGarbageFreeString, buffer);
    return buffer;
}

std::string StrExt::Format(const std::string& format_string, const Value& a, const Value& b, const Value& c,
                           const Value& d) {
    HOT_STATIC(Format, format_string, a, b, c, d);
    constexpr std::size_t most = 800;
    std::string text;
    StringBuilderExtensions::ConcatFormat(text, format_string, a, b, c, d);
    // No text has more characters than bytes, so the characters are counted only when the bytes
    // exceed the limit. Exactly 800 still pass.
    if (text.size() > most && charactersOf(text).size() > most)
        throw Error("a formatted text has more than 800 characters: " + format_string);
    return text;
}
