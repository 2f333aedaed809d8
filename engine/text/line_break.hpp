// Where a line of text may end.
#pragma once

/// How a character behaves at the end of a line.
enum class Breaking : unsigned char {
    Word,          // letters and digits stay together
    Ideograph,     // lines may end before and after it
    Opening,       // never last on a line: an opening bracket
    Closing,       // never first on a line: a full stop, a closing bracket
    Inner,         // the same, but a word may go on after it: 1,000
    Space,         // lines may end after it
    NoBreakSpace,  // only when there is no better place
    Mark,          // belongs to the character before it
};

constexpr char32_t imageCharacter = 0xFFFC;  // stands for an image among the text

Breaking breakingOf(char32_t character);
bool mayBreak(Breaking before, Breaking after);
