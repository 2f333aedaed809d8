/*
 * Decides where a line may end by sorting characters into a few classes and comparing two
 * neighbours. breakingOf folds ICU's line break property into a Breaking, and mayBreak judges a
 * pair of these without further context or any state.
 */
#include "line_break.hpp"
#include <unicode/uchar.h>

Breaking breakingOf(char32_t character) {
    const auto c = static_cast<UChar32>(character);
    if (c == 0x3000) return Breaking::Ideograph;  // the wide space indents lines and keeps room for pictures
    switch (u_getIntPropertyValue(c, UCHAR_LINE_BREAK)) {
        case U_LB_SPACE:
        case U_LB_ZWSPACE: return Breaking::Space;
        case U_LB_GLUE: return Breaking::NoBreakSpace;
        case U_LB_COMBINING_MARK:
        case U_LB_ZWJ:
        case U_LB_E_MODIFIER:
        case U_LB_WORD_JOINER: return Breaking::Mark;
        case U_LB_IDEOGRAPHIC:
        case U_LB_E_BASE:
        case U_LB_H2:
        case U_LB_H3:
        case U_LB_CONTINGENT_BREAK: return Breaking::Ideograph;
        case U_LB_OPEN_PUNCTUATION:
        case U_LB_PREFIX_NUMERIC: return Breaking::Opening;
        case U_LB_CLOSE_PUNCTUATION:
        case U_LB_EXCLAMATION:
        case U_LB_NONSTARTER:
        case U_LB_CONDITIONAL_JAPANESE_STARTER:
        case U_LB_INSEPARABLE: return Breaking::Closing;
        case U_LB_CLOSE_PARENTHESIS:
        case U_LB_INFIX_NUMERIC:
        case U_LB_POSTFIX_NUMERIC:
        case U_LB_BREAK_SYMBOLS: return Breaking::Inner;
        // ICU has one class for quotation marks of both directions, so the general category
        // decides: “ opens, ” closes, and the straight " counts as part of a word.
        case U_LB_QUOTATION:
            switch (u_charType(c)) {
                case U_INITIAL_PUNCTUATION: return Breaking::Opening;
                case U_FINAL_PUNCTUATION: return Breaking::Closing;
                default: return Breaking::Word;
            }
        default: return Breaking::Word;
    }
}

bool mayBreak(Breaking before, Breaking after) {
    // The character after is asked first and its veto wins: between a space and a closing bracket
    // there is no break, although a space before would allow one.
    switch (after) {
        case Breaking::Closing:
        case Breaking::Inner:
        case Breaking::Space:
        case Breaking::NoBreakSpace:
        case Breaking::Mark: return false;
        default: break;
    }
    switch (before) {
        case Breaking::Opening:
        case Breaking::NoBreakSpace: return false;
        case Breaking::Closing:
        case Breaking::Space: return true;
        // Two words stay together, while a word beside an ideograph may be parted from it.
        default: return before == Breaking::Ideograph || after == Breaking::Ideograph;
    }
}
