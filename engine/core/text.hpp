// Texts are UTF-8. Helpers for what the standard library lacks.
#pragma once
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// Puts args in place of {0}, {1} ...; {{ and }} stand for one brace. Patterns come from tables as well as from the
/// code: throws Error for a number without an argument or an open brace.
std::string formatText(std::string_view pattern, const std::vector<std::string>& args);

/// The pieces between the separators; always one more than there are separators.
std::vector<std::string_view> split(std::string_view text, char32_t separator);
/// They would outlive a temporary text: give it a name.
template<std::same_as<std::string> Temporary> void split(Temporary&& text, char32_t separator) = delete;
std::string_view trimmed(std::string_view text);
std::string lowerCase(std::string text);  // ASCII letters only
/// With every `what`, from left to right, replaced; `what` isn't empty.
std::string replaced(std::string_view text, std::string_view what, std::string_view by);

/// The next character, removed from the front of `text`; a broken byte gives U+FFFD.
char32_t takeCharacter(std::string_view& text);
void appendCharacter(std::string& text, char32_t character);
bool isAscii(std::string_view text);
bool isUtf8(std::string_view text);
std::u32string charactersOf(std::string_view text);

/// The shortest text that reads back as the same number: 0.1, 3, 1e+20.
std::string numberText(double x);
std::string numberText(float x);
/// With exactly this many decimals: fixedText(2.5, 2) is "2.50".
std::string fixedText(double x, int decimals);

// Decimal numbers; white space around them and a plus are allowed. An empty text is 0. False when the text is no number
// or doesn't fit the type: x is 0 then.
bool parseText(std::string_view text, std::int64_t& x);
bool parseText(std::string_view text, std::uint64_t& x);
bool parseText(std::string_view text, float& x);
bool parseText(std::string_view text, double& x);
template<class T>
requires std::is_integral_v<T> || std::is_enum_v<T>
bool parseText(std::string_view text, T& x) {
    std::conditional_t<std::is_unsigned_v<T>, std::uint64_t, std::int64_t> wide;
    const bool fits = parseText(text, wide) && static_cast<decltype(wide)>(static_cast<T>(wide)) == wide;
    x = fits ? static_cast<T>(wide) : T();
    return fits;
}
// These always succeed. Everything but nothing, "0" and "false" is true.
bool parseText(std::string_view text, bool& x);
template<class T>
requires std::same_as<T, std::string> || std::same_as<T, std::optional<std::string>>
bool parseText(std::string_view text, T& x) {
    x = text;
    return true;
}
