// Finds "opening tag, text, closing tag" from left to right, in linear time whatever players and servers write.
#pragma once
#include <array>
#include "engine/core/text.hpp"

/// In the opening tag a space stands for any white space or none; '*' for one or more characters that are neither white
/// space nor '>'; '?' for anything up to the next '>'. An empty closing tag closes at once.
class TaggedTexts {
public:
    /// It keeps no copies: all three must outlive it.
    TaggedTexts(std::string_view all, std::string_view opening, std::string_view closing);
    /// False when there are no more: `before` is the rest then.
    bool next();

    std::string_view before;  // since the last one
    std::string_view tag;     // what the last '*' or '?' stands for
    std::string_view text;    // between the tags

private:
    std::size_t opened(std::size_t at);

    const std::string_view all_, opening_, closing_;
    std::size_t at_ = 0;
    // Where what each wildcard stands for last ended: nobody looks at the same characters twice.
    std::array<std::size_t, 5> ends_{};
};

/// Lines don't end at its spaces.
inline std::string unbreakable(std::string_view text) { return replaced(text, " ", "\u00A0"); }
