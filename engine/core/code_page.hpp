// The code page of the servers' texts (936). Inside the program every text is UTF-8.
#pragma once
#include <string>
#include <string_view>

/// Characters outside the code page become their nearest relative there, else '?'.
std::string toCodePage(std::string_view utf8);
/// Bytes that mean nothing become '?'.
std::string fromCodePage(std::string_view bytes);
/// The part of a padded text before its first zero character. (A zero byte may also be the second half of a broken
/// one.)
std::string_view untilZero(std::string_view bytes);
