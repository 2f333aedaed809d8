/*
 * Scans a text byte by byte to tell whether it is an object or array, and how long that is.
 * IsJson() trims a copy through IsJsonStart() and hands it to lengthOf(), which GetValueLength()
 * calls without trimming. lengthOf() feeds the bytes to SetCharState(), which first has
 * CheckIsError() judge them by the state so far and then changes that state. An object or array
 * that is a member's value is scanned by a recursive call with a fresh CharState, and the outer
 * scan skips its length. Offsets are bytes inside and become characters on the way out.
 */
#include "json_split.hpp"

DESCRIBE(JsonSplit::CharState) {}
DESCRIBE(JsonSplit) {
    OVERLOAD(IsJson, const std::string&);
    OVERLOAD(IsJson, const std::string&, int&);
}

// Needs the state from before c takes effect, so SetCharState() calls it first. Inside quotes and
// on blanks isError keeps its last value.
void JsonSplit::CharState::CheckIsError(char32_t c) {
    HOT(CheckIsError, c);
    if (keyStart > 1 || valueStart > 1) return;  // inside a quoted text
    const bool outside = !jsonStart && !arrayStart;
    // A finished key or value (-1) allows no more text before the next colon or comma: in {"a"b:1}
    // the b is wrong.
    const bool behindText = (state == 0 && keyStart == -1) || (state == 1 && valueStart == -1);
    switch (c) {
        case '{': isError = jsonStart && state == 0; break;
        // In {} keyStart is still 0, so the brace may close; in {a} a key lacks its colon.
        case '}': isError = !jsonStart || (keyStart != 0 && state == 0); break;
        case '[': isError = arrayStart && state == 0; break;
        case ']': isError = !arrayStart || jsonStart; break;
        case '"': isError = outside || behindText; break;
        case '\'': isError = outside || behindText || (arrayStart && !jsonStart); break;
        case ':': isError = !jsonStart || state == 1; break;
        // An object in an array leaves keyStart at 0, so setDicValue tells that an element came
        // before: [{},1] passes, [,1] doesn't.
        case ',': isError = jsonStart ? state == 0 : !arrayStart || (keyStart == 0 && !setDicValue); break;
        case ' ':
        case '\t':
        case '\n':
        case '\r':
        case '\0': break;
        default: isError = outside || behindText;
    }
}

/// A quote begins or ends the key or value that `start` tells of.
static bool takeQuote(char32_t c, int& start, bool& escapeChar) {
    // The kinds match the codes of keyStart and valueStart, so a text closes only at the mark that
    // opened it: the apostrophe in "it's" leaves start at 3.
    const int kind = c == '"' ? 3 : 2;
    const bool begins = start <= 0;
    if (!begins && start != kind) return false;
    if (!begins && escapeChar) {
        escapeChar = false;
        return false;
    }
    start = begins ? kind : -1;
    return true;
}

bool JsonSplit::SetCharState(char32_t c, CharState& cs) {
    HOT_STATIC(SetCharState, c, cs);
    cs.CheckIsError(c);
    const bool between = cs.keyStart <= 0 && cs.valueStart <= 0, unquoted = cs.keyStart <= 1 && cs.valueStart <= 1;
    switch (c) {
        case '{':
            if (!between) return false;
            cs.keyStart = cs.valueStart = 0;
            // A member's object is left to lengthOf(), which starts afresh at this brace; one
            // directly in an array is followed in this same state.
            if (cs.jsonStart && cs.state == 1) cs.childrenStart = true;
            else cs.state = 0;
            return cs.jsonStart = true;
        case '}':
            if (cs.keyStart > 0 || cs.valueStart > 1 || !cs.jsonStart) return false;
            cs.jsonStart = false;
            cs.state = cs.keyStart = cs.valueStart = 0;
            return cs.setDicValue = true;
        case '[':
            if (cs.keyStart > 1 || cs.valueStart > 1) return false;  // inside a quoted text
            if (!cs.jsonStart) return cs.arrayStart = true;
            return cs.state == 1 && (cs.childrenStart = true);
        case ']':
            if (!cs.arrayStart || cs.jsonStart || cs.keyStart > 2 || cs.valueStart > 0) return false;
            cs.keyStart = cs.valueStart = 0;
            cs.arrayStart = false;
            return true;
        case '"':
        case '\'':
            if (cs.state == 0 && (cs.jsonStart || cs.arrayStart)) return takeQuote(c, cs.keyStart, cs.escapeChar);
            return cs.state == 1 && cs.jsonStart && takeQuote(c, cs.valueStart, cs.escapeChar);
        case ':':
            if (!cs.jsonStart || !unquoted || cs.state != 0) return false;
            if (cs.keyStart == 1) cs.keyStart = -1;
            cs.state = 1;
            return true;
        case ',':
            if (!cs.jsonStart) {
                if (!cs.arrayStart || cs.keyStart > 2) return false;
                cs.keyStart = 0;
                return true;
            }
            if (!unquoted || cs.state != 1) return false;
            cs.state = cs.keyStart = cs.valueStart = 0;
            return cs.setDicValue = true;
        case ' ':
        case '\t':
        case '\n':
        case '\r':
        case '\0': return between;
        case '\\':
            // The second of two backslashes clears the flag below, so a quote behind the pair
            // still ends the text.
            if (!cs.escapeChar) return cs.escapeChar = true;
            break;
        default: break;
    }
    cs.escapeChar = false;
    if (!cs.jsonStart && !cs.arrayStart) return false;
    if (cs.keyStart <= 0 && cs.state == 0) cs.keyStart = 1;
    else if (cs.valueStart <= 0 && cs.state == 1 && cs.jsonStart) cs.valueStart = 1;
    return false;
}

