// What the window reports: fingers, mouse and keys. Points are pixels from the screen's lower left corner.
#pragma once
#include <string>
#include "engine/scene/vector.hpp"

struct PointerInput {
    static constexpr int mouse = -1;
    enum class Kind : u8 {
        Move,
        Down,
        Up,
        Cancel,  // the system took the finger away: nothing was clicked
        Scroll
    };
    Kind kind;
    int finger;  // or `mouse`
    Vector2 position;
    Vector2 scroll = {};  // in steps of the wheel
};

struct KeyInput {
    enum class Key : u8 { Left, Right, Up, Down, Home, End, Backspace, Delete, Enter, Escape, Tab, Other };
    Key key;
};

struct TextInput {
    std::string text;
    /// Not yet chosen from the input method's list: shown, but replaced by the next one.
    bool composing = false;
};
