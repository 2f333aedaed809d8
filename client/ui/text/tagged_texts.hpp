// Finds "opening tag, text, closing tag" from left to right, in linear time whatever players and servers write.
#pragma once
#include <array>
#include "engine/core/text.hpp"

/// In the opening tag a space stands for any white space or none; '*' for one or more characters that are neither white
/// space nor '>'; '?' for anything up to the next '>'. An empty closing tag closes at once.
class TaggedTexts {
public:
    /// Copies none of the texts: all three must outlive this object.
    TaggedTexts(std::string_view all, std::string_view opening, std::string_view closing);
    /// Finds the next tagged text. False when there are no more: `before` is the rest then.
    bool next();

    std::string_view before;  // what stands between the last tagged text and this one
    std::string_view tag;     // what the last '*' or '?' stands for
    std::string_view text;    // between the tags

private:
    std::size_t opened(std::size_t at);

    const std::string_view all_, opening_, closing_;
    std::size_t at_ = 0;
    // Where the match of each wildcard last ended, so that no character is looked at twice.
    std::array<std::size_t, 5> ends_{};
};

/// Lines don't end at its spaces.
inline std::string unbreakable(std::string_view text) { return replaced(text, " ", "\u00A0"); }