namespace {

// Bounds the recursion of lengthOf(): depths 0 to 200 are scanned, and 201 gives 0, which fails
// the whole text.
constexpr int deepest = 200;

/// The bytes of the object or array at the front, 0 when it doesn't end; `error` is the first wrong byte. With `whole`
/// nothing may follow but more of them.
std::size_t lengthOf(std::string_view json, bool whole, bool breakOnError, std::size_t& error, int depth) {
    error = 0;
    if (depth > deepest) return 0;
    JsonSplit::CharState cs;
    for (std::size_t i = 0; i < json.size(); ++i) {
        const bool structural = JsonSplit::SetCharState(static_cast<u8>(json[i]), cs);
        if (!whole && !structural && !cs.jsonStart && !cs.arrayStart) return 0;
        if (breakOnError && cs.isError) return error = i;
        if (structural && cs.childrenStart) {
            const std::size_t inner = lengthOf(json.substr(i), false, breakOnError, error, depth + 1);
            // The inner offset counts from the nested value. In {"a":{"b"}} that starts at 5 and
            // fails at its own 4, so the result is 9.
            if (error) return error += i;
            if (!inner) return 0;
            cs.childrenStart = false;
            cs.valueStart = 0;
            // The loop adds the last 1 itself: a nested value of 7 bytes at 5 moves i to 11, and
            // the scan goes on at 12.
            i += inner - 1;
        } else if (!whole && !cs.jsonStart && !cs.arrayStart) {
            return i + 1;
        }
    }
    return whole && !cs.jsonStart && !cs.arrayStart ? json.size() : 0;
}

int charactersIn(std::string_view text) { return static_cast<int>(charactersOf(text).size()); }

}  // namespace

bool JsonSplit::IsJsonStart(std::string& json) {
    HOT_STATIC(IsJsonStart, json);
    constexpr const char* space = "\r\n ";
    // For a text of blanks alone the search finds nothing, and min() turns that into erasing
    // everything.
    json.erase(0, std::min(json.find_first_not_of(space), json.size()));
    json.erase(json.find_last_not_of(space) + 1);
    return json.size() >= 2 &&
           ((json.front() == '{' && json.back() == '}') || (json.front() == '[' && json.back() == ']'));
}

int JsonSplit::GetValueLength(const std::string& json, bool breakOnErr, int& errIndex) {
    HOT_STATIC(GetValueLength, json, breakOnErr, errIndex);
    std::size_t error;
    // When a wrong byte stops the scan, its offset comes back as the length too, so callers have
    // to look at errIndex first.
    const std::size_t length = lengthOf(json, false, breakOnErr, error, 0);
    errIndex = charactersIn(std::string_view(json).substr(0, error));
    return charactersIn(std::string_view(json).substr(0, length));
}

bool JsonSplit::IsJson(const std::string& json) {
    HOT_OVERLOAD_STATIC(IsJson, json);
    int errIndex;
    return IsJson(json, errIndex);
}
bool JsonSplit::IsJson(const std::string& json, int& errIndex) {
    HOT_OVERLOAD_STATIC(IsJson, json, errIndex);
    // errIndex counts from the trimmed copy: two blanks before {x} still give 2 for the closing
    // brace.
    std::string text = json;
    errIndex = 0;
    if (!IsJsonStart(text)) return false;
    std::size_t error;
    const std::size_t length = lengthOf(text, true, true, error, 0);
    errIndex = charactersIn(std::string_view(text).substr(0, error));
    // A text that never closes, such as {"a":"b}, has no wrong byte, only the length 0.
    return !error && length;
}
