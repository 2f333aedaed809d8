// Texts are UTF-8. Helpers for what the standard library lacks.
#pragma once
#include <string>
#include <string_view>
#include <vector>

/// Puts args in place of {0}, {1} ...; {{ and }} stand for one brace. Patterns come from tables as well as from the
/// code: throws Error for a number without an argument or an open brace.
std::string formatText(std::string_view pattern, const std::vector<std::string>& args);

/// The pieces between the separators; always one more than there are separators.
std::vector<std::string_view> split(std::string_view text, char separator);
std::string_view trimmed(std::string_view text);
std::string lowerCase(std::string text);  // ASCII letters only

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
