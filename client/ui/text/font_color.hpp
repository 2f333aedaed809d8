// The colours that texts are wrapped in.
#pragma once
#include "engine/core/enum.hpp"

// clang-format off
ENUM(FontColor, int,
    None, emWhite, emBlue, emPurple, emGreen, emYello, emMolv, emShenlan, emShenzi, emAnhong, emShenlv,
    emOrange = 20, emRed, emPink, emGray)
// clang-format on
