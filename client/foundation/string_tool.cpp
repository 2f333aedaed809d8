/*
 * Cuts, searches and converts UTF-8 texts without keeping any state. Callers count characters
 * while std::string counts bytes, so Split() and Substring() translate through bytesOf().
 * ToString() goes by the kind of the value and may run a method of the object. Unescape() and its
 * helpers share one view of the remaining input: each helper takes off what it has read, and the
 * loop goes on right behind it.
 */
#include "string_tool.hpp"

DESCRIBE(StringTool) {}

/// How many bytes the first characters take.
static std::size_t bytesOf(std::string_view text, int characters) {
    std::string_view rest = text;
    for (int i = 0; i != characters; ++i) {
        // A negative count enters the loop and throws in the first round; a count of 0 is fine
        // even for an empty text.
        if (characters < 0 || rest.empty()) throw IndexError("a text has no character " + std::to_string(characters));
        takeCharacter(rest);
    }
    return text.size() - rest.size();
}

List<std::string> StringTool::Split(const std::string& str, const std::string& splitChar) {
    HOT_STATIC(Split, str, splitChar);
    // An empty splitChar throws here. An empty separator would be found at the same place forever.
    const std::string separator = splitChar.substr(0, bytesOf(splitChar, 1));
    List<std::string> pieces;
    std::size_t from = 0;
    // Neighbouring separators give empty pieces: "a,,b" becomes "a", "" and "b".
    for (std::size_t at; (at = str.find(separator, from)) != std::string::npos; from = at + separator.size())
        pieces.add(str.substr(from, at - from));
    // The piece behind the last separator is added even when empty, so the list has at least one
    // entry.
    pieces.add(str.substr(from));
    return pieces;
}

int StringTool::GetLength(const std::string& str) {
    HOT_STATIC(GetLength, str);
    return static_cast<int>(charactersOf(str).size());
}

std::string StringTool::Substring(const std::string& str, int startIndex, int length) {
    HOT_STATIC(Substring, str, startIndex, length);
    // The start may be the very end of the text, but only with a length of 0. Anything that
    // reaches beyond the end throws instead of being shortened.
    const std::string_view rest = std::string_view(str).substr(bytesOf(str, startIndex));
    return std::string(rest.substr(0, bytesOf(rest, length)));
}

std::string StringTool::ReplaceString(const std::string& str, const std::string& oldValue,
                                      const std::string& newValue) {
    HOT_STATIC(ReplaceString, str, oldValue, newValue);
    if (oldValue.empty()) throw Error("nothing can't be replaced");
    return replaced(str, oldValue, newValue);
}

std::string StringTool::ToString(const Value& obj) {
    HOT_STATIC(ToString, obj);
    switch (obj.kind()) {
        case Value::Kind::Nil: return "";
        case Value::Kind::Integer:
            // Bools and u64 are of the Integer kind too, so they are asked for before the general
            // case.
            if (obj.is<bool>()) return obj.as<bool>() ? "True" : "False";
            return obj.is<u64>() ? std::to_string(obj.as<u64>()) : std::to_string(obj.integer());
        // A float isn't widened first: as a double, 0.1f is 0.10000000149011612.
        case Value::Kind::Number: return obj.is<float>() ? numberText(obj.as<float>()) : numberText(obj.number());
        case Value::Kind::Text: return obj.text();
        case Value::Kind::Object: break;
    }
    const Class& c = obj.object()->classOf();
    const Method* own = c.method("ToString");
    // A static ToString doesn't speak for this object, so the class name is used then, too.
    if (!own || own->isStatic) return c.name;
    Value self = obj;
    Call call{&self, 1};
    own->run(call);
    return call.result.as<std::string>();
}

/// The number in the next digits of this base, of which there must be `least` and may be `most`.
static char32_t takeCode(std::string_view& text, int base, std::size_t least, std::size_t most) {
    // Stops at the first character that is no digit of the base and leaves it in the text. Octal
    // "101" gives 1, then 8, then 65.
    char32_t code = 0;
    std::size_t digits = 0;
    for (; digits < most && !text.empty(); ++digits, text.remove_prefix(1)) {
        const char c = text[0];
        // `| 32` makes capitals small, and 99 is above every base used here.
        const int digit = c >= '0' && c <= '9'                 ? c - '0'
                          : (c | 32) >= 'a' && (c | 32) <= 'f' ? (c | 32) - 'a' + 10
                                                               : 99;
        if (digit >= base) break;
        code = code * static_cast<char32_t>(base) + static_cast<char32_t>(digit);
    }
    if (digits < least) throw Error("an escaped character lacks digits");
    return code;
}

/// The character behind a backslash.
static char32_t takeEscaped(std::string_view& text) {
    if (text.empty()) throw Error("a text ends with a backslash");
    // The digit is still in the text, so takeCode() reads it as the first of up to three.
    if (text[0] >= '0' && text[0] <= '7') return takeCode(text, 8, 1, 3);
    const char32_t c = takeCharacter(text);
    switch (c) {
        case 'a': return '\a';
        case 'b': return '\b';
        case 'e': return 0x1B;
        case 'f': return '\f';
        case 'n': return '\n';
        case 'r': return '\r';
        case 't': return '\t';
        case 'v': return '\v';
        case 'x': return takeCode(text, 16, 2, 2);
        case 'c': return text.empty() ? throw Error("a text ends with \\c") : takeCharacter(text) & 31;
        case 'u': {
            const char32_t first = takeCode(text, 16, 4, 4);
            if ((first & 0xFC00) != 0xD800 || !text.starts_with("\\u")) return first;
            text.remove_prefix(2);  // the second half of a character beyond the first 65536
            return 0x10000 + ((first & 0x3FF) << 10 | (takeCode(text, 16, 4, 4) & 0x3FF));
        }
        default: break;
    }
    // Punctuation stands for itself, which covers the backslash and quotes. The range is checked
    // first because isalnum() is undefined for values beyond a byte.
    if (c < 0x80 && (std::isalnum(static_cast<int>(c)) || c == '_'))
        throw Error("unknown escape \\" + std::string(1, static_cast<char>(c)));
    return c;
}

std::string StringTool::Unescape(const std::string& str) {
    HOT_STATIC(Unescape, str);
    std::string text;
    std::string_view rest = str;
    for (std::size_t at; (at = rest.find('\\')) != std::string_view::npos;) {
        text += rest.substr(0, at);
        rest.remove_prefix(at + 1);
        // takeEscaped() shortens `rest`, so the second of two backslashes isn't taken for the
        // start of another escape.
        appendCharacter(text, takeEscaped(rest));
    }
    return text += rest;
}

bool StringTool::CustomEndsWith(const std::string& a, const std::string& b) {
    HOT_STATIC(CustomEndsWith, a, b);
    // If either text is empty, this is true.
    return a.ends_with(b) || b.ends_with(a);
}
