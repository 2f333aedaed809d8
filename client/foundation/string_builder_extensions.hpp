// Numbers and templates appended to a text that is built up, without texts in between.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

class StringBuilderExtensions : public Object {
    CLASS(StringBuilderExtensions, Object);

public:
    /// Appends a number. A whole one takes (pad_amount = 0, pad_char = '0', base_val = 10), any other one
    /// (decimal_places = 5, pad_amount = 0, pad_char = '0'). The padding counts digits before the point, no sign.
    static void Concat(std::string& buffer, const Value& number, const Value& a = {}, const Value& b = {},
                       const Value& c = {});
    /// {0} to {3} stand for the arguments, 0 for missing ones; {{ is one brace, and so is a lone }. {0:000} pads whole
    /// numbers, {0:X4} writes them in base 16, {0:.00} rounds to two places. Throws for a template that ends in a
    /// brace.
    static void ConcatFormat(std::string& buffer, const std::string& format_string, const Value& a = {},
                             const Value& b = {}, const Value& c = {}, const Value& d = {});
    static void Empty(std::string& buffer);
    static void GarbageFreeClear(std::string& buffer);
    static std::string GetGarbageFreeString(const std::string& buffer);

    static constexpr u32 ms_default_decimal_places = 5;
    static constexpr char32_t ms_default_pad_char = '0';
};

class StrExt : public Object {
    CLASS(StrExt, Object);

public:
    /// ConcatFormat() into a new text. Throws when that has more than 800 characters.
    static std::string Format(const std::string& format_string, const Value& a = {}, const Value& b = {},
                              const Value& c = {}, const Value& d = {});
};
