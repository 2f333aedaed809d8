// Tells whether a text is a JSON object or array. More lenient than the parser: keys and values need no quotes.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

class JsonSplit : public Object {
    CLASS(JsonSplit, Object);

public:
    /// Where in the text a scan is.
    struct CharState {
        STRUCT(CharState);
        FIELD(bool, jsonStart) = false;      // inside an object
        FIELD(bool, setDicValue) = false;    // a complete member or object was there
        FIELD(bool, escapeChar) = false;     // behind a backslash
        FIELD(bool, arrayStart) = false;     // inside a top-level array
        FIELD(bool, childrenStart) = false;  // a nested value begins here
        FIELD(int, state) = 0;               // 0 in a key or an array's element, 1 in a value
        // -1 finished, 0 not begun, 1 without quotes, 2 in single quotes, 3 in double quotes
        FIELD(int, keyStart) = 0;
        FIELD(int, valueStart) = 0;
        FIELD(bool, isError) = false;
        void CheckIsError(char32_t c);
    };

    static bool IsJson(const std::string& json);
    static bool IsJson(const std::string& json, int& errIndex);  // the first wrong character
    /// Trims the text; whether it begins and ends like JSON.
    static bool IsJsonStart(std::string& json);
    /// The length of the object or array at the front; 0 when it doesn't end.
    static int GetValueLength(const std::string& json, bool breakOnErr, int& errIndex);
    /// Moves on by one character; whether that belongs to the structure.
    static bool SetCharState(char32_t c, CharState& cs);
};
