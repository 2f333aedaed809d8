// Work on texts, for scripts. Places and lengths count characters.
#pragma once
#include "engine/core/describe.hpp"

class StringTool : public Object {
    CLASS(StringTool, Object);

public:
    static List<std::string> Split(const std::string& str, const std::string& splitChar);  // at its first character
    static int GetLength(const std::string& str);
    static std::string Substring(const std::string& str, int startIndex, int length);
    static std::string ReplaceString(const std::string& str, const std::string& oldValue, const std::string& newValue);
    /// What the object's own ToString says, else its class.
    static std::string ToString(const Value& obj);
    /// Turns \n, \t, \u4E2D, \\ and the like into what they stand for. Throws for an unknown letter.
    static std::string Unescape(const std::string& str);
    /// Whether one of the two ends with the other.
    static bool CustomEndsWith(const std::string& a, const std::string& b);
};
