#pragma once
#include "engine/core/enum.hpp"

// clang-format off
/// The character that the key writes alone, in small letters, or one of these.
ENUM(Key, int,
    None      = 0,
    Backspace = 0x08,
    Tab       = 0x09,
    Enter     = 0x0D,
    Escape    = 0x1B,
    Space     = 0x20,
    Delete    = 0x7F,
    F1        = 0x4000003A,
    F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Home      = 0x4000004A,
    PageUp,
    End       = 0x4000004D,
    PageDown,
    Right,
    Left,
    Down,
    Up)

ENUM(KeyModifiers, int, None, Shift, Control, Alt = 4)
FLAGS(KeyModifiers)
// clang-format on
