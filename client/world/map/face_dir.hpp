#pragma once
#include "engine/core/enum.hpp"

// clang-format off
/// Where somebody looks. A diagonal has the bits of its two sides.
ENUM(EFaceDir, int,
    Left = 1,
    LeftUp = 3,
    Up = 2,
    RightUp = 6,
    Right = 4,
    RightDown = 12,
    Down = 8,
    LeftDown = 9,
    None = 0)
// clang-format on
